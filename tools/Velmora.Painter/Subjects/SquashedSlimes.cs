namespace Velmora.Painter.Subjects;

/// <summary>
/// A beaten slime: it is squashed flat, splashes and seeps away. A blue slime's sprout whirls down beside it, and a red
/// slime's horns get stuck in the grass. Both lie where a hero who has stepped into the slime's place doesn't hide
/// them.
/// </summary>
sealed class SquashedSlimes : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var isBlue in new[] { true, false })
        {
            Add("sag", () => Squashed(isBlue, 19.5, 20, PaintGivingIn));
            Add("flat", () => Squashed(isBlue, 23, 13, PaintSurprise));
            Add("splash", () => Burst(isBlue, 23, 9, Crown, sprout: (9, -29), horn: (20, -23)));
            Add("puddle", () => Burst(isBlue, 22, 7.6, Bays(22), sprout: (19, -35), horn: (27, -24), side: -1));
            Add("puddle-small", () => Burst(isBlue, 18, 6.4, Bays(18), sprout: (25, -18), horn: (29, -12)));
            Add("puddle-last", () => Burst(isBlue, 11, 5, Bays(11), sprout: (27, 0), horn: (29, 0)));

            void Add(string pose, Func<Picture> draw) => album.Add($"{(isBlue ? "blue" : "red")}_slime/{pose}", draw);
        }
    }

    static Ramp Jelly(bool isBlue) => isBlue ? Sky : Berry;

    /// <summary>A slime that is still whole, with its sprout or its horns on its head.</summary>
    /// <param name="half">Half the slime's width.</param>
    static Picture Squashed(bool isBlue, double half, double high, Action<Figure, Ramp> paintFace)
    {
        var fig = Standing(80, 56, 55);
        if (!isBlue)
            foreach (var side in Sides)
                PaintHorn(fig, side * (half - 7), 3 - high, side, lean: 5);
        PaintJelly(fig, half, high, Jelly(isBlue));
        paintFace(fig, Jelly(isBlue));
        if (isBlue)
            Slimes.Sprout(fig, 0, -high);
        return fig.Image();
    }

    /// <summary>A slime that has burst. Its sprout or its horns fly away from it.</summary>
    /// <param name="half">Half the width of what is left of the slime.</param>
    /// <param name="horn">The place of the right horn.</param>
    /// <param name="side">The side on which the sprout's larger leaf is, because the sprout whirls.</param>
    static Picture Burst(
        bool isBlue,
        double half,
        double high,
        Shape[] spurts,
        (double X, double Y) sprout,
        (double X, double Y) horn,
        int side = 1
    )
    {
        var fig = Standing(80, 56, 55);
        PaintJelly(fig, half, high, Jelly(isBlue), spurts);
        if (isBlue)
            Slimes.Sprout(fig, sprout.X, sprout.Y, side);
        else
            foreach (var way in Sides)
                PaintHorn(fig, way * horn.X, horn.Y, way, lean: 2);
        return fig.Image();
    }

    /// <summary>Shapes of the jelly that splashes to both sides.</summary>
    static Shape[] Crown =>
        [
            Both((12, -4, 3.4), (19, -9, 2.6), (23.5, -15, 1.7)),
            Both((4, -5, 3), (8, -11, 2.2), (10, -15.5, 1.4)),
            Mirrored(Ellipse(27, -20, 1.9)),
            Ellipse(27, -20, 1.9),
        ];

    /// <summary>Bays in the puddle's rim, which make it less round.</summary>
    static Shape[] Bays(double half) =>
        [
            Ellipse(-half * 0.72, -2.2, half * 0.42, 2.2),
            Ellipse(half * 0.5, -1.6, half * 0.46, 2),
            Ellipse(half * 1.02, -4, 3, 1.8),
        ];

    static Shape Both(params (double X, double Y, double Radius)[] points) =>
        Union(Tube(points), Mirrored(Tube(points)));

    static void PaintJelly(Figure fig, double half, double high, Ramp ramp, params Shape[] spurts)
    {
        var body = Union([Ellipse(0, -high / 2, half, high / 2, 2.3), .. spurts]);
        fig.Part(body, ramp, flat: Shade, seam: Seam.None);
        fig.Fill(Within(body, Ellipse(-1.5, -high * 0.64, half - 1.5, high * 0.38)), ramp, Base);
        foreach (var spurt in spurts)
            fig.Fill(Within(Moved(spurt, -0.8, -0.8), spurt), ramp, Base);
        fig.Fill(Within(body, Ellipse(-half * 0.2, -high * 0.74, half * 0.62, high * 0.2)), ramp, Light);
        fig.Stamp(-half * 0.72, -high * 0.82, ["WWS"], new() { ['S'] = (ramp, Shine) });
    }

    static void PaintSurprise(Figure fig, Ramp ramp)
    {
        fig.Stamp(-13, -9, ["KK..", ".KK.", "..KK", ".KK.", "KK.."]);
        fig.Stamp(9, -9, ["..KK", ".KK.", "KK..", ".KK.", "..KK"]);
        fig.Stamp(-3, -5, ["LL..LL", "..LL.."], new() { ['L'] = (ramp, Line) });
    }

    /// <summary>Paints the face of a slime that feels its end coming: drooping lids and a wobbly mouth.</summary>
    static void PaintGivingIn(Figure fig, Ramp ramp)
    {
        fig.Stamp(-11, -13, ["...KK", ".KKK.", "KK..."]);
        fig.Stamp(6, -13, ["KK...", ".KKK.", "...KK"]);
        fig.Stamp(-4, -8, [".LL.LL.", "LL.LL.L"], new() { ['L'] = (ramp, Line) });
    }

    static void PaintHorn(Figure fig, double x, double y, int side, double lean) =>
        fig.Part(
            Polygon([(x - 3, y), (x + side * lean - 0.3, y - 7.5), (x + side * lean + 0.3, y - 7.5), (x + 3, y)], 1),
            Berry,
            light: 0.2
        );
}
