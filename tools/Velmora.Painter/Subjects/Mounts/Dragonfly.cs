using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>A dragonfly that hovers on four wings, which beat too fast to be seen clearly.</summary>
sealed class Dragonfly : Mount
{
    /// <summary>Length of a wing that is seen at its full size.</summary>
    const int WingLength = 18;

    /// <summary>Paints the end of a tail at x, y.</summary>
    public delegate void TailEnd(Figure fig, double x, double y);

    /// <summary>What the tail ends in, such as a heart; without it, the tail is plain.</summary>
    public TailEnd? End { get; init; }

    /// <summary>Width of the wings.</summary>
    public double Broad { get; init; } = 6.4;

    protected override double Shadow => 16;
    public override Picture Trail => Air.Bits([".4.", "444", ".4."], Ramp);

    protected override void Paint(Figure back, Figure front, View view, int step)
    {
        var flap = step switch
        {
            0 => 0,
            1 => 12,
            _ => -12,
        };
        if (view == View.Side)
        {
            PaintProfile(back, flap);
            return;
        }
        // two wings on each side, the upper ones larger
        foreach (var isUpper in new[] { true, false })
        foreach (var side in new[] { 1, -1 })
        {
            var angle = isUpper ? -28 - flap : 14 + flap * 0.6;
            var size = isUpper ? 1 : 0.84;
            PaintWing(
                back,
                (side * 7, isUpper ? -14 : -11),
                side > 0 ? angle : 180 - angle,
                WingLength * 1.15 * size,
                Broad * size
            );
        }
        back.Part(Ellipse(0, -13, 9, 7), Ramp, glossy: true);
        if (view == View.Front)
        {
            PaintFace(front);
            return;
        }
        End?.Invoke(back, 1 - step, -1);
        // the ringed tail
        var body = back.Part(Tube((0, -13, 4), (0, -7, 3.4), (1 - step, -1, 2.6)), Ramp, contact: 1, glossy: true);
        back.Shade(body & back.Mask((_, y) => Mod(y, 5) < 1.2), Shade);
    }

    void PaintProfile(Figure fig, double flap)
    {
        // the far wings
        PaintWing(fig, (-4, -14), 211 + flap, WingLength * 1.3, Broad);
        PaintWing(fig, (6, -14), 322 - flap, WingLength * 1.4, Broad);
        // the ringed tail, then the chest
        End?.Invoke(fig, -35, -20);
        var body = Tube((-6, -12, 4.4), (-16, -12.4, 3.2), (-27, -15, 2.8), (-35, -20, 2.4));
        var rings = fig.Part(body, Ramp, glossy: true) & fig.Mask((x, _) => Mod(x, 5) < 1.2);
        fig.Shade(rings, Shade);
        fig.Part(Ellipse(0, -12, 10, 6.6), Ramp, glossy: true);
        // the near wings
        PaintWing(fig, (-5, -10), 158 - flap * 0.5, WingLength * 0.84, Broad * 0.8);
        PaintWing(fig, (3, -9), 100 + flap * 0.5, WingLength * 0.5, Broad * 0.8);
        // the head with its great eye
        fig.Part(Ellipse(16, -13, 8, 7.4), Ramp, glossy: true, contact: 1);
        fig.Part(Ellipse(18.4, -15.4, 5, 5.6), Leaf, glossy: true);
        fig.Stamp(17, -19, ["WW", "W."]);
        PaintSmirk(fig, 19, -9, Ramp);
    }

    void PaintFace(Figure fig)
    {
        fig.Part(Ellipse(0, -9, 7, 6.4), Ramp, glossy: true, contact: 1);
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 6, -11, 5, 5.6), Leaf, glossy: true);
            fig.Stamp(side * 6 - 2, -14, ["WW", "W."]);
        }
        PaintSmile(fig, 0, -6, Ramp);
    }

    /// <summary>Paints a wing with a soft line and a blurred trace.</summary>
    static void PaintWing(Figure fig, (double X, double Y) root, double angle, double length, double broad)
    {
        var behind = fig.Surfaces;
        Wing(angle + 9, Light);
        var wing = Wing(angle, Shine);
        // the wing's front edge
        var (tipX, tipY) = At(angle, 1);
        fig.Fill(Tube((root.X, root.Y, 0.5), (tipX, tipY, 0.5)), Steel, Light, wing);
        fig.Shade(behind & fig.Mask(dot => dot is { Ramp: Steel, Step: Line }), Shade);

        (double X, double Y) At(double turn, double along) =>
            (root.X + Cos(Radians(turn)) * length * along, root.Y + Sin(Radians(turn)) * length * along);

        Area Wing(double turn, int step)
        {
            var ((middleX, middleY), (endX, endY)) = (At(turn, 0.55), At(turn, 1));
            var shape = Tube((root.X, root.Y, 1.5), (middleX, middleY, broad * 0.8), (endX, endY, broad * 0.86));
            return fig.Part(shape, Steel, flat: step, glossy: true);
        }
    }

    // ---- ends of tails

    public static void Fan(Figure fig, double x, double y)
    {
        // seen from the side, the tail opens to the left
        (int, int)[] tips = x < -9 ? [(-5, -5), (-6, 1), (-1, 5)] : [(-5, 2), (0, 5), (5, 2)];
        foreach (var (right, down) in tips)
            fig.Part(Tube((x, y, 1.4), (x + right, y + down, 2.6)), Cream);
    }

    public static void Heart(Figure fig, double x, double y) =>
        fig.Part(
            Union(
                Ellipse(x - 3, y - 3, 3.3),
                Ellipse(x + 2.6, y - 3, 3.3),
                Polygon([(x - 6, y - 2), (x + 5.6, y - 2), (x, y + 5)], 1.5)
            ),
            Petal,
            glossy: true
        );
}
