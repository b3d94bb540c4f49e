using System.Numerics;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Engine.Sprites;

/// <summary>A picture in the scene, its pivot on its object's place.</summary>
public sealed class Sprite : Drawable, IAnimated
{
    (Picture?, Color, float, int, bool, bool, bool, Vector2?, Side?) asMade;

    public Sprite() { }

    public Sprite(string picture) => Picture = Game.Current.Pictures[picture];

    public Picture? Picture { get; set; }

    /// <summary>Multiplied with the picture; its opacity fades it.</summary>
    public Color Tint { get; set; } = Color.White;

    public float Alpha
    {
        get => Tint.A;
        set => Tint = Tint.WithAlpha(value);
    }

    /// <summary>0 the picture, 1 a white silhouette.</summary>
    public float Flash { get; set; }

    /// <summary>A row of the palette table, 0 for its own colours.</summary>
    public int Palette { get; set; }

    /// <summary>Adds light to what lies behind.</summary>
    public bool Glows { get; set; }

    /// <summary>Keeps its colours in dark places.</summary>
    public bool IsUnlit { get; set; }

    /// <summary>
    /// Tiles; none for the size in which it was drawn. Its corners stay and what lies between them repeats; its pivot
    /// keeps its share of the way across.
    /// </summary>
    public Vector2? Size { get; set; }

    /// <summary>Cut along a line: the rest of it isn't seen. None for all of it.</summary>
    public Side? Side { get; set; }

    internal Vector2 SizeNow => Size ?? (Picture?.Size ?? Vector2.Zero) / Frame.ArtPixels;

    /// <summary>Mirrored left to right, its animation too.</summary>
    public bool IsFlipped { get; set; }

    public Pose Pose { get; set; } = Pose.Rest;

    /// <summary>Whether it hides what lies behind it there, as long as it rests. Light hides nothing.</summary>
    public bool Covers(Vector2 place) =>
        !Glows && Picture?.Covers((place - Object.Position) * Frame.ArtPixels, IsFlipped) == true;

    public override void Draw(DrawList list)
    {
        if (Picture is not null)
            Draw(list, Picture);
    }

    /// <summary>Another picture in its place, its pose and its colours: something that lies over it.</summary>
    public void Draw(DrawList list, Picture picture)
    {
        if (Tint.A * Pose.Alpha <= 0)
            return;
        var tint = Tint.WithAlpha(Tint.A * Pose.Alpha);
        var look = new Look(tint, Math.Max(Flash, Pose.Flash), Palette, Glows, IsUnlit);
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

    /// <summary>What joins a pooled object in the middle of its life comes back as it was then.</summary>
    protected override void OnCreated() => OnMade();

    protected override void OnMade() => asMade = (Picture, Tint, Flash, Palette, Glows, IsUnlit, IsFlipped, Size, Side);

    protected override void Reset() =>
        ((Picture, Tint, Flash, Palette, Glows, IsUnlit, IsFlipped, Size, Side), Pose) = (asMade, Pose.Rest);

    /// <summary>From the picture's pixels into the scene.</summary>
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
