using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Fair;

/// <summary>Where duels are fought: sand behind a striped fence.</summary>
sealed class Arena : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>Width and height of the arena: 13 cells, with its fence.</summary>
    const int Size = 13 * Tile;
    const int Middle = Size / 2;

    /// <summary>How far the paws in the sand are from the arena's middle.</summary>
    const int PawDistance = 112;

    public void AddTo(Album album) => album.Add("arena/ring", Ring);

    static Picture Ring()
    {
        var fig = new Figure(Size, Size + 16);
        // The fence's base casts a shadow below.
        fig.Fill(Rounded(10, 12, Size - 10, Size + 4, 28), Plum, Line);
        fig.Fill(Rounded(12, 8, Size - 12, Size, 28), Plum, Line);
        PaintFence(fig);
        var sand = fig.Fill(Rounded(30, 34, Size - 30, Size - 28, 22), Path, Base);
        PaintSand(fig, sand);
        return fig.Image();
    }

    static Shape Rounded(double left, double top, double right, double bottom, double corner) =>
        Where(
            (x, y) =>
            {
                var (dx, dy) = (
                    Max(left + corner - x, x - (right - corner)),
                    Max(top + corner - y, y - (bottom - corner))
                );
                return dx < corner && dy < corner && Hypot(Max(dx, 0), Max(dy, 0)) < corner;
            }
        );

    /// <summary>
    /// Paints the fence: striped boards with violet corners. It is seen from above, so both long sides show their
    /// fronts.
    /// </summary>
    static void PaintFence(Figure fig)
    {
        var fence = fig.Mask(Rounded(13, 9, Size - 13, Size - 1, 27));
        fig.Change(
            fence,
            dot =>
            {
                var isLying = dot.Y < 46 || dot.Y > Size - 42;
                var isCorner = isLying && (dot.X < 42 || dot.X > Size - 42);
                var stripe = Floor((isLying ? dot.X - Middle + 13 : dot.Y - Middle + 13) / 26);
                var ramp =
                    isCorner ? Violet
                    : Mod(stripe, 2) == 0 ? Berry
                    : Cream;
                var isFront = dot.Y is > 24 and < 46 || dot.Y > Size - 16;
                return (ramp, (isFront ? Shade : Base) + (ramp == Cream ? 1 : 0));
            }
        );
        var top = fence & ~fence.Shifted(0, 1);
        fig.Change(top, dot => (dot.Ramp, Min(dot.Step + 1, Shine)));
        fig.Fill(Within(Rounded(13, 9, Size - 13, Size - 1, 27), Box(0, 23, Size, 24)), Berry, Line);
        fig.Fill(Within(Rounded(13, 9, Size - 13, Size - 1, 27), Box(0, Size - 17, Size, Size - 16)), Berry, Line);
        fig.Paint(fence & ~fence.Shifted(0, -2), Gold, Base);
        // the inner edge
        fig.Fill(Rounded(28, 30, Size - 28, Size - 26, 24), Berry, Line);
        fig.Fill(Within(Rounded(29, 31, Size - 29, Size - 27, 23), Above(60)), Gold, Base);
    }

    static void PaintSand(Figure fig, Area sand)
    {
        fig.Paint(sand & ~sand.Shifted(0, 5), Path, Shade);
        PaintScuffs(fig, sand);
        // a circle for each duellist, and a paw to the left and right of both
        PaintCircle(fig, Middle - 66);
        PaintCircle(fig, Middle + 62);
        PaintPaw(fig, Middle - PawDistance);
        PaintPaw(fig, Middle + PawDistance);
        // a dashed line between the duellists, with gaps for the paws and for the star in its middle
        for (var x = 40; x < Size - 40; x += 20)
        {
            var aside = Abs(x + 6 - Middle);
            if (aside > 18 && Abs(aside - PawDistance) > 40)
                fig.Fill(Box(x, Middle - 1, x + 13, Middle + 1), Cream, Light);
        }
        fig.Fill(Polygon(StarCorners(Middle, Middle, 18, 8)), Cream, Light);
    }

    /// <summary>Paints a light circle with a dashed line near its rim.</summary>
    static void PaintCircle(Figure fig, double middleY)
    {
        fig.Fill(Ellipse(Middle, middleY, 67, 58), Path, Light);
        fig.Fill(
            Where(
                (x, y) =>
                    Abs(Hypot((x - Middle) / 61, (y - middleY) / 54) - 1) < 0.018
                    && Mod(Atan2(y - middleY, x - Middle) * 180 / PI, 30) > 4
            ),
            Cream,
            Light
        );
    }

    static void PaintPaw(Figure fig, double x)
    {
        fig.Fill(Ellipse(x, Middle + 12, 26, 17), Path, Light);
        foreach (var (right, y, size) in new[] { (-27, -10, 9), (-11, -23, 10), (11, -23, 10), (27, -10, 9) })
            fig.Fill(Ellipse(x + right, Middle + y, size), Path, Light);
    }

    /// <summary>Paints groups of short marks along the fence, where everybody has walked.</summary>
    static void PaintScuffs(Figure fig, Area sand)
    {
        var dice = new Dice(11);
        for (var group = 0; group < 18; group++)
        {
            var (x, y) = OnEllipse(Middle, Middle, 164, 158, group * 20 + dice.Whole(0, 8));
            for (var mark = 0; mark < 4; mark++)
            {
                var (left, top) = (Round(x) + dice.Whole(-9, 9), Round(y) + 3 * mark);
                fig.Fill(Box(left, top, left + dice.Whole(3, 6), top + 1), Path, Shade, sand);
            }
        }
    }
}
