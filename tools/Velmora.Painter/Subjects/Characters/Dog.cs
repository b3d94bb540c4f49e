using static Velmora.Painter.Subjects.Characters.Faces;

namespace Velmora.Painter.Subjects.Characters;

/// <summary>The dog, with hanging ears and a blaze between his eyes.</summary>
sealed class Dog : Animal
{
    /// <summary>
    /// The coats that are drawn. dog_head.txt defines further ones as recoloured copies of the first.
    /// </summary>
    public static readonly Dictionary<string, Skin> Skins = new()
    {
        ["dog"] = new()
        {
            Fur = Wood,
            Ear = Chestnut,
            Muzzle = Cream,
            Blaze = true,
            Scarf = Berry,
            LargeIris = Chestnut,
        },
        ["dog_patch"] = new()
        {
            Fur = Cream,
            Ear = Chestnut,
            Muzzle = Cream,
            Patch = Wood,
            Scarf = Sky,
            Iris = (Wood, Base),
            TailTip = Chestnut,
        },
        ["dog_domino"] = new()
        {
            Fur = Cream,
            Ear = Ink,
            Muzzle = Cream,
            Spots = Ink,
            Scarf = Gold,
            TailTip = Ink,
        },
        ["dog_dusk"] = new()
        {
            Fur = Ink,
            Ear = Ink,
            Muzzle = Path,
            Brow = Path,
            Mask = Path,
            Scarf = Water,
        },
    };

    static readonly Shape tuft = Polygon([(-3, -12.6), (-1, -13.6), (1.4, -12.8), (3.6, -13), (4, -9), (-4, -9)]);
    static readonly Shape roundSkull = Union(Ellipse(0, -1.4, 11.6, 9.8, 2.4), Ellipse(0, 4, 11.2, 6.6, 2.1), tuft);

    static Shape Ear(double up) =>
        Tube(
            (9.4, -7.2, 1.8),
            (11.8 + up * 0.2, -5.2 - up * 0.4, 2.3),
            (13.1 + up * 0.5, 0.4 - up * 1.4, 2.5),
            (13.5 + up, 6.0 - up * 2.8, 2.8)
        );

    public override void PaintHead(Figure fig, View view, Skin skin, Face face, double ear)
    {
        if (view == View.Side)
            PaintSide(fig, skin, face, ear);
        else if (view == View.Front)
            PaintFront(fig, skin, face, ear);
        else
            PaintBack(fig, skin, ear);
    }

    static void PaintEars(Figure fig, Skin skin, double up)
    {
        fig.Part(Ear(up), skin.Ear);
        fig.Part(Mirrored(Ear(up)), skin.Ear);
    }

    static void PaintFront(Figure fig, Skin skin, Face face, double ear)
    {
        List<Patch> patches = [];
        if (skin.Patch is { } patch)
            patches.Add((Ellipse(6.6, 2.6, 5, 5.8), patch));
        if (skin.Mask is { } mask)
            patches.Add((Union(Ellipse(-5.6, 3.4, 4.6, 5), Ellipse(5.6, 3.4, 4.6, 5)), mask));
        if (skin.Blaze)
            patches.Add((Polygon([(-1.1, -15), (1.1, -15), (2.2, 2), (3, 5), (-3, 5), (-2.2, 2)]), skin.Muzzle));
        fig.Part(roundSkull, skin.Fur, patches: patches, contact: 1);
        PaintSpots(fig, skin, Ellipse(-5.6, -7.4, 2.9, 2.4), Ellipse(3, -11.6, 2.4, 2), Ellipse(-8.6, 7.6, 1.8, 1.4));
        PaintMuzzle(fig, skin, Union(Ellipse(0, 6.2, 5.4, 3.2, 2.2), Ellipse(0, 8, 5.8, 2.7, 2.2)));
        PaintEars(fig, skin, ear);
        if (fig.IsLarge())
            PaintHairs(fig, skin);
        if (skin.Brow is { } brow)
            fig.Tint(Union(Box(-7, -4, -4, -2), Box(7, -4, 4, -2)), brow);
        fig.PaintEyes(skin, face);
        if (fig.IsLarge())
        {
            PaintLargeSnout(fig, skin, face);
            return;
        }
        var inks = FaceInks(skin, lips: skin.Muzzle, tongue: Petal);
        fig.Stamp(-2, 4, ["nnnn", "nWnn", ".nn."], inks);
        switch (face)
        {
            case Face.Joy or Face.Happy or Face.Oh:
                fig.Stamp(-3, 7, ["m.mm.m", ".mrrm.", "..rr.."], inks);
                break;
            case Face.Hurt:
                fig.Stamp(-2, 8, [".mm.", "mrrm"], inks);
                break;
            default:
                fig.Stamp(-3, 7, ["m.mm.m", ".m..m."], inks);
                break;
        }
        // cheeks
        fig.Stamp(-10, 5, ["ppp", ".pp"]);
        fig.Stamp(7, 5, ["ppp", "pp."]);
    }

    /// <summary>Paints fine lines in fur and ears.</summary>
    static void PaintHairs(Figure fig, Skin skin)
    {
        Area Lit(Ramp ramp) => fig.Mask(dot => dot.Ramp == ramp && dot.Step > Shade);
        foreach (var side in Sides)
        {
            fig.Fill(Tube((side * 10.9, 6.8, 0.3), (side * 12.4, 8.2, 0.25)), skin.Fur, Shade, Lit(skin.Fur));
            fig.Fill(Tube((side * 9.4, 8.4, 0.3), (side * 10.6, 9.8, 0.25)), skin.Fur, Shade, Lit(skin.Fur));
            fig.Fill(Tube((side * 13.4, -1.5, 0.3), (side * 13.8, 3.4, 0.3)), skin.Ear, Shade, Lit(skin.Ear));
            fig.Fill(Tube((side * 12, -1, 0.3), (side * 12.2, 1.6, 0.3)), skin.Ear, Shade, Lit(skin.Ear));
        }
    }

    static void PaintLargeSnout(Figure fig, Skin skin, Face face)
    {
        // the nose with its glint, and the line down to the mouth
        fig.Fill(Union(Ellipse(0, 5, 2.3, 1.35, 2.3), Polygon([(-1.9, 5.4), (1.9, 5.4), (0, 7.4)])), Ink, Line);
        fig.Fill(Ellipse(-0.5, 4.7, 1.1, 0.6), Ink, Shine);
        fig.Fill(Tube((0, 6.8, 0.3), (0, 8, 0.3)), skin.Muzzle, Line);
        fig.PaintLargeMouth(face, 8, skin.Muzzle);
        fig.Blush(-9, 6.2);
        fig.Blush(9, 6.2);
        if (face is Face.Joy or Face.Happy or Face.Oh)
            return;
        // roots of the whiskers
        foreach (var side in Sides)
        foreach (var (x, y) in new[] { (4.2, 7.4), (5.2, 8.6), (3.9, 9.2) })
            fig.Fill(Ellipse(side * x, y, 0.28), skin.Muzzle, Shade);
    }

    static void PaintBack(Figure fig, Skin skin, double ear)
    {
        fig.Part(roundSkull, skin.Fur, contact: 1);
        if (skin.Patch is { } patch)
            fig.Tint(Ellipse(-6, -2, 4.6), patch);
        PaintSpots(fig, skin, Ellipse(-3.5, -6.2, 2.2, 1.8), Ellipse(4.6, -1, 2), Ellipse(-2, 4.5, 1.8, 1.5));
        PaintEars(fig, skin, ear);
    }

    static void PaintSide(Figure fig, Skin skin, Face face, double ear)
    {
        var skull = Union(
            Ellipse(1.4, -1.4, 11.4, 9.8, 2.5),
            Ellipse(-1.6, -0.6, 9.6, 9, 2.4),
            Ellipse(0.6, 3.6, 11.4, 6.6, 2.2),
            Polygon([(-2.4, -12.4), (-1, -13.6), (1.4, -12.8), (3.6, -13), (4, -9), (-4, -9)])
        );
        var muzzle = Ellipse(-10.2, 5.9, 5, 3.9, 2.3);
        List<Patch> patches = [];
        if (skin.Patch is { } patch)
            patches.Add((Ellipse(-5, 2.6, 4.2, 5.8), patch));
        if (skin.Mask is { } mask)
            patches.Add((Ellipse(-7, 3.4, 5, 5), mask));
        if (skin.Blaze)
            patches.Add((Polygon([(-8.6, -12), (-12, -12), (-12, 4), (-9.4, 4), (-8.6, 0)]), skin.Muzzle));
        fig.Part(Union(skull, muzzle), skin.Fur, patches: patches, contact: 1);
        PaintMuzzle(fig, skin, Union(muzzle, Ellipse(-7, 8.2, 5, 2.8)));
        PaintSpots(fig, skin, Ellipse(-3.5, -8.2, 2.2, 1.7), Ellipse(9.6, 1, 1.8, 2));
        fig.PaintSideEye(skin, face, -7, 0);
        var inks = FaceInks(skin, lips: skin.Muzzle, tongue: Petal);
        fig.Stamp(-16, 2, ["nnn", "nWnn", "nnn."], inks);
        string[] mouth = face switch
        {
            Face.Joy or Face.Happy or Face.Oh or Face.Fierce => ["mm.m", ".rm.", ".rr."],
            Face.Hurt => [".mm", "mrr"],
            _ => ["m..m", ".mm."],
        };
        fig.Stamp(-12, 7, mouth, inks);
        // the cheek
        fig.Stamp(-5, 5, ["ppp", "ppp"]);
        // the hanging ear
        var flap = Tube(
            (2.6, -7.6, 2),
            (4.2 + ear * 0.3, -4.6 - ear * 0.3, 2.6),
            (5 + ear * 0.9, 0 - ear * 1.2, 3.1),
            (5 + ear * 1.8, 4.4 - ear * 2.4, 3.3)
        );
        fig.Part(flap, skin.Ear, contact: 1);
    }

    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        var (x, y) = (pose.Lean * 0.2, pose.Sink);
        var swing = pose.Tail;
        var (tail, tip) = view switch
        {
            View.Side when pose.Lying => (
                Tube((5, 44, 1.9), (6.6, 49.6, 2), (10.4, 52, 1.7)),
                Ellipse(11.4, 52.4, 2.8, 3.2)
            ),
            View.Side => (
                Tube(
                    (5.5 + x, 40 + y, 1.9),
                    (9.8 + x, 38.6 + y, 2),
                    (12.4 + x + swing * 0.8, 35.4 + y - swing * 0.6, 2),
                    (12.6 + x + swing * 1.6, 32.4 + y, 1.5)
                ),
                Ellipse(13.5 + x + swing * 1.5, 31.6 + y, 3.2, 3)
            ),
            View.Front => (
                Tube(
                    (5 + x, 41 + y, 1.8),
                    (10.4 + x, 41 + y, 1.9),
                    (13.4 + x + swing * 0.5, 38.2 + y - swing * 0.8, 2),
                    (13.8 + x + swing * 1.5, 35 + y, 1.5)
                ),
                Ellipse(14.6 + x + swing * 1.5, 34.4 + y, 3.2, 2.8)
            ),
            _ => (
                Tube(
                    (0.2 + x, 42 + y, 1.9),
                    (1 + x + swing * 1.5, 39.6 + y, 2.3),
                    (2.2 + x + swing * 3.4, 37.2 + y, 2.1)
                ),
                Ellipse(2.4 + x + swing * 3, 36.2 + y, 3.2, 2.2)
            ),
        };
        fig.Part(
            tail,
            skin.Tail ?? skin.Fur,
            patches: [(tip, skin.TailTip ?? skin.Muzzle)],
            light: view == View.Back ? 0.3 : 0
        );
    }
}
