namespace Velmora.Painter.Subjects.House;

/// <summary>Windows for the back wall. One shows the night, the others a summer day.</summary>
sealed class Windows : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("cottage_window", fig => Window(fig, isNight: false));
        album.AddPiece("concert_window", fig => Window(fig, isNight: true));
        album.AddMoving("round_window", 4, Round);
    }

    static void Window(Figure fig, bool isNight)
    {
        const int y = Hangings.High - 24;
        var frame = isNight ? Gold : Wood;
        fig.Part(Union(Box(-15, y + 12, 15, y + 42, 1.5), Ellipse(0, y + 14, 15, 11)), frame);
        var pane = fig.Fill(
            Union(Box(-12, y + 14, 12, y + 39), Ellipse(0, y + 14, 12, 8)),
            isNight ? Stage : Sky,
            isNight ? Shade : Shine
        );
        // a crescent moon and stars
        if (isNight)
        {
            fig.Fill(Ellipse(4, y + 19, 4.4), Gold, Light, pane);
            fig.Fill(Ellipse(2, y + 18, 4), Stage, Shade, pane);
            foreach (var (i, j) in new[] { (-7, 16), (-3, 28), (6, 32), (-9, 25) })
                fig.Stamp(i, y + j, ["W"]);
        }
        else
            PaintOutside(fig, pane, y, 0);
        // bars
        fig.Fill(Box(-0.8, y + 8, 0.8, y + 42), frame, Shade, pane);
        fig.Fill(Box(-16, y + 25.5, 16, y + 27), frame, Shade, pane);
        // curtains and their rail
        foreach (var side in Sides)
        {
            (double X, double Y)[] folds = [(18, 8), (4, 8), (9, 24), (12, 40), (18, 40)];
            var curtain = fig.Part(Polygon([.. folds.Select(fold => (side * fold.X, y + fold.Y))], 1.5), Berry);
            fig.Shade(curtain & fig.Mask((x, _) => Mod(x, 5) < 1.2), Shade);
        }
        fig.Part(Box(-20, y + 5, 20, y + 9, 1), frame, glossy: isNight, contact: 1);
    }

    /// <summary>Paints the view through a window: a cloud over hills.</summary>
    static void PaintOutside(Figure fig, Area pane, double y, double drift)
    {
        // a cloud of two puffs, a meadow, and a wood
        fig.Fill(Ellipse(drift - 5, y + 20, 5, 2.6), White, only: pane);
        fig.Fill(Ellipse(drift - 1, y + 21, 4.6, 2.4), White, only: pane);
        fig.Fill(Ellipse(4, y + 44, 16, 11), Meadow, Base, pane);
        fig.Fill(Ellipse(-10, y + 43, 9, 8), Leaf, Base, pane);
    }

    static void Round(Figure fig, int frame)
    {
        const int y = Hangings.High - 24;
        fig.Part(Ellipse(0, y + 26, 17), Gold);
        var pane = fig.Fill(Ellipse(0, y + 26, 13.6), Sky, Shine);
        PaintOutside(fig, pane, y, frame * 2);
        fig.Fill(Box(-0.8, y + 8, 0.8, y + 42), Gold, Shade, pane);
        fig.Fill(Box(-16, y + 25.5, 16, y + 27), Gold, Shade, pane);
    }
}
