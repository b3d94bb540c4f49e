namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>The materials of one depth's gates, and the plants, crystals or flames on them.</summary>
/// <param name="Wings">The ramp of the two wings.</param>
/// <param name="Glow">The light that falls out of the next room.</param>
/// <param name="PostLight">The light of the posts, if they shine.</param>
/// <param name="PaintMark">Paints the depth's mark on the lock, with its middle at x, y.</param>
sealed record GateLook(
    Ramp Frame,
    Ramp Wings,
    Ramp Glow,
    Action<Figure> PaintOnArch,
    Action<Figure> PaintOnPost,
    Action<Figure, double, double> PaintMark,
    Ramp? PostLight = null
)
{
    /// <summary>The gates' looks, by depth.</summary>
    public static readonly GateLook[] All =
    [
        new(Wood, Wood, Leaf, PaintLeavesOnArch, PaintLeavesOnPost, PaintLeaf),
        new(Violet, Violet, Petal, PaintMushroomsOnArch, PaintMushroomOnPost, PaintMushroom),
        new(Stone, Soil, Steel, PaintCrystalOnArch, PaintCrystalOnPost, PaintStone, PostLight: Sky),
        new(Ink, Soil, Ember, PaintFlamesOnArch, PaintFlamesOnPost, PaintFlame, PostLight: Ember),
    ];

    // ---- leaves, at the first depth

    static void PaintLeavesOnArch(Figure fig)
    {
        fig.Part(Union(Ellipse(-17, -52, 9, 5), Ellipse(-8, -56, 9, 4.6), Ellipse(-23, -45, 5, 6)), Leaf, contact: 2);
        fig.Part(Union(Ellipse(19, -50, 7, 4.6), Ellipse(23, -44, 4, 6)), Leaf, contact: 2);
    }

    static void PaintLeavesOnPost(Figure fig) =>
        fig.Part(Union(Ellipse(-3, -25, 9, 4.4), Ellipse(5, -27, 7, 4), Ellipse(9, -22, 4, 5)), Leaf, contact: 2);

    static void PaintLeaf(Figure fig, double x, double y) => fig.Fill(Ellipse(x, y, 3, 4, turn: 40), Leaf, Light);

    // ---- mushrooms, at the second depth

    static void PaintMushroomsOnArch(Figure fig)
    {
        foreach (var (x, y, radius) in new[] { (-19, -50, 7.0), (18, -53, 8), (25, -42, 5) })
        {
            fig.Part(Box(x - 1.6, y, x + 1.6, y + 5, 1), Cream);
            fig.Part(Ellipse(x, y, radius, radius * 0.66), Berry, contact: 1);
            fig.Stamp(x - 2, y - 3, ["w..w"], new() { ['w'] = (Cream, Shine) });
        }
    }

    static void PaintMushroomOnPost(Figure fig)
    {
        fig.Part(Box(-2.5, -28, 2.5, -23, 1), Cream);
        fig.Part(Ellipse(0, -30, 8, 5.4), Berry, glossy: true, contact: 1);
        fig.Stamp(-4, -33, ["ww..w", "w...."], new() { ['w'] = (Cream, Shine) });
    }

    static void PaintMushroom(Figure fig, double x, double y)
    {
        fig.Fill(Ellipse(x, y - 1, 4, 2.8), Petal, Light);
        fig.Fill(Box(x - 1, y, x + 1, y + 4), Cream, Light);
    }

    // ---- crystals, at the third depth

    static void PaintCrystalOnArch(Figure fig)
    {
        var keystone = Polygon([(-5, -60), (5, -60), (6, -52), (0, -46), (-6, -52)], 1.5);
        fig.Part(keystone, Sky, glossy: true, contact: 2);
    }

    static void PaintCrystalOnPost(Figure fig) =>
        fig.Part(Polygon([(0, -38), (5, -31), (0, -24), (-5, -31)], 1.5), Sky, glossy: true, contact: 1);

    static void PaintStone(Figure fig, double x, double y) => fig.Fill(Box(x - 3, y - 3, x + 3, y + 3), Steel, Shine);

    // ---- flames, at the fourth depth

    static void PaintFlamesOnArch(Figure fig)
    {
        foreach (var x in new[] { -18, 0, 18 })
            fig.Part(Tube((x, -54 + Abs(x) * 0.4, 3.4), (x * 1.15, -63 + Abs(x) * 0.5, 1)), Ember, contact: 1);
    }

    static void PaintFlamesOnPost(Figure fig) => fig.PaintFlames(-24, (-5, 7), (0, 13), (5, 8));

    static void PaintFlame(Figure fig, double x, double y) =>
        fig.Fill(Tube((x, y + 2, 2.8), (x, y - 4, 1)), Gold, Light);
}
