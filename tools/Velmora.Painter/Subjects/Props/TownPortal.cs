namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// The town's portal: a whirl in a ring of stone. It is dark while it leads nowhere, and glows faintly until the hero
/// comes near.
/// </summary>
sealed class TownPortal : ISubjects
{
    /// <summary>Number of pictures until the whirl looks the same again.</summary>
    const int Turns = 6;

    /// <summary>Half the whirl's width and height, and the y of its middle.</summary>
    const double Rx = 13.2;
    const double Ry = 8.6;
    const double MiddleY = -10.6;

    enum Glow
    {
        Dark,
        Calm,
        Awake,
    }

    public void AddTo(Album album)
    {
        foreach (var frame in Enumerable.Range(0, Turns))
            album.Add($"town_portal/dark-{frame + 1}", () => Draw(frame, Glow.Dark));
        foreach (var frame in Enumerable.Range(0, Turns))
        {
            album.Add($"town_portal/calm-{frame + 1}", () => Draw(frame, Glow.Calm));
            album.Add($"town_portal/awake-{frame + 1}", () => Draw(frame, Glow.Awake));
        }
        album.Add("town_portal/ray", () => Ray(14));
        album.Add("town_portal/ray-short", () => Ray(6));
        album.Add("town_portal/label", Label);
    }

    static Picture Draw(int frame, Glow glow)
    {
        var fig = new Figure(64, 40, origin: (32, 26));
        // the ring of stone, and the line around the whirl in it
        fig.Part(Ellipse(0, -8, 19, 13.2, 2.2), Stone, flat: Shade);
        fig.Part(Ellipse(0, -10.4, 19, 13, 2.2), Stone, seam: Seam.Shade, light: 0.1);
        var inside = fig.Mask((x, y) => Reach(x, y) < 1);
        fig.Shade(inside.Beside() & ~inside, Line);
        PaintRivets(fig, isLit: glow != Glow.Dark);
        PaintWhirl(fig, inside, -(double)frame / Turns);
        // An awake whirl has a bright middle. A calm one is a step darker, a dark one nearly black.
        if (glow == Glow.Dark)
            fig.Change(inside, dot => (Stage, dot.Step > Base ? Shade : Line));
        else
            fig.Shade(fig.Mask((x, y) => Reach(x, y) < 0.34), Shine);
        if (glow == Glow.Calm)
            fig.Change(inside, dot => (Water, Max(dot.Step - 1, Line)));
        return fig.Image().At(32, 26 + 1.5);
    }

    /// <summary>How far a point is from the whirl's middle: 1 at its rim.</summary>
    static double Reach(double x, double y) => Hypot(x / Rx, (y - MiddleY) / Ry);

    static void PaintRivets(Figure fig, bool isLit)
    {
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
                    ['g'] = (Gold, isLit ? Light : Base),
                    ['G'] = (Gold, isLit ? Shine : Light),
                    ['s'] = (Stone, Shade),
                }
            );
        }
    }

    /// <summary>Paints a whirl with two arms.</summary>
    /// <param name="spin">How far the whirl has turned, as a share of half a circle.</param>
    static void PaintWhirl(Figure fig, Area inside, double spin)
    {
        fig.Paint(
            inside,
            Water,
            (x, y) =>
                InArm(x, y) switch
                {
                    < 0.36 => Shade,
                    < 0.7 => Base,
                    _ => Light,
                }
        );
        fig.Clean(inside);
        fig.Clean(inside);

        // A point's place across its arm, from 0 to 1.
        double InArm(double x, double y) =>
            Mod(Atan2((y - MiddleY) / Ry, x / Rx) / (2 * PI) * 2 + Log(Max(Reach(x, y), 0.08)) * 0.8 + spin, 1);
    }

    /// <summary>A ray of light that rises out of the whirl.</summary>
    static Picture Ray(int high) =>
        new(2, high, (x, y) => Colour(Water, x == 0 ? Shine : Light, y < high / 3 ? 150 : 255));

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
