using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>What drifts and shines on lava: plates of cooled rock, sparks, and the light on the rock around.</summary>
sealed class LavaFloes : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (
            var (name, wide, high, seed) in new[] { ("large", 12.0, 6.0, 5), ("middle", 10, 5, 6), ("small", 7, 4, 5) }
        )
            album.Add($"lava_floe/{name}", () => Floe(wide, high, seed));
        album.Add("lava_floe/hot", () => Floe(6, 3, seed: 2).Swapped((Ink, Ember)));
        album.Add("lava_floe/spark", () => Air.Bits([".4.", "443", ".3."], Ember));
        album.Add("lava_floe/spark-small", () => Air.Bits(["43", "32"], Ember));
        album.Add("lava_floe/glow", Glow);
    }

    /// <summary>A plate of cooled rock that drifts on the lava, with the glow around it.</summary>
    static Picture Floe(double wide, double high, int seed)
    {
        var fig = new Figure(36, 24, origin: (18, 12));
        var jags = new Hills(seed, 6);
        Area Plate(double more) =>
            fig.Mask((x, y) => Hypot(x / (wide + more), y / (high + more)) + 0.22 * jags.At(x, y) < 1).Smoothed(1);
        var plate = Plate(0);
        fig.Paint(Plate(2), Ember, Base);
        fig.Paint(plate.Shifted(0, 1), Ember, Line);
        fig.Paint(plate, Ink, Light);
        fig.Paint(plate & ~plate.Shifted(-1, -2), Ink, Shade);
        fig.Paint(plate & ~plate.Shifted(1, 2), Ink, Shine);
        return fig.Image().At(18, 12);
    }

    /// <summary>The light of lava on the rock around it, in two steps. The game adds it to what lies there.</summary>
    static Picture Glow()
    {
        var fig = new Figure(212, 124, origin: (106, 62));
        var jags = new Hills(5, 17);
        Area Within(double wide, double high) =>
            fig.Mask((x, y) => Hypot(x / wide, y / high) + 0.12 * jags.At(x, y) < 1);
        fig.Paint(Within(94, 54), Soil, Line);
        fig.Paint(Within(74, 40), Wood, Shade);
        return fig.Image().At(106, 62);
    }
}
