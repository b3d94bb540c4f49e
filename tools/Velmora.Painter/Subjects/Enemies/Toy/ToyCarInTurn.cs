namespace Velmora.Painter.Subjects.Enemies.Toy;

/// <summary>The toy car halfway between two of its views, while it turns.</summary>
static class ToyCarInTurn
{
    /// <summary>The car as it drives towards the lower right.</summary>
    public static Picture Front()
    {
        var fig = Standing(80, 72, 60);
        foreach (var (x, y) in new[] { (-13.4, -6.4), (14.4, -5.6), (-2.4, -4.4) })
            fig.Part(Ellipse(x, y, 3.8, 4.6, 2.4), Ink);
        // the boot, the far ear, the cabin with its window and two reflections
        fig.Part(Ellipse(-8, -13, 10, 7, 3), Berry, glossy: true);
        fig.Part(Tube((8, -24, 2.6), (11.4, -28.6, 1.7)), Berry);
        fig.Part(Ellipse(-2.4, -21.8, 11, 8.6, 3), Berry, glossy: true);
        fig.Part(Within(Ellipse(0, -21.4, 8.4, 5.7, 3.2), Above(-15)), Sky, flat: Base, outline: Berry);
        fig.Mark(Tube((-4.6, -15.6, 0.9), (-1, -27, 0.9)), Sky, Light);
        fig.Mark(Tube((3.6, -15.6, 0.5), (6.6, -25.6, 0.5)), Sky, Light);
        // the near ear, the bonnet with its stripe, the bumper
        fig.Part(
            Tube((-5.4, -20, 2.7), (-8.6, -25.4, 1.7)),
            Berry,
            patches: [(Tube((-5.8, -20.6, 1.1), (-8, -24.4, 0.8)), Petal)]
        );
        fig.Part(Ellipse(5.4, -12.6, 12.2, 7.8, 2.7), Berry, glossy: true, contact: 1);
        fig.Mark(Polygon([(0.6, -21), (2.2, -21), (2.6, -8), (0.8, -8)]), Cream, Light);
        fig.Part(Tube((-5, -5, 2), (16, -6, 2)), Steel, glossy: true, contact: 1);
        // nostrils, eyes, the horn
        fig.StampMiddle(9, -9.4, ["KK.KK"], ToyCar.Nostril);
        fig.ToyEyes(7.6, -13.4, 14, ToyMood.Calm, isLarge: true);
        ToyCar.PaintHorn(fig, (8.6, -14, 3), (10.6, -18.6, 2.4), (12.6, -25.6, 0.9));
        return fig.Image();
    }

    /// <summary>The car as it drives towards the upper right.</summary>
    public static Picture Back()
    {
        var fig = Standing(80, 72, 60);
        foreach (var (x, y) in new[] { (14.6, -7.4), (-13, -4.8), (6, -4.4) })
            fig.Part(Ellipse(x, y, 3.8, 4.6, 2.4), Ink);
        // the horn's tip and the bonnet, then the ears and the cabin with its rear window
        ToyCar.PaintHorn(fig, (15, -20, 2.4), (18.6, -27.4, 0.9));
        fig.Part(Ellipse(9.6, -14.6, 9.4, 7, 2.6), Berry, glossy: true);
        foreach (var (x, lean) in new[] { (-4.6, -3.2), (10.6, 3.4) })
            fig.Part(Tube((x, -25, 2.6), (x + lean, -29.4, 1.7)), Berry);
        fig.Part(Ellipse(2.6, -21.6, 11, 8.8, 3), Berry, glossy: true);
        fig.Part(Within(Ellipse(0.4, -22.6, 7.6, 4.6, 3.2), Above(-18.6)), Sky, flat: Shade, outline: Berry);
        fig.Mark(Tube((-3.4, -17, 0.8), (0, -27, 0.8)), Sky, Base);
        // the boot with its lamps, the bumper, and the key that winds the car up
        fig.Part(Ellipse(-3.4, -11.6, 12.6, 7.2, 3.1), Berry, glossy: true, contact: 1);
        foreach (var x in new[] { -12.4, 5.6 })
            fig.Part(Ellipse(x, -12, 2, 1.8), Gold, glossy: true);
        fig.Part(Tube((-14, -5.4, 2), (7.6, -5, 2)), Steel, glossy: true, contact: 1);
        fig.WindUpKey(-3.4, -9.6, 90, 0.9);
        return fig.Image();
    }
}
