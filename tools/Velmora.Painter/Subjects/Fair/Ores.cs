using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Fair;

/// <summary>An arcade game: ores that the hero collects with a cart.</summary>
sealed class Ores : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("ores/bronze", () => Ore(Ember));
        album.Add("ores/silver", () => Ore(Steel));
        album.Add("ores/gold", () => Ore(Gold));
        album.Add("ores/crystal", Crystal);
        album.Add("ores/time", Time);
        album.Add("ores/glint", () => Air.Bits(".Y.", "YWY", ".Y."));
    }

    static Picture Ore(Ramp vein)
    {
        var fig = Standing(32, 28, 24);
        fig.Part(Polygon([(-11, -2), (-12, -10), (-6, -17), (4, -18), (11, -11), (12, -3), (6, 0), (-6, 0)], 4), Stone);
        foreach (var (x, y, size) in new[] { (-5, -10, 3.6), (4, -13, 3), (5, -5, 3.4), (-4, -3, 2) })
            fig.Part(Ellipse(x, y, size, size * 0.86), vein, glossy: true, seam: Seam.Shade);
        return fig.Image();
    }

    static Picture Crystal()
    {
        var fig = Standing(32, 32, 28);
        fig.Part(Polygon([(-10, 0), (-13, -9), (-9, -14), (-4, -2)], 2), Water, glossy: true);
        fig.Part(Polygon([(10, 0), (13, -8), (8, -15), (3, -2)], 2), Water, glossy: true);
        fig.Part(Polygon([(-5, 0), (-6, -16), (0, -24), (6, -16), (5, 0)], 3), Water, glossy: true, contact: 1);
        fig.Fill(Box(-2, -18, -1, -4), Water, Shine);
        return fig.Image();
    }

    /// <summary>A clock that gives additional time when it is collected.</summary>
    static Picture Time()
    {
        var fig = Standing(32, 36, 32);
        fig.Part(Box(-9, -4, 9, 0, 1.4), Wood);
        fig.Part(Box(-9, -27, 9, -23, 1.4), Wood);
        fig.Part(Polygon([(-7, -23), (7, -23), (1.6, -13.5), (7, -4), (-7, -4), (-1.6, -13.5)], 2), Water, light: 0.2);
        fig.Fill(Polygon([(-4, -19), (4, -19), (0, -13)]), Straw, Light);
        fig.Fill(Polygon([(-5, -4), (5, -4), (0, -9)]), Straw, Light);
        return fig.Image();
    }
}
