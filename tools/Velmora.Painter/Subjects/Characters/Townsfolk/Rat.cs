namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>
/// The rat, who guards the dungeon. He is smaller than the others, and a candle burns on his tin helmet.
/// </summary>
sealed class Rat : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = Stone,
            Muzzle = Cream,
            Paw = Petal,
            Belly = Cream,
        };

    public override Outfit Outfit { get; } = new() { Shirt = Soil };
    public override double Scale => 0.86;
    public override (double Scale, double Head) Portrait => (1.72, 37);

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        PaintEar(fig, skin.Fur, Ellipse(11, -6.4 - ear, 5.8), Ellipse(11.4, -5.8 - ear, 3.8, 3.9));
        fig.Part(Union(Ellipse(0, 0, 10.6, 9.2, 2.2), Ellipse(0, 5, 9, 5.6, 2.1)), skin.Fur);
        PaintPale(fig, Ellipse(0, 7, 5, 3.3), Cream, 3);
        PaintHelmet(fig);
        fig.PaintEyes(skin, face, gap: 6);
        if (!fig.IsLarge())
        {
            // nose, teeth, cheeks
            fig.Stamp(-1, 4, ["tt", "TT"], TownInks());
            fig.Stamp(-3, 6, ["m....m", ".mWWm."], TownInks());
            fig.Stamp(-9, 5, ["pp"]);
            fig.Stamp(7, 5, ["pp"]);
            return;
        }
        // the nose
        fig.Fill(Ellipse(0, 5.4, 2.2, 1.7), Petal, Shade);
        fig.Fill(Ellipse(-0.4, 5.1, 1.2, 0.9), Petal, Base);
        fig.PaintLargeMouth(face, 7.8, Cream, width: 1.9);
        // two long front teeth
        if (!IsGlad(face))
            fig.Fill(Polygon([(-0.9, 9), (0.9, 9), (0.7, 10.8), (-0.7, 10.8)]), White);
        // whiskers
        foreach (var side in Sides)
        {
            fig.Fill(Tube((side * 7.4, 6.2, 0.25), (side * 14.4, 4.8, 0.2)), Cream, Light);
            fig.Fill(Tube((side * 7.4, 8, 0.25), (side * 14, 9, 0.2)), Cream, Light);
        }
        PaintCheeks(fig, 7.6, 6.2);
    }

    static void PaintHelmet(Figure fig)
    {
        // the candle, its flame, and the helmet with its brim
        fig.Part(Tube((0, -10, 1.9), (0, -16, 1.9)), Cream);
        fig.Part(Tube((0, -19, 2.3), (0.6, -22.4, 0.8)), Ember, outline: Ember, flat: Base);
        fig.Fill(Tube((0, -18.8, 1.2), (0.2, -20.4, 0.5)), Gold, Light);
        fig.Part(Within(Ellipse(0, -5.6, 9.2, 7, 2.4), Box(-20, -30, 20, -4.6)), Steel, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -4.4, 11, 1.6, 3), Steel, contact: 2);
    }

    /// <summary>Paints the tail, but not in portraits, where it would cross his face.</summary>
    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        if (!fig.IsLarge())
            fig.Part(Tube((5, 43, 1.5), (11, 44.6, 1.4), (16, 42, 1.3), (17.4, 37, 1.2), (20, 34.6, 1)), Petal);
    }

    /// <summary>Paints a bunch of keys on a belt.</summary>
    public override void PaintTool(Figure fig)
    {
        // the belt, and keys on a ring
        fig.Part(Within(Ellipse(0, 37.2, 8, 6), Box(-12, 38, 12, 39.6)), Soil);
        fig.Stamp(-5, 39, [".yy.", "y..y", ".yy.", ".y..", ".yy."]);
    }
}
