namespace Velmora.Painter.Subjects.Props.Music;

/// <summary>
/// Conveyor belts of vinyl that carry creatures standing on them. Neighbouring belts join: rails lie only along their
/// outer edges, and a belt that runs into the side of the next one bends.
/// </summary>
sealed class Belts : ISubjects
{
    const int Tile = 32;

    /// <summary>
    /// Distance between the middle of a cell, by which flat things are placed, and the place of a creature's feet.
    /// </summary>
    /// <summary>
    /// Number of pictures. Arrows are half a tile apart and move by 2 pixels, so after this many pictures each arrow
    /// has reached the next one's place.
    /// </summary>
    const int Frames = 8;

    /// <summary>Pixels from one arrow to the next, and from the belt's beginning to the first arrow's tip.</summary>
    const int Spacing = 16;

    /// <inheritdoc cref="Spacing"/>
    const int Tip = 13;

    /// <summary>The belt's directions, each a quarter turn to the left of the one before.</summary>
    static readonly string[] ways = ["right", "up", "left", "down"];

    public void AddTo(Album album)
    {
        for (var turn = 0; turn < ways.Length; turn++)
        for (var frame = 0; frame < Frames; frame++)
        {
            var turns = turn;
            var moved = frame * 2;
            var name = $"belt-{frame + 1}";
            album.Add($"pusher_floor_{ways[turns]}/{name}", () => Turned(Straight(moved), turns));
            var (left, right) = (ways[(turns + 1) % 4], ways[(turns + 3) % 4]);
            album.Add($"pusher_floor_{ways[turns]}_{left}/{name}", () => Turned(Bend(moved, toLeft: true), turns));
            album.Add($"pusher_floor_{ways[turns]}_{right}/{name}", () => Turned(Bend(moved, toLeft: false), turns));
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

    /// <summary>A belt that turns around a lower or upper corner. Its grooves are bent; its arrows only turn.</summary>
    static Picture Bend(int moved, bool toLeft) =>
        new(
            Tile,
            Tile,
            (column, row) =>
            {
                var (x, y) = (column + 0.5, toLeft ? row + 0.5 : Tile - row - 0.5);
                // In a bend, arrows lie half a pixel beside the middle.
                var middle = toLeft ? 15.5 : 16.5;
                for (var arrow = moved + Tip - Spacing; arrow < Tile + Spacing; arrow += Spacing)
                {
                    var (cx, cy, angle) = OnBend(arrow, middle);
                    var (right, down) = (x - cx, y - cy);
                    var ahead = right * Cos(angle) - down * Sin(angle);
                    var away = Abs(right * Sin(angle) + down * Cos(angle));
                    // Arrows get narrower in the bend; otherwise their wings would touch.
                    var narrow = 3.4 * Sin(2 * angle);
                    if (Arrow((int)Round(away), (int)Floor(ahead + away + 0.5), 8 - narrow) is { } colour)
                        return colour;
                }
                var along = (int)(Atan2(x, y) / (PI / 2) * Tile);
                return Groove(Min(along, Tile - 1) - moved, isOutside: Hypot(x, y) > Tile + 3);
            }
        );

    /// <summary>
    /// The place and direction on the belt after a number of pixels: straight on, round the corner, straight on.
    /// </summary>
    static (double X, double Y, double Angle) OnBend(double along, double middle)
    {
        const double straight = 4;
        const double round = Tile - 2 * straight;
        if (along < straight)
            return (along, middle, 0);
        if (along > Tile - straight)
            return (middle, Tile - along, PI / 2);
        var angle = (along - straight) / round * PI / 2;
        var radius = middle - straight;
        return (straight + radius * Sin(angle), straight + radius * Cos(angle), angle);
    }

    /// <summary>The colour of a pixel of the belt's grooves and arrows.</summary>
    /// <param name="along">Distance from the belt's beginning.</param>
    /// <param name="across">Distance from the belt's left edge.</param>
    static Rgba Vinyl(int along, int across, int moved)
    {
        var away = Abs(across - 15);
        return Arrow(away, (int)Mod(along - moved - Tip + away, Spacing)) ?? Groove(along - moved, isOutside: false);
    }

    /// <summary>The colour of a pixel of an arrow, or null beside it. Arrows get lighter towards their tips.</summary>
    static Rgba? Arrow(int away, int place, double half = 8)
    {
        int[] steps = [1, 2, 3, 3, 4];
        return away <= half && place >= 0 && place < steps.Length ? Colour(Sky, steps[place]) : null;
    }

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
