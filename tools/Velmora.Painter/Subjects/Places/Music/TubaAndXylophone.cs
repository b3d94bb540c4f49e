namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>Draws a tuba and a xylophone that are as large as trees and freshly polished.</summary>
static class TubaAndXylophone
{
    /// <summary>A tuba on its stand, with the bell up.</summary>
    public static Picture Tuba()
    {
        var fig = Standing(88, 112, 103);
        // the stand
        fig.Part(Polygon([(-20, -6), (20, -6), (24, -0.6), (-24, -0.6)], 2), Chestnut);
        // the tubes, the narrower one behind
        fig.Part(Tube((16, -54, 3.6), (24, -46, 3.6), (25, -26, 3.8), (18, -15, 4)), Gold, glossy: true);
        fig.Part(
            Tube(
                (-14, -84, 9),
                (-12, -60, 8),
                (-12, -30, 8.6),
                (-6, -16, 8.6),
                (8, -13, 8),
                (16, -22, 7),
                (15, -44, 6),
                (9, -56, 5)
            ),
            Gold,
            glossy: true
        );
        // the bell
        fig.Part(Polygon([(-38, -93), (8, -93), (-1, -80), (-5, -68), (-21, -68), (-28, -80)], 8), Gold, glossy: true);
        fig.Part(Ellipse(-15, -94, 24.4, 8.4), Gold, glossy: true, light: 0.2);
        fig.Fill(Ellipse(-15, -93.4, 20.6, 5.8), Gold, Shade);
        fig.Fill(Ellipse(-15, -92.4, 13, 3.2), Gold, Line);
        // three valves with red buttons
        for (var i = 0; i < 3; i++)
        {
            var x = -1 + i * 7;
            fig.Part(Tube((x, -48 + i, 2.6), (x, -28 + i, 2.6)), Steel, glossy: true, contact: 1);
            fig.Part(Ellipse(x, -53 + i, 2.6, 1.8), Berry, glossy: true);
        }
        // the mouthpiece
        fig.Part(Tube((9, -58, 2), (22, -64, 1.8), (28, -64, 1.6)), Gold, glossy: true);
        fig.Part(Ellipse(30, -64, 2.6, 3.4), Steel, glossy: true);
        return fig.Image();
    }

    /// <summary>A xylophone with bars in all colours of the rainbow; high notes have short bars.</summary>
    public static Picture Xylophone()
    {
        var fig = Standing(112, 72, 63);
        // feet
        foreach (var side in Sides)
        {
            fig.Part(Tube((side * 40, -22, 2), (side * 44, -3, 2)), Chestnut);
            fig.Part(Ellipse(side * 44, -2.6, 3, 2.6), Ink, glossy: true);
        }
        // the pipes below the bars
        for (var i = 0; i < 9; i++)
        {
            var x = -38 + i * 9.5;
            fig.Part(Tube((x, -24, 2.8), (x, -6 - i * 1.3, 2.8)), Steel, glossy: true);
        }
        // the two rails on which the bars lie
        fig.Part(Polygon([(-47, -48), (47, -40), (47, -34), (-47, -40)], 2), Chestnut);
        fig.Part(Polygon([(-47, -24), (47, -30), (47, -24), (-47, -17)], 2), Chestnut);
        PaintBars(fig);
        // the mallets
        foreach (var (x, y) in new[] { (-14, -40), (6, -28) })
        {
            fig.Part(Tube((x, y, 0.9), (x + 28, y - 9, 0.9)), Straw);
            fig.Part(Ellipse(x, y, 3.6, 3.2), Cream);
        }
        return fig.Image();
    }

    static void PaintBars(Figure fig)
    {
        Ramp[] rainbow = [Berry, Ember, Gold, Meadow, Leaf, Water, Sky, Violet, Petal];
        for (var i = 0; i < rainbow.Length; i++)
        {
            var x = -42 + i * 9.5;
            var reach = 20 - i * 1.3;
            fig.Part(Box(x, -33 - reach, x + 8, -33 + reach, 2), rainbow[i], glossy: true, contact: 1);
            foreach (var y in new[] { -33 - reach * 0.62, -33 + reach * 0.62 })
                fig.Fill(Box(x + 3, y, x + 5, y + 2), rainbow[i], Line);
        }
    }
}
