namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>What lies about on the dungeon's floor: leaves, spores, chips or embers.</summary>
static class Litter
{
    /// <summary>The shapes of the litter, by depth and variant.</summary>
    static readonly string[][][] shapes =
    [
        [
            ["l.l", "ll."],
            ["l..l", ".ll."],
            ["llll", ".lll"],
            ["ll", ".l"],
        ],
        [
            ["pp", "pp"],
            ["p"],
            [".pp.", "pppp", ".ww."],
            ["p..", "..p"],
        ],
        [
            ["c..", "cc.", ".cc"],
            ["..c", ".c.", "c.."],
            ["cc"],
            ["c.", ".c"],
        ],
        [
            ["ee.....", ".eee...", "...eyee", "....e.."],
            ["..e", "ee.", ".ye"],
            ["ee", ".e"],
            ["e..", ".e."],
        ],
    ];

    public static Picture Draw(int depth, int variant)
    {
        var rows = shapes[depth][variant];
        var fig = new Figure(rows[0].Length, rows.Length);
        var inks = new Inks
        {
            ['l'] = (Leaf, variant % 2 == 0 ? Base : Light),
            ['w'] = (Cream, Base),
            ['c'] = (Steel, Line),
            ['e'] = (Ember, Base),
        };
        fig.Stamp(0, 0, rows, inks);
        return fig.Image();
    }
}
