using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Details on the floors of the dungeon's rooms. In the open they are flat and calm, so that the hero and enemies stay
/// visible; only along the walls do they stand up.
/// </summary>
sealed class RockFloor : ISubjects
{
    const int Tile = Edges.Tile;
    const int Kinds = 4;

    /// <summary>Signs cut into single slabs: paw, cat, moon and fish.</summary>
    static readonly string[][] signs =
    [
        [
            "...#..#...",
            ".#.#..#.#.",
            ".#......#.",
            "....##....",
            "...####...",
            "..######..",
            "..######..",
            "...#..#...",
        ],
        [
            "#........#",
            "##......##",
            "##########",
            "##########",
            "#..####..#",
            "#..####..#",
            "##########",
            ".########.",
        ],
        [
            "...####...",
            ".###......",
            "###.......",
            "###.......",
            "###.......",
            ".###....#.",
            "..#######.",
            "....###...",
        ],
        ["..####...#", ".######.##", "##.#######", "##########", ".######.##", "..####...#"],
    ];

    public void AddTo(Album album)
    {
        foreach (var kind in Enumerable.Range(0, Kinds))
        {
            album.AddForEachDepth("cavern", (_, depth) => Patch(depth, kind), $"patch-{kind}");
            album.AddForEachDepth("cavern", (_, depth) => WallFoot.Draw(depth, kind), $"foot-{kind}");
        }
    }

    static Picture Patch(int depth, int kind) =>
        depth switch
        {
            Depths.Forest => Moss(kind),
            Depths.Mushrooms => Mould(kind),
            Depths.Stone => Carving(kind),
            _ => Crack(kind),
        };

    static Figure Flat() => new(80, 48, origin: (40, 24));

    /// <summary>Paints a soft cushion that has grown over the joints.</summary>
    static Area Cushion(Figure fig, int kind, Tone top, Tone edge)
    {
        var rim = new Hills(kind * 7 + 31, 11);
        var (wide, high) = (25 + 3 * kind, 12.0 + kind);
        var cushion = fig.Mask((x, y) => Hypot(x / wide, y / high) + 0.22 * rim.At(x + 60, y + 60) < 0.9).Smoothed(4);
        fig.Paint(cushion, top);
        fig.Paint(cushion & ~cushion.Shifted(0, -2), edge);
        return cushion;
    }

    /// <summary>
    /// A cushion of moss with tufts and a few blossoms. It is darker than slabs near a lamp: as bright as they are, it
    /// looked like a stain of light.
    /// </summary>
    static Picture Moss(int kind)
    {
        var fig = Flat();
        var dice = new Dice(kind + 13);
        var cushion = Cushion(fig, kind, (Leaf, Base), (Leaf, Shade));
        // blades hang over the lower rim
        foreach (var (column, row) in (cushion & ~cushion.Shifted(0, -1)).Places)
            if (column % 5 < 2 && row > fig.Height / 2 && row + 2 < fig.Height)
                (fig[column, row + 1], fig[column, row + 2]) = ((Leaf, Shade), (Leaf, column % 5 == 0 ? Shade : Line));
        for (var tuft = 0; tuft < 6 + kind; tuft++)
            fig.Stamp(
                -20 + 40 * tuft / (5 + kind) + dice.Whole(-2, 2),
                dice.Whole(-8, 4),
                ["t.t.t", "tttt.", ".sss."],
                new() { ['t'] = (Leaf, Light), ['s'] = (Leaf, Shade) }
            );
        for (var i = 0; i < kind; i++)
            fig.Stamp(dice.Whole(-16, 14), dice.Whole(-7, 4), [".c.", "cyc", ".c."]);
        return fig.Image().At(40, 24);
    }

    /// <summary>A cushion of mould with small mushroom caps.</summary>
    static Picture Mould(int kind)
    {
        var fig = Flat();
        var dice = new Dice(kind + 9);
        var cushion = Cushion(fig, kind, (HallViolet, Shine), (Violet, Base));
        var streaks = new Dice(kind + 3);
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = (streaks.Between(-22, 20), streaks.Between(-10, 6));
            var (ramp, step) = i % 3 == 0 ? (Violet, Base) : (Petal, Shade);
            fig.Fill(Box(x, y, x + 4, y + 1), ramp, step, cushion);
        }
        for (var i = 0; i < 2 + kind; i++)
        {
            var cap = i % 2 == 0 ? Sky : Petal;
            var (x, y) = (dice.Whole(-16, 10), -6 + 3 * i);
            fig.Stamp(
                x,
                y,
                i % 3 == 0
                    ? ["..LLLL..", ".LabbbL.", "LaabbbbL", ".LLccLL.", "..LccL.."]
                    : [".LLL.", "LabbL", ".LcL.", ".LcL."],
                new()
                {
                    ['L'] = (cap, Line),
                    ['a'] = (cap, Shade),
                    ['b'] = (cap, Base),
                }
            );
        }
        return fig.Image().At(40, 24);
    }

    static Picture Carving(int kind)
    {
        const int zoom = 2;
        var fig = new Figure(Tile, Tile);
        var rows = signs[kind];
        var (left, top) = (Tile / 2 - rows[0].Length, Tile / 2 - rows.Length);
        var sign = new Area(
            Tile,
            Tile,
            (x, y) =>
                x >= left
                && y >= top
                && (y - top) / zoom < rows.Length
                && (x - left) / zoom < rows[0].Length
                && rows[(y - top) / zoom][(x - left) / zoom] == '#'
        );
        fig.Paint(sign.Shifted(1, 1), Steel, Light);
        fig.Paint(sign, Steel, Shade);
        return fig.Image().At(Tile / 2, Tile / 2);
    }

    /// <summary>A crack in the floor with fire deep below.</summary>
    static Picture Crack(int kind)
    {
        var fig = Flat();
        var dice = new Dice(kind * 5 + 2);
        var (x, y) = (-30.0, dice.Between(-5, 5));
        var main = new List<(double X, double Y)> { (x, y) };
        var twigs = new List<(double, double)[]>();
        while (x < 26)
        {
            (x, y) = (x + dice.Between(6, 11), Clamp(y + dice.Between(-8, 8), -14, 14));
            main.Add((x, y));
            if (dice.Next() < 0.45)
                twigs.Add([(x, y), (x + dice.Between(2, 8), y + (y > 0 ? -1 : 1) * dice.Between(5, 10))]);
        }
        var scorched = fig.Mask(Tube([.. main.Select(point => (point.X, point.Y, 3.4))])).Smoothed();
        fig.Paint(scorched, Soil, Base);
        foreach (var twig in twigs)
            fig.Stroke(twig, Soil, Shade, 0.8);
        fig.Stroke([.. main], Soil, Shade, 1.3);
        fig.Stroke([.. main.Skip(1).SkipLast(1)], Ember, Base, 0.7);
        return fig.Image().At(40, 24);
    }
}
