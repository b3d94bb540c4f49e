namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A fountain of glowing water. It fills a whole cave.</summary>
sealed class LightFountain : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("light_fountain/first", () => Gloom.Darken(Draw(0), [Sky, Water]));
        album.Add("light_fountain/second", () => Gloom.Darken(Draw(1), [Sky, Water]));
    }

    /// <param name="beat">0 or 1: the water has run on in the second picture.</param>
    static Picture Draw(int beat)
    {
        var fig = Standing(216, 224, 216);
        // the plinth with its panels, and the basin
        fig.Part(Box(-84, -26, 84, 0, 3), Stone, contact: 1);
        for (var x = -72; x <= 72; x += 24)
            fig.Part(Box(x - 8, -21, x + 8, -6, 2), Stone, light: -0.2, seam: Seam.Shade);
        fig.Part(Ellipse(0, -30, 90, 18, 2.6), Stone, contact: 1);
        fig.Blocks(fig.Last, (x, _) => Floor(x / 22));
        var pool = fig.Fill(Ellipse(0, -32, 80, 12, 2.4), Sky, Base);
        foreach (
            var (x, y, length) in new[] { (-60, -30, 18), (-20, -26, 12), (24, -29, 20), (44, -36, 14), (-44, -38, 12) }
        )
            fig.Fill(Box(x + beat * 5, y, x + length + beat * 5, y + 1), Water, Shine, pool);
        PaintBowl(fig, -92, 52, beat);
        PaintBowl(fig, -146, 32, beat + 1);
        // a joyful stone fish on top
        fig.Part(Tube((0, -152, 7), (2, -166, 9), (-4, -182, 8), (-14, -190, 5)), Steel, contact: 1);
        fig.Part(Polygon([(0, -152), (-13, -145), (13, -145)], 2), Steel);
        fig.Part(Polygon([(8, -170), (19, -164), (10, -160)], 2), Steel);
        fig.Stamp(-9, -187, ["KK", "KK"]);
        // the fish spouts a jet of water, which splashes into the upper bowl
        fig.Stroke([(-17, -194), (-19, -202 - beat), (-22, -203 - beat), (-24, -196), (-24, -147)], Water, Shine, 1);
        fig.Fill(Ellipse(-23, -146, 4 + beat, 1.6), Water, Shine);
        return fig.Image();
    }

    static void PaintBowl(Figure fig, double y, double half, int beat)
    {
        // the column, the water that runs over the rim, the bowl
        fig.Part(Tube((0, y + 8, 9), (0, y + 44, 11)), Stone);
        fig.Blocks(fig.Last, (_, j) => Floor((j - y) / 11));
        foreach (var side in Sides)
            FallingWater.Paint(fig, side * (half - 7), y + 2, y + 54, 4, beat, Sky);
        fig.Part(Polygon([(-half, y), (half, y), (half * 0.5, y + 20), (-half * 0.5, y + 20)], 5), Stone, contact: 2);
        fig.Blocks(fig.Last, (x, j) => Floor((j - y) / 10) * 20 + Floor((x + Mod(Floor((j - y) / 10), 2) * 8) / 16));
        fig.Part(Ellipse(0, y, half, 7, 2.4), Stone, light: 0.2);
        fig.Fill(Ellipse(0, y, half - 6, 4, 2.4), Water, Light);
    }
}
