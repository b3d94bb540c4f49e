namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A traffic light with eyes, for the stage Traffic Jam.</summary>
sealed class TrafficLight : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "traffic_light", () => Draw(0), ("ready", () => Draw(1)), ("go", () => Draw(2)));

    /// <param name="phase">Which lamp shines: 0 stop, 1 ready, 2 go.</param>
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
            var y = LampY(lamp);
            var isLit = lamp == phase;
            fig.Part(Ellipse(0, y, 8.4), ramp, glossy: isLit, light: isLit ? 0.35 : -0.7, contact: 1);
            // a hood over each lamp
            fig.Part(Within(Without(Ellipse(0, y, 10.4), Ellipse(0, y + 3.4, 9.6)), Above(y - 1)), Ink, contact: 1);
        }
        fig.ToyEyes(0, LampY(phase), 8, phase == 2 ? ToyMood.Glad : ToyMood.Calm);
        return fig.Image();

        static int LampY(int lamp) => -89 + lamp * 18;
    }
}
