/*
 * Draws a padded board on two posts, then its target, the damage and the tyres, each layer over
 * the one before. The tyres come last, so the single ones at the front hide the feet of the posts.
 */
namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A padded wall with a target between tyres, which shows traces of earlier crashes.</summary>
sealed class CrashWall : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "crash_wall", Draw);

    static Picture Draw()
    {
        var fig = Standing(128, 92, 86);
        // the wall on its posts
        foreach (var x in new[] { -34, 34 })
            fig.Part(Box(x - 3, -70, x + 3, 0, 1), Wood);
        var board = fig.Part(Box(-40, -78, 40, -10, 4), Cream, contact: 2);
        // The chequers fill two bands, each 8 high, at the top and bottom edge. Counted from x =
        // -40, the even columns are dark: -40 to -32 is, -32 to -24 isn't.
        fig.Paint(board & fig.Mask((x, y) => y is < -70 or > -18 && Mod(Floor((x + 40) / 8), 2) == 0), Ink, Base);
        // The crack and the plaster overlap the target's edge, so the target has to be there
        // first.
        PaintTarget(fig);
        // a crack and a plaster
        fig.Stroke([(13, -66), (18, -60), (15, -56), (21, -50)], Ink, Shade, 0.7);
        fig.Part(Polygon([(-30, -60), (-18, -64), (-16, -57), (-28, -53)], 1), Straw, flat: Light);
        PaintTyres(fig);
        return fig.Image();
    }

    static void PaintTarget(Figure fig)
    {
        // The discs go from the largest to the smallest; in another order a large one would hide
        // the rings inside it.
        foreach (var (radius, ramp) in new[] { (24, Berry), (17, Cream), (10, Berry), (4, Gold) })
            fig.Fill(Ellipse(0, -44, radius), ramp, ramp == Cream ? Light : Base);
        fig.Fill(Without(Ellipse(0, -44, 24), Ellipse(1.5, -42.5, 23.5)), Berry, Light);
    }

    /// <summary>Paints piles of tyres, each a little off the one below.</summary>
    static void PaintTyres(Figure fig)
    {
        foreach (var (x, count) in new[] { (-47, 4), (47, 3), (-27, 1), (28, 1) })
        {
            for (var i = 0; i < count; i++)
            {
                var y = -7 - i * 11;
                fig.Part(Ellipse(x + i % 2 * 2, y, 14, 7.4, 2.6), Ink, light: -0.1, contact: 1);
                fig.Mark(Box(x - 9, y + 2, x - 5, y + 5), Ink, Light);
                fig.Mark(Box(x + 1, y + 3, x + 5, y + 6), Ink, Light);
            }
            // The opening sits 2 above the middle of the top tyre and repeats its sideways shift:
            // with four tyres, the top one is at y = -40 and the opening at -42, both moved by 2.
            fig.Part(Ellipse(x + (count - 1) % 2 * 2, 2 - count * 11, 6.6, 2.6), Ink, flat: Line, seam: Seam.Shade);
        }
    }
}
