namespace Velmora.Painter.Subjects.House;

/// <summary>Beds, two cells wide and deep.</summary>
sealed class Beds : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("patchwork_bed", Patchwork);
        album.AddPiece("car_bed", Car);
        album.AddPiece("double_bass_bed", DoubleBass);
    }

    static void Patchwork(Figure fig)
    {
        const double patch = 9.7;
        const double row = 8.3;
        const double left = -29;
        const double top = -40;
        var headboard = Union(Box(-30, -62, 30, -20, 2), Ellipse(0, -62, 30, 14));
        fig.Planks(fig.Part(headboard, Wood), -30, 10);
        fig.Part(
            Union(Ellipse(-4.4, -66, 5, 4.6), Ellipse(4.4, -66, 5, 4.6), Polygon([(-9, -64), (9, -64), (0, -54)])),
            Berry
        );
        // mattress and pillow
        fig.Part(Box(-28, -54, 28, -6, 4), Cream, contact: 2);
        fig.Part(Box(-19, -53, 19, -42, 5), Cream, light: 0.4, contact: 2);
        var quilt = Box(left, top, -left, -7, 3);
        var area = fig.Part(quilt, Leaf, smooth: 0, contact: 2);
        foreach (var (i, ramp) in new[] { Leaf, Gold, Berry, Cream, Sky }.Index())
            fig.Paint(
                area & fig.Mask((x, y) => Mod(Floor((x - left) / patch) + 2 * Floor((y - top) / row), 5) == i),
                ramp,
                ramp == Cream ? Light : Base
            );
        fig.Darken(area & fig.Mask((x, y) => Mod(x - left, patch) < 1 || Mod(y - top, row) < 1));
        fig.Shade(area & fig.Mask((_, y) => y > -11), Shade);
        // the footboard and its knobs
        fig.Part(Box(-31, -12, 31, 0, 2), Wood, light: 0.2, contact: 2);
        foreach (var x in new[] { -29, 29 })
            fig.Part(Ellipse(x, -13, 4), Wood);
    }

    static void Car(Figure fig)
    {
        // the boot behind the pillow, with a golden spoiler
        fig.Part(Union(Ellipse(0, -62, 24, 12), Box(-24, -62, 24, -40)), Berry);
        fig.Part(Box(-27, -72, 27, -66, 2), Gold, contact: 1);
        // the car's body, mattress and pillow
        fig.Part(Box(-27, -50, 27, -8, 5), Berry, glossy: true);
        fig.Part(Box(-21, -56, 21, -18, 4), Cream, contact: 1);
        fig.Part(Box(-15, -55, 15, -45, 4), FeltMint, light: 0.3, contact: 1);
        var blanket = Box(-21, -42, 21, -18, 3);
        var area = fig.Part(blanket, Sky, contact: 2);
        fig.Shade(area, Base);
        foreach (var (x, y) in new[] { (-13, -36), (3, -33), (12, -25), (-7, -25) })
            fig.Stamp(x, y, [".Y.", "YYY", ".Y."]);
        fig.Shade(area & fig.Mask((_, y) => y < -39), Light);
        // the bonnet with the number 1, and both headlights
        fig.Part(Ellipse(0, -12, 28, 10, 2.6), Berry, glossy: true, contact: 2);
        fig.Part(Ellipse(0, -13, 9, 6), Cream, flat: Light);
        fig.Fill(Box(-1, -16, 1.4, -9.6), Ink, Line);
        foreach (var x in new[] { -20, 20 })
            fig.Part(Ellipse(x, -12, 4.6), Gold, glossy: true);
        // wheels
        foreach (var (x, y) in new[] { (-29, -44), (29, -44), (-29, -12), (29, -12) })
        {
            fig.Part(Ellipse(x, y, 5, 9, 2.6), Ink);
            fig.Part(Ellipse(x, y, 2.2, 4), Steel);
        }
    }

    /// <summary>A bed made of an open double bass case; its blanket has staff lines.</summary>
    static void DoubleBass(Figure fig)
    {
        // the case: shadow, golden rim, lining
        fig.Part(Body(3, 2), Ink);
        fig.Part(Body(3, -2), Gold, glossy: true);
        fig.Part(Body(0, -2), Berry);
        // the pillow
        fig.Part(Box(-14, -68, 14, -56, 5), Cream, light: 0.3, contact: 2);
        var blanket = Within(Body(-1, -2), Box(-40, -50, 40, 4));
        var area = fig.Part(blanket, Stage, contact: 2);
        for (var line = 0; line < 5; line++)
        {
            var down = line * 4 - 44;
            // the 36 shifts the wave to the left rim of the sheet
            fig.Shade(area & fig.Mask((x, y) => Abs(y - down - 2 * Sin((x + 36) / 9)) < 0.6), Shine);
        }
        // notes
        foreach (var (x, y) in new[] { (-12, -36), (4, -30), (14, -38) })
        {
            fig.Part(Ellipse(x, y, 3, 2.4), Gold, glossy: true);
            fig.Stroke([(x + 2.4, y), (x + 2.4, y - 8)], Gold, Base, 0.7);
        }
        // the lock
        fig.Part(Box(-6, -4, 6, 2, 1), Gold, glossy: true);

        static Shape Body(double wider, double down) =>
            Union(
                Ellipse(0, -56 + down, 20 + wider, 15 + wider),
                Ellipse(0, -22 + down, 28 + wider, 20 + wider),
                Box(-17 - wider, -50 + down, 17 + wider, -26 + down)
            );
    }
}
