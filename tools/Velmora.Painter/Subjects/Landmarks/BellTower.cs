namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A bell tower, whose bell rings when the last button is pressed.</summary>
sealed class BellTower : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "bell_tower", () => Draw(0), ("left", () => Draw(-4)), ("right", () => Draw(4)));

    static Picture Draw(double swing)
    {
        var fig = Standing(88, 116, 110);
        // two pillars of three blocks each
        foreach (
            var (x, ramps, first) in new[] { (-27, new[] { Violet, Leaf, Ember }, 0), (27, [Ember, Sky, Violet], 1) }
        )
            for (var i = 0; i < ramps.Length; i++)
            {
                fig.Block(x, -i * 22, 18, 21, 1, ramps[i]);
                fig.Print(new[] { "heart", "star", "moon", "diamond" }[i + first], x, -i * 22 - 11);
            }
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
}
