namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The temple in each season: its own floor, mosaics, things on the walls, and things at their feet. The colours of the
/// walls' stone are a line in temple.txt.
/// </summary>
sealed class TempleSeasons : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>How many floors the temple has: <see cref="Temple"/>.</summary>
    const int Floors = 8;

    /// <param name="Joint">Whether slabs meet at that pixel of a cell.</param>
    /// <param name="Inlay">Whether a smaller stone lies there.</param>
    readonly record struct Paving(
        Tone Slab,
        Tone Seam,
        Tone Other,
        Func<int, int, bool> Joint,
        Func<int, int, bool> Inlay
    );

    public void AddTo(Album album)
    {
        foreach (var (season, even, odd, way) in Pavings)
        {
            foreach (var variant in Enumerable.Range(0, Floors))
                album.Add(
                    $"temple_{season}/floor-{variant}",
                    () => Pave(variant % 2 == 0 ? even : odd, variant, season == "christmas")
                );
            album.Add($"temple_{season}/way", () => Way(way, odd.Slab));
        }
        for (var k = 0; k < 2; k++)
        {
            var isCut = k == 0;
            foreach (var (name, field, band, motifs) in TempleMosaics.All)
                album.Add($"{name}/mosaic-{k}", () => TempleMosaics.Mosaic(field, band, isCut, motifs[isCut ? 0 : 1]));
        }
    }

    // ---- floor

    /// <summary>Rooms with even numbers have the first paving, the others the second.</summary>
    static readonly (string Season, Paving Even, Paving Odd, Tone Way)[] Pavings =
    [
        (
            "blossom",
            new((Cream, 3), (Cream, 2), (FeltRose, 2), Nowhere, Lozenge),
            new((FeltRose, 3), (FeltRose, 2), (Cream, 4), Octagon, Diamond),
            (Cream, 4)
        ),
        (
            "rain",
            new((Stone, 3), (Steel, 2), (Steel, 3), Scale, Nowhere),
            new((FeltMint, 2), (FeltMint, 1), (FeltSky, 2), Octagon, Diamond),
            (Stone, 4)
        ),
        (
            "harvest",
            new((Straw, 3), (Straw, 2), (FeltButter, 3), Nowhere, Chequer),
            new((Straw, 3), (Straw, 2), (Gold, 3), Basket, Nowhere),
            (Straw, 4)
        ),
        (
            "autumn",
            new((SkinAmber, 3), (SkinAmber, 2), (SkinFair, 1), Nowhere, Lozenge),
            new((SkinAmber, 3), (SkinAmber, 2), (SkinFair, 1), Basket, Nowhere),
            (Ember, 4)
        ),
        (
            "christmas",
            new((FeltSky, 3), (FeltSky, 2), (Steel, 4), Slabs, Nowhere),
            new((FeltSky, 3), (FeltSky, 2), (Steel, 4), Octagon, Diamond),
            (FeltSky, 4)
        ),
        (
            "evening",
            new((FeltLilac, 1), (Ink, 4), (Plum, 4), Scale, Nowhere),
            new((FeltLilac, 1), (Ink, 4), (Plum, 4), Nowhere, Chequer),
            (FeltLilac, 2)
        ),
        // In the playroom
        (
            "teal",
            new((FeltSky, 3), (FeltSky, 2), (FeltMint, 3), Octagon, Diamond),
            new((FeltMint, 3), (FeltMint, 2), (FeltSky, 3), Nowhere, Chequer),
            (FeltMint, 4)
        ),
        (
            "moss",
            new((FeltLeaf, 3), (FeltLeaf, 2), (FeltButter, 3), Octagon, Diamond),
            new((FeltButter, 3), (FeltButter, 2), (FeltLeaf, 3), Nowhere, Lozenge),
            (FeltLeaf, 4)
        ),
        (
            "rust",
            new((FeltButter, 3), (FeltButter, 2), (FeltRose, 2), Nowhere, Chequer),
            new((FeltButter, 3), (FeltButter, 2), (FeltRose, 2), Nowhere, Lozenge),
            (FeltButter, 4)
        ),
        // In the concert house
        (
            "serenade",
            new((Plum, 4), (Plum, 3), (FeltRose, 1), Nowhere, Chequer),
            new((Plum, 4), (Plum, 3), (FeltRose, 1), Octagon, Diamond),
            (FeltRose, 2)
        ),
        (
            "nocturne",
            new((Stage, 4), (Stage, 3), (Ink, 4), Scale, Nowhere),
            new((Stage, 4), (Stage, 3), (Ink, 4), Octagon, Diamond),
            (FeltLilac, 1)
        ),
        (
            "waltz",
            new((HallRust, 4), (HallRust, 3), (HallWine, 4), Nowhere, Lozenge),
            new((HallRust, 4), (HallRust, 3), (FeltRose, 1), Octagon, Diamond),
            (FeltRose, 2)
        ),
    ];

    static bool Nowhere(int x, int y) => false;

    static bool Slabs(int x, int y) => x == Tile - 1 || y == Tile - 1;

    static int FromCorner(int x, int y) => Min(x + 1, Tile - 1 - x) + Min(y + 1, Tile - 1 - y);

    static bool Diamond(int x, int y) => FromCorner(x, y) < 7;

    static bool Octagon(int x, int y) => FromCorner(x, y) == 7 || (FromCorner(x, y) > 7 && Slabs(x, y));

    /// <summary>Whether a pixel is a joint between scales, of which the upper ones cover the lower ones.</summary>
    static bool Scale(int x, int y)
    {
        const int half = Tile / 2;
        for (var row = -1; ; row++)
        {
            var across = Mod(x + 0.5 + (row % 2 == 0 ? half : 0), Tile) - half;
            if (Hypot(across, y + 0.5 - row * half) is < half + 0.5 and var far)
                return far > half - 0.6;
        }
    }

    /// <summary>Whether a pixel is a joint in a basket pattern: two bricks lie, two stand.</summary>
    static bool Basket(int x, int y)
    {
        const int half = Tile / 2;
        return x % half == half - 1 || y % half == half - 1 || ((x / half + y / half) % 2 == 0 ? x : y) % 8 == 7;
    }

    static bool Lozenge(int x, int y) => Abs(x - 15.5) + Abs(y - 15.5) < Tile / 2;

    static bool Chequer(int x, int y) => (x / (Tile / 2) + y / (Tile / 2)) % 2 == 0;

    static Picture Pave(Paving paving, int variant, bool hasSnow)
    {
        var (fig, dice) = (new Figure(Tile, Tile), new Dice(variant + 40));
        var joints = new Area(Tile, Tile, paving.Joint);
        fig.Paint(~new Area(Tile, Tile), paving.Slab.Ramp, paving.Slab.Step);
        fig.Paint(new Area(Tile, Tile, paving.Inlay), paving.Other.Ramp, paving.Other.Step);
        fig.Paint(joints, paving.Seam.Ramp, paving.Seam.Step);
        if (hasSnow && variant > 2)
            for (var k = 0; k < 2; k++)
            {
                var (x, y) = (dice.Between(9, 22), dice.Between(8, 23));
                var snow = Union(Ellipse(x, y, dice.Between(5, 8), 4), Ellipse(x + 3, y + 2, 5, 3));
                fig.Fill(snow, paving.Other.Ramp, paving.Other.Step);
            }
        return fig.Image();
    }

    static Picture Way(Tone plain, Tone seam) =>
        new(Tile, Tile, (x, y) => Colour(Slabs(x, y) ? seam.Ramp : plain.Ramp, Slabs(x, y) ? seam.Step : plain.Step));
}
