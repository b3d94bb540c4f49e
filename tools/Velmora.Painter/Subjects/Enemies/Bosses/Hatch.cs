namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The hatches in the Maestro's floor, out of which his hands come. Each fills one cell.</summary>
sealed class Hatch : ISubjects
{
    public void AddTo(Album album) => album.Add("hatch", Draw, "closed", "half", "open", "alert");

    static Picture Draw(string pose)
    {
        var fig = new Figure(44, 40, origin: (22, 20));
        switch (pose)
        {
            case "closed":
                PaintLid(fig);
                break;
            case "alert":
                PaintAlert(fig);
                break;
            default:
                PaintHole(fig, isHalfOpen: pose == "half");
                break;
        }
        return fig.Image().LyingAt(22, 20);
    }

    static void PaintLid(Figure fig)
    {
        var lid = Ellipse(0, 0, 14.4, 11.2);
        fig.Part(lid, Stage, flat: Light);
        fig.Fill(Without(lid, Ellipse(0, 0, 13, 9.9)), Stage, Shine);
        fig.Fill(Tube((0, -10, 0.5), (0, 10, 0.5)), Stage, Shade);
        fig.Fill(Tube((-13, 0, 0.5), (13, 0, 0.5)), Stage, Shade);
        fig.Fill(Ellipse(0, 0, 2.6, 2.2), Stage, Shine);
    }

    /// <summary>Paints the warning that blinks over the closed hatch.</summary>
    static void PaintAlert(Figure fig)
    {
        var ring = Without(Ellipse(0, 0, 16.4, 13.2), Ellipse(0, 0, 13.2, 10));
        fig.Fill(ring, Berry, Base);
        fig.Fill(
            Within(Without(ring, Ellipse(0, 0, 14.8, 11.6)), Polygon([(-30, -30), (30, -30), (-30, 30)])),
            Berry,
            Light
        );
        fig.Part(Polygon([(-2.6, -8), (2.6, -8), (1.8, 2), (-1.8, 2)], 1), Berry);
        fig.Part(Ellipse(0, 5.4, 2.4, 2.2), Berry);
        fig.Fill(Tube((-1, -6.4, 0.5), (-0.6, -1, 0.5)), Berry, Shine);
    }

    static void PaintHole(Figure fig, bool isHalfOpen)
    {
        fig.Part(Ellipse(0, 0, 15.4, 12), Gold, glossy: true);
        fig.Fill(Ellipse(0, 0, 12.9, 9.6), Gold, Line);
        var hole = fig.Fill(Ellipse(0, 0.2, 12.2, 9), Ink, Line);
        fig.Fill(Ellipse(0, 5, 11, 6), Ink, Shade, hole);
        if (!isHalfOpen)
            return;
        var inside = fig.Mask(Ellipse(0, 0, 12.2, 9));
        foreach (var side in Sides)
        {
            fig.Fill(Box(side * 5, -20, side * 20, 20), Stage, Light, inside);
            fig.Fill(Box(side * 4, -20, side * 5.4, 20), Stage, Shine, inside);
        }
    }
}
