using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Music;

/// <summary>
/// Conveyor belts of vinyl that carry creatures standing on them. Neighbouring belts join: rails lie only along their
/// outer edges, and a belt that runs into the side of the next one bends.
/// </summary>
sealed class Belts : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>
    /// Number of pictures. Arrows are half a tile apart and move by 2 pixels, so after this many pictures each arrow
    /// has reached the next one's place.
    /// </summary>
    const int Frames = 8;

    /// <summary>Pixels from one arrow to the next.</summary>
    const int Spacing = 16;

    /// <summary>Pixels from the belt's beginning to the first arrow's tip.</summary>
    const int Tip = 13;

    /// <summary>An arrow's steps of colour, from its back to its front.</summary>
    static readonly int[] arrow = [Light, Light, Light, Light, Shine];

    /// <summary>How far an arrow has come in a bend when it turns aslant.</summary>
    const int FirstAslant = 7;

    /// <summary>Width and height of an arrow that lies aslant.</summary>
    const int AslantSize = 12;

    /// <summary>How thick such an arrow is, from its back to its front.</summary>
    const int AslantThickness = 4;

    /// <summary>
    /// The upper left corners of such an arrow, one for every two pixels of its way. It swings out, or it would touch
    /// the arrows before and behind it.
    /// </summary>
    static readonly (int X, int Y)[] aslant =
    [
        (0, 12),
        (2, 14),
        (5, 15),
        (7, 15),
        (9, 14),
        (11, 13),
        (12, 11),
        (13, 9),
        (12, 6),
        (11, 4),
    ];

    /// <summary>The belt's directions, each a quarter turn to the left of the one before.</summary>
    static readonly string[] ways = ["right", "up", "left", "down"];

    public void AddTo(Album album)
    {
        foreach (var (turns, way) in ways.Index())
        foreach (var frame in Enumerable.Range(0, Frames))
        {
            var moved = frame * 2;
            var name = $"belt-{frame + 1}";
            album.Add($"pusher_floor_{way}/{name}", () => Turned(Straight(moved), turns));
            var (left, right) = (ways[(turns + 1) % 4], ways[(turns + 3) % 4]);
            album.Add($"pusher_floor_{way}_{left}/{name}", () => Turned(Bend(moved, toLeft: true), turns));
            album.Add($"pusher_floor_{way}_{right}/{name}", () => Turned(Bend(moved, toLeft: false), turns));
        }
        foreach (var way in ways)
        {
            album.Add($"pusher_rail/{way}", () => Rail(way));
            album.Add($"pusher_rail/roller-{way}", () => Roller(way));
        }
        foreach (
            var (name, x, y) in new[]
            {
                ("up-left", 2, 2),
                ("up-right", 30, 2),
                ("down-left", 2, 30),
                ("down-right", 30, 30),
            }
        )
            album.Add($"pusher_rail/knob-{name}", () => Knob(x, y));
    }

    static Picture OnCell(Picture picture) => picture.LyingAt(Tile / 2, Tile / 2);

    static Picture Turned(Picture picture, int turns)
    {
        for (; turns > 0; turns--)
            picture = picture.QuarterTurned();
        return OnCell(picture);
    }

    /// <summary>A belt that carries to the right.</summary>
    static Picture Straight(int moved) => new(Tile, Tile, (x, y) => Vinyl(x, y, moved));

    /// <summary>
    /// A belt that turns around a lower or upper corner. An arrow enters it straight, crosses the corner aslant, and
    /// leaves it straight, always whole and equally wide.
    /// </summary>
    static Picture Bend(int moved, bool toLeft) =>
        new(
            Tile,
            Tile,
            (x, row) =>
            {
                var y = toLeft ? row : Tile - 1 - row;
                for (var along = moved + Tip - 2 * Spacing; along < Tile + Spacing; along += Spacing)
                    if (ArrowInBend(x, y, along, middle: toLeft ? 15 : 16) is { } colour)
                        return colour;
                var groove = (int)(Atan2(x + 0.5, y + 0.5) / (PI / 2) * Tile);
                return Groove(Min(groove, Tile - 1) - moved, isOutside: Hypot(x + 0.5, y + 0.5) > Tile + 3);
            }
        );

    /// <param name="along">How far the arrow has come on its way round the corner.</param>
    /// <param name="middle">The row in which it comes, and the column in which it leaves.</param>
    static Rgba? ArrowInBend(int x, int y, int along, int middle)
    {
        if (along < FirstAslant)
            return Arrow(Abs(y - middle), x - along + Abs(y - middle));
        var place = (along - FirstAslant) / 2;
        if (place >= aslant.Length)
            return Arrow(Abs(x - middle), Tile - 1 - y - along + Abs(x - middle));
        var (left, top) = (x - aslant[place].X, y - aslant[place].Y);
        var isWithin = left is >= 0 and < AslantSize && top is >= 0 and < AslantSize;
        var depth = Min(AslantSize - 1 - left, top);
        return isWithin && depth < AslantThickness ? Arrow(0, arrow.Length - 1 - depth) : null;
    }

    /// <summary>The colour of a pixel of the belt's grooves and arrows.</summary>
    /// <param name="along">Distance from the belt's beginning.</param>
    /// <param name="across">Distance from the belt's left edge.</param>
    static Rgba Vinyl(int along, int across, int moved)
    {
        var away = Abs(across - 15);
        return Arrow(away, (int)Mod(along - moved - Tip + away, Spacing)) ?? Groove(along - moved, isOutside: false);
    }

    /// <summary>The colour of a pixel of an arrow, or null beside it.</summary>
    static Rgba? Arrow(int away, int place) =>
        away <= 8 && place >= 0 && place < arrow.Length ? Colour(Sky, arrow[place]) : null;

    static Rgba Groove(int along, bool isOutside) => Colour(Ink, isOutside || Mod(along, 8) == 7 ? Line : Shade);

    // ---- edges

    /// <summary>A golden rail along one side of the cell, with its shadow on the vinyl.</summary>
    static Picture Rail(string side)
    {
        var isLit = side is "up" or "left";
        Tone[] profile = [(Gold, Line), (Gold, isLit ? Light : Shade), (Gold, Base), (Gold, Line), (Ink, Line)];
        return OnCell(
            new(
                Tile,
                Tile,
                (x, y) =>
                {
                    var depth = Depth(side, x, y);
                    return depth < profile.Length ? Colour(profile[depth]) : Rgba.Clear;
                }
            )
        );
    }

    static int Depth(string side, int x, int y) =>
        side switch
        {
            "up" => y,
            "down" => Tile - 1 - y,
            "left" => x,
            _ => Tile - 1 - x,
        };

    /// <summary>The roller at the beginning or end of a belt.</summary>
    static Picture Roller(string side)
    {
        var fig = new Figure(Tile, Tile);
        fig.Part(
            side switch
            {
                "up" => Box(1, 1, 31, 5, 1.4),
                "down" => Box(1, 27, 31, 31, 1.4),
                "left" => Box(1, 1, 5, 31, 1.4),
                _ => Box(27, 1, 31, 31, 1.4),
            },
            Steel,
            glossy: true
        );
        return OnCell(fig.Image());
    }

    /// <summary>A knob that joins two rails.</summary>
    static Picture Knob(int x, int y)
    {
        var fig = new Figure(Tile + 8, Tile + 8, origin: (4, 4));
        fig.Part(Ellipse(x, y, 3.2), Gold, glossy: true);
        return fig.Image().LyingAt(4 + Tile / 2, 4 + Tile / 2);
    }
}
