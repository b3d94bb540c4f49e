namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// The town's portal: a whirl in a ring of stone. It is dark while it leads nowhere, and glows faintly until the hero
/// comes near.
/// </summary>
sealed class TownPortal : ISubjects
{
    const int Turns = 6;

    public void AddTo(Album album)
    {
        for (var frame = 0; frame < Turns; frame++)
        {
            var spin = -(double)frame / Turns;
            album.Add($"town_portal/dark-{frame + 1}", () => Draw(spin, 0));
        }
        for (var frame = 0; frame < Turns; frame++)
        {
            var spin = -(double)frame / Turns;
            album.Add($"town_portal/calm-{frame + 1}", () => Draw(spin, 0.5));
            album.Add($"town_portal/awake-{frame + 1}", () => Draw(spin, 1));
        }
        album.Add("town_portal/ray", () => Ray(14));
        album.Add("town_portal/ray-short", () => Ray(6));
        album.Add("town_portal/label", Label);
    }

    /// <param name="light">0 dark, 0.5 calm, 1 awake.</param>
    static Picture Draw(double spin, double light)
    {
        var fig = new Figure(64, 40, origin: (32, 26));
        fig.Part(Ellipse(0, -8, 19, 13.2, 2.2), Stone, flat: Shade);
        fig.Part(Ellipse(0, -10.4, 19, 13, 2.2), Stone, seam: Seam.Shade, light: 0.1);
        const double rx = 13.2;
        const double ry = 8.6;
        double Reach(double x, double y) => Hypot(x / rx, (y + 10.6) / ry);
        var inside = fig.Mask((x, y) => Reach(x, y) < 1);
        fig.Shade(inside.Beside() & ~inside, Line);
        for (var angle = 22; angle < 360; angle += 45)
        {
            var (x, y) = OnEllipse(0, -10.5, 16.2, 10.9, angle);
            var isGold = angle % 90 == 22;
            fig.Stamp(
                Round(x) - 1,
                Round(y) - 1,
                isGold ? ["gG", "gg"] : ["ss"],
                new()
                {
                    ['g'] = (Gold, light > 0 ? Light : Base),
                    ['G'] = (Gold, light > 0 ? Shine : Light),
                    ['s'] = (Stone, Shade),
                }
            );
        }
        double Arm(double x, double y) =>
            Mod(Atan2((y + 10.6) / ry, x / rx) / (2 * PI) * 2 + Log(Max(Reach(x, y), 0.08)) * 0.8 + spin, 1);
        fig.Paint(
            inside,
            Water,
            (x, y) =>
                Arm(x, y) < 0.36 ? Shade
                : Arm(x, y) < 0.7 ? Base
                : Light
        );
        fig.Clean(inside);
        fig.Clean(inside);
        if (light == 0)
            fig.Change(inside, dot => (Stage, dot.Step > Base ? Shade : Line));
        else
        {
            fig.Shade(fig.Mask((x, y) => Reach(x, y) < 0.34), Shine);
            if (light < 1)
                fig.Change(inside, dot => (Water, Max(dot.Step - 1, Line)));
        }
        return fig.Image().At(32, 26 + 1.5);
    }

    /// <summary>A ray of light that rises out of the whirl.</summary>
    static Picture Ray(int high) =>
        new(2, high, (x, y) => Colour(Water, x == 0 ? Shine : Light, y < high / 3 ? (byte)150 : (byte)255));

    /// <summary>The plate with the name of the portal's destination; it stretches with the words.</summary>
    static Picture Label()
    {
        var canvas = new Canvas(24, 18);
        canvas.Frame(0, 0, 24, 17, Colour(Stage, Line), Colour(Stage, Shade), Canvas.Soft);
        canvas.Row(2, 1, 20, Colour(Stage, Base));
        canvas.Row(2, 17, 20, Colour(Ink, Line, 64));
        return canvas.Image().Sliced(6, 6, 6, 6);
    }
}
