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
        album.AddPiece("moss_mat", Moss);
        album.AddPiece("mushroom_mat", MushroomSpots);
        album.AddPiece("slab_mat", Slabs);
        album.AddPiece("bat_rug", Bat);
    }

    /// <summary>
    /// The y of a carpet's middle. A cell's lower edge lies 4 pixels below the feet of furniture on it.
    /// </summary>
    static double Middle(int rows) => 4 - rows * 16;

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

    static readonly string[] paw = [".CC..CC..", "CC.CC.CC.", "..CCCC...", ".CCCCCC..", "..CCCC..."];

    static void Doormat(Figure fig)
    {
        var area = fig.Part(Box(-14, -22, 14, -2, 1.5), Berry, flat: Base, smooth: 0);
        // the hem and the weave
        fig.Shade(area & fig.Mask((x, y) => Abs(x) > 12 || y < -20 || y > -4), Shade);
        fig.Shade(area & fig.Mask((x, y) => Abs(x) < 12 && y is > -20 and < -4 && Mod(x + y, 4) < 1), Light);
        fig.Stamp(-4, -14, paw);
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

    // ---- from the dungeon

    static void Moss(Figure fig)
    {
        var cy = Middle(2);
        double Reach(double x, double y) => Hypot(x / 30, (y - cy) / 29) + 0.035 * Cos(11 * Atan2(y - cy, x)) - 0.03;
        var area = fig.Part(Where((x, y) => Reach(x, y) < 1), Leaf, flat: Base);
        fig.Shade(area & fig.Mask((x, y) => Reach(x, y) > 0.88 && y > cy), Shade);
        // cushions of moss, flowers, tufts
        foreach (var (x, y, r) in new[] { (-11, -9, 9), (10, -12, 7), (12, 8, 9), (-9, 12, 7) })
            fig.Fill(Ellipse(x, cy + y, r, r * 0.72), Leaf, Light, area);
        foreach (var (x, y) in new[] { (-11, -9), (12, 9), (3, 19) })
            fig.Stamp(x, cy + y, [".p.", "pYp", ".p."], new() { ['p'] = (Petal, Shine) });
        foreach (var (x, y) in new[] { (0, -20), (20, -3), (-20, 4), (1, 2), (-3, 22) })
            fig.Stamp(x, cy + y, ["m.m", ".m."]);
    }

    static void MushroomSpots(Figure fig)
    {
        var cy = Middle(2);
        // a mushroom's cap seen from above, with its spots
        var area = fig.Part(Ellipse(0, cy, 30, 29.6), Berry, flat: Base);
        fig.Shade(area & fig.Mask((x, y) => Hypot(x / 30, (y - cy) / 29.6) > 0.86), Shade);
        fig.Shade(
            area & fig.Mask((x, y) => Abs(Hypot(x / 30, (y - cy) / 29.6) - 0.72) < 0.05 && x + y - cy < -14),
            Light
        );
        fig.Fill(Ellipse(0, cy, 8, 7.4), Cream, Light);
        for (var i = 0; i < 6; i++)
        {
            var (x, y) = OnEllipse(0, cy, 19, 18, i * 60 - 70);
            fig.Fill(Ellipse(x, y, i % 2 == 0 ? 5.4 : 4.4), Cream, Light);
        }
    }

    static void Slabs(Figure fig)
    {
        var top = Middle(2) - 30;
        var area = fig.Part(Box(-31, top, 31, top + 60, 1), Stone, flat: Line);
        foreach (
            var (x, y, wide, high, step) in new[]
            {
                (-30, 1, 24, 21, Light),
                (-5, 1, 35, 15, Base),
                (-30, 23, 18, 36, Base),
                (-11, 17, 24, 24, Light),
                (14, 17, 16, 24, Base),
                (-11, 42, 41, 17, Base),
            }
        )
        {
            var slab = fig.Fill(Box(x, top + y, x + wide, top + y + high), Stone, step, area);
            fig.Shade(slab & fig.Mask((i, j) => i < x + 1 || j < top + y + 1), Min(step + 1, Shine));
            fig.Shade(slab & fig.Mask((i, j) => i > x + wide - 1 || j > top + y + high - 1), step - 1);
        }
        // a crack, and moss between the slabs
        fig.Stroke([(-24, top + 44), (-21, top + 48), (-24, top + 52)], Stone, Line, 0.6, area);
        foreach (var (x, y) in new[] { (-12, 22), (13, 40), (-7, 41) })
            fig.Stamp(x, top + y, ["M.M", ".m."]);
    }

    static void Bat(Figure fig)
    {
        var cy = Middle(2);
        foreach (var side in Sides)
        {
            var wing = fig.Part(
                Polygon(
                    [
                        (side * 6, cy - 16),
                        (side * 22, cy - 22),
                        (side * 47, cy - 25),
                        (side * 45, cy - 8),
                        (side * 40, cy + 12),
                        (side * 35, cy + 5),
                        (side * 29, cy + 20),
                        (side * 23, cy + 9),
                        (side * 15, cy + 20),
                        (side * 6, cy + 12),
                    ],
                    2
                ),
                Plum,
                light: 0.1
            );
            // the bones in the wing
            foreach (var (x, y) in new[] { (40, 12), (29, 20), (15, 20) })
                fig.Stroke([(side * 23, cy - 21), (side * (x + 4), cy), (side * x, cy + y)], Plum, Line, 0.6, wing);
        }
        // the body with its furry folds
        fig.Part(Ellipse(0, cy + 8, 14, 19, 2.3), Plum, light: -0.1);
        foreach (var y in new[] { 6, 12, 18 })
            fig.Part(Arc(0, cy + y - 6, 9, 6, 30, 150, 0.7), Plum, light: 0.4, seam: Seam.None);
        // ears, head, eyes, mouth
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 4, cy - 22), (side * 12, cy - 30), (side * 13, cy - 14)], 1.6), Plum);
        fig.Part(Ellipse(0, cy - 11, 14, 11.6, 2.3), Plum, light: 0.1, contact: 1);
        foreach (var x in new[] { -6, 6 })
        {
            fig.Part(Ellipse(x, cy - 12, 4), Gold, flat: Light, seam: Seam.Shade);
            fig.Fill(Ellipse(x, cy - 12, 1.4, 2), Ink, Line);
        }
        fig.Stamp(-3, cy - 6, ["K....K", ".KWKK.", "..W..."]);
    }
}
