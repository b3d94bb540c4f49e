namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>Draws a rocking horse and a sleeping teddy bear, as large as they are to the tiny hero.</summary>
static class HorseAndTeddy
{
    public static Picture RockingHorse()
    {
        var fig = Standing(230, 214, 206);
        // the far legs, the tail, the body
        foreach (var x in new[] { -40, 46 })
            fig.Part(Tube((x * 0.7, -84, 12), (x, -26, 8)), Ember, light: -0.35);
        fig.Part(Tube((-58, -104, 8), (-82, -92, 10), (-88, -62, 5)), Cream);
        Worn.PaintGrain(fig, fig.Part(Ellipse(-6, -94, 58, 29, 2.3), Ember, contact: 3), apart: 10);
        foreach (var (x, y, radius) in new[] { (-48, -98, 4), (-54, -86, 3), (-40, -86, 2.4) })
            fig.Mark(Ellipse(x, y, radius), Ember, Shine);
        PaintHorsesHead(fig);
        PaintSaddle(fig);
        // the near legs, then the runner
        foreach (var x in new[] { -56, 62 })
            Worn.PaintGrain(
                fig,
                fig.Part(Tube((x * 0.6, -80, 13), (x, -24, 8)), Ember, contact: 2),
                apart: 7,
                isUpright: true
            );
        var runner = Without(Ellipse(0, -96, 116, 96), Ellipse(0, -104, 112, 92));
        Worn.PaintGrain(fig, fig.Part(Within(runner, Box(-96, -60, 96, 0)), Wood, contact: 2, flat: Base), apart: 5);
        // The floor has polished the runner's middle.
        fig.Mark(Within(runner, Box(-38, -3, 38, 0)), Wood, Light);
        return fig.Image();
    }

    /// <summary>Paints neck, head, ear and mane.</summary>
    static void PaintHorsesHead(Figure fig)
    {
        Worn.PaintGrain(
            fig,
            fig.Part(Tube((36, -104, 22), (56, -146, 17)), Ember, seam: Seam.None),
            apart: 10,
            isUpright: true
        );
        fig.Part(Tube((54, -152, 17), (84, -136, 12)), Ember, contact: 2);
        fig.Part(Ellipse(90, -133, 10), Straw, seam: Seam.Shade);
        fig.Part(Polygon([(44, -164), (50, -188), (60, -166)], 3), Ember);
        foreach (var (x, y) in new[] { (44, -168), (33, -154), (26, -138), (21, -121) })
            fig.Part(Ellipse(x, y, 12, 11), Cream, seam: Seam.Shade);
        fig.Stroke([(60, -154), (65, -150), (71, -153)], Ink, Line, 1.4);
    }

    /// <summary>Paints bridle, handle and saddle.</summary>
    static void PaintSaddle(Figure fig)
    {
        fig.Stroke([(72, -148), (76, -126)], Sky, Base, 1.8);
        fig.Part(Tube((52, -134, 4), (60, -128, 4)), Wood, contact: 2);
        fig.Part(Polygon([(-34, -124), (18, -124), (24, -84), (-40, -84)], 5), Sky, contact: 3);
        fig.Part(Pillow(-36, -132, 20, -114, 3), Berry, contact: 3);
        Worn.Sew(fig, Sky, Shine, (-31, -110), (-36, -88), (20, -88), (15, -110));
        for (var x = -28; x <= 14; x += 7)
            fig.Mark(Ellipse(x, -118, 1.5), Gold, Shine);
    }

    /// <summary>Paints pale cloth, as in the teddy's ears and on its belly.</summary>
    static void PaintPad(Figure fig, double x, double y, double rx, double ry) =>
        fig.Part(Ellipse(x, y, rx, ry), SkinAmber, flat: Base, seam: Seam.Shade);

    /// <summary>A sleeping teddy bear.</summary>
    public static Picture Teddy()
    {
        var fig = Standing(190, 190, 182);

        // the body with a pale belly
        fig.Part(Ellipse(0, -52, 47, 50, 2.2), Straw);
        PaintPad(fig, 2, -46, 29, 32);
        foreach (var side in Sides)
        {
            // arms, legs, soles
            fig.Part(Tube((side * 40, -78, 15), (side * 60, -46, 16), (side * 58, -30, 17)), Straw, contact: 4);
            fig.Part(Tube((side * 30, -20, 23), (side * 58, -17, 22)), Straw, contact: 4);
            fig.Part(Ellipse(side * 64, -19, 17, 19), Straw, contact: 2);
            PaintPad(fig, side * 65, -18, 11, 13);
        }
        PaintTeddysHead(fig);
        // a seam down the belly
        foreach (var y in new[] { -72, -60, -48 })
            fig.Stroke([(-2, y), (4, y)], SkinAmber, Shade, 0.9);
        return fig.Image();
    }

    /// <summary>Paints ears, head, muzzle and nose, closed eyes, and the mouth.</summary>
    static void PaintTeddysHead(Figure fig)
    {
        foreach (var (x, y) in new[] { (-46, -148), (26, -154) })
        {
            fig.Part(Ellipse(x, y, 17), Straw);
            PaintPad(fig, x + 1, y + 2, 10, 10);
        }
        fig.Part(Ellipse(-8, -117, 50, 41, 2.3), Straw, contact: 6);
        fig.Part(Ellipse(-12, -101, 24, 17, 2.2), SkinAmber, light: 0.2, seam: Seam.Shade);
        fig.Part(Ellipse(-13, -110, 9, 6), Ink, flat: Shade);
        // closed eyes, and the mouth
        foreach (var x in new[] { -38, 16 })
            fig.Stroke([(x - 9, -119), (x - 4, -114), (x + 4, -114), (x + 9, -119)], Ink, Line, 1.4);
        fig.Stroke([(-13, -104), (-13, -97), (-20, -94)], Ink, Line, 1);
        fig.Stroke([(-13, -97), (-6, -94)], Ink, Line, 1);
    }
}
