using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>The content of one picture: the world, its lights, and the interface in front.</summary>
public sealed class Frame
{
    /// <summary>The size of one tile, which is one unit of the world, in picture pixels.</summary>
    public const int ArtPixels = 32;

    /// <summary>
    /// The world's drawings. 1 unit = 1 tile = 32 picture pixels, y up. Call <see cref="LookAt"/> first.
    /// </summary>
    public DrawList World { get; } = new();

    /// <summary>
    /// The interface's drawings in canvas units, which are picture pixels; y up, (0, 0) in the middle. Call
    /// <see cref="SetCanvas"/> first.
    /// </summary>
    public DrawList Interface { get; } = new();

    public Color Background { get; set; }

    /// <summary>
    /// The world's brightness where no lamp shines. White is daylight, in which lights make no difference.
    /// </summary>
    public Color Ambient
    {
        get => World.Ambient;
        set => World.Ambient = value;
    }

    /// <inheritdoc cref="Camera.OnThings"/>
    public Color? OnThings
    {
        get => World.OnThings;
        set => World.OnThings = value;
    }

    /// <summary>The palettes that <see cref="Look.Palette"/> refers to.</summary>
    public Palettes Palettes { get; set; } = new();

    /// <summary>The window's size in pixels.</summary>
    public Vector2 Size { get; private set; }

    internal bool IsDark => Ambient is not { R: >= 1, G: >= 1, B: >= 1 };

    /// <summary>Empties the frame for another picture.</summary>
    public void Begin(Vector2 size)
    {
        Size = size;
        Background = Color.Black;
        Ambient = Color.White;
        OnThings = null;
        LookAt(Vector2.Zero, 10);
        SetCanvas(1);
    }

    /// <summary>Points the camera: the point in the middle, and the number of units visible above it.</summary>
    public void LookAt(Vector2 centre, float halfHeight) =>
        World.Begin(new View(Size, centre, Size.Y / 2 / halfHeight, ArtPixels));

    /// <param name="factor">Window pixels per canvas unit.</param>
    public void SetCanvas(float factor) => Interface.Begin(new View(Size, Vector2.Zero, factor));
}
