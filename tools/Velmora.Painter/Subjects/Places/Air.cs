using Velmora.Painter.Subjects.Enemies.Music;

namespace Velmora.Painter.Subjects.Places;

/// <summary>What drifts and flies about outdoors, and the shadows of what stands there.</summary>
sealed class Air : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("cloud/shadow", CloudShadow);
        foreach (var half in new[] { 8, 12, 16, 20, 24, 32, 44, 60 }) // half its width
            album.Add($"shadow/{half}", () => Picture.Shadow(2 * half + 2, 12, half + 1, 6, half).At(half + 1, 7));
        album.Add("wall_dust/leaf", Leaf);
        album.Add("wall_dust/leaf-small", SmallLeaf);
        foreach (var (name, ramp) in new[] { ("gold", Gold), ("petal", Petal) })
            album.Add($"wall_dust/note-{name}", () => Quaver.Tiny(ramp));
        foreach (var (name, ramp) in new[] { ("red", Berry), ("blue", Sky), ("gold", Gold) })
            album.Add($"wall_dust/paint-{name}", () => ToyKit.Chip(ramp));
        album.Add("wall_dust/puff", () => Puff(4.5));
        album.Add("wall_dust/puff-small", () => Puff(2.5));
    }

    /// <summary>A large cloud and a small one that follows it. The picture repeats, with much open sky between them.</summary>
    static Picture CloudShadow()
    {
        (double X, double Y, double Wide, double High)[] puffs =
        [
            (150, 120, 112, 34),
            (104, 104, 54, 36),
            (162, 88, 62, 46),
            (222, 108, 52, 32),
            (66, 128, 40, 20),
            (268, 130, 34, 16),
            (348, 300, 66, 20),
            (326, 286, 34, 22),
            (376, 290, 34, 17),
        ];
        // Its rim fades: one hard edge looks like dirt on a path.
        var fig = new Figure(448, 384);
        var layers = new[] { 8, 3, -2, -7 }
            .Select(more =>
                fig.Mask(Union([.. puffs.Select(puff => Ellipse(puff.X, puff.Y, puff.Wide + more, puff.High + more))]))
            )
            .ToList();
        return new(fig.Width, fig.Height, (x, y) => Colour(Ink, 0, layers.Count(layer => layer[x, y]) * 7));
    }

    public static Picture Leaf() => Bits([".443.", "43332", ".3221"], Ramp.Leaf);

    public static Picture SmallLeaf() => Bits(["43.", "321"], Ramp.Leaf);

    /// <summary>A stamp as a picture of its own.</summary>
    public static Picture Bits(params string[] rows)
    {
        var fig = new Figure(rows[0].Length, rows.Length);
        fig.Stamp(0, 0, rows);
        return fig.Image();
    }

    /// <summary>Digits are steps of the ramp.</summary>
    public static Picture Bits(string[] rows, Ramp ramp)
    {
        var fig = new Figure(rows[0].Length, rows.Length);
        fig.Stamp(
            0,
            0,
            rows,
            new()
            {
                ['4'] = (ramp, 4),
                ['3'] = (ramp, 3),
                ['2'] = (ramp, 2),
                ['1'] = (ramp, 1),
                ['0'] = (ramp, 0),
            }
        );
        return fig.Image();
    }

    public static Picture Puff(double radius, Ramp ramp = Path)
    {
        var fig = new Figure(10, 10, origin: (5, 5));
        var puff = fig.Fill(Ellipse(0, 0, radius, radius * 0.9), ramp, 4);
        fig.Shade(puff & ~puff.Shifted(0, -2), 3);
        return fig.Image();
    }
}
