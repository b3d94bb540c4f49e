using Velmora.Painter.Subjects.Places;
using static Velmora.Painter.Subjects.Enemies.Bosses.BoxedLion;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The trophies of the beaten bosses: gold, or violet metal for the boss of a hard stage.</summary>
sealed class Trophies : ISubjects
{
    public void AddTo(Album album)
    {
        Add(album, "root_king", PaintBust);
        Add(album, "maestro", PaintMetronome);
        Add(album, "wind_up_lord", PaintSleeper);
    }

    /// <summary>
    /// Adds both trophies of a boss, each with the pictures for its appearance, its shine, and its icon in lists.
    /// </summary>
    static void Add(Album album, string boss, Action<Figure, bool> paint)
    {
        foreach (var (sheet, isHard) in new[] { ($"{boss}_trophy", false), ($"{boss}_hard_trophy", true) })
        {
            album.Add($"{sheet}/trophy", () => OnFloor(fig => paint(fig, isHard)));
            album.Add($"{sheet}/icon", () => Icon(fig => paint(fig, isHard)));
            for (var rays = 0; rays < 2; rays++)
            {
                var turn = rays * 22.5;
                album.Add($"{sheet}/light-{rays + 1}", () => Rays(turn));
            }
            album.AddGlints(sheet);
        }
    }

    static Picture OnFloor(Action<Figure> paint)
    {
        var fig = Standing(56, 60, 54);
        paint(fig);
        return fig.Image();
    }

    /// <summary>The trophy's icon: a little smaller, in the middle of a square.</summary>
    static Picture Icon(Action<Figure> paint)
    {
        const int size = 40;
        var fig = new Figure(64, 64, scale: 0.76, origin: (32, 56));
        paint(fig);
        var trophy = fig.Image().Trimmed();
        var icon = new Picture(size, size);
        icon.Add(trophy, (size - trophy.Width) / 2, (size - trophy.Height) / 2);
        return icon;
    }

    /// <summary>The light from which the trophy takes shape.</summary>
    static Picture Rays(double turn)
    {
        var fig = Standing(64, 64, 52);
        double Reach(double x, double y) => Hypot(x, y + 20) / (17 + 5 * Cos(8 * (Atan2(y + 20, x) + Radians(turn))));
        fig.Paint(fig.Mask((x, y) => Reach(x, y) < 1), Gold, Light);
        fig.Paint(fig.Mask((x, y) => Reach(x, y) < 0.82), Gold, Shine);
        fig.Paint(fig.Mask((x, y) => Reach(x, y) < 0.6), White, Line);
        return fig.Image();
    }

    /// <summary>Paints the Root King's bust: pale rings under a cap of leaves, fists on the hips.</summary>
    static void PaintBust(Figure fig, bool isHard)
    {
        var metal = Metal(isHard);
        // the plinth with its golden plate
        fig.Part(Box(-15, -10, 15, 0, 2), isHard ? Plum : Stone);
        fig.Part(Box(-6, -7, 6, -3, 1), Gold, glossy: true);
        // the trunk, its leaves, and the rings where it was cut
        fig.Part(Polygon([(-10, -32), (10, -32), (12, -11), (-12, -11)], 2), metal, glossy: true);
        fig.Part(Union(Ellipse(-7, -37, 7, 6), Ellipse(2, -40, 8, 6), Ellipse(8, -36, 6, 5)), isHard ? Berry : Leaf);
        fig.Part(Ellipse(0, -32, 10, 3.4), Gold, flat: Light, contact: 1);
        // eyes, brows and arms, then the moustache
        foreach (var side in Sides)
        {
            fig.Stamp(side * 5 - 1, -25, ["KK", "KK"]);
            fig.Stroke([(side * 2, -26), (side * 8, -28.6)], metal, Line, 0.8);
            fig.Part(Tube((side * 12, -24, 2), (side * 16, -18, 2), (side * 13, -13, 2)), metal, glossy: true);
        }
        fig.Part(Union(Ellipse(-4, -19, 4.6, 2), Ellipse(4, -19, 4.6, 2)), isHard ? Violet : Leaf);
    }

    static void PaintMetronome(Figure fig, bool isHard)
    {
        var metal = Metal(isHard);
        // foot and case, with a window in the case
        fig.Part(Polygon([(-13, -4.6), (13, -4.6), (15, -0.6), (-15, -0.6)], 1.6), metal, glossy: true);
        fig.Part(Polygon([(-5, -33), (5, -33), (11, -4), (-11, -4)], 3), metal, glossy: true);
        fig.Part(Polygon([(-2.8, -28), (2.8, -28), (6.4, -9), (-6.4, -9)], 1), isHard ? Ink : Berry, flat: Shade);
        // the pendulum with its weight, and the knob on top
        fig.Part(Tube((0, -9, 0.9), (7, -30, 0.9)), Steel);
        fig.Part(Ellipse(4.8, -23.4, 2.6, 2.4), isHard ? Gold : Steel, glossy: true);
        fig.Part(Ellipse(0, -35, 2.4, 2.2), metal, glossy: true);
    }

    /// <summary>Paints the Wind-up Lord's crowned head, asleep on a spring.</summary>
    static void PaintSleeper(Figure fig, bool isHard)
    {
        var metal = Metal(isHard);
        // two steps with a golden plate
        fig.Part(Pillow(-11, -7, 11, 0, 5), isHard ? Plum : Wood);
        fig.Part(Pillow(-8, -11, 8, -6, 5), isHard ? Plum : Wood, contact: 1);
        fig.StampMiddle(0, -3.4, ["yyyyy"]);
        // the spring, the mane, the face
        foreach (var y in new[] { -13, -16, -19 })
            fig.Part(Tube((-4, y + 0.4, 1.4), (4, y - 0.4, 1.4)), Steel, glossy: true);
        for (var angle = 10; angle < 370; angle += 40)
        {
            var (x, y) = OnEllipse(0, -28, 9.4, 8.6, angle);
            fig.Part(Ellipse(x, y, 4), metal, glossy: true, light: -0.15);
        }
        fig.Part(Ellipse(0, -28, 8.6, 7.8), metal, glossy: true, light: 0.1);
        fig.ToyEyes(0, -29, 8, ToyMood.Asleep);
        fig.StampMiddle(0, -25.4, ["KK"]);
        PaintCrown(fig, 0, -36, isHard ? Berry : Gold, 0.7);
    }

    static Ramp Metal(bool isHard) => isHard ? Violet : Gold;
}
