namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A frozen clock, for the stage Ice Clock.</summary>
sealed class FrozenClock : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "frozen_clock", Draw);

    static Picture Draw()
    {
        var fig = Standing(96, 104, 98, down: -4);
        AlarmClock.Paint(fig);
        fig.Change(
            fig.Drawn,
            dot =>
                dot.Ramp switch
                {
                    Berry => (Water, dot.Step),
                    Gold => (Steel, dot.Step),
                    Cream => (Sky, dot.Step < Base ? dot.Step : Shine),
                    _ => (dot.Ramp, dot.Step),
                }
        );
        // icicles hang over the clock's face, snow lies on its bells, and its feet stand in a lump of ice
        foreach (
            var (x, y, length) in new[] { (-18, -64, 8), (-10, -68, 13), (-2, -69, 8), (7, -69, 11), (18, -64, 12) }
        )
            fig.Part(Polygon([(x - 3.4, y), (x + 3.4, y), (x + 0.4, y + length)], 1), Water, light: 0.5, glossy: true);
        foreach (var side in Sides)
            fig.Part(
                Union(Ellipse(side * 20, -89, 10, 4), Ellipse(side * 27, -85, 6, 3.6)),
                White,
                flat: Shine,
                outline: Water
            );
        (double, double)[] ice = [(-34, 4), (-30, -8), (-17, -11), (-6, -7), (8, -12), (20, -7), (31, -9), (36, 4)];
        fig.Part(Polygon(ice, 4), Water, light: 0.3, glossy: true, contact: 2);
        fig.Stroke([(-24, -4), (-14, -6)], White, Line, 0.9);
        fig.Stroke([(10, -7), (15, -5)], White, Line, 0.9);
        return fig.Image();
    }
}
