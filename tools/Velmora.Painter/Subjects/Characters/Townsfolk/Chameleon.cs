namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The chameleon. Its colour shows its mood, and its eyes look in different directions.</summary>
/// <param name="leftLook">Where the left eye looks: -1 to 1, y downwards.</param>
sealed class Chameleon(Ramp fur, Ramp accent, (int X, int Y) leftLook, (int X, int Y) rightLook) : Townsperson
{
    public Chameleon()
        : this(Water, Ember, (-1, -1), (1, 1)) { }

    public override Skin Skin { get; } =
        new()
        {
            Fur = fur,
            Muzzle = Cream,
            Belly = FeltButter,
            Paw = Water,
        };

    public override Outfit Outfit { get; } = new();
    public override (double Scale, double Head) Portrait => (1.74, 32);

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        // casque
        fig.Part(
            Polygon([(-9, -3), (-5, -11), (0, -16 - ear), (5, -11), (9, -3)], 4),
            skin.Fur,
            patches: [(Polygon([(-1.5, -18), (1.5, -18), (2.4, -4), (-2.4, -4)]), accent)]
        );
        fig.Part(
            Union(Ellipse(0, 1.4, 10.6, 8.6, 2.2), Ellipse(0, 5.4, 11.6, 5.2, 2.2)),
            skin.Fur,
            seam: Seam.Shade,
            patches: [(Ellipse(0, 9, 8.4, 3.2), skin.Belly ?? skin.Muzzle)]
        );
        // a stripe on each temple
        fig.Tint(
            Union(
                Polygon([(-4.6, -6), (-3, -6), (-3.4, -1), (-4.8, -1)]),
                Polygon([(4.6, -6), (3, -6), (3.4, -1), (4.8, -1)])
            ),
            accent
        );
        PaintTurret(fig, skin.Fur, face, -1, leftLook);
        PaintTurret(fig, skin.Fur, face, 1, rightLook);
        PaintMouth(fig, skin.Fur, face);
    }

    void PaintTurret(Figure fig, Ramp fur, Face face, int side, (int X, int Y) look)
    {
        // The eye turns with its lid, like a turret.
        fig.Part(Ellipse(side * 8.2, 0.6, 5.3), fur, light: 0.1, contact: 1);
        var (x, y) = (side * 8.2 + look.X * 1.3, 0.6 + look.Y * 1.3);
        if (!fig.IsLarge())
        {
            fig.Stamp(Round(x) - 2, Round(y) - 2, [".KK.", "KWKK", "KKKK", ".KK."]);
            return;
        }
        // a fold around the lid, then the eye with its ring
        fig.Fill(Without(Ellipse(side * 8.2, 0.6, 4.3), Ellipse(side * 8.2, 0.6, 3.7)), fur, Shade);
        if (face is Face.Happy or Face.Joy)
            fig.Fill(Arc(x, y + 1, 2.4, 2.4, 190, 350, 0.55), Ink, Line);
        else if (face == Face.Blink)
            fig.Fill(Tube((x - 2.6, y, 0.5), (x + 2.6, y, 0.5)), Ink, Line);
        else
        {
            fig.Fill(Ellipse(x, y, 3), accent, Shade);
            fig.Fill(Ellipse(x, y, 2.5), White);
            fig.Fill(Ellipse(x + look.X * 0.5, y + look.Y * 0.5, 1.7), Ink, Line);
            fig.Fill(Ellipse(x - 0.5 + look.X * 0.5, y - 0.7 + look.Y * 0.5, 0.65), White);
        }
        // brows
        if (face == Face.Fierce)
            fig.Fill(Tube((side * 3.6, -2.2, 0.8), (side * 12, -5.4, 0.6)), fur, Line);
        if (face == Face.Sad)
            fig.Fill(Tube((side * 4, -5, 0.7), (side * 12, -2.4, 0.6)), fur, Line);
    }

    static void PaintMouth(Figure fig, Ramp fur, Face face)
    {
        if (!fig.IsLarge())
        {
            fig.Stamp(-5, 6, ["m........m", ".mm....mm.", "...mmmm..."], TownInks(fur));
            return;
        }
        if (IsGlad(face))
        {
            fig.Fill(Within(Ellipse(0, 5.6, 6.4, 4.4), Box(-9, 6.4, 9, 20)), Berry, Line);
            fig.Fill(Ellipse(0, 9.2, 3, 1.3), Berry, Base);
        }
        else if (face is Face.Sad or Face.Fierce)
            fig.Fill(Arc(0, 10.2, 5.4, 2.8, 205, 335, 0.42), fur, Line);
        else
            fig.Fill(Arc(0, 3.4, 8.4, 4.4, 25, 155, 0.42), fur, Line);
        // nostrils
        foreach (var nostril in new[] { -1.2, 1.2 })
            fig.Fill(Ellipse(nostril, 3.4, 0.4, 0.5), fur, Line);
    }

    /// <summary>Paints the curled, ringed tail.</summary>
    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        var tail = fig.Part(
            Tube(
                (4, 43.4, 2.2),
                (11, 44, 2.1),
                (17, 41.6, 2),
                (19.4, 36.4, 1.9),
                (17.4, 31.8, 1.8),
                (13.2, 31.4, 1.7),
                (11.6, 34.8, 1.5),
                (14.4, 36.6, 1.3)
            ),
            skin.Fur
        );
        fig.Tint(tail & fig.Mask((x, y) => Mod(Floor((y + x * 0.3) / 2.2), 3) == 0), accent);
    }

    /// <summary>Paints a bow tie.</summary>
    public override void PaintTool(Figure fig)
    {
        fig.Part(
            Union(Polygon([(0, 34), (-5, 31.8), (-5, 36.4)], 1.5), Polygon([(0, 34), (5, 31.8), (5, 36.4)], 1.5)),
            Berry,
            contact: 1
        );
        fig.Part(Ellipse(0, 34, 1.4), Berry);
    }
}
