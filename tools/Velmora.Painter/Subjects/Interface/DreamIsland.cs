namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// A floating piece of meadow with the sleeping mushroom, shown while the game starts. Its pixels are as large as those
/// of the logo above it. A breeze moves crowns and grass by a pixel, so all of it is painted twice.
/// </summary>
sealed class DreamIsland : ISubjects
{
    const int Wide = 248;
    const int High = 172;

    /// <summary>The row of the meadow's middle.</summary>
    const int MeadowRow = 92;

    /// <summary>The trees behind the dog's way, with their feet and half the width of their shadows.</summary>
    static readonly (string Name, int X, int Y, int Shadow)[] trees =
    [
        ("forest_tree/blossom", -58, -4, 24),
        ("forest_tree/leaf", 66, -9, 22),
    ];

    /// <summary>Pixels from a tree's foot up to its crown, which sways.</summary>
    const int TrunkHeight = 22;

    /// <summary>Plants in front of the dog's way.</summary>
    static readonly (string Name, int X, int Y, int Shadow)[] undergrowth =
    [
        ("toadstools/toadstools", -28, 12, 14),
        ("stump/stump", 52, 13, 15),
    ];

    /// <summary>The place of the bed, in which the game lays the sleeper down.</summary>
    static readonly (int X, int Y) bedPlace = (8, 8);

    /// <summary>A tuft at rest, and one in the breeze.</summary>
    static readonly string[][] tufts =
    [
        ["l..d..l.", "ld.ld.d.", ".ddldd.."],
        [".l..d..l", "ld.ld.d.", ".ddldd.."],
    ];

    /// <inheritdoc cref="tufts"/>
    static readonly string[][] sprouts =
    [
        ["g..g.", "g.gg.", ".gg.."],
        [".g..g", "g.gg.", ".gg.."],
    ];

    static readonly Inks grass = new() { ['l'] = (Meadow, Light), ['d'] = (Meadow, Shade) };

    public void AddTo(Album album)
    {
        foreach (var (wind, name) in new[] { "rest", "breeze" }.Index())
        {
            album.Add($"dream_island/{name}", () => Island(album, wind));
            album.Add($"dream_island/front-{name}", () => Front(album, wind));
        }
    }

    static Picture Island(Album album, int wind)
    {
        var image = Earth(wind).Image();
        foreach (var tree in trees)
            Plant(image, tree, Swaying(album[tree.Name], wind), wind);
        return image.At(Wide / 2, MeadowRow);
    }

    /// <summary>What lies before the dog and the sleeper, who lies in the grass and not on it.</summary>
    static Picture Front(Album album, int wind)
    {
        var image = new Figure(Wide, High, origin: (Wide / 2, MeadowRow)).Image();
        foreach (var plant in undergrowth)
            Plant(image, plant, album[plant.Name], wind);
        var blades = new Figure(Wide, High, origin: (Wide / 2, MeadowRow));
        foreach (var x in new[] { -18, -9, 2, 11 })
            blades.Stamp(bedPlace.X + x, bedPlace.Y + 1, tufts[wind], grass);
        image.Add(blades.Image(), 0, 0);
        return image.At(Wide / 2, MeadowRow);
    }

    static void Plant(Picture image, (string Name, int X, int Y, int Shadow) place, Picture plant, int wind)
    {
        var (foot, sole) = plant.Pivot!.Value;
        image.Add(plant, Wide / 2 + place.X - (int)foot, MeadowRow + place.Y - (int)sole);
        var blades = new Figure(Wide, High, origin: (Wide / 2, MeadowRow));
        foreach (var aside in new[] { -place.Shadow / 2, place.Shadow / 3 })
            blades.Stamp(place.X + aside - 3, place.Y - 2, tufts[wind], grass);
        image.Add(blades.Image(), 0, 0);
    }

    /// <summary>The tree with its crown moved aside.</summary>
    static Picture Swaying(Picture tree, int wind)
    {
        var wide = tree.Crop(-1, 0, tree.Width + 1, tree.Height);
        return new Picture(
            wide.Width,
            wide.Height,
            (x, y) => wide[y < wide.Height - TrunkHeight ? Max(x - wind, 0) : x, y]
        )
        {
            Pivot = wide.Pivot,
        };
    }

    static Figure Earth(int wind)
    {
        var fig = new Figure(Wide, High, origin: (Wide / 2, MeadowRow));
        // Lumps of earth hang below the island, with stones and roots.
        fig.Part(
            Union(Ellipse(0, 20, 92, 26), Ellipse(-40, 34, 34, 24), Ellipse(18, 44, 40, 31), Ellipse(64, 30, 20, 17)),
            Soil
        );
        foreach (var (x, y, size) in new[] { (-52, 40, 11), (-34, 49, 6), (30, 53, 13), (60, 36, 8), (4, 62, 5) })
            fig.Part(Ellipse(x, y, size, size * 0.74), Stone, contact: 1);
        foreach (var (x, y, deep) in new[] { (-8, 30, 30), (-70, 26, 14), (46, 32, 18) })
            fig.Fill(Tube((x, y, 1.4), (x - 3, y + deep / 2, 1.2), (x + 2, y + deep, 0.8)), Soil, Light);

        PaintMeadow(fig);
        foreach (var (x, y) in new[] { (-92, -2), (-78, 8), (-4, -18), (30, -14), (88, 0), (24, 17), (-52, 17) })
            fig.Stamp(x, y, sprouts[wind], new Inks { ['g'] = (Meadow, Shade) });
        PaintFlowers(fig);
        return fig;
    }

    /// <summary>Paints the grass, with the shadows of all that stands on it.</summary>
    static void PaintMeadow(Figure fig)
    {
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

        foreach (var (_, x, y, shadow) in trees.Concat(undergrowth))
            fig.Mark(Ellipse(x + 2, y - 1, shadow, 4.4), Meadow, Shade);
        fig.Mark(Ellipse(bedPlace.X + 1, bedPlace.Y - 1, 20, 4.4), Meadow, Shade);
    }

    static void PaintFlowers(Figure fig)
    {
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
    }
}
