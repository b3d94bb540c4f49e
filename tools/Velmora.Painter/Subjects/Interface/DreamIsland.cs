namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// A floating piece of meadow with the sleeping mushroom, shown while the game starts. Its pixels are as large as those
/// of the logo above it.
/// </summary>
sealed class DreamIsland : ISubjects
{
    const int Wide = 248;
    const int High = 172;

    /// <summary>The row of the meadow's middle.</summary>
    const int Ground = 92;

    /// <summary>What grows on the island, from back to front, with its foot and half the width of its shadow.</summary>
    static readonly (string Name, int X, int Y, int Shadow)[] plants =
    [
        ("forest_tree/blossom", -58, -4, 24),
        ("forest_tree/leaf", 66, -9, 22),
        ("toadstools/toadstools", -28, 12, 14),
        ("stump/stump", 52, 13, 15),
    ];

    /// <summary>Where the game lays the sleeper down.</summary>
    static readonly (int X, int Y) bed = (8, 8);

    static readonly string[] tuft = ["l..d..l", "ld.ld.d", ".ddldd."];

    static readonly Inks grass = new() { ['l'] = (Meadow, Light), ['d'] = (Meadow, Shade) };

    public void AddTo(Album album)
    {
        album.Add("dream_island/dream_island", () => Island(album));
        album.Add("dream_island/blades", Blades);
    }

    static Picture Island(Album album)
    {
        var image = Earth().Image();
        foreach (var (name, x, y, shadow) in plants)
        {
            var plant = album[name];
            var (foot, sole) = plant.Pivot!.Value;
            image.Add(plant, Wide / 2 + x - (int)foot, Ground + y - (int)sole);
            var blades = new Figure(Wide, High, origin: (Wide / 2, Ground));
            foreach (var aside in new[] { -shadow / 2, shadow / 3 })
                blades.Stamp(x + aside - 3, y - 2, tuft, grass);
            image.Add(blades.Image(), 0, 0);
        }
        return image.At(Wide / 2, Ground);
    }

    static Figure Earth()
    {
        var fig = new Figure(Wide, High, origin: (Wide / 2, Ground));
        // Lumps of earth hang below the island, with stones and roots.
        fig.Part(
            Union(Ellipse(0, 20, 92, 26), Ellipse(-40, 34, 34, 24), Ellipse(18, 44, 40, 31), Ellipse(64, 30, 20, 17)),
            Soil
        );
        foreach (var (x, y, size) in new[] { (-52, 40, 11), (-34, 49, 6), (30, 53, 13), (60, 36, 8), (4, 62, 5) })
            fig.Part(Ellipse(x, y, size, size * 0.74), Stone, contact: 1);
        foreach (var (x, y, deep) in new[] { (-8, 30, 30), (-70, 26, 14), (46, 32, 18) })
            fig.Fill(Tube((x, y, 1.4), (x - 3, y + deep / 2, 1.2), (x + 2, y + deep, 0.8)), Soil, Light);

        // Blades of grass hang over the island's edge.
        var meadow = Ellipse(0, 0, 108, 26);
        for (var x = -100; x <= 100; x += 8)
        {
            var edge = 26 * Sqrt(1 - x * x / (108.0 * 108));
            meadow = Union(meadow, Ellipse(x, edge, 4.6, x % 16 == 0 ? 8 : 5));
        }
        fig.Part(meadow, Meadow, flat: Shade, contact: 3);
        fig.Mark(Ellipse(0, -2.5, 105, 23.5), Meadow, Base);
        fig.Mark(Ellipse(-34, -9, 56, 9), Meadow, Light);
        fig.Mark(Ellipse(48, 8, 30, 5), Meadow, Light);

        foreach (var (_, x, y, shadow) in plants)
            fig.Mark(Ellipse(x + 2, y - 1, shadow, 4.4), Meadow, Shade);
        fig.Mark(Ellipse(bed.X + 1, bed.Y - 1, 20, 4.4), Meadow, Shade);

        foreach (var (x, y) in new[] { (-92, -2), (-78, 8), (-4, -18), (30, -14), (88, 0), (24, 17), (-52, 17) })
            fig.Stamp(x, y, ["g..g", "g.gg", ".gg."], new Inks { ['g'] = (Meadow, Shade) });
        foreach (
            var (x, y, ramp) in new[]
            {
                (-84, -6, Petal),
                (-64, 12, Cream),
                (-12, -12, Cream),
                (34, -5, Petal),
                (78, 8, Cream),
                (30, 13, Petal),
                (-8, 19, Petal),
            }
        )
            fig.Stamp(x, y, [".f.", "fyf", ".f."], new Inks { ['f'] = (ramp, Light), ['y'] = (Gold, Base) });
        return fig;
    }

    /// <summary>Grass in front of the sleeper, who lies in it and not on it.</summary>
    static Picture Blades()
    {
        var fig = new Figure(40, 4);
        foreach (var x in new[] { 2, 11, 22, 31 })
            fig.Stamp(x, 0, tuft, grass);
        return fig.Image();
    }
}
