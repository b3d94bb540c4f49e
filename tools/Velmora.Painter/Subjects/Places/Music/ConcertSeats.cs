namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>Where the audience of the concert house sits: armchairs, seats in rows, and boxes of the balcony.</summary>
static class ConcertSeats
{
    /// <summary>The row of an armchair's canvas above which its back alone is seen.</summary>
    const int ArmRow = 24;

    /// <summary>A broad armchair for a spectator, which faces right.</summary>
    public static Picture Armchair()
    {
        var fig = Standing(48, 48, 44);
        // the shadow, a broad foot, the back, the cushion, and a wooden arm with its post
        fig.Fill(Ellipse(-2, -0.5, 15, 2.5), Ink, Line);
        fig.Part(Polygon([(-13, -9), (7, -9), (5, -0.6), (-11, -0.6)], 1), Chestnut, light: 0.4);
        fig.Part(Tube((-13, -11, 5), (-17, -31, 5)), Berry, glossy: true, light: 0.3);
        fig.Part(Pillow(-13, -15, 12, -5.6, 3), Berry, glossy: true, light: 0.4);
        fig.Part(Tube((-12, -18, 1.5), (7, -18, 1.5), (9, -13, 1.5)), Chestnut, light: 0.4);
        return fig.Image();
    }

    /// <summary>The lower part of the same armchair, which hides the feet of whoever sits there.</summary>
    public static Picture ArmchairsSide()
    {
        var chair = Armchair();
        return new(chair.Width, chair.Height, (x, y) => y < ArmRow ? Rgba.Clear : chair[x, y]) { Pivot = chair.Pivot };
    }

    public static Picture Seat(bool isFront)
    {
        var fig = Standing(32, 40, 36);
        // foot, back, seat, armrests
        fig.Part(Box(-8, -8, 8, -0.6, 1), Chestnut);
        fig.Part(Pillow(-10.6, -29, 10.6, -8, 4), Berry, light: isFront ? 0.1 : -0.1);
        if (isFront)
            fig.Part(Pillow(-9, -14, 9, -5, 3), Berry, light: 0.2, contact: 2);
        foreach (var side in Sides)
            fig.Part(Tube((side * 11, -18, 1.3), (side * 11, -5, 1.3)), Chestnut);
        return fig.Image();
    }

    /// <summary>A box of the balcony. Boxes can stand side by side.</summary>
    /// <param name="waist">Half the free width between the curtains at half height; 0 when they are shut.</param>
    public static Picture Loge(double waist, double hem)
    {
        var fig = Standing(72, 104, 99);
        var arch = Union(Ellipse(0, -64, 25, 24), Box(-25, -64, 25, -20));
        // the golden arch, and the dark behind it
        fig.Part(Union(Ellipse(0, -64, 29, 28), Box(-29, -64, 29, -20)), Gold);
        fig.Part(arch, Plum, flat: Shade);
        fig.Fill(Within(arch, Above(-70)), Plum, Line);
        // two seats
        if (hem > 0)
            foreach (var x in new[] { -10, 10 })
                fig.Part(Pillow(x - 7, -44, x + 7, -20, 4), Berry, light: -0.1);
        // curtains, held back by golden cords
        foreach (var side in Sides)
        {
            var cloth = Polygon(
                [
                    (side * 26, -92),
                    (side * waist * 0.4, -92),
                    (side * waist, -52),
                    (side * hem, -36),
                    (side * (hem - 2), -18),
                    (side * 26, -18),
                ],
                1
            );
            var folds = fig.Part(Within(arch, cloth), Berry, smooth: 0, contact: 1);
            fig.Shade(folds & fig.Mask((x, _) => Mod(Floor(x), 6) < 2), Shade);
            if (hem > 0)
                fig.Part(Tube((side * hem, -37, 1.8), (side * 25, -40, 1.8)), Gold);
        }
        // scallops below the arch
        for (var i = -2; i <= 2; i++)
            fig.Part(Within(Ellipse(i * 10, -84 + Abs(i) * 4, 6, 7), Ellipse(0, -64, 27, 26)), Berry, light: 0.1);
        // the balustrade with a golden ornament, its padded top, its foot
        fig.Part(Box(-34, -26, 34, -3, 2), Cream, contact: 2);
        foreach (var x in new[] { -20, 0, 20 })
            fig.Part(Arc(x, -20, 8, 8, 10, 170, 1.2), Gold);
        fig.Part(Ellipse(0, -14, 4, 5), Gold, glossy: true);
        fig.Part(Box(-35, -30, 35, -25, 1.4), Berry, light: 0.2);
        fig.Part(Box(-35, -5, 35, -1, 1.4), Gold);
        return fig.Image();
    }
}
