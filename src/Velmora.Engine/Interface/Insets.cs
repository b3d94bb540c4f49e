using System.Numerics;

namespace Velmora.Engine.Interface;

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
