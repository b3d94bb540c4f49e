namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The raccoon, with a mask, flared cheeks and a ringed tail.</summary>
sealed class Raccoon : Townsperson
{
    public override Skin Skin { get; } =
        new()
        {
            Fur = Stone,
            Muzzle = Cream,
            Paw = Ink,
            Iris = (Gold, Base),
        };

    public override Outfit Outfit { get; } = new() { Shirt = Pine, Trim = Gold };

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        // the ears are lined with black
        PaintEar(
            fig,
            skin.Fur,
            Tube((7.6, -6, 3), (10, -10 - ear, 2.8)),
            Tube((8.4, -6.6, 1.2), (10, -9.8 - ear, 1.3)),
            Ink
        );
        PaintSkull(fig, skin.Fur);
        PaintMask(fig, skin.Fur);
        if (fig.IsLarge())
        {
            PaintLargeFace(fig, skin, face);
            return;
        }
        fig.PaintEyes(skin, face);
        // the pale rims below the eyes, nose, mouth
        foreach (var x in new[] { -9, 4 })
            fig.Stamp(x, -1, [".ccc."]);
        fig.Stamp(-2, 5, ["nnnn", ".nn."], TownInks());
        fig.Stamp(-3, 7, ["m.mm.m", ".m..m."], TownInks());
    }

    /// <summary>Paints a skull with flared cheeks, all pale below the eyes.</summary>
    static void PaintSkull(Figure fig, Ramp fur)
    {
        fig.Part(
            Union(
                Ellipse(0, -0.4, 12, 9.4, 2.3),
                Ellipse(0, 3.6, 12.6, 6.2),
                Polygon([(-11, -1), (-16.4, 3.4), (-12.8, 4), (-15, 7.4), (-8, 9)]),
                Polygon([(11, -1), (16.4, 3.4), (12.8, 4), (15, 7.4), (8, 9)])
            ),
            fur,
            patches:
            [
                (
                    Polygon([
                        (-16, -3.2),
                        (-2, -3.6),
                        (0, -1),
                        (2, -3.6),
                        (16, -3.2),
                        (18, 3),
                        (10, 10),
                        (-10, 10),
                        (-18, 3),
                    ]),
                    Cream
                ),
            ]
        );
        fig.Change(fig.Mask(dot => dot.Ramp == Cream && dot.Step > Line), dot => (Cream, Max(dot.Step, Base)));
    }

    static void PaintLargeFace(Figure fig, Skin skin, Face face)
    {
        var isShut = face is Face.Happy or Face.Joy or Face.Blink or Face.Hurt;
        // pale rings around the eyes, in which they look larger
        foreach (var side in isShut ? [] : Sides)
            fig.Fill(Ellipse(side * 6.5, 2.1, 3.3, 3.9, 2.3), Cream, Light);
        fig.PaintEyes(skin, face);
        foreach (var side in isShut ? Sides : [])
            fig.Fill(Arc(side * 6.5, 3.3, 2.6, 2.6, 190, 350, 0.6), Cream, Light);
        // the nose and its glint
        fig.Fill(Ellipse(0, 5.6, 2.2, 1.5, 2.3), Ink, Line);
        fig.Fill(Ellipse(-0.5, 5.2, 0.9, 0.5), Ink, Light);
        fig.PaintLargeMouth(face, 7.8, Cream, width: 2);
    }

    static void PaintMask(Figure fig, Ramp fur)
    {
        var mask = fig.Mask(Union(Ellipse(-7, 2.6, 5.8, 4.2, turn: -22), Ellipse(7, 2.6, 5.8, 4.2, turn: 22)));
        fig.Paint(mask & fig.Surfaces, Ink, Base);
        // The mask goes up between the eyes, to the top of the head.
        fig.Tint(Polygon([(-1, -12), (1, -12), (1.2, 1), (-1.2, 1)]), Ink, only: [fur]);
    }

    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        var tail = fig.Part(
            Tube((5, 42, 2.4), (11, 42, 3), (15.4, 37.6, 3.4), (16.4, 32.4, 3), (15.4, 29.6, 2)),
            skin.Fur
        );
        // rings
        fig.Tint(tail & fig.Mask((x, y) => Mod(Floor((y - x * 0.4) / 2.6), 2) == 0), Ink);
    }

    /// <summary>Paints a satchel.</summary>
    public override void PaintTool(Figure fig)
    {
        // strap and bag
        fig.Part(Tube((-5.4, 32.6, 1.1), (5.6, 39, 1.1)), Wood, contact: 1);
        fig.Part(Ellipse(8, 41, 3.8, 3.2, 3), Wood, patches: [(Box(3, 37, 12, 40.6, 2.5), Ember)], contact: 1);
        fig.Stamp(7, 41, ["YY"]);
    }
}
