namespace Velmora.World.Moves;

/// <summary>A way to another place, from its first moment to its last.</summary>
public abstract class Way
{
    protected static Game Game => Game.Current;
    protected static LocationManager Places => LocationManager.Instance;
    protected static Player Hero => GameManager.Instance.player;

    /// <summary>The place that the hero leaves.</summary>
    protected Location? Left { get; } = Places.currentLocation;

    /// <summary>Whether a hero who has been beaten can take this way, too.</summary>
    internal virtual bool IsForFallen => false;

    protected internal abstract IEnumerator<Wait> Go();
}
