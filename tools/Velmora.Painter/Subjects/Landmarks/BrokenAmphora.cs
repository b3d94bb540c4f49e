/*
 * Draws a broken pot as layers from back to front: the inner wall, the earth, the sunflower, then
 * the front of the clay with its pattern. The front must come after PaintSunflower, because it
 * hides the foot of the stalk, which then seems to rise out of the earth. Shards, seeds and moss
 * are laid around the pot at the end.
 */
namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A great broken pot, in which a plant has grown from a seed.</summary>
sealed class BrokenAmphora : ISubjects
{
    public void AddTo(Album album) => album.Add("broken_amphora/broken_amphora", Draw);

    static Picture Draw()
    {
        var fig = Standing(104, 92, 86);
        // The pot is broken at its upper right.
        var pot = Union(Ellipse(-4, -24, 34, 24, 2.2), Polygon([(-22, -4), (14, -4), (10, 0), (-18, 0)], 2));
        // Only the zigzag from (3, -60) to (48, -22) shapes the break. The other corners lie
        // outside the pot, which ends at x = 30 and y = -48.
        var broken = Polygon([
            (3, -60),
            (5, -45),
            (11, -33),
            (16, -38),
            (21, -25),
            (26, -29),
            (31, -17),
            (48, -22),
            (48, -60),
        ]);
        // its inside, and the earth in it
        fig.Part(Ellipse(6, -27, 24, 19, 2.3), Ember, flat: Shade);
        fig.Fill(Ellipse(3, -25, 24.5, 17, 2.3), Soil, Line);
        PaintSunflower(fig);
        // The returned mask keeps the pattern below on the clay that is left, so no line runs
        // across the hole.
        var clay = fig.Part(Without(pot, broken), Ember, glossy: true);
        // two lines, and a zigzag between them
        fig.Fill(Where((_, y) => Abs(y + 33) < 1.4 || Abs(y + 15) < 1.4), Cream, Base, clay);
        // The zigzag repeats every 12 in x and swings 4.2 around y = -24: its middle is at -28.2
        // for x = 0 and at -19.8 for x = 6.
        fig.Fill(
            Where((x, y) => Abs(y + 24 + (Abs(Mod(x, 12) - 6) - 3) * 1.4) < 1.5),
            Cream,
            Light,
            clay & fig.Mask((_, y) => y is > -31 and < -17)
        );
        // mouth and handle
        fig.Part(Ellipse(-20, -46, 14, 5), Ember, glossy: true, light: 0.1);
        fig.Fill(Ellipse(-20, -46.5, 10, 2.8), Soil, Line);
        fig.Part(Arc(-36, -36, 7, 9, 110, 300, 2.4), Ember);
        // shards and seeds
        foreach (var (x, y, lean) in new[] { (34, -3, 3), (43, -2, -2), (27, -1, 0) })
            fig.Part(Polygon([(x - 6, y), (x - 2 + lean, y - 9), (x + 5, y - 5), (x + 6, y)], 1.2), Ember);
        // The seed at (40, -12) rests on a shard, so seeds are painted after the shards.
        foreach (var (x, y) in new[] { (-42, -2), (-36, -4), (20, -5), (40, -12) })
            fig.Part(Ellipse(x, y, 3.2, 2, turn: -25), Ink, light: 0.3);
        fig.Moss((-26, -1, 8), (6, -1, 6));
        return fig.Image();
    }

    static void PaintSunflower(Figure fig)
    {
        // stalk and leaves
        fig.Part(Tube((15, -26, 2), (13, -56, 2), (17, -68, 1.8)), Leaf);
        foreach (var (x, y, turn) in new[] { (3, -55, 30), (17, -57, -35) })
            fig.Part(Ellipse(x, y, 6, 3, turn: turn), Leaf);
        // petals around a dark middle
        for (var angle = 0; angle < 360; angle += 30)
        {
            var (x, y) = OnEllipse(19, -71, 9, 8.4, angle);
            fig.Part(Ellipse(x, y, 4, 2.6, turn: angle), Gold);
        }
        // The petals reach inwards to about 5 from the centre, so this disc covers their inner
        // ends.
        fig.Part(Ellipse(19, -71, 6.6, 6.2), Wood, contact: 1);
        fig.Stamp(16, -73, ["k.k.k", ".k.k.", "k.k.k"], new() { ['k'] = (Wood, Shade) });
    }
}
