using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>A leaf that floats like a flying carpet and looks the same from all sides. Its stalk curls up.</summary>
sealed class FloatingLeaf : Mount
{
    public int Lobes { get; init; } = 7;

    /// <summary>How far from the middle the rim lies between two lobes.</summary>
    public double Notch { get; init; } = 0.66;

    public override View[] Views => [View.Side];
    protected override double Shadow => 16;
    public override Picture Trail => Air.SmallLeaf().Swapped((Leaf, Ramp));

    public override bool HasFront(View view) => false;

    protected override void Paint(Figure back, Figure front, View view, int step)
    {
        var sway = step switch
        {
            0 => 0,
            1 => 1.2,
            _ => -1.2,
        };
        back.Part(Tube((-20, -16 - sway, 1.4), (-31, -20 - sway, 1.4), (-36, -26 - sway, 1.3)), Wood);
        back.Part(Outline(sway, 3.4), Ramp, light: -0.7);
        var blade = back.Part(Outline(sway, 0), Ramp, light: 0.1);
        var rib = Tube((-25, -18 - sway, 0.6), (-12, -14, 0.6), (0, -13, 0.6), (12, -14, 0.6), (24, -18 + sway, 0.5));
        back.Fill(rib, Ramp, Shade, blade);
        foreach (var x in new[] { -15, -3, 9 })
        foreach (var down in new[] { -7, 6 })
            back.Fill(Tube((x, -14, 0.5), (x + 8, -14 + down, 0.5)), Ramp, Shade, blade);
    }

    /// <summary>The leaf's outline, whose ends bend upwards.</summary>
    Shape Outline(double sway, double down) =>
        Polygon(
            [
                .. Enumerable
                    .Range(0, Lobes * 2)
                    .Select(k =>
                    {
                        var reach = k % 2 == 0 ? 1 : Notch;
                        var (x, y) = OnEllipse(0, down - 14, 29 * reach, 11 * reach, 180.0 * k / Lobes);
                        return (x, y + 1 - x / 29 * (x / 29) * 7 + x / 29 * sway);
                    }),
            ],
            2
        );
}
