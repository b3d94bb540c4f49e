using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A blue globe around which a star runs on a ring.</summary>
sealed class StarGlobe : ISubjects
{
    /// <summary>Number of pictures for one turn of the globe.</summary>
    const int TurnPictures = 6;

    /// <summary>The y of the globe's middle.</summary>
    const int MiddleY = -60;

    public void AddTo(Album album)
    {
        for (var i = 0; i < TurnPictures; i++)
        {
            var turn = (double)i / TurnPictures;
            album.Add($"star_globe/{i + 1}", () => Draw(turn));
        }
        album.Add("star_globe/star", () => Air.Bits(".Y.", "YWY", ".Y."));
    }

    static Picture Draw(double turn)
    {
        var fig = Standing(84, 108, 102);
        fig.Plinth(26, 14);
        // the stand and its fork
        fig.Part(Polygon([(-11, -14), (-5, -30), (5, -30), (11, -14)], 3), Stone, contact: 1);
        fig.Part(Arc(0, MiddleY, 31, 31, 20, 160, 2.4, 15), Gold, glossy: true, contact: 1);
        // the far half of the ring lies behind the globe, the near half in front of it
        PaintRing(fig, 180, 360);
        if (turn >= 0.5)
            PaintStar(fig, turn);
        // The globe turns under the star: its lands pass from the left to the right.
        fig.Part(Ellipse(0, MiddleY, 13), Sky, glossy: true);
        foreach (var (x, y, wide) in new[] { (0, -6, 6), (10, 3, 7), (20, -1, 5), (26, 8, 5) })
            fig.Fill(Ellipse(Mod(x + turn * 36, 36) - 18, MiddleY + y, wide, 2.6), Leaf, Light, fig.Last);
        PaintRing(fig, 0, 180);
        if (turn < 0.5)
            PaintStar(fig, turn);
        // the pins that hold the ring
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 29.4, MiddleY + 10, 4), Gold, glossy: true);
        fig.Moss((-18, -13, 6), (14, -2, 7));
        return fig.Image();
    }

    static void PaintRing(Figure fig, double start, double end)
    {
        var points = Evenly(start, end, 13).Select(OnRing).Select(point => (point.X, point.Y, 1.7));
        fig.Part(Tube([.. points]), Gold, glossy: true, light: 0.2);
    }

    static void PaintStar(Figure fig, double turn)
    {
        var (x, y) = OnRing(turn * 360 + 20);
        fig.Stamp(x - 2, y - 2, ["..Y..", ".YWY.", "YWWWY", ".YWY.", "..Y.."]);
    }

    /// <summary>A point on the globe's ring, which is tilted.</summary>
    static (double X, double Y) OnRing(double angle)
    {
        var ((x, y), cos, sin) = (OnEllipse(0, 0, 25, 8, angle), Cos(Radians(24)), Sin(Radians(24)));
        return (x * cos - y * sin, MiddleY + x * sin + y * cos);
    }
}
