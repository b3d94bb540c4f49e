namespace Velmora.Painter.Subjects.Races;

/// <summary>Badges of the races' four leagues: each has a stopwatch of its own material.</summary>
sealed class Leagues : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("leagues/wood", Wood);
        album.Add("leagues/copper", Copper);
        album.Add("leagues/silver", Silver);
        album.Add("leagues/gold", Gold);
    }

    /// <summary>The wooden league: a slice of a log that still has leaves.</summary>
    static Picture Wood()
    {
        var fig = Empty(60, 54, 28, 27);
        // leaves, a twig, and the bark
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 19.5, 17, 7.6, 4.6, turn: side * -30), Leaf);
            fig.Part(Ellipse(side * 12, 20.5, 7.4, 4.4, turn: side * 12), Leaf);
        }
        fig.Part(Tube((17, -13, 3), (24, -20, 2)), Ramp.Wood);
        fig.Part(Ellipse(27, -21.5, 4.6, 2.8, turn: -50), Leaf);
        fig.Part(Ellipse(0, 0, 22.4), Ramp.Wood);
        // the cut, with its rings
        var slice = fig.Part(Ellipse(0, 0, 19), Path, flat: Base);
        fig.Shade(slice & fig.Mask((x, y) => x + y < -16), Light);
        fig.Shade(slice & fig.Mask((x, y) => Mod(Hypot(x, y) + Sin(Atan2(y, x) * 2 + 1) * 0.5, 3) < 1.1), Shade);
        PaintWatch(fig, Ramp.Wood);
        return fig.Image().Trimmed();
    }

    /// <summary>The copper league: a worn cogwheel.</summary>
    static Picture Copper()
    {
        var fig = Empty(54, 54, 27, 27);
        for (var tooth = 0; tooth < 8; tooth++)
        {
            var (cos, sin) = (Cos(Radians(tooth * 45 + 22.5)), Sin(Radians(tooth * 45 + 22.5)));
            fig.Part(Tube((18 * cos, 18 * sin, 4), (21 * cos, 21 * sin, 3.4)), SkinAmber);
        }
        fig.Part(Ellipse(0, 0, 20.4), SkinAmber, glossy: true);
        for (var rivet = 0; rivet < 8; rivet++)
        {
            var (x, y) = OnEllipse(0, 0, 17, 17, rivet * 45);
            fig.Stamp(
                Round(x) - 1,
                Round(y) - 1,
                ["l.", ".d"],
                new() { ['l'] = (SkinAmber, Shine), ['d'] = (SkinAmber, Shade) }
            );
        }
        PaintWatch(fig, SkinAmber);
        return fig.Image().Trimmed();
    }

    /// <summary>The silver league: a shield with wings.</summary>
    static Picture Silver()
    {
        var fig = Empty(64, 50, 32, 22);
        // three feathers on each side
        foreach (var side in Sides)
        foreach (var (x, y) in new[] { (21, 9), (25, 2.5), (28, -5) })
            fig.Part(Tube((side * (x - 12), y + 7, 3.4), (side * x, y, 2.6)), Steel, glossy: true, light: 0.2);
        // a steel shield with a blue field
        fig.Part(Shield(1), Steel, glossy: true, contact: 1);
        var field = fig.Part(Shield(0.82), Sky);
        fig.Shade(field & fig.Mask((x, y) => x * 0.9 + y < -12), Light);
        fig.Stamp(-12, -13, ["WW", "W."]);
        PaintWatch(fig, Steel);
        return fig.Image().Trimmed();
    }

    static Shape Shield(double size) =>
        Polygon(
            [
                .. new (double X, double Y)[]
                {
                    (-19, -17),
                    (-9, -20.5),
                    (0, -17),
                    (9, -20.5),
                    (19, -17),
                    (19, 4),
                    (11, 16),
                    (0, 23),
                    (-11, 16),
                    (-19, 4),
                }.Select(point => (point.X * size, point.Y * size)),
            ],
            2
        );

    /// <summary>The golden league: a sun with a crown, in a laurel wreath.</summary>
    static Picture Gold()
    {
        var fig = Empty(64, 70, 32, 36);
        // laurels, rays, and a red ring
        foreach (var side in Sides)
        foreach (var angle in new[] { 68, 46, 24, 2 })
        {
            var (x, y) = OnEllipse(0, 2, 25, 25, angle);
            fig.Part(Ellipse(side * x, y, 3.6, 6, turn: side * (angle - 14)), Leaf);
        }
        fig.Part(Polygon(StarCorners(0, 0, 26, 20, tips: 12), 2.4), Ramp.Gold, glossy: true, contact: 1);
        var ring = fig.Part(Ellipse(0, 0, 18), Berry);
        fig.Shade(ring & fig.Mask((x, y) => x * 1.2 + y < -10), Light);
        PaintWatch(fig, Ramp.Gold);
        // the crown with its rim and jewels
        fig.Part(
            Polygon([(-11, -19), (-13, -29.5), (-6.4, -25), (0, -32.6), (6.4, -25), (13, -29.5), (11, -19)], 1.6),
            Ramp.Gold,
            glossy: true,
            contact: 1
        );
        fig.Fill(Box(-11, -21, 11, -19.5), Ramp.Gold, Shade);
        foreach (var x in new[] { -7, -1, 5 })
            fig.Stamp(x, -23, ["bb"]);
        return fig.Image().Trimmed();
    }

    static Figure Empty(int width, int height, double x, double y) => new(width, height, origin: (x, y));

    /// <summary>Paints a stopwatch that shows ten seconds.</summary>
    static void PaintWatch(Figure fig, Ramp ramp)
    {
        // the crown, the case, the dial
        fig.Part(Box(-3.5, -18, 3.5, -12, 1), ramp, contact: 1);
        fig.Part(Ellipse(0, 0, 13.4), ramp, glossy: true);
        var dial = fig.Part(Ellipse(0, 0, 10), Cream, flat: Light);
        fig.Shade(dial & fig.Mask((x, y) => Hypot(x, y) > 7.6 && x + y < -1), Base);
        // A quarter of the dial is marked, and the red hand stands at its end.
        foreach (var (x, y) in new[] { (-9, 0), (7, 0), (-1, 8) })
            fig.Stamp(x, y, ["K"]);
        fig.Fill(Polygon([(-0.5, 0), (0.5, -8.5), (6, -7), (8.4, -1.4)]), Petal, Light);
        fig.Stroke([(0, 0), (7, -1.6)], Berry, Base, 0.8);
        fig.Fill(Box(-1, -8, 1, 0), Ink, Line);
        fig.Fill(Box(-1, -1, 1, 1), Berry, Shade);
    }
}
