namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A buffer that a curling stone has broken, for the stage Brake Failure.</summary>
sealed class BrokenBuffer : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "broken_buffer", Draw);

    static Picture Draw()
    {
        var fig = Standing(136, 92, 86);
        foreach (var side in Sides)
            fig.Part(Box(side * 48 - 5, -46, side * 48 + 5, 0, 1.5), Wood);
        foreach (var side in Sides)
        {
            // Each half of the broken beam hangs from its post.
            (double, double)[] half =
            [
                (side * 60, -50),
                (side * 60, -36),
                (side * 26, -19),
                (side * 31, -26),
                (side * 23, -31),
            ];
            var beam = fig.Part(Polygon(half, 1.5), Berry, smooth: 0, contact: 2);
            fig.Tint(beam & fig.Mask((x, y) => Mod(Floor((x + side * y * 0.3) / 9), 2) == 0), Cream, 1);
        }
        // the curling stone, drawn smaller because it is far away
        fig.Part(
            Union(Ellipse(0, -12, 34, 12, 2.4), Ellipse(0, -24, 34, 12, 2.4), Box(-34, -24, 34, -12, 6)),
            Steel,
            glossy: true,
            contact: 2
        );
        fig.Part(Ellipse(0, -31, 31, 12, 2.3), Sky, glossy: true, contact: 1);
        fig.Mark(Without(Ellipse(0, -30, 29, 10.6, 2.3), Ellipse(0, -32, 27, 9.6, 2.3)), Sky, Shade);
        fig.Part(Tube((-13, -34, 4), (-12, -46, 4), (12, -46, 4), (13, -34, 4)), Berry, glossy: true, contact: 3);
        fig.ToyEyes(0, -13, 22, ToyMood.Dizzy);
        fig.DizzyStars(0, -58, 24, 20);
        return fig.Image();
    }
}
