namespace Velmora.Engine;

/// <summary>A component of which a running game has one, reached by <c>X.Instance</c>.</summary>
public abstract class Manager<T> : Component
    where T : Manager<T>
{
    /// <summary>The running game's own one.</summary>
    public static T Instance => Game.Current.The<T>();

    /// <summary>The same, or null while the game has none.</summary>
    public static T? InstanceOrNull => Game.Current.Find<T>();
}
