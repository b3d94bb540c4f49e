using Velmora.Painter.Subjects.Enemies.Music;

namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// Landmarks of the Music stages, one for each; the metronome has a class of its own. At night, darkened copies of them
/// stand in the house around the stages.
/// </summary>
sealed class Landmarks : ISubjects
{
    static readonly (string Name, Func<Picture> Draw)[] all =
    [
        ("grand_piano", StringInstruments.GrandPiano),
        ("harp", StringInstruments.Harp),
        ("kettledrums", Drums.Kettledrums),
        ("double_bass", StringInstruments.DoubleBass),
        ("bells", Bells),
        ("music_box", MusicBox),
        ("tuba", TubaAndXylophone.Tuba),
        ("xylophone", TubaAndXylophone.Xylophone),
        ("drum_kit", Drums.DrumKit),
        ("fallen_chandelier", FallenChandelier.Draw),
        ("conductors_desk", ConductorsDesk),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, draw) in all)
        {
            album.Add($"{name}/{name}", draw);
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
        PaintWorks(fig);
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
        PaintSwan(fig);
        var box = fig.Image();
        box.Add(Quaver.Draw(), 33, 78);
        return box;
    }

    /// <summary>Paints the drum with its pins, and the comb that they pluck.</summary>
    static void PaintWorks(Figure fig)
    {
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
    }

    static void PaintSwan(Figure fig)
    {
        fig.Part(Tube((18, -40, 1), (18, -35, 1)), Steel);
        fig.Part(Ellipse(17, -44, 9, 4.6), Cream);
        fig.Part(Tube((23, -46, 2.2), (26, -54, 2), (22, -59, 2.2)), Cream, contact: 1);
        fig.Stamp(16, -60, ["oo", ".o"]);
        fig.Stamp(22, -60, ["K"]);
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
        PaintScore(fig);
        // the baton
        fig.Part(Tube((4, -44, 0.8), (30, -54, 0.7)), Cream);
        fig.Part(Ellipse(3, -43.4, 2.6, 2), Berry, glossy: true);
        return fig.Image();
    }

    /// <summary>Paints the open score.</summary>
    static void PaintScore(Figure fig)
    {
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
    }
}
