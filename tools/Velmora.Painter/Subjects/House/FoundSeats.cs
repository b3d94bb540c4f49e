namespace Velmora.Painter.Subjects.House;

/// <summary>Seats that are only found in the dungeon.</summary>
sealed class FoundSeats : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("barrel_seat", Barrel);
        album.AddPiece("nightcap_cushion", Nightcap);
        album.AddPiece("rib_chair", RibChair, RibChairFromSide, RibChairFromBehind);
        album.AddPiece("skull_throne", Throne, ThroneFromSide, ThroneFromBehind);
    }

    static void Barrel(Figure fig)
    {
        // the barrel
        fig.Part(Union(Ellipse(0, -8, 15, 9, 3), Box(-13, -14, 13, -1)), Wood, smooth: 0);
        fig.Planks(fig.Last, -15, 5, right: 9);
        // ivy around it, a cushion on top, a leaf
        fig.Part(Tube((-14, -6, 2), (0, -4.6, 2), (14, -6, 2)), Leaf, seam: Seam.Shade);
        fig.Part(Ellipse(1, -15, 14.6, 6.4, 2.3), Berry, light: 0.1, contact: 2);
        fig.Part(Ellipse(2, -19, 2.4, 1.6), Gold, seam: Seam.Shade);
        fig.Part(Ellipse(-11, -12, 5, 3, turn: -28), Leaf, contact: 1);
    }

    /// <summary>A nightcap as a seat, in which its owner still snores.</summary>
    static void Nightcap(Figure fig)
    {
        // the cap with its stripes
        fig.Part(
            Union(Ellipse(-3, -11, 12, 8, 2.4), Tube((2, -16, 4), (10, -15, 3.4), (15, -11, 2.4))),
            Violet,
            light: 0.15
        );
        fig.Shade(fig.Last & fig.Mask((x, y) => Mod(x - y * 0.7 + 60, 11) < 1.2 && y > -16), Shade);
        // the fur rim, the bobble, and a sleeping face
        fig.Part(Ellipse(0, -4.6, 15.4, 4.6, 2.6), Cream, light: 0.1, contact: 1);
        fig.Part(Ellipse(14.6, -10, 3.4), Cream, contact: 1);
        fig.Stamp(-7, -12, ["v...v.....", ".vvv.vv.vv", "........v."], new() { ['v'] = (Violet, Line) });
    }

    // ---- ribs

    static void PaintRibs(Figure fig, bool isBehind)
    {
        // the rim of the back, the ribs, the spine
        fig.Part(Without(Ellipse(0, -26, 14, 15), Ellipse(0, -26, 10.4, 11.4)), Cream, light: isBehind ? -0.1 : 0);
        foreach (var y in new[] { -33, -27, -21 })
            fig.Part(Tube((-11, y + 2, 1.6), (0, y, 2), (11, y + 2, 1.6)), Cream);
        fig.Part(Tube((0, -38, 2.4), (0, -14, 2.4)), Cream, contact: 1);
        foreach (var y in new[] { -35, -29, -23, -17 })
            fig.Part(Ellipse(0, y, 3.4, 2), Cream);
    }

    static void PaintBoneLegs(Figure fig, int from, int to)
    {
        foreach (var x in new[] { from, to })
        {
            fig.Part(Tube((x, -11, 2), (x, -3, 1.8)), Cream);
            fig.Part(Union(Ellipse(x - 1.6, -2, 2), Ellipse(x + 1.6, -2, 2)), Cream);
        }
    }

    static void PaintBoneSeat(Figure fig, double left, double right)
    {
        fig.Part(Box(left, -15, right, -10, 2.4), Cream, contact: 1);
        fig.Part(Ellipse((left + right) / 2, -16.4, (right - left) / 2 - 2, 4, 2.4), Violet, light: 0.15);
    }

    static void RibChair(Figure fig)
    {
        PaintRibs(fig, isBehind: false);
        PaintBoneLegs(fig, -10, 10);
        PaintBoneSeat(fig, -13, 13);
    }

    static void RibChairFromBehind(Figure fig)
    {
        PaintBoneLegs(fig, -10, 10);
        PaintBoneSeat(fig, -13, 13);
        PaintRibs(fig, isBehind: true);
    }

    static void RibChairFromSide(Figure fig)
    {
        PaintBoneLegs(fig, -6, 10);
        PaintBoneSeat(fig, -9, 13);
        // ribs, and the spine from the side
        foreach (var y in new[] { -33, -27, -21 })
            fig.Part(Tube((-11, y, 1.8), (-5, y + 2, 1.4)), Cream);
        fig.Part(Tube((-12, -38, 2.4), (-11, -26, 2.6), (-9, -12, 2.4)), Cream, contact: 1);
        foreach (var y in new[] { -35, -29, -23, -17 })
            fig.Part(Ellipse(-11.5 + (y + 35) * 0.06, y, 2.8, 2), Cream);
    }

    // ---- the throne: one sits between the ears

    static void PaintEars(Figure fig, Ramp inner)
    {
        foreach (var side in Sides)
        {
            fig.Part(Polygon([(side * 16, -24), (side * 14, -45), (side * 3, -30)], 2.4), Cream);
            fig.Fill(Polygon([(side * 13.4, -28), (side * 12.6, -39), (side * 7, -30)]), inner, Shade);
        }
    }

    static void PaintSkull(Figure fig) => fig.Part(Union(Ellipse(0, -19, 17, 13, 2.3), Box(-9, -14, 9, -3, 3)), Cream);

    static void Throne(Figure fig)
    {
        PaintEars(fig, Petal);
        PaintSkull(fig);
        // eye sockets, in which something still glows
        foreach (var x in new[] { -9, 9 })
        {
            fig.Part(Ellipse(x, -13, 4.2, 4.6), Ink, flat: Shade, seam: Seam.Shade);
            fig.Fill(Ellipse(x, -13, 1.4), Gold, Light);
        }
        // nose and upper teeth
        fig.Stamp(-2, -9, ["kkk", ".k."]);
        for (var x = -8; x < 8; x += 4)
            fig.Part(Box(x + 0.6, -5, x + 3.4, 0, 1.2), Cream, light: 0.2);
        fig.Part(Ellipse(0, -24, 13, 6, 2.4), Berry, light: 0.15, contact: 1);
    }

    static void ThroneFromBehind(Figure fig)
    {
        fig.Part(Ellipse(0, -26, 12, 5), Berry);
        PaintSkull(fig);
        PaintEars(fig, Cream);
        // a crack
        fig.Stroke([(-3, -28), (-1, -22), (-4, -17)], Cream, Shade);
    }

    static void ThroneFromSide(Figure fig)
    {
        // the far ear, the skull, its eye and nose
        fig.Part(Polygon([(-13, -26), (-10, -46), (-1, -29)], 2.4), Cream, light: -0.1);
        fig.Part(Union(Ellipse(-2, -18, 15, 13, 2.3), Tube((4, -10, 6), (13, -8, 5))), Cream);
        fig.Part(Ellipse(8, -14, 3.4, 4.4), Ink, flat: Shade, seam: Seam.Shade);
        fig.Fill(Ellipse(9, -14, 1.4), Gold, Light);
        fig.Fill(Ellipse(17, -10, 1.2), Ink, Shade);
        // upper teeth
        for (var x = 3; x < 15; x += 4)
            fig.Part(Box(x + 0.6, -5, x + 3.4, 0, 1.2), Cream, light: 0.2);
        // the cushion, and the near ear in front of it
        fig.Part(Ellipse(2, -25, 11, 5.4, 2.4), Berry, light: 0.15, contact: 1);
        fig.Part(Polygon([(-15, -22), (-13, -42), (-4, -27)], 2.4), Cream, contact: 1);
    }
}
