using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>A snail with a shell like a lollipop.</summary>
sealed class Snail : Mount
{
    const Ramp Skin = Path;

    /// <summary>What the snail carries behind its rider, if anything.</summary>
    public Load? Load { get; init; }

    protected override void Paint(Figure back, Figure front, View view, int step)
    {
        var sway = step == 2 ? -1 : step;
        if (view == View.Side)
            PaintProfile(back, sway);
        if (view == View.Back)
            back.Part(Union(Ellipse(0, -3.4, 12, 4.6), Tube((0, -3, 4), (sway, 1, 1.4))), Skin);
        Load?.Invoke(back, Loads.Place(view, side: -17, apart: 13), -19, Ramp);
        PaintShell(back, view == View.Side ? -4 : 0);
        if (view == View.Front)
            PaintFace(front, sway);
    }

    static void PaintProfile(Figure fig, double sway)
    {
        var foot = Tube((sway - 26, -1.6, 1.2), (-14, -3.6, 3.4), (10, -4, 4), (19, -7, 4.8), (22, -14, 5));
        fig.Part(foot, Skin, clip: Above(0));
        foreach (var (x, lean) in new[] { (20, -2), (24, 2) })
            PaintFeeler(fig, (x, -16), (x + lean + sway, -26));
        fig.Part(Ellipse(22.6, -14, 6, 5.4), Skin, seam: Seam.None);
        PaintCheeks(fig, 22, -12);
        PaintSmirk(fig, 25, -12, Skin);
    }

    static void PaintFace(Figure fig, double sway)
    {
        fig.Part(Union(Ellipse(0, -3.6, 11, 4), Ellipse(0, -8, 8, 6.4)), Skin, clip: Above(0));
        foreach (var side in Sides)
            PaintFeeler(fig, (side * 5, -12), (side * 13 + sway, -20));
        PaintSmile(fig, 0, -7, Skin);
        PaintCheeks(fig, 0, -8, 12);
    }

    static void PaintFeeler(Figure fig, (double X, double Y) start, (double X, double Y) end)
    {
        // the stalk and the eye on it
        fig.Part(Tube((start.X, start.Y, 1.4), (end.X, end.Y, 1.3)), Skin);
        fig.Part(Ellipse(end.X, end.Y - 1.5, 3.3), Cream, light: 0.2);
        fig.Stamp(end.X - 1, end.Y - 2.5, ["KW", "KK", "KK"]);
    }

    /// <summary>Paints the shell, whose stripes wind around a middle below the rider.</summary>
    void PaintShell(Figure fig, double middle)
    {
        const double wide = 15.6;
        const double high = 12.6;
        var shell = fig.Part(Ellipse(middle, -13, wide, high, 2.1), Ramp, contact: 1);
        var stripes = fig.Mask(
            (x, y) =>
            {
                var (u, v) = ((x - middle) / wide, (y + 10) / high);
                return Mod(Hypot(u, v) * 2.1 - Atan2(v, u) / (2 * PI), 1) < 0.45;
            }
        );
        fig.Change(shell & stripes, dot => (Cream, dot.Step == Base ? Light : dot.Step));
    }
}
