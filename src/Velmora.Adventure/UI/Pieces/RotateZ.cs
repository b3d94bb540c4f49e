namespace Velmora.UI;

/// <summary>Turns its object all the time, also while the game is paused.</summary>
public sealed class RotateZ : Component, IUpdated
{
    /// <summary>Speed of the turn, in degrees a second.</summary>
    public float speed = 100;

    public void Update() => Object.LocalRotation += speed * Game.Time.Real.Delta;
}
