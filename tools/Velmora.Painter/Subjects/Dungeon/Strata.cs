namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The rock around the dungeon's rooms: layers with pebbles, and now and then something that has been buried there. It
/// is calmer than all rooms and caves, and repeats in both directions.
/// </summary>
sealed class Strata : ISubjects
{
    /// <summary>Pixels after which the picture repeats.</summary>
    const int Period = 480;

    /// <summary>The thickness of the layers, from above, in pixels. Together they fill the period.</summary>
    static readonly int[] layerHeights = [52, 34, 64, 28, 58, 40, 70, 36, 54, 44];

    /// <summary>The rock at one depth. Its layers have two colours in turns.</summary>
    /// <param name="Edge">The colour where one layer lies on another.</param>
    /// <param name="Buried">The colour of what lies in the rock.</param>
    /// <param name="IsHewn">Whether the rock consists of hewn blocks instead of grown layers.</param>
    /// <param name="Glows">Whether the rock has glowing cracks.</param>
    readonly record struct Look(
        Tone First,
        Tone Second,
        Tone Edge,
        Tone Buried,
        bool IsHewn = false,
        bool Glows = false
    );

    static readonly Look[] looks =
    [
        new((Leaf, Line), (Pine, Line), (HallMoss, Shade), (HallMoss, Base)),
        new((Violet, Line), (HallViolet, Line), (HallViolet, Shade), (HallViolet, Base)),
        new((Ink, Shade), (Stone, Line), (Ink, Line), (Ink, Base), IsHewn: true),
        new((Ink, Line), (Plum, Line), (Ink, Shade), (Ink, Base), Glows: true),
    ];

    /// <summary>Bones, shells, fish and paws that became stone.</summary>
    static readonly string[][] fossils =
    [
        [".##........##.", "####......####", ".############.", ".############.", "####......####", ".##........##."],
        [
            "...######...",
            "..##....##..",
            ".##..##..##.",
            ".##.#..#..##",
            ".##.#.##..##",
            ".##..#...##.",
            "..##...###..",
            "...#####....",
        ],
        ["..######....##", ".########..##.", "##.#.#.#.###..", "############..", ".##.#.#.#.###.", "..######....##"],
        [
            "...##..##...",
            "...##..##...",
            "##........##",
            "##..####..##",
            "...######...",
            "..########..",
            "..###..###..",
        ],
    ];

    public void AddTo(Album album) => album.AddForEachDepth("cavern", (_, depth) => Far(depth), "far");

    /// <summary>
    /// The rock at a depth. All seeds of chance in here are arbitrary; they only have to differ, so that depths don't
    /// look alike.
    /// </summary>
    static Picture Far(int depth)
    {
        var fig = new Figure(Period, Period);
        var look = looks[depth];
        Func<double, double, double> number = look.IsHewn ? BlockAt : LayerAt(depth);
        fig.Change(~fig.Drawn, dot => Mod(number(dot.X, dot.Y), 2) < 1 ? look.First : look.Second);
        var (upright, lying) = fig.Joints(number);
        var breaks = new Hills(depth + 20, 40, Period / 40);
        var edges = upright | lying | (look.IsHewn ? lying : lying.Shifted(0, 1));
        fig.Paint(edges & fig.Mask((x, y) => breaks.At(x, y) > -0.3), look.Edge);
        if (!look.IsHewn)
            BuryPebbles(fig, look, depth);
        if (look.Glows)
            PaintVeins(fig);
        BuryFossils(fig, look, depth);
        return fig.Image();
    }

    /// <summary>Numbers the layers of grown rock, which rise and fall.</summary>
    static Func<double, double, double> LayerAt(int depth)
    {
        var hills = new Hills(depth + 3, 80, Period / 80);
        var steps = new Hills(depth + 9, 16, Period / 16);
        return (x, y) =>
        {
            var deep = Mod(y + 16 * hills.At(x, y) + 3 * steps.At(x, y), Period);
            var layer = 0;
            while (layer < layerHeights.Length - 1 && deep >= layerHeights[layer])
                deep -= layerHeights[layer++];
            return layer;
        };
    }

    /// <summary>Numbers the long blocks of hewn rock. Neighbours mostly look different.</summary>
    static double BlockAt(double x, double y)
    {
        var row = Floor(y / 40);
        return row * 7 + Floor(Mod(x + row * 48, Period) / 120) * 3;
    }

    static void BuryPebbles(Figure fig, Look look, int depth)
    {
        var dice = new Dice(depth + 40);
        for (var pebble = 0; pebble < 60; pebble++)
        {
            var (x, y) = (dice.Between(14, Period - 14), dice.Between(14, Period - 14));
            var (wide, high) = (dice.Between(4, 10), dice.Between(3, 5));
            var stone = fig.Mask(Ellipse(x, y, wide, high, 2.6));
            fig.Paint(stone, look.Edge);
            fig.Paint(stone & ~stone.Shifted(1, 2), look.Buried);
        }
    }

    static void BuryFossils(Figure fig, Look look, int depth)
    {
        var dice = new Dice(depth + 60);
        for (var row = 0; row < 4; row++)
        for (var column = 0; column < 3; column++)
            fig.Stamp(
                column * 160 + dice.Between(16, 130),
                row * 120 + dice.Between(16, 90),
                fossils[(row * 3 + column + depth) % fossils.Length],
                new() { ['#'] = look.Buried }
            );
    }

    /// <summary>
    /// Paints cracks in which the rock still glows. They are jagged, so that also a short piece beside a cave looks
    /// like a crack, and cool down towards their ends.
    /// </summary>
    static void PaintVeins(Figure fig)
    {
        var veins = new Hills(6, 60, Period / 60);
        var heat = new Hills(23, 40, Period / 40);
        var bends = new Hills(12, 24, Period / 24);
        var jags = new Hills(28, 8, Period / 8);
        bool IsHigh(double x, double y) =>
            veins.At(x + 15 * bends.At(x, y) + 5 * jags.At(x, y), y + 15 * bends.At(y, x) + 5 * jags.At(y, x)) > 0;
        var crack = fig.Mask((x, y) => IsHigh(x, y) != IsHigh(x + 1, y) || IsHigh(x, y) != IsHigh(x, y + 1));
        Area HotterThan(double least) => crack & fig.Mask((x, y) => heat.At(x, y) > least);
        fig.Paint(HotterThan(0.42).Beside() | HotterThan(0.33), Ember, Line);
        fig.Paint(HotterThan(0.36), Ember, Shade);
        fig.Paint(HotterThan(0.55), Ember, Base);
    }
}
