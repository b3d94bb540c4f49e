using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>
/// Base class of all mounts, which face right. The hero sits over the middle, 15 pixels above the ground. Parts that he
/// would hide, such as crests, ears and wings, stand to his left and right.
/// </summary>
abstract class Mount
{
    /// <summary>Number of pictures of a walk: at rest, one side forward, the other side forward.</summary>
    public const int Steps = 3;

    const int Width = 104;
    const int Height = 76;
    const int Ground = 68;

    /// <summary>The mount's main colour, which distinguishes it from others of its kind.</summary>
    public required Ramp Ramp { get; init; }

    public virtual View[] Views => [View.Side, View.Front, View.Back];

    /// <summary>The view that the shop shows.</summary>
    protected virtual View Portrait => View.Side;

    /// <summary>Half the width of the mount's shadow.</summary>
    protected virtual double Shadow => 20;

    /// <summary>Whether a part of the mount covers its rider.</summary>
    public virtual bool HasFront(View view) => view == View.Front;

    /// <summary>The picture of the trail that the mount leaves in the air, if any.</summary>
    public virtual Picture? Trail => null;

    /// <summary>Paints both layers: behind the rider and in front of him.</summary>
    protected abstract void Paint(Figure back, Figure front, View view, int step);

    public Picture Back(View view, int step)
    {
        var shadow = Picture.Shadow(Width, Height, Width / 2, Ground - 1, Shadow);
        return Picture.Layered(shadow, Draw(view, step).Back).At(Width / 2, Ground);
    }

    public Picture Front(View view, int step) => Draw(view, step).Front.At(Width / 2, Ground);

    /// <summary>An icon, 24 pixels wide and without a line; eyes keep their size.</summary>
    public Picture Icon()
    {
        var size = Whole(1).Width;
        return Whole(24.0 / size);

        Picture Whole(double scale)
        {
            var (back, front) = Draw(Portrait, 0, scale);
            return Picture.Layered(back, front).Trimmed();
        }
    }

    (Picture Back, Picture Front) Draw(View view, int step, double scale = 1)
    {
        Figure Layer() => new(Width, Height, scale, (Width / 2, Ground));

        var back = Layer();
        var front = Layer();
        Paint(back, front, view, step);
        return (back.Image(), front.Image());
    }

    // ---- parts that kinds share

    /// <summary>Paints a pair of short legs that lift by turns: hind and fore leg, or left and right leg.</summary>
    /// <param name="isFar">Whether the legs are on the far side.</param>
    protected static void PaintLegs(
        Figure fig,
        View view,
        int step,
        Ramp ramp,
        (double Hind, double Fore) places,
        double radius,
        bool isFar = false,
        bool hasClaws = false
    )
    {
        var isSide = view == View.Side;
        var (hind, fore) = isSide ? places : (-places.Fore, places.Fore);
        foreach (var (number, place) in new[] { (0, hind), (1, fore) })
        {
            var isLifted = step > 0 && (number + (isFar ? 0 : 1) + step) % 2 == 1;
            var x =
                !isSide || step == 0 ? place
                : isLifted ? place + 3
                : place - 2;
            var y = (isLifted ? -2 : 0) - (isFar ? 2 : 0);
            fig.Part(
                Tube((x, y - 8, radius), (x, y - radius * 0.8, radius)),
                ramp,
                light: isFar ? -0.35 : 0,
                seam: isFar ? Seam.Shade : Seam.Line
            );
            if (hasClaws && view != View.Back)
                foreach (var toe in new[] { -0.8, 0, 0.8 })
                    fig.Part(Ellipse(x + toe * radius + (isSide ? 1 : 0), y - 1.2, 1.5), Cream);
        }
    }

    /// <param name="x">The middle between both eyes; without a gap only one eye is painted.</param>
    /// <param name="ring">Colour of a ring that separates the eyes from dark fur.</param>
    protected static void PaintEyes(Figure fig, double x, double y, double gap = 10, Ramp? ring = null)
    {
        foreach (var eye in Pair(x, gap))
        {
            if (ring is { } light)
                fig.Mark(Ellipse(eye, y + 0.5, 3.5, 4), light, Light);
            fig.Stamp(eye - 2, y - 2, [".KK.", "KWWK", "KWKK", "KKiK", ".KK."]);
        }
    }

    protected static void PaintCheeks(Figure fig, double x, double y, double gap = 0)
    {
        foreach (var cheek in Pair(x, gap))
            fig.Stamp(cheek - 1.5, y, ["ppp"]);
    }

    static double[] Pair(double x, double gap) => gap > 0 ? [x - gap / 2, x + gap / 2] : [x];

    protected static void PaintSmile(Figure fig, double x, double y, Ramp ramp) =>
        fig.Stamp(x - 2, y, ["L..L", ".LL."], new() { ['L'] = (ramp, Line) });

    /// <summary>Paints half a smile, seen from the side.</summary>
    protected static void PaintSmirk(Figure fig, double x, double y, Ramp ramp) =>
        fig.Stamp(x, y, ["L.L", ".L."], new() { ['L'] = (ramp, Line) });
}
