using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Presents;

/// <summary>Cards for the seven days of the daily rewards, and pictures of the rewards.</summary>
sealed class Calendar : ISubjects
{
    /// <summary>Height of a card's header in pixels.</summary>
    const int Header = 17;

    /// <summary>Height of a card's strip for the amount.</summary>
    const int Footer = 20;

    public void AddTo(Album album)
    {
        album.Add(
            "calendar/taken",
            () =>
                Card(
                    frame: (Plum, Light),
                    line: (Plum, Base),
                    header: (Plum, Light),
                    headerLine: (Plum, Base),
                    paper: (Cream, Base),
                    footer: (Cream, Base)
                )
        );
        album.Add(
            "calendar/ahead",
            () =>
                Card(
                    frame: (Plum, Light),
                    line: (Plum, Line),
                    header: (Plum, Base),
                    headerLine: (Plum, Line),
                    paper: (Cream, Light),
                    footer: (Cream, Base)
                )
        );
        album.Add(
            "calendar/today",
            () =>
                Card(
                    frame: (Gold, Base),
                    line: (Gold, Shade),
                    header: (Ember, Base),
                    headerLine: (Ember, Line),
                    paper: (Gold, Shine),
                    footer: (Gold, Light)
                )
        );
        foreach (var (name, ramp, step) in new[] { ("arrow", Gold, Base), ("arrow-done", Cream, Shade) })
            album.Add($"calendar/{name}", () => Arrow(ramp, step));
        album.Add("calendar/arrow-down", () => Arrow(Gold, Base).QuarterTurned().QuarterTurned().QuarterTurned());
        album.Add("calendar/icon", Icon);
        album.Add("calendar/tick", () => Tick(1));
        album.Add("calendar/tick-large", () => Tick(1.6));

        Action<Figure>[] days = [First, Second, Third, Fourth, Fifth, Sixth];
        foreach (var (i, paint) in days.Index())
            album.Add(
                $"calendar/day-{i + 1}",
                () =>
                {
                    var fig = Standing(60, 48, 45);
                    paint(fig);
                    return fig.Image();
                }
            );
        album.Add("calendar/day-7", Seventh);
    }

    /// <summary>A card with a header for the day, and a strip below for the amount.</summary>
    /// <param name="line">The line between the frame and the paper.</param>
    static Picture Card(Tone frame, Tone line, Tone header, Tone headerLine, Tone paper, Tone footer)
    {
        var canvas = new Canvas(60, 80);
        canvas.Block(2, 3, 57, 77, Canvas.Shadow, Canvas.Soft);
        canvas.Frame(0, 0, 58, 78, Colour(frame.Ramp, Line), Colour(frame), Canvas.Soft);
        canvas.Frame(2, 2, 54, 74, Colour(line), Colour(paper), Canvas.Soft);
        canvas.Row(3, 3, 52, Colour(header), Header - 2);
        canvas.Row(3, Header, 52, Colour(headerLine));
        canvas.Row(3, 75 - Footer, 52, Colour(Cream, Shade));
        canvas.Row(3, 76 - Footer, 52, Colour(footer), Footer - 1);
        return canvas.Image().Sliced(8, Header + 3, 9, Footer + 6);
    }

    static Picture Arrow(Ramp ramp, int step)
    {
        var fig = new Figure(12, 16, origin: (6, 8));
        fig.Part(Polygon([(-3, -6), (3.4, 0), (-3, 6)], 1), ramp, flat: step);
        fig.Fill(Polygon([(-3, -5), (-1.4, -3.4), (-1.4, 3.4), (-3, 5)]), ramp, Min(Shine, step + 1));
        return fig.Image();
    }

    static Picture Tick(double scale)
    {
        var size = (int)(28 * scale);
        var fig = new Figure(size, size, scale, (size / 2.0, size / 2.0));
        fig.Part(Ellipse(0, 0, 12), Meadow, glossy: true);
        fig.Part(Ellipse(0, 0, 9.2), Leaf, flat: Base);
        fig.Fill(Tube((-4.6, 0.4, 1.3), (-1.4, 3.8, 1.3), (5, -3.6, 1.3)), White);
        return fig.Image();
    }

    /// <summary>The daily rewards' icon in the HUD.</summary>
    static Picture Icon()
    {
        var fig = new Figure(26, 28, origin: (13, 14));
        // a page with a red head, on two rings
        fig.Part(Box(-10, -9, 10, 11, 1.2), Cream, flat: Base);
        fig.Part(Box(-10, -9, 10, -3, 1), Berry, glossy: true);
        foreach (var x in new[] { -6, 6 })
            fig.Part(Box(x - 1, -12, x + 1, -6, 0.6), Steel, glossy: true);
        // days, and today
        foreach (var (x, y) in new[] { (-6, 1), (-1, 1), (4, 1), (-6, 6) })
            fig.Fill(Box(x - 1, y - 1, x + 2, y + 2), Cream, Shade);
        fig.Stamp(0, 4, [".G.", "GGG", "G.G"]);
        return fig.Image();
    }

    // ---- what each day brings

    static void PaintLying(Figure fig, double x, double y = -3)
    {
        fig.Part(Ellipse(x, y + 1, 7, 4, 2.6), Gold, flat: Shade);
        fig.Part(Ellipse(x, y - 0.6, 7, 3.6, 2.4), Gold, light: 0.2, glossy: true, seam: Seam.Shade);
    }

    static void PaintPile(Figure fig, double x, int coins)
    {
        for (var i = 0; i < coins; i++)
            PaintLying(fig, x + i % 2, -3 - i * 4);
    }

    static void PaintGem(Figure fig, double x, double y, double size)
    {
        var gem = fig.Part(
            Polygon(
                [
                    (x - size, y),
                    (x - size * 0.55, y - size * 0.6),
                    (x + size * 0.55, y - size * 0.6),
                    (x + size, y),
                    (x, y + size * 1.3),
                ],
                0.8
            ),
            Violet,
            glossy: true,
            smooth: 0
        );
        fig.Shade(
            gem,
            (i, j) =>
                j < y ? (i < x ? Light : Shine)
                : i < x - size * 0.35 ? Light
                : i < x + size * 0.3 ? Base
                : Shade
        );
        fig.Fill(Ellipse(x - size * 0.4, y - size * 0.2, 1, 1.4), White);
    }

    static void First(Figure fig)
    {
        PaintLying(fig, -9);
        PaintLying(fig, 9);
        Riches.LeanCoin(fig, 0, -7);
    }

    static void Second(Figure fig)
    {
        PaintPile(fig, 8, 5);
        PaintPile(fig, -11, 3);
        PaintLying(fig, -2, -1.6);
    }

    static void Third(Figure fig)
    {
        // two small gems and a large one
        PaintGem(fig, -12, -11, 6);
        PaintGem(fig, 12, -11, 6);
        PaintGem(fig, 0, -14, 9);
    }

    static void Fourth(Figure fig)
    {
        PaintLying(fig, -15, -3);
        PaintLying(fig, 15, -3);
        // a sack, tied with gold, with a golden seal
        fig.Part(Polygon([(-7, -28), (-10, -36), (-4, -33), (2, -37), (9, -35), (6, -28)], 1.4), Berry, glossy: true);
        fig.Part(Union(Ellipse(0, -12, 15, 12), Ellipse(0, -20, 10, 9)), Berry, glossy: true, contact: 1);
        fig.Part(Box(-9, -29.4, 9, -26, 1), Gold, glossy: true);
        fig.Part(Ellipse(0, -12, 6), Gold, glossy: true);
        fig.Fill(Box(-1, -15, 1, -9), Gold, Line);
    }

    static void Fifth(Figure fig)
    {
        PaintLying(fig, -18, -2.6);
        PaintLying(fig, 18, -2.6);
        foreach (var (x, y) in new[] { (-9, -31), (9, -31), (-4, -34), (5, -34), (0, -32) })
            PaintLying(fig, x, y);
        fig.Part(Ellipse(0, -12, 17, 12), Water, glossy: true, contact: 1);
        fig.Part(Box(-17.4, -29, 17.4, -23, 2.4), Water, glossy: true, contact: 1);
        fig.Fill(Within(Ellipse(0, -14, 14, 8), Below(-9.6)), Gold, Base);
        fig.Fill(Within(Ellipse(0, -15, 13, 7.4), Below(-11)), Water, Base);
        fig.Stamp(-3, -18, ["G.G.G", "GGGGG", ".GGG.", "..G.."]);
    }

    static void Sixth(Figure fig)
    {
        foreach (
            var (x, y, size) in new[] { (-12, -24, 6.0), (12, -24, 6.0), (-5, -23, 5.0), (5, -23, 5.0), (0, -30, 8.6) }
        )
            PaintGem(fig, x, y, size);
        // the bowl: foot, body, rim, jewels
        fig.Part(Ellipse(0, -3, 9, 3), Gold, glossy: true);
        fig.Part(Polygon([(-20, -18), (20, -18), (10, -5), (-10, -5)], 1.6), Gold, glossy: true, contact: 1);
        fig.Part(Box(-22, -21, 22, -17, 1.4), Gold, glossy: true, contact: 1);
        foreach (var x in new[] { -11, 0, 11 })
            fig.Part(Ellipse(x, -12, 2.6), Berry, glossy: true);
    }

    static Picture Seventh()
    {
        var fig = Standing(150, 66, 62);
        PaintPile(fig, -36, 5);
        PaintPile(fig, -52, 3);
        PaintLying(fig, -30, -1.6);
        PaintPile(fig, 48, 3);
        PaintLying(fig, 36, -2);
        PaintGem(fig, 33, -12, 6);
        PaintGem(fig, 41, -17, 8);
        fig.Paste(GiftChests.Plain(1), 0, -21);
        return fig.Image();
    }
}
