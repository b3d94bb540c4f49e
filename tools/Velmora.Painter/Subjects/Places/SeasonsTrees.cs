namespace Velmora.Painter.Subjects.Places;

/// <summary>The Forest's single trees in all seasons, and small things that belong to a season.</summary>
sealed class SeasonsTrees : ISubjects
{
    const int YoungTrees = 5;

    /// <summary>The colours of the leaves that lie on the ground in a season.</summary>
    static readonly (string Season, Ramp[] Ramps)[] fallen =
    [
        ("blossom", [Petal]),
        ("harvest", [Gold, Straw]),
        ("autumn", [Gold, Straw, Wood]),
    ];

    public void AddTo(Album album)
    {
        foreach (var season in Season.All)
        {
            foreach (var variant in Enumerable.Range(0, YoungTrees).Where(season.Changes))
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
        foreach (var (name, ramp) in new[] { ("green", Meadow), ("gold", Gold) })
            AddLeaf(album, $"air_harvest/{name}", ramp);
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

    /// <summary>Adds a flying leaf in three pictures: whole, small, and seen from its edge.</summary>
    static void AddLeaf(Album album, string name, Ramp ramp)
    {
        album.Add(name, () => Air.Leaf().Swapped((Leaf, ramp)));
        album.Add($"{name}-small", () => Air.SmallLeaf().Swapped((Leaf, ramp)));
        album.Add($"{name}-edge", () => Air.Bits(["32"], ramp));
    }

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

    static Picture Puddle(double wide, double high) =>
        Puddle(Union(Ellipse(-1, 0, wide, high), Ellipse(wide * 0.5, 1, wide * 0.6, high * 0.8)), wide).Trimmed();

    /// <summary>
    /// A puddle on a path. The three kinds lie at different places of their cells, one of them half on the grass,
    /// because equal ones in the middle of a long path look like stepping stones.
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
}
