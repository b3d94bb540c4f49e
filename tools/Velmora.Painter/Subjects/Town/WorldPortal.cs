using Velmora.Painter.Subjects.Interface;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// The arch of the portal from the town into all worlds, with a part for each: of bark, toy blocks and piano keys.
/// </summary>
sealed class WorldPortal : ISubjects
{
    /// <summary>Half the width of the opening.</summary>
    public const double HalfWidth = 27;

    /// <summary>The y at which the round part of the arch begins.</summary>
    public const double Top = -50;

    /// <summary>Length of the arch from its left foot to its right one.</summary>
    const double Length = 88 + PI * HalfWidth;

    public void AddTo(Album album) => album.Add("world_portal/arch", Arch);

    /// <summary>The canvas for the portal; the hero stands on its upper step.</summary>
    public static Figure Step() => Standing(124, 140, 125, middle: 62, down: 9);

    /// <param name="wider">How many pixels the shape reaches beyond the opening.</param>
    public static Shape Opening(double wider)
    {
        var reach = HalfWidth + wider;
        return Within(Union(Ellipse(0, Top, reach, reach * 1.05), Box(-reach, Top, reach, 0)), Above(-12));
    }

    public static Picture Arch()
    {
        var fig = Step();
        PaintSteps(fig);
        PaintRing(fig);
        var opening = fig.Part(Opening(0), Stage, flat: Shade);
        PaintTrinkets(fig);
        fig.Erase(opening & fig.Mask(dot => dot is { Ramp: Stage, Step: Shade }));
        return fig.Image();
    }

    static void PaintSteps(Figure fig)
    {
        foreach (var (rise, wider) in new[] { (0, 23), (6, 18) })
        {
            var step = fig.Part(
                Box(-HalfWidth - wider, -8 - rise, HalfWidth + wider, -rise, 2),
                Stone,
                smooth: 0,
                contact: 1
            );
            fig.Shade(step & fig.Mask(Above(-5 - rise)), Light);
            fig.Shade(step & fig.Mask((x, _) => Mod(x + rise * 2 + 11, 17) < 1), Line);
        }
    }

    /// <summary>Paints the arch: bark, five blocks, then piano keys, whose black keys lie on the outer side.</summary>
    static void PaintRing(Figure fig)
    {
        var ring = fig.Part(Opening(12), Wood, smooth: 0);
        var blocks = ring & fig.Mask((x, y) => Along(x, y) is > 0.34 and < 0.66);
        var keys = ring & fig.Mask((x, y) => Along(x, y) >= 0.66);
        fig.Shade(
            ring,
            (x, y) =>
                Mod(Out(x, y), 4.4) switch
                {
                    < 1 => Shade,
                    < 2 => Light,
                    _ => Base,
                }
        );

        Ramp[] ramps = [Berry, Gold, Sky, Leaf, Violet];
        double Block(double x, double y) => Floor((Along(x, y) - 0.34) / 0.064);
        fig.Change(
            blocks,
            dot =>
                (
                    ramps[(int)Block(dot.X, dot.Y)],
                    Out(dot.X, dot.Y) switch
                    {
                        > 9.6 => Light,
                        < 3 => Shade,
                        _ => Base,
                    }
                )
        );
        var (upright, lying) = fig.Joints(Block);
        fig.Shade(blocks & (upright | lying), Line);

        double Key(double x, double y) => (Along(x, y) - 0.66) * Length / 8;
        fig.Paint(keys, Cream, Light);
        fig.Shade(keys & fig.Mask((x, y) => Mod(Key(x, y), 1) < 0.13), Line);
        bool IsBlack(double x, double y)
        {
            var key = Key(x, y) + 0.28;
            return Out(x, y) > 4 && Mod(key, 1) < 0.56 && Mod(Floor(key), 7) % 3 > 0;
        }
        fig.Paint(keys & fig.Mask(IsBlack), Ink, (x, y) => Out(x, y) > 10 ? Base : Shade);
        var beside = keys | keys.Shifted(3, -2) | keys.Shifted(3, 1);
        fig.Part(Without(Opening(14.4), Opening(12)), Gold, glossy: true, clip: beside);
    }

    /// <summary>Distance of a point from the opening.</summary>
    static double Out(double x, double y) => (y < Top ? Hypot(x, (y - Top) / 1.05) : Abs(x)) - HalfWidth;

    /// <summary>Position along the arch: 0 at its left foot, 1 at its right one.</summary>
    static double Along(double x, double y)
    {
        var path =
            y < Top ? 44 + (PI - Atan2(Top - y, x)) * HalfWidth
            : x < 0 ? -6 - y
            : 94 + PI * HalfWidth + y;
        return path / Length;
    }

    /// <summary>
    /// Paints an ornament for each world: the Forest's roots and leaves, the Toy world's star, and the Music world's
    /// note.
    /// </summary>
    static void PaintTrinkets(Figure fig)
    {
        fig.Part(Tube((-HalfWidth - 9, -22, 5), (-HalfWidth - 16, -9, 3)), Wood, contact: 1);
        fig.Crown([(-37, -56, 9, 13), (-33, -68, 10, 9), (-41, -41, 7, 8)], Leaf, 5, 3);
        foreach (
            var (x, y, ramp) in new[] { (-41, -59, Petal), (-33, -73, Cream), (-35, -63, Petal), (-43, -43, Cream) }
        )
            fig.Stamp(x, y, [".w.", "wyw", ".w."], new() { ['w'] = (ramp, Light) });
        fig.Part(Box(-10, -99, 10, -80, 2.5), Sky, contact: 2);
        fig.Fill(Box(-7, -96, 7, -83), Cream, Light);
        fig.Paste(PlayIcons.Star(Gold), 0, -89);
        fig.Part(Ellipse(31, -76, 6, 5), Gold, glossy: true, contact: 1);
        fig.Part(Box(34, -95, 37, -76, 0.8), Gold, glossy: true);
        fig.Part(Polygon([(34, -95), (45, -91), (45, -85), (34, -89)], 1), Gold, glossy: true);
    }
}
