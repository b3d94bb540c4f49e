namespace Velmora.UI;

/// <summary>The point in the world from which the player hears the game: near sounds are loud.</summary>
public sealed class AudioListener : Component, IUpdated
{
    public void Update() => Game.Mixer.Listener = Object.Position;

    protected override void OnDisabled() => Game.Mixer.Listener = null;
}
