namespace Velmora.Painter.Subjects.Interface;

/// <summary>A floating piece of meadow with the sleeping mushroom, shown while the game starts.</summary>
sealed class DreamIsland : ISubjects
{
    public void AddTo(Album album) => album.Add("dream_island/dream_island", Island);

    static Picture Island()
    {
        var fig = Standing(124, 64, 20);
        // Lumps of earth hang below the island, with stones and roots.
        fig.Part(
            Union(Ellipse(0, 10, 46, 15), Ellipse(-20, 18, 17, 13), Ellipse(9, 23, 20, 16), Ellipse(32, 15, 10, 9)),
            Soil
        );
        fig.Part(Ellipse(-26, 20, 6, 4.6), Stone, contact: 1);
        fig.Part(Ellipse(14, 27, 7, 5), Stone, contact: 1);
        fig.Part(Ellipse(30, 18, 4, 3), Stone, contact: 1);
        fig.Fill(Tube((-3, 14, 1), (-5, 24, 1), (-2, 31, 0.8)), Soil, 3);

        // Blades of grass hang over the island's edge.
        var grass = Ellipse(0, 0, 54, 13);
        for (var x = -48; x <= 48; x += 8)
        {
            var edge = 13 * Sqrt(1 - x * x / (54.0 * 54));
            grass = Union(grass, Ellipse(x, edge, 4.4, x % 16 == 0 ? 5.5 : 3.5));
        }
        fig.Part(grass, Meadow, flat: 2, contact: 2);
        fig.Tint(grass, lighter: -1, only: [Meadow]);
        fig.Mark(Ellipse(0, -1.5, 52, 11.5), Meadow, 2);
        fig.Mark(Ellipse(-16, -3, 28, 5.5), Meadow, 3);
        fig.Mark(Ellipse(30, 3, 12, 2.6), Meadow, 3);

        foreach (var (x, y) in new[] { (-44, 0), (-30, 5), (22, 6), (41, -2), (6, -9) })
            fig.Stamp(x, y, ["g..g", "g.gg", ".gg."], new Inks { ['g'] = (Meadow, 1) });
        foreach (var (x, y, ramp) in new[] { (-36, -3, Petal), (-24, 6, Cream), (33, 5, Petal), (28, -5, Cream) })
            fig.Stamp(x, y, [".f.", "fyf", ".f."], new Inks { ['f'] = (ramp, 3), ['y'] = (Gold, 2) });

        // Small mushrooms beside the large one.
        foreach (var (x, y, size) in new[] { (-41, 2, 5.0), (39, 1, 6.0), (47, 3, 4.0) })
        {
            fig.Part(Tube((x, y, 1.6), (x, y - size, 1.4)), Cream);
            fig.Part(Ellipse(x, y - size - 1, size, size * 0.7), Berry, contact: 1);
            fig.Mark(Ellipse(x - 1.5, y - size - 2, 1.2, 1), Cream, 3);
        }
        return fig.Image();
    }
}
