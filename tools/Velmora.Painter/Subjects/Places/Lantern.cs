namespace Velmora.Painter.Subjects.Places;

/// <summary>A lantern with a red roof and warm glass, on a wooden post with a stone foot.</summary>
sealed class Lantern : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("lantern/lantern", Draw);
        album.Add("lantern/lantern-evening", () => Lit(Draw()));
    }

    static Picture Draw()
    {
        var fig = Standing(48, 48, 47);
        fig.Dx = -0.5;
        // the foot and the post
        fig.Part(Ellipse(0, -3.5, 4.5, 2.4, 3.7), Stone, light: 0.15);
        fig.Part(Box(-1.5, -22, 1.5, -5, 1), Wood, flat: Base);
        fig.Fill(Box(-1.5, -22, -0.5, -5), Wood, Light);
        fig.Fill(Box(0.5, -22, 1.5, -5), Wood, Shade);
        // the lantern: floor, glass and roof
        fig.Part(Polygon([(-5.5, -25), (5.5, -25), (6.5, -23), (-6.5, -23)], 1), Wood, flat: Base);
        fig.Fill(Box(-5.5, -25, 5.5, -24), Wood, Light);
        var glass = fig.Part(Box(-6.5, -35, 6.5, -26, 1), Gold, flat: Base);
        fig.Fill(Ellipse(-2.4, -34, 6.7, 3.4), Gold, Light, glass);
        fig.Fill(Ellipse(-3.8, -33.8, 6.7, 6.5), Gold, Shine, glass);
        fig.Part(Within(Ellipse(0, -35.4, 7.4, 6.1), Box(-20, -60, 20, -36)), Berry, light: -0.15);
        return fig.Finish("lantern/lantern").Image();
    }

    /// <summary>The lantern in its own light, which fades in two steps.</summary>
    static Picture Lit(Picture lantern)
    {
        const int reach = 30;
        const int glassAbove = 30;
        var foot = lantern.Pivot ?? (lantern.Width / 2.0, lantern.Height);
        var (right, down) = ((int)(reach - foot.X), (int)(reach + glassAbove - foot.Y));
        var lit = new Picture(
            2 * reach,
            reach + glassAbove + 3,
            (x, y) =>
                Hypot(x + 0.5 - reach, y + 0.5 - reach) switch
                {
                    < reach * 0.62 => Colour(Gold, Base, 70),
                    < reach => Colour(Gold, Base, 36),
                    _ => Rgba.Clear,
                }
        );
        lit.Add(lantern, right, down);
        return lit.At(foot.X + right, foot.Y + down);
    }
}
