using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies;

/// <summary>The seeds that a sunflower spits. They burst into husks and a kernel.</summary>
sealed class Seed : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("seed/seed", Draw);
        album.Add("seed/shadow", () => Picture.Shadow(12, 6, 6, 3, 6, 3).At(6, 3));
        album.Add("seed/husk", () => Air.Bits([".33.", "3222", ".11."], Ink));
        album.Add("seed/husk-small", () => Air.Bits(["32", "11"], Ink));
        album.Add("seed/kernel", () => Air.Bits(["43", "32"], Cream));
        album.Add("seed/flash", () => Air.Bits(".CC.", "CWWC", "CWWC", ".CC."));
    }

    /// <summary>A seed that flies to the right. Its bold stripes keep it visible among pebbles and tufts.</summary>
    static Picture Draw()
    {
        var fig = new Figure(24, 18, origin: (11, 9));
        fig.Part(Union(Ellipse(-1, 0, 6.6, 5), Tube((0, 0, 4.4), (8, 0, 0.9))), Ink, light: 0.1);
        fig.Stamp(
            -6,
            -4,
            [
                "..CCCCC...",
                ".CCCCCCCC.",
                "...........",
                "CCCCCCCCCCCC",
                "CCCCCCCCCCCC",
                "...........",
                ".CCCCCCCC.",
                "..CCCCC...",
            ]
        );
        return fig.Image().At(11, 9);
    }
}
