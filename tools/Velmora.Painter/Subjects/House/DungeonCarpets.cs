namespace Velmora.Painter.Subjects.House;

/// <summary>Carpets that look like the dungeon's floors and creatures.</summary>
sealed class DungeonCarpets : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("moss_mat", Moss);
        album.AddPiece("mushroom_mat", MushroomSpots);
        album.AddPiece("slab_mat", Slabs);
        album.AddPiece("bat_rug", Bat);
    }

    static void Moss(Figure fig)
    {
        var cy = Carpets.Middle(rows: 2);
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
        var cy = Carpets.Middle(rows: 2);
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
        var top = Carpets.Middle(rows: 2) - 30;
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
        var cy = Carpets.Middle(rows: 2);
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
