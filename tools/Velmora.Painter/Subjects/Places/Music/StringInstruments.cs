namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>Draws string instruments that are as large as trees and freshly polished.</summary>
static class StringInstruments
{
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
        PaintLid(fig);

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

        PaintKeyboard(fig);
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

    static void PaintLid(Figure fig)
    {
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
    }

    static void PaintKeyboard(Figure fig)
    {
        fig.Part(Box(-54, -61, -38, -8, 2), Plum, glossy: true);
        var keys = fig.Part(Box(-53, -58, -41, -20, 1), Cream, flat: Light);
        fig.Shade(keys & fig.Mask((_, y) => Mod(Floor(y), 5) == 0), Line);
        fig.Paint(
            keys & fig.Mask((x, y) => x > -47 && Mod(Floor(y) + 1, 5) < 3 && Mod(Mod(Floor((y + 61) / 5), 7), 3) != 2),
            Ink,
            Shade
        );
        fig.Part(Box(-54, -19, -38, -15, 1), Gold, glossy: true);
    }

    public static Picture Harp()
    {
        var fig = Standing(80, 120, 111);
        // the foot
        fig.Part(Polygon([(-23, -8), (12, -8), (17, -0.6), (-28, -0.6)], 2), Chestnut);
        PaintStrings(fig);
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

    /// <summary>Paints the harp's strings. As on a real one, each C is red and each F is blue.</summary>
    static void PaintStrings(Figure fig)
    {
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
        PaintNeck(fig);
        // the bow
        fig.Part(Tube((38, -66, 1.1), (34, -27, 1.1)), Chestnut);
        fig.Fill(Tube((35.4, -64, 0.5), (32, -29, 0.5)), Cream, Light);
        return fig.Image();
    }

    /// <summary>Paints the strings and all that holds them, from the tailpiece to the scroll.</summary>
    static void PaintNeck(Figure fig)
    {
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
}
