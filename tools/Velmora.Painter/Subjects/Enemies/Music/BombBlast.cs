using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>
/// The explosion of a bomb note, which fills three by three cells: first light, then clouds around it, and at last only
/// clouds.
/// </summary>
sealed class BombBlast : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("bomb_blast", Blast, "flash", "bang", "clouds", "smoke");
        foreach (var ramp in new[] { Petal, Water, Gold, Violet })
            album.Add($"bomb_blast/note-{ramp.ToString().ToLowerInvariant()}", () => Quaver.Draw(ramp));
        album.Add("bomb_blast/spark", () => Air.Bits(".Y.", "YWY", ".Y."));
    }

    static Picture Blast(string moment)
    {
        const int size = 110;
        var fig = new Figure(size, size, origin: (size / 2.0, size / 2.0));
        var (far, puff) = moment switch
        {
            "clouds" => (1.12, 0.9),
            "smoke" => (1.2, 0.5),
            _ => (1, 1.0),
        };
        if (moment != "flash")
        {
            for (var i = 0; i < 11; i++)
            {
                var (x, y) = OnEllipse(0, 0, 35 * far, 32.2 * far, i * 360.0 / 11 + 11.46);
                fig.Part(Ellipse(x, y, (9.5 + 2 * (i % 3)) * puff, (8.6 + 2 * (i % 2)) * puff), Ember, light: 0.05);
            }
            for (var i = 0; i < 9; i++)
            {
                var (x, y) = OnEllipse(0, 0, 25 * far, 23 * far, i * 40);
                fig.Part(Ellipse(x, y, 11 * puff, 10 * puff), Gold, seam: Seam.Shade, light: 0.1);
            }
            for (var i = 0; i < 5 && moment == "clouds"; i++)
            {
                var (x, y) = OnEllipse(0, 0, 12, 11, i * 72 + 20);
                fig.Part(Ellipse(x, y, 9, 8), Cream, seam: Seam.Shade, light: 0.2);
            }
        }
        if (moment is "flash" or "bang")
        {
            fig.Fill(Star(33, 19), Gold, Shine);
            fig.Fill(Star(25, 13), White);
        }
        return fig.Image().LyingAt(size / 2.0, size / 2.0);
    }

    /// <summary>A star with nine tips.</summary>
    static Shape Star(double tips, double dents)
    {
        const int corners = 18;
        return Polygon([.. Enumerable.Range(0, corners).Select(Corner)], 1);

        (double X, double Y) Corner(int number)
        {
            var reach = number % 2 == 0 ? tips : dents;
            return OnEllipse(0, 0, reach, reach, number * 360 / corners + 8.6);
        }
    }
}
