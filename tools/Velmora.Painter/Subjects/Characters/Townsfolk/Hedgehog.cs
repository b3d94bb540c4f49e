namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The hedgehog, who looks after the mounts. Straw and an apple are stuck on his spines.</summary>
sealed class Hedgehog : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = SkinFair,
            Muzzle = Cream,
            Paw = SkinAmber,
            Iris = (Wood, Base),
        };

    public override Outfit Outfit { get; } = new() { Shirt = Sky, IsLong = true };

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        PaintSpines(fig, 0, (18.6, 16 + ear), 4.2, Evenly(-208, 26, 14));
        fig.Part(Tube((-11, -9, 0.8), (-16.6, -14.6, 0.7)), Straw, light: 0.3, glossy: fig.IsLarge());
        fig.Part(Tube((-12, -7, 0.8), (-19.6, -9.4, 0.7)), Straw, light: 0.3, glossy: fig.IsLarge());
        PaintSpines(fig, -1, (14.6, 13 + ear), 4, Evenly(-198, 18, 10));
        PaintEar(fig, SkinAmber, Ellipse(9.8, -3.6 - ear * 0.5, 3.1), Ellipse(10.2, -3.2 - ear * 0.5, 1.6, 1.7));
        var muzzle = Ellipse(0, 7.6, 4.8, 3);
        fig.Part(
            Union(Ellipse(0, 1.2, 10.4, 8, 2.3), Ellipse(0, 5, 10.8, 5.4, 2.2)),
            skin.Fur,
            patches: [(muzzle, Cream)]
        );
        PaintPale(fig, muzzle, Cream, Base);
        // fringe
        foreach (var (x, tip) in new[] { (-6.4, -4.4), (6.4, -4.4), (0, -3) })
            fig.Part(
                Polygon([(x - 4.4, -8), (x + 4.4, -8), (x + 1, tip), (x - 1, tip)], 2),
                Chestnut,
                seam: Seam.Shade
            );
        PaintSpines(fig, -4.4, (10.4, 8.6 + ear), 3.4, Evenly(-166, -14, 5));
        fig.Part(Ellipse(9, -13.6, 3.6, 3.4), Berry, glossy: true, contact: 1);
        fig.Part(Tube((9.4, -16.8, 0.6), (10.6, -18.2, 0.6)), Leaf);
        PaintFace(fig, skin, face);
    }

    /// <summary>Paints spines in a fan around a middle, the upright ones in front.</summary>
    static void PaintSpines(
        Figure fig,
        double cy,
        (double Across, double Up) reach,
        double thick,
        IEnumerable<double> angles
    )
    {
        foreach (var angle in angles.OrderByDescending(angle => Abs(angle + 90)))
        {
            var (x, y) = OnEllipse(0, cy, reach.Across, reach.Up, angle);
            fig.Part(
                Tube((x * 0.5, (cy + y) * 0.5, thick), (x, y, 0.5)),
                Chestnut,
                seam: Seam.Shade,
                patches: [(Ellipse(x, y, 2.2), Path, 1)]
            );
        }
    }

    static void PaintFace(Figure fig, Skin skin, Face face)
    {
        fig.PaintEyes(skin, face, gap: 6);
        if (fig.IsLarge())
        {
            fig.Fill(Ellipse(0, 6, 2.3, 1.2, 2.3), Ink, Shade);
            fig.Fill(Ellipse(-0.64, 5.5, 0.88, 0.36), Ink, Light);
            fig.PaintLargeMouth(face, 8, Cream, width: 1.8);
        }
        else
        {
            fig.Stamp(-2, 5, ["kkkk", "kkkk"]);
            PaintSmallMouth(fig, face, 8, Cream);
        }
        PaintCheeks(fig, 8.6, 6.4);
    }

    /// <summary>Paints the hedgehog's spiny back in place of a tail; it shows on both sides of the body.</summary>
    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose) =>
        PaintSpines(fig, 36.6 + pose.Sink, (13.6, 9), 3.6, [-196, -176, -155, -25, -4, 16]);

    /// <summary>Paints a carrot in the pocket of the dungarees.</summary>
    public override void PaintTool(Figure fig)
    {
        fig.Part(Box(-4, 36.4, 4, 41.4, 1), Sky, light: 0.2);
        fig.Part(Tube((1.2, 33.6, 1.1), (3, 31.8, 0.7)), Meadow);
        fig.Part(Tube((0.6, 35.4, 1.9), (-1, 39.4, 1)), Ember, contact: 1);
    }
}
