using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>Things that the hero collects: coins, gems, hearts and letters. They float just above the ground.</summary>
sealed class Treasures : ISubjects
{
    /// <summary>How many pixels a treasure floats above the ground.</summary>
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
        foreach (var sheet in new[] { "coin", "gem", "heart", "letter" })
            AddSparkle(album, sheet);
    }

    /// <summary>Adds the sparks that fly when somebody takes a treasure.</summary>
    public static void AddSparkle(Album album, string sheet)
    {
        album.AddGlints(sheet);
        album.Add($"{sheet}/flare", Flare);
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
    /// The light behind a floating heart, which gets weaker in three rings. The heart's shadow lies on it, because
    /// light over the shadow would wash it out.
    /// </summary>
    static Picture Gleam()
    {
        const int reach = 18;
        const int ground = reach + 7 + Floating;
        return new Picture(
            2 * reach,
            2 * reach,
            (x, y) =>
                Hypot((x + 0.5 - reach) / 8, (y + 0.5 - ground) / 4) < 1
                    ? Canvas.Shadow
                    : Hypot(x + 0.5 - reach, y + 0.5 - reach) switch
                    {
                        < 11 => Colour(Gold, Shine, 150),
                        < 14.5 => Colour(Gold, Light, 120),
                        < reach => Colour(Gold, Light, 60),
                        _ => Rgba.Clear,
                    }
        ).At(reach, ground);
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
}
