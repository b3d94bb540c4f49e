using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Things that hang on the back wall, such as windows and pictures. Each is placed by the middle of its cells; the wall
/// is two cells high.
/// </summary>
sealed class Hangings : ISubjects
{
    /// <summary>
    /// The y of the lower cell's middle, measured from the line on which furniture of that cell stands.
    /// </summary>
    const int LowMiddle = -12;

    /// <summary>The y of the middle of both cells.</summary>
    const int High = -28;

    public void AddTo(Album album)
    {
        album.AddPiece("cottage_window", fig => Window(fig, isNight: false));
        album.AddPiece("concert_window", fig => Window(fig, isNight: true));
        album.AddMoving("round_window", 4, Round);
        album.AddMoving("cuckoo_clock", 2, Clock);
        album.AddMoving("kite", 2, Kite);
        album.AddPiece(
            "star_picture",
            fig => Framed(fig, Berry, FeltMint, () => fig.Paste(PlayIcons.Star(Gold), 0, LowMiddle))
        );
        album.AddPiece("fish_picture", fig => Framed(fig, Wood, FeltButter, () => Fish(fig)));
        album.AddPiece("framed_record", fig => Framed(fig, Gold, Ink, () => Record(fig)));
        album.AddPiece("trumpet", Trumpet);
        album.AddPiece("pennant", Pennant);
    }

    // ---- windows

    static void Window(Figure fig, bool isNight)
    {
        const int y = High - 24;
        var frame = isNight ? Gold : Wood;
        fig.Part(Union(Box(-15, y + 12, 15, y + 42, 1.5), Ellipse(0, y + 14, 15, 11)), frame);
        var pane = fig.Fill(
            Union(Box(-12, y + 14, 12, y + 39), Ellipse(0, y + 14, 12, 8)),
            isNight ? Stage : Sky,
            isNight ? Shade : Shine
        );
        // a crescent moon and stars
        if (isNight)
        {
            fig.Fill(Ellipse(4, y + 19, 4.4), Gold, Light, pane);
            fig.Fill(Ellipse(2, y + 18, 4), Stage, Shade, pane);
            foreach (var (i, j) in new[] { (-7, 16), (-3, 28), (6, 32), (-9, 25) })
                fig.Stamp(i, y + j, ["W"]);
        }
        else
            PaintOutside(fig, pane, y, 0);
        // bars
        fig.Fill(Box(-0.8, y + 8, 0.8, y + 42), frame, Shade, pane);
        fig.Fill(Box(-16, y + 25.5, 16, y + 27), frame, Shade, pane);
        // curtains and their rail
        foreach (var side in Sides)
        {
            (double X, double Y)[] folds = [(18, 8), (4, 8), (9, 24), (12, 40), (18, 40)];
            var curtain = fig.Part(Polygon([.. folds.Select(fold => (side * fold.X, y + fold.Y))], 1.5), Berry);
            fig.Shade(curtain & fig.Mask((x, _) => Mod(x, 5) < 1.2), Shade);
        }
        fig.Part(Box(-20, y + 5, 20, y + 9, 1), frame, glossy: isNight, contact: 1);
    }

    /// <summary>Paints the view through a window: a cloud over hills.</summary>
    static void PaintOutside(Figure fig, Area pane, double y, double drift)
    {
        // a cloud of two puffs, a meadow, and a wood
        fig.Fill(Ellipse(drift - 5, y + 20, 5, 2.6), White, only: pane);
        fig.Fill(Ellipse(drift - 1, y + 21, 4.6, 2.4), White, only: pane);
        fig.Fill(Ellipse(4, y + 44, 16, 11), Meadow, Base, pane);
        fig.Fill(Ellipse(-10, y + 43, 9, 8), Leaf, Base, pane);
    }

    static void Round(Figure fig, int frame)
    {
        const int y = High - 24;
        fig.Part(Ellipse(0, y + 26, 17), Gold);
        var pane = fig.Fill(Ellipse(0, y + 26, 13.6), Sky, Shine);
        PaintOutside(fig, pane, y, frame * 2);
        fig.Fill(Box(-0.8, y + 8, 0.8, y + 42), Gold, Shade, pane);
        fig.Fill(Box(-16, y + 25.5, 16, y + 27), Gold, Shade, pane);
    }

    // ---- pictures

    static void Framed(Figure fig, Ramp frame, Ramp ground, Action paint)
    {
        // the frame and the ground on which the picture is painted
        fig.Part(Box(-14, LowMiddle - 11, 14, LowMiddle + 11, 1.5), frame, glossy: frame == Gold);
        fig.Fill(Box(-11, LowMiddle - 8, 11, LowMiddle + 8), ground, Base);
        paint();
    }

    static void Fish(Figure fig)
    {
        fig.Part(
            Union(Ellipse(-1, LowMiddle, 6.4, 4), Polygon([(4, LowMiddle), (9, LowMiddle - 4), (9, LowMiddle + 4)], 1)),
            Sky
        );
        fig.Stamp(-5, LowMiddle - 1, ["K"]);
    }

    static void Record(Figure fig)
    {
        fig.Part(Ellipse(0, LowMiddle, 7), Gold, glossy: true);
        fig.Part(Ellipse(0, LowMiddle, 2.4), Berry);
    }

    // ---- the rest

    static void Clock(Figure fig, int frame)
    {
        const int y = High - 28;
        // roof, house, dial, hands
        fig.Part(Polygon([(-13, y + 22), (0, y + 8), (13, y + 22)], 1.5), Berry);
        fig.Part(Box(-10, y + 20, 10, y + 38, 1.5), Wood);
        fig.Part(Ellipse(0, y + 29, 7), Cream, flat: Light);
        fig.Stroke([(0, y + 29), (0, y + 25)], Ink, Line, 0.6);
        fig.Stroke([(0, y + 29), (3, y + 30)], Ink, Line, 0.6);
        // The weights hang on chains, and one rises as the other sinks.
        fig.Part(Ellipse(frame == 0 ? -4 : -6, y + 44, 2, 3), Chestnut);
        fig.Part(Ellipse(frame == 0 ? 4 : 2, y + 46, 2, 3), Chestnut);
    }

    static void Kite(Figure fig, int frame)
    {
        const int y = High - 28;
        var area = fig.Part(Polygon([(0, y + 6), (12, y + 20), (0, y + 38), (-12, y + 20)], 1.5), Gold);
        fig.Change(area & fig.Mask((i, j) => i > 0 ^ j > y + 20), dot => (Berry, dot.Step));
        var sway = frame == 0 ? 1 : -1;
        // the tail
        fig.Stroke([(0, y + 38), (sway * 4, y + 42), (0, y + 46), (sway * 3, y + 49)], Wood, Shade);
    }

    static void Trumpet(Figure fig)
    {
        const int y = LowMiddle - 26;
        // tube, bell, the bend below, valves
        fig.Part(Tube((-16, y + 26, 1.6), (6, y + 26, 1.8)), Gold, glossy: true);
        fig.Part(Polygon([(4, y + 24), (16, y + 17), (16, y + 35), (4, y + 28)], 2), Gold, glossy: true);
        fig.Part(Without(Ellipse(-3, y + 29, 8, 5), Ellipse(-3, y + 29, 5, 2.4)), Gold, glossy: true);
        for (var i = 0; i < 3; i++)
            fig.Part(Box(i * 4 - 7, y + 19, i * 4 - 5, y + 26, 0.6), Steel);
    }

    static void Pennant(Figure fig)
    {
        var cloth = fig.Part(
            Polygon(
                [
                    (-11, LowMiddle - 9),
                    (11, LowMiddle - 9),
                    (11, LowMiddle - 3),
                    (0, LowMiddle + 13),
                    (-11, LowMiddle - 3),
                ],
                1.5
            ),
            Berry
        );
        fig.Tint(cloth & fig.Mask((x, y) => y > LowMiddle - 3 + (11 - Abs(x)) * 1.45 - 3), Gold);
        // the pole with its knobs, and a paw
        fig.Part(Tube((-13, LowMiddle - 10, 1.4), (13, LowMiddle - 10, 1.4)), Wood);
        foreach (var x in new[] { -14, 14 })
            fig.Part(Ellipse(x, LowMiddle - 10, 2), Wood);
        fig.Stamp(-4, LowMiddle - 6, [".CC..CC..", "CC.CC.CC.", "..CCCC...", ".CCCCCC..", "..CCCC..."]);
    }
}
