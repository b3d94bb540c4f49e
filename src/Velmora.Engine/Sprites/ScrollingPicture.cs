using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>A picture that repeats over an area and drifts, such as water or the shadows of clouds.</summary>
public sealed class ScrollingPicture : Drawable
{
    public Picture? Picture { get; set; }

    /// <summary>The size of the area in tiles. Its middle is at the object's place.</summary>
    public Vector2 Size { get; set; } = Vector2.One;

    /// <summary>How far the picture has drifted, in widths and heights of the picture: 1 looks like 0.</summary>
    public Vector2 Offset { get; set; }

    public Color Tint { get; set; } = Color.White;

    /// <summary>A row of the palette table; 0 for the picture's own colours.</summary>
    public int Palette { get; set; }

    public LitBy Light { get; set; }

    public override void Draw(DrawList list)
    {
        if (Picture is null)
            return;
        var place = Matrix3x2.CreateScale(1f / Frame.ArtPixels) * Matrix3x2.CreateTranslation(-Size / 2) * Object.World;
        list.AddTiled(
            Picture,
            Size * Frame.ArtPixels,
            Offset * Picture.Size,
            place,
            Order,
            new Look(Light == LitBy.Dusk ? Tint * list.Ambient : Tint, Palette: Palette, Unlit: Light != LitBy.Lamps)
        );
    }
}
