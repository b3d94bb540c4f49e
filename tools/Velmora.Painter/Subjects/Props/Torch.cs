using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>A torch: a stone pillar with a golden bowl. Its flame flares up, then sways.</summary>
sealed class Torch : ISubjects
{
    /// <summary>
    /// The shape of a flame: its size, the position of its tip, how much lower it is, and how far it leans. Below a
    /// size of 1, the fire has just been lit.
    /// </summary>
    readonly record struct Flame(double Size, double Tip = 0, double Low = 0, double Lean = 0);

    static readonly (string Name, Flame Flame)[] burning =
    [
        ("catch", new(0.4, 0.6)),
        ("flare", new(1.35, -0.6, 0, 0.2)),
        ("burn-1", new(1)),
        ("burn-2", new(1, 1.4, -1.4, 0.6)),
        ("burn-3", new(1, -1.2, 1, -0.8)),
        ("burn-4", new(0.92, 0.4, 0.6, -0.4)),
    ];

    public void AddTo(Album album)
    {
        album.Add("torch/out", () => Draw(null));
        foreach (var (name, flame) in burning)
            album.Add($"torch/{name}", () => Draw(flame));
        album.Add("torch/ember", () => Air.Bits("YO", "Oo"));
    }

    static Picture Draw(Flame? flame)
    {
        var fig = Standing(40, 64, 58);
        fig.Part(Polygon([(-8, -4), (8, -4), (9, 0), (-9, 0)], 2), Stone);
        fig.Part(Polygon([(-4, -21), (4, -21), (5, -4), (-5, -4)], 2.4), Stone);
        fig.Fill(Box(-4.6, -13, 4.8, -12), Stone, Line);
        fig.Part(Polygon([(-9, -27), (9, -27), (6, -20), (-6, -20)], 2), Gold, contact: 1);
        fig.Part(Ellipse(0, -27, 9, 2.6, 2.4), Gold, light: 0.1);
        fig.Fill(Ellipse(0, -27, 7, 1.5), Soil, Line);
        if (flame is { } fire)
            PaintFlame(fig, fire);
        else
            foreach (var x in new[] { -3, 0, 3 })
                fig.Part(Ellipse(x, -27.6, 2, 1.3), Ink, seam: Seam.Shade);
        return fig.Image();
    }

    static void PaintFlame(Figure fig, Flame flame)
    {
        var (size, tip, low, lean) = flame;
        // The flame's heights are measured from the coals.
        double Up(double y) => -29 + (y + 29) * size;
        var shape = Union(
            Tube(
                (0, Up(-29.5), 6.4 * Min(size, 1)),
                (lean, Up(-34), 5.4 * size),
                (tip, Up(-40 - low), 2.4 * size),
                (tip * 1.8 + 0.6, Up(-44 - low), 0.8)
            ),
            Tube((4.6, Up(-30), 2.6 * size), (6 + lean * 0.5, Up(-36 + low), 1)),
            Tube((-4.6, Up(-30), 2.6 * size), (-6 + lean * 0.5, Up(-35 - low), 1))
        );
        fig.Part(shape, Ramp.Ember, flat: Base, outline: Ramp.Ember);
        fig.Fill(
            Tube((0, Up(-29.5), 4.4 * size), (lean * 0.8, Up(-33), 3.6 * size), (tip * 0.8, Up(-37 - low), 1.3 * size)),
            Gold,
            Base
        );
        fig.Fill(Tube((0, Up(-29), 2.9 * size), (lean * 0.6, Up(-32.4), 1.9 * size)), Gold, Shine);
        fig.Change(fig.Mask(dot => dot.Ramp == Ramp.Ember && dot.Step == Line), _ => (Ramp.Ember, Shade));
        fig.Part(Within(Ellipse(0, -27, 9, 2.6, 2.4), Box(-12, -26.6, 12, -20)), Gold);
    }
}
