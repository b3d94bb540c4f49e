namespace Velmora.Painter.Subjects.House;

/// <summary>Seats without cloth or without a back.</summary>
sealed class SmallSeats : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("tree_stump", Stump);
        album.AddPiece("toadstool", Toadstool);
        album.AddPiece("drummers_stool", Stool);
        album.AddPiece("pouf", Pouf);
        album.AddPiece("kitchen_chair", Chair, ChairFromSide, ChairFromBehind);
    }

    static void Stump(Figure fig)
    {
        var trunk = Union(
            Polygon([(-12, -16), (12, -16), (15, -1), (-15, -1)], 3),
            Tube((-10, -5, 4), (-15, -2, 2)),
            Tube((10, -5, 4), (15, -2, 2)),
            Tube((1, -5, 4), (2, -1, 2.4))
        );
        fig.Part(trunk, Wood);
        fig.Shade(fig.Last & fig.Mask((x, y) => y > -13 && Mod(x + Sin(y / 3), 5) < 1), Shade);
        // the cut with its rings
        var top = fig.Part(Ellipse(0, -17, 13, 6.4), Path, flat: Light, contact: 1);
        fig.Shade(top & fig.Mask((x, y) => Mod(Hypot(x / 13, (y + 17) / 6.4) * 3.4, 1) > 0.72), Base);
        fig.Fill(Ellipse(0, -17, 1.6, 1), Path, Shade);
        // moss
        fig.Part(Union(Ellipse(12, -4, 3.4, 2.4), Ellipse(9, -3, 3, 2)), Meadow);
    }

    static void Toadstool(Figure fig)
    {
        fig.Part(Polygon([(-7, -11), (7, -11), (9, 0), (-9, 0)], 3.4), Cream);
        fig.Part(Union(Ellipse(0, -16, 16, 8.6, 2.2), Ellipse(0, -13, 15, 4)), Berry, glossy: true, contact: 3);
        foreach (var (x, y, r) in new[] { (-9, -15, 2.6), (1, -19, 3.2), (9, -14, 2.4), (-2, -11.5, 1.8) })
            fig.Fill(Ellipse(x, y, r, r * 0.8), Cream, Light);
    }

    static void Stool(Figure fig)
    {
        // three legs with rubber feet
        foreach (var x in new[] { -11, 11, 0 })
            fig.Part(Tube((0, -13, 1.5), (x, -2, 1.5)), Steel, glossy: true);
        foreach (var x in new[] { -12, 12, 0 })
            fig.Part(Ellipse(x, -1.4, 2.2, 1.6), Ink);
        fig.Part(Ellipse(0, -13, 3.4, 2), Steel, glossy: true);
        // the padded seat
        fig.Part(Union(Ellipse(0, -17, 14, 6), Ellipse(0, -19, 14, 6)), Ink, contact: 2);
        fig.Part(Ellipse(0, -20, 13, 5), Berry, light: 0.2, seam: Seam.Shade);
        fig.Fill(Ellipse(0, -20, 1.6, 1), Gold, Light);
    }

    static void Pouf(Figure fig)
    {
        fig.Part(Union(Ellipse(0, -8, 15.5, 7.6, 2.6), Ellipse(0, -12, 15, 6.4, 2.4)), Berry);
        var stitching = Tube((-15, -9, 0.6), (-8, -6, 0.6), (0, -5, 0.6), (8, -6, 0.6), (15, -9, 0.6));
        fig.Fill(stitching, Berry, Shade, fig.Last);
        // the top, which a button draws in
        var top = fig.Part(Ellipse(0, -13.5, 12.5, 4.6), Berry, light: 0.25, seam: Seam.Shade);
        fig.Shade(top & fig.Mask((x, y) => Abs(x) > 3 && Abs(Abs(x) * 0.3 - Abs(y + 13.5)) < 0.6), Base);
        fig.Part(Ellipse(0, -14, 2, 1.4), Gold, seam: Seam.Shade);
    }

    static void PaintChairLegs(Figure fig, int from, int to)
    {
        foreach (var x in new[] { from, to })
            fig.Part(Box(x - 1.6, -12, x + 1.6, 0, 1), Wood);
    }

    static void PaintChairBack(Figure fig, double foot)
    {
        foreach (var y in new[] { -33, -25 })
            fig.Part(Box(-10, y - 2.6, 10, y + 2.4, 1.5), Wood, light: 0.2);
        foreach (var x in new[] { -10.5, 10.5 })
        {
            fig.Part(Box(x - 1.8, -36, x + 1.8, foot, 1), Wood);
            fig.Part(Ellipse(x, -37, 2.2), Wood);
        }
    }

    static void Chair(Figure fig)
    {
        PaintChairBack(fig, -10);
        PaintChairLegs(fig, -10, 10);
        fig.Part(Box(-12.5, -15, 12.5, -10, 2), Wood, contact: 2);
        fig.Part(Ellipse(0, -16.5, 11.5, 4.6, 2.4), Berry, light: 0.2);
        fig.Fill(Ellipse(0, -17, 1.4, 1), Gold, Base);
    }

    static void ChairFromBehind(Figure fig)
    {
        PaintChairLegs(fig, -10, 10);
        fig.Part(Box(-12.5, -16, 12.5, -11, 2), Wood);
        fig.Part(Ellipse(0, -18, 11, 3.6, 2.4), Berry);
        PaintChairBack(fig, 0);
    }

    static void ChairFromSide(Figure fig)
    {
        PaintChairLegs(fig, -6, 11);
        fig.Part(Box(-9, -15, 13.5, -10, 2), Wood, contact: 2);
        fig.Part(Ellipse(3, -16.5, 9.5, 3.8, 2.4), Berry, light: 0.2);
        fig.Part(Tube((-11, -37, 2.2), (-9.5, -14, 2), (-9.5, -1, 1.8)), Wood, contact: 1);
        fig.Part(Ellipse(-11, -38, 2.6), Wood);
    }
}
