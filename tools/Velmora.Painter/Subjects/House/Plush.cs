namespace Velmora.Painter.Subjects.House;

/// <summary>Plush toys of the three bosses, which look much friendlier.</summary>
sealed class Plush : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("plush_root_king", RootKing);
        album.AddPiece("plush_wind_up_lord", WindUpLord);
        album.AddPiece("plush_maestro", Maestro);
    }

    static void PaintFeet(Figure fig, Ramp ramp, double apart = 7)
    {
        foreach (var x in new[] { -apart, apart })
        {
            fig.Part(Ellipse(x, -3.4, 5, 3.8), ramp);
            fig.Fill(Ellipse(x, -3, 2, 1.4), Cream, Base);
        }
    }

    static void PaintButtons(Figure fig, double y, double apart = 5)
    {
        foreach (var x in new[] { -apart, apart })
        {
            fig.Part(Ellipse(x, y, 2.6), Ink, glossy: true, seam: Seam.Shade);
            fig.Stamp(x - 1, y - 1, ["W."]);
        }
    }

    static void RootKing(Figure fig)
    {
        // arms, trunk, and the seam of the cloth
        foreach (var side in Sides)
            fig.Part(Tube((side * 9, -18, 3.4), (side * 14, -11, 3)), Wood);
        fig.Part(Union(Ellipse(0, -14, 12, 12, 2.5), Box(-10, -22, 10, -6, 3)), Wood, light: 0.1);
        fig.Shade(fig.Last & fig.Mask((x, y) => Abs(x) is >= 9 and < 10 && Mod(y, 4) < 2), Light);
        PaintFeet(fig, Wood);
        // leaves on his head, and a mushroom
        foreach (var (x, y, r) in new[] { (-9, -28, 7.0), (9, -28, 7), (0, -31, 8), (-4, -26, 5), (5, -26, 5) })
            fig.Part(Ellipse(x, y, r, r * 0.8), Leaf, seam: Seam.Shade);
        fig.Part(Ellipse(9, -34, 4.4, 3.4), Berry, contact: 1);
        fig.Fill(Ellipse(8, -35, 1), Cream, Light);
        // eyes, nose, moustache
        PaintButtons(fig, -19);
        fig.Part(Ellipse(0, -15.6, 2.4, 1.8), Path, seam: Seam.Shade);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 3.4, -12, 3.6, 2), Leaf, contact: 1);
    }

    static void WindUpLord(Figure fig)
    {
        // a key of cloth sticks in his side
        fig.Part(Tube((10, -14, 1.6), (15, -14, 1.6)), Gold);
        fig.Part(Union(Ellipse(15, -17, 2.8), Ellipse(15, -11, 2.8)), Gold);
        PaintFeet(fig, Path);
        // the body, its seam, and a gear on the belly
        fig.Part(Box(-12, -24, 11, -4, 4), Violet, light: 0.1);
        fig.Shade(fig.Last & fig.Mask((x, y) => Abs(x + 0.5) is >= 9 and < 10 && Mod(y, 4) < 2), Light);
        fig.Part(Ellipse(0, -12, 5), Gold, seam: Seam.Shade);
        fig.Fill(Ellipse(0, -12, 2.8), Ink, Shade);
        // the lid that is his head
        fig.Part(Union(Ellipse(0, -29, 13, 7, 2.6), Box(-12, -29, 12, -24, 2)), Violet, light: 0.3, contact: 2);
        fig.Part(Box(-13, -26, 13, -22.6, 1.5), Gold);
        PaintButtons(fig, -29, 6);
        // the crown and its jewels
        fig.Part(
            Polygon([(-7, -34), (-7, -41), (-3, -38), (0, -43), (3, -38), (7, -41), (7, -34)], 1.4),
            Gold,
            contact: 1
        );
        foreach (var (x, y) in new[] { (-7, -42), (0, -44), (7, -42) })
            fig.Part(Ellipse(x, y, 1.8), Berry);
    }

    static void Maestro(Figure fig)
    {
        PaintFeet(fig, Ember);
        // the body in its tailcoat
        fig.Part(Ellipse(0, -10, 10, 9, 2.4), Berry);
        fig.Part(Polygon([(-4, -17), (4, -17), (0, -5)], 1), Cream, seam: Seam.Shade);
        // woollen curls all around his face
        for (var i = 0; i < 11; i++)
        {
            var (x, y) = OnEllipse(0, -27, 12, 11, i * 360 / 11.0 + 100);
            fig.Part(Ellipse(x, y, 4.6), Ember, light: i % 2 * 0.15);
        }
        // ears, face, muzzle, nose
        foreach (var x in new[] { -8, 8 })
            fig.Part(Ellipse(x, -38, 3), Straw);
        fig.Part(Ellipse(0, -27, 10.4, 9.4, 2.3), Straw, contact: 1);
        fig.Part(Union(Ellipse(-3, -22.6, 4, 3), Ellipse(3, -22.6, 4, 3)), Cream);
        fig.Part(Ellipse(0, -25.6, 2.2, 1.6), Wood, seam: Seam.Shade);
        PaintButtons(fig, -29);
        // the bow tie
        fig.Part(
            Union(Polygon([(0, -15), (-6, -18), (-6, -12)], 1), Polygon([(0, -15), (6, -18), (6, -12)], 1)),
            Sky,
            contact: 1
        );
        fig.Fill(Ellipse(0, -15, 1.2), Sky, Light);
    }
}
