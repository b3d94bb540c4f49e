namespace Velmora.Painter.Subjects.Places;

/// <summary>The woods behind the hedges: tree crowns seen from above, close together.</summary>
sealed class Woods : ISubjects
{
    static readonly (double X, double Y, double Wide, double High)[][] crownTufts =
    [
        [(0, 2, 25, 17), (-8, -8, 16, 13), (9, -9, 15, 12)],
        [(0, 3, 24, 16), (0, -10, 19, 13), (-12, 0, 13, 12)],
        [(-3, 4, 23, 15), (6, -8, 18, 13), (-10, -6, 13, 12)],
        [(0, 4, 22, 15), (-4, -9, 18, 14), (11, 0, 13, 12)],
    ];

    /// <summary>The middle of a crown on its picture.</summary>
    const int MiddleX = 32;
    const int MiddleY = 36;

    /// <summary>The numbers of all crowns. The last one has a fir in it.</summary>
    static IEnumerable<int> Variants => Enumerable.Range(0, crownTufts.Length + 1);

    public void AddTo(Album album)
    {
        foreach (var variant in Variants)
        foreach (var depth in new[] { 1, 2 })
            album.Add($"crown/{variant}-{depth}", () => Crown(variant, depth));
        foreach (var depth in new[] { 1, 2 })
        {
            album.Add($"crown/blossom-{depth}", () => Crown(1, depth).Swapped((Leaf, Petal)));
            album.Add($"crown/birch-{depth}", () => Crown(2, depth).Swapped((Leaf, Meadow)));
        }
        album.Add("crown/far", () => Far((crown, _) => crown));
        foreach (var season in Season.All)
            AddTo(album, season);
    }

    static void AddTo(Album album, Season season)
    {
        foreach (var depth in new[] { 1, 2 })
        {
            foreach (var variant in Variants)
                album.Add($"crown_{season.Name}/{variant}-{depth}", () => Wear(Crown(variant, depth), variant, depth));
            album.Add($"crown_{season.Name}/blossom-{depth}", () => Wear(Crown(1, depth), 4, depth));
            album.Add($"crown_{season.Name}/birch-{depth}", () => Wear(Crown(2, depth), 5, depth));
        }
        album.Add($"crown_{season.Name}/far", () => Far((crown, variant) => Wear(crown, variant, depth: 2)));

        // Whole woods in blossom would be stronger than the stage. So the trees blossom along their rim; behind it most
        // of them are green.
        Picture Wear(Picture crown, int variant, int depth) =>
            season.Name != "blossom" ? season.Wear(crown, variant)
            : depth == 1 ? Fade(season.Wear(crown, variant))
            : season.Wear(crown, variant == 1 ? Season.InShade : Season.Green);
    }

    /// <summary>Makes blossoms a step darker than those in the stage.</summary>
    static Picture Fade(Picture crown) =>
        new(
            crown.Width,
            crown.Height,
            (x, y) =>
                crown[x, y].A > 0 && ToneOf(crown[x, y]) is (Petal or Cream, var step)
                    ? Colour(Petal, Max(Line, step - 1))
                    : crown[x, y]
        )
        {
            Pivot = crown.Pivot,
        };

    /// <summary>A tree crown. Depth 1 is beside a hedge, 2 deep in the woods.</summary>
    static Picture Crown(int variant, int depth)
    {
        var fig = new Figure(64, 64, origin: (MiddleX, MiddleY));
        fig.Crown(crownTufts[variant % crownTufts.Length], puff: 6.5, seed: variant + 3);
        var crown = Dim(fig.Image(), depth);
        if (variant == crownTufts.Length)
        {
            var fir = Dim(Firs.Draw(50, 70, isTop: true).Trimmed(), 1);
            crown.Add(fir, MiddleX - fir.Width / 2, 4);
        }
        return crown.At(MiddleX, MiddleY);
    }

    /// <summary>A picture full of tree crowns, which repeats in both directions.</summary>
    /// <param name="wear">Gives a crown of the given variant its season's colours.</param>
    public static Picture Far(Func<Picture, int, Picture> wear)
    {
        const int across = 36;
        const int down = 18;
        const int columns = 16;
        const int rows = 24;
        const int overhang = 3;

        var dice = new Dice(7);
        var crowns = Enumerable
            .Range(0, crownTufts.Length)
            .Select(variant => wear(Crown(variant, 2), variant))
            .ToArray();
        var chosen = Enumerable
            .Range(0, rows * columns)
            .Select(_ => (Crown: dice.Pick(crowns), X: dice.Whole(-6, 6), Y: dice.Whole(-6, 6)))
            .ToArray();
        var far = new Picture(columns * across, rows * down);
        for (var row = -overhang; row < rows + overhang; row++)
        for (var column = -1; column <= columns; column++)
        {
            var (crown, x, y) = chosen[(row + rows) % rows * columns + (column + columns) % columns];
            far.Add(crown, column * across + (row & 1) * across / 2 + x - MiddleX, row * down + y - MiddleY);
        }
        return far;
    }

    /// <summary>Darkens a thing in the woods, so that it is darker and calmer than the stage.</summary>
    public static Picture Dim(Picture picture, int by = 1) =>
        new(
            picture.Width,
            picture.Height,
            (x, y) =>
                picture[x, y].A > 0 && ToneOf(picture[x, y]) is { } tone
                    ? Colour(tone.Ramp, Max(Line, tone.Step - by), picture[x, y].A)
                    : picture[x, y]
        )
        {
            Pivot = picture.Pivot,
        };
}
