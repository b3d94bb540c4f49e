using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;
using Velmora.Engine.Sprites;

namespace Velmora.Engine.Interface;

/// <summary>
/// A picture. If it has margins, it stretches to the size that it is given; otherwise it keeps its own size.
/// </summary>
public class Image : Widget, IAnimated
{
    Picture? picture;
    float amount = 1;

    public Image(Picture? picture = null) => this.picture = picture;

    public Image(string picture)
        : this(Game.Current.Pictures[picture]) { }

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

    /// <summary>
    /// For figures: the point of this rectangle on which the picture's own pivot stands, so that an animation doesn't
    /// tremble. If it is null, the picture is centred.
    /// </summary>
    public Vector2? Ground { get; set; }

    /// <inheritdoc />
    public Pose Pose { get; set; } = Pose.Rest;

    public Color Color { get; set; } = Color.White;

    /// <summary>From 0 for the normal picture to 1 for a white silhouette.</summary>
    public float Flash { get; set; }

    /// <summary>A row of the palette table; 0 for the picture's own colours.</summary>
    public int Palette { get; set; }

    /// <summary>The direction in which the picture appears while <see cref="Amount"/> grows.</summary>
    public Fill Fill { get; set; }

    /// <summary>The visible part of the picture, from 0 to 1.</summary>
    public float Amount
    {
        get => amount;
        set => amount = Math.Clamp(value, 0, 1);
    }

    protected override Vector2 AskContents(float widest) =>
        Vector2.Max(base.AskContents(widest), picture?.Size ?? Vector2.Zero);

    protected override bool CanStretch => picture is null or { Slice.AreNone: false };

    protected internal override void Draw(Brush brush)
    {
        if (picture is null || amount <= 0)
            return;
        var look = new Look(Color.WithAlpha(Color.A * Pose.Alpha), Math.Max(Flash, Pose.Flash), Palette);
        if (!picture.Slice.AreNone)
            DrawStretched(brush, picture, look);
        else if (amount < 1)
            brush.Filled(picture, Fill, amount, PivotPlace(picture), Pose, look);
        else
            brush.Picture(picture, PivotPlace(picture), Pose, look);
    }

    Vector2 PivotPlace(Picture shown) =>
        Ground is { } ground
            ? Corner + Size * ground
            : Corner + (Size - shown.Size) / 2 + new Vector2(shown.Pivot.X, shown.Size.Y - shown.Pivot.Y);

    /// <summary>Draws a bar that isn't full as a shorter bar, so that it keeps both ends.</summary>
    void DrawStretched(Brush brush, Picture shown, in Look look)
    {
        var corner = Corner;
        var size = Size;
        var part = new Vector2(Pixels.Round(size.X * amount), Pixels.Round(size.Y * amount));
        if (Fill is Fill.FromLeft or Fill.FromRight)
        {
            corner.X += Fill == Fill.FromRight ? size.X - part.X : 0;
            size.X = part.X;
        }
        else
        {
            corner.Y += Fill == Fill.FromTop ? size.Y - part.Y : 0;
            size.Y = part.Y;
        }
        brush.Stretched(shown, corner, size, look);
    }
}
