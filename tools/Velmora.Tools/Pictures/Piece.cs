using System.Drawing;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.UI;
using Color = Velmora.Engine.Drawing.Color;
using Image = Velmora.Engine.Interface.Image;

namespace Velmora.Tools.Pictures;

/// <summary>A widget as it appears on the screen.</summary>
/// <param name="Area">The widget's whole area, with y downwards.</param>
/// <param name="Seen">The part of the area that the lists around the widget show.</param>
sealed record Piece(Widget Widget, RectangleF Area, RectangleF Seen)
{
    /// <summary>Points that are looked at along a line of text.</summary>
    const int LineSamples = 12;

    /// <summary>The size in pixels from which on a plain picture counts as a background.</summary>
    const int SmallestGroundWidth = 30;
    const int SmallestGroundHeight = 12;

    public bool IsText => Widget is Label { Text: not "" };

    public bool IsTextOrKey => IsText || Widget is Pressable;

    /// <summary>
    /// Whether the widget is a stretched picture, such as the paper, plates and keys on which others stand.
    /// </summary>
    public bool IsStretched => Widget is Image { Picture.Slice.AreNone: false };

    /// <summary>Whether the widget is a picture that is shown as it was drawn.</summary>
    public bool IsPicture => Widget is Image { Picture.Slice.AreNone: true };

    /// <summary>Whether the widget is a background on which others can stand.</summary>
    public bool IsGround =>
        Widget is Image { Picture: { } picture, Flash: 0 }
        && (
            picture.Slice.AreNone
                ? picture.Size is { X: > SmallestGroundWidth, Y: > SmallestGroundHeight }
                : !picture.IsHollow
        );

    /// <summary>Whether the widget is the picture of something on a shelf.</summary>
    public bool IsWare => IsPicture && Widget.Parent is Card or Slot;

    /// <summary>Whether the widget is something to look at, rather than a background.</summary>
    public bool IsThing => IsText || IsPicture || Widget is Pressable or StagePicture;

    /// <summary>
    /// Whether the widget hides what is below it. Frames, flashes and passing hints don't, nor does the shade over a
    /// list's last rows.
    /// </summary>
    public bool Hides =>
        (IsText || IsStretched && Widget is Image { Picture.IsHollow: false, Flash: 0 })
        && Widget is { LetsTouchesPass: false, Parent: not (Widget { LetsTouchesPass: true } or { Parent: LongList }) };

    public bool IsCut => Area != Seen;

    public PointF Middle => new(Area.X + Area.Width / 2, Area.Y + Area.Height / 2);

    public Picture Picture => ((Image)Widget).Picture!;

    /// <summary>The brightness of the text's colour, or of the tint that a picture is given.</summary>
    public float Light =>
        LightOf(
            Ancestors
                .Select(place => place.Tint.WithAlpha(place.Alpha))
                .Aggregate(
                    Widget is Label label ? label.Style.Color * label.Color : ((Image)Widget).Color,
                    (seen, tint) => seen * tint
                )
        );

    /// <summary>The brightness of the widget's picture at this point.</summary>
    public float LightAt(PointF place) => LightOf(ColorAt(place.X, place.Y));

    /// <summary>Whether the widget's picture has a thin line here, in another colour than above and below it.</summary>
    public bool HasLineAt(float y, float left, float right)
    {
        for (var i = 0; i <= LineSamples; i++)
        {
            var x = left + (right - left) * i / LineSamples;
            var above = ColorAt(x, y - 2);
            if (ColorAt(x, y) == above || above != ColorAt(x, y + 2))
                return false;
        }
        return true;
    }

    public bool IsPartOf(Piece whole) => Ancestors.Contains(whole.Widget);

    public override string ToString() =>
        Widget is Label label ? $"\"{label.Text.Split('\n')[0]}\""
        : Widget is Image and not Ribbon ? $"the picture {Picture.Name}"
        : Widget.Find<Label>() is { Text: not "" } words
            ? $"the {(Widget is Ribbon ? "title" : "key")} \"{words.Text}\""
        : $"the key {Widget.Name}";

    /// <summary>The list in which the widget lies, if any.</summary>
    public Scroll? List => Ancestors.OfType<Scroll>().FirstOrDefault();

    /// <summary>The widget itself, then all widgets around it.</summary>
    IEnumerable<Widget> Ancestors
    {
        get
        {
            for (var place = Widget; place is not null; place = place.Parent as Widget)
                yield return place;
        }
    }

    /// <summary>The brightness of a colour, to which green adds most for the eye, and blue least.</summary>
    static float LightOf(Color color) => color.A * (0.21f * color.R + 0.72f * color.G + 0.07f * color.B);

    Color ColorAt(float x, float y)
    {
        var source = Picture.Source;
        var slice = Picture.Slice;
        var column = At(x - Area.X - Picture.Trim.X, Area.Width, source.Width, slice.Left, slice.Right);
        var row = At(y - Area.Y - Picture.Trim.Y, Area.Height, source.Height, slice.Top, slice.Bottom);
        if (column < 0 || row < 0 || column >= source.Width || row >= source.Height)
            return Color.Clear;
        var sheet = Picture.Sheet;
        var pixel = sheet.Pixels.AsSpan(((source.Y + row) * sheet.Width + source.X + column) * 4, 4);
        return new(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);

        // A stretched picture keeps both its ends as they were drawn.
        static int At(float place, float length, int drawn, int start, int end) =>
            (int)(
                start + end == 0 || place < start ? place
                : place > length - end ? place - length + drawn
                : (start + drawn - end) / 2f
            );
    }
}
