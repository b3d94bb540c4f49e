using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Acorns that the Root King throws; they burst where they land.</summary>
sealed class Acorns : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("acorn/acorn", Acorn);
        album.Add("acorn/burst", Burst);
        album.Add("acorn/shell", () => Air.Bits(["33..", "3322", ".221", "..1."], Chestnut));
        album.Add("acorn/shell-small", () => Air.Bits(["32.", "221"], Chestnut));
        album.Add("acorn/cap", () => Air.Bits([".333.", "33222", "22211"], Soil));
        album.AddDust("acorn", Path);
    }

    /// <summary>Paints an acorn without a face, as the Root King holds it in his fist.</summary>
    public static void Paint(Figure fig, double x, double y)
    {
        fig.Part(Ellipse(x, y, 8, 8.6), Chestnut);
        fig.Part(Ellipse(x, y - 5, 8.6, 5), Soil, contact: 1);
        fig.Stamp(x - 4, y + 1, ["W", "W"], new() { ['W'] = (Chestnut, Shine) });
    }

    static Picture Acorn()
    {
        var fig = Standing(24, 26, 24);
        Paint(fig, 0, -9);
        fig.Part(Tube((0, -18, 1.4), (2, -21, 1.2)), Soil);
        fig.Stamp(-3, -9, ["K..K", "KK.KK"]);
        return fig.Image();
    }

    /// <summary>An acorn that the game turns about its middle.</summary>
    public static Picture Rolling() => Acorn().At(12, 15);

    /// <summary>A burst acorn: pieces of shell around a puff of meal.</summary>
    static Picture Burst()
    {
        var fig = Standing(50, 30, 25);
        for (var angle = 0; angle < 360; angle += 45)
        {
            var (x, y) = OnEllipse(0, -8, 16, 8, angle);
            fig.Part(Polygon([(x - 2.6, y), (x + 2.6 * Cos(Radians(angle)), y - 5), (x + 3, y + 1)], 1), Chestnut);
        }
        foreach (var (x, y, radius) in new[] { (-5, -10, 5), (4, -9, 5.6), (0, -14, 5) })
            fig.Part(Ellipse(x, y, radius, radius * 0.8), Path, seam: Seam.Shade);
        return fig.Image();
    }
}
