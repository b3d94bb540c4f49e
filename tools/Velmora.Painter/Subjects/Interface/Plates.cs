using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// What lies over the play field: dark plates that only tell something, trays that hold buttons, and speech bubbles.
/// </summary>
static class Plates
{
    /// <summary>Corners that are cut a little deeper than <see cref="Soft"/> ones.</summary>
    public static readonly int[] Notched = [3, 1, 1];

    public static Picture Plate(int[] corner)
    {
        var canvas = new Canvas(13, 14);
        canvas.Block(0, 1, 13, 13, Shadow, corner);
        // a lit edge along the top
        canvas.Frame(0, 0, 13, 13, Colour(Ink, Line), Colour(Plum, Base), corner);
        canvas.Frame(1, 1, 11, 11, Colour(Plum, Shade), Colour(Plum, Line), corner);
        canvas.Row(corner[0] + 1, 1, 11 - 2 * corner[0], Colour(Plum, Base));
        return canvas.Image().Sliced(6, 6, 6, 7);
    }

    /// <summary>
    /// The tip that connects a plate with the thing that it describes; it covers the plate's lower line.
    /// </summary>
    public static Picture Tip()
    {
        var canvas = new Canvas(13, 8);
        for (var row = 0; row < 7; row++)
        {
            canvas.Row(row, row, 13 - 2 * row, Colour(Ink, Line));
            canvas.Row(row + 1, row, 11 - 2 * row, Colour(Plum, Shade));
            canvas.Row(row + 2, row, 9 - 2 * row, Colour(Plum, Line));
        }
        return canvas.Image();
    }

    public static Picture Tray()
    {
        var canvas = new Canvas(13, 14);
        canvas.Block(0, 1, 13, 13, Shadow, Rounded);
        canvas.Frame(0, 0, 13, 13, Colour(Ink, Line), Colour(Plum, Shade), Rounded);
        canvas.Frame(1, 1, 11, 11, Colour(Plum, Base), Colour(Plum, Line), Notched);
        canvas.Row(5, 1, 3, Colour(Plum, Light));
        return canvas.Image().Sliced(6, 6, 6, 7);
    }

    public static Picture Banner()
    {
        var canvas = new Canvas(9, 10);
        canvas.Block(0, 1, 9, 9, Shadow, Soft);
        canvas.Frame(0, 0, 9, 9, Colour(Ink, Line), Colour(Plum, Line));
        // a golden line above and below the words
        canvas.Row(3, 2, 3, Colour(Gold, Base));
        canvas.Row(3, 6, 3, Colour(Gold, Shade));
        return canvas.Image().Sliced(4, 4, 4, 5);
    }

    public static Picture Balloon()
    {
        var canvas = new Canvas(13, 14);
        canvas.Block(0, 1, 13, 13, Shadow, Rounded);
        canvas.Frame(0, 0, 13, 13, Colour(Plum, Line), Colour(Cream, Light), Rounded);
        return canvas.Image().Sliced(6, 6, 6, 7);
    }

    /// <summary>The tip that connects a speech bubble with the speaker; it covers the bubble's lower line.</summary>
    public static Picture BalloonTip()
    {
        var canvas = new Canvas(11, 6);
        for (var row = 0; row < 6; row++)
        {
            canvas.Row(row, row, 11 - 2 * row, Colour(Plum, Line));
            canvas.Row(row + 1, row, 9 - 2 * row, Colour(Cream, Light));
        }
        return canvas.Image();
    }
}
