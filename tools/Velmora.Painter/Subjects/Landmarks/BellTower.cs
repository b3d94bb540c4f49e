namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A bell tower, whose bell rings when the last button is pressed.</summary>
sealed class BellTower : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "bell_tower", () => Draw(0), ("left", () => Draw(-4)), ("right", () => Draw(4)));

    static Picture Draw(double swing)
    {
        var fig = Standing(88, 116, 110);
        PaintPillar(fig, -27, (Violet, "heart"), (Leaf, "star"), (Ember, "moon"));
        PaintPillar(fig, 27, (Ember, "star"), (Sky, "moon"), (Violet, "diamond"));
        // The bell hangs from its rope; the clapper swings further than the bell does.
        fig.Part(Tube((0, -74, 2), (swing * 0.3, -62, 2)), Wood);
        var bell = Union(
            Ellipse(swing * 0.6, -50, 13, 14, 2.2),
            Polygon([(swing * 0.6 - 12, -50), (swing * 0.6 + 12, -50), (swing + 18, -28), (swing - 18, -28)], 5)
        );
        fig.Part(bell, Gold, glossy: true);
        fig.Part(Ellipse(swing * 1.8, -26, 5), Berry, glossy: true);
        fig.Part(Pillow(swing - 20, -33, swing + 20, -26, 5), Gold, glossy: true, contact: 1);
        fig.Mark(Box(swing - 13, -41, swing + 13, -39), Gold, Shade);
        // the roof with its beam and two golden balls
        fig.Part(Polygon([(-42, -67), (0, -98), (42, -67)], 4), Berry, glossy: true, contact: 3);
        fig.Part(Box(-43, -71, 43, -64, 2), Cream, contact: 2);
        fig.Part(Ellipse(0, -80, 6.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -101, 4.4), Gold, glossy: true);
        return fig.Image();
    }

    /// <param name="blocks">The colours and prints of the blocks, from the lowest to the highest.</param>
    static void PaintPillar(Figure fig, int x, params (Ramp Ramp, string Print)[] blocks)
    {
        foreach (var (i, (ramp, print)) in blocks.Index())
        {
            fig.Block(x, -i * 22, 18, 21, 1, ramp);
            fig.Print(print, x, -i * 22 - 11);
        }
    }
}
