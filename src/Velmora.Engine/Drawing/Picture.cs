using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>Lengths at the four sides of a picture that keep their size when it is stretched.</summary>
public readonly record struct Margins(int Left, int Top, int Right, int Bottom)
{
    public bool AreNone => this == default;
}

/// <summary>A rectangle in pixels, y downwards.</summary>
public readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public int Right => X + Width;
    public int Bottom => Y + Height;
}

/// <summary>A picture of the game, by name: <c>mole/alert</c> is the picture <c>alert</c> of the subject <c>mole</c>.</summary>
public sealed class Picture
{
    public required string Name { get; init; }
    public required Sheet Sheet { get; init; }

    /// <summary>Where its visible pixels lie on the sheet.</summary>
    public required PixelArea Source { get; init; }

    /// <summary>Its drawn size with the empty rim that the sheet leaves out.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>The point of the picture that stands on its object's place: for figures the feet. Pixels, y downwards.</summary>
    public required Vector2 Pivot { get; init; }

    /// <summary>From the drawn size's upper left corner to the visible pixels.</summary>
    public Vector2 Trim { get; init; }

    public Margins Slice { get; init; }

    public override string ToString() => Name;
}
