namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The temple in each season: its own floor, mosaics, things on the walls, and things at their feet. The colours of the
/// walls' stone are a line in temple.txt.
/// </summary>
sealed class TempleSeasons : ISubjects
{
    const int Tile = Edges.Tile;

    /// <param name="Joint">Whether slabs meet at that pixel of a cell.</param>
    /// <param name="Inlay">Whether a smaller stone lies there.</param>
    readonly record struct Paving(
        Tone Slab,
        Tone Seam,
        Tone Other,
        Func<int, int, bool> Joint,
        Func<int, int, bool> Inlay
    );

    /// <summary>
    /// The floors. In each season, rooms with even numbers have the first paving, the others the second.
    /// </summary>
    static readonly (string Season, Paving Even, Paving Odd, Tone Way)[] pavings =
    [
        (
            "blossom",
            new((Cream, Light), (Cream, Base), (FeltRose, Base), Nowhere, Lozenge),
            new((FeltRose, Light), (FeltRose, Base), (Cream, Shine), Octagon, Diamond),
            (Cream, Shine)
        ),
        (
            "rain",
            new((Stone, Light), (Steel, Base), (Steel, Light), Scale, Nowhere),
            new((FeltMint, Base), (FeltMint, Shade), (FeltSky, Base), Octagon, Diamond),
            (Stone, Shine)
        ),
        (
            "harvest",
            new((Straw, Light), (Straw, Base), (FeltButter, Light), Nowhere, Chequer),
            new((Straw, Light), (Straw, Base), (Gold, Light), Basket, Nowhere),
            (Straw, Shine)
        ),
        (
            "autumn",
            new((SkinAmber, Light), (SkinAmber, Base), (SkinFair, Shade), Nowhere, Lozenge),
            new((SkinAmber, Light), (SkinAmber, Base), (SkinFair, Shade), Basket, Nowhere),
            (Ember, Shine)
        ),
        (
            "christmas",
            new((FeltSky, Light), (FeltSky, Base), (Steel, Shine), Slabs, Nowhere),
            new((FeltSky, Light), (FeltSky, Base), (Steel, Shine), Octagon, Diamond),
            (FeltSky, Shine)
        ),
        (
            "evening",
            new((FeltLilac, Shade), (Ink, Shine), (Plum, Shine), Scale, Nowhere),
            new((FeltLilac, Shade), (Ink, Shine), (Plum, Shine), Nowhere, Chequer),
            (FeltLilac, Base)
        ),
        // In the playroom
        (
            "teal",
            new((FeltSky, Light), (FeltSky, Base), (FeltMint, Light), Octagon, Diamond),
            new((FeltMint, Light), (FeltMint, Base), (FeltSky, Light), Nowhere, Chequer),
            (FeltMint, Shine)
        ),
        (
            "moss",
            new((FeltLeaf, Light), (FeltLeaf, Base), (FeltButter, Light), Octagon, Diamond),
            new((FeltButter, Light), (FeltButter, Base), (FeltLeaf, Light), Nowhere, Lozenge),
            (FeltLeaf, Shine)
        ),
        (
            "rust",
            new((FeltButter, Light), (FeltButter, Base), (FeltRose, Base), Nowhere, Chequer),
            new((FeltButter, Light), (FeltButter, Base), (FeltRose, Base), Nowhere, Lozenge),
            (FeltButter, Shine)
        ),
        // In the concert house
        (
            "serenade",
            new((Plum, Shine), (Plum, Light), (FeltRose, Shade), Nowhere, Chequer),
            new((Plum, Shine), (Plum, Light), (FeltRose, Shade), Octagon, Diamond),
            (FeltRose, Base)
        ),
        (
            "nocturne",
            new((Stage, Shine), (Stage, Light), (Ink, Shine), Scale, Nowhere),
            new((Stage, Shine), (Stage, Light), (Ink, Shine), Octagon, Diamond),
            (FeltLilac, Shade)
        ),
        (
            "waltz",
            new((HallRust, Shine), (HallRust, Light), (HallWine, Shine), Nowhere, Lozenge),
            new((HallRust, Shine), (HallRust, Light), (FeltRose, Shade), Octagon, Diamond),
            (FeltRose, Base)
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var (season, even, odd, way) in pavings)
        {
            foreach (var variant in Enumerable.Range(0, Temple.Floors))
                album.Add(
                    $"temple_{season}/floor-{variant}",
                    () => Pave(variant % 2 == 0 ? even : odd, variant, season == "christmas")
                );
            album.Add($"temple_{season}/way", () => Way(way, odd.Slab));
        }
        foreach (var (sheet, field, band, motifs) in TempleMosaics.All)
        foreach (var (number, motif) in motifs.Index())
            album.Add($"{sheet}/mosaic-{number}", () => TempleMosaics.Mosaic(field, band, isCut: number == 0, motif));
    }

    // ---- patterns: whether a pixel of a cell belongs to them

    static bool Nowhere(int x, int y) => false;

    static bool Slabs(int x, int y) => x == Tile - 1 || y == Tile - 1;

    /// <summary>How many steps a pixel is from the nearest corner of its cell, across and down.</summary>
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

    // ---- tiles

    static Picture Pave(Paving paving, int variant, bool hasSnow)
    {
        var fig = new Figure(Tile, Tile);
        var dice = new Dice(variant + 40);
        var joints = new Area(Tile, Tile, paving.Joint);
        fig.Paint(~new Area(Tile, Tile), paving.Slab);
        fig.Paint(new Area(Tile, Tile, paving.Inlay), paving.Other);
        fig.Paint(joints, paving.Seam);
        if (hasSnow && variant > 2)
            for (var i = 0; i < 2; i++)
            {
                var (x, y) = (dice.Between(9, 22), dice.Between(8, 23));
                var snow = Union(Ellipse(x, y, dice.Between(5, 8), 4), Ellipse(x + 3, y + 2, 5, 3));
                fig.Fill(snow, paving.Other);
            }
        return fig.Image();
    }

    static Picture Way(Tone plain, Tone seam) => new(Tile, Tile, (x, y) => Colour(Slabs(x, y) ? seam : plain));
}
