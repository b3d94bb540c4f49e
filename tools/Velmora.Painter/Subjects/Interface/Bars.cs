namespace Velmora.Painter.Subjects.Interface;

/// <summary>Bars that fill, such as a hero's experience, and the grooves in which they lie.</summary>
static class Bars
{
    public static Picture Groove(int height, bool isDeep)
    {
        var canvas = new Canvas(9, height);
        canvas.Frame(0, 0, 9, height, Colour(Ink, Line), Colour(Ink, Base));
        if (isDeep)
            canvas.Row(2, 1, 5, Colour(Ink, Shade));
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    /// <summary>A groove in paper. While it is empty, it is no darker than the words around it.</summary>
    public static Picture PaperGroove()
    {
        var canvas = new Canvas(9, 11);
        canvas.Frame(0, 0, 9, 11, Colour(Cream, Line), Colour(Cream, Base));
        canvas.Row(1, 1, 7, Colour(Cream, Shade));
        return canvas.Image().Sliced(4, 4, 4, 4);
    }

    /// <summary>The filling of a bar, two pixels from the bar's edges.</summary>
    /// <param name="paler">
    /// The number of shades by which the filling is paler than usual. Only the usual one has a glint.
    /// </param>
    public static Picture Filling(Ramp ramp, int height, int paler = 0)
    {
        var canvas = new Canvas(9, height);
        for (var y = 0; y < height; y++)
        {
            var isRim = y == 0 || y == height - 1;
            var step =
                y == 0 ? Light
                : y == height - 1 ? Shade
                : Base;
            canvas.Row(0, y, isRim ? 8 : 9, Colour(ramp, step + paler));
        }
        if (paler == 0)
            canvas.Row(2, 0, 4, Colour(ramp, Shine));
        return canvas.Image().Sliced(7, 2, 1, 2);
    }
}
