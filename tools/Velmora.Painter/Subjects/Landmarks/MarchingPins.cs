namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The stage Robot Bowling: angry bowling pins with feet.</summary>
sealed class MarchingPins : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "marching_pins", () => Draw(Line), ("steps", () => Draw(Shade)));

    /// <param name="step">Which foot is lifted.</param>
    static Picture Draw(int step)
    {
        var fig = Standing(112, 92, 86);
        foreach (var (x, foot) in new[] { (0, -13), (-30, -2), (29, -1) })
        {
            fig.WindUpKey(x - 9, foot - 26, 186, 1.2);
            foreach (var side in Sides)
            {
                var lift = (side > 0) == (step > 0) ? 3 : 0;
                fig.Part(Pillow(x + side * 6 - 6.4, foot - 8 - lift, x + side * 6 + 6.4, foot - lift, 3.4), Ember);
            }
            BowlingPins.PaintPin(fig, x, foot - 6, Steel);
            fig.ToyEyes(x + 1, foot - 57, 7, ToyMood.Angry);
            fig.StampMiddle(x, foot - 27, [".KKKK.", "K....K"], new() { ['K'] = (Cream, Line) });
        }
        return fig.Image();
    }
}
