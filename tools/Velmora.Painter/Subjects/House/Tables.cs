namespace Velmora.Painter.Subjects.House;

/// <summary>Tables, most of them with something on top.</summary>
sealed class Tables : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("kitchen_table", Kitchen, KitchenFromSide);
        album.AddPiece("round_table", TreeSlice, TreeSliceFromSide);
        album.AddPiece("drum_table", Drum, DrumFromSide);
        album.AddPiece("keyboard_table", Keyboard, KeyboardFromSide);
        album.AddPiece("side_table", fig => SideTable(fig, Berry));
        album.AddPiece("writing_desk", Desk, DeskFromSide);
        album.AddPiece("barrel_table", BarrelTable, BarrelTableFromSide);
        album.AddPiece("paw_table", PawTable, PawTableFromSide);
        album.AddPiece("treasure_table", TreasureTable, TreasureTableFromSide);
    }

    // ---- cloth

    static void PaintLegs(Figure fig, double x, double top, Ramp ramp = Wood)
    {
        foreach (var side in Sides)
            fig.Part(Box(side * x - 2, top, side * x + 2, 0, 1), ramp);
    }

    /// <summary>Paints a tablecloth that hangs down in folds, with a pale rim.</summary>
    static void PaintCloth(Figure fig, double half, double top, double rim, double hem)
    {
        // Folds are about four pixels wide, and a whole number of them fits.
        var wide = 2 * half / Round(half / 4);
        var folds = Enumerable
            .Range(0, (int)Round(half / 4))
            .Select(i => Ellipse(-half + (i + 0.5) * wide, hem, wide / 2, 3));
        fig.Part(Union([Box(-half, rim - 2, half, hem), .. folds]), Berry, light: -0.15, smooth: 0);
        var hanging = fig.Last;
        fig.Shade(hanging & fig.Mask((x, _) => Mod(x + half, wide) < 1), Shade);
        fig.Tint(hanging & fig.Mask((x, y) => y > hem - 1 + 2 * Cos((x + half) / wide * 2 * PI)), Cream, 1);
        var flat = fig.Part(Box(-half, top, half, rim, 2), Berry, flat: Light);
        fig.Shade(flat & fig.Mask((x, y) => Abs(x) > half - 4 || y < top + 3 || y > rim - 3), Base);
    }

    static void Kitchen(Figure fig)
    {
        PaintLegs(fig, 26, -14);
        PaintCloth(fig, 30, -35, -20, -12);
        // a plate of fruit
        fig.Part(Ellipse(0, -27, 7, 3.6), Cream, flat: Light);
        foreach (var (x, ramp) in new[] { (-3, Gold), (3, Leaf), (0, Ember) })
            fig.Part(Ellipse(x, -30 + (x == 0 ? 1 : 0), 2.8), ramp, glossy: true);
    }

    static void KitchenFromSide(Figure fig)
    {
        PaintLegs(fig, 11, -14);
        PaintCloth(fig, 14, -66, -20, -12);
        // a plate of fruit
        fig.Part(Ellipse(0, -43, 7, 4.4), Cream, flat: Light);
        foreach (var (x, ramp) in new[] { (-3, Gold), (3, Leaf), (0, Ember) })
            fig.Part(Ellipse(x, -46 + (x == 0 ? 1 : 0), 2.8), ramp, glossy: true);
    }

    // ---- a tree's slice, with tea

    static void PaintTea(Figure fig, double x, double y)
    {
        // the pot, its spout and its lid
        fig.Part(Ellipse(x, y, 6.4, 5.4), Sky, glossy: true, contact: 1);
        fig.Part(Tube((x - 6, y, 1.4), (x - 9, y - 3, 1.2)), Sky);
        fig.Part(Ellipse(x, y - 5, 2, 1.6), Gold);
    }

    static void PaintCup(Figure fig, double x, double y) => fig.Part(Box(x, y, x + 7, y + 6, 1.5), Cream, contact: 1);

    static void PaintCake(Figure fig, double x, double y)
    {
        // a plate and the piece of cake on it
        fig.Part(Ellipse(x, y, 5, 2.6), Cream, flat: Light);
        fig.Part(Ellipse(x, y - 2, 3, 2.2), Berry);
    }

    static void PaintTrunk(Figure fig)
    {
        fig.Part(Polygon([(-9, -18), (9, -18), (13, 0), (-13, 0)], 3), Wood);
        fig.Planks(fig.Last, -13, 6);
    }

    static void PaintSlice(Figure fig, double y, double rx, double ry)
    {
        var area = fig.Part(Ellipse(0, y, rx, ry), Path, flat: Light);
        double Ring(double i, double j) => Hypot(i / rx, (j - y) / ry);
        fig.Shade(area & fig.Mask((i, j) => Ring(i, j) is > 0.62 and < 0.69 or > 0.3 and < 0.38), Base);
    }

    static void TreeSlice(Figure fig)
    {
        PaintTrunk(fig);
        // the slice's bark, and its rings on top
        fig.Part(Union(Ellipse(0, -20, 28, 10), Ellipse(0, -23, 28, 10)), Wood, contact: 3);
        PaintSlice(fig, -24, 27, 9);
        PaintTea(fig, -7, -29);
        PaintCup(fig, 6, -30);
        PaintCake(fig, 19, -23);
    }

    static void TreeSliceFromSide(Figure fig)
    {
        PaintTrunk(fig);
        fig.Part(Union(Ellipse(0, -36, 15.5, 25), Ellipse(0, -39, 15.5, 25)), Wood, contact: 3);
        PaintSlice(fig, -40, 14.5, 24);
        PaintTea(fig, 0, -52);
        PaintCup(fig, -9, -38);
        PaintCake(fig, 4, -27);
    }

    // ---- drum

    static void PaintDrumBody(Figure fig, double half, double top)
    {
        var area = fig.Part(Union(Ellipse(0, -6, half, 6), Box(-half, top, half, -6)), Berry);
        double Zigzag(double x) => Abs(Mod(x, 12.5) - 6.25) * 2.4 - 22;
        fig.Paint(area & fig.Mask((x, y) => Abs(y - Zigzag(x) - 2) < 1.2), Gold, Light);
    }

    static void PaintToyBlocks(Figure fig, params (double X, double Y, Ramp Ramp)[] blocks)
    {
        foreach (var (x, y, ramp) in blocks)
            BlockSeats.Block(fig, x - 5, y - 5, x + 5, y + 5, ramp);
    }

    static void PaintBall(Figure fig, double x, double y)
    {
        fig.Part(Ellipse(x, y, 5), Berry, glossy: true, contact: 1);
        fig.Part(Tube((x - 4, y - 1, 0.9), (x + 4, y - 1, 0.9)), Cream, seam: Seam.Shade);
    }

    static void Drum(Figure fig)
    {
        PaintDrumBody(fig, 25, -24);
        // the hoop and the skin
        fig.Part(Ellipse(0, -24, 26, 9), Gold, flat: Base, contact: 2);
        fig.Part(Ellipse(0, -25, 23, 7), Cream, flat: Light);
        PaintToyBlocks(fig, (-12, -29, Leaf), (-2, -27, Sky), (-7, -38, Ember));
        PaintBall(fig, 12, -28);
    }

    static void DrumFromSide(Figure fig)
    {
        PaintDrumBody(fig, 14, -40);
        fig.Part(Ellipse(0, -40, 15.5, 25), Gold, flat: Base, contact: 2);
        fig.Part(Ellipse(0, -41, 12.5, 22), Cream, flat: Light);
        PaintToyBlocks(fig, (-4, -52, Ember), (4, -44, Sky), (-3, -39, Leaf));
        PaintBall(fig, 2, -27);
    }

    // ---- keys

    static void PaintDancer(Figure fig, double y)
    {
        // her bodice, stalk, foot and head
        fig.Part(Polygon([(-4, y), (4, y), (2, y + 7), (-2, y + 7)], 1), Water, glossy: true);
        fig.Part(Tube((0, y + 7, 1), (0, y + 12, 1)), Water);
        fig.Part(Ellipse(0, y + 13, 4, 1.8), Water);
        fig.Part(Ellipse(0, y - 2, 2.4), Berry);
    }

    static void Keyboard(Figure fig)
    {
        foreach (var x in new[] { -18, 18 })
            fig.Part(Tube((x, -14, 2.4), (x * 1.1, -1, 2)), Gold, glossy: true);
        // the case below the keys
        fig.Part(Box(-27, -24, 27, -12, 2), Ink, glossy: true);
        var area = fig.Part(
            Polygon([(-26, -32), (26, -32), (30, -20), (-30, -20)], 1.5),
            Cream,
            flat: Light,
            contact: 2
        );
        fig.Shade(area & fig.Mask((x, _) => Mod(x + 30, 7) < 1), Line);
        fig.Paint(
            area & fig.Mask((x, y) => Abs(Mod(x + 30, 7) - 0.5) < 2.4 && y < -25 && Mod(Floor((x + 30) / 7), 7) != 2),
            Ink,
            Shade
        );
        PaintDancer(fig, -40);
    }

    static void KeyboardFromSide(Figure fig)
    {
        foreach (var x in new[] { -9, 9 })
            fig.Part(Tube((x, -14, 2.4), (x * 1.1, -1, 2)), Gold, glossy: true);
        fig.Part(Box(-14, -60, 14, -12, 2), Ink, glossy: true);
        var area = fig.Part(Box(-15, -66, 15, -19, 1.5), Cream, flat: Light, contact: 2);
        fig.Shade(area & fig.Mask((_, y) => Mod(y + 66, 7) < 1), Line);
        fig.Paint(
            area & fig.Mask((x, y) => Abs(Mod(y + 66, 7) - 0.5) < 2.4 && x < 2 && Mod(Floor((y + 66) / 7), 7) != 2),
            Ink,
            Shade
        );
        PaintDancer(fig, -53);
    }

    // ---- small ones

    static void SideTable(Figure fig, Ramp cloth)
    {
        PaintLegs(fig, 10, -8);
        // the table with its drawer
        fig.Part(Box(-13, -21, 13, -6, 1.5), Wood);
        fig.Part(Box(-9, -17, 9, -9, 1.2), Wood, light: 0.25, seam: Seam.Shade);
        fig.Part(Ellipse(0, -13, 1.8), Gold, glossy: true);
        // the top
        fig.Part(Box(-15, -26, 15, -20, 1.5), Wood, light: 0.3, contact: 2);
        // a small cloth with a pointed end
        var top = fig.Part(Polygon([(-9, -27), (9, -27), (9, -22), (0, -15.5), (-9, -22)], 1), cloth, smooth: 0);
        fig.Tint(top & fig.Mask((x, y) => y > -24 + (9 - Abs(x)) * 0.72 - 2), Cream, 1);
    }

    static void PaintFeather(Figure fig, double x, double y)
    {
        // the inkwell and the feather in it
        fig.Part(Box(x - 3.4, y - 4, x + 3.4, y + 1, 1.5), Sky, glossy: true, contact: 1);
        fig.Part(Tube((x, y - 5, 0.9), (x + 3, y - 11, 2.4), (x + 7, y - 18, 1)), Cream);
    }

    static void PaintLetters(Figure fig, double x, double y)
    {
        fig.Part(Polygon([(x - 8, y - 3), (x + 6, y - 4), (x + 8, y + 3), (x - 7, y + 4)], 1), Cream, flat: Light);
        // two lines and a seal
        foreach (var row in new[] { -1, 1 })
            fig.Stroke([(x - 4, y + row), (x + 3, y + row - 0.5)], Ink, Base);
        fig.Part(Ellipse(x + 5, y + 2, 1.6), Berry, seam: Seam.Shade);
    }

    static void Desk(Figure fig)
    {
        // two drawers on each side
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 21 - 9, -22, side * 21 + 9, -1, 1.5), Wood);
            foreach (var y in new[] { -20, -11 })
            {
                fig.Part(Box(side * 21 - 7, y, side * 21 + 7, y + 7.4, 1), Wood, light: 0.25, seam: Seam.Shade);
                fig.Part(Ellipse(side * 21, y + 3.6, 1.6, 1.4), Gold, glossy: true);
            }
        }
        // the top with a green blotter
        fig.Part(Box(-31, -37, 31, -21, 2), Wood, light: 0.25, contact: 2);
        fig.Fill(Box(-17, -35, 17, -24), Leaf, Base);
        fig.Fill(Box(-17, -35, 17, -34), Leaf, Shade);
        PaintLetters(fig, -4, -29);
        PaintFeather(fig, 23, -28);
    }

    static void DeskFromSide(Figure fig)
    {
        // the side of the drawers
        fig.Part(Box(-13, -22, 13, -1, 1.5), Wood);
        fig.Planks(fig.Last, -13, 9);
        // the top with a green blotter
        fig.Part(Box(-15, -68, 15, -20, 2), Wood, light: 0.25, contact: 2);
        fig.Fill(Box(-9, -58, 12, -30), Leaf, Base);
        fig.Fill(Box(-9, -58, -8, -30), Leaf, Shade);
        PaintLetters(fig, 2, -42);
        PaintFeather(fig, -2, -61);
    }

    // ---- from the dungeon

    static void PaintMug(Figure fig, double x, double y, Ramp ramp)
    {
        // handle, mug, froth
        fig.Part(Without(Ellipse(x + 5, y - 3, 3.4), Ellipse(x + 5, y - 3, 1.4)), ramp);
        fig.Part(Box(x - 4, y - 7, x + 4, y + 1, 1.4), ramp, glossy: true, contact: 1);
        fig.Part(Union(Ellipse(x - 2, y - 7, 2.6, 2), Ellipse(x + 2, y - 7.4, 2.6, 2)), Cream);
    }

    static void PaintStaves(Figure fig)
    {
        // the barrel with its hoops
        fig.Part(Union(Ellipse(0, -10, 14, 10, 3.4), Box(-12, -18, 12, -1)), Wood, smooth: 0);
        fig.Planks(fig.Last, -14, 5, right: 8);
        foreach (var y in new[] { -15, -5 })
            fig.Part(Box(-13.4, y - 1.6, 13.4, y + 1.6, 0.8), Steel, seam: Seam.Shade);
    }

    static void PaintBoard(Figure fig, double half, double top)
    {
        fig.Part(Box(-half, top, half, -19, 1.5), Wood, light: 0.25, contact: 3);
        fig.Shade(fig.Last & fig.Mask((_, y) => Mod(y - top, 7) < 1 || y > -22), Shade);
    }

    static void BarrelTable(Figure fig)
    {
        PaintStaves(fig);
        PaintBoard(fig, 31, -36);
        PaintMug(fig, -10, -27, Sky);
        PaintMug(fig, 14, -25, Berry);
        // moss
        fig.Part(Ellipse(-27, -21, 6, 3.4, turn: -15), Leaf, contact: 1);
    }

    static void BarrelTableFromSide(Figure fig)
    {
        PaintStaves(fig);
        PaintBoard(fig, 15, -67);
        PaintMug(fig, -4, -48, Sky);
        PaintMug(fig, 5, -34, Berry);
        // moss
        fig.Part(Ellipse(-11, -22, 6, 3.4, turn: -15), Leaf, contact: 1);
    }

    static void PaintStonePaw(Figure fig, double x)
    {
        fig.Part(Box(x - 6, -22, x + 6, -4, 2), Stone);
        fig.Part(Ellipse(x, -4.6, 8.4, 4.8, 2.4), Stone, light: 0.1);
        foreach (var toe in new[] { -5, 0, 5 })
            fig.Part(Ellipse(x + toe, -2.4, 2.6, 2.4), Stone, light: 0.2);
    }

    static void PaintSlab(Figure fig, double half, double top)
    {
        fig.Part(Box(-half, top, half, -18, 2), Stone, light: 0.15, contact: 3);
        fig.Shade(fig.Last & fig.Mask((_, y) => y > -23), Shade);
        // a crack
        fig.Stroke([(4, top + 1), (7, top + 6), (4, top + 9), (6, -19)], Stone, Line, 0.6, fig.Last);
    }

    static void Drop(Figure fig, double x, double y)
    {
        fig.Part(Union(Ellipse(x, y, 3.4, 3), Tube((x, y - 1, 2.4), (x, y - 8, 0.6))), Sky, glossy: true);
    }

    static void PawTable(Figure fig)
    {
        PaintStonePaw(fig, -21);
        PaintStonePaw(fig, 21);
        PaintSlab(fig, 30, -37);
        Drop(fig, -12, -29);
    }

    static void PawTableFromSide(Figure fig)
    {
        PaintStonePaw(fig, 0);
        PaintSlab(fig, 15, -67);
        Drop(fig, -5, -44);
    }

    static void PaintHoard(Figure fig, double half)
    {
        fig.Part(Box(-half, -17, half, -1, 1.5), Berry);
        fig.Planks(fig.Last, -half, 5, horizontal: true);
        // golden corners, then the coins that lie in the box
        foreach (var x in new[] { 2 - half, half - 2 })
            fig.Part(Box(x - 2, -18, x + 2, 0, 1), Gold, glossy: true);
        for (var x = 5 - half; x < half - 3; x += 5.5)
            fig.Part(Ellipse(x, -18 - Abs(Mod(x, 2)), 3.4, 3), Gold, glossy: true);
    }

    static void PaintGlass(Figure fig, double half, double top)
    {
        // the posts and the pane that they carry
        foreach (var x in new[] { 2 - half, half - 2 })
            fig.Part(Box(x - 1.8, -22, x + 1.8, 0, 1), Gold, glossy: true);
        fig.Part(Box(-half, top, half, -21, 1.5), FeltMint, flat: Base, contact: 1);
        fig.Shade(fig.Last & fig.Mask((x, y) => Mod(x + y * 1.4 + 200, 34) is < 7 or > 9 and < 11), Light);
        fig.Part(Box(-half, -24, half, -20, 1), Gold, glossy: true);
    }

    static void TreasureTable(Figure fig)
    {
        PaintHoard(fig, 18);
        PaintGlass(fig, 31, -37);
    }

    static void TreasureTableFromSide(Figure fig)
    {
        PaintHoard(fig, 10);
        PaintGlass(fig, 15.5, -67);
    }
}
