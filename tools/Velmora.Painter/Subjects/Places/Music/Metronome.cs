namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>A metronome as tall as a tree, which ticks all the time.</summary>
sealed class Metronome : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (
            var (name, lean) in new[]
            {
                ("metronome", -1),
                ("left-half", -0.5),
                ("upright", 0),
                ("right-half", 0.5),
                ("right", 1),
            }
        )
            album.Add($"metronome/{name}", () => Draw(lean));
        album.Add("metronome/night", () => Night.Darken(Draw(-1)));
    }

    /// <param name="lean">The hand's position, from -1 at the left to 1 at the right.</param>
    static Picture Draw(double lean)
    {
        var fig = Standing(88, 128, 119);
        // the case on its foot
        fig.Part(Polygon([(-29, -9), (29, -9), (32, -0.6), (-32, -0.6)], 2), Chestnut);
        fig.Part(Polygon([(-11, -106), (11, -106), (27, -8), (-27, -8)], 4), Chestnut, glossy: true, light: 0.08);
        // the scale
        fig.Part(Polygon([(-6.4, -98), (6.4, -98), (15, -34), (-15, -34)], 1), Cream, flat: Light, contact: 1);
        for (var i = 0; i < 7; i++)
        {
            var y = -92 + i * 8;
            var half = 3 + i * 1.1;
            fig.Fill(Box(-half, y, half, y + 1), Cream, Shade);
        }
        // the drawer with its golden plate
        fig.Part(Box(-19, -30, 19, -13, 2), Chestnut, light: 0.2);
        fig.Part(Box(-9, -26, 9, -17, 1), Gold, glossy: true);
        PaintHand(fig, lean);
        // golden knobs: the hand's joint, the top, the feet
        fig.Part(Ellipse(0, -32, 3), Gold, glossy: true);
        fig.Part(Ellipse(0, -109, 5, 4.4), Gold, glossy: true, contact: 1);
        foreach (var x in new[] { -26, 26 })
            fig.Part(Ellipse(x, -2.6, 4.4, 2.8), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>Paints the hand and its weight.</summary>
    static void PaintHand(Figure fig, double lean)
    {
        fig.Part(Tube((0, -32, 1.2), (lean * 21, -102, 1.2)), Steel, glossy: true);
        fig.Part(
            Polygon([(lean * 15 - 6, -86), (lean * 15 + 6, -86), (lean * 13 + 4, -73), (lean * 13 - 4, -73)], 2),
            Berry,
            glossy: true,
            contact: 1
        );
    }
}
