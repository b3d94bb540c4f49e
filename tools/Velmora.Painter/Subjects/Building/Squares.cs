using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Building;

/// <summary>
/// The floor of stages that players build: two shades like a chessboard, because builders count cells. On it lie
/// decorations.
/// </summary>
sealed class Squares : ISubjects
{
    const int Tile = Edges.Tile;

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
    public static (Figure Figure, Area Area) Begin(Piece piece, double wobble, double power)
    {
        var fig = Edges.Figure();
        var area = piece.IsInner ? ~new Area(fig.Width, fig.Height) : fig.Mask(new Edge(piece, wobble, power).Holds);
        return (fig, area);
    }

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
}
