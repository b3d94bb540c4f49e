using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// The beaver's drawing table, on which the test room lies: boards, a sheet of paper and two rulers.
/// </summary>
sealed class Desk : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>Width of the paper in cells: the widest stage with its walls, and some more.</summary>
    const int MostCells = 18;

    /// <summary>Pixels of paper beyond the rulers.</summary>
    const int Margin = 28;

    /// <summary>Height of the upper ruler with its front, in pixels.</summary>
    const int RulerHeight = 31;

    public void AddTo(Album album)
    {
        album.Add("desk/boards", Boards);
        album.Add("desk/paper", Paper);
        album.Add("desk/shadow", () => new(Tile, Tile, (_, _) => Colour(Wood, Line)));
        album.Add("desk/fold", Fold);
        album.Add("desk/ruler", Ruler);
        album.Add("desk/ruler-end", () => new(1, RulerHeight, (_, _) => Colour(Straw, Line)));
        album.Add("desk/ruler-upright", UprightRuler);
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
        var canvas = new Canvas(MostCells * Tile, RulerHeight);
        canvas.Row(0, 0, canvas.Width, Colour(Straw, Line), RulerHeight);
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
}
