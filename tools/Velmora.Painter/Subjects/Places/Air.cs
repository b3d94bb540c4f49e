using Velmora.Painter.Subjects.Enemies.Music;

namespace Velmora.Painter.Subjects.Places;

/// <summary>Things that drift and fly about outdoors, and the shadows of things that stand there.</summary>
sealed class Air : ISubjects
{
    /// <summary>The strength of a cloud's shadow on its rim, of 255. Inside it is twice as strong.</summary>
    const int RimOfClouds = 17;

    public void AddTo(Album album)
    {
        album.Add("cloud/shadow", CloudShadow);
        foreach (var half in new[] { 8, 12, 16, 20, 24, 32, 44, 60 }) // half the shadow's width
            album.Add($"shadow/{half}", () => Picture.Shadow(2 * half + 2, 12, half + 1, 6, half).At(half + 1, 7));
        album.Add("firefly/firefly", () => Bits(".Y.", "YWY", ".Y."));
        album.Add("wall_dust/leaf", Leaf);
        album.Add("wall_dust/leaf-small", SmallLeaf);
        album.Add("wall_dust/leaf-large", LargeLeaf);
        foreach (var (name, ramp) in new[] { ("gold", Gold), ("petal", Petal) })
            album.Add($"wall_dust/note-{name}", () => Quaver.Tiny(ramp));
        foreach (var (name, ramp) in new[] { ("red", Berry), ("blue", Sky), ("gold", Gold) })
            album.Add($"wall_dust/paint-{name}", () => ToyKit.Chip(ramp));
        album.AddDust("wall_dust", size: 0.8);
    }

    public static Picture Leaf() => Bits([".443.", "43332", ".3221"], Ramp.Leaf);

    public static Picture SmallLeaf() => Bits(["43.", "321"], Ramp.Leaf);

    /// <summary>Makes a picture of its own from a stamp.</summary>
    public static Picture Bits(params string[] rows)
    {
        var fig = new Figure(rows[0].Length, rows.Length);
        fig.Stamp(0, 0, rows);
        return fig.Image();
    }

    /// <summary>Makes a picture from a stamp whose digits are steps of the ramp.</summary>
    public static Picture Bits(string[] rows, Ramp ramp)
    {
        var fig = new Figure(rows[0].Length, rows.Length);
        fig.Stamp(
            0,
            0,
            rows,
            new()
            {
                ['4'] = (ramp, Shine),
                ['3'] = (ramp, Light),
                ['2'] = (ramp, Base),
                ['1'] = (ramp, Shade),
                ['0'] = (ramp, Line),
            }
        );
        return fig.Image();
    }

    /// <summary>A leaf that is seen even before a hedge: its lit half is bright.</summary>
    static Picture LargeLeaf() => Bits(["...443.", ".44432.", "4443321", "3332211", ".2221.."], Ramp.Leaf);

    /// <summary>The shadow of a single large cloud. The picture repeats, with much open sky around the cloud.</summary>
    static Picture CloudShadow()
    {
        const int rim = 4;
        (double X, double Y, double Wide, double High)[] puffs =
        [
            (222, 222, 128, 40),
            (146, 196, 62, 50),
            (222, 166, 78, 64),
            (304, 192, 64, 50),
            (92, 228, 38, 26),
            (356, 230, 36, 24),
        ];
        var fig = new Figure(448, 384);
        Area Cloud(double more) =>
            fig.Mask(Union([.. puffs.Select(puff => Ellipse(puff.X, puff.Y, puff.Wide + more, puff.High + more))]));
        var (whole, inside) = (Cloud(0), Cloud(-rim));
        // The shadow is large, blue and weak, and as round as a cloud; a small or grey one looks like dirt on a path.
        return new(
            fig.Width,
            fig.Height,
            (x, y) => Colour(Sky, Line, (whole[x, y] ? RimOfClouds : 0) + (inside[x, y] ? RimOfClouds : 0))
        );
    }
}
