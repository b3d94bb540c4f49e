using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Barrels of one shape in four woods. The plants on a barrel show the dungeon's depth; a broken barrel leaves staves
/// and hoops.
/// </summary>
sealed class Barrels : ISubjects
{
    static readonly Ramp[] woods = [Wood, Plum, Stone, Soil];
    static readonly Ramp[] hoops = [Leaf, Petal, Steel, Ink];

    /// <summary>What grows or lies on the barrel at each depth: leaves, mushroom caps, chips, embers.</summary>
    static readonly Ramp[] growths = [Leaf, Sky, Steel, Ember];

    /// <summary>The growths that also glow in the dark, by depth.</summary>
    static readonly Ramp?[] glowingGrowths = [null, Sky, null, Ember];

    /// <summary>A whole stave, bent as the barrel's belly was.</summary>
    static readonly string[] stave =
    [
        "...000",
        "..0430",
        ".04320",
        ".04320",
        "043210",
        "043210",
        "043210",
        "043210",
        "043210",
        ".04320",
        ".04320",
        "..0430",
        "...000",
    ];

    static readonly string[] brokenStave =
    [
        ".0000.",
        "043320",
        "043210",
        "043210",
        "043210",
        "04320.",
        "0400..",
        ".0....",
    ];

    static readonly string[] halfHoop =
    [
        "....00000....",
        "..004433300..",
        ".04433333220.",
        "0433000002210",
        "0330.....0210",
        "020.......010",
        ".0.........0.",
    ];

    public void AddTo(Album album)
    {
        foreach (var depth in Enumerable.Range(0, Depths.Count))
        {
            var sheet = Depths.Sheet("dungeon_barrel", depth);
            album.Add($"{sheet}/{sheet}", () => Draw(depth));
            if (glowingGrowths[depth] is { } light)
                album.Add($"{sheet}/glow", () => Gloom.LightsOf(Draw(depth), light));
            album.Add($"{sheet}/stave", () => Air.Bits(stave, woods[depth]));
            album.Add($"{sheet}/stave-broken", () => Air.Bits(brokenStave, woods[depth]));
            album.Add($"{sheet}/hoop", () => Air.Bits(halfHoop, hoops[depth]));
            album.Add($"{sheet}/growth", () => Air.Bits([".000.", "04320", "03210", ".000."], growths[depth]));
        }
    }

    static Picture Draw(int depth)
    {
        var fig = Standing(44, 60, 56);
        Paint(fig, depth);
        return fig.Image();
    }

    public static void Paint(Figure fig, int depth)
    {
        var wood = woods[depth];
        var hoop = hoops[depth];
        // staves
        var body = fig.Part(
            Polygon([(-12, -32), (12, -32), (15, -20), (15, -12), (12, 0), (-12, 0), (-15, -12), (-15, -20)], 3),
            wood,
            smooth: 0
        );
        fig.Planks(body, -15, 6, right: 8);
        // hoops
        foreach (var y in new[] { -26, -10 })
        {
            fig.Paint(
                body & fig.Mask((_, j) => j >= y && j < y + 4),
                hoop,
                (x, _) =>
                    x < -5 ? Light
                    : x > 7 ? Shade
                    : Base
            );
            fig.Shade(body & fig.Mask((_, j) => Abs(j - y + 0.5) < 0.6), Line);
            fig.Paint(body & fig.Mask((_, j) => Abs(j - y - 4.5) < 0.6), wood, Line);
        }
        // the lid
        fig.Part(Ellipse(0, -32, 12, 4.4), wood, flat: Light);
        fig.Fill(Ellipse(0, -32, 9, 2.8), wood, Shade);
        PaintGrowth(fig, body, depth);
    }

    /// <summary>Paints what grows or lies on the barrel, and shows its depth.</summary>
    static void PaintGrowth(Figure fig, Area body, int depth)
    {
        switch (depth)
        {
            case Depths.Forest:
                // moss that hangs over the rim
                fig.Part(Union(Ellipse(-9, -32, 6, 3.4), Ellipse(-13, -28, 4, 5)), Leaf, contact: 1);
                break;
            case Depths.Mushrooms:
                // two mushrooms
                fig.Part(Box(3, -40, 8, -32, 1), Cream);
                fig.Part(Ellipse(5.5, -41, 8, 5.4), Sky, glossy: true, contact: 1);
                fig.Stamp(2, -44, ["WW..W", "W...."]);
                fig.Part(Box(-9, -36, -6, -32, 1), Cream);
                fig.Part(Ellipse(-7.5, -37, 5, 3.5), Sky, glossy: true, contact: 1);
                break;
            case Depths.Stone:
                // a metal face
                fig.Part(Ellipse(0, -17, 5), Steel, glossy: true);
                fig.Stamp(-2, -19, ["K..K", "....", ".KK."]);
                break;
            case Depths.Fire:
                // glowing cracks, and flames above the lid
                (double X, double Y)[][] cracks =
                [
                    [(-9, -22), (-5, -17), (-8, -13)],
                    [(4, -6), (1, -12), (6, -17)],
                ];
                foreach (var crack in cracks)
                {
                    fig.Stroke(crack, Ember, Base, 0.8, body);
                    fig.Stroke(crack[..2], Gold, Light, 0.5, body);
                }
                fig.PaintFlames(-32, (-5, 8), (2, 12), (7, 6));
                break;
        }
    }
}
