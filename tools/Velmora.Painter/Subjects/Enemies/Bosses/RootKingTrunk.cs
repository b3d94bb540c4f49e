using static Velmora.Painter.Subjects.Enemies.Bosses.RootKing;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Paints the Root King's trunk: bark, mushrooms, the cut at its top, and the cracks that blows leave.
/// </summary>
static class RootKingTrunk
{
    /// <summary>The cracks of light, in the order in which they appear.</summary>
    static readonly (double X, double Y)[][][] breaks =
    [
        [
            [(-24, -14), (-27, -22), (-23, -29), (-28, -37)],
            [(24, -13), (22, -21), (27, -27)],
        ],
        [
            [(-14, -60), (-9, -66), (-12, -72)],
            [(29, -28), (24, -34), (29, -42), (25, -50)],
            [(-8, -11), (-13, -14), (-20, -12)],
        ],
        [
            [(13, -58), (19, -64), (16, -70)],
            [(-29, -39), (-24, -46), (-28, -56), (-23, -64)],
            [(8, -11), (15, -14), (20, -11), (28, -14)],
        ],
    ];

    /// <param name="litSide">The side on which light falls on the trunk: -1 is its left one, 1 its right one.</param>
    public static Area Paint(Figure fig, double top, int dip, Look look, int litSide = -1)
    {
        var bark = look.Bark;
        var waist = -54 + dip * 0.6;
        var stump = Polygon(
            [(-28, top), (28, top), (29, waist), (32, -30), (34, -11), (-33, -11), (-32, -30), (-29, waist)],
            2
        );
        var trunk = fig.Part(stump, bark);
        fig.Shade(
            trunk,
            (x, y) =>
            {
                var edge = -litSide * x - 2 * Sin((y + 150) / 7);
                return edge > 19 ? Shade
                    : edge < -21 ? Light
                    : Base;
            }
        );
        // wrinkles in the bark, each with a light edge
        foreach (
            var (x, upper, lower) in new[]
            {
                (-26, -34, -18),
                (-19, -28, -12),
                (-5, -20, -11),
                (8, -22, -11),
                (21, -29, -14),
                (28, -36, -18),
                (26, -56, -48),
                (-25, -52, -44),
            }
        )
        {
            var lean = x > 0 ? 1 : 0;
            fig.Stroke([(x, upper), (x + lean, lower)], bark, Line, only: trunk);
            fig.Stroke([(x + 1.2, upper + 1), (x + 1.2 + lean, lower + 1)], bark, Light, only: trunk);
        }
        PaintCut(fig, top);
        if (look.HasThorns) // sap runs out of the tree rings
            foreach (var (x, length) in new[] { (-16, 12), (-2, 7), (14, 15) })
                fig.Part(Tube((x, top + 7, 2.2), (x, top + 7 + length, 2.4)), Ember, glossy: true);
        return trunk;
    }

    /// <summary>Paints the cut top of the stump: pale wood with its rings.</summary>
    static void PaintCut(Figure fig, double top)
    {
        var wood = fig.Part(Ellipse(0, top, 28, 9.4, 2.2), Path, flat: Light, contact: 2);
        fig.Shade(
            wood,
            (x, y) =>
                Hypot(x / 28, (y - top) / 9.4) switch
                {
                    < 0.2 => Base,
                    < 0.3 or > 0.46 and < 0.55 or > 0.72 and < 0.8 => Shade,
                    > 0.9 when y > top => Shine,
                    _ => Light,
                }
        );
    }

    public static void PaintMushrooms(Figure fig, double top, Look look)
    {
        var cap = look.Cap;
        // a stalk for each mushroom, then the caps
        if (look.HasMushroom)
            fig.Part(Box(20, top - 3, 28, top + 5, 2), Cream);
        else
            RootKingWounds.PaintStalk(fig, top);
        fig.Part(Box(31, top, 36, top + 5, 1.5), Cream);
        var spots = new Inks { ['w'] = (Cream, Shine) };
        if (look.HasMushroom)
        {
            fig.Part(Ellipse(24, top - 9, 12.6, 9, 2.3), cap, contact: 2);
            fig.Stamp(17, top - 13, [".w....ww", "www...ww", ".w......", "......w."], spots);
        }
        fig.Part(Ellipse(34, top - 2, 5.4, 4, 2.2), cap, contact: 1);
        fig.Stamp(32, top - 4, ["w"], spots);
    }

    /// <summary>Paints cracks: a few in old dead wood, and at the end cracks of light everywhere.</summary>
    public static void PaintCracks(Figure fig, Area trunk, int breaking, Look look)
    {
        var bare = trunk & fig.Mask(dot => dot.Ramp == look.Bark);
        if (look.HasThorns)
            Crack(
                [
                    [(-30, -24), (-26, -17), (-29, -12)],
                    [(24, -40), (28, -33), (25, -26)],
                    [(15, -17), (18, -12)],
                    [(-28, -58), (-25, -50)],
                ],
                Ember,
                Light
            );
        for (var i = 0; i < breaking; i++)
            Crack(breaks[i], Gold, Shine);

        void Crack((double X, double Y)[][] lines, Ramp ramp, int step)
        {
            foreach (var line in lines)
                fig.Stroke(line, ramp, step, 0.8 + breaking * 0.2, bare);
        }
    }
}
