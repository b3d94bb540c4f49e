namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>Draws drums that are as large as trees and freshly polished.</summary>
static class Drums
{
    public static Picture Kettledrums()
    {
        var fig = Standing(112, 80, 71);
        PaintKettle(fig, 0, -45, 17);
        PaintKettle(fig, -27, -30, 21);
        PaintKettle(fig, 27, -30, 21);
        foreach (var side in new[] { 1, -1 }) // the drumsticks lie on the drum
        {
            var x = -30 * side;
            fig.Part(Tube((x, -32, 0.9), (x + side * 22, -38, 0.9)), Straw);
            fig.Part(Ellipse(x - side, -32, 3.4, 2.8), Petal);
        }
        return fig.Image();
    }

    public static Picture DrumKit()
    {
        var fig = Standing(120, 104, 95);
        PaintCymbal(fig, -38, -70, -18, -12);
        PaintCymbal(fig, 38, -74, -18, 12);
        // what holds both small drums
        foreach (var side in Sides)
            fig.Part(Tube((side * 6, -44, 1.4), (side * 12, -54, 1.4)), Steel);
        PaintLargeDrum(fig);
        // two drums on top, and one on each side
        foreach (
            var (x, y, radius, height) in new[]
            {
                (-15, -62, 12, 10),
                (15, -62, 12, 10),
                (-38, -27, 14, 21),
                (39, -22, 13, 9),
            }
        )
            PaintDrum(fig, x, y, radius, height);
        // the right drum's feet
        foreach (var x in new[] { 31, 39, 47 })
            fig.Part(Tube((x, -9, 1.1), (x + (x - 39) * 0.2, -1, 1.1)), Steel);
        // the drumsticks
        fig.Part(Tube((33, -25, 0.9), (52, -30, 0.9)), Straw);
        fig.Part(Tube((36, -19, 0.9), (55, -25, 0.9)), Straw);
        return fig.Image();
    }

    /// <summary>Paints the large drum, with a star on its skin.</summary>
    static void PaintLargeDrum(Figure fig)
    {
        fig.Part(Ellipse(0, -27, 27, 26), Berry, glossy: true);
        fig.Part(Ellipse(0, -25, 25.4, 24.4), Gold, glossy: true, seam: Seam.Shade);
        fig.Part(Ellipse(0, -25, 22, 21), Cream, flat: Light);
        fig.Fill(Without(Ellipse(0, -25, 22, 21), Ellipse(-2, -27, 21, 20)), Cream, Base);
        fig.Part(Polygon(StarCorners(0, -24, 11, 4.6), 2), Berry, glossy: true);
    }

    /// <summary>Paints a kettledrum on its stand.</summary>
    /// <param name="y">The middle of the drum's skin.</param>
    static void PaintKettle(Figure fig, double x, double y, double radius)
    {
        var depth = radius * 1.05;
        // the struts of the stand
        foreach (var side in new[] { -0.8, 0, 0.8 })
            fig.Part(
                Tube((x + side * radius, y + radius * 0.3, 1.4), (x + side * radius * 0.8, y + depth + 5, 1.4)),
                Steel
            );
        // the kettle of copper
        fig.Part(
            Union(Within(Ellipse(x, y, radius, depth), Below(y)), Ellipse(x, y, radius, radius * 0.4)),
            Ember,
            glossy: true
        );
        // its rim, and the skin
        fig.Part(Ellipse(x, y, radius + 1.6, radius * 0.44 + 1.6), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(x, y - 0.6, radius - 1.2, radius * 0.42 - 1), Cream, flat: Light);
        fig.Fill(Ellipse(x - radius * 0.2, y - 1.4, radius * 0.5, radius * 0.16), Cream, Shine);
        // the screws that tighten the skin
        foreach (var angle in new[] { 20, 55, 90, 125, 160 })
        {
            var (screwX, screwY) = OnEllipse(x, y + 2, radius + 0.6, radius * 0.44 + 1, angle);
            fig.Part(Tube((screwX, screwY, 1), (screwX, screwY + 4, 1)), Steel, glossy: true);
        }
    }

    /// <summary>Paints a drum that stands upright.</summary>
    /// <param name="y">The middle of the drum's skin.</param>
    static void PaintDrum(Figure fig, double x, double y, double radius, double height)
    {
        // the drum's wall, between two golden hoops
        fig.Part(
            Union(Box(x - radius, y, x + radius, y + height), Ellipse(x, y + height, radius, radius * 0.34)),
            Berry,
            glossy: true
        );
        fig.Part(
            Without(Ellipse(x, y + height, radius + 1, radius * 0.34 + 1.6), Above(y + height)),
            Gold,
            glossy: true
        );
        // the upper hoop and the skin
        fig.Part(Ellipse(x, y, radius + 1, radius * 0.34 + 1.4), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(x, y - 0.6, radius - 1, radius * 0.34), Cream, flat: Light);
    }

    /// <summary>Paints a cymbal on its stand.</summary>
    /// <param name="y">The middle of the cymbal.</param>
    /// <param name="foot">The row on which the stand's feet are.</param>
    /// <param name="turn">Degrees by which the cymbal is tilted.</param>
    static void PaintCymbal(Figure fig, double x, double y, double foot, double turn)
    {
        // the stand
        fig.Part(Tube((x, y, 1.1), (x, foot - 6, 1.1)), Steel, glossy: true);
        foreach (var side in Sides)
            fig.Part(Tube((x, foot - 9, 1), (x + side * 7, foot, 1)), Steel);
        // the cymbal and its bell
        fig.Part(Ellipse(x, y, 16, 4.4, turn: turn), Gold, glossy: true);
        fig.Part(Ellipse(x, y - 1.6, 4, 2.4, turn: turn), Gold, glossy: true, seam: Seam.Shade);
    }
}
