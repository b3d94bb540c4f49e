using System.Numerics;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Interface;

/// <summary>A picture. One with margins stretches to the size that it is given; others stay as they were drawn.</summary>
public class Image : Widget
{
    Picture? picture;

    public Image(Picture? picture = null) => this.picture = picture;

    public Picture? Picture
    {
        get => picture;
        set
        {
            if (picture == value)
                return;
            picture = value;
            AskForArranging();
        }
    }

    public Color Color { get; set; } = Color.White;

    /// <summary>0 the picture, 1 a white silhouette.</summary>
    public float Flash { get; set; }

    /// <summary>A row of the palette table, 0 for the picture's own colours.</summary>
    public int Palette { get; set; }

    protected override Vector2 AskContents(float widest) =>
        Vector2.Max(base.AskContents(widest), picture?.Size ?? Vector2.Zero);

    protected override bool CanStretch => picture is { Slice.AreNone: false };

    protected internal override void Draw(Brush brush)
    {
        if (picture is not null)
            brush.Picture(this, picture, Corner + (Size - picture.Size) / 2, new Look(Color, Flash, Palette));
    }
}
