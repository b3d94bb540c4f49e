using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>A picture in the scene. Its pivot lies at its object's place.</summary>
public sealed class Sprite : Drawable, IAnimated
{
    /// <summary>Everything that a pooled sprite returns to.</summary>
    readonly record struct State(
        Picture? Picture,
        Color Tint,
        float Flash,
        int Palette,
        bool Glows,
        bool IsUnlit,
        bool IsFlipped,
        Vector2? Size,
        Side? Side
    );

    State asMade;

    public Sprite() { }

    public Sprite(string picture) => Picture = Game.Current.Pictures[picture];

    public Picture? Picture { get; set; }

    /// <summary>A colour that is multiplied with the picture; its opacity fades the picture.</summary>
    public Color Tint { get; set; } = Color.White;

    public float Alpha
    {
        get => Tint.A;
        set => Tint = Tint.WithAlpha(value);
    }

    /// <summary>From 0 for the normal picture to 1 for a white silhouette.</summary>
    public float Flash { get; set; }

    /// <summary>A row of the palette table; 0 for the picture's own colours.</summary>
    public int Palette { get; set; }

    /// <summary>The picture adds light to what lies behind instead of covering it.</summary>
    public bool Glows { get; set; }

    /// <summary>The picture keeps its colours in dark places.</summary>
    public bool IsUnlit { get; set; }

    /// <summary>
    /// The size in tiles; null for the picture's own size. The corners keep their size and the middle repeats; the
    /// pivot keeps its relative place.
    /// </summary>
    public Vector2? Size { get; set; }

    /// <summary>The side of a line on which the picture is visible; null shows the whole picture.</summary>
    public Side? Side { get; set; }

    internal Vector2 SizeNow => Size ?? (Picture?.Size ?? Vector2.Zero) / Frame.ArtPixels;

    /// <summary>Mirrors the picture and its animation left to right.</summary>
    public bool IsFlipped { get; set; }

    public Pose Pose { get; set; } = Pose.Rest;

    /// <summary>
    /// Whether the sprite hides what lies behind it at a point, leaving its animation aside. Light hides nothing.
    /// </summary>
    public bool Covers(Vector2 place) =>
        !Glows && Picture?.Covers(Object.ToLocal(place) * Frame.ArtPixels, IsFlipped) == true;

    public override void Draw(DrawList list)
    {
        if (Picture is not null)
            Draw(list, Picture);
    }

    /// <summary>
    /// Draws another picture with this sprite's place, pose and colours, such as something that lies over it.
    /// </summary>
    public void Draw(DrawList list, Picture picture) => Draw(list, picture, Tint);

    /// <summary>Draws another picture with this sprite's place and pose, but in a tint of its own.</summary>
    public void Draw(DrawList list, Picture picture, Color tint)
    {
        if (tint.A * Pose.Alpha <= 0)
            return;
        tint = tint.WithAlpha(tint.A * Pose.Alpha);
        var look = list.Lit(new(tint, Math.Max(Flash, Pose.Flash), Palette, Glows, IsUnlit));
        if (Size is { } tiles)
        {
            var size = tiles * Frame.ArtPixels;
            var pivot = picture.Pivot / picture.Size;
            var corner = Matrix3x2.CreateTranslation(-pivot.X * size.X, (pivot.Y - 1) * size.Y);
            list.AddStretched(picture, size, corner * Place(), Order, look);
        }
        else if (Side is { } side)
        {
            list.AddSide(picture, side, Place(), Order, look);
        }
        else
        {
            list.Add(picture, Place(), Order, look);
        }
    }

    protected override void OnMade() =>
        asMade = new(Picture, Tint, Flash, Palette, Glows, IsUnlit, IsFlipped, Size, Side);

    protected override void Reset()
    {
        Picture = asMade.Picture;
        Tint = asMade.Tint;
        Flash = asMade.Flash;
        Palette = asMade.Palette;
        Glows = asMade.Glows;
        IsUnlit = asMade.IsUnlit;
        IsFlipped = asMade.IsFlipped;
        Size = asMade.Size;
        Side = asMade.Side;
        Pose = Pose.Rest;
    }

    /// <summary>Returns the transformation from the picture's pixels to the scene.</summary>
    Matrix3x2 Place()
    {
        const float unit = 1f / Frame.ArtPixels;
        var world = Object.World;
        var x = IsFlipped ? -unit : unit;
        var place = new Matrix3x2(
            world.M11 * x,
            world.M12 * x,
            world.M21 * unit,
            world.M22 * unit,
            world.M31,
            world.M32
        );
        if (Pose.Turn != 0)
            place = Matrix3x2.CreateRotation(float.DegreesToRadians(Pose.Turn)) * ShiftedBy(Pose.Shift, place);
        else if (Pose.Shift != Vector2.Zero)
            place = ShiftedBy(Pose.Shift, place);
        return Pose.Scale == Vector2.One ? place : Matrix3x2.CreateScale(Pose.Scale) * place;
    }

    static Matrix3x2 ShiftedBy(Vector2 pixels, Matrix3x2 place)
    {
        place.Translation = Vector2.Transform(pixels, place);
        return place;
    }
}
