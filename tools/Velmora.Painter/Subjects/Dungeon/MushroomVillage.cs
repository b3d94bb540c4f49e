namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A village of mushroom houses with smoking chimneys. It fills a whole cave.</summary>
sealed class MushroomVillage : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("mushroom_village/first", () => Gloom.Darken(Draw(0), [Gold, Water]));
        album.Add("mushroom_village/second", () => Gloom.Darken(Draw(1), [Gold, Water]));
    }

    /// <param name="beat">0 or 1: the smoke has risen in the second picture.</param>
    static Picture Draw(int beat)
    {
        var fig = Standing(232, 264, 256);
        PaintHome(fig, -62, 0, 66, 26, Sky);
        PaintHome(fig, 66, -6, 88, 27, Violet);
        // smoke, and the chimney below it
        foreach (var (x, y, size) in new[] { (38.0, -226.0, 5.0), (43, -238, 7) })
            fig.Fill(Ellipse(x + beat * 3, y - beat * 5, size, size * 0.8), Cream, Shade);
        fig.Part(Tube((32, -190, 6), (34, -216, 5)), Cream);
        fig.Part(Ellipse(34, -217, 8, 4), Berry, contact: 1);
        PaintHome(fig, 0, 2, 142, 36, Berry);
        fig.Window(-14, -92, 11, 13, Wood);
        fig.Window(14, -74, 11, 13, Wood);
        // the way up from roof to roof
        for (var rung = 0; rung < 6; rung++)
            fig.Part(Box(-46 + rung * 3, -64 - rung * 9, -32 + rung * 3, -61 - rung * 9, 0.6), Wood);
        // small mushrooms
        foreach (var (x, y, ramp) in new[] { (-96, -2, Sky), (100, -2, Berry), (34, 2, Sky), (-26, 4, Sky) })
        {
            fig.Part(Tube((x, -1 + y, 2), (x, -8 + y, 1.8)), Cream);
            fig.Part(Ellipse(x, -10 + y, 6, 5), ramp, clip: Above(-7 + y), glossy: true);
        }
        return fig.Image();
    }

    static void PaintHome(Figure fig, double x, double foot, double high, double half, Ramp ramp)
    {
        fig.Part(
            Union(
                Tube((x, foot - high, half * 0.8), (x, foot - high * 0.4, half * 0.86)),
                Ellipse(x, foot - half * 0.7, half, half * 0.7, 2.6)
            ),
            Cream,
            contact: 1
        );
        fig.Blocks(fig.Last, (i, _) => Floor((i - x + 4) / 8), joint: null);
        fig.ArchedDoor(x, foot - 2, half * 0.72, half * 1.16, Wood, Soil, light: Gold);
        var brim = foot - high;
        // the cap's underside, the cap, its spots
        fig.Fill(Ellipse(x, brim + 2, half * 1.5, half * 0.36), Petal, Shade, fig.Drawn);
        var cap = fig.Part(
            Ellipse(x, brim, half * 2, half * 1.5, 2.1),
            ramp,
            clip: Where((i, j) => j < brim + 2 - (1 - (i - x) * (i - x) / (4 * half * half)) * 5),
            contact: 3
        );
        fig.Blocks(
            cap,
            (i, j) => Textures.Scale(i - x, j - brim - (i - x) * (i - x) / (6 * half), half * 0.5, half * 0.3),
            joint: null
        );
        foreach (
            var (right, up, size) in new[]
            {
                (-0.9, 0.5, 0.3),
                (0.1, 0.95, 0.36),
                (1.05, 0.45, 0.28),
                (-0.2, 0.3, 0.2),
                (0.55, 0.6, 0.18),
            }
        )
            fig.Part(
                Ellipse(x + right * half, brim - up * half, size * half, size * half * 0.7),
                Cream,
                seam: Seam.Shade,
                clip: cap
            );
    }
}
