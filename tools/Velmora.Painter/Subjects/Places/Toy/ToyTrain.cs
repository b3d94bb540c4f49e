namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>Draws a toy train that is parked for the night.</summary>
static class ToyTrain
{
    public static Picture Engine()
    {
        var fig = Standing(136, 110, 102);
        // the frame, the funnel, the dome
        fig.Part(Box(-54, -20, 56, -10, 1), Steel);
        fig.Part(Tube((20, -56, 7), (20, -78, 9)), Ink, flat: Base);
        fig.Part(Ellipse(20, -84, 14, 5, 2.3), Gold, contact: 1);
        fig.Part(Ellipse(-6, -58, 9, 11), Gold);
        // the boiler with its golden bands and front
        fig.Part(Pillow(-28, -60, 52, -16, 5), Leaf);
        foreach (var x in new[] { -2, 26 })
            fig.Mark(Box(x, -60, x + 4, -16), Gold, Base);
        fig.Part(Ellipse(50, -38, 6, 20), Gold);
        // the driver's cab with its window and roof
        fig.Part(Box(-54, -78, -18, -14, 3), Berry, contact: 2);
        fig.Fill(Box(-46, -68, -26, -46), Violet, Line);
        fig.Part(Box(-60, -86, -12, -77, 3), Berry, light: 0.2, contact: 3);
        foreach (var (x, radius) in new[] { (-36, 15), (4, 12), (34, 12) })
            PaintWheel(fig, x, 1 - radius, radius, radius * 0.45);
        // the cowcatcher
        fig.Part(Polygon([(54, -12), (68, 0), (50, 0)], 1), Steel);
        return fig.Image();
    }

    public static Picture Wagon(Ramp ramp, params Ramp[] load)
    {
        var fig = Standing(104, 84, 76);
        // the frame, balls for a load, the wagon's side
        fig.Part(Box(-42, -18, 42, -10, 1), Steel);
        foreach (var (x, ball) in new[] { -22, 4, 26 }.Zip(load))
            fig.Part(Ellipse(x, -44, 15, 14), ball);
        fig.Part(Box(-40, -46, 40, -14, 4), ramp, contact: 2);
        fig.Mark(Box(-36, -41, 36, -39), ramp, Light);
        fig.Mark(Box(-36, -22, 36, -20), ramp, Shade);
        foreach (var x in new[] { -26, 26 })
            PaintWheel(fig, x, -9, 10, 4);
        // the coupling
        fig.Part(Box(42, -16, 50, -12, 1), Steel);
        return fig.Image();
    }

    static void PaintWheel(Figure fig, double x, double y, double radius, double hub)
    {
        fig.Part(Ellipse(x, y, radius), Ink, flat: Base, contact: 1);
        fig.Part(Ellipse(x, y, hub), Gold, flat: Base, seam: Seam.Shade);
    }
}
