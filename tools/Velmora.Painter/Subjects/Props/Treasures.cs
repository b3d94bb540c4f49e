using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// Things that the hero collects: coins, gems, hearts, letters, and chests. Small things float just above the
/// ground.
/// </summary>
sealed class Treasures : ISubjects
{
    const int Floating = 2;

    /// <summary>Relative width of a turning coin in each picture.</summary>
    static readonly (string Name, double Wide)[] coinWidths = [("", 1), ("-2", 0.72), ("-3", 0.28), ("-4", 0.72)];

    static readonly (string Name, Ramp Metal)[] metals =
    [
        ("bronze", Ember),
        ("silver", Steel),
        ("gold", Gold),
        ("blue", Sky),
        ("rainbow", None),
    ];

    public void AddTo(Album album)
    {
        foreach (var (metal, ramp) in metals)
        foreach (var (frame, wide) in coinWidths)
            album.Add($"coin/{metal}{frame}", () => Float(Coin(ramp, wide, isBack: frame == "-4")));
        foreach (var edge in Enumerable.Range(0, 6))
            album.Add(edge == 0 ? "gem/gem" : $"gem/gem-{edge + 1}", () => Float(Gem(edge)));
        album.Add("heart/heart", () => Float(PaleRimmed(Heart())));
        album.Add("heart/gleam", Gleam);
        album.Add("letter/letter", () => Float(Letter()));
        foreach (var sheet in new[] { "coin", "gem", "heart", "letter", "chest" })
        {
            album.Add($"{sheet}/glint", () => Air.Bits(".Y.", "YWY", ".Y."));
            album.Add($"{sheet}/glint-large", () => Air.Bits("..Y..", "..Y..", "YYWYY", "..Y..", "..Y.."));
            album.Add($"{sheet}/flare", Flare);
        }
        album.Add("chest", Chest, "shut", "ajar", "open");
    }

    /// <summary>The brightest spark when something precious is taken.</summary>
    static Picture Flare() =>
        Air.Bits(
            "....Y....",
            "....Y....",
            "....W....",
            "...YWY...",
            "YYWWWWWYY",
            "...YWY...",
            "....W....",
            "....Y....",
            "....Y...."
        );

    static Picture Float(Figure fig) => fig.Image().At(12, 23 + Floating);

    // ---- coins, gems, hearts, letters

    public static Figure Coin(Ramp metal = Gold, double wide = 1, bool isBack = false)
    {
        var fig = Standing(24, 24, 23);
        if (wide == 1)
        {
            // the rim, the dent with its shadow, and a stroke in the middle
            fig.Part(Ellipse(0, -7.6, 6.1, 6.8, 2.1), Gold, flat: Shine, glossy: true);
            fig.Fill(Ellipse(1.1, -6.4, 5, 5.2), Gold, Shade);
            fig.Fill(Ellipse(0, -7.6, 4.9), Gold, Base);
            fig.Stamp(-1, -11, ["YG", "YG", "YG", "YG", "YG", "YG"]);
            fig.Finish("coin/gold");
        }
        else if (wide > 0.5)
        {
            // the rim shows on the side that comes forward
            var side = isBack ? -1 : 1;
            fig.Part(Ellipse(0, -7.6, 4.8, 6.8, 2.1), Gold, flat: Shade);
            fig.Fill(Ellipse(-side * 0.9, -7.6, 3.9, 6.4, 2.1), Gold, Light);
            fig.Fill(Ellipse(-side * 0.6, -7.6, 2.9, 4.8), Gold, Base);
            fig.Stamp(-side - 0.5, -10, ["Y", "Y", "Y", "Y", "Y"]);
        }
        else
        {
            // the coin from its edge
            fig.Part(Box(-1.5, -14, 1.5, -1, 1), Gold, flat: Base);
            fig.Fill(Box(-1, -13, 0, -2), Gold, Shine);
            fig.Fill(Box(1, -13, 2, -2), Gold, Shade);
        }
        Ramp[] rainbow = [Berry, Ember, Gold, Meadow, Sky, Violet];
        fig.Change(
            fig.Drawn,
            dot => (metal != None ? metal : rainbow[Clamp((dot.Column + dot.Row - 19) / 3, 0, 5)], dot.Step)
        );
        return fig;
    }

    /// <summary>A gem with flat, sharp-edged facets. While it turns, the edge between light and dark moves.</summary>
    public static Figure Gem(int frame = 0)
    {
        var fig = Standing(24, 24, 23);
        var stone = Polygon([(0, -14), (5.5, -8.8), (0, -0.4), (-5.6, -8.7)], 1);
        fig.Part(stone, Violet, flat: Base);
        if (frame == 0)
        {
            fig.Fill(Within(stone, Polygon([(0, -15), (-7, -8), (2, -8.9)])), Violet, Shine);
            fig.Fill(Within(stone, Polygon([(-7, -9), (0, -9), (1, 0)])), Violet, Light);
            fig.Fill(Within(stone, Polygon([(7, -9), (2, -9), (1, 1)])), Violet, Shade);
            return fig.Finish("gem/gem");
        }
        var edge = frame * 2.2 - 6.6;
        var next = edge + 5.5;
        fig.Fill(Within(stone, Polygon([(0, -15), (edge, -8.9), (next, -8.9)])), Violet, Shine);
        fig.Fill(Within(stone, Polygon([(0, 0), (edge, -8.9), (next, -8.9)])), Violet, Light);
        fig.Fill(Within(stone, Polygon([(0, 0), (next, -8.9), (next + 8, -8.9)])), Violet, Shade);
        return fig;
    }

    public static Figure Heart()
    {
        var fig = Standing(24, 24, 23);
        var shape = Union(
            Ellipse(-3, -7.6, 2.9, 3.2),
            Ellipse(2.3, -7.8, 2.6, 3),
            Polygon([(-5, -6), (5, -6), (-0.3, -1.2)], 1)
        );
        fig.Part(shape, Berry, flat: Base);
        // light from the upper left, shade at the lower right, and a glint
        fig.Fill(Within(shape, Ellipse(-4, -9, 3, 2.6)), Berry, Light);
        fig.Fill(Within(shape, Tube((6, -6.5, 1.6), (0, 0, 1.6))), Berry, Shade);
        fig.Stamp(-4, -10, ["SS", "S."], new() { ['S'] = (Berry, Shine) });
        return fig.Finish("heart/heart");
    }

    /// <summary>Rings a figure with light, so that it is seen on any ground, also on one of its own colour.</summary>
    static Figure PaleRimmed(Figure fig)
    {
        fig.Paint(fig.Drawn.Beside() & ~fig.Drawn, Cream, Shine);
        return fig;
    }

    /// <summary>
    /// The light behind a floating heart, which gets weaker in three rings. The heart's shadow lies on it, because light
    /// over the shadow would wash it out.
    /// </summary>
    static Picture Gleam()
    {
        const int Reach = 18;
        const int Ground = Reach + 7 + Floating;
        return new Picture(
            2 * Reach,
            2 * Reach,
            (x, y) =>
                Hypot((x + 0.5 - Reach) / 8, (y + 0.5 - Ground) / 4) < 1
                    ? Canvas.Shadow
                    : Hypot(x + 0.5 - Reach, y + 0.5 - Reach) switch
                    {
                        < 11 => Colour(Gold, Shine, 150),
                        < 14.5 => Colour(Gold, Light, 120),
                        < Reach => Colour(Gold, Light, 60),
                        _ => Rgba.Clear,
                    }
        ).At(Reach, Ground);
    }

    /// <summary>A letter, sealed with a paw.</summary>
    static Figure Letter()
    {
        var fig = Standing(24, 24, 23);
        fig.Part(Box(-9, -14, 9, -1, 1.5), Cream, flat: Light);
        // a shadow below, and the folds of the flap
        fig.Fill(Box(-9, -3, 9, -1), Cream, Base);
        fig.Fill(Tube((-9, -13, 0.6), (0, -7, 0.6)), Cream, Shade);
        fig.Fill(Tube((9, -13, 0.6), (0, -7, 0.6)), Cream, Shade);
        // the seal
        fig.Part(Ellipse(0, -6.5, 3.2, 3), Berry, flat: Base);
        fig.Stamp(-2, -9, ["R.R.", "....", ".RR.", ".RR."]);
        return fig;
    }

    // ---- chest

    /// <summary>A chest of two halves, each a row of planks that get darker downwards, with golden bands.</summary>
    public static Picture Chest(string pose)
    {
        var fig = Standing(48, 56, 47);
        if (pose == "open")
        {
            PaintOpenLid(fig);
            // the lower half
            fig.Part(Box(-14, -13, 14, -1, 1), Wood, flat: Base);
            PaintPlanks(fig, -13, Lower);
            PaintBands(fig, -13);
            return fig.Image();
        }
        var lid = pose == "shut" ? -26 : -30;
        if (pose == "ajar")
        {
            // Light falls out of the gap.
            fig.Part(Box(-13, -18, 13, -10, 1), Gold, flat: Shine);
            fig.Part(Box(-14, lid, 14, lid + 12, 1), Wood, flat: Base);
        }
        fig.Part(Box(-14, pose == "shut" ? lid : -13, 14, -1, 1), Wood, flat: Base);
        PaintPlanks(fig, lid, Upper);
        PaintPlanks(fig, -13, Lower);
        if (pose == "shut")
            fig.Fill(Box(-14, -14, 14, -13), Wood, Line);
        PaintBands(fig, lid, -13);
        PaintLock(fig, lid + 8);
        return pose == "shut" ? fig.Finish("chest/shut").Image() : fig.Image();
    }

    /// <summary>Steps of the planks, row by row.</summary>
    const string Upper = "343332222211";

    /// <inheritdoc cref="Upper"/>
    const string Lower = "333222122211";

    /// <summary>Paints the open lid at the back, seen from inside, and the empty cushion.</summary>
    static void PaintOpenLid(Figure fig)
    {
        var lid = fig.Part(
            Polygon([(-14, -18), (-14, -30), (-11, -34), (11, -34), (14, -30), (14, -18)], 1),
            Wood,
            flat: Base
        );
        // the dark inside, a board, the upper edge
        fig.Fill(Polygon([(-11, -18), (-11, -29), (-9, -31), (9, -31), (11, -29), (11, -18)]), Wood, Line, lid);
        fig.Fill(Box(-10, -25, 10, -24), Wood, Shade, lid);
        fig.Fill(Box(-14, -34, 14, -33), Wood, Light, lid);
        // the ends of the golden bands
        foreach (var x in new[] { -11, 8 })
        {
            fig.Fill(Box(x, -34, x + 4, -31), Gold, Base);
            fig.Fill(Box(x, -34, x + 1, -31), Gold, Light);
            fig.Fill(Box(x, -35, x + 4, -34), Gold, Line);
        }
        // the rim of the lower half, and the cushion
        fig.Part(Box(-14, -20, 14, -12, 1), Wood, flat: Base);
        fig.Fill(Box(-12, -19, 12, -13), Wood, Line);
        fig.Part(Ellipse(0, -15.5, 10.5, 3.6, 2.4), Berry, clip: Above(-13));
    }

    /// <param name="steps">The planks' steps, from the upper row to the lowest.</param>
    static void PaintPlanks(Figure fig, int top, string steps)
    {
        for (var row = 0; row < steps.Length; row++)
            fig.Fill(Box(-14, top + row, 14, top + row + 1), Wood, steps[row] - '0');
        // the right side is in the shade
        foreach (var (x, step) in new[] { (12, Base), (13, Shade) })
            fig.Fill(Box(x, top, x + 1, top + 12), Wood, step, only: fig.Mask(dot => dot.Step > Shade));
    }

    static void PaintBands(Figure fig, params int[] tops)
    {
        foreach (var x in new[] { -11, 8 })
        foreach (var top in tops)
        {
            // a band with light above, shade below, and a line at both ends
            fig.Fill(Box(x, top - 1, x + 4, top + 13), Gold, Base);
            fig.Fill(Box(x, top, x + 1, top + 12), Gold, Light);
            fig.Fill(Box(x, top, x + 3, top + 3), Gold, Shine);
            fig.Fill(Box(x, top + 10, x + 4, top + 12), Gold, Shade);
            fig.Fill(Box(x + 3, top, x + 4, top + 12), Gold, Shade);
            fig.Fill(Box(x, top - 1, x + 4, top), Gold, Line);
            fig.Fill(Box(x, top + 12, x + 4, top + 13), Gold, Line);
        }
    }

    static void PaintLock(Figure fig, int top)
    {
        // a frame, the plate with its light and dark edges, the keyhole
        fig.Fill(Box(-5, top, 5, top + 11), Wood, Line);
        fig.Fill(Box(-4, top + 1, 4, top + 10), Gold, Base);
        fig.Fill(Box(-4, top + 2, -3, top + 10), Gold, Light);
        fig.Fill(Box(-4, top + 1, 4, top + 2), Gold, Shine);
        fig.Fill(Union(Box(3, top + 2, 4, top + 10), Box(-4, top + 9, 4, top + 10)), Gold, Shade);
        fig.Stamp(-1, top + 4, ["KK", "KK", "KK", "K."]);
    }
}
