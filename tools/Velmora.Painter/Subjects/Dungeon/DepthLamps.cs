using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The lamps of the four depths: a lantern of glowing moss, a mushroom, a cold flame and hot crystals. The shining part
/// has pictures of its own, which hang over the pole; the lantern swings.
/// </summary>
sealed class DepthLamps : ISubjects
{
    /// <param name="PaintGlow">
    /// Paints the lamp's shining part in one of two pictures. (0, 0) is the hook from which a lantern hangs.
    /// </param>
    readonly record struct Lamp(Ramp Light, Action<Figure> PaintPole, Action<Figure, bool> PaintGlow);

    /// <summary>How high above its foot a lamp's light hangs, in pixels.</summary>
    public const int HookHeight = 44;

    static readonly Lamp[] lamps =
    [
        new(Gold, PaintBranch, PaintMossLantern),
        new(Sky, PaintMushrooms, PaintSpores),
        new(Sky, PaintBowl, PaintColdFlame),
        new(Ember, PaintCrystals, PaintSparks),
    ];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("light_pole", (_, depth) => Pole(depth), "pole");
        album.AddForEachDepth("light_pole", Shining, "lamp", "lamp-2");
        album.AddForEachDepth("light_pole", (_, depth) => Air.Bits([".3.", "343", ".3."], lamps[depth].Light), "spark");
        album.AddForEachDepth("light_pole", (_, depth) => Air.Bits(["33", "32"], lamps[depth].Light), "spark-small");
    }

    static Picture Pole(int depth)
    {
        var fig = Standing(48, 70, 66);
        PaintPole(fig, depth);
        return fig.Image();
    }

    public static void PaintPole(Figure fig, int depth) => lamps[depth].PaintPole(fig);

    /// <summary>
    /// The lamp's shining part. Its pivot is the hook from which the lantern hangs.
    /// </summary>
    static Picture Shining(string name, int depth)
    {
        var fig = Standing(32, 34, 12);
        PaintGlow(fig, depth, isSecond: name == "lamp-2");
        return fig.Image();
    }

    /// <inheritdoc cref="Lamp.PaintGlow"/>
    public static void PaintGlow(Figure fig, int depth, bool isSecond) => lamps[depth].PaintGlow(fig, isSecond);

    // ---- a lantern of glowing moss

    /// <summary>Paints a crooked branch with a side shoot.</summary>
    static void PaintBranch(Figure fig)
    {
        fig.Part(Tube((-11, -2, 3), (-7, -12, 3), (-1, -24, 2.6), (-5, -38, 2.2), (2, -46, 1.8)), Wood);
        fig.Part(Tube((-2, -14, 2), (5, -2, 2.6)), Wood);
    }

    static void PaintMossLantern(Figure fig, bool isSecond)
    {
        // the wire, the jar of moss, and its wooden lid
        fig.Stroke([(0, -1), (0, 3)], Steel, Shade, 0.7);
        fig.Part(Box(-5, 3, 5, 16, 3), Leaf, flat: Light, glossy: true);
        fig.Fill(Box(-3, 5, 3, 14), Gold, Light);
        fig.Stamp(-2, 6, isSecond ? ["..W", ".W.", "...", "W.."] : ["W..", "...", "..W", ".W."]);
        fig.Part(Box(-5, 1, 5, 4, 1), Wood, contact: 1);
    }

    // ---- a mushroom

    static void PaintMushrooms(Figure fig)
    {
        // the large one with dots on its cap
        fig.Part(Tube((-1, -2, 4), (1, -16, 3), (0, -30, 3)), Cream);
        fig.Part(Ellipse(0, -34, 14, 11), Sky, clip: Above(-30), glossy: true, contact: 2);
        fig.Part(Ellipse(0, -30, 13, 3), Water, flat: Shine);
        foreach (var (x, y) in new[] { (-7, -39), (2, -42), (7, -36) })
            fig.Stamp(x, y, ["WW", "WW"]);
        // the small one beside it
        fig.Part(Tube((7, -2, 2), (8, -10, 1.6)), Cream);
        fig.Part(Ellipse(8, -12, 6, 4.4), Sky, glossy: true, contact: 1);
    }

    /// <summary>Paints spores that glow under the mushroom's cap.</summary>
    static void PaintSpores(Figure fig, bool isSecond)
    {
        foreach (var (x, y) in isSecond ? new[] { (-7, 17), (0, 20), (6, 16) } : [(-6, 19), (2, 17), (7, 20)])
            fig.Fill(Ellipse(x, y, 1.1), Water, Shine);
    }

    // ---- a cold flame

    /// <summary>Paints a column on its foot, with a bowl for the flame.</summary>
    static void PaintBowl(Figure fig)
    {
        fig.Part(Box(-3, -28, 3, -3, 1), Stone);
        fig.Part(Polygon([(-9, -5), (9, -5), (11, 0), (-11, 0)], 1), Stone, contact: 1);
        fig.Part(Polygon([(-12, -37), (12, -37), (7, -27), (-7, -27)], 2), Steel, glossy: true, contact: 1);
    }

    /// <summary>Paints two tongues of a flame around its white core.</summary>
    static void PaintColdFlame(Figure fig, bool isSecond)
    {
        var lean = isSecond ? -1.5 : 0;
        fig.Part(Tube((-4, 5, 5), (-5 + lean, -2, 2)), Sky, flat: Base);
        fig.Part(Tube((2, 4, 6), (3 - lean, -9, 1.6)), Sky, flat: Light);
        fig.Fill(Tube((1, 5, 3), (2 - lean * 0.5, -2, 1)), White);
    }

    // ---- hot crystals

    /// <summary>Paints a black rock with a glowing crack, from which the crystals grow.</summary>
    static void PaintCrystals(Figure fig)
    {
        fig.Part(Polygon([(-10, -12), (-4, -20), (7, -18), (12, -4), (8, 0), (-11, 0)], 3), Ink);
        PaintCrystal(fig, (-4, -14), (-10, -34));
        PaintCrystal(fig, (1, -14), (1, -46));
        PaintCrystal(fig, (5, -12), (12, -32));
        fig.Stroke([(-7, -6), (0, -9), (6, -5)], Ember, Base, 0.8);
    }

    static void PaintCrystal(Figure fig, (double X, double Y) foot, (double X, double Y) tip)
    {
        fig.Part(
            Polygon(
                [
                    (foot.X - 3.6, foot.Y),
                    (tip.X - 2.6, tip.Y + 6),
                    tip,
                    (tip.X + 2.6, tip.Y + 6),
                    (foot.X + 3.6, foot.Y),
                ],
                2
            ),
            Ember,
            glossy: true
        );
        fig.Stroke([(foot.X - 1, foot.Y - 3), (tip.X - 1, tip.Y + 7)], Gold, Light, 0.8);
    }

    /// <summary>Paints sparks between the crystals.</summary>
    static void PaintSparks(Figure fig, bool isSecond)
    {
        foreach (var (x, y) in isSecond ? new[] { (-6, 2), (3, -8), (8, 6) } : [(-3, -4), (6, -2), (-9, 6)])
            fig.Stamp(x, y, ["y", "Y"]);
    }
}
