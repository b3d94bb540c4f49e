namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// A pointer over something that the player should notice: an open way, a portal, a tree to fell. While that place is
/// out of view, the pointer shows its direction. Each direction has a picture of its own, because turning one would
/// distort its pixels: pointer/0 points to the right, and the others follow counterclockwise.
/// </summary>
sealed class WayPointer : ISubjects
{
    const int Ways = 8;

    /// <summary>Which of the ways leads down.</summary>
    const int Down = 6;

    /// <summary>The side of each picture.</summary>
    const int Side = 30;

    public void AddTo(Album album)
    {
        album.Add("pointer", Pointer, [.. Enumerable.Range(0, Ways).Select(way => $"{way}")]);
        album.Add("guide_arrow/arrow", () => Pointer($"{Down}").At(Side / 2, Side - 3));
    }

    static Picture Pointer(string way)
    {
        var (sin, cos) = SinCos(int.Parse(way) * 2 * PI / Ways);
        var canvas = new Canvas(Side, Side);
        var arrow = canvas.Mask(
            (x, y) =>
            {
                var right = x - (Side - 1) / 2.0;
                var up = (Side - 1) / 2.0 - y;
                return IsArrow(right * cos + up * sin, Abs(up * cos - right * sin));
            }
        );
        var line = arrow | arrow.Beside();
        canvas.Fill(line.Shifted(0, 1), Canvas.Shadow);
        canvas.Fill(line, Colour(Gold, Line));
        canvas.Fill(arrow, Colour(Gold, Base));
        canvas.Fill(arrow & ~arrow.Shifted(0, -2), Colour(Gold, Shade));
        canvas.Fill(arrow & ~arrow.Shifted(1, 2), Colour(Gold, Light));
        canvas.Fill(arrow & ~arrow.Shifted(0, 1), Colour(Gold, Shine));
        return canvas.Image();
    }

    /// <param name="along">Distance from the pointer's middle towards the tip.</param>
    /// <param name="aside">Distance from the line through the middle and the tip.</param>
    static bool IsArrow(double along, double aside) =>
        along is > -9.5 and <= 0.5 && aside < 4 || along > 0 && aside < (11 - along) * 0.98;
}
