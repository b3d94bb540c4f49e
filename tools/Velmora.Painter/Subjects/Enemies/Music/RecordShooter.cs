namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>
/// An enemy: a gramophone that throws records. Its horn turns to its target; its face always looks to the front.
/// </summary>
sealed class RecordShooter : ISubjects
{
    /// <summary>The gramophone's cabinet: half its width, its height, and how far the horn's rim recoils.</summary>
    readonly record struct Cabinet(double Half, double High, double Shot);

    public void AddTo(Album album)
    {
        foreach (var way in new[] { "left", "right", "up", "down" })
        foreach (
            var (name, moment) in new[] { ("", "rest"), ("-windup", "windup"), ("-shot", "shot"), ("-hurt", "hurt") }
        )
            album.Add($"vinyl_shooter/{way}{name}", () => Draw(way, moment));
        album.Add("vinyl_shooter/dead", Beaten);
    }

    static Picture Draw(string way, string moment)
    {
        var swell = moment switch
        {
            "windup" => 1,
            "shot" => -1,
            _ => 0,
        };
        var fig = Standing(80, 80, 71);
        var box = new Cabinet(13.4 + swell * 0.8, 14 - swell * 1.4, swell);
        if (way == "up")
            PaintHornFromBehind(fig, box);
        PaintCabinet(fig, box);
        if (way == "up")
            PaintBack(fig, box);
        else
            PaintFace(
                fig,
                box,
                way == "left" ? -2
                    : way == "right" ? 2
                    : 0,
                moment
            );
        if (way == "down")
            PaintHornFromFront(fig, box);
        else if (way != "up")
        {
            var side = way == "left" ? -1 : 1;
            PaintCrank(fig, -side * (box.Half + 1), -side * (box.Half + 4), -8);
            PaintHornAside(fig, box, side);
        }
        return fig.Image();
    }

    static void PaintCabinet(Figure fig, Cabinet box)
    {
        var (half, high, _) = box;
        // the box, the foot below and the lid on top
        fig.Part(Polygon([(-half, -high), (half, -high), (half + 0.6, -3), (-half - 0.6, -3)], 2.4), Wood);
        fig.Part(
            Polygon([(-half - 1.6, -4.6), (half + 1.6, -4.6), (half + 2.4, -0.6), (-half - 2.4, -0.6)], 1.6),
            Wood,
            light: 0.1
        );
        fig.Part(Box(-half - 1.4, -high - 2.4, half + 1.4, -high + 0.6), Wood, light: 0.25, contact: 1);
        // golden corners
        foreach (var x in new[] { -half - 1, half - 1 })
            fig.Stamp(x, -5, ["Yy", "yg"]);
    }

    static void PaintCrank(Figure fig, double from, double to, double y)
    {
        fig.Part(Tube((from, y, 1), (to, y, 1), (to, y - 3.5, 1)), Steel);
        fig.Part(Ellipse(to, y - 4.6, 1.7), Berry);
    }

    static void PaintBack(Figure fig, Cabinet box)
    {
        PaintCrank(fig, box.Half - 3, box.Half + 4, -7);
        // slits through which the sound gets out
        fig.Fill(Box(-7, -10, 5, -6), Wood, Shade);
        foreach (var x in new[] { -6, -3, 0, 3 })
            fig.Fill(Box(x, -9.6, x + 1, -6.4), Wood, Line);
    }

    static void PaintFace(Figure fig, Cabinet box, double aside, string moment)
    {
        var y = Round(-box.High + 1.6);
        var line = new Inks { ['L'] = (Wood, Line) };
        var (mood, mouth) = moment switch
        {
            "windup" => (Mood.Angry, ["LLLLLL"]),
            "shot" => (Mood.Shut, ["L....L", ".LLLL."]),
            "hurt" => (Mood.Hurt, [".LLLL.", "L....L"]),
            _ => (Mood.Open, (string[])["L....L", ".LLLL."]),
        };
        // eyes, mouth, cheeks
        fig.PaintEyes(-7 + aside, 3 + aside, y, mood);
        fig.Stamp(-3 + aside, y + 6, mouth, line);
        foreach (var x in new[] { -10, 8 })
            fig.Stamp(x + aside, y + 5, ["oo"]);
    }

    static void PaintHornAside(Figure fig, Cabinet box, int side)
    {
        var high = box.High;
        var shot = box.Shot * 1.6;
        // the bent neck, the bell, its rim
        fig.Part(
            Tube(
                (-side * 3, -high - 1, 2),
                (-side * 8, -high - 6, 2.3),
                (-side * 7, -high - 13, 2.8),
                (-side, -high - 16.4, 3.6)
            ),
            Gold,
            glossy: true
        );
        fig.Part(
            Polygon(
                [
                    (-side * 3, -high - 19.4),
                    (side * 3, -high - 20.6),
                    (side * (11 - shot), -high - 28),
                    (side * (13 - shot), -high - 16),
                    (side * (11 - shot), -high - 4.4),
                    (side * 3, -high - 12),
                    (-side * 3, -high - 13),
                ],
                5
            ),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(side * (12.4 - shot), -high - 16.2, 4.4, 12.4), Gold, light: 0.1);
        // the dark inside
        var hole = Ellipse(side * (13 - shot), -high - 16.2, 2.8, 10.4);
        fig.Fill(hole, Berry, Line);
        fig.Fill(Within(hole, Ellipse(side * (10.6 - shot), -high - 17, 2.6, 11)), Berry, Shade);
    }

    /// <summary>The horn's shape: a flower of eight petals.</summary>
    static Shape Petals(double y, double smaller) =>
        Union([
            Ellipse(0, y, 12.2 - smaller, 10.8 - smaller),
            .. Enumerable
                .Range(0, 8)
                .Select(k => OnEllipse(0, y, 11 - smaller, 9.6 - smaller, k * 45))
                .Select(petal => Ellipse(petal.X, petal.Y, 4, 3.8)),
        ]);

    static void PaintHornFromBehind(Figure fig, Cabinet box)
    {
        var high = box.High;
        // the neck, the petals and the lines between them
        fig.Part(Tube((0, -high - 1, 2.2), (0, -high - 8, 3)), Gold, glossy: true);
        fig.Part(Petals(-high - 14, 0), Gold, light: -0.22);
        for (var angle = 22; angle < 382; angle += 45)
        {
            var (x0, y0) = OnEllipse(0, -high - 12, 6, 5, angle);
            var (x1, y1) = OnEllipse(0, -high - 14, 13, 11.4, angle);
            fig.Fill(Tube((x0, y0, 0.5), (x1, y1, 0.5)), Gold, Line, fig.Mask(dot => dot.Step > Line));
        }
        // the near end of the bell, where the neck begins
        fig.Part(Ellipse(0, -high - 11, 6.6, 5.8), Gold, glossy: true, contact: 1);
        fig.Part(Tube((0, -high - 10, 3), (0, -high - 2, 2.4)), Gold, glossy: true, contact: 1);
    }

    static void PaintHornFromFront(Figure fig, Cabinet box)
    {
        var high = box.High;
        var shot = box.Shot * 0.8;
        // neck, petals, the dark inside
        fig.Part(Tube((0, -high, 2.4), (0, -high - 8, 3)), Gold, glossy: true);
        fig.Part(Petals(-high - 14, shot), Gold, glossy: true, light: 0.05, contact: 1);
        fig.Fill(Ellipse(0, -high - 13.6, 8.6 - shot, 7.4 - shot), Gold, Shade);
        var hole = Ellipse(0, -high - 13, 7.6 - shot, 6.4 - shot);
        fig.Fill(hole, Berry, Line);
        fig.Fill(Within(hole, Ellipse(0.6, -high - 9.4, 6, 4)), Berry, Shade);
    }

    static Picture Beaten()
    {
        var fig = Standing(80, 80, 71);
        // the box has fallen over
        fig.Part(Polygon([(-15, -12), (8, -13), (10, -2), (-14, -0.8)], 2.4), Wood);
        fig.PaintEyes(-10, -2, -9, Mood.Dizzy);
        fig.Stamp(-5, -4, ["LLLL"], new() { ['L'] = (Wood, Line) });
        // the horn lies beside it
        fig.Part(Tube((8, -8, 2), (14, -9, 2.6)), Gold);
        fig.Part(Polygon([(13, -12), (22, -19), (25, -8), (22, -1), (13, -6)], 4), Gold, glossy: true);
        fig.Part(Ellipse(23.4, -9.4, 3.2, 9.4), Gold);
        fig.Fill(Ellipse(23.8, -9.4, 2, 7.6), Berry, Line);
        // a spring has jumped out
        fig.Part(Tube((-16, -16, 1), (-13, -20, 1.2), (-16, -25, 1), (-13, -28, 0.6)), Steel);
        return fig.Image();
    }
}
