namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The sheep, who sells clothes. Her wool serves as a pincushion.</summary>
sealed class Sheep : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = SkinAmber,
            Muzzle = SkinFair,
            Paw = SkinAmber,
            Belly = Cream,
        };

    public override Outfit Outfit { get; } = new() { Shirt = Cream, IsLong = true };
    public override (double Scale, double Head) Portrait => (1.72, 33);

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        PaintEar(
            fig,
            skin.Fur,
            Tube((8, -1, 2.2), (13.6, 1.6 - ear, 2.6), (15.4, 3 - ear, 2.2)),
            Tube((11, 1.2 - ear, 0.9), (14.8, 2.6 - ear, 1.2))
        );
        PaintWool(fig, (-9.6, 4.6, 3.4), (9.6, 4.6, 3.4));
        fig.Part(
            Union(Ellipse(0, 1.4, 9.4, 9.2, 2.3), Ellipse(0, 6, 7.6, 4.8, 2.2)),
            skin.Fur,
            patches: [(Ellipse(0, 7.6, 5, 3.4), SkinFair)]
        );
        PaintWool(
            fig,
            (0, -8, 8),
            (-9.8, -3.4, 3.9),
            (9.8, -3.4, 3.9),
            (-8.4, -8, 4.2),
            (8.4, -8, 4.2),
            (-4, -11, 4.4),
            (4.2, -11, 4.4),
            (-5, -5, 3.4),
            (5, -5, 3.4),
            (0, -6, 3.8)
        );
        PaintPins(fig);
        fig.PaintEyes(skin, face, gap: 6);
        if (fig.IsLarge())
        {
            PaintLargeNose(fig, Berry);
            fig.PaintLargeMouth(face, 7, SkinFair, width: 1.7);
        }
        else
        {
            fig.Stamp(-1, 5, ["rr"]);
            PaintSmallMouth(fig, face, 7, SkinFair);
        }
        PaintCheeks(fig, 7.6, 6.4);
    }

    /// <summary>Paints wool as balls, from back to front.</summary>
    static void PaintWool(Figure fig, params (double X, double Y, double Radius)[] balls)
    {
        foreach (var (x, y, radius) in balls)
            fig.Part(Ellipse(x, y, radius, radius * 0.94), Cream, seam: Seam.Shade, light: 0.05);
    }

    static void PaintPins(Figure fig)
    {
        foreach (
            var (x0, y0, x1, y1, head) in new[]
            {
                (-5.0, -11.0, -7.6, -16.0, Sky),
                (1, -12, 1.2, -17.3, Berry),
                (6.4, -10.6, 9.6, -15, Gold),
            }
        )
        {
            // the pin and its head
            var thick = fig.IsLarge() ? 0.5 : 0.62;
            fig.Fill(Tube((x0, y0, thick), (x1, y1, thick)), Steel, Shade);
            if (fig.IsLarge())
                fig.Fill(Tube((x0 - 0.2, y0, 0.24), (x1 - 0.2, y1, 0.24)), Steel, Light);
            fig.Part(Ellipse(x1, y1, 1.7), head, glossy: fig.IsLarge());
        }
    }

    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose) =>
        fig.Part(Ellipse(9.6, 39, 3, 2.8), Cream);

    /// <summary>Paints a tape measure around her neck.</summary>
    public override void PaintTool(Figure fig)
    {
        fig.Part(
            Union(
                Tube((-6, 32.2, 1.2), (0, 33.6, 1.3), (6, 32.2, 1.2)),
                Tube((-4.8, 33, 1.05), (-5.2, 40.4, 1.05)),
                Tube((4.8, 33, 1.05), (5, 37.6, 1.05))
            ),
            Gold,
            contact: 1
        );
        if (fig.IsLarge())
            // the lines for each inch
            foreach (var x in new[] { -5.1, 4.9 })
            foreach (var y in new[] { 34.4, 35.8, 37.2 })
                fig.Fill(Tube((x - 1, y, 0.25), (x, y, 0.25)), Gold, Line);
        else
            foreach (var (x, y) in new[] { (-6, 35), (-6, 37), (-6, 39), (4, 35), (4, 37) })
                fig.Stamp(x, y, ["G"]);
    }
}
