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
    const int Wide = 16 * Tile;
    const int High = 6 * Tile;

    static readonly Tone[] cloths = [(FeltButter, Base), (FeltButter, Light), (FeltMint, Base), (FeltMint, Light)];

    static readonly Shape[] motifs =
    [
        Polygon([
            (0, -9),
            (2.6, -3),
            (9, -2.6),
            (4.2, 1.6),
            (5.8, 8),
            (0, 4.6),
            (-5.8, 8),
            (-4.2, 1.6),
            (-9, -2.6),
            (-2.6, -3),
        ]),
        Without(Ellipse(0, 0, 8), Ellipse(4, -2, 6.6)),
        Union(
            Ellipse(-3.6, -2.4, 4.6, 4.4),
            Ellipse(3.6, -2.4, 4.6, 4.4),
            Polygon([(-7.8, -0.6), (7.8, -0.6), (0, 8)])
        ),
    ];

    /// <summary>A piece of cloth on the floor.</summary>
    sealed record Piece(int X, int Y, int Wide, int High)
    {
        public bool Touches(Piece other) =>
            new[] { -ToyGround.Wide, 0, ToyGround.Wide }.Any(round =>
                other.X + round <= X + Wide
                && X <= other.X + round + other.Wide
                && other.Y <= Y + High
                && Y <= other.Y + other.High
            );
    }

    public void AddTo(Album album)
    {
        for (var cloth = 0; cloth < 3; cloth++)
        {
            var seed = cloth + 21;
            album.Add($"felt/cloth-{cloth}", () => Patchwork(new Dice(seed)));
        }
        album.Add("felt_puzzle/cloth-0", Puzzle);
        album.Add("felt_stripes/cloth-0", Stripes);
        album.Add("felt_dots/cloth-0", Dots);
        album.Add("felt_boards/cloth-0", Boards);
        album.Add("felt/sunbeam", Sunbeam);
        album.Add("felt/way", () => Runner());
        album.Add("felt/way-upright", () => Runner().QuarterTurned());
        album.Add("felt/rug", ArenaRug.Draw);
    }

    static Picture Patchwork(Dice dice)
    {
        var cloth = new Picture(Wide, High);
        var sewn = new List<(Piece Piece, Tone Tone)>();
        foreach (var piece in Cut(dice, new(-dice.Below(80), 0, Wide, High)))
        {
            // A piece differs in colour from its neighbours; which colour it gets is otherwise random.
            var neighbours = sewn.Where(other => other.Piece.Touches(piece)).Select(other => other.Tone).ToList();
            var tone = cloths.MinBy(tone =>
                neighbours.Sum(other =>
                    other == tone ? 2
                    : other.Ramp == tone.Ramp ? 1
                    : 0
                )
                + dice.Next() * 0.8
                + (tone.Ramp == FeltMint ? 0.5 : 0)
            );
            sewn.Add((piece, tone));
            var picture = Sew(dice, piece, tone);
            cloth.Add(picture, piece.X, piece.Y);
            cloth.Add(picture, piece.X + Wide, piece.Y);
        }
        return cloth;
    }

    /// <summary>Cuts a cloth again and again, never quite in the middle, until all pieces are small.</summary>
    static IEnumerable<Piece> Cut(Dice dice, Piece cloth)
    {
        var (x, y, wide, high) = cloth;
        var longer = Max(wide, high);
        var area = wide * high;
        if (longer <= 96 && area <= 4600 && (longer <= 70 || area <= 3000 || dice.Next() >= 0.5))
            return [cloth];
        if (wide > high * 1.05 || (Abs(wide - high) < 12 && dice.Next() < 0.5))
        {
            var cut = (int)(wide * dice.Between(0.36, 0.64));
            return [.. Cut(dice, new(x, y, cut, high)), .. Cut(dice, new(x + cut, y, wide - cut, high))];
        }
        var row = (int)(high * dice.Between(0.36, 0.64));
        return [.. Cut(dice, new(x, y, wide, row)), .. Cut(dice, new(x, y + row, wide, high - row))];
    }

    static Picture Sew(Dice dice, Piece piece, Tone tone)
    {
        var (wide, high, (ramp, step)) = (piece.Wide, piece.High, tone);
        var stitch = step == Base ? Shade : Base;
        var fig = new Figure(wide, high);
        fig.Change(
            new Area(wide, high, (_, _) => true),
            dot =>
            {
                var (x, y) = (dot.Column, dot.Row);
                var isAcross = x >= 7 && x < wide - 8 && x % 7 < 4 && (y == 5 || y == high - 6);
                var isDown = y >= 7 && y < high - 8 && y % 7 < 4 && (x == 5 || x == wide - 6);
                return (
                    ramp,
                    isAcross || isDown ? stitch
                    : x == wide - 1 ? Shade
                    : x == 0 ? step + 1
                    : y == high - 1 ? Shade
                    : y == 0 ? step + 1
                    : step
                );
            }
        );
        if (wide > 44 && high > 40 && dice.Next() < 0.45)
        {
            var (x, y) = (wide / 2 + dice.Whole(-5, 5), high / 2 + dice.Whole(-4, 4));
            // stars are twice as frequent as the other signs
            var motif = fig.Mask(Moved(motifs[dice.Pick([0, 0, 1, 2])], x, y));
            fig.Paint(motif, ramp, 5 - step);
            fig.Paint(motif.Beside() & ~motif, ramp, stitch);
        }
        return fig.Image();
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
            if (Hypot(u - 5, v - 32) < 7)
                column--;
            else if (Hypot(u - 32, v - 5) < 7)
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
                var shift = y / 32 % 2 * 32;
                var reach = Hypot(Mod(x + shift, 64) - 31.5, Mod(y, 32) - 15.5);
                var angle = Atan2(Mod(y, 32) - 15.5, Mod(x + shift, 64) - 31.5);
                return reach < 10 ? (FeltMint, Base)
                    : reach < 11 ? (FeltMint, Shade)
                    : reach is >= 13 and < 14 && Mod(angle * 3, 1) < 0.5 ? (FeltButter, Shade)
                    : (FeltButter, x / 32 % 2 == y / 32 % 2 ? Base : Light);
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
