namespace Velmora.UI;

/// <summary>Turns in the place of a list that is still loading.</summary>
public sealed class LoadingWheel : Image
{
    /// <summary>Speed of the turn, in degrees a second: half a turn in 0.4 s.</summary>
    const float DegreesPerSecond = -450;

    public LoadingWheel()
        : base("icons/sign-restart")
    {
        LocalScale = new Vector2(2);
        Add(new RotateZ { speed = DegreesPerSecond });
    }
}
