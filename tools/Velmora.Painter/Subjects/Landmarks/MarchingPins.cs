namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Angry bowling pins with feet, for the stage Robot Bowling.</summary>
sealed class MarchingPins : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "marching_pins", () => Draw(-1), ("steps", () => Draw(1)));

    /// <param name="liftedSide">The side whose foot is lifted: -1 left, 1 right.</param>
    static Picture Draw(int liftedSide)
    {
        var fig = Standing(112, 92, 86);
        foreach (var (x, foot) in new[] { (0, -13), (-30, -2), (29, -1) })
        {
            fig.WindUpKey(x - 9, foot - 26, 186, 1.2);
            foreach (var side in Sides)
            {
                var lift = side == liftedSide ? 3 : 0;
                fig.Part(Pillow(x + side * 6 - 6.4, foot - 8 - lift, x + side * 6 + 6.4, foot - lift, 3.4), Ember);
            }
            BowlingPins.PaintPin(fig, x, foot - 6, Steel);
            fig.ToyEyes(x + 1, foot - 57, 7, ToyMood.Angry);
            fig.StampMiddle(x, foot - 27, [".KKKK.", "K....K"], new() { ['K'] = (Cream, Line) });
        }
        return fig.Image();
    }
}
