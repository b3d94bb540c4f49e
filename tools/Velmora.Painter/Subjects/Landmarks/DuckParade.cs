namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A parade of toy ducks, for the stage Follow the Leader.</summary>
sealed class DuckParade : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "duck_parade", () => Draw(0), ("waddles", () => Draw(1)));

    /// <param name="step">Which ducks are up while they waddle: 0 the one in the middle, 1 the others.</param>
    static Picture Draw(int step)
    {
        var fig = Standing(144, 84, 78, right: -9);
        // the strings between the ducks
        fig.Stroke([(-46, -11), (-32, -8), (-18, -11)], Cream, Light, 0.8);
        fig.Stroke([(-10, -11), (2, -7), (14, -12)], Cream, Light, 0.8);
        PaintDuck(fig, -48, 0.5, step);
        PaintDuck(fig, -13, 0.62, 1 - step);
        PaintDuck(fig, 36, 1.24, step);
        return fig.Image();
    }

    static void PaintDuck(Figure fig, double x, double size, int step)
    {
        var up = step * 1.4;
        (double X, double Y) At(double dx, double dy) => (x + dx * size, dy * size - up);
        Shape Egg(double dx, double dy, double rx, double ry, double turn = 0)
        {
            var (cx, cy) = At(dx, dy);
            return Ellipse(cx, cy, rx * size, ry * size, turn: turn);
        }

        // tail, body, head, beak and wing
        fig.Part(Polygon([At(-18, -24), At(-30, -34), At(-22, -14)], 2), Gold, glossy: true);
        fig.Part(Egg(0, -20, 22, 13), Gold, glossy: true, contact: 1);
        fig.Part(Egg(12, -42, 12.4, 11.6), Gold, glossy: true, contact: 2);
        fig.Part(Union(Egg(25, -40, 7, 3.6, -8), Egg(24, -37, 5.4, 2.6)), Ember, contact: 1);
        fig.Part(Egg(-5, -21, 11, 7, 14), Gold, light: -0.15, contact: 1);
        // an eye; only the leader wears a bow
        var (eyeX, eyeY) = At(14, -44);
        fig.StampMiddle(eyeX, eyeY, size > 1 ? [".KKK.", "KWWKK", "KWWKK", "KKKKK", ".KKK."] : ["KK", "KK"]);
        if (size > 1)
            fig.Part(Union(Egg(7, -30, 4, 3, 30), Egg(15, -30, 4, 3, -30)), Berry, contact: 1);
        // wheels
        foreach (var wheel in new[] { -11, 11 })
        {
            var radius = 6.4 * size;
            fig.Part(Ellipse(x + wheel * size, -radius, radius), Berry, glossy: true, contact: 1);
            fig.Part(Ellipse(x + wheel * size, -radius, radius * 0.4), Cream, flat: Light, seam: Seam.Shade);
        }
    }
}
