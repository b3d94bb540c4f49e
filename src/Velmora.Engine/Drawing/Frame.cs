using System.Numerics;

namespace Velmora.Engine.Drawing;

/// <summary>One picture of the game: the world, its lights, then the interface in front.</summary>
public sealed class Frame
{
    /// <summary>Pixels of a picture on one tile, which is one unit of the world.</summary>
    public const int ArtPixels = 32;

    /// <summary>1 unit = 1 tile = 32 picture pixels, y up. Call <see cref="LookAt"/> first.</summary>
    public DrawList World { get; } = new();

    /// <summary>
    /// Canvas units, which are picture pixels; y up, (0, 0) in the middle. Call <see cref="SetCanvas"/> first.
    /// </summary>
    public DrawList Interface { get; } = new();

    public Color Background { get; set; }

    /// <summary>How bright the world is where no lamp shines. White is daylight: lights make no difference then.</summary>
    public Color Ambient
    {
        get => World.Ambient;
        set => World.Ambient = value;
    }

    /// <summary>The colour that takes the place of light.</summary>
    public Color Haze { get; set; } = Color.Black;

    /// <summary>The palettes that <see cref="Look.Palette"/> means.</summary>
    public Palettes Palettes { get; set; } = new();

    /// <summary>The window's size in pixels.</summary>
    public Vector2 Size { get; private set; }

    internal bool IsDark => Ambient is not { R: >= 1, G: >= 1, B: >= 1 };

    /// <summary>Empties it for another picture.</summary>
    public void Begin(Vector2 size)
    {
        Size = size;
        Background = Color.Black;
        Ambient = Color.White;
        Haze = Color.Black;
        LookAt(Vector2.Zero, 10);
        SetCanvas(1);
    }

    /// <summary>Points the camera: what is in the middle, and how many units are seen above it.</summary>
    public void LookAt(Vector2 centre, float halfHeight) =>
        World.Begin(new View(Size, centre, Size.Y / 2 / halfHeight, ArtPixels));

    /// <param name="factor">Window pixels a canvas unit.</param>
    public void SetCanvas(float factor) => Interface.Begin(new View(Size, Vector2.Zero, factor));
}
