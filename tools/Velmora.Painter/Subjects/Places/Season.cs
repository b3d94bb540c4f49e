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
    static readonly Tone[] shady = [(Plum, Shade), (Plum, Base), (Plum, Light), (Petal, Shade), (Petal, Base)];
    static readonly Tone[] wet = [(Pine, Line), (Pine, Shade), (Pine, Base), (Pine, Light), (Pine, Shine)];
    static readonly Tone[] misty = [(Pine, Line), (HallMoss, Light), (Pine, Base), (Pine, Light), (Pine, Shine)];
    static readonly Tone[] golden = [(Wood, Line), (Wood, Base), (Gold, Shade), (Gold, Base), (Gold, Light)];

    /// <summary>In spring, the variant of trees that are green, not in blossom.</summary>
    public const int Green = 3;

    /// <summary>
    /// In spring, the variant of blossoms deep in the woods. They are darker than others, but their two darkest tones
    /// still differ enough to show each tuft.
    /// </summary>
    public const int InShade = 6;

    /// <summary>All seasons, in the order in which a player meets them on his way through the Forest.</summary>
    public static readonly Season[] All =
    [
        new("blossom", needles, rosy, rosy, pale, green, fresh, pale, shady),
        new("rain", needles, wet, misty, wet, misty, wet, misty),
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

    /// <summary>Whether this variant of a tree has other leaves than usual.</summary>
    public bool Changes(int variant) => Leaves[variant % Leaves.Length] != green;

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
                    (Leaf, var step) => Colour(leaves[step]),
                    (Pine, var step) => Colour(needles[step]),
                    _ => colour,
                };
    }
}
