using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A wind-up locomotive at a buffer stop.</summary>
sealed class Locomotive : ISubjects
{
    public void AddTo(Album album)
    {
        ToyLandmarks.Add(album, "locomotive", Draw);
        album.AddDust("locomotive", size: 1.1);
    }

    static Picture Draw()
    {
        var fig = Standing(128, 96, 88);
        // the rail, and the buffer stop at its end
        fig.Fill(Box(-60, 0, 60, 2), Steel, Shade);
        fig.Part(Box(50, -28, 56, 0, 1), Wood);
        fig.Part(Box(44, -30, 50, -16, 1.5), Berry, glossy: true);
        fig.Part(Box(-52, -18, 44, -9, 1), Steel, glossy: true);
        PaintBoiler(fig);
        PaintCab(fig);
        PaintWheels(fig);
        fig.WindUpKey(-50, -42, 180, 1.4);
        return fig.Image();
    }

    /// <summary>Paints funnel, dome and boiler, with a face at its front.</summary>
    static void PaintBoiler(Figure fig)
    {
        fig.Part(Tube((22, -48, 5), (22, -64, 7)), Ink, light: 0.15);
        fig.Part(Ellipse(22, -68, 11, 4.4, 2.3), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(2, -52, 7, 9), Gold, glossy: true);
        fig.Part(Pillow(-20, -52, 40, -15, 5), Sky, glossy: true, contact: 1);
        foreach (var x in new[] { 4, 24 })
            fig.Mark(Box(x, -52, x + 3, -15), Gold, Base);
        fig.Part(Ellipse(38, -34, 6, 17), Gold, glossy: true);
        fig.Part(Ellipse(40, -34, 3.4, 11), Cream, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(40, -36, ["KK", "KK", "..", "..", "KK"]);
    }

    /// <summary>Paints the driver's cab.</summary>
    static void PaintCab(Figure fig)
    {
        fig.Part(Box(-50, -68, -16, -12, 3), Berry, contact: 2);
        fig.Fill(Box(-43, -59, -23, -40), Berry, Line);
        fig.Fill(Box(-42, -58, -24, -41), Sky, Shine);
        fig.Fill(Polygon([(-38, -58), (-33, -58), (-42, -45), (-42, -51)]), White);
        fig.Part(Box(-56, -75, -11, -67, 3), Gold, glossy: true, contact: 2);
        fig.StampMiddle(-33, -27, ToyKit.Sign("star"), new() { ['a'] = (Gold, Light), ['b'] = (Gold, Base) });
    }

    /// <summary>Paints three wheels and their rod.</summary>
    static void PaintWheels(Figure fig)
    {
        foreach (var (x, radius) in new[] { (-33, 13.0), (2, 10.5), (26, 10.5) })
        {
            fig.Part(Ellipse(x, -radius, radius), Berry, glossy: true, contact: 1);
            fig.Part(Ellipse(x, -radius, radius * 0.62), Cream, flat: Light, seam: Seam.Shade);
            fig.Part(Ellipse(x, -radius, 2.6), Gold, seam: Seam.Shade);
        }
        fig.Part(Tube((-33, -9, 1.6), (26, -9, 1.6)), Steel, glossy: true);
    }
}
