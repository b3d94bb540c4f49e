namespace Velmora.Painter.Subjects.Interface;

/// <summary>
/// The night around the floating island of the loading screen: the moon behind it, clouds, and far away the islands of
/// the two other worlds.
/// </summary>
sealed class DreamSky : ISubjects
{
    /// <summary>The moon's radius, and the radii of the two rings of light around it, the outer one first.</summary>
    const int Moon = 84;

    /// <inheritdoc cref="Moon"/>
    static readonly (int Radius, int Step)[] halo = [(122, Shade), (102, Base)];

    public void AddTo(Album album)
    {
        album.Add("dream_sky/moon", FullMoon);
        album.Add(
            "dream_sky/cloud-long",
            () => Cloud((-52, 2, 30, 9), (-18, -6, 30, 15), (20, -2, 34, 13), (58, 4, 26, 7))
        );
        album.Add("dream_sky/cloud-short", () => Cloud((-26, 2, 22, 7), (2, -4, 24, 12), (30, 3, 18, 6)));
        album.Add("dream_sky/toy", () => FarIsland(FeltMint, PaintFeltRim, album["fortress/fortress"]));
        album.Add("dream_sky/music", () => FarIsland(Stage, PaintRail, album["grand_piano/grand_piano"]));
        album.Add("dream_sky/star", () => Places.Air.Bits("..Y..", "..Y..", "YYWYY", "..Y..", "..Y.."));
        album.Add("dream_sky/star-small", () => Places.Air.Bits(".Y.", "YWY", ".Y."));
    }

    static Picture FullMoon()
    {
        const int half = 124;
        var fig = new Figure(2 * half, 2 * half, origin: (half, half));
        foreach (var (radius, step) in halo)
            fig.Fill(Ellipse(0, 0, radius), Plum, step);
        fig.Fill(Ellipse(0, 0, Moon), Straw, Shine);
        var moon = fig.Mask(Ellipse(0, 0, Moon));
        fig.Paint(moon & ~fig.Mask(Ellipse(-8, -10, Moon)), Straw, Light);
        foreach (var (x, y, size) in new[] { (-44, -30, 13), (-20, -56, 7), (38, -42, 16), (58, -8, 8), (-62, 6, 8) })
        {
            fig.Fill(Ellipse(x, y, size, size * 0.9), Straw, Light);
            fig.Fill(Ellipse(x + 1.5, y + 1.5, size - 2, size * 0.9 - 2), Cream, Base);
        }
        return fig.Image().At(half, half);
    }

    /// <summary>A cloud in the moonlight: bright brows above, and one flat underside.</summary>
    static Picture Cloud(params (double X, double Y, double Wide, double High)[] puffs)
    {
        var fig = new Figure(200, 60, origin: (100, 36));
        foreach (var (x, y, wide, high) in puffs)
        {
            fig.Fill(Ellipse(x, y, wide, high), Plum, Light);
            fig.Fill(Ellipse(x + 2, y + 4, wide - 1, high - 1), Plum, Base);
        }
        fig.Shade(fig.Drawn & ~fig.Drawn.Shifted(0, -4), Shade);
        return fig.Image().At(100, 36);
    }

    /// <summary>A smaller island of another world, with what everybody there knows.</summary>
    /// <param name="paintRim">Paints what hangs over the island's near edge.</param>
    static Picture FarIsland(Ramp ground, Action<Figure> paintRim, Picture landmark)
    {
        const int middle = 80;
        const int floor = 124;
        var fig = new Figure(2 * middle, 176, origin: (middle, floor));
        fig.Part(Union(Ellipse(0, 12, 62, 18), Ellipse(-22, 24, 24, 16), Ellipse(16, 28, 26, 20)), Soil);
        foreach (var (x, y, size) in new[] { (-32, 27, 7), (18, 36, 9), (-8, 34, 5) })
            fig.Part(Ellipse(x, y, size, size * 0.74), Stone, contact: 1);
        paintRim(fig);
        fig.Part(Ellipse(0, 2, 74, 17), ground, flat: Shade, contact: 2);
        fig.Mark(Ellipse(0, 0, 72, 15), ground, Base);
        fig.Mark(Ellipse(-20, -5, 40, 6), ground, Light);
        fig.Mark(Ellipse(3, 3, landmark.Trimmed().Width * 0.46, 8), ground, Shade);
        var image = fig.Image();
        var (foot, sole) = landmark.Pivot!.Value;
        image.Add(landmark, middle - (int)foot, floor + 4 - (int)sole);
        return image.At(middle, floor);
    }

    /// <summary>Felt that hangs over the edge in waves, with a stitch on each.</summary>
    static void PaintFeltRim(Figure fig)
    {
        foreach (var (x, y) in Evenly(20, 160, 11).Select(angle => OnEllipse(0, 4, 70, 17, angle)))
        {
            fig.Part(Ellipse(x, y, 8, 6), FeltMint, flat: Shade);
            fig.Fill(Box(x - 2, y + 2, x + 2, y + 3), FeltMint, Shine);
        }
    }

    /// <summary>A golden rail around a lacquered edge, held by knobs.</summary>
    static void PaintRail(Figure fig)
    {
        fig.Part(Ellipse(0, 8, 74, 17), Stage, flat: Shade);
        fig.Part(Arc(0, 6, 73, 17, 4, 176, 1.4, 25), Gold);
        foreach (var (x, y) in Evenly(20, 160, 8).Select(angle => OnEllipse(0, 6, 73, 17, angle)))
            fig.Part(Ellipse(x, y, 2.4), Gold, glossy: true);
    }
}
