namespace Velmora.Painter.Subjects.Places;

/// <summary>The treasure that a boss has piled up behind his chest, and the light in its vault.</summary>
sealed class Hoard : ISubjects
{
    const int CoinWide = 9;

    public void AddTo(Album album)
    {
        album.Add("hoard/heap-high", () => Heap(52, 42, 3, goblet: (-16, -36)));
        album.Add("hoard/heap-wide", () => Heap(46, 32, 8, crown: (-6, -28)));
        album.Add("hoard/heap-low", () => Heap(25, 15, 5));
        album.Add("hoard/heap-rest", () => Heap(18, 8, 11));
        album.Add("hoard/light", VaultLight.LightBelow);
        album.Add("hoard/beam", VaultLight.Beam);
        album.AddGlints("hoard", isBright: true);
        album.Add("hoard/mote", () => Air.Bits("YY", "YY"));
    }

    /// <summary>A heap of coins from the crest down to the floor, out of which more precious things stick.</summary>
    /// <param name="half">Half the width of the heap.</param>
    static Picture Heap(int half, int high, int seed, (int X, int Y)? goblet = null, (int X, int Y)? crown = null)
    {
        var fig = Standing(2 * half + 16, high + 32, high + 26);
        var dice = new Dice(seed);
        var bumps = new Hills(seed, half / 2.5);
        double Crest(double x) =>
            Abs(x) >= half ? 0 : high * Pow(Cos(x / half * PI / 2), 0.85) * (0.9 + 0.18 * bumps.At(x, 0.5));

        if (goblet is { } cup)
            PaintGoblet(fig, cup.X, cup.Y);
        if (crown is { } jewel)
            PaintCrown(fig, jewel.X, jewel.Y);
        fig.Part(Where((x, y) => y <= 0 && -y < Crest(x)), Gold, flat: Shade);
        for (var up = high; up >= 1; up -= 3)
        for (var x = -half + dice.Between(0, CoinWide); x < half; x += CoinWide * dice.Between(0.75, 1.15))
        {
            if (Crest(x) < up)
                continue;
            // The heap is brightest at the upper left, where the light comes from; its foot is in the shade.
            var light = 0.34 * up / high - 0.3 * x / half - 0.18;
            fig.Part(Ellipse(x, -up, CoinWide / 2.0, 2.6), Gold, glossy: true, light: light, seam: Seam.Shade);
        }
        for (var x = -half + 2.0; x < half - 2; x += dice.Between(9, 17))
            fig.Part(
                Ellipse(x, dice.Between(0, 2.4), CoinWide / 2.0, 2.6),
                Gold,
                glossy: true,
                light: -0.1,
                seam: Seam.Shade
            );
        Ramp[] gems = [Berry, Sky, Violet, Meadow];
        var count = (half - 12) / 12;
        for (var i = 0; i < count; i++)
        {
            var x = half * (1.3 * (i + 0.5) / count - 0.65);
            PaintGem(fig, x, -Crest(x) * dice.Between(0.3, 0.7), gems[(i + seed) % gems.Length]);
        }
        return fig.Image();
    }

    static void PaintGem(Figure fig, double x, double y, Ramp ramp)
    {
        fig.Part(
            Polygon([(x - 4, y - 1), (x - 2, y - 4), (x + 2, y - 4), (x + 4, y - 1), (x, y + 4)], 2),
            ramp,
            glossy: true
        );
        fig.Mark(Box(x - 2, y - 3, x, y - 2), ramp, Shine);
    }

    static void PaintGoblet(Figure fig, double x, double y)
    {
        fig.Part(Box(x - 1.6, y - 3, x + 1.6, y + 8), Gold, glossy: true);
        fig.Part(Polygon([(x - 7, y - 14), (x + 7, y - 14), (x + 4, y - 3), (x - 4, y - 3)], 3), Gold, glossy: true);
        fig.Mark(Ellipse(x, y - 8, 2, 2), Berry, Base);
    }

    static void PaintCrown(Figure fig, double x, double y)
    {
        fig.Part(
            Polygon(
                [
                    (x - 9, y + 4),
                    (x - 10, y - 8),
                    (x - 5, y - 3),
                    (x, y - 11),
                    (x + 5, y - 3),
                    (x + 10, y - 8),
                    (x + 9, y + 4),
                ],
                2.4
            ),
            Gold,
            glossy: true
        );
        foreach (var (dx, ramp) in new[] { (-5, Berry), (0, Sky), (5, Berry) })
            fig.Mark(Ellipse(x + dx, y, 1.5, 1.5), ramp, Base);
    }
}
