namespace Velmora.Engine;

/// <summary>A component that exists once per running game, as <c>X.Instance</c>.</summary>
public abstract class Manager<T> : Component
    where T : Manager<T>
{
    /// <summary>The manager of the running game.</summary>
    public static T Instance => Game.Current.The<T>();

    /// <summary>The manager of the running game, or null if it doesn't exist yet.</summary>
    public static T? InstanceOrNull => Game.Current.Find<T>();
}
