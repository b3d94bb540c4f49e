namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The treasure vault behind a beaten boss. Its walls are built like the temple's; banners and carpet show which world
/// the player has completed.
/// </summary>
sealed class TreasureRoom : ISubjects
{
    const int Tile = Edges.Tile;

    static readonly (string World, Ramp Cloth, string[] Sign)[] worlds =
    [
        (
            "forest",
            Leaf,
            [
                "......Y......",
                ".....YyG.....",
                "....YyyyG....",
                "...YyyyyyG...",
                "....YyyyG....",
                "..YYyyyyyGG..",
                ".YyyyyyyyyyG.",
                "YyyyyyyyyyyyG",
                ".GGGGYygGGGG.",
                ".....YyG.....",
                ".....YyG.....",
                ".....GGG.....",
            ]
        ),
        (
            "toy",
            Berry,
            [
                "......Y......",
                "......yG.....",
                ".....YyG.....",
                ".YYYYyyyGGGG.",
                "..YyyyyyyyG..",
                "...YyyyyyG...",
                "....yyyyyG...",
                "...YyyGyyyG..",
                "...YyG..GyG..",
                "..YyG.....GG.",
                "..GG.........",
            ]
        ),
        (
            "music",
            Violet,
            [
                "....YYYYYYYYY",
                "....YyyyyyyyG",
                "....YyGGGGGyG",
                "....YyG...YyG",
                "....YyG...YyG",
                "....YyG...YyG",
                "....YyG...YyG",
                ".YYYYyG.YYYyG",
                "YyyyyyGYyyyyG",
                "YyyyyyGYyyyyG",
                ".GGGGG..GGGG.",
            ]
        ),
    ];

    public void AddTo(Album album)
    {
        album.Add("treasure_room/front", () => Front());
        album.Add("treasure_room/front-left", () => Front(endsLeft: true));
        album.Add("treasure_room/front-right", () => Front(endsRight: true));
        TempleWalls.AddTops(album, "treasure_room", Stone);
        album.Add("treasure_room/joint", () => Joint(2, 14));
        album.Add("treasure_room/joint-flat", () => Joint(20, 2));
        album.Add("treasure_room/root", () => Root(1));
        album.Add("treasure_room/root-right", () => Root(-1));
        foreach (var (world, cloth, sign) in worlds)
        {
            album.Add($"treasure_room/banner-{world}", () => Banner(cloth, sign));
            album.Add($"treasure_room/carpet-{world}", () => Carpet(cloth));
            album.Add($"treasure_room/carpet-{world}-end", () => Carpet(cloth, isEnd: true));
        }
    }

    // ---- stone

    /// <summary>
    /// A wall's front: a pale ledge, bricks that get darker downwards, a base, and their shadow on the floor.
    /// </summary>
    static Picture Front(bool endsLeft = false, bool endsRight = false)
    {
        const int high = 40;
        const int shadow = 5;
        const int brick = 16;
        var fig = new Figure(Tile, high + shadow);
        Area Where(Func<int, int, bool> condition) => new(fig.Width, fig.Height, condition);

        // the ledge, three rows of bricks, the base
        fig.Paint(Where((_, y) => y < 3), Steel, Light);
        foreach (var (upper, lower, shift, step) in new[] { (4, 13, 0, Base), (14, 24, 8, Base), (25, 35, 0, Shade) })
        {
            fig.Paint(Where((_, y) => y >= upper && y < lower), Stone, step);
            fig.Paint(Where((_, y) => y == upper), Stone, step + 1);
            fig.Paint(Where((x, y) => y >= upper && y < lower && (x + shift) % brick == 1), Stone, step + 1);
            fig.Paint(Where((x, y) => y >= upper && y < lower && (x + shift) % brick == 0), Stone, Line);
        }
        foreach (var seam in new[] { 3, 13, 24, 35 })
            fig.Paint(Where((_, y) => y == seam), Stone, Line);
        fig.Paint(Where((_, y) => y is > 35 and < high), Path, Line);
        // the wall's ends
        if (endsLeft)
            fig.Paint(Where((x, y) => x == 0 && y < high), Stone, Line);
        if (endsRight)
            fig.Paint(Where((x, y) => x == Tile - 1 && y < high), Stone, Line);
        var front = fig.Image();
        return new(Tile, high + shadow, (x, y) => y < high ? front[x, y] : GroundShadow.Middle);
    }

    /// <summary>The joint between two stones of a wall's top: a line, and a lit edge beside it.</summary>
    static Picture Joint(int wide, int high) =>
        new(wide, high, (x, y) => Colour(Stone, (wide < high ? x : y) == 0 ? Line : Base));

    /// <summary>A root that has grown through the wall.</summary>
    /// <param name="way">The direction in which the root grows: 1 is to the right.</param>
    static Picture Root(int way)
    {
        var fig = new Figure(72, 40);
        Shape Grown(params (double X, double Y, double Radius)[] joints) =>
            Tube([.. joints.Select(joint => joint with { X = way > 0 ? joint.X : 72 - joint.X })]);
        fig.Part(Grown((17, 12, 2.6), (21, 22, 2), (18, 30, 1.6), (21, 36, 0.8)), Wood);
        fig.Part(
            Grown(
                (3, 20, 1),
                (7, 13, 2.6),
                (14, 9.5, 4),
                (22, 11, 4.8),
                (32, 17, 3.8),
                (46, 14, 2.8),
                (58, 18, 1.8),
                (66, 16, 0.8)
            ),
            Wood
        );
        fig.Part(Grown((34, 17, 2.4), (42, 24, 1.6), (40, 30, 0.8)), Wood);
        return fig.Image();
    }

    // ---- cloth

    /// <summary>A banner on a golden rod.</summary>
    static Picture Banner(Ramp cloth, string[] sign)
    {
        var fig = new Figure(32, 48, origin: (16, 4));
        fig.Part(Polygon([(-11, 3), (11, 3), (11, 30), (0, 38), (-11, 30)], 1.4), cloth, contact: 0);
        fig.Mark(Polygon([(-9, 3), (9, 3), (9, 28.6), (0, 35), (-9, 28.6)]), cloth, Base);
        fig.Mark(Polygon([(-8, 3), (-7, 3), (-7, 28), (-8, 27)]), Gold, Base);
        fig.Mark(Polygon([(7, 3), (8, 3), (8, 27), (7, 28)]), Gold, Shade);
        fig.StampMiddle(
            0,
            15.5,
            sign,
            new()
            {
                ['Y'] = (Gold, Light),
                ['y'] = (Gold, Base),
                ['G'] = (Gold, Shade),
            }
        );
        fig.Part(Box(-13, -1, 13, 4, 1.6), Gold, glossy: true, contact: 2);
        return fig.Image();
    }

    /// <summary>
    /// A piece of carpet, one for each row, with a golden hem on both sides. It is wider than its cell.
    /// </summary>
    static Picture Carpet(Ramp cloth, bool isEnd = false)
    {
        const int hem = 5;
        const int wide = Tile + 2 * hem;
        const int fringe = 4;
        Tone ToneAt(int x, int y)
        {
            var fromEdge = Min(x, wide - 1 - x);
            if (isEnd && y < fringe)
                return fromEdge == 0 || y == 0 ? (Gold, Line) : (Gold, x % 4 == 0 ? Shade : Light);
            if (fromEdge < hem)
                return (
                    Gold,
                    fromEdge switch
                    {
                        0 => Line,
                        hem - 1 => Shade,
                        1 => Light,
                        _ => Base,
                    }
                );
            // Arrows on the carpet point to the chest.
            var arrow = (int)Mod(y - Abs(x - (wide - 1) / 2.0) + 0.5, Tile / 2);
            return (cloth, arrow < 2 ? Shade : Base);
        }
        return new(wide, Tile, (x, y) => Colour(ToneAt(x, y)));
    }
}
