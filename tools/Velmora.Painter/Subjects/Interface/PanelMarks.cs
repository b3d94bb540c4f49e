using static Velmora.Painter.Core.Canvas;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Bands for titles, badges for numbers, and small marks on buttons and rows.</summary>
static class PanelMarks
{
    /// <summary>A ribbon with pointed ends. The game changes only its width.</summary>
    public static Picture Ribbon(Ramp ramp, int height, int lip)
    {
        const int width = 29;
        var canvas = new Canvas(width, height + 1);
        for (var y = 0; y < height; y++)
        {
            var step =
                y <= 2 ? Light
                : y >= height - 1 - lip ? Shade
                : Base;
            canvas.Row(Inset(y), y, width - 2 * Inset(y), Colour(ramp, step));
            // The outline: the whole first and last row, and in other rows as many pixels as the neighbouring rows are
            // shorter.
            var line =
                y == 0 || y == height - 1 ? width : Max(Inset(y) + 1, Max(Inset(y - 1), Inset(y + 1))) - Inset(y);
            line = Min(line, width - 2 * Inset(y));
            canvas.Row(Inset(y), y, line, Colour(ramp, Line));
            canvas.Row(width - Inset(y) - line, y, line, Colour(ramp, Line));
        }
        canvas.Row(Inset(height - 1), height, width - 2 * Inset(height - 1), Shadow);
        if (height > 20)
            canvas.Row(12, 3, 7, Colour(ramp, Shine));
        return canvas.Image().Sliced(20, height / 2, 8, height / 2);

        int Inset(int row) => (int)(Abs(row - (height - 1) / 2.0) / 2);
    }

    public static Picture Badge(Ramp ramp)
    {
        var canvas = new Canvas(9, 14);
        canvas.Frame(0, 0, 9, 14, Colour(ramp, Line), Colour(ramp, Base));
        // a light upper and a dark lower edge
        canvas.Row(2, 1, 5, Colour(ramp, Light));
        canvas.Row(2, 12, 5, Colour(ramp, Shade));
        return canvas.Image().Sliced(4, 6, 4, 6);
    }

    public static Picture WaitingMark()
    {
        var canvas = new Canvas(13, 13);
        canvas.Frame(0, 0, 13, 13, Colour(Berry, Line), Colour(Berry, Base), Rounded);
        canvas.Row(4, 1, 5, Colour(Berry, Light));
        // an exclamation mark
        canvas.Block(5, 3, 2, 4, Colour(White));
        canvas.Block(5, 8, 2, 2, Colour(White));
        return canvas.Image();
    }

    /// <summary>
    /// A small, calm mark for news that the player has already seen. It sits in a corner that fits square and round
    /// keys.
    /// </summary>
    public static Picture WaitingMarkSeen()
    {
        var canvas = new Canvas(13, 13);
        int[] rounded = [2, 1, 0, 0, 0, 0, 1, 2];
        for (var y = 0; y < rounded.Length; y++)
            canvas.Row(rounded[y], 5 + y, 8 - 2 * rounded[y], Colour(Plum, Line));
        for (var y = 1; y < rounded.Length - 1; y++)
            canvas.Row(rounded[y] + 1, 5 + y, 6 - 2 * rounded[y], Colour(Gold, y == 1 ? Light : Base));
        return canvas.Image();
    }

    public static Picture Plus()
    {
        var canvas = new Canvas(14, 14);
        canvas.Frame(0, 0, 14, 14, Colour(Meadow, Line), Colour(Meadow, Base));
        canvas.Row(2, 1, 10, Colour(Meadow, Light));
        canvas.Row(2, 11, 10, Colour(Meadow, Shade), 2);
        // a plus
        canvas.Block(4, 5, 6, 2, Colour(White));
        canvas.Block(6, 3, 2, 6, Colour(White));
        return canvas.Image();
    }

    /// <summary>The mark on clothes that the hero wears, and on finished tasks.</summary>
    public static Picture Done()
    {
        var canvas = new Canvas(17, 17);
        canvas.Frame(0, 0, 17, 17, Colour(Meadow, Line), Colour(Meadow, Base));
        canvas.Row(2, 1, 13, Colour(Meadow, Light));
        canvas.Row(2, 14, 13, Colour(Meadow, Shade), 2);
        canvas.Dots(Signs.Dots(Signs.Rows["check"], 3, 5), Colour(White));
        return canvas.Image();
    }

    /// <summary>A sign without a ring, for use on paper.</summary>
    public static Picture Mark(string[] rows, Rgba paint)
    {
        var canvas = new Canvas(rows[0].Length, rows.Length);
        canvas.Dots(Signs.Dots(rows, 0, 0), paint);
        return canvas.Image();
    }

    public static Picture PageDot(bool isShown)
    {
        var canvas = new Canvas(10, 10);
        canvas.Frame(
            0,
            0,
            10,
            10,
            Colour(Plum, Line),
            isShown ? Colour(Gold, Base) : Colour(Plum, Base),
            Plates.Notched
        );
        if (isShown)
            canvas.Row(3, 2, 3, Colour(Gold, Shine));
        return canvas.Image();
    }

    /// <summary>The sign that a list goes on below.</summary>
    public static Picture MoreBelow()
    {
        var canvas = new Canvas(34, 14);
        canvas.Frame(0, 0, 34, 14, Colour(Plum, Line), Colour(Plum, Base), Rounded);
        Signs.DrawMiddle(canvas, Signs.Rows["down"], 17, 7, Plum, Colour(White));
        return canvas.Image();
    }
}
