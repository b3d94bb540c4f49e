namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// The beaver's drawing table, on which the test room lies: boards, a sheet of paper, rulers and drawing tools.
/// </summary>
sealed class Desk : ISubjects
{
    const int Tile = 32;

    /// <summary>Width of the paper in cells: the widest stage with its walls, and some more.</summary>
    const int MostCells = 18;

    /// <summary>Pixels of paper beyond the rulers.</summary>
    const int Margin = 28;

    public void AddTo(Album album)
    {
        album.Add("desk/boards", Boards);
        album.Add("desk/paper", Paper);
        album.Add("desk/shadow", () => new(Tile, Tile, (_, _) => Colour(Wood, Line)));
        album.Add("desk/fold", Fold);
        album.Add("desk/ruler", Ruler);
        album.Add("desk/ruler-end", () => new(1, 31, (_, _) => Colour(Straw, Line)));
        album.Add("desk/ruler-upright", UprightRuler);
        album.Add("desk/pencil-berry", () => Pencil(Berry, 27));
        album.Add("desk/pencil-leaf", () => Pencil(Leaf, -14));
        album.Add("desk/pencil-sky", () => Pencil(Sky, 9));
        album.Add("desk/pencil-gold", () => Pencil(Gold, -68));
        album.Add("desk/eraser", Eraser);
        album.Add("desk/set_square", SetSquare);
        album.Add("desk/cup", Cup);
        album.Add("desk/drops", Drops);
    }

    /// <summary>The table's boards; the picture repeats in both directions.</summary>
    static Picture Boards()
    {
        const int wide = 384;
        const int high = 48;
        const int rows = 4;
        var fig = new Figure(wide, high * rows);
        fig.Fill(Box(0, 0, wide, high * rows), Wood, Shade);
        var dice = new Dice(7);
        for (var row = 0; row < rows; row++)
        {
            var top = row * high;
            fig.Fill(Box(0, top, wide, top + 1), Wood, Line);
            fig.Fill(Box(0, top + 1, wide, top + 2), Wood, Base);
            foreach (var joint in new[] { row * 83 % 190 + 20, row * 83 % 190 + 205 })
                fig.Fill(Box(joint, top, joint + 1, top + high), Wood, Line);
            for (var grain = 0; grain < 9; grain++)
            {
                var (x, y) = (dice.Whole(4, wide - 90), top + dice.Whole(8, high - 6));
                var length = dice.Whole(24, 80);
                fig.Fill(Box(x, y, x + length, y + 1), Wood, Line);
                fig.Fill(Box(x + length, y - 1, x + length + length / 3, y), Wood, Line);
            }
        }
        return fig.Image();
    }

    /// <summary>
    /// Squared paper whose lines continue those of the stage's floor. The game cuts the stage's place out of the
    /// middle.
    /// </summary>
    static Picture Paper()
    {
        const int size = MostCells * Tile;
        return new(
            size,
            size,
            (x, y) =>
                x == 0 || y == 0 ? Colour(Cream, Shine)
                : Mod(x - Margin, Tile) == 0 || Mod(y - Margin, Tile) == 0 ? Colour(FeltMint, Base)
                : Colour(Cream, Base)
        );
    }

    /// <summary>
    /// The paper's lower right corner, which is turned up: its pale underside lies on the paper, and the table shows in
    /// its place, in the paper's shadow.
    /// </summary>
    static Picture Fold()
    {
        const int size = 26;
        const int last = size - 1;
        return new(
            size,
            size,
            (x, y) =>
                x + y > last ? Colour(Wood, Line)
                : x + y == last || x == 0 || y == 0 ? Colour(Cream, Line)
                : x + y > last - 6 ? Colour(Cream, Shade)
                : Colour(Cream, Shine)
        );
    }

    /// <summary>The upper ruler, with its front below. Numbers stand between the stage's columns.</summary>
    static Picture Ruler()
    {
        const int high = 31;
        var canvas = new Canvas(MostCells * Tile, high);
        canvas.Row(0, 0, canvas.Width, Colour(Straw, Line), high);
        canvas.Row(0, 1, canvas.Width, Colour(Straw, Base), 18);
        canvas.Row(0, 1, canvas.Width, Colour(Straw, Light), 2);
        canvas.Row(0, 17, canvas.Width, Colour(Straw, Shade), 2);
        canvas.Row(0, 20, canvas.Width, Colour(Straw, Shade), 10);
        for (var x = 0; x < canvas.Width; x += 8)
            canvas.Row(x, x % Tile == 0 ? 10 : 14, 1, Colour(Straw, Line), x % Tile == 0 ? 9 : 5);
        for (var cell = 1; cell < MostCells; cell++)
            canvas.Write($"{cell}", cell * Tile, 3, Font.Small, Colour(Straw, Line), Align.Middle);
        return canvas.Image();
    }

    static Picture UprightRuler()
    {
        const int wide = 23;
        return new(
            wide,
            MostCells * Tile,
            (x, y) =>
                x is 0 or wide - 1 ? Colour(Straw, Line)
                : y % 8 == 0 && x > (y % Tile == 0 ? 11 : 15) ? Colour(Straw, Line)
                : x < 3 ? Colour(Straw, Light)
                : x > 18 ? Colour(Straw, Shade)
                : Colour(Straw, Base)
        );
    }

    // ---- what lies about

    /// <summary>
    /// Draws a thing on the table together with its shadow, which lies a little lower and to the right.
    /// </summary>
    static Picture OnTable(Figure fig)
    {
        var thing = fig.Image();
        return new Picture(
            fig.Width,
            fig.Height,
            (x, y) =>
                thing[x, y].A > 0 ? thing[x, y]
                : x >= 3 && y >= 4 && thing[x - 3, y - 4].A > 0 ? Canvas.Shadow
                : Rgba.Clear
        ).At(fig.Left, fig.Top);
    }

    static Picture Pencil(Ramp ramp, double angle)
    {
        var fig = new Figure(112, 112, origin: (56, 56), tilt: angle);
        // rubber, its holder, the point and the lead
        fig.Part(Pillow(-48, -5, -38, 5), Petal);
        fig.Part(Box(-40, -5, -34, 5, 1), Steel, glossy: true);
        fig.Part(Polygon([(34, -5), (47, 0), (34, 5)], 1), Path);
        fig.Part(Polygon([(43, -2), (49, 0), (43, 2)], 1), ramp, flat: Shade);
        var wood = fig.Part(Box(-34, -5, 35, 5, 0.5), ramp, flat: Base);
        fig.Shade(wood & fig.Mask((_, y) => y < -2), Light);
        fig.Shade(wood & fig.Mask((_, y) => y > 2.4), Shade);
        return OnTable(fig);
    }

    static Picture Eraser()
    {
        var fig = new Figure(64, 40, origin: (32, 20));
        // the rubber in its paper sleeve
        fig.Part(Pillow(-25, -12, 25, 12, 6), Petal);
        fig.Part(Box(-26, -12, 2, 12, 3), Sky, contact: 1);
        fig.Fill(Box(-24, -1, 0, 2), Sky, Light);
        return OnTable(fig);
    }

    static Picture SetSquare()
    {
        var fig = new Figure(96, 84, origin: (48, 42));
        var outer = Polygon([(-38, 32), (38, 32), (-38, -34)], 3);
        fig.Part(Without(outer, Polygon([(-24, 20), (4, 20), (-24, -5)], 1)), Water, light: 0.1);
        for (var x = -32; x < 30; x += 6)
            fig.Fill(Box(x, 27, x + 1, 31), Water, Line);
        return OnTable(fig);
    }

    /// <summary>A cup of cocoa, half full, seen from above.</summary>
    static Picture Cup()
    {
        var fig = new Figure(72, 64, origin: (32, 32));
        // saucer, handle, cup, and the cocoa in it
        fig.Part(Ellipse(0, 0, 27, 25), Cream);
        fig.Part(Without(Ellipse(20, 6, 9, 7), Ellipse(21, 6, 4, 3)), Berry);
        fig.Part(Ellipse(0, 0, 18, 17), Berry, contact: 2);
        fig.Part(Ellipse(0, 0.6, 14, 13), Soil, flat: Shade);
        fig.Fill(Ellipse(-3, -3, 7, 4), Soil, Base);
        fig.Fill(Arc(1, 3, 6, 4, 20, 160, 0.8), Cream, Base);
        return OnTable(fig);
    }

    /// <summary>Two small drops of blue ink.</summary>
    static Picture Drops()
    {
        var fig = new Figure(20, 20);
        fig.Fill(Ellipse(13, 5, 4), Sky, Line);
        fig.Fill(Ellipse(4, 15, 2), Sky, Line);
        return fig.Image();
    }
}
