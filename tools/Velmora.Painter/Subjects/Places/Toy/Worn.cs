namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// Marks of wood and cloth that has been played with for years. Without them, things as large as the playroom's would
/// look like cut paper.
/// </summary>
static class Worn
{
    /// <summary>
    /// The pixels after which a line of the grain looks the same again, and for how many of them it is seen.
    /// </summary>
    const int GrainPeriod = 110;

    /// <inheritdoc cref="GrainPeriod"/>
    const int GrainLength = 64;

    /// <summary>Draws the grain of wood: long wavy seams, each with a light row of pixels below it.</summary>
    /// <param name="apart">Pixels from seam to seam.</param>
    /// <param name="isUpright">Whether the wood has grown upwards, as in posts.</param>
    public static void PaintGrain(Figure fig, Area wood, int apart = 14, bool isUpright = false) =>
        fig.Change(
            wood,
            dot =>
            {
                var (along, across) = isUpright ? (dot.Y, dot.X) : (dot.X, dot.Y);
                across += 1.8 * Sin(along / 19);
                var seam = Floor(across / apart);
                var isSeen = Mod(along + seam * 47, GrainPeriod) < GrainLength;
                return (dot.Ramp, isSeen && dot.Step != Line ? Grained(dot.Step, across - seam * apart) : dot.Step);
            }
        );

    /// <param name="below">How far below the seam the pixel lies.</param>
    static int Grained(int step, double below) =>
        below switch
        {
            < 1 => Max(Shade, step - 1),
            < 2 => Min(Light, step + 1),
            _ => step,
        };

    /// <summary>Draws a knot in wood, with a ring around it.</summary>
    public static void PaintKnot(Figure fig, double x, double y, Ramp ramp)
    {
        fig.Mark(Without(Ellipse(x, y, 7, 4), Ellipse(x, y, 6, 3)), ramp, Shade);
        fig.Mark(Ellipse(x, y, 3, 1.4), ramp, Shade);
    }

    /// <summary>Rubs the paint off an edge, in spots of different length.</summary>
    /// <param name="y">The edge's uppermost row.</param>
    public static void RubEdge(Figure fig, double left, double right, double y, Ramp ramp)
    {
        int[] lengths = [14, 5, 22, 9];
        var x = left;
        for (var spot = 0; x < right; spot++)
        {
            var length = lengths[spot % lengths.Length];
            fig.Mark(Box(x, y, Min(right, x + length), y + 1 + spot % 2), ramp, Shine);
            x += length + 19 + 11 * (spot % 3);
        }
    }

    /// <summary>Sews along a line: short stitches with gaps between them.</summary>
    public static void Sew(Figure fig, Ramp ramp, int step, params (double X, double Y)[] line)
    {
        const double stitch = 5;
        const double gap = 4;
        foreach (var (from, to) in line.Zip(line.Skip(1)))
        {
            var length = Hypot(to.X - from.X, to.Y - from.Y);
            for (var along = 0.0; along + stitch <= length; along += stitch + gap)
                fig.Mark(
                    Tube((At(along).X, At(along).Y, 0.7), (At(along + stitch).X, At(along + stitch).Y, 0.7)),
                    ramp,
                    step
                );

            (double X, double Y) At(double along) =>
                (from.X + (to.X - from.X) * along / length, from.Y + (to.Y - from.Y) * along / length);
        }
    }
}
