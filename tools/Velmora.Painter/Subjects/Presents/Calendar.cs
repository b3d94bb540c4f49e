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

        foreach (var (i, paint) in DailyRewards.Days.Index())
            album.Add(
                $"calendar/day-{i + 1}",
                () =>
                {
                    var fig = Standing(60, 48, 45);
                    paint(fig);
                    return fig.Image();
                }
            );
        album.Add("calendar/day-7", DailyRewards.Treasure);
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
}
