using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The dungeon's walls and floors. All four depths share one construction; each has its own colours. Walls are dark and
/// calm above, with a slightly lighter rim along the floor. A wall above open floor shows its front, which begins 8
/// pixels above its cell.
/// </summary>
sealed class Rock : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>Pixels of a wall above open floor that show its top; the others show its front.</summary>
    const int LedgeHeight = 12;

    /// <summary>How many pixels the front begins above its cell.</summary>
    const int FrontRise = 8;

    /// <param name="Floor">The floor's slabs in the light. Enemies must stand out from them.</param>
    /// <param name="Top">The rock as seen from above.</param>
    /// <param name="Rim">The edge between rock and floor, brightest colour first.</param>
    readonly record struct Look(Tone Floor, Tone Top, Tone[] Rim);

    static readonly Look[] looks =
    [
        new((Pine, Light), (Leaf, Line), [(Leaf, Base), (Leaf, Shade), (Leaf, Shade)]),
        new((Plum, Light), (Violet, Line), [(Violet, Base), (Violet, Shade), (Violet, Shade)]),
        new((Steel, Base), (Ink, Shade), [(Stone, Shade), (Steel, Line), (Steel, Line)]),
        new((Soil, Light), (Ink, Line), [(Ink, Light), (Ink, Base), (Ink, Shade)]),
    ];

    public static Tone Floor(int depth) => looks[depth].Floor;

    /// <summary>The colours of the rim at a depth, brightest first.</summary>
    public static Tone[] Rim(int depth) => looks[depth].Rim;

    public void AddTo(Album album)
    {
        foreach (var variant in Enumerable.Range(0, 8))
            album.AddForEachDepth("cavern", (_, depth) => Floor(depth, variant), $"floor-{variant}");
        foreach (var variant in Enumerable.Range(0, 4))
        {
            album.AddForEachDepth("cavern", (_, depth) => Wall(depth, variant), $"front-{variant}");
            album.AddForEachDepth("cavern", (_, depth) => Litter.Draw(depth, variant), $"litter-{variant}");
        }
        album.AddForEachDepth("cavern", (name, depth) => Rim(depth, name), "rim-up", "rim-left", "rim-right");
        foreach (var corner in Enumerable.Range(0, 4))
            album.AddForEachDepth("cavern", (_, depth) => Corner(depth, corner), $"corner-{corner}");
        album.AddForEachDepth("cavern", (_, depth) => End(depth), "end");
        album.AddForEachDepth("cavern", (_, depth) => Ledge(depth), "ledge");
        foreach (var variant in Enumerable.Range(0, 4))
            album.AddForEachDepth("cavern", (_, depth) => Top(depth, variant), $"top-{variant}");
        album.Add("cavern/shade", () => new(Tile, 5, (_, _) => GroundShadow.Middle));
    }

    /// <summary>
    /// The top of a wall within a room. It is as dark as the rock around the room, or it would look like a way. Lumps
    /// catch some light, because without them the wall would look like a hole in the floor.
    /// </summary>
    static Picture Top(int depth, int variant)
    {
        var fig = new Figure(Tile, Tile);
        var look = looks[depth];
        fig.Paint(~fig.Drawn, look.Top);
        (int X, int Y, int Wide, int High)[] lumps = variant switch
        {
            0 => [(11, 9, 7, 5), (21, 23, 6, 4)],
            1 => [(20, 10, 6, 4), (12, 23, 7, 5)],
            2 => [(15, 16, 8, 6)],
            _ => [(12, 7, 5, 3), (20, 17, 6, 4), (11, 26, 5, 3)],
        };
        foreach (var (x, y, wide, high) in lumps)
        {
            var lump = fig.Mask(Ellipse(x, y, wide, high));
            var brow = lump & ~lump.Shifted(1, 1) & fig.Mask(Box(0, 0, x + 2, y + 1));
            fig.Paint(brow, look.Rim[2]);
        }
        return fig.Image();
    }

    /// <summary>
    /// The rock's rim along the floor, which is its brightest part; it is a little uneven towards the rock.
    /// </summary>
    static Picture Rim(int depth, string side)
    {
        var isLying = side == "rim-up";
        var fig = isLying ? new Figure(Tile, FrontRise) : new Figure(5, Tile);
        var (_, top, rim) = looks[depth];
        var wobble = new Hills(depth * 4 + side.Length, 5, 6);
        var all = ~new Area(fig.Width, fig.Height);
        fig.Change(
            all,
            dot =>
            {
                var (along, away) = side switch
                {
                    "rim-up" => (dot.Column, dot.Row),
                    "rim-left" => (dot.Row, dot.Column),
                    _ => (dot.Row, 4 - dot.Column),
                };
                var deep = wobble.At(along, 0.5) > 0.1 ? 4 : 3;
                return away < deep ? rim[Min(away, 2)]
                    : isLying ? top
                    : (Ramp.None, Line);
            }
        );
        return fig.Image();
    }

    /// <summary>
    /// Where two rims meet around a corner of the floor: upper left, upper right, lower left, lower right.
    /// </summary>
    static Picture Corner(int depth, int number)
    {
        var fig = new Figure(4, 4);
        var rim = looks[depth].Rim;
        fig.Change(
            ~new Area(4, 4),
            dot =>
            {
                var across = number % 2 == 0 ? 3 - dot.Column : dot.Column;
                var down = number < 2 ? 3 - dot.Row : dot.Row;
                var away = Max(across, down) + (across + down > 4 ? 1 : 0);
                return away > 3 ? (Ramp.None, Line) : rim[Min(away, 2)];
            }
        );
        return fig.Image();
    }

    /// <summary>A tile of the floor: one slab, or two, or four whose joints are off the tile's middle.</summary>
    static Picture Floor(int depth, int variant)
    {
        var fig = new Figure(Tile, Tile);
        var dice = new Dice(variant * 4 + depth);
        var (ramp, step) = looks[depth].Floor;
        var kind = variant % 5;
        var (splitX, splitY) = (kind is 1 or 3, kind is 2 or 3);
        var middle = kind == 3 ? 14 : 18;
        fig.Paint(~new Area(Tile, Tile), ramp, step);
        fig.Shade(
            fig.Mask(
                (x, y) =>
                    x < 1
                    || y < 1
                    || (splitX && x >= middle && x < middle + 1)
                    || (splitY && y >= middle && y < middle + 1)
            ),
            step - 1
        );
        // A slab's corner that catches the light.
        if (variant > 4)
        {
            var (x, y) = (dice.Whole(3, 10), 2);
            var length = dice.Whole(4, 9);
            fig.Shade(fig.Mask(Box(x, y, x + length, y + 1)), step + 1);
        }
        return fig.Image();
    }

    static Picture Wall(int depth, int variant)
    {
        var fig = new Figure(Tile, RockFront.Height);
        RockFront.Paint(fig, ~fig.Drawn, depth, variant * Tile, (_, y) => (int)y + 1);
        return fig.Image();
    }

    /// <summary>The top of a wall, down to its front, with an edge that catches some light.</summary>
    static Picture Ledge(int depth)
    {
        var fig = new Figure(Tile, LedgeHeight);
        var look = looks[depth];
        for (var row = 0; row < LedgeHeight; row++)
        {
            var above = LedgeHeight - 1 - row;
            var (ramp, step) = above < look.Rim.Length ? look.Rim[above] : look.Top;
            fig.Paint(new Area(Tile, LedgeHeight, (_, y) => y == row), ramp, step);
        }
        return fig.Image();
    }

    /// <summary>The line at the end of a wall that runs across.</summary>
    static Picture End(int depth)
    {
        var ramp = new[] { Soil, Violet, Stone, Ink }[depth];
        return new(1, RockFront.Height, (_, _) => Colour(ramp, Line));
    }
}
