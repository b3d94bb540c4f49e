using Velmora.Props;

namespace Velmora.Enemies;

/// <summary>Whoever fights the hero.</summary>
public abstract class Enemy : GridThing
{
    public enum Type
    {
        /// <summary>Walks its <see cref="path"/>.</summary>
        Default,
        Static,

        /// <summary>Follows the hero.</summary>
        PathFinding,
    }

    public Type type;
    public Direction[] path = [];

    /// <summary>Others can pass where it was, once it has gone.</summary>
    public bool Walks => type == Type.PathFinding || (type == Type.Default && path is not ([] or [Direction.None]));
}
