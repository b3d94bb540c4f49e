namespace Velmora.Painter.Subjects.House;

/// <summary>Carpets for the house. A carpet is placed by the middle of its cells.</summary>
sealed class Carpets : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("great_rug", fig => Rings(fig, 3, 2, [Cream, Berry, Cream, Leaf, Gold, Leaf, Leaf]));
        album.AddPiece("small_rug", fig => Rings(fig, 2, 2, [Cream, Leaf, Gold, Leaf, Leaf]));
        album.AddPiece("felt_quilt", Quilt);
        album.AddPiece("record_rug", Record);
        album.AddPiece("doormat", Doormat);
        album.AddPiece("runner", fig => Runner(fig, 94, 28), fig => Runner(fig, 28, 94));
    }

    /// <summary>
    /// The y of a carpet's middle. A cell's lower edge lies 4 pixels below the feet of furniture on it.
    /// </summary>
    public static double Middle(int rows) => 4 - rows * 16;

    /// <summary>Paints a round carpet, woven ring by ring.</summary>
    static void Rings(Figure fig, int columns, int rows, Ramp[] ramps)
    {
        var cy = Middle(rows);
        var (rx, ry) = (columns * 16 - 2, rows * 16 - 3);
        var area = fig.Part(Ellipse(0, cy, rx, ry, 2.1), ramps[^1], flat: Base);
        double Ring(double x, double y) => Floor(Hypot(x / rx, (y - cy) / ry) * ramps.Length);
        for (var i = 0; i < ramps.Length; i++)
            fig.Paint(area & fig.Mask((x, y) => Ring(x, y) == i), ramps[i], ramps[i] == Cream ? Light : Base);
        double Turn(double x, double y) => Atan2((y - cy) / ry, x / rx) / PI * 180;
        fig.Darken(area & fig.Mask((x, y) => Mod(Turn(x, y) + Ring(x, y) * 5, 12) < 3));
    }

    static void Quilt(Figure fig)
    {
        const double wide = 92;
        const double high = 58;
        Ramp[] ramps = [Sky, Gold, Berry, Leaf, Petal, Violet, Ember, FeltMint];
        string[][] signs =
        [
            [".CC.", "CCCC", "CCCC", ".CC."],
            ["..C.", ".CCC", "CCCC", "C..C"],
            ["CCCC", "C..C", "C..C", "CCCC"],
        ];
        var (left, top) = (-wide / 2, Middle(2) - high / 2);
        var area = fig.Part(Box(left, top, -left, top + high, 2), FeltMint, flat: Base);
        for (var i = 0; i < 8; i++)
        {
            var (x, y) = (left + i % 4 * wide / 4, top + i / 4 * high / 2);
            // patches in eight colours
            fig.Paint(area & fig.Mask(Box(x, y, x + wide / 4, y + high / 2)), ramps[i * 3 % 8], Light);
        }
        fig.Shade(area & fig.Mask((x, y) => Mod(x - left, wide / 4) < 1 || Mod(y - top, high / 2) < 1), Base);
        // stitches beside the seams
        fig.Shade(
            area
                & fig.Mask(
                    (x, y) =>
                        (Mod(x - left, wide / 4) is >= 3 and < 4 && Mod(y, 5) < 3)
                        || (Mod(y - top, high / 2) is >= 3 and < 4 && Mod(x, 5) < 3)
                ),
            Shine
        );
        for (var i = 0; i < 8; i++)
            fig.Stamp(
                left + wide / 8 + i % 4 * wide / 4 - 2,
                top + high / 4 + i / 4 * high / 2 - 2,
                signs[i % 3],
                new() { ['C'] = (Cream, Shine) }
            );
    }

    static void Record(Figure fig)
    {
        var cy = Middle(2);
        var (rx, ry) = (46, 29);
        var area = fig.Part(Ellipse(0, cy, rx, ry), Ink, flat: Base);
        double Reach(double x, double y) => Hypot(x / rx, (y - cy) / ry);
        double Turn(double x, double y) => Atan2((y - cy) / ry, x / rx) / PI * 180;
        // grooves, and two streaks of light across them
        fig.Shade(area & fig.Mask((x, y) => Mod(Reach(x, y) * 13, 1) < 0.3), Shade);
        fig.Shade(
            area & fig.Mask((x, y) => (Abs(Turn(x, y) + 125) < 9 || Abs(Turn(x, y) - 55) < 9) && Reach(x, y) > 0.4),
            Light
        );
        // the label and the hole
        fig.Part(Ellipse(0, cy, rx * 0.34, ry * 0.34), Berry, flat: Base);
        fig.Fill(Ellipse(0, cy, rx * 0.24, ry * 0.24), Gold, Base);
        fig.Fill(Ellipse(0, cy, 2.4, 1.6), Ink, Line);
    }

    static void Doormat(Figure fig)
    {
        var area = fig.Part(Box(-14, -22, 14, -2, 1.5), Berry, flat: Base, smooth: 0);
        // the hem and the weave
        fig.Shade(area & fig.Mask((x, y) => Abs(x) > 12 || y < -20 || y > -4), Shade);
        fig.Shade(area & fig.Mask((x, y) => Abs(x) < 12 && y is > -20 and < -4 && Mod(x + y, 4) < 1), Light);
        fig.Stamp(-4, -14, Furniture.Paw);
    }

    /// <summary>Paints a runner with two lengthwise stripes, and fringes at both ends.</summary>
    static void Runner(Figure fig, double wide, double high)
    {
        var isLong = wide > high;
        var cy = high > 32 ? Middle(3) : Middle(1);
        var half = Min(wide, high) / 2;
        var end = Max(wide, high) / 2;
        double Across(double x, double y) => Abs(isLong ? y - cy : x);
        double Along(double x, double y) => Abs(isLong ? x : y - cy);
        var fringes = isLong
            ? Box(-end, cy - half + 1, end, cy + half - 1, 1)
            : Box(-half + 1, cy - end, half - 1, cy + end, 1);
        fig.Part(fringes, Cream, flat: Light, smooth: 0);
        fig.Shade(fig.Last & fig.Mask((x, y) => Mod(Across(x, y), 3) < 1), Shade);
        var cloth = isLong
            ? Box(4 - end, cy - half, end - 4, cy + half, 1)
            : Box(-half, cy - end + 4, half, cy + end - 4, 1);
        var area = fig.Part(cloth, Berry, flat: Base, smooth: 0);
        // two stripes, and a dark edge
        fig.Paint(area & fig.Mask((x, y) => Across(x, y) is > 7 and < 10), Gold, Base);
        fig.Shade(area & fig.Mask((x, y) => Across(x, y) > half - 2), Shade);
        // lozenges down the middle
        fig.Shade(area & fig.Mask((x, y) => Across(x, y) + Abs(Mod(Along(x, y), 14) - 7) < 5), Light);
    }
}
