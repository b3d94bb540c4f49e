using System.Numerics;

namespace Velmora.Engine;

/// <summary>
/// A rectangle around its object that notices other areas, for the few things that don't live on the grid.
/// </summary>
public sealed class Area : Component
{
    internal readonly HashSet<Area> touching = [];

    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }

    /// <summary>Another area has begun to overlap this one.</summary>
    public event Action<Area>? Entered;

    public event Action<Area>? Left;

    public bool Contains(Vector2 scenePoint)
    {
        var distance = Vector2.Abs(scenePoint - Centre);
        return distance.X <= Size.X / 2 && distance.Y <= Size.Y / 2;
    }

    public bool Overlaps(Area other)
    {
        var distance = Vector2.Abs(other.Centre - Centre) * 2;
        return distance.X < Size.X + other.Size.X && distance.Y < Size.Y + other.Size.Y;
    }

    Vector2 Centre => Object.Position + Offset;

    protected override void OnEnabled() => Game.Areas.Add(this);

    protected override void OnDisabled() => Game.Areas.Remove(this);

    internal void Meet(Area other)
    {
        var overlaps = Overlaps(other);
        if (overlaps && touching.Add(other))
            Entered?.Invoke(other);
        else if (!overlaps && touching.Remove(other))
            Left?.Invoke(other);
    }
}
