using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// The lamps of the four depths: a lantern of glowing moss, a mushroom, a cold flame and hot crystals. The shining part
/// has pictures of its own, which hang over the pole; the lantern swings.
/// </summary>
sealed class DepthLamps : ISubjects
{
    static readonly Ramp[] lights = [Gold, Sky, Sky, Ember];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("light_pole", (_, depth) => Pole(depth), "pole");
        album.AddForEachDepth("light_pole", Shining, "lamp", "lamp-2");
        album.AddForEachDepth("light_pole", (_, depth) => Air.Bits([".3.", "343", ".3."], lights[depth]), "spark");
        album.AddForEachDepth("light_pole", (_, depth) => Air.Bits(["33", "32"], lights[depth]), "spark-small");
    }

    static Picture Pole(int depth)
    {
        var fig = Standing(48, 70, 66);
        Pole(fig, depth);
        return fig.Image();
    }

    public static void Pole(Figure fig, int depth)
    {
        switch (depth)
        {
            case 0:
                // a crooked branch with a side shoot
                fig.Part(Tube((-11, -2, 3), (-7, -12, 3), (-1, -24, 2.6), (-5, -38, 2.2), (2, -46, 1.8)), Wood);
                fig.Part(Tube((-2, -14, 2), (5, -2, 2.6)), Wood);
                break;
            case 1:
                // a large mushroom with dots on its cap
                fig.Part(Tube((-1, -2, 4), (1, -16, 3), (0, -30, 3)), Cream);
                fig.Part(Ellipse(0, -34, 14, 11), Sky, clip: Above(-30), glossy: true, contact: 2);
                fig.Part(Ellipse(0, -30, 13, 3), Water, flat: Shine);
                foreach (var (x, y) in new[] { (-7, -39), (2, -42), (7, -36) })
                    fig.Stamp(x, y, ["WW", "WW"]);
                // a small mushroom beside it
                fig.Part(Tube((7, -2, 2), (8, -10, 1.6)), Cream);
                fig.Part(Ellipse(8, -12, 6, 4.4), Sky, glossy: true, contact: 1);
                break;
            case 2:
                // a column on its foot, with a bowl for the flame
                fig.Part(Box(-3, -28, 3, -3, 1), Stone);
                fig.Part(Polygon([(-9, -5), (9, -5), (11, 0), (-11, 0)], 1), Stone, contact: 1);
                fig.Part(Polygon([(-12, -37), (12, -37), (7, -27), (-7, -27)], 2), Steel, glossy: true, contact: 1);
                break;
            case 3:
                // a black rock, from which the crystals grow
                fig.Part(Polygon([(-10, -12), (-4, -20), (7, -18), (12, -4), (8, 0), (-11, 0)], 3), Ink);
                (double X, double Y, double TipX, double TipY)[] crystals =
                [
                    (-4, -14, -10, -34),
                    (1, -14, 1, -46),
                    (5, -12, 12, -32),
                ];
                foreach (var (x, y, tipX, tipY) in crystals)
                {
                    fig.Part(
                        Polygon(
                            [(x - 3.6, y), (tipX - 2.6, tipY + 6), (tipX, tipY), (tipX + 2.6, tipY + 6), (x + 3.6, y)],
                            2
                        ),
                        Ember,
                        glossy: true
                    );
                    fig.Stroke([(x - 1, y - 3), (tipX - 1, tipY + 7)], Gold, Light, 0.8);
                }
                // a glowing crack in the rock
                fig.Stroke([(-7, -6), (0, -9), (6, -5)], Ember, Base, 0.8);
                break;
        }
    }

    /// <summary>
    /// The lamp's shining part. Its pivot is the hook from which the lantern hangs, 44 pixels above the ground.
    /// </summary>
    static Picture Shining(string name, int depth)
    {
        var fig = Standing(32, 34, 12);
        Glow(fig, depth, isSecond: name == "lamp-2");
        return fig.Image();
    }

    /// <summary>Paints the lamp's shining part; (0, 0) is the hook.</summary>
    public static void Glow(Figure fig, int depth, bool isSecond)
    {
        switch (depth)
        {
            case 0:
                // a jar of glowing moss on its wire, with a wooden lid
                fig.Stroke([(0, -1), (0, 3)], Steel, Shade, 0.7);
                fig.Part(Box(-5, 3, 5, 16, 3), Leaf, flat: Light, glossy: true);
                fig.Fill(Box(-3, 5, 3, 14), Gold, Light);
                fig.Stamp(-2, 6, isSecond ? ["..W", ".W.", "...", "W.."] : ["W..", "...", "..W", ".W."]);
                fig.Part(Box(-5, 1, 5, 4, 1), Wood, contact: 1);
                break;
            // Spores that glow under the cap.
            case 1:
                foreach (var (x, y) in isSecond ? new[] { (-7, 17), (0, 20), (6, 16) } : [(-6, 19), (2, 17), (7, 20)])
                    fig.Fill(Ellipse(x, y, 1.1), Water, Shine);
                break;
            case 2:
                // two tongues of a flame around its white core
                var lean = isSecond ? -1.5 : 0;
                fig.Part(Tube((-4, 5, 5), (-5 + lean, -2, 2)), Sky, flat: Base);
                fig.Part(Tube((2, 4, 6), (3 - lean, -9, 1.6)), Sky, flat: Light);
                fig.Fill(Tube((1, 5, 3), (2 - lean * 0.5, -2, 1)), White);
                break;
            case 3:
                // sparks between the crystals
                foreach (var (x, y) in isSecond ? new[] { (-6, 2), (3, -8), (8, 6) } : [(-3, -4), (6, -2), (-9, 6)])
                    fig.Stamp(x, y, ["y", "Y"]);
                break;
        }
    }
}
