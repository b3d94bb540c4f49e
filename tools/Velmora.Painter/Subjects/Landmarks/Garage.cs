namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A garage with two doors and a pump. One door is half open, and eyes look out.</summary>
sealed class Garage : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "garage", () => Draw(), ("blinks", () => Draw(blinks: true)));

    static Picture Draw(bool blinks = false)
    {
        var fig = Standing(144, 104, 98, middle: 69);
        // the wall
        fig.Part(Box(-54, -66, 46, 0, 2), Gold);
        fig.Fill(Box(-54, -14, 46, 0), Gold, Shade);
        PaintDoors(fig, blinks);
        PaintRoof(fig);
        PaintPump(fig);
        return fig.Image();
    }

    /// <summary>Paints a shut door, and one that is half open, below which eyes look out.</summary>
    static void PaintDoors(Figure fig, bool blinks)
    {
        const int halfOpen = 20;
        const int foot = -16;
        foreach (var (x, ramp, end) in new[] { (-30, Sky, 0), (halfOpen, Berry, foot) })
        {
            fig.Part(Box(x - 21, -48, x + 21, 0, 1.5), Cream, contact: 1);
            var door = fig.Part(Box(x - 17, -44, x + 17, end, 0.5), ramp, flat: Base);
            fig.Shade(
                door,
                (_, y) =>
                    Mod(y, 7) switch
                    {
                        < 1 => Shade,
                        < 2 => Light,
                        _ => Base,
                    }
            );
        }
        // the number 1 on the left door
        fig.Part(Ellipse(-30, -26, 8), Cream, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(-30, -26, [".KK", "KKK", ".KK", ".KK", ".KK", ".KK"]);
        // the dark below the right door, and the eyes in it
        fig.Fill(Box(halfOpen - 17, foot, halfOpen + 17, 0), Ink, Line);
        foreach (var x in new[] { 11, 29 })
        {
            fig.Part(Ellipse(x, -8, 3.6, blinks ? 1 : 3.6), Gold, flat: Light, seam: Seam.Shade);
            if (!blinks)
                fig.Fill(Box(x - 1, -9, x + 1, -7), White);
        }
    }

    /// <summary>Paints the striped roof and its sign.</summary>
    static void PaintRoof(Figure fig)
    {
        fig.Part(Box(-58, -76, 50, -64, 3), Berry, contact: 3);
        for (var stripe = 0; stripe < 7; stripe++)
            fig.Mark(Box(-54 + stripe * 15.4, -76, -46.4 + stripe * 15.4, -64), Cream, Light);
        // the sign with a car
        fig.Part(Tube((-4, -76, 1.6), (-4, -82, 1.6)), Steel);
        fig.Part(Pillow(-20, -96, 12, -80, 4), Sky, glossy: true, contact: 1);
        fig.StampMiddle(-4, -88, ["..WWWWWWW...", ".WW.WW..WW..", "WWWWWWWWWWWW", "WWWWWWWWWWWW", ".WW.....WW.."]);
    }

    static void PaintPump(Figure fig)
    {
        fig.Part(Tube((63, -26, 1.4), (66, -14, 1.4), (62, -6, 1.4)), Ink);
        fig.Part(Box(50, -36, 63, 0, 2.5), Leaf, glossy: true, contact: 1);
        fig.Part(Box(53, -31, 60, -22, 1), Cream, flat: Light, seam: Seam.Shade);
        fig.Part(Ellipse(56.5, -40, 5.4), Cream, glossy: true);
    }
}
