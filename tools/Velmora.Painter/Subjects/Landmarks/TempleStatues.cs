namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Statues that stand in some of the temple's rooms.</summary>
sealed class TempleStatues : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("stone_lizard/stone_lizard", Lizard);
        album.Add("sun_dog/sun_dog", SunDog);
        album.Add("moon_cat/moon_cat", MoonCat);
        album.Add("stone_wanderer/stone_wanderer", Wanderer);
    }

    /// <summary>The statue of a lizard that sleeps in the sun of its court.</summary>
    static Picture Lizard()
    {
        var fig = Standing(112, 72, 66);
        fig.Plinth(46, 16);
        // the tail curls up at its end
        fig.Part(Tube((-10, -22, 6), (-30, -20, 4.6), (-42, -24, 3.2), (-38, -33, 2.2), (-31, -31, 1.2)), Stone);
        // the crest on the back
        foreach (var (x, y) in new[] { (-15, -32), (-5, -36), (6, -37), (16, -39), (23, -46) })
            fig.Part(Polygon([(x - 5, y + 6), (x - 1, y - 7), (x + 6, y + 6)], 1.5), Pine);
        // the farther foreleg
        fig.Part(Tube((14, -20, 4), (20, -17, 3.4), (24, -17, 2.6)), Stone, light: -0.3);
        var trunk = Tube((-22, -22, 6), (-6, -25, 9), (10, -25, 9.4), (22, -30, 7), (28, -38, 6));
        fig.Part(trunk, Stone, glossy: true, contact: 1);
        // scales
        foreach (var (x, y) in new[] { (-14, -25), (-4, -28), (6, -29), (0, -21), (12, -24) })
            fig.Fill(Arc(x, y, 3, 2.4, 200, 340, 0.6), Stone, Shade, fig.Last);
        // the head with a sleepy eye and a long mouth
        fig.Part(Union(Ellipse(32, -43, 9, 7.4, 2.2), Ellipse(40, -40, 8, 5, 2.2)), Stone, glossy: true, contact: 1);
        fig.Part(Ellipse(32, -45, 3.6), Gold, glossy: true);
        fig.Stamp(31, -46, ["KK", "KK"]);
        fig.Part(Within(Ellipse(32, -46, 4.4), Above(-46)), Stone, light: 0.1);
        fig.Fill(Tube((35, -37, 0.6), (41, -37.4, 0.6), (46, -39, 0.6)), Stone, Line);
        // the nearer legs
        foreach (var x in new[] { -16, 8 })
        {
            fig.Part(Tube((x, -23, 5), (x + 7, -18, 3.4), (x + 11, -16.4, 2.8)), Stone, contact: 1);
            fig.Stamp(x + 9, -17, ["k.k"], new() { ['k'] = (Stone, Shade) });
        }
        fig.Moss((-38, -15, 7), (30, -2, 7), (-24, -1, 8), (44, -14, 5));
        return fig.Image();
    }

    /// <summary>The statue of a dog with a rising sun.</summary>
    static Picture SunDog()
    {
        var fig = Standing(76, 104, 98);
        fig.Plinth(29, 18);
        PaintSitting(fig);
        // the sun behind its head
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

    /// <summary>The statue of a cat with a moon, at the way into the night.</summary>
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

    /// <summary>The statue of a wanderer, whose lantern still burns.</summary>
    static Picture Wanderer()
    {
        var fig = Standing(84, 112, 106);
        fig.Plinth(27, 16);
        // the staff, with a lantern at its crook
        fig.Part(Tube((22, -17, 2), (20, -84, 2)), Wood);
        fig.Part(Tube((20, -84, 2), (27, -90, 1.8), (33, -86, 1.6)), Wood);
        fig.Part(Tube((33, -85, 0.9), (33, -80, 0.9)), Steel);
        fig.Part(Ellipse(33, -73, 5, 6, 2.6), Gold, flat: Light);
        fig.Fill(Ellipse(32, -74, 2.6, 3.4), Gold, Shine);
        fig.Part(Polygon([(27, -77), (33, -82), (39, -77)], 1.5), Steel);
        fig.Part(Box(29, -69, 37, -66, 1), Steel);
        // bundle, cloak, hood
        fig.Part(Ellipse(-16, -52, 12, 11, 2.3), Stone, light: -0.2);
        fig.Crack(Stone, (-26, -56), (-18, -54), (-10, -58));
        var cloak = fig.Part(
            Polygon([(-11, -62), (12, -62), (19, -30), (17, -17), (-18, -17), (-17, -34)], 7),
            Stone,
            glossy: true,
            contact: 1
        );
        // folds of the cloak
        foreach (var (top, foot) in new[] { (-6, -11), (1, -1), (8, 9) })
            fig.Fill(Tube((top, -48, 0.6), (foot, -19, 0.6)), Stone, Shade, cloak);
        // the arm that holds the staff
        fig.Part(Tube((10, -50, 4), (17, -46, 3.6), (20, -50, 3.4)), Stone, light: 0.1, contact: 1);
        // a hood with ears
        foreach (var side in Sides)
            fig.Part(Polygon([(2 + side * 5, -80), (2 + side * 16, -93), (2 + side * 17, -74)], 2.5), Stone);
        fig.Part(Ellipse(2, -71, 17, 14.4, 2.3), Stone, glossy: true, contact: 2);
        // the face in the hood's shadow
        fig.Part(Ellipse(5, -69, 11.4, 9.4, 2.3), Stone, flat: Shade);
        fig.Fill(Ellipse(5.6, -68, 10, 8, 2.3), Stone, Light);
        foreach (var x in new[] { -1, 9 })
            fig.Stamp(x, -71, ["KK", "KK", "KK"]);
        fig.Stamp(4, -67, ["L..L", ".LL."], new() { ['L'] = (Stone, Line) });
        fig.Moss((-20, -15, 7), (12, -2, 7), (-8, -83, 5));
        return fig.Image();
    }
}
