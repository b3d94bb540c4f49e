namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// The map of a dungeon run: a pin for each room, a chest in every fifth room, and the way home behind the last. What
/// the hero has reached is golden.
/// </summary>
sealed class RunPath : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("run_path/pin", () => Pin(Plum));
        album.Add("run_path/pin-done", () => Pin(Gold));
        album.Add("run_path/chest", () => Chest(Plum, Plum));
        album.Add("run_path/chest-done", () => Chest(Wood, Gold));
        album.Add("run_path/portal", Portal);
    }

    static Figure Empty() => new(24, 24, origin: (12, 12));

    static Picture Pin(Ramp metal)
    {
        var fig = Empty();
        fig.Part(Ellipse(0, 0, 2.6), metal, glossy: true);
        return fig.Image();
    }

    static Picture Chest(Ramp wood, Ramp metal)
    {
        var fig = Empty();
        // the chest, its lid, two bands, the lock
        fig.Part(Box(-8, -1, 8, 8, 1.4), wood);
        fig.Part(Ellipse(0, -1, 8.4, 7, 2.6), wood, clip: Above(0), contact: 1);
        foreach (var x in new[] { -5.4, 5.4 })
            fig.Part(Box(x - 1.2, -6, x + 1.2, 8, 0.6), metal, glossy: true);
        fig.Part(Box(-2, -2, 2, 3, 0.8), metal, glossy: true, contact: 1);
        return fig.Image();
    }

    static Picture Portal()
    {
        var fig = Empty();
        // the stone ring, the whirl, and light that rises from it
        fig.Part(Ellipse(0, 5, 10, 4.4), Stone);
        PaintWhirl(fig, 0, 4);
        foreach (var (x, high) in new[] { (-5, 7), (0, 12), (5, 8) })
            fig.Fill(Box(x - 0.5, 2 - high, x + 0.5, 3), Water, Light);
        return fig.Image();
    }

    /// <summary>Paints the turning light of a portal: three arms in three steps, brighter towards the middle.</summary>
    static void PaintWhirl(Figure fig, double x, double y)
    {
        const double wide = 7.4;
        const double high = 3;
        var area = fig.Mask((px, py) => Reach(px, py) < 1);
        fig.Paint(
            area,
            Water,
            (px, py) =>
                InArm(px, py) switch
                {
                    < 0.34 => Shade,
                    < 0.68 => Base,
                    _ => Light,
                }
        );
        fig.Paint(area & fig.Mask((px, py) => Reach(px, py) < 0.62 && InArm(px, py) > 0.6), Sky, Light);
        fig.Paint(area & fig.Mask((px, py) => Reach(px, py) < 0.2), White, Shine);

        double Reach(double px, double py) => Hypot((px - x) / wide, (py - y) / high);

        // A point's place across its arm, from 0 to 1.
        double InArm(double px, double py) =>
            Mod(Atan2((py - y) / high, (px - x) / wide) / (2 * PI) * 3 + Reach(px, py) * 1.6, 1);
    }
}
