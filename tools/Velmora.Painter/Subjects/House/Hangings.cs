using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Things that hang on the back wall, such as pictures. Each is placed by the middle of its cells; the wall
/// is two cells high.
/// </summary>
sealed class Hangings : ISubjects
{
    /// <summary>
    /// The y of the lower cell's middle, measured from the line on which furniture of that cell stands.
    /// </summary>
    const int LowMiddle = -12;

    /// <summary>The y of the middle of both cells.</summary>
    public const int High = -28;

    public void AddTo(Album album)
    {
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
        fig.Stamp(-4, LowMiddle - 6, Furniture.Paw);
    }
}
