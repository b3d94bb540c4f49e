namespace Velmora.Painter.Subjects.House;

/// <summary>A wooden kitchen table with fruit on its runner, and a small table with a drawer.</summary>
sealed class KitchenTables : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("kitchen_table", Kitchen, KitchenFromSide);
        album.AddPiece("side_table", SideTable);
    }

    static void Kitchen(Figure fig)
    {
        PaintLegs(fig, 26, -14);
        PaintBoards(fig, half: 30, top: -35, rim: -20);
        PaintRunner(fig, half: 12, top: -35, rim: -20, hem: -13);
        PaintFruit(fig, -27, plate: 3.6);
    }

    static void KitchenFromSide(Figure fig)
    {
        PaintLegs(fig, 11, -14);
        PaintBoards(fig, half: 14, top: -66, rim: -20);
        PaintRunner(fig, half: 8, top: -66, rim: -20, hem: -13);
        PaintFruit(fig, -43, plate: 4.4);
    }

    /// <summary>Paints a plate of fruit.</summary>
    /// <param name="plate">Half the height that the plate seems to have.</param>
    static void PaintFruit(Figure fig, double y, double plate)
    {
        fig.Part(Ellipse(0, y, 7, plate), Cream, flat: Light);
        foreach (var (x, down, ramp) in new[] { (-3, -3, Gold), (3, -3, Leaf), (0, -2, Ember) })
            fig.Part(Ellipse(x, y + down, 2.8), ramp, glossy: true);
    }

    static void SideTable(Figure fig)
    {
        PaintLegs(fig, 10, -8);
        // the table with its drawer
        fig.Part(Box(-13, -21, 13, -6, 1.5), Wood);
        fig.Part(Box(-9, -17, 9, -9, 1.2), Wood, light: 0.25, seam: Seam.Shade);
        fig.Part(Ellipse(0, -13, 1.8), Gold, glossy: true);
        // the top
        fig.Part(Box(-15, -26, 15, -20, 1.5), Wood, light: 0.3, contact: 2);
        // a small cloth with a pointed end
        var top = fig.Part(Polygon([(-9, -27), (9, -27), (9, -22), (0, -15.5), (-9, -22)], 1), Berry, smooth: 0);
        fig.Tint(top & fig.Mask((x, y) => y > -24 + (9 - Abs(x)) * 0.72 - 2), Cream, 1);
    }

    /// <summary>Paints the apron and, on it, the boards of the top.</summary>
    static void PaintBoards(Figure fig, double half, double top, double rim)
    {
        const double boardHeight = 5;
        fig.Part(Box(2 - half, rim - 2, half - 2, rim + 6, 1), Wood, light: -0.2);
        var boards = fig.Part(Box(-half, top, half, rim + 1, 2), Wood, flat: Light, contact: 2);
        fig.Shade(boards & fig.Mask((_, y) => y < rim - 2 && Mod(y - top, boardHeight) < 1), Base);
        fig.Shade(boards & fig.Mask((_, y) => y > rim - 1), Base);
    }

    /// <summary>Paints a narrow cloth across the table, which hangs down in folds, with a pale rim.</summary>
    static void PaintRunner(Figure fig, double half, double top, double rim, double hem)
    {
        // Folds are about four pixels wide, and a whole number of them fits.
        var wide = 2 * half / Round(half / 4);
        var folds = Enumerable
            .Range(0, (int)Round(half / 4))
            .Select(i => Ellipse(-half + (i + 0.5) * wide, hem, wide / 2, 3));
        var hanging = fig.Part(Union([Box(-half, rim - 2, half, hem), .. folds]), Berry, light: -0.15, smooth: 0);
        fig.Shade(hanging & fig.Mask((x, _) => Mod(x + half, wide) < 1), Shade);
        fig.Tint(hanging & fig.Mask((x, y) => y > hem - 1 + 2 * Cos((x + half) / wide * 2 * PI)), Cream, 1);
        var flat = fig.Part(Box(-half, top, half, rim, 2), Berry, flat: Light);
        fig.Shade(flat & fig.Mask((x, y) => Abs(x) > half - 4 || y < top + 3 || y > rim - 3), Base);
    }

    static void PaintLegs(Figure fig, double x, double top)
    {
        foreach (var side in Sides)
            fig.Part(Box(side * x - 2, top, side * x + 2, 0, 1), Wood);
    }
}
