namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The stage Traffic Jam: a traffic light.</summary>
sealed class TrafficLight : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "traffic_light", () => Draw(0), ("ready", () => Draw(1)), ("go", () => Draw(2)));

    /// <param name="phase">The light's phase, from stop to go.</param>
    static Picture Draw(int phase)
    {
        var fig = Standing(80, 116, 110);
        fig.Part(Ellipse(0, -5, 22, 7.4, 2.4), Ink, glossy: true);
        fig.Part(Ellipse(0, -9, 15, 5, 2.3), Ink, light: 0.2, contact: 1);
        var pole = fig.Part(Tube((0, -10, 4), (0, -46, 4)), Gold, glossy: true);
        fig.Paint(pole & fig.Mask((_, y) => Mod(y, 12) < 6), Ink, Base);
        fig.Part(Pillow(-17, -104, 17, -38, 5), Leaf, glossy: true, contact: 2);
        fig.Mark(Box(-12, -99, 12, -43), Leaf, Shade);
        foreach (var (lamp, ramp) in new[] { (0, Berry), (1, Gold), (2, Meadow) })
        {
            var y = -89 + lamp * 18;
            var isLit = lamp == phase;
            fig.Part(Ellipse(0, y, 8.4), ramp, glossy: isLit, light: isLit ? 0.35 : -0.7, contact: 1);
            // a hood over each lamp
            fig.Part(Within(Without(Ellipse(0, y, 10.4), Ellipse(0, y + 3.4, 9.6)), Above(y - 1)), Ink, contact: 1);
        }
        fig.ToyEyes(0, -89 + phase * 18, 8, phase == 2 ? ToyMood.Glad : ToyMood.Calm);
        return fig.Image();
    }
}
