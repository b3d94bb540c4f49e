namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The magpie, who sells accessories. She has a monocle, a crest and a long blue tail.</summary>
sealed class Magpie : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = Ink,
            Muzzle = Cream,
            Belly = Cream,
            Paw = Gold,
            Hand = Sky,
        };

    public override Outfit Outfit { get; } = new();
    public override (double Scale, double Head) Portrait => (1.72, 28);

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        // two feathers of the crest
        fig.Part(Tube((0, -8, 3), (3, -13.6 - ear, 1.8), (6.4, -15.4 - ear, 1.1)), Sky);
        fig.Part(Tube((0, -8, 3), (-1.4, -14 - ear, 1.8), (0.4, -17 - ear, 1.1)), Ink);
        var cheeks = Union(Ellipse(-5.4, 2.6, 5, 5.2), Ellipse(5.4, 2.6, 5, 5.2));
        fig.Part(Union(Ellipse(0, -0.6, 11.6, 9.8, 2.2), Ellipse(0, 4, 11, 6.4)), Ink, patches: [(cheeks, Cream)]);
        fig.Change(fig.Mask(cheeks) & fig.Mask(dot => dot.Ramp == Cream), dot => (Cream, Max(dot.Step, Base)));
        fig.PaintEyes(skin, face, gap: 6);
        PaintBeak(fig, face);
        PaintMonocle(fig);
    }

    static void PaintBeak(Figure fig, Face face)
    {
        // the upper half of the beak hides all but the tip of the lower one
        var beak = Polygon([(-3.6, 4.4), (0, 2.6), (3.6, 4.4), (2.4, 7.4), (0, 10.6), (-2.4, 7.4)], 2.6);
        if (IsGlad(face))
        {
            fig.Part(Polygon([(-2.4, 6), (2.4, 6), (1.4, 10.4), (-1.4, 10.4)], 2), Berry, flat: Shade);
            beak = Polygon([(-3.6, 4.4), (0, 2.6), (3.6, 4.4), (2.2, 7), (0, 8.4), (-2.2, 7)], 2.6);
        }
        fig.Part(beak, Gold, glossy: fig.IsLarge());
        if (!fig.IsLarge())
            return;
        // the line between both halves
        fig.Fill(Tube((-2.6, 6.2, 0.28), (0, 7.2, 0.28), (2.6, 6.2, 0.28)), Gold, Line);
        PaintCheeks(fig, 8.6, 6.4);
    }

    static void PaintMonocle(Figure fig)
    {
        const double x = 5.5;
        if (!fig.IsLarge())
        {
            string[] rim = [".yyyyy.", .. Enumerable.Repeat("y.....y", 6), ".yyyyyy", ".......y", ".......y"];
            fig.Stamp(2, -2, rim);
            return;
        }
        var ring = Without(Ellipse(x, 2.1, 4.6, 4.8), Ellipse(x, 2.1, 3.7, 3.9));
        fig.Fill(ring, Gold, Base);
        fig.Fill(Within(ring, Ellipse(x - 3, -1, 3.4)), Gold, Shine);
        // the cord
        fig.Fill(Tube((x + 4, 4.4, 0.4), (x + 5.6, 8, 0.4), (x + 4.6, 11.5, 0.4)), Gold, Base);
    }

    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        fig.Part(Tube((5, 40, 2.6), (13, 43, 2.4), (19, 45, 1.6)), Ink);
        fig.Part(Tube((5, 38.6, 2.2), (12, 40.4, 2.2), (18, 41.6, 1.6)), Sky);
    }

    /// <summary>Paints a pearl necklace with a ruby.</summary>
    public override void PaintTool(Figure fig)
    {
        if (!fig.IsLarge())
        {
            fig.Stamp(
                -6,
                32,
                ["Y.........Y", "gY.......Yg", ".gYY...YYg.", "...gYbYg...", "....bSb....", ".....b....."],
                new() { ['S'] = (Berry, Shine) }
            );
            return;
        }
        // pearls
        for (var angle = 20; angle <= 160; angle += 20)
        {
            var (x, y) = OnEllipse(0, 31.2, 6.4, 3.4, angle);
            fig.Part(Ellipse(x, y, 0.9), Cream, glossy: true, light: 0.2);
        }
        var ruby = Polygon([(-1.6, 35), (1.6, 35), (2.4, 36.6), (0, 39.6), (-2.4, 36.6)], 1.4);
        fig.Part(ruby, Berry, glossy: true, contact: 1);
    }
}
