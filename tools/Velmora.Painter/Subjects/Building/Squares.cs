using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// The floor of stages that players build: two shades like a chessboard, because builders count cells. On it lie
/// decorations and barriers.
/// </summary>
sealed class Squares : ISubjects
{
    const int Tile = Edges.Tile;
    const int Rim = Edges.Rim;

    public void AddTo(Album album)
    {
        album.Add("squares/forest-sun", () => new(Tile, Tile, (_, _) => Colour(Gold, Shine, 46)));
        AddFloor(album, "toy", FeltButter, Base);
        AddFloor(album, "music", Stage, Base);
        album.Add("squares/testroom-dark", () => Paper(Light));
        album.Add("squares/testroom-light", () => Paper(Shine));
        AddDetail(album, "toy", FeltMint, Rug);
        AddDetail(album, "music", Stage, LightBelow);
        AddDetail(album, "testroom", null, Hatching);
        album.Add("squares/toy-barrier", () => Edges.Set(BallPit));
        album.Add("squares/music-barrier", () => Edges.Set(OrchestraPit));
        album.Add("squares/testroom-barrier", () => Edges.Set(InkBlot));
    }

    static void AddFloor(Album album, string place, Ramp ramp, int step)
    {
        album.Add($"squares/{place}-dark", () => Even(ramp, step));
        album.Add($"squares/{place}-light", () => Even(ramp, step + 1));
    }

    static Picture Even(Ramp ramp, int step) => new(Tile, Tile, (_, _) => Colour(ramp, step));

    /// <summary>Squared paper, as in a school book.</summary>
    static Picture Paper(int step) =>
        new(Tile, Tile, (x, y) => x == 0 || y == 0 ? Colour(FeltMint, Base) : Colour(Cream, step));

    /// <summary>
    /// Adds a decoration in two sets. Its pieces lie between four cells, so half of them begin with a light cell.
    /// </summary>
    static void AddDetail(Album album, string place, Ramp? chequered, Func<Piece, Picture> draw)
    {
        foreach (var first in new[] { 0, 1 })
            album.Add(
                $"squares/{place}-detail-{first}",
                () =>
                {
                    var set = Edges.Set(draw);
                    return new(
                        set.Width,
                        set.Height,
                        (x, y) =>
                            ToneOf(set[x, y]) is { Step: > Line } tone
                            && tone.Ramp == chequered
                            && (x % Tile / (Tile / 2) + y % Tile / (Tile / 2) + first) % 2 == 0
                                ? Colour(tone.Ramp, Min(tone.Step + 1, Shine))
                                : set[x, y]
                    );
                }
            );
    }

    /// <summary>Begins a piece of a decoration or barrier: a figure with a rim, and the piece's area on it.</summary>
    static (Figure Figure, Area Area) Begin(Piece piece, double wobble, double power)
    {
        var fig = Edges.Figure();
        var area = piece.IsInner ? ~new Area(fig.Width, fig.Height) : fig.Mask(new Edge(piece, wobble, power).Holds);
        return (fig, area);
    }

    // ---- pretty

    static Picture Rug(Piece piece)
    {
        var (fig, rug) = Begin(piece.Swung(0), 0, 5);
        fig.Paint(rug, FeltMint, Base);
        var inner = rug;
        for (var depth = 0; depth < 4; depth++)
            inner &= ~(~inner).Beside();
        var seam = inner & (~inner).Beside();
        fig.Paint(seam & fig.Mask((x, y) => Mod(Floor(x) + Floor(y), 6) < 4), FeltMint, Shade);
        fig.Paint(~rug & rug.Beside(), FeltMint, Line);
        return Edges.Cut(fig);
    }

    /// <summary>A patch of light from a lamp above.</summary>
    static Picture LightBelow(Piece piece)
    {
        var (fig, pool) = Begin(piece, 0.6, 2.2);
        fig.Paint(pool, Stage, Light);
        return Edges.Cut(fig);
    }

    static Picture Hatching(Piece piece)
    {
        var (fig, area) = Begin(piece, 2.4, 3);
        fig.Paint(area & fig.Mask((x, y) => Mod(Floor(x) + Floor(y), 4) == 0), Ink, Shine);
        return Edges.Cut(fig);
    }

    // ---- stops feet

    static readonly Ramp[] balls = [Sky, Gold, Berry, Leaf, Violet, Sky, Ember, Gold, Berry, Sky, Leaf, Ember];

    static Picture BallPit(Piece piece)
    {
        const int diameter = 8;
        var (fig, pit) = Begin(piece.Swung(0), 0, 4);
        fig.Paint(pit, Sky, Line);
        fig.Change(
            pit,
            dot =>
            {
                // Every second row of balls is shifted; the pattern repeats after four rows.
                var row = (int)Floor(dot.Y / diameter);
                var x = dot.X + (row & 1) * diameter / 2;
                var column = (int)Floor(x / diameter);
                var (u, v) = (Mod(x, diameter) - diameter / 2, Mod(dot.Y, diameter) - diameter / 2);
                var ball = balls[(int)Mod(Mod(column, 4) * 5 + Mod(row, 4) * 3, balls.Length)];
                return Hypot(u, v) > 3.9 ? (Sky, Line)
                    : u + v < -2.6 ? (ball, Light)
                    : u + v > 2.6 ? (ball, Shade)
                    : (ball, Base);
            }
        );
        // The ball pit has a padded rim, whose near side shows its inner face.
        var rim =
            ~pit
            & pit.Near(
                (0, 1),
                (0, -1),
                (1, 0),
                (-1, 0),
                (0, 2),
                (0, -2),
                (2, 0),
                (-2, 0),
                (1, 1),
                (-1, -1),
                (1, -1),
                (-1, 1)
            );
        fig.Paint(rim, Petal, Base);
        fig.Paint(rim & pit.Near((0, -2), (-2, 0)), Petal, Light);
        fig.Paint(~rim & ~pit & rim.Beside(), Petal, Line);
        fig.Change(pit & (~pit).Near((0, 1), (0, 2), (0, 3)), dot => (dot.Ramp, Max(dot.Step - 1, Line)));
        return Edges.Cut(fig);
    }

    static readonly string[] musicStand =
    [
        ".....YYYY.....",
        "....yyyyyy....",
        "CCCCCCcCCCCCCC",
        "CkkkkCcCkkkkCC",
        "CCCCCCcCCCCCCC",
        "CkkkCCcCkkkkkC",
        "CCCCCCcCCCCCCC",
        "gggggggggggggg",
        "......gg......",
        "......gg......",
        ".....g..g.....",
        "....g....g....",
    ];

    /// <summary>A dark orchestra pit with a golden rail and a few lamps on music stands.</summary>
    static Picture OrchestraPit(Piece piece)
    {
        var (fig, pit) = Begin(piece.Swung(0), 0, 3);
        fig.Paint(pit, Ink, Line);
        fig.Paint(pit & (~pit).Near((0, 1), (0, 2), (0, 3), (0, 4), (0, 5), (0, 6), (0, 7)), Wood, Shade);
        fig.Paint(pit & (~pit).Near((0, 1), (0, 2)), Wood, Line);
        var rail = ~pit & pit.Near((0, 1), (0, -1), (1, 0), (-1, 0), (1, 1), (-1, -1), (1, -1), (-1, 1));
        fig.Paint(rail, Gold, Base);
        fig.Paint(~rail & ~pit & rail.Beside(), Gold, Line);
        if (piece.IsInner && piece.Seed % 3 == 0)
            fig.Stamp(9, 8, musicStand);
        return Edges.Cut(fig);
    }

    static readonly (int X, int Y, int Length)[] glints = [(5, 7, 8), (17, 14, 10), (9, 23, 6), (14, 5, 7), (4, 17, 9)];

    /// <summary>
    /// Spilt ink with a wet rim. It stays so near its cells that no ruler beside the stage cuts it off.
    /// </summary>
    static Picture InkBlot(Piece piece)
    {
        var (fig, blot) = Begin(piece.Swung(0.5), 0.9, 2.4);
        blot = blot.Smoothed(1);
        fig.Paint(blot, Sky, Line);
        fig.Paint(blot & (~blot).Beside(), Sky, Shade);
        // one short glint, where the piece is wide enough
        var (x, y, length) = glints[piece.Seed % glints.Length];
        if (blot.Holds(Rim + x - 3, Rim + y - 3, length + 6, 8))
            fig.Fill(Box(x, y, x + length, y + 2), Sky, Base);
        // a drop beside the pool's first corner, and a larger one beside its last
        if (piece.Corners == Corners.LowerRight)
        {
            fig.Fill(Ellipse(8, 9, 2), Sky, Line);
            PaintGloss(fig);
        }
        if (piece.Corners == Corners.UpperLeft)
            PaintDrop(fig, 25, 24);
        return Edges.Cut(fig);
    }

    /// <summary>Paints the light on the upper left of a pool, which even the smallest one has.</summary>
    static void PaintGloss(Figure fig)
    {
        fig.Fill(Box(22, 21, 29, 23), Sky, Base);
        fig.Fill(Box(20, 25, 23, 27), Sky, Base);
    }

    static void PaintDrop(Figure fig, double x, double y)
    {
        fig.Fill(Ellipse(x, y, 3.2, 2.8), Sky, Line);
        fig.Fill(Box(x - 1, y - 1, x + 1, y), Sky, Base);
    }
}
