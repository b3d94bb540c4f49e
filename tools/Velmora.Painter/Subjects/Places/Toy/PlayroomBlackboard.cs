namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>A blackboard with a drawing of the hero's adventures in the Forest.</summary>
static class PlayroomBlackboard
{
    public static Picture Draw()
    {
        var fig = Standing(240, 262, 254);
        // the easel and the board's frame
        foreach (var side in Sides)
            fig.Part(Tube((side * 70, -232, 6), (side * 96, -6, 7)), Wood);
        Worn.PaintGrain(fig, fig.Part(Box(-104, -240, 104, -72, 3), Wood, flat: Base, contact: 5), apart: 5);
        Worn.RubEdge(fig, -96, 96, -239, Wood);
        var board = fig.Part(Box(-94, -230, 94, -84, 1), Leaf, flat: Shade);

        PaintDrawing(fig, board);

        // the tray with a sponge and two pieces of chalk
        fig.Part(Box(-100, -80, 100, -70, 2), Wood, light: 0.2, contact: 4);
        fig.Part(Box(-60, -86, -34, -79, 2), Berry);
        foreach (var x in new[] { 20, 34 })
            fig.Part(Box(x, -83, x + 11, -79, 1), Cream);
        return fig.Image();
    }

    /// <summary>Paints a dog, a slime, the sun and a meadow with chalk.</summary>
    static void PaintDrawing(Figure fig, Area board)
    {
        void Chalk(double width, params (double, double)[] points) => fig.Stroke(points, Cream, Light, width, board);
        (double, double)[] Round(double x, double y, double rx, double ry, double from = 0, double to = 360) =>
            [.. Evenly(from, to, 22).Select(angle => OnEllipse(x, y, rx, ry, angle))];

        // a dog
        Chalk(1.2, Round(-42, -142, 25, 20));
        foreach (var side in Sides)
        {
            Chalk(1.2, Round(-42 + side * 26, -140, 8, 17));
            Chalk(2.2, (-42 + side * 9, -147), (-42 + side * 9, -144));
        }
        Chalk(2.2, (-44, -137), (-40, -137));
        Chalk(1.2, Round(-42, -136, 9, 7, 30, 150));
        // a slime
        Chalk(1.2, Round(40, -116, 27, 27, 180, 360));
        Chalk(1.2, (13, -116), (67, -116));
        foreach (var x in new[] { 32, 48 })
            Chalk(2.2, (x, -128), (x, -125));
        // sun and meadow
        Chalk(1.2, Round(66, -204, 11, 11));
        for (var ray = 0; ray < 360; ray += 45)
            Chalk(1.2, OnEllipse(66, -204, 16, 16, ray), OnEllipse(66, -204, 22, 22, ray));
        Chalk(1.2, (-94, -104), (-50, -107), (0, -103), (94, -106));
    }
}
