namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A family of nesting dolls, from the grandmother to the smallest.</summary>
sealed class NestingFamily : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "nesting_family", Draw);

    static Picture Draw()
    {
        var fig = Standing(128, 112, 106);
        // the shelf on which they stand
        fig.Part(Box(-56, -9, 56, 0, 2), Wood);
        PaintDoll(fig, -23, -6, 2.05, Violet);
        PaintDoll(fig, 19, -5, 1.32, Sky);
        PaintDoll(fig, 44, -4, 0.8, Leaf);
        fig.Part(Box(-58, -5, 58, 2, 2), Wood, light: 0.2, contact: 1);
        return fig.Image();
    }

    /// <summary>Paints a sleeping hen. Only large ones have their closed eyes drawn by hand.</summary>
    static void PaintDoll(Figure fig, double x, double foot, double size, Ramp ramp)
    {
        (double X, double Y) At(double dx, double dy) => (x + dx * size, foot + dy * size);
        Shape Egg(double dx, double dy, double rx, double ry, double power = 2)
        {
            var (cx, cy) = At(dx, dy);
            return Ellipse(cx, cy, rx * size, ry * size, power);
        }

        // the comb
        foreach (var (dx, dy, radius) in new[] { (-4.6, -42, 3), (4.4, -42, 2.8), (0, -44, 3.6) })
            fig.Part(Egg(dx, dy, radius, radius), Berry, glossy: true);
        var whole = Union(
            Egg(0, -14, 15, 14, 2.5),
            Egg(0, -32, 11.4, 11, 2.2),
            Polygon([At(-11, -29), At(11, -29), At(14.4, -17), At(-14.4, -17)], 5)
        );
        fig.Part(whole, ramp, glossy: true, contact: 2);
        // the seam between both halves
        fig.Mark(Within(whole, Box(x - 40 * size, foot - 19 * size, x + 40 * size, foot - 16.4 * size)), Gold, Base);
        // a flower on the belly
        fig.Part(Egg(0, -8.4, 7.4, 6), Cream, flat: Light, seam: Seam.Shade);
        for (var petal = 0; petal < 5; petal++)
        {
            var (dx, dy) = OnEllipse(0, -8.4, 3.2, 3, petal * 72 - 90);
            fig.Fill(Egg(dx, dy, 1.7, 1.7), Berry, Base);
        }
        fig.Fill(Egg(0, -8.4, 1.5, 1.5), Gold, Light);
        // the face in its golden hood
        fig.Part(Egg(0, -31, 9.2, 8.6, 2.2), Gold, flat: Base, seam: Seam.Shade);
        fig.Part(Egg(0, -30.8, 7.8, 7.3, 2.2), Cream, seam: Seam.None, light: 0.1);
        if (size > 1.4)
            foreach (var side in Sides)
            {
                fig.Stroke([At(side * 5.6, -32.6), At(side * 4, -31), At(side * 2.2, -32.6)], Ink, Line, 0.9);
                fig.Fill(Egg(side * 5.4, -28.4, 1.5, 1), Petal, Base);
            }
        else
            fig.ToyEyes(x, foot - 32 * size, 9 * size, ToyMood.Asleep);
        fig.Part(Polygon([At(-2.4, -29.4), At(2.4, -29.4), At(0, -25.6)], 1.2), Gold, glossy: true);
    }
}
