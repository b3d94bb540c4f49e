namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The statues of a dog with a rising sun and of a cat with a moon, at the way into the night.</summary>
sealed class SunDogAndMoonCat : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("sun_dog/sun_dog", SunDog);
        album.Add("moon_cat/moon_cat", MoonCat);
    }

    static Picture SunDog()
    {
        var fig = Standing(76, 104, 98);
        fig.Plinth(29, 18);
        PaintSitting(fig);
        // hanging ears
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 20, -58, 6.4, 13, 2.3, turn: side * -10), Stone, light: -0.25);
        PaintFace(fig);
        // the muzzle
        fig.Part(Ellipse(0, -55, 7, 5.6, 2.3), Stone, light: 0.25);
        fig.Stamp(-2, -59, ["KKKK", ".KK."]);
        fig.Stamp(-3, -55, ["L.LL.L", ".L..L."], new() { ['L'] = (Stone, Line) });
        // the sun on its chest
        for (var angle = 0; angle < 360; angle += 45)
        {
            var (x, y) = OnEllipse(0, -36, 10.5, 10.5, angle);
            fig.Part(Ellipse(x, y, 3.4, 2.2, turn: angle), Gold, glossy: true);
        }
        fig.Part(Ellipse(0, -36, 8.4), Gold, glossy: true, contact: 1);
        fig.Crack(Stone, (-15, -74), (-11, -70), (-13, -66));
        fig.Moss((-22, -17, 7), (14, -2, 8), (10, -78, 5));
        return fig.Image();
    }

    static Picture MoonCat()
    {
        var fig = Standing(76, 108, 102);
        fig.Plinth(29, 18);
        // the tail
        fig.Part(Tube((18, -22, 4), (29, -27, 3.6), (30, -38, 3), (24, -43, 2.4)), Stone, light: -0.2);
        PaintSitting(fig);
        // pointed ears
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 4, -74), (side * 17, -88), (side * 19, -66)], 2.5),
                Stone,
                patches: [(Polygon([(side * 9, -75), (side * 15, -82), (side * 16, -71)]), Petal)]
            );
        PaintFace(fig);
        // nose and mouth
        fig.Stamp(-1, -58, ["pp"]);
        fig.Stamp(-3, -56, ["L.LL.L", ".L..L."], new() { ['L'] = (Stone, Line) });
        // the moon on its chest
        fig.Part(Without(Ellipse(0, -36, 10.4), Ellipse(4.6, -39.4, 8.4)), Steel, glossy: true, light: 0.2);
        fig.Crack(Stone, (14, -72), (10, -69), (12, -64));
        fig.Moss((20, -17, 7), (-14, -2, 8), (-9, -78, 5));
        return fig.Image();
    }

    /// <summary>Paints body and paws of an animal that sits upright.</summary>
    static void PaintSitting(Figure fig)
    {
        // haunches, trunk, forelegs
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 14, -26, 10, 9, 2.3), Stone, light: -0.1);
        fig.Part(Union(Ellipse(0, -38, 15, 16, 2.2), Ellipse(0, -26, 14, 9, 2.3)), Stone, glossy: true, contact: 1);
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 7, -32, 4.6), (side * 7, -22, 5)), Stone, light: 0.1, contact: 1);
            fig.Stamp(side * 7 - 2, -20, ["k.k"], new() { ['k'] = (Stone, Line) });
        }
    }

    /// <summary>Paints a thoughtful face with closed eyes.</summary>
    static void PaintFace(Figure fig)
    {
        fig.Part(Ellipse(0, -64, 18.4, 14.4, 2.3), Stone, glossy: true, contact: 2);
        foreach (var x in new[] { -12, 6 })
            fig.Stamp(x, -65, ["K....K", ".KKKK."]);
    }
}
