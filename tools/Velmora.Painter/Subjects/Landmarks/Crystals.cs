using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Crystals that grow in the mine, and stand in the store for accessories, too.</summary>
sealed class Crystals : ISubjects
{
    /// <summary>How far a crystal's foot follows its tip to the side: 0 not at all, 1 as far.</summary>
    const double FootLean = 0.3;

    /// <summary>The share of a crystal's height at which it begins to taper.</summary>
    const double ShoulderHeight = 0.72;

    /// <summary>The dark facet begins so far right of the crystal's middle, as a share of half its width.</summary>
    const double DarkFrom = 0.4;

    public void AddTo(Album album)
    {
        album.Add("crystals/crystals", Draw);
        album.Add("crystals/glint", () => Air.Bits(".W.", "WWW", ".W."));
    }

    static Picture Draw()
    {
        var fig = Standing(48, 44, 40);
        Paint(fig, 0, -4);
        foreach (var (x, size) in new[] { (-10, 5), (9, 6), (0, 5) })
            fig.Part(Ellipse(x, -3, size, 3.6, 2.4), Stone);
        return fig.Image();
    }

    /// <summary>Paints crystals in a fan, with facets in three steps.</summary>
    public static void Paint(Figure fig, double x, double y, double size = 1)
    {
        foreach (
            var (lean, high, wide, ramp) in new[]
            {
                (-9 * size, 17 * size, 4 * size, Violet),
                (9 * size, 15 * size, 3.6 * size, Sky),
                (0, 25 * size, 5 * size, Petal),
            }
        )
        {
            var foot = x + lean * FootLean;
            var tip = x + lean;
            var shoulder = y - high * ShoulderHeight;
            var crystal = Polygon(
                [(foot - wide, y), (tip - wide, shoulder), (tip, y - high), (tip + wide, shoulder), (foot + wide, y)],
                1
            );
            fig.Part(crystal, ramp, flat: Base, glossy: true);
            var lit = Polygon([(foot - wide, y), (tip - wide, shoulder), (tip, y - high), (tip, y)]);
            fig.Fill(Within(crystal, lit), ramp, Light);
            fig.Fill(Within(crystal, Above(shoulder)), ramp, Shine);
            var dark = Polygon([
                (tip + wide * DarkFrom, shoulder),
                (tip + wide * 2, shoulder),
                (tip + wide * 2, y),
                (foot + wide * DarkFrom, y),
            ]);
            fig.Fill(Within(crystal, dark), ramp, Shade);
        }
    }
}
