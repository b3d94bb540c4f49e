using System.Numerics;

namespace Velmora.Engine.Interface;

/// <summary>Points of a rectangle as fractions of its size, from its lower left corner.</summary>
public static class Anchor
{
    public static readonly Vector2 TopLeft = new(0, 1);
    public static readonly Vector2 Top = new(0.5f, 1);
    public static readonly Vector2 TopRight = new(1, 1);
    public static readonly Vector2 Left = new(0, 0.5f);
    public static readonly Vector2 Center = new(0.5f, 0.5f);
    public static readonly Vector2 Right = new(1, 0.5f);
    public static readonly Vector2 BottomLeft = new(0, 0);
    public static readonly Vector2 Bottom = new(0.5f, 0);
    public static readonly Vector2 BottomRight = new(1, 0);
}

/// <summary>
/// Distances from the four sides of a rectangle. A single number sets all four, a pair sets the sides and the ends.
/// </summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public float Across => Left + Right;
    public float Along => Top + Bottom;
    public Vector2 Sum => new(Across, Along);

    public static implicit operator Insets(float all) => new(all, all, all, all);

    public static implicit operator Insets((float Sides, float Ends) both) =>
        new(both.Sides, both.Ends, both.Sides, both.Ends);
}
