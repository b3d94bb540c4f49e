using Velmora.Painter.Subjects.Enemies.Music;

namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// Landmarks of the Music stages, one for each. At night, darkened copies of them stand in the house around the stages.
/// </summary>
sealed class Landmarks : ISubjects
{
    static readonly (string Name, Func<Picture> Draw)[] all =
    [
        ("grand_piano", Instruments.GrandPiano),
        ("harp", Instruments.Harp),
        ("kettledrums", Instruments.Kettledrums),
        ("double_bass", Instruments.DoubleBass),
        ("bells", Bells),
        ("music_box", MusicBox),
        ("tuba", Instruments.Tuba),
        ("xylophone", Instruments.Xylophone),
        ("metronome", () => Metronome(-1)),
        ("drum_kit", Instruments.DrumKit),
        ("fallen_chandelier", FallenChandelier),
        ("conductors_desk", ConductorsDesk),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, draw) in all)
        {
            album.Add($"{name}/{name}", draw);
            if (name == "metronome")
                foreach (
                    var (beat, lean) in new[] { ("left-half", -0.5), ("upright", 0), ("right-half", 0.5), ("right", 1) }
                )
                    album.Add($"{name}/{beat}", () => Metronome(lean));
            album.Add($"{name}/night", () => Night.Darken(draw()));
        }
    }

    /// <summary>Four bells, from low to high, in a frame like a gate.</summary>
    static Picture Bells()
    {
        var fig = Standing(112, 96, 87);
        // both posts and their feet
        foreach (var x in new[] { -44, 44 })
        {
            fig.Part(Polygon([(x - 8, -5), (x + 8, -5), (x + 10, -0.6), (x - 10, -0.6)], 1.4), Chestnut);
            fig.Part(Box(x - 4, -70, x + 4, -4, 2), Chestnut, light: 0.1);
        }
        foreach (var (x, size) in new[] { (-27, 20), (-1, 16), (19, 13), (35, 10) })
        {
            fig.Part(Tube((x, -66, 1.2), (x, -58, 1.2)), Steel);
            PaintBell(fig, x, -60, size);
        }
        // the beam
        fig.Part(Box(-50, -74, 50, -65, 2), Chestnut, light: 0.2, contact: 2);
        fig.Part(Box(-51, -77, 51, -73, 1), Gold, glossy: true);
        foreach (var x in new[] { -44, 44 })
            fig.Part(Ellipse(x, -80, 4.6), Gold, glossy: true);
        return fig.Image();
    }

    /// <param name="y">The y at which the bell hangs.</param>
    static void PaintBell(Figure fig, double x, double y, double size)
    {
        // the clapper
        fig.Part(Ellipse(x, y + size * 1.42, size * 0.2), Steel);
        // the right half of the bell, from its crown to its lip; in shares of the bell's size
        (double Out, double Down)[] profile = [(0.36, 0.12), (0.52, 0.7), (0.86, 1.2), (0.86, 1.32)];
        fig.Part(
            Polygon(
                [
                    .. profile.Select(point => (x + size * point.Out, y + size * point.Down)),
                    .. profile.Reverse().Select(point => (x - size * point.Out, y + size * point.Down)),
                ],
                size * 0.5
            ),
            Gold,
            glossy: true
        );
        // the crown, and a line above the lip
        fig.Part(Ellipse(x, y + size * 0.1, size * 0.3, size * 0.26), Gold, glossy: true);
        fig.Fill(Box(x - size * 0.62, y + size * 0.98, x + size * 0.62, y + size * 0.98 + 1), Gold, Shade);
    }

    /// <summary>An open music box with a drum with pins, a comb and a swan.</summary>
    static Picture MusicBox()
    {
        var fig = Standing(88, 112, 103);
        // the lid, with a mirror in it
        fig.Part(Box(-30, -92, 30, -46, 4), Violet, glossy: true);
        var mirror = fig.Part(Box(-24, -87, 24, -50, 2), Water, flat: Base, contact: 1);
        fig.Shade(mirror & fig.Mask((x, y) => Abs(x + y + 78) < 5 || Abs(x + y + 68) < 1.5), Light);
        // the drum with its pins, and the comb that they pluck
        fig.Part(Box(-32, -50, 32, -28, 2), Violet, light: 0.2);
        fig.Fill(Box(-28, -47, 28, -30), Violet, Line);
        var drum = fig.Part(Pillow(-25, -46, 8, -33, 6), Gold, glossy: true);
        fig.Paint(
            drum & fig.Mask((x, y) => Mod(Floor(x), 5) == 1 && Mod(Floor(y), 4) == Mod(Floor(x / 5), 3)),
            Gold,
            Line
        );
        for (var i = 0; i < 8; i++)
            fig.Fill(Box(-24 + i * 4, -33, -22 + i * 4, -30), Steel, Light);
        // the box: front, golden rim, feet
        fig.Part(Box(-32, -29, 32, -1, 3), Violet, glossy: true, contact: 2);
        fig.Part(Box(-33, -31, 33, -27, 1), Gold, glossy: true);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 29, -3, 4.4, 3.4), Gold, glossy: true);
        // a picture on the front
        fig.Part(Ellipse(0, -14, 9, 8), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -14, 6, 5.2), Petal, flat: Base);
        // the crank
        fig.Part(Tube((32, -16, 1.4), (40, -16, 1.4), (40, -25, 1.4)), Steel, glossy: true);
        fig.Part(Ellipse(40, -27, 2.8), Berry, glossy: true);
        // the swan
        fig.Part(Tube((18, -40, 1), (18, -35, 1)), Steel);
        fig.Part(Ellipse(17, -44, 9, 4.6), Cream);
        fig.Part(Tube((23, -46, 2.2), (26, -54, 2), (22, -59, 2.2)), Cream, contact: 1);
        fig.Stamp(16, -60, ["oo", ".o"]);
        fig.Stamp(22, -60, ["K"]);
        var box = fig.Image();
        box.Add(Quaver.Draw(), 33, 78);
        return box;
    }

    /// <summary>A metronome as tall as a tree, which ticks all the time.</summary>
    /// <param name="lean">The hand's position, from -1 at the left to 1 at the right.</param>
    static Picture Metronome(double lean)
    {
        var fig = Standing(88, 128, 119);
        // the case on its foot
        fig.Part(Polygon([(-29, -9), (29, -9), (32, -0.6), (-32, -0.6)], 2), Chestnut);
        fig.Part(Polygon([(-11, -106), (11, -106), (27, -8), (-27, -8)], 4), Chestnut, glossy: true, light: 0.08);
        // the scale
        fig.Part(Polygon([(-6.4, -98), (6.4, -98), (15, -34), (-15, -34)], 1), Cream, flat: Light, contact: 1);
        for (var i = 0; i < 7; i++)
        {
            var y = -92 + i * 8;
            var half = 3 + i * 1.1;
            fig.Fill(Box(-half, y, half, y + 1), Cream, Shade);
        }
        // the drawer with its golden plate
        fig.Part(Box(-19, -30, 19, -13, 2), Chestnut, light: 0.2);
        fig.Part(Box(-9, -26, 9, -17, 1), Gold, glossy: true);
        // the hand and its weight
        fig.Part(Tube((0, -32, 1.2), (lean * 21, -102, 1.2)), Steel, glossy: true);
        fig.Part(
            Polygon([(lean * 15 - 6, -86), (lean * 15 + 6, -86), (lean * 13 + 4, -73), (lean * 13 - 4, -73)], 2),
            Berry,
            glossy: true,
            contact: 1
        );
        // golden knobs: the hand's joint, the top, the feet
        fig.Part(Ellipse(0, -32, 3), Gold, glossy: true);
        fig.Part(Ellipse(0, -109, 5, 4.4), Gold, glossy: true, contact: 1);
        foreach (var x in new[] { -26, 26 })
            fig.Part(Ellipse(x, -2.6, 4.4, 2.8), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>The conductor's desk: a step with a red carpet, the open score and the baton.</summary>
    static Picture ConductorsDesk()
    {
        var fig = Standing(88, 104, 95);
        // the step with its carpet
        fig.Part(Box(-31, -36, 31, -1, 4), Chestnut);
        fig.Part(Box(-31, -40, 31, -12, 4), Berry, light: 0.06);
        fig.Fill(Without(Box(-27, -36, 27, -16), Box(-26, -35, 26, -17)), Gold, Base);
        fig.Fill(Box(-28, -6, 28, -5), Gold, Base);
        // the rail at the conductor's back
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 29, -64, 1.8), (side * 29, -38, 1.8)), Gold, glossy: true);
            fig.Part(Ellipse(side * 29, -67, 3.4), Gold, glossy: true);
        }
        fig.Part(Tube((-28, -58, 1.6), (28, -58, 1.6)), Gold, glossy: true);
        // the desk's foot and board
        fig.Part(Ellipse(0, -24, 9, 3.4), Gold, glossy: true);
        fig.Part(Tube((0, -50, 2), (0, -26, 2)), Gold, glossy: true);
        fig.Part(Polygon([(-23, -78), (23, -78), (27, -48), (-27, -48)], 2.4), Chestnut, glossy: true, contact: 3);
        fig.Part(Box(-28, -50, 28, -45, 1.4), Gold, glossy: true);
        foreach (var side in Sides)
        {
            var page = fig.Part(
                Polygon([(0, -75), (side * 19, -77), (side * 22, -52), (0, -50)], 1.6),
                Cream,
                light: side < 0 ? 0.3 : 0.1
            );
            fig.Paint(page & fig.Mask((x, y) => Mod(Floor(y), 6) < 1 && Abs(x) is > 3 and < 18), Ink, Light);
        }
        // notes
        foreach (var (x, y) in new[] { (-15, -71), (-9, -65), (-13, -59), (7, -70), (13, -64), (8, -58) })
            fig.Fill(Ellipse(x, y, 1.6, 1.3), Ink, Line);
        // the baton
        fig.Part(Tube((4, -44, 0.8), (30, -54, 0.7)), Cream);
        fig.Part(Ellipse(3, -43.4, 2.6, 2), Berry, glossy: true);
        return fig.Image();
    }

    /// <summary>A fallen chandelier with a few burning candles.</summary>
    static Picture FallenChandelier()
    {
        var fig = Standing(120, 96, 87);
        // the end of its chain
        fig.Part(Tube((34, -58, 1.6), (42, -66, 1.6), (50, -62, 1.6), (52, -54, 1.6)), Steel);
        foreach (var (x, y) in new[] { (40, -65), (48, -64) })
            fig.Part(Without(Ellipse(x, y, 4, 3), Ellipse(x, y, 1.6, 1)), Steel, glossy: true);
        // the far candles, the ring, then the arms that hold it
        foreach (var (angle, burns) in new[] { (226, true), (248, false), (270, true), (292, false), (314, true) })
            PaintCandle(fig, OnEllipse(0, -26, 44, 20, angle), burns);
        fig.Part(Without(Ellipse(0, -26, 47, 23), Ellipse(0, -28, 39, 16)), Gold, glossy: true);
        foreach (var angle in new[] { 205, 270, 335, 90 })
        {
            var (x, y) = OnEllipse(0, -26, 42, 19, angle);
            fig.Part(Tube((2, -32, 2), (x, y, 2)), Gold, glossy: true);
        }
        // the stem, with a ball at each end
        fig.Part(Tube((2, -30, 5), (14, -46, 4), (26, -56, 2.6)), Gold, glossy: true);
        fig.Part(Ellipse(2, -29, 9.4, 8.4), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(15, -46, 6, 4, turn: -40), Berry, glossy: true);
        fig.Part(Ellipse(29, -58, 4.4), Gold, glossy: true);
        // the near candles
        foreach (var (angle, burns) in new[] { (20, false), (55, true), (125, false), (160, true) })
            PaintCandle(fig, OnEllipse(0, -28, 44, 20, angle), burns);
        // crystals on the ring, and some that have fallen off
        foreach (var angle in new[] { 38, 72, 90, 108, 142 })
        {
            var (x, y) = OnEllipse(0, -26, 43, 20, angle);
            PaintCrystal(fig, x, y + 3);
        }
        foreach (var (x, y, size) in new[] { (-50, -3, 0.8), (36, -2, 0.9), (52, -12, 0.7) })
            PaintCrystal(fig, x, y - 3, size);
        return fig.Image();
    }

    static void PaintCandle(Figure fig, (double X, double Y) foot, bool burns)
    {
        var (x, y) = foot;
        // the saucer and the candle
        fig.Part(Ellipse(x, y, 4.4, 2), Gold, glossy: true);
        fig.Part(Box(x - 2, y - 9, x + 2, y - 0.6, 1), Cream);
        if (!burns)
            return;
        // the flame
        fig.Part(Tube((x, y - 12, 2.4), (x + 0.6, y - 17, 0.8)), Ember, flat: Light, seam: Seam.Shade);
        fig.Fill(Ellipse(x, y - 12, 1.2, 1.8), Gold, Shine);
    }

    static void PaintCrystal(Figure fig, double x, double y, double size = 1) =>
        fig.Part(
            Polygon([(x, y - 3 * size), (x + 2.6 * size, y), (x, y + 5 * size), (x - 2.6 * size, y)], 1.4),
            Water,
            glossy: true,
            light: 0.2
        );
}
