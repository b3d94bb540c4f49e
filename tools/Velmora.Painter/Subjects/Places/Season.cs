namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// What a season makes of leaves. Neighbours differ, so each variant of a tree has tones of its own, from line to shine.
/// </summary>
/// <param name="Name">Ends the names of its pictures.</param>
/// <param name="Needles">The same for firs.</param>
readonly record struct Season(string Name, Tone[] Needles, params Tone[][] Leaves)
{
    static readonly Tone[] needles = [(Pine, 0), (Pine, 1), (Pine, 2), (Pine, 3), (Pine, 4)];
    static readonly Tone[] snowy = [(Leaf, 0), (Leaf, 1), (Steel, 3), (Steel, 4), (White, 0)];
    static readonly Tone[] green = [(Leaf, 0), (Leaf, 1), (Leaf, 2), (Leaf, 3), (Leaf, 4)];
    static readonly Tone[] fresh = [(Leaf, 0), (Leaf, 2), (Meadow, 1), (Meadow, 3), (Meadow, 4)];
    static readonly Tone[] rosy = [(Petal, 0), (Petal, 1), (Petal, 2), (Petal, 3), (Petal, 4)];
    static readonly Tone[] pale = [(Petal, 0), (Petal, 1), (Petal, 3), (Petal, 4), (Cream, 4)];
    static readonly Tone[] golden = [(Wood, 0), (Wood, 2), (Gold, 1), (Gold, 2), (Gold, 3)];

    /// <summary>As the Forest's traveller meets them.</summary>
    public static readonly Season[] All =
    [
        new("blossom", needles, rosy, rosy, pale, green, fresh, pale),
        new(
            "rain",
            needles,
            [(Steel, 0), (Pine, 1), (Pine, 2), (Pine, 3), (Pine, 4)],
            [(Steel, 0), (HallMoss, 3), (Pine, 2), (Pine, 3), (Pine, 4)],
            [(Steel, 0), (HallTeal, 2), (Pine, 2), (Pine, 3), (Pine, 4)],
            [(Steel, 0), (HallMoss, 2), (HallMoss, 4), (Pine, 3), (Pine, 4)],
            [(Steel, 0), (HallMoss, 2), (Pine, 2), (Pine, 3), (Pine, 4)],
            [(Steel, 0), (HallMoss, 4), (Pine, 3), (Pine, 4), (FeltMint, 2)]
        ),
        new(
            "harvest",
            needles,
            [(Leaf, 0), (FeltLeaf, 0), (Gold, 1), (Gold, 2), (Gold, 3)],
            [(Leaf, 0), (Leaf, 1), (Leaf, 3), (Meadow, 3), (Meadow, 4)],
            [(Leaf, 0), (FeltLeaf, 0), (Gold, 2), (Gold, 3), (Gold, 4)],
            [(Leaf, 0), (FeltLeaf, 0), (Leaf, 3), (Gold, 2), (Gold, 3)],
            [(Leaf, 0), (Leaf, 1), (Leaf, 3), (Meadow, 3), (Meadow, 4)],
            [(Leaf, 0), (Gold, 1), (Gold, 2), (Gold, 3), (Gold, 4)]
        ),
        new(
            "autumn",
            needles,
            [(Wood, 0), (Wood, 1), (Ember, 1), (Ember, 2), (Ember, 3)],
            golden,
            [(Wood, 0), (Wood, 1), (Wood, 2), (Gold, 1), (Gold, 2)],
            [(Wood, 0), (Wood, 1), (Ember, 1), (Gold, 1), (Gold, 2)],
            golden,
            [(Wood, 0), (Gold, 1), (Gold, 2), (Gold, 3), (Gold, 4)]
        ),
        new("christmas", [(Pine, 0), (Pine, 1), (Pine, 2), (Steel, 4), (White, 0)], snowy),
        new(
            "evening",
            [(Stage, 0), (HallTeal, 1), (HallTeal, 2), (HallTeal, 3), (HallTeal, 4)],
            [(Stage, 0), (Plum, 1), (Plum, 2), (Ember, 1), (Ember, 2)],
            [(Stage, 0), (HallViolet, 1), (Plum, 2), (Petal, 1), (Ember, 3)],
            [(Stage, 0), (Stage, 1), (HallViolet, 2), (Plum, 3), (Ember, 2)],
            [(Stage, 0), (Plum, 1), (HallViolet, 3), (Petal, 1), (Ember, 3)],
            [(Stage, 0), (Stage, 1), (Plum, 2), (Ember, 1), (Ember, 2)],
            [(Stage, 0), (Plum, 2), (Petal, 1), (Ember, 2), (Ember, 3)]
        ),
    ];

    /// <summary>A tree in this season's colours.</summary>
    public Picture Wear(Picture tree, int variant)
    {
        var (needles, leaves) = (Needles, Leaves[variant % Leaves.Length]);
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

/// <summary>The Forest's single trees all year round, and what the seasons have in the air.</summary>
sealed class SeasonsTrees : ISubjects
{
    const int YoungTrees = 5;

    public void AddTo(Album album)
    {
        foreach (var season in Season.All)
        {
            for (var k = 0; k < YoungTrees; k++)
            {
                var variant = k;
                album.Add(
                    $"young_tree/{variant}-{season.Name}",
                    () => season.Wear(album[$"young_tree/{variant}"], variant)
                );
            }
            album.Add($"forest_tree/leaf-{season.Name}", () => season.Wear(album["forest_tree/leaf"], 1));
            album.Add(
                $"forest_tree/blossom-{season.Name}",
                () => season.Wear(album["forest_tree/blossom"].Swapped((Petal, Leaf)), 0)
            );
        }
        foreach (var (name, ramp) in new[] { ("ember", Ember), ("gold", Gold) })
            AddLeaf(album, $"air_autumn/{name}", ramp);
        foreach (var name in new[] { "green", "gold" })
            AddLeaf(album, $"air_harvest/{name}", name == "gold" ? Gold : Meadow);
        AddLeaf(album, "air_blossom/petal", Petal);
        album.Add(
            "air_rain/drop",
            () => Air.Bits(["....4", "...44", "...4.", "..44.", "..4..", ".44..", ".4...", "44..."], Water)
        );
        album.Add("air_rain/splash", () => Air.Bits([".4.", "4.4"], Water));
        album.Add("air_rain/ring", () => Air.Bits([".444.", "4...4", ".444."], Water));
        album.Add("air_rain/ring-wide", () => Air.Bits(["..4444..", "4......4", "..4444.."], Water));
        album.Add("air_evening/light", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.Add("air_evening/light-small", () => Air.Bits("Y"));
        album.Add("air_evening/light-dim", () => Air.Bits("y"));
        for (var k = 0; k < 3; k++)
        {
            var variant = k;
            album.Add($"ground/dry-{variant}-rain", () => Puddle(variant));
        }
    }

    /// <summary>On a path: flat, pale as the sky, and no wider than a step.</summary>
    static Picture Puddle(int variant)
    {
        var fig = new Figure(32, 16, origin: (16, 8));
        var (wide, high) = (new[] { 13, 10, 8 }[variant], new[] { 5, 4.4, 3.6 }[variant]);
        var puddle = fig.Mask(Union(Ellipse(-1, 0, wide, high), Ellipse(wide * 0.5, 1, wide * 0.6, high * 0.8)));
        fig.Paint(puddle, FeltSky, 2);
        fig.Paint(puddle & ~puddle.Shifted(0, 1), Path, 1);
        fig.Paint(puddle & ~puddle.Shifted(0, -1), FeltSky, 4);
        fig.Fill(Box(-wide * 0.5, -1, wide * 0.2, 0), FeltSky, 4, puddle);
        return fig.Image().Trimmed();
    }

    static void AddLeaf(Album album, string name, Ramp ramp)
    {
        album.Add(name, () => Air.Leaf().Swapped((Leaf, ramp)));
        album.Add($"{name}-small", () => Air.SmallLeaf().Swapped((Leaf, ramp)));
        album.Add($"{name}-edge", () => Air.Bits(["32"], ramp));
    }
}
