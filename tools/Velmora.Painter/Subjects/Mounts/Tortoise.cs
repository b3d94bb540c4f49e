using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>A tortoise whose shell has plates like a honeycomb. It may carry something behind its rider.</summary>
sealed class Tortoise : Mount
{
    public required Ramp Skin { get; init; }

    /// <summary>What the tortoise carries behind its rider, if anything.</summary>
    public Load? Load { get; init; }

    protected override void Paint(Figure back, Figure front, View view, int step)
    {
        Load?.Invoke(back, Loads.Place(view, side: -16, apart: 14), -19, Ramp);
        if (view == View.Side)
        {
            PaintLegs(back, view, step, Skin, (-10, 13), 4.4, isFar: true);
            back.Part(Tube((-17, -7, 3), (-25, step == 1 ? -5 : -4, 1)), Skin);
            back.Part(Tube((12, -9, 6), (21, -11, 5)), Skin);
            PaintShell(back, 20);
            PaintLegs(back, view, step, Skin, (-12, 11), 4.6, hasClaws: true);
        }
        else
        {
            PaintLegs(back, view, step, Skin, (0, 14), 4.8, hasClaws: true);
            PaintShell(back, 18.6);
        }
        if (view == View.Back)
            back.Part(Tube((0, -6, 3.4), (1 - step, -1.4, 1.2)), Skin, contact: 1);
        else
            PaintHead(view == View.Front ? front : back, view, nods: step == 1);
    }

    void PaintHead(Figure fig, View view, bool nods)
    {
        var isSide = view == View.Side;
        var (x, y) = isSide ? (25, -14) : (0, -9);
        if (nods)
            y++;
        var snout = Ellipse(isSide ? x + 1.6 : x, y + 2.4, 8.2, 4.6, 2.2);
        fig.Part(Union(Ellipse(x, y - 1, 8.6, 7.4, 2.3), snout), Skin, contact: 1);
        if (isSide)
        {
            PaintEyes(fig, x + 2, y - 1, gap: 0);
            PaintCheeks(fig, x - 2, y + 3);
            fig.Stamp(x + 4, y + 3, ["LL.L", "..L."], new() { ['L'] = (Skin, Line) });
            return;
        }
        PaintEyes(fig, x, y - 1);
        PaintCheeks(fig, x, y + 3, 14);
        PaintSmile(fig, x, y + 3, Skin);
    }

    void PaintShell(Figure fig, double half)
    {
        var dome = Ellipse(0, -8, half, 16.4, 2.4);
        var shell = fig.Part(dome, Ramp, clip: Above(-7), contact: 2);
        fig.Shade(
            shell,
            (x, y) =>
            {
                var step = dome.At(x, y).Brightness switch
                {
                    < 0.1 => Shade,
                    < 0.8 => Base,
                    _ => Light,
                };
                return InHexagon(x, (y + 13) * 1.15, 7.4) switch
                {
                    > 0.82 => Line,
                    < 0.4 => Min(step + 1, Light),
                    _ => step,
                };
            }
        );
        var rim = fig.Part(Tube((-half, -7, 2.5), (half, -7, 2.5)), Straw, contact: 2);
        fig.Shade(rim & fig.Mask((x, _) => Mod(x, 8) < 1), Shade);
    }
}
