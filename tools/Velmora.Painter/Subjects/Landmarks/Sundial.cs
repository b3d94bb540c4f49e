namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A sundial that is overgrown with thorns.</summary>
sealed class Sundial : ISubjects
{
    public void AddTo(Album album) => album.Add("sundial/sundial", Draw);

    static Picture Draw()
    {
        var fig = Standing(84, 72, 66);
        // the lower plate
        fig.Part(Ellipse(0, -8, 34, 10, 2.4), Stone, light: -0.3);
        fig.Part(Ellipse(0, -12, 34, 10, 2.4), Stone, flat: Light);
        // the column and the dial
        fig.Part(Box(-9, -28, 9, -12, 2), Stone, contact: 2);
        fig.Part(Ellipse(0, -28, 24, 8), Stone, light: -0.4);
        fig.Part(Ellipse(0, -32, 24, 8), Cream, flat: Light);
        // the twelve hours
        for (var angle = 0; angle < 360; angle += 30)
        {
            var (x, y) = OnEllipse(0, -32, 20, 6, angle);
            fig.Fill(Ellipse(x, y, 1.2, 1), Plum, Shade);
        }
        // the pointer's shadow, and the pointer
        fig.Fill(Polygon([(0, -32), (17, -31), (14, -28)]), Cream, Shade);
        fig.Part(Polygon([(6, -52), (6, -33), (-9, -32)], 2), Gold, glossy: true, contact: 1);
        // thorns, from the left, from the right and over the dial
        fig.Thorns((-32, -5), (-30, -16), (-20, -21), (-14, -31), (-17, -40), (-12, -46));
        fig.Thorns((33, -4), (27, -13), (16, -15), (3, -18), (-8, -13), (-16, -3));
        fig.Thorns((28, -14), (31, -25), (24, -33), (16, -36));
        fig.Moss((-24, -5, 7), (14, -3, 6));
        return fig.Image();
    }
}
