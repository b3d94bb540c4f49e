namespace Velmora.Painter.Subjects.House;

/// <summary>Small ornaments that move: toys, a music box, and a fish in its bowl.</summary>
sealed class MovingOrnaments : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddMoving("house_metronome", 3, Metronome);
        album.AddMoving("spinning_top", 4, Top);
        album.AddMoving("pinwheel", 8, Pinwheel);
        album.AddMoving("fish_bowl", 4, FishBowl);
        album.AddMoving("mole_music_box", 4, MusicBox);
    }

    static void Metronome(Figure fig, int frame)
    {
        // the case and the scale on it
        fig.Part(Polygon([(-6, -46), (6, -46), (13, 0), (-13, 0)], 2.5), Wood);
        fig.Part(Polygon([(-3.6, -40), (3.6, -40), (7.6, -10), (-7.6, -10)], 1), Cream, flat: Light);
        var lean = 1 - frame;
        // The rod swings, and its weight goes with it.
        fig.Part(Tube((0, -10, 1.1), (8 * lean, -43, 1.1)), Steel);
        var weight = 5.5 * lean;
        fig.Part(Box(weight - 3.5, -31, weight + 3.5, -26, 1), Gold, glossy: true);
        // the box below
        fig.Part(Box(-13, -9, 13, -1, 1.5), Wood, light: 0.2, contact: 1);
        fig.Part(Ellipse(0, -5, 2), Gold);
    }

    static void Top(Figure fig, int frame)
    {
        // the knob
        fig.Part(Tube((0, -34, 2), (0, -42, 2)), Gold, glossy: true);
        fig.Part(Ellipse(0, -44, 4, 3), Berry);
        var area = fig.Part(
            Union(Ellipse(0, -22, 16, 12), Polygon([(-12, -16), (12, -16), (0, 0)])),
            Sky,
            glossy: true
        );
        // two painted bands
        foreach (var (top, bottom, ramp) in new[] { (-27, -23, Gold), (-20, -16, Berry) })
            fig.Change(
                area & fig.Mask((x, y) => y > top - Abs(x) * 0.08 && y < bottom - Abs(x) * 0.08),
                dot => (ramp, dot.Step)
            );
        // White dots run round the belly; those behind it aren't seen.
        for (var i = 0; i < 4; i++)
            if (i * 9 + frame * 2.25 - 18 is > -13 and < 13 and var x)
                fig.Stamp(x - 1, -22, ["CC", "CC"], new() { ['C'] = (Cream, Shine) });
    }

    static void Pinwheel(Figure fig, int frame)
    {
        // foot and stick
        fig.Part(Ellipse(0, -2, 8, 3), Sky);
        fig.Part(Box(-1.6, -34, 1.6, -3, 0.8), Cream);
        foreach (var (i, ramp) in new[] { Berry, Gold, Leaf, Sky }.Index())
        {
            var start = i * 90 + 20 + frame * 45;
            var (x1, y1) = OnEllipse(0, -38, 14, 14, start);
            var (x2, y2) = OnEllipse(0, -38, 13, 13, start + 62);
            fig.Part(Polygon([(0, -38), (x1, y1), (x2, y2)], 1.5), ramp);
        }
        fig.Part(Ellipse(0, -38, 3.4), Gold, glossy: true);
    }

    static void FishBowl(Figure fig, int frame)
    {
        // the stand
        fig.Part(Polygon([(-11, -13), (11, -13), (9, 0), (-9, 0)], 1.5), Wood);
        fig.Part(Box(-13.5, -16, 13.5, -11, 1.5), Wood, light: 0.25, contact: 1);
        var glass = fig.Part(Ellipse(0, -26, 13, 11.6, 2.2), Water, flat: Light);
        fig.Shade(glass & fig.Mask((x, y) => Hypot(x / 13, (y + 26) / 11.6) > 0.84 && x + y > -24), Base);
        // sand and a water plant
        fig.Fill(Ellipse(0, -15, 9, 2.4), Path, Light, glass);
        fig.Part(Tube((7, -17, 0.9), (8, -22, 1.1), (6, -27, 0.8)), Leaf, seam: Seam.None);
        // the fish swims from side to side and turns round
        var (at, isTurned) = frame switch
        {
            0 => (-3, true),
            1 => (2, true),
            2 => (2, false),
            _ => (-3, false),
        };
        fig.Stamp(at - 4, -27, ["..OOO..O", ".OOOOOOO", "OKOOOOOO", ".oooooo.", "..oo...o"], flip: isTurned);
        // the water's surface
        fig.Part(Ellipse(0, -37, 9.4, 2), Water, flat: Shine);
        fig.Fill(Ellipse(0, -37, 7, 0.9), Water, Base);
        fig.Stamp(-9, -33, ["WW", "W."]);
    }

    static void MusicBox(Figure fig, int frame)
    {
        // the lid stands open and mirrors the room
        fig.Part(Box(-13, -37, 13, -15, 2), Violet);
        var mirror = fig.Fill(Box(-10, -34, 10, -16), Water, Light);
        fig.Shade(mirror & fig.Mask((x, y) => Mod(x + y, 17) is < 4 or > 6 and < 7.4), Shine);
        fig.Part(Ellipse(0, -16, 11, 3), Ink, flat: Shade);
        // the figure turns and shows all of its sides
        fig.Part(Union(Ellipse(0, -21, 5, 6), Ellipse(0, -25, 4.8, 4.4)), Chestnut, contact: 1);
        if (frame != 2)
        {
            var x = frame switch
            {
                0 => 0,
                1 => 2.6,
                _ => -2.6,
            };
            fig.Part(Ellipse(x, -24, 2, 1.6), Petal, seam: Seam.Shade);
            if (frame == 0)
                fig.Stamp(-3, -27, ["K....K"]);
            else
                fig.Stamp(x * 0.5 - 1, -27, ["K"]);
        }
        // the dancer's skirt
        fig.Part(Polygon([(-7, -17), (7, -17), (4, -21), (-4, -21)], 1), Petal, light: 0.2);
        // the box with its golden rim, a note and two feet
        fig.Part(Box(-14, -15, 14, -1, 2), Violet, contact: 1);
        fig.Part(Box(-15, -16, 15, -13, 1), Gold, glossy: true);
        fig.Stamp(-2, -10, ["..YY.", "..Y.Y", "..Y..", "YYY..", "YY..."]);
        foreach (var x in new[] { -12, 12 })
            fig.Part(Ellipse(x, -1.4, 2.4, 1.8), Gold, glossy: true);
        // the crank
        fig.Part(Tube((14, -8, 1), (16, -8, 1), (16, -12, 1)), Steel);
        fig.Part(Ellipse(16, -13, 2), Berry);
    }
}
