namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The colours of leaves in a season. Each variant of a tree has its own tones, from line to shine, so that
/// neighbouring trees differ.
/// </summary>
/// <param name="Name">The end of the names of the season's pictures.</param>
/// <param name="Needles">The tones of firs.</param>
readonly record struct Season(string Name, Tone[] Needles, params Tone[][] Leaves)
{
    static readonly Tone[] needles = [(Pine, Line), (Pine, Shade), (Pine, Base), (Pine, Light), (Pine, Shine)];
    static readonly Tone[] snowy = [(Leaf, Line), (HallMoss, Light), (Steel, Light), (Steel, Shine), (White, Line)];
    static readonly Tone[] frosted = [(Leaf, Line), (HallMoss, Shine), (Steel, Light), (Steel, Shine), (White, Line)];
    static readonly Tone[] green = [(Leaf, Line), (Leaf, Shade), (Leaf, Base), (Leaf, Light), (Leaf, Shine)];
    static readonly Tone[] fresh = [(Leaf, Line), (Leaf, Base), (Meadow, Shade), (Meadow, Light), (Meadow, Shine)];
    static readonly Tone[] rosy = [(Petal, Line), (Petal, Shade), (Petal, Base), (Petal, Light), (Petal, Shine)];
    static readonly Tone[] pale = [(Petal, Line), (Petal, Shade), (Petal, Base), (Petal, Shine), (Cream, Shine)];
    static readonly Tone[] golden = [(Wood, Line), (Wood, Base), (Gold, Shade), (Gold, Base), (Gold, Light)];

    /// <summary>All seasons, in the order in which a player meets them on his way through the Forest.</summary>
    public static readonly Season[] All =
    [
        new("blossom", needles, rosy, rosy, pale, green, fresh, pale),
        new(
            "rain",
            needles,
            [(Steel, Line), (Pine, Shade), (Pine, Base), (Pine, Light), (Pine, Shine)],
            [(Steel, Line), (HallMoss, Light), (Pine, Base), (Pine, Light), (Pine, Shine)],
            [(Steel, Line), (HallTeal, Base), (Pine, Base), (Pine, Light), (Pine, Shine)],
            [(Steel, Line), (HallMoss, Base), (HallMoss, Shine), (Pine, Light), (Pine, Shine)],
            [(Steel, Line), (HallMoss, Base), (Pine, Base), (Pine, Light), (Pine, Shine)],
            [(Steel, Line), (HallMoss, Shine), (Pine, Light), (Pine, Shine), (FeltMint, Base)]
        ),
        new(
            "harvest",
            needles,
            [(Leaf, Line), (FeltLeaf, Line), (Gold, Shade), (Gold, Base), (Gold, Light)],
            [(Leaf, Line), (Leaf, Shade), (Leaf, Light), (Meadow, Light), (Meadow, Shine)],
            [(Leaf, Line), (FeltLeaf, Line), (Gold, Base), (Gold, Light), (Gold, Shine)],
            [(Leaf, Line), (FeltLeaf, Line), (Leaf, Light), (Gold, Base), (Gold, Light)],
            [(Leaf, Line), (Leaf, Shade), (Leaf, Light), (Meadow, Light), (Meadow, Shine)],
            [(Leaf, Line), (Gold, Shade), (Gold, Base), (Gold, Light), (Gold, Shine)]
        ),
        new(
            "autumn",
            needles,
            [(Wood, Line), (Wood, Shade), (Ember, Shade), (Ember, Base), (Ember, Light)],
            golden,
            [(Wood, Line), (Wood, Shade), (Wood, Base), (Gold, Shade), (Gold, Base)],
            [(Wood, Line), (Wood, Shade), (Ember, Shade), (Gold, Shade), (Gold, Base)],
            golden,
            [(Wood, Line), (Gold, Shade), (Gold, Base), (Gold, Light), (Gold, Shine)]
        ),
        new("christmas", [(Pine, Line), (Pine, Shade), (Pine, Base), (Steel, Shine), (White, Line)], snowy, frosted),
        new(
            "evening",
            [(Stage, Line), (HallTeal, Shade), (HallTeal, Base), (HallTeal, Light), (HallTeal, Shine)],
            [(Stage, Line), (Plum, Shade), (Plum, Base), (Ember, Shade), (Ember, Base)],
            [(Stage, Line), (HallViolet, Shade), (Plum, Base), (Petal, Shade), (Ember, Light)],
            [(Stage, Line), (Stage, Shade), (HallViolet, Base), (Plum, Light), (Ember, Base)],
            [(Stage, Line), (Plum, Shade), (HallViolet, Light), (Petal, Shade), (Ember, Light)],
            [(Stage, Line), (Stage, Shade), (Plum, Base), (Ember, Shade), (Ember, Base)],
            [(Stage, Line), (Plum, Base), (Petal, Shade), (Ember, Base), (Ember, Light)]
        ),
    ];

    /// <summary>A tree in this season's colours.</summary>
    public Picture Wear(Picture tree, int variant)
    {
        var needles = Needles;
        var leaves = Leaves[variant % Leaves.Length];
        return new(tree.Width, tree.Height, (x, y) => Worn(tree[x, y])) { Pivot = tree.Pivot };

        Rgba Worn(Rgba colour) =>
            colour.A == 0
                ? colour
                : ToneOf(colour) switch
                {
                    (Leaf, var step) => Of(leaves[step]),
                    (Pine, var step) => Of(needles[step]),
                    _ => colour,
                };

        static Rgba Of(Tone tone) => Colour(tone.Ramp, tone.Step);
    }
}

/// <summary>The Forest's single trees in all seasons, and small things that belong to a season.</summary>
sealed class SeasonsTrees : ISubjects
{
    const int YoungTrees = 5;

    public void AddTo(Album album)
    {
        foreach (var season in Season.All)
        {
            foreach (var variant in Enumerable.Range(0, YoungTrees))
                album.Add(
                    $"young_tree/{variant}-{season.Name}",
                    () => season.Wear(album[$"young_tree/{variant}"], variant)
                );
            album.Add($"forest_tree/leaf-{season.Name}", () => season.Wear(album["forest_tree/leaf"], 1));
            album.Add(
                $"forest_tree/blossom-{season.Name}",
                () => season.Wear(album["forest_tree/blossom"].Swapped((Petal, Leaf)), 0)
            );
        }
        foreach (var (name, ramp) in new[] { ("rust", Wood), ("gold", Gold) })
            AddLeaf(album, $"air_autumn/{name}", ramp);
        foreach (var name in new[] { "green", "gold" })
            AddLeaf(album, $"air_harvest/{name}", name == "gold" ? Gold : Meadow);
        AddLeaf(album, "air_blossom/petal", Petal);
        AddLeaf(album, "forest_tree/gold", Gold);
        album.Add("forest_tree/snow", () => Air.Bits("WW", "WW"));
        album.Add(
            "air_rain/drop",
            () => Air.Bits(["....4", "...44", "...4.", "..44.", "..4..", ".44..", ".4...", "44..."], Water)
        );
        album.Add("air_rain/splash", () => Air.Bits([".4.", "4.4"], Water));
        album.Add("air_rain/ring", () => Air.Bits([".444.", "4...4", ".444."], Water));
        album.Add("air_rain/ring-wide", () => Air.Bits(["..4444..", "4......4", "..4444.."], Water));
        album.Add("air_evening/light", () => Air.Bits("..y..", ".YYY.", "yYWYy", ".YYY.", "..y.."));
        album.Add("air_evening/light-small", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.Add("air_evening/light-dim", () => Air.Bits("y"));
        album.Add("air_christmas/flake", () => Air.Bits("WW", "WW"));
        album.Add("air_christmas/flake-small", () => Air.Bits("W"));
        album.Add("lantern/lantern-evening", () => Lit(album["lantern/lantern"], glassAbove: 30));
        album.Add("undergrowth/lily-0-christmas", () => IceFloe(8));
        album.Add("undergrowth/lily-1-christmas", () => IceFloe(10));
        foreach (var variant in Enumerable.Range(0, 5))
        {
            album.Add($"temple/creeper-{variant}-rain", () => Puddle(16 - variant, 7));
            foreach (var (season, ramps) in fallen)
                album.Add($"temple/creeper-{variant}-{season}", () => Litter(variant, 19, 9, 11, ramps));
        }
        foreach (var variant in Enumerable.Range(0, 3))
        {
            album.Add($"ground/dry-{variant}-rain", () => PuddleOnWay(variant));
            foreach (var (season, ramps) in fallen)
                album.Add($"ground/dry-{variant}-{season}", () => Litter(variant + 5, 14, 5, 4, ramps));
        }
    }

    static readonly (string Season, Ramp[] Ramps)[] fallen =
    [
        ("blossom", [Petal]),
        ("harvest", [Gold, Straw]),
        ("autumn", [Gold, Straw, Wood]),
    ];

    /// <summary>A small heap of fallen leaves, blown together by the wind.</summary>
    static Picture Litter(int seed, double wide, double high, int count, Ramp[] ramps)
    {
        string[][] leaves =
        [
            ["22.", "122"],
            [".33", "32."],
            ["23"],
            [".32.", "2221"],
        ];
        var fig = new Figure(44, 28, origin: (22, 14));
        var dice = new Dice(seed * 17 + 3);
        for (; count > 0; count--)
        {
            var turn = dice.Between(0, 2 * PI);
            var far = Sqrt(dice.Next());
            var ramp = dice.Pick(ramps);
            fig.Stamp(
                (int)(Cos(turn) * far * (wide - 3)),
                (int)(Sin(turn) * far * (high - 2)),
                dice.Pick(leaves),
                new()
                {
                    ['1'] = (ramp, Shade),
                    ['2'] = (ramp, Base),
                    ['3'] = (ramp, Light),
                }
            );
        }
        return fig.Image().Trimmed();
    }

    /// <summary>An ice floe, which replaces lily pads in winter.</summary>
    static Picture IceFloe(int size)
    {
        var fig = new Figure(24, 18, origin: (12, 9));
        var floe = fig.Mask(
            Polygon([(-size, -1), (-size / 2, -4), (size * 0.7, -3), (size, 1), (1, 5), (-size * 0.8, 3)], 1)
        );
        fig.Paint(floe.Shifted(0, 2) & ~floe, Water, Shade);
        fig.Paint(floe, Steel, Shine);
        fig.Paint(floe & ~floe.Shifted(0, -1), Steel, Light);
        return fig.Image().Trimmed();
    }

    /// <summary>A lamp in its own light, which fades in two steps.</summary>
    static Picture Lit(Picture lamp, double glassAbove)
    {
        const int reach = 30;
        var foot = lamp.Pivot ?? (lamp.Width / 2.0, lamp.Height);
        var (right, down) = ((int)(reach - foot.X), (int)(reach + glassAbove - foot.Y));
        var lit = new Picture(
            2 * reach,
            (int)(reach + glassAbove) + 3,
            (x, y) =>
                Hypot(x + 0.5 - reach, y + 0.5 - reach) switch
                {
                    < reach * 0.62 => Colour(Gold, Base, 70),
                    < reach => Colour(Gold, Base, 36),
                    _ => Rgba.Clear,
                }
        );
        lit.Add(lamp, right, down);
        return lit.At(foot.X + right, foot.Y + down);
    }

    static Picture Puddle(double wide, double high) =>
        Puddle(Union(Ellipse(-1, 0, wide, high), Ellipse(wide * 0.5, 1, wide * 0.6, high * 0.8)), wide).Trimmed();

    /// <summary>
    /// A puddle on a path. The three kinds lie at different places of their cells, one of them half on the grass, because
    /// equal ones in the middle of a long path look like stepping stones.
    /// </summary>
    static Picture PuddleOnWay(int kind) =>
        kind switch
        {
            0 => Puddle(Union(Ellipse(-4, -2, 9, 4), Ellipse(4, 2, 9, 4)), 12),
            1 => Puddle(Union(Ellipse(13, 0, 7, 5), Ellipse(8, 3, 5, 3)), 0),
            _ => Puddle(Union(Ellipse(-9, -3, 5, 2.6), Ellipse(-2, 2, 2.6, 1.6)), 0),
        };

    /// <summary>A flat puddle, pale as the sky and no wider than a step.</summary>
    /// <param name="glint">The width of the light on the puddle.</param>
    static Picture Puddle(Shape shape, double glint)
    {
        var fig = new Figure(48, 20, origin: (24, 10));
        var puddle = fig.Mask(shape);
        fig.Paint(puddle, FeltSky, Base);
        fig.Paint(puddle & ~puddle.Shifted(0, 1), Path, Shade);
        fig.Paint(puddle & ~puddle.Shifted(0, -1), FeltSky, Shine);
        fig.Fill(Box(-glint * 0.5, -1, glint * 0.2, 0), FeltSky, Shine, puddle);
        return fig.Image();
    }

    static void AddLeaf(Album album, string name, Ramp ramp)
    {
        album.Add(name, () => Air.Leaf().Swapped((Leaf, ramp)));
        album.Add($"{name}-small", () => Air.SmallLeaf().Swapped((Leaf, ramp)));
        album.Add($"{name}-edge", () => Air.Bits(["32"], ramp));
    }
}
