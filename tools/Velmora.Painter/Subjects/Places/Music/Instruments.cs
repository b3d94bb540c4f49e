namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>Draws instruments that are as large as trees and freshly polished.</summary>
static class Instruments
{
    // ---- strings

    /// <summary>A grand piano with an open lid and the keys on the left.</summary>
    public static Picture GrandPiano()
    {
        var fig = Standing(120, 120, 111, 62);
        // three legs on castors
        foreach (var (x, y) in new[] { (34, -20), (-36, -2), (4, -2) })
        {
            fig.Part(Tube((x, y - 14, 3.4), (x, y - 3, 2)), Gold, glossy: true);
            fig.Part(Ellipse(x, y - 1.6, 2.6, 1.8), Gold);
        }
        // the lid
        fig.Part(
            Polygon(
                [(-41, -56), (42, -56), (44, -62), (42, -72), (36, -78), (22, -84), (4, -100), (-8, -105), (-39, -105)],
                3
            ),
            Plum,
            glossy: true,
            light: 0.1
        );
        var inner = fig.Fill(
            Polygon([
                (-36, -58),
                (37, -58),
                (39, -62),
                (37, -70),
                (33, -74),
                (20, -80),
                (3, -95),
                (-9, -100),
                (-35, -100),
            ]),
            Plum,
            Shade
        );
        fig.Shade(inner & fig.Mask((x, y) => Abs(x + y + 84) < 5 || Abs(x + y + 74) < 1.5), Base);

        // the case: three layers, one below the other
        fig.Part(Union(Wing(13), Wing(7), Wing(1)), Plum, glossy: true, light: -0.12, contact: 2);
        fig.Part(Wing(0), Plum, light: 0.25, seam: Seam.Shade);
        // the frame that holds the strings
        var frame = fig.Fill(Wing(0, 4), Gold, Base);
        fig.Shade(frame & fig.Mask((_, y) => Mod(Floor(y), 4) == 0), Shine);
        fig.Shade(frame & fig.Mask((_, y) => y < -51), Shade);
        fig.Fill(Within(Wing(0, 4), Box(-20, -60, -16, -10)), Gold, Shade);
        // the stick that holds the lid open
        fig.Part(Tube((20, -44, 1), (14, -80, 1)), Gold, glossy: true);

        // the keyboard
        fig.Part(Box(-54, -61, -38, -8, 2), Plum, glossy: true);
        var keys = fig.Part(Box(-53, -58, -41, -20, 1), Cream, flat: Light);
        fig.Shade(keys & fig.Mask((_, y) => Mod(Floor(y), 5) == 0), Line);
        fig.Paint(
            keys & fig.Mask((x, y) => x > -47 && Mod(Floor(y) + 1, 5) < 3 && Mod(Mod(Floor((y + 61) / 5), 7), 3) != 2),
            Ink,
            Shade
        );
        fig.Part(Box(-54, -19, -38, -15, 1), Gold, glossy: true);
        return fig.Image();

        static Shape Wing(double down, double i = 0) =>
            Polygon(
                [
                    (-41 + i, -58 + i + down),
                    (34 - i, -58 + i + down),
                    (43 - i, -54 + i + down),
                    (45 - i, -46 + down),
                    (38 - i, -41 - i + down),
                    (24 - i, -38 - i + down),
                    (12 - i, -26 - i + down),
                    (2 - i, -20 - i + down),
                    (-41 + i, -20 - i + down),
                ],
                2.4
            );
    }

    public static Picture Harp()
    {
        var fig = Standing(80, 120, 111);
        // the foot
        fig.Part(Polygon([(-23, -8), (12, -8), (17, -0.6), (-28, -0.6)], 2), Chestnut);
        // The strings; as on a real harp, each C is red and each F is blue.
        for (var i = 0; i < 9; i++)
        {
            var x = i * 4 - 14;
            var foot = -14 - (x + 14) * 1.72;
            var top = -84 + 10 * Sin((x + 18) / 36.0 * PI);
            var ramp = (i % 5) switch
            {
                0 => Berry,
                3 => Sky,
                _ => Gold,
            };
            fig.Fill(Box(x, top, x + 1, foot), ramp, Light);
        }
        // the sound box
        fig.Part(Tube((-13, -12, 7), (4, -42, 6), (23, -76, 4.4)), Gold, glossy: true);
        fig.Fill(Tube((-12, -15, 1.6), (5, -45, 1.4), (20, -72, 1)), Gold, Shade);
        // the curved neck with its pegs
        fig.Part(
            Tube((-19, -92, 4), (-9, -84, 4), (2, -76, 4), (13, -76, 4), (23, -82, 4.4)),
            Gold,
            glossy: true,
            contact: 1
        );
        foreach (var (x, y) in new[] { (-10, -84), (-2, -79), (6, -76), (14, -77) })
            fig.Fill(Ellipse(x, y, 1.1), Berry, Base);
        // the pillar
        fig.Part(Tube((-20, -11, 4.4), (-20, -90, 3.6)), Gold, glossy: true, contact: 1);
        foreach (var y in new[] { -24, -78 })
            fig.Part(Ellipse(-20, y, 5.6, 2.4), Gold, glossy: true, contact: 1);
        // the ornaments at its head and at the neck's end, and a golden foot
        fig.Part(Ellipse(-20, -96, 6.6, 6.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(-20, -96, 2.8), Berry, glossy: true);
        fig.Part(Ellipse(25, -84, 5), Gold, glossy: true, contact: 1);
        fig.Fill(Ellipse(25, -84, 1.8), Gold, Line);
        fig.Part(Union(Ellipse(-18, -9, 10, 5.4), Ellipse(-8, -8, 10, 4.6)), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>A double bass that leans against its stool; the bow hangs beside it.</summary>
    public static Picture DoubleBass()
    {
        var fig = Standing(88, 128, 119, 40);
        // the stool
        foreach (var (x, foot) in new[] { (24, 20), (34, 38) })
            fig.Part(Tube((x, -22, 1.7), (foot, -2, 1.6)), Chestnut);
        fig.Part(Ellipse(29, -24, 12, 5, 2.4), Berry, glossy: true);
        // the spike on which the bass stands
        fig.Part(Tube((0, -6, 1.2), (0, -1, 1)), Steel);
        PaintCorpus(fig, 0, Chestnut, 0, Seam.Line);
        PaintCorpus(fig, 3.3, Ember, -0.132, Seam.None);
        // the sound holes
        string[] rows = [".hh", "hh.", "h..", "h..", "hh.", ".h.", ".hh", "..h", "..h", ".hh", "hh."];
        foreach (var (x, flip) in new[] { (-10, false), (7, true) })
            fig.Stamp(x, -38, rows, new() { ['h'] = (Chestnut, Line) }, flip);
        // tailpiece, bridge, fingerboard
        fig.Part(Polygon([(-3.6, -22), (3.6, -22), (2, -9), (-2, -9)], 1), Ink, glossy: true);
        fig.Part(Box(-7, -29, 7, -26, 1), Straw, contact: 1);
        fig.Part(Box(-3, -100, 3, -50, 1), Ink, flat: Shade, contact: 1);
        // strings
        foreach (var x in new[] { -2, 1 })
            fig.Fill(Box(x, -99, x + 1, -18), Steel, Light);
        // pegs
        foreach (var y in new[] { -104, -109 })
            fig.Part(Tube((-7, y, 1.4), (7, y, 1.4)), Gold, glossy: true);
        // the scroll
        fig.Part(Tube((0, -101, 3), (0, -111, 3)), Chestnut, glossy: true);
        fig.Part(Ellipse(0, -114, 4.6, 4.2), Chestnut, glossy: true);
        fig.Fill(Ellipse(0, -114, 1.6), Straw, Base);
        // the bow
        fig.Part(Tube((38, -66, 1.1), (34, -27, 1.1)), Chestnut);
        fig.Fill(Tube((35.4, -64, 0.5), (32, -29, 0.5)), Cream, Light);
        return fig.Image();
    }

    /// <summary>Paints the body of a string instrument: two wide parts and a waist.</summary>
    static void PaintCorpus(Figure fig, double inset, Ramp ramp, double light, Seam seam)
    {
        var body = Union(
            Ellipse(0, -24, 24 - inset, 20 - inset, 2.3),
            Ellipse(0, -55, 19 - inset, 15 - inset, 2.3),
            Box(-16, -50, 16, -34)
        );
        var waist = Union(Ellipse(-21, -42, 7.4 + inset, 6 + inset), Ellipse(21, -42, 7.4 + inset, 6 + inset));
        fig.Part(Without(body, waist), ramp, light: light, seam: seam);
    }

    // ---- drums

    public static Picture Kettledrums()
    {
        var fig = Standing(112, 80, 71);
        PaintKettle(fig, 0, -45, 17);
        PaintKettle(fig, -27, -30, 21);
        PaintKettle(fig, 27, -30, 21);
        foreach (var side in new[] { 1, -1 }) // the drumsticks lie on the drum
        {
            var x = -30 * side;
            fig.Part(Tube((x, -32, 0.9), (x + side * 22, -38, 0.9)), Straw);
            fig.Part(Ellipse(x - side, -32, 3.4, 2.8), Petal);
        }
        return fig.Image();
    }

    /// <param name="y">The middle of the drum's skin.</param>
    static void PaintKettle(Figure fig, double x, double y, double radius)
    {
        var depth = radius * 1.05;
        // the struts of the stand
        foreach (var side in new[] { -0.8, 0, 0.8 })
            fig.Part(
                Tube((x + side * radius, y + radius * 0.3, 1.4), (x + side * radius * 0.8, y + depth + 5, 1.4)),
                Steel
            );
        // the kettle of copper
        fig.Part(
            Union(Within(Ellipse(x, y, radius, depth), Below(y)), Ellipse(x, y, radius, radius * 0.4)),
            Ember,
            glossy: true
        );
        // its rim, and the skin
        fig.Part(Ellipse(x, y, radius + 1.6, radius * 0.44 + 1.6), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(x, y - 0.6, radius - 1.2, radius * 0.42 - 1), Cream, flat: Light);
        fig.Fill(Ellipse(x - radius * 0.2, y - 1.4, radius * 0.5, radius * 0.16), Cream, Shine);
        // the screws that tighten the skin
        foreach (var angle in new[] { 20, 55, 90, 125, 160 })
        {
            var (screwX, screwY) = OnEllipse(x, y + 2, radius + 0.6, radius * 0.44 + 1, angle);
            fig.Part(Tube((screwX, screwY, 1), (screwX, screwY + 4, 1)), Steel, glossy: true);
        }
    }

    public static Picture DrumKit()
    {
        var fig = Standing(120, 104, 95);
        PaintCymbal(fig, -38, -70, -18, -12);
        PaintCymbal(fig, 38, -74, -18, 12);
        // what holds both small drums
        foreach (var side in Sides)
            fig.Part(Tube((side * 6, -44, 1.4), (side * 12, -54, 1.4)), Steel);
        // the large drum, with a star on its skin
        fig.Part(Ellipse(0, -27, 27, 26), Berry, glossy: true);
        fig.Part(Ellipse(0, -25, 25.4, 24.4), Gold, glossy: true, seam: Seam.Shade);
        fig.Part(Ellipse(0, -25, 22, 21), Cream, flat: Light);
        fig.Fill(Without(Ellipse(0, -25, 22, 21), Ellipse(-2, -27, 21, 20)), Cream, Base);
        var star = Enumerable.Range(0, 10).Select(k => (Reach: k % 2 == 0 ? 11 : 4.6, Angle: k * 36 - 90));
        fig.Part(
            Polygon([.. star.Select(tip => OnEllipse(0, -24, tip.Reach, tip.Reach, tip.Angle))], 2),
            Berry,
            glossy: true
        );
        // two drums on top, and one on each side
        foreach (
            var (x, y, radius, height) in new[]
            {
                (-15, -62, 12, 10),
                (15, -62, 12, 10),
                (-38, -27, 14, 21),
                (39, -22, 13, 9),
            }
        )
            PaintDrum(fig, x, y, radius, height);
        // the right drum's feet
        foreach (var x in new[] { 31, 39, 47 })
            fig.Part(Tube((x, -9, 1.1), (x + (x - 39) * 0.2, -1, 1.1)), Steel);
        // the drumsticks
        fig.Part(Tube((33, -25, 0.9), (52, -30, 0.9)), Straw);
        fig.Part(Tube((36, -19, 0.9), (55, -25, 0.9)), Straw);
        return fig.Image();
    }

    /// <summary>Paints a standing drum; y is the middle of its skin.</summary>
    static void PaintDrum(Figure fig, double x, double y, double radius, double height)
    {
        // the drum's wall, between two golden hoops
        fig.Part(
            Union(Box(x - radius, y, x + radius, y + height), Ellipse(x, y + height, radius, radius * 0.34)),
            Berry,
            glossy: true
        );
        fig.Part(
            Without(Ellipse(x, y + height, radius + 1, radius * 0.34 + 1.6), Above(y + height)),
            Gold,
            glossy: true
        );
        // the upper hoop and the skin
        fig.Part(Ellipse(x, y, radius + 1, radius * 0.34 + 1.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(x, y - 0.6, radius - 1, radius * 0.34), Cream, flat: Light);
    }

    static void PaintCymbal(Figure fig, double x, double y, double foot, double turn)
    {
        // the stand
        fig.Part(Tube((x, y, 1.1), (x, foot - 6, 1.1)), Steel, glossy: true);
        foreach (var side in Sides)
            fig.Part(Tube((x, foot - 9, 1), (x + side * 7, foot, 1)), Steel);
        // the cymbal and its bell
        fig.Part(Ellipse(x, y, 16, 4.4, turn: turn), Gold, glossy: true);
        fig.Part(Ellipse(x, y - 1.6, 4, 2.4, turn: turn), Gold, glossy: true, seam: Seam.Shade);
    }

    // ---- bars and brass

    /// <summary>A xylophone with bars in all colours of the rainbow; high notes have short bars.</summary>
    public static Picture Xylophone()
    {
        var fig = Standing(112, 72, 63);
        // feet
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 40, -22, 2), (side * 44, -3, 2)), Chestnut);
            fig.Part(Ellipse(side * 44, -2.6, 3, 2.6), Ink, glossy: true);
        }
        // the pipes below the bars
        for (var i = 0; i < 9; i++)
        {
            var x = -38 + i * 9.5;
            fig.Part(Tube((x, -24, 2.8), (x, -6 - i * 1.3, 2.8)), Steel, glossy: true);
        }
        // the two rails on which the bars lie
        fig.Part(Polygon([(-47, -48), (47, -40), (47, -34), (-47, -40)], 2), Chestnut);
        fig.Part(Polygon([(-47, -24), (47, -30), (47, -24), (-47, -17)], 2), Chestnut);
        Ramp[] rainbow = [Berry, Ember, Gold, Meadow, Leaf, Water, Sky, Violet, Petal];
        for (var i = 0; i < rainbow.Length; i++)
        {
            var x = -42 + i * 9.5;
            var reach = 20 - i * 1.3;
            fig.Part(Box(x, -33 - reach, x + 8, -33 + reach, 2), rainbow[i], glossy: true, contact: 1);
            foreach (var y in new[] { -33 - reach * 0.62, -33 + reach * 0.62 })
                fig.Fill(Box(x + 3, y, x + 5, y + 2), rainbow[i], Line);
        }
        // the mallets
        foreach (var (x, y) in new[] { (-14, -40), (6, -28) })
        {
            fig.Part(Tube((x, y, 0.9), (x + 28, y - 9, 0.9)), Straw);
            fig.Part(Ellipse(x, y, 3.6, 3.2), Cream);
        }
        return fig.Image();
    }

    /// <summary>A tuba on its stand, with the bell up.</summary>
    public static Picture Tuba()
    {
        var fig = Standing(88, 112, 103);
        // the stand
        fig.Part(Polygon([(-20, -6), (20, -6), (24, -0.6), (-24, -0.6)], 2), Chestnut);
        // the tubes, the narrower one behind
        fig.Part(Tube((16, -54, 3.6), (24, -46, 3.6), (25, -26, 3.8), (18, -15, 4)), Gold, glossy: true);
        fig.Part(
            Tube(
                (-14, -84, 9),
                (-12, -60, 8),
                (-12, -30, 8.6),
                (-6, -16, 8.6),
                (8, -13, 8),
                (16, -22, 7),
                (15, -44, 6),
                (9, -56, 5)
            ),
            Gold,
            glossy: true
        );
        // the bell
        fig.Part(Polygon([(-38, -93), (8, -93), (-1, -80), (-5, -68), (-21, -68), (-28, -80)], 8), Gold, glossy: true);
        fig.Part(Ellipse(-15, -94, 24.4, 8.4), Gold, glossy: true, light: 0.2);
        fig.Fill(Ellipse(-15, -93.4, 20.6, 5.8), Gold, Shade);
        fig.Fill(Ellipse(-15, -92.4, 13, 3.2), Gold, Line);
        // three valves with red buttons
        for (var i = 0; i < 3; i++)
        {
            var x = -1 + i * 7;
            fig.Part(Tube((x, -48 + i, 2.6), (x, -28 + i, 2.6)), Steel, glossy: true, contact: 1);
            fig.Part(Ellipse(x, -53 + i, 2.6, 1.8), Berry, glossy: true);
        }
        // the mouthpiece
        fig.Part(Tube((9, -58, 2), (22, -64, 1.8), (28, -64, 1.6)), Gold, glossy: true);
        fig.Part(Ellipse(30, -64, 2.6, 3.4), Steel, glossy: true);
        return fig.Image();
    }
}
