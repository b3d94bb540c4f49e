namespace Velmora.Painter.Subjects;

/// <summary>A red slime that wears an acorn cup as a helmet over one eye, pierced by its horns.</summary>
sealed class AcornSlime : ISubjects
{
    /// <summary>How many pixels lower the helmet hangs with each pixel to the side.</summary>
    const double HelmetSlope = 0.42;

    public void AddTo(Album album)
    {
        string[] poses = ["rest", "squash", "stretch", "settle"];
        album.Add("acorn_slime", Helmeted, [.. poses, .. poses.Select(pose => "back-" + pose)]);
        album.Add("acorn_slime/helmet", Helmet);
    }

    static Picture Helmeted(string pose)
    {
        var fig = Slimes.RedFigure(pose);
        var (isBack, shape) = Slimes.Read(pose);
        var side = isBack ? -1 : 1;
        var y = Slimes.RedShape(shape).Y - 8.5;
        fig.Erase(fig.Mask(Above(y)));
        PaintHelmet(fig, y, side);
        // the horns that have pierced it
        foreach (var (x, foot) in new[] { (-side * 9.5, y - 5.6), (side * 10.5, y - 1.4) })
        {
            var tip = x + Sign(x) * 2.6;
            fig.Fill(Ellipse(x, foot, 4, 1.8), Wood, Line);
            fig.Part(
                Polygon(
                    [(x - 2.4, foot + 0.4), (tip - 0.3, foot - 8.6), (tip + 0.3, foot - 8.6), (x + 2.4, foot + 0.4)],
                    1
                ),
                Berry,
                light: 0.2
            );
        }
        return fig.Image();
    }

    /// <summary>The helmet after it has been knocked off.</summary>
    static Picture Helmet()
    {
        var fig = new Figure(48, 48, origin: (24, 24));
        PaintHelmet(fig, 0, 1);
        return fig.Image().At(24, 24);
    }

    /// <summary>Paints the helmet: an acorn cup with a stalk, rows of scales and a thick rim.</summary>
    /// <param name="side">The side on which the helmet hangs down.</param>
    static void PaintHelmet(Figure fig, double y, int side)
    {
        fig.Part(
            Tube((side * 2, y - 9, 1.9), (side * 3, y - 13, 1.6), (side * 5.4, y - 14.6, 1.3)),
            Wood,
            light: -0.05
        );
        var dome = fig.Part(
            Ellipse(side * 0.5, y - 0.5, 16, 10, 2.1, side * 23),
            Wood,
            light: 0.05,
            clip: Where((x, row) => row < y + 5 + x * side * HelmetSlope)
        );
        fig.Shade(dome & fig.Mask((x, row) => IsScale(x, row - y, side, 0) || IsScale(x, row - y, side, 1)), Shade);
        fig.Part(
            Tube(
                (-side * 14.5, y - 3, 2),
                (-side * 6, y + 3.4, 2.3),
                (side * 4, y + 9.2, 2.5),
                (side * 14, y + 9.8, 2)
            ),
            Wood,
            light: 0.3,
            contact: 1
        );
    }

    /// <summary>
    /// Whether a point lies on a scale of the helmet. Scales are never cut off, and each hangs lower than its
    /// neighbour.
    /// </summary>
    /// <param name="odd">0 or 1: rows of scales are shifted in turns.</param>
    static bool IsScale(double x, double y, int side, int odd)
    {
        var across = Floor(x) + 2 * odd;
        var down = Floor(y) - Round((across - Mod(across, 5)) * side * HelmetSlope);
        return Mod(Floor(down / 3), 2) == odd && (Mod(down, 3), Mod(across, 5)) is (0, 0) or (0, 2) or (1, 1);
    }
}
