namespace Velmora.Painter.Subjects.House;

/// <summary>Large, precious pieces of furniture.</summary>
sealed class Showpieces : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddMoving("fireplace", 3, Fireplace);
        album.AddLight("fireplace", 116, 62);
        album.AddMoving("circus_tent", 2, Tent);
        album.AddMoving("little_fountain", 3, Fountain);
        album.AddPiece("house_piano", Piano);
        album.AddPiece("bathtub", Bathtub);
    }

    static void Fireplace(Figure fig, int frame)
    {
        var chimney = Box(-18, -74, 18, -36, 2);
        fig.Bricks(fig.Part(chimney, Stone, smooth: 0), -18, -72);
        var breast = Box(-31, -42, 31, 0, 3);
        fig.Bricks(fig.Part(breast, Stone, smooth: 0), -31, -42, 13, 9);
        var hearth = Union(Ellipse(0, -18, 19, 14), Box(-19, -18, 19, -2));
        fig.Part(hearth, Ink, flat: Shade);
        // the flames change their heights
        var (left, middle, right) = new[] { (0, 0, 0), (4, -4, 3), (-2, 2, -3) }[frame];
        foreach (
            var (x, high, wide, lean) in new[]
            {
                (-8, 13 + left, 5.0, 0.7),
                (0, 21 + middle, 6.4, 0.7),
                (8, 14 + right, 5, 0.7),
            }
        )
            fig.Part(Tube((x, -7, wide), (x * lean, -7 - high, 1)), Ember, flat: Base, seam: Seam.Shade);
        foreach (
            var (x, high, wide) in new[] { (-6, 7 + left / 2, 3.0), (1, 12 + middle / 2, 3.6), (6, 8 + right / 2, 2.6) }
        )
            fig.Fill(Tube((x, -7, wide), (x * 0.8, -7 - high, 0.6)), Gold, Light);
        // two crossed logs
        fig.Part(Tube((-13, -5, 3), (11, -3, 3)), Wood);
        fig.Part(Tube((13, -5, 3), (-9, -3, 3)), Wood);
        // the mantelpiece, with a clock and two vases
        fig.Part(Box(-34, -47, 34, -40, 2), Wood, light: 0.25, contact: 3);
        fig.Part(Box(-6, -57, 2, -47, 1), Gold, glossy: true);
        fig.Part(Ellipse(-22, -51, 4, 5), Sky, glossy: true);
        fig.Part(Ellipse(20, -50, 5, 4), Petal, glossy: true);
    }

    static void Tent(Figure fig, int frame)
    {
        var area = fig.Part(Polygon([(0, -66), (34, -4), (26, 0), (-26, 0), (-34, -4)], 3), Berry, smooth: 0);
        double Stripe(double x, double y) => Floor((Atan2(x, y + 70) / PI * 180 + 40) / 9.2);
        fig.Change(area & fig.Mask((x, y) => Mod(Stripe(x, y), 2) == 0), dot => (Cream, dot.Step));
        fig.Shade(area, (x, _) => x > 12 ? Shade : Base);
        fig.Change(area, dot => (dot.Ramp, dot.Ramp == Cream ? dot.Step + 1 : dot.Step));
        // the entrance, between two curtains
        fig.Part(Polygon([(0, -44), (13, 0), (-13, 0)], 2), Soil, flat: Shade);
        fig.Part(Polygon([(0, -46), (-3, -44), (-17, 0), (-11, 0)], 1), Gold);
        fig.Part(Polygon([(0, -46), (3, -44), (17, 0), (11, 0)], 1), Gold);
        // two eyes of somebody who lives inside
        fig.Stamp(-4, -17, ["WW..WW", "WK..WK"]);
        // the mast and its flag
        fig.Part(Box(-1, -76, 1, -64, 0.6), Wood);
        fig.Part(
            frame == 0
                ? Polygon([(1, -76), (13, -72), (1, -68)], 1)
                : Polygon([(1, -76), (7, -75), (13, -70), (6, -69), (1, -68)], 1),
            Sky
        );
    }

    static void Fountain(Figure fig, int frame)
    {
        // the lower and the upper bowl
        Basin(fig, -14, 30, 13, 12);
        Basin(fig, -34, 16, 6, 5);
        // the golden ball on top
        fig.Part(Tube((0, -36, 2.6), (0, -46, 2)), Stone);
        fig.Part(Ellipse(0, -49, 4.4), Gold, glossy: true);
        // water springs from the top, and drips from bowl to bowl
        foreach (var side in Sides)
        {
            fig.Fill(
                Tube((side * 2, -53, 0.9), (side * 7, -58, 1), (side * 11, -50, 1), (side * 12, -38, 0.8)),
                Water,
                Shine
            );
            for (var drop = 0; drop < 3; drop++)
                fig.Fill(Ellipse(side * 17, -31 + Mod(drop * 6 + frame * 2, 18), 0.9, 1.8), Water, Shine);
        }
        fig.Fill(Ellipse(0, -60 + frame % 2, 1.4, 2), Water, Shine);

        void Basin(Figure fig, double y, double rx, double ry, double high)
        {
            var bowl = Union(
                Ellipse(0, y + high, rx * 0.72, ry * 0.5),
                Ellipse(0, y, rx, ry),
                Polygon([(-rx + 1, y + 2), (rx - 1, y + 2), (rx * 0.66, y + high), (-rx * 0.66, y + high)], 2)
            );
            fig.Part(bowl, Stone, light: 0.05, contact: 2);
            // the rim, and the water within it
            fig.Part(Ellipse(0, y - 2, rx, ry), Stone, light: 0.3, seam: Seam.Shade);
            var water = fig.Part(Ellipse(0, y - 1.6, rx - 3.4, ry - 2.6), Water, flat: Base, seam: Seam.Shade);
            fig.Shade(
                water & fig.Mask((i, j) => Abs(Mod(Hypot(i / rx, (j - y) / ry) * 3.4 - frame / 3.0, 1) - 0.5) < 0.12),
                Shine
            );
        }
    }

    static void Piano(Figure fig)
    {
        // legs
        foreach (var (x, y) in new[] { (-36, 0), (34, 0), (-4, -10) })
            fig.Part(Tube((x, -14 + y, 2.6), (x, -2 + y, 2)), Gold, glossy: true);
        // the open lid, with the strings below it
        fig.Part(Polygon([(-42, -44), (-30, -82), (2, -86), (28, -70), (40, -44)], 3), Plum, glossy: true);
        var strings = fig.Part(Polygon([(-36, -44), (-26, -76), (1, -80), (24, -66), (34, -44)], 1), Gold, flat: Shade);
        fig.Shade(strings & fig.Mask((x, _) => Mod(x + 50, 4) < 1), Shine);
        // the case and its keys
        fig.Part(Box(-44, -46, 44, -14, 4), Plum, glossy: true, contact: 2);
        var keys = fig.Part(Polygon([(-38, -38), (38, -38), (41, -24), (-41, -24)], 1), Cream, flat: Light);
        fig.Shade(keys & fig.Mask((x, _) => Mod(x + 42, 6) < 1), Line);
        fig.Paint(
            keys
                & fig.Mask(
                    (x, y) => Abs(Mod(x + 42, 6) - 0.5) < 2 && y < -30 && Mod(Floor((x + 42) / 6), 7) is not (2 or 6)
                ),
            Ink,
            Shade
        );
        // the golden rail, and a sheet of music
        fig.Part(Box(-45, -23, 45, -17, 1.5), Gold, glossy: true, contact: 1);
        fig.Part(Box(-12, -58, 12, -44, 1), Cream, contact: 1);
        fig.Stroke([(-8, -54), (8, -54)], Ink, Base);
        fig.Stroke([(-8, -50), (5, -50)], Ink, Base);
    }

    static void Bathtub(Figure fig)
    {
        // the feet
        foreach (var x in new[] { -22, 22 })
            fig.Part(Union(Ellipse(x, -3, 5, 3), Tube((x, -7, 2.4), (x, -3, 2.4))), Gold, glossy: true);
        // foam, and the creature that bathes in it
        foreach (
            var (x, y, r) in new[]
            {
                (-20, -29, 7.0),
                (21, -29, 6),
                (-9, -32, 8),
                (12, -31, 7.4),
                (1, -30, 7),
                (-16, -26, 6),
                (17, -26, 6),
            }
        )
            fig.Part(Ellipse(x, y, r), Water, light: 0.15, seam: Seam.Shade);
        // the tap
        fig.Part(Tube((-32, -26, 2), (-32, -37, 2), (-26, -38, 2), (-25, -35, 2)), Steel, glossy: true);
        // a rubber duck: body, head, beak, eye
        fig.Part(Union(Ellipse(12, -37, 7, 4.6), Polygon([(16, -38), (21, -42), (18, -35)], 1)), Gold, contact: 1);
        fig.Part(Ellipse(8, -42, 4.4), Gold, contact: 1);
        fig.Part(Polygon([(5, -43), (0, -41), (5, -40)], 1), Ember);
        fig.Stamp(7, -44, ["K"]);
        var tub = Union(Ellipse(0, -12, 31, 9, 2.6), Polygon([(-32, -24), (32, -24), (28, -7), (-28, -7)], 4));
        fig.Part(tub, Cream, contact: 1);
        // the rim
        fig.Part(Box(-34, -27, 34, -21.5, 2.5), Cream, light: 0.35, contact: 2);
    }
}
