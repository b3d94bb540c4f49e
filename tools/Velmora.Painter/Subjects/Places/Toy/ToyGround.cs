namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// The Toy world's floors. Most are felt in two pale colours: a patchwork of uneven, stitched pieces, a few with a
/// sign. Other stages have a mat of puzzle pieces, a striped or dotted carpet, or boards. The sheets' colours lines
/// recolour them.
/// </summary>
sealed class ToyGround : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>Width after which a cloth repeats.</summary>
    internal const int Wide = 16 * Tile;
    internal const int High = 6 * Tile;

    public void AddTo(Album album)
    {
        foreach (var cloth in Enumerable.Range(0, 3))
            album.Add($"felt/cloth-{cloth}", () => Patchwork.Draw(new Dice(cloth + 21)));
        album.Add("felt_puzzle/cloth-0", Puzzle);
        album.Add("felt_stripes/cloth-0", Stripes);
        album.Add("felt_dots/cloth-0", Dots);
        album.Add("felt_boards/cloth-0", Boards);
        album.Add("felt/sunbeam", Sunbeam);
        album.Add("felt/way", () => Runner());
        album.Add("felt/way-upright", () => Runner().QuarterTurned());
        album.Add("felt/rug", ArenaRug.Draw);
    }

    static Picture Cloth(Func<int, int, Tone> tone) => new(Wide, High, (x, y) => Colour(tone(x, y)));

    /// <summary>A mat of large foam pieces, each with knobs to its right and below it.</summary>
    static Picture Puzzle()
    {
        const int size = 64;
        return Cloth(
            (x, y) =>
            {
                var here = PieceAt(x, y);
                var isEdge = here != PieceAt(x - 1, y) || here != PieceAt(x, y - 1);
                var ramp = (here.Column + here.Row) % 2 == 0 ? FeltButter : FeltMint;
                var isLit = here != PieceAt(x - 2, y) || here != PieceAt(x, y - 2);
                return (
                    ramp,
                    isEdge ? Shade
                    : isLit ? Light
                    : Base
                );
            }
        );

        (int Column, int Row) PieceAt(int x, int y)
        {
            var (column, row) = ((int)Floor(x / (double)size), (int)Floor(y / (double)size));
            var (u, v) = (Mod(x, size), Mod(y, size));
            // A knob has the colour of the piece on the other side of the edge that it crosses.
            if (Hypot(u - 5, v - size / 2) < 7)
                column--;
            else if (Hypot(u - size / 2, v - 5) < 7)
                row--;
            return ((int)Mod(column, Wide / size), (int)Mod(row, High / size));
        }
    }

    /// <summary>A striped carpet, in which every broad stripe lies between two narrow ones.</summary>
    static Picture Stripes() =>
        Cloth(
            (x, y) =>
                (y % 48) switch
                {
                    0 or 18 or 24 or 42 => (FeltButter, Shade),
                    < 18 => (FeltButter, x % 8 < 4 && y % 48 == 9 ? Shade : Base),
                    < 24 => (FeltMint, Light),
                    < 42 => (FeltMint, x % 8 < 4 && y % 48 == 33 ? Shade : Base),
                    _ => (FeltButter, Light),
                }
        );

    /// <summary>A dotted carpet with a dot in every second square and a seam around it.</summary>
    static Picture Dots() =>
        Cloth(
            (x, y) =>
            {
                // the pixel's place, counted from the nearest dot
                var right = Mod(x + y / Tile % 2 * Tile, 2 * Tile) - (Tile - 0.5);
                var down = Mod(y, Tile) - (Tile / 2 - 0.5);
                var reach = Hypot(right, down);
                var angle = Atan2(down, right);
                return reach < 10 ? (FeltMint, Base)
                    : reach < 11 ? (FeltMint, Shade)
                    : reach is >= 13 and < 14 && Mod(angle * 3, 1) < 0.5 ? (FeltButter, Shade)
                    : (FeltButter, x / Tile % 2 == y / Tile % 2 ? Base : Light);
            }
        );

    /// <summary>Pale boards, each in a slightly different tone.</summary>
    static Picture Boards()
    {
        const int high = 16;
        var dice = new Dice(4);
        var boards = Enumerable
            .Range(0, 4 * High / high)
            .Select(_ => (Step: dice.Whole(2, 3), Ramp: dice.Next()))
            .ToArray();
        var grain = new Hills(6, 16, 32);
        return Cloth(
            (x, y) =>
            {
                var row = y / high;
                var along = (int)Mod(x + row * 52, Wide);
                var (step, chance) = boards[row * 4 + along / 128];
                var ramp = chance < 0.14 ? FeltMint : FeltButter;
                return y % high == 0 || along % 128 == 0 ? (ramp, Shade)
                    : y % high == 1 ? (ramp, step + 1)
                    : Abs(grain.At(x * 0.35, y * 3)) < 0.03 ? (ramp, step - 1)
                    : (ramp, step);
            }
        );
    }

    /// <summary>Sunlight through a window of four panes; it lies over the floor and the feet of walls.</summary>
    static Picture Sunbeam() =>
        new(
            142,
            110,
            (x, y) =>
            {
                var slid = x - y * 0.42;
                var isPane = slid > 0 && slid < 87 && Mod(slid, 46) is > 0 and < 41 && y % 58 is > 0 and < 52;
                return isPane ? Colour(FeltButter, Shine, 84) : Rgba.Clear;
            }
        );

    /// <summary>A strip of felt that leads to the next stage.</summary>
    static Picture Runner()
    {
        var fig = new Figure(Tile, Tile);
        fig.Fill(Box(0, 0, Tile, Tile), Path, Line);
        fig.Fill(Box(0, 1, Tile, Tile - 1), Path, Shade);
        fig.Fill(Box(0, 1, Tile, 2), Path, Base);
        for (var x = 2; x < Tile; x += 8)
            foreach (var y in new[] { 5, 26 })
                fig.Fill(Box(x, y, x + 4, y + 1), Path, Line);
        return fig.Image();
    }
}
