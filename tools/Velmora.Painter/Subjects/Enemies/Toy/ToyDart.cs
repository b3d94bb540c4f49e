using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>The darts that toucans shoot. They fall apart where they hit.</summary>
sealed class ToyDart : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("toy_bullet/toy_bullet", Draw);
        album.Add("toy_bullet/shaft", () => Air.Bits(["4332", "2211"], Straw));
        album.Add("toy_bullet/feather", () => Air.Bits(["44.", "332", ".21"], Sky));
        album.Add("toy_bullet/tip", () => Air.Bits(["43.", "322", "21."], Berry));
        album.Add("toy_bullet/flash", () => Air.Bits(".Y..Y.", "..YY..", "YYWWYY", "..YY..", ".Y..Y."));
    }

    /// <summary>A dart that flies to the right.</summary>
    static Picture Draw()
    {
        var fig = new Figure(32, 32, origin: (16, 16));
        // shaft, feathers and a rubber tip
        fig.Part(Tube((-8, 0, 1.5), (4, 0, 1.5)), Straw);
        fig.Part(Polygon([(-10, -3.6), (-5, -1.2), (-5, 1.2), (-10, 3.6), (-8, 0)], 1), Sky);
        fig.Part(Polygon([(4, -2), (8.4, -4.4), (8.4, 4.4), (4, 2)], 2), Berry, glossy: true);
        return fig.Image().At(16, 16);
    }
}
