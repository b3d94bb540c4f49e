namespace Velmora.Painter.Subjects.House;

/// <summary>Small ornaments for the house: plants, lamps and what stands in a corner.</summary>
sealed class Ornaments : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("house_plant", Plant);
        album.AddPiece("flower_vase", Vase);
        album.AddPiece("acorn_lamp", AcornLamp);
        album.AddPiece("horn_lamp", HornLamp);
        album.AddLight("acorn_lamp", 70, 42);
        album.AddLight("horn_lamp", 70, 42);
        album.AddPiece("telescope", Telescope);
        album.AddPiece("chest_of_drawers", Drawers);
    }

    static void Plant(Figure fig)
    {
        // stalks with a broad leaf each
        foreach (var (x, y) in new[] { (-12, -32), (-7, -42), (1, -46), (8, -41), (13, -31), (-3, -34), (5, -33) })
            fig.Part(Tube((0, -16, 2), (x * 0.6, y * 0.75, 3.4), (x, y, 1.2)), Leaf, contact: 1);
        // the pot and its rim
        fig.Part(Polygon([(-9, -17), (9, -17), (7, 0), (-7, 0)], 2), Ember, contact: 2);
        fig.Part(Box(-10, -19, 10, -14, 1.5), Ember, light: 0.3, contact: 1);
        fig.Stamp(-5, -9, ["CC..CC..CC", ".CC..CC..C"]);
    }

    static void Vase(Figure fig)
    {
        // stems and leaves
        foreach (var (x, y) in new[] { (-7, -33), (7, -34), (0, -39) })
            fig.Part(Tube((0, -16, 1), (x * 0.6, y + 9, 1), (x, y, 1)), Leaf);
        foreach (var x in new[] { -8, 8 })
            fig.Part(Tube((x * 0.3, -17, 1), (x * 0.8, -23, 2), (x, -28, 0.8)), Leaf);
        foreach (var (x, y) in new[] { (-8, -36), (8, -37), (0, -43) })
        {
            var tulip = Union(
                Ellipse(x, y, 4.4, 4.4, 2.4),
                Polygon([(x - 4.4, y), (x - 4, y - 6.4), (x - 1.4, y - 3)], 1),
                Polygon([(x + 4.4, y), (x + 4, y - 6.4), (x + 1.4, y - 3)], 1),
                Polygon([(x - 2, y - 2), (x, y - 7), (x + 2, y - 2)], 1)
            );
            fig.Part(tulip, Berry, contact: 1);
        }
        // the vase, with a band around its belly
        fig.Part(Union(Ellipse(0, -8, 9.4, 8), Box(-4.4, -20, 4.4, -8)), Sky, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -19.4, 6, 2), Sky, glossy: true, light: 0.2);
        fig.Fill(Tube((-9, -8, 0.7), (0, -5.6, 0.7), (9, -8, 0.7)), Cream, Light, fig.Surfaces);
    }

    static void AcornLamp(Figure fig)
    {
        // the foot and a crooked stem
        fig.Part(Ellipse(0, -2, 7, 3), Wood);
        fig.Part(Tube((0, -4, 1.8), (-1, -18, 1.6), (1, -30, 1.6)), Wood);
        // the acorn shines below its cap
        fig.Part(Union(Ellipse(0, -32, 10, 11), Polygon([(-4, -24), (4, -24), (0, -18)])), Gold, glossy: true);
        fig.Part(Ellipse(0, -40, 12, 7), Chestnut, clip: Above(-36), contact: 2);
        fig.Part(Tube((0, -46, 1.4), (2, -50, 1.2)), Chestnut);
    }

    static void HornLamp(Figure fig)
    {
        // the foot and the stem
        fig.Part(Ellipse(0, -2, 7, 3), Gold, glossy: true);
        fig.Part(Box(-1.5, -28, 1.5, -3, 0.8), Gold, glossy: true);
        fig.Part(Tube((0, -28, 2), (-1, -34, 2.4)), Gold);
        // the horn, and the light in its bell
        fig.Part(Polygon([(-3, -32), (3, -32), (13, -50), (-13, -50)], 2.5), Gold, glossy: true);
        fig.Part(Ellipse(0, -50, 13.4, 4.4), Gold, flat: Light);
        fig.Part(Ellipse(0, -50, 9.6, 2.8), Cream, flat: Shine);
    }

    static void Telescope(Figure fig)
    {
        // the tripod
        foreach (var (x, y) in new[] { (-12, -1), (12, -1), (1, 0) })
            fig.Part(Tube((0, -27, 1.8), (x, y - 1, 1.6)), Wood);
        // the tube, from the eyepiece to the lens
        fig.Part(Tube((-8, -25, 2.6), (-3, -31, 2.8)), Gold, glossy: true);
        fig.Part(Tube((-3, -31, 3.6), (5, -41, 4)), Gold, glossy: true);
        fig.Part(Tube((4, -40, 4.6), (9, -47, 5.4)), Plum, glossy: true, contact: 1);
        fig.Part(Tube((10.6, -49, 4.8), (11, -49.4, 4.8)), Water, glossy: true);
        fig.Part(Ellipse(0, -27, 3), Plum, glossy: true);
    }

    static void Drawers(Figure fig)
    {
        // feet
        foreach (var x in new[] { -11, 11 })
            fig.Part(Box(x - 2, -4, x + 2, 0, 1), Wood);
        fig.Part(Box(-14, -32, 14, -3, 1.5), Wood);
        for (var i = 0; i < 3; i++)
        {
            var y = -30 + i * 9;
            fig.Part(Box(-12, y, 12, y + 7.6, 1.4), Berry, seam: Seam.Shade);
            foreach (var x in new[] { -5, 5 })
                fig.Part(Ellipse(x, y + 3.8, 1.5, 1.4), Gold, glossy: true);
        }
        // the top
        fig.Part(Box(-15.5, -37, 15.5, -31, 1.5), Wood, light: 0.3, contact: 1);
    }
}
