namespace Velmora.Painter.Subjects.House;

/// <summary>Prizes that can only be won: relics, stopwatches and a cup, each on its stand.</summary>
sealed class Prizes : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("friendship_cup", FriendshipCup);
        foreach (
            var (name, ramp) in new[] { ("wooden", Wood), ("copper", SkinAmber), ("silver", Steel), ("gold", Gold) }
        )
            album.AddPiece($"{name}_stopwatch", fig => Stopwatch(fig, ramp));
        album.AddPiece("crown_of_leaves", CrownOfLeaves);
        album.AddPiece("mushroom_bell", MushroomBell);
        album.AddPiece("stone_paw", StonePaw);
        album.AddPiece("flute_of_embers", FluteOfEmbers);
        album.AddPiece("cats_moon", CatsMoon);
    }

    /// <summary>Paints a stand with two steps and a golden plate.</summary>
    static void PaintStand(Figure fig, Ramp ramp = Wood)
    {
        // the lower step, the upper step, the plate
        fig.Part(Ellipse(0, -4.4, 15, 4.8, 2.5), ramp);
        fig.Part(
            Union(Ellipse(0, -13, 9, 3), Polygon([(-9, -13), (9, -13), (11, -6), (-11, -6)], 1.5)),
            ramp,
            contact: 1
        );
        fig.Part(Box(-5.5, -12, 5.5, -7.4, 0.8), ramp == Gold ? Cream : Gold, glossy: true, seam: Seam.Shade);
    }

    static void PaintOrb(Figure fig, double x, double y)
    {
        fig.Part(Ellipse(x, y, 5), Gold, glossy: true, contact: 1);
        fig.Fill(Ellipse(x, y, 3.6), Water, Light);
        fig.Fill(Ellipse(x + 0.8, y + 0.8, 2.2), Violet, Light);
        fig.Stamp(x - 2, y - 2, ["W"]);
    }

    static void Stopwatch(Figure fig, Ramp ramp)
    {
        PaintStand(fig, ramp == Wood ? Chestnut : Wood);
        // the crown and the button at the side
        fig.Part(Box(-3, -42, 3, -36, 1), ramp, glossy: true);
        fig.Part(Ellipse(0, -43, 4, 2), ramp, glossy: true);
        fig.Part(Tube((8, -35, 1.6), (11, -38, 2)), ramp, glossy: true);
        // the case and its dial; a quarter of it is pink
        fig.Part(Ellipse(0, -26, 12), ramp, glossy: ramp != Wood, contact: 1);
        var face = fig.Part(Ellipse(0, -26, 8.6), Cream, flat: Light, seam: Seam.Shade);
        fig.Fill(Polygon([(0, -26), (0, -36), (10, -36), (10, -26)]), Petal, Light, face);
        foreach (var angle in new[] { 0, 90, 180, 270 })
        {
            var (x, y) = OnEllipse(0, -26, 6.8, 6.8, angle);
            fig.Fill(Ellipse(x, y, 0.8), Ink, Shade);
        }
        // the hand
        fig.Stroke([(0, -26), (0, -32)], Berry, Shade, 0.8);
        fig.Fill(Ellipse(0, -26, 1.4), Berry, Base);
    }

    static void FriendshipCup(Figure fig)
    {
        PaintStand(fig);
        // two paws, a pale and a dark one, hold a heart
        foreach (var (side, ramp) in new[] { (-1, Cream), (1, Ember) })
        {
            fig.Part(Tube((side * 4, -14, 3.6), (side * 10, -20, 3.8), (side * 10.5, -27, 4)), ramp, contact: 1);
            foreach (var y in new[] { -31.0, -28.4 })
                fig.Part(Ellipse(side * (y < -30 ? 9.4 : 6.6), y, 2.2), ramp, light: 0.2, seam: Seam.Shade);
        }
        var heart = Union(
            Ellipse(-4.4, -32, 5.4, 5),
            Ellipse(4.4, -32, 5.4, 5),
            Polygon([(-9.6, -30), (9.6, -30), (0, -19)], 2)
        );
        fig.Part(heart, Berry, glossy: true, contact: 1);
        fig.Stamp(-7, -35, ["WW", "W."]);
    }

    static void CrownOfLeaves(Figure fig)
    {
        PaintStand(fig);
        // five leaves stand up, the middle one in front
        foreach (var (x, high) in new[] { (-12, 30), (12, 30), (-7, 38), (7, 38), (0, 42) })
            fig.Part(Tube((x * 0.7, -16, 3), (x, -high + 7, 3.4), (x * 1.05, -high, 0.9)), Leaf, contact: 1);
        // laurels
        foreach (var side in Sides)
            for (var i = 0; i < 3; i++)
                fig.Part(Ellipse(side * (13.6 - i * 5), -20 + i * 2, 4, 2.2, turn: side * 35), Meadow, contact: 1);
        foreach (var (x, y) in new[] { (-14, -16), (14, -16), (-9, -26), (9, -26) })
            fig.Part(Ellipse(x, y, 1.8), Berry, glossy: true);
        PaintOrb(fig, 0, -20);
    }

    static void MushroomBell(Figure fig)
    {
        PaintStand(fig);
        // the ring by which it is rung
        fig.Part(Without(Ellipse(0, -44, 4), Ellipse(0, -44, 1.8)), Gold, glossy: true);
        var cap = Union(Ellipse(0, -32, 10, 9.6), Polygon([(-10, -32), (10, -32), (13, -21), (-13, -21)], 2));
        fig.Part(cap, Petal, glossy: true);
        foreach (
            var (x, y, r) in new[]
            {
                (-6, -36, 2.0),
                (3, -38, 2.4),
                (-3, -29, 2.6),
                (6, -30, 2),
                (-9, -25, 1.6),
                (10, -25, 1.6),
            }
        )
            fig.Fill(Ellipse(x, y, r, r * 0.8), Cream, Light, fig.Last);
        fig.Part(Ellipse(0, -20.4, 15.4, 2.6, 2.4), Gold, glossy: true, contact: 1);
        PaintOrb(fig, 0, -16);
    }

    static void StonePaw(Figure fig)
    {
        PaintStand(fig);
        // the paw's arm, its toes and its ball
        fig.Part(Box(-7, -24, 7, -12, 2), Stone);
        foreach (var (x, y) in new[] { (-11, -33), (-4, -39), (4, -39), (11, -33) })
            fig.Part(Ellipse(x, y, 4, 5), Stone, contact: 1);
        fig.Part(Ellipse(0, -28, 11.4, 8.6, 2.4), Stone, contact: 1);
        foreach (var (x, y) in new[] { (-11, -34), (-4, -40), (4, -40), (11, -34) })
            fig.Fill(Ellipse(x, y, 1.8, 2), Petal, Base);
        // a bracelet with a blue stone
        fig.Part(Box(-8, -18, 8, -15, 1), Gold, glossy: true, contact: 1);
        fig.Part(Polygon([(0, -20), (3, -16.5), (0, -13), (-3, -16.5)], 1), Sky, glossy: true);
        PaintOrb(fig, 0, -28);
    }

    static void FluteOfEmbers(Figure fig)
    {
        PaintStand(fig);
        // flames rise from the flute
        foreach (var (x, y) in new[] { (10, -46), (14, -42) })
            fig.Part(Tube((x, y + 5, 2.6), (x + 1, y, 0.8)), Ember, flat: Base);
        // the flute with its rings and holes
        fig.Part(Tube((-12, -18, 3.4), (11, -41, 4.2)), Ink, glossy: true);
        foreach (var at in new[] { 0.06, 0.36, 0.64, 0.96 })
            fig.Part(Ellipse(-12 + 23 * at, -18 - 23 * at, 4.6, 1.8, turn: 45), Gold, glossy: true, seam: Seam.Shade);
        foreach (var at in new[] { 0.2, 0.5, 0.8 })
            fig.Stamp(-12 + 23 * at, -19 - 23 * at, ["OO", "oO"]);
        // the mouthpiece
        fig.Part(Ellipse(-13.4, -16, 2.6), Berry, glossy: true);
        PaintOrb(fig, 0, -30);
    }

    static void CatsMoon(Figure fig)
    {
        PaintStand(fig);
        fig.Part(Without(Ellipse(0, -27, 15, 14.4), Ellipse(7, -32, 10.6, 10)), Gold, glossy: true);
        // its ear, its sleepy face
        fig.Part(Polygon([(-5, -38), (0, -47), (5, -39)], 1.6), Gold, glossy: true, contact: 1);
        fig.Stamp(-10, -27, ["G..G", ".GG."]);
        fig.Stamp(-5, -22, ["pp"]);
        fig.Part(Ellipse(-3, -19, 1), Petal, seam: Seam.None);
        PaintOrb(fig, 9, -28);
    }
}
