using static Velmora.Painter.Subjects.Characters.Faces;

namespace Velmora.Painter.Subjects.Characters;

/// <summary>The cat, with pointed ears, tufts on her cheeks and a long tail.</summary>
sealed class Cat : Animal
{
    /// <summary>
    /// The coats that are drawn. cat_head.txt defines further ones as recoloured copies of the first.
    /// </summary>
    public static readonly Dictionary<string, Skin> Skins = new()
    {
        ["cat"] = new()
        {
            Fur = Ember,
            Ear = Ember,
            Muzzle = Cream,
            Stripes = true,
            Iris = (Leaf, Light),
            Scarf = Sky,
        },
        ["cat_cream"] = new()
        {
            Fur = Cream,
            Ear = Chestnut,
            Muzzle = Chestnut,
            Belly = Cream,
            Tail = Chestnut,
            Iris = (Sky, Light),
            Scarf = Berry,
        },
        ["cat_calico"] = new()
        {
            Fur = Cream,
            Ear = Ember,
            Muzzle = Cream,
            Spots = Ember,
            SecondSpot = Soil,
            TailTip = Soil,
            Iris = (Leaf, Light),
            Scarf = Leaf,
        },
    };

    static readonly Shape roundSkull = Union(
        Ellipse(0, 0, 12.4, 9.4, 2.3),
        Ellipse(0, 3, 13.2, 7, 2.15),
        Polygon([(-11.5, -1), (-15.9, 3.2), (-13, 4), (-14.6, 7), (-8, 8.6)]),
        Polygon([(11.5, -1), (15.9, 3.2), (13, 4), (14.6, 7), (8, 8.6)]),
        Polygon([(-2, -9), (-1.4, -11), (0.4, -10.2), (2.6, -11.4), (3, -9)])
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

    static void PaintEars(Figure fig, Skin skin, double up, bool lined)
    {
        var (left, right) = (8.8 + up * 0.5, 11 + up * 0.5);
        var outer = Polygon([(2.4, -6), (left, -15 + up), (right, -15 + up), (13.6, -1.5)], 3);
        var lining = Polygon([(5.6, -6.5), (left + 0.8, -12.6 + up), (right - 0.4, -12.6 + up), (12.4, -4)], 2);
        fig.Part(outer, skin.Ear, patches: lined ? [(lining, skin.EarLining)] : []);
        fig.Part(Mirrored(outer), skin.Ear, patches: lined ? [(Mirrored(lining), skin.EarLining)] : []);
    }

    static void PaintStripes(Figure fig, Skin skin, params Shape[] stripes)
    {
        if (skin.Stripes)
            fig.Tint(Union(stripes), lighter: -1, only: [skin.Fur]);
    }

    static void PaintFront(Figure fig, Skin skin, Face face, double ear)
    {
        PaintEars(fig, skin, ear, lined: true);
        fig.Part(roundSkull, skin.Fur, seam: Seam.None);
        // the tabby stripes on the forehead and on both cheeks
        PaintStripes(
            fig,
            skin,
            Box(-1, -12, 1, -4.4, 2.5),
            Box(-5, -12, -3, -5.6, 2.5),
            Box(5, -12, 3, -5.6, 2.5),
            Box(-16, 0, -11, 1.6, 2.5),
            Box(16, 0, 11, 1.6, 2.5),
            Box(-16, 4, -12, 5.6, 2.5),
            Box(16, 4, 12, 5.6, 2.5)
        );
        PaintSpots(fig, skin, Ellipse(-7.5, -3.5, 5, 5.6));
        if (skin.SecondSpot is { } second)
            fig.Tint(Ellipse(9, -4.5, 4), second, only: [skin.Fur]);
        PaintMuzzle(
            fig,
            skin,
            Union(Ellipse(-2.2, 6.7, 2.9, 2.1), Ellipse(2.2, 6.7, 2.9, 2.1), Ellipse(0, 8.4, 2.9, 1.7))
        );
        fig.PaintEyes(skin, face);
        if (fig.IsLarge())
        {
            PaintLargeSnout(fig, skin, face);
            return;
        }
        var inks = FaceInks(skin, lips: skin.Mouth ?? skin.Muzzle, nose: skin.Nose ?? Petal);
        fig.Stamp(-1, 5, ["nn"], inks);
        switch (face)
        {
            case Face.Joy or Face.Happy or Face.Oh:
                fig.Stamp(-3, 6, ["m.mm.m", ".mrrm.", "..rr.."], inks);
                break;
            case Face.Hurt:
                fig.Stamp(-2, 7, [".mm.", "mrrm"], inks);
                break;
            default:
                fig.Stamp(-3, 6, ["m.mm.m", ".m..m."], inks);
                break;
        }
        // cheeks
        fig.Stamp(-11, 5, ["ppp", ".pp"]);
        fig.Stamp(8, 5, ["ppp", "pp."]);
    }

    static void PaintLargeSnout(Figure fig, Skin skin, Face face)
    {
        var nose = skin.Nose ?? Petal;
        // the nose and its glint
        fig.Fill(Polygon([(-1.6, 4.9), (1.6, 4.9), (0, 6.6)]), nose, Shade);
        fig.Fill(Polygon([(-1.2, 4.9), (0.8, 4.9), (-0.2, 5.8)]), nose, Base);
        fig.PaintLargeMouth(face, 7.2, skin.Mouth ?? skin.Muzzle, width: 1.9);
        fig.Blush(-9.4, 6.2);
        fig.Blush(9.4, 6.2);
        // The whiskers must be seen on pale fur, too.
        var whiskers = skin.Fur == Cream ? 1 : 3;
        foreach (var side in Sides)
        {
            fig.Fill(Tube((side * 11, 5.2, 0.25), (side * 17.6, 4, 0.2)), Cream, whiskers);
            fig.Fill(Tube((side * 11, 7.2, 0.25), (side * 17.2, 8.2, 0.2)), Cream, whiskers);
        }
    }

    static void PaintBack(Figure fig, Skin skin, double ear)
    {
        PaintEars(fig, skin, ear, lined: false);
        fig.Part(roundSkull, skin.Fur, seam: Seam.None);
        PaintStripes(
            fig,
            skin,
            Box(-1, -12, 1, 0, 2.5),
            Box(-5, -12, -3, -3, 2.5),
            Box(3, -12, 5, -3, 2.5),
            Box(-16, 2, -10, 3.6, 2.5),
            Box(16, 2, 10, 3.6, 2.5)
        );
        PaintSpots(fig, skin, Ellipse(5, -4, 4, 3.6), Ellipse(-7, 2, 3.4, 4));
    }

    static void PaintSide(Figure fig, Skin skin, Face face, double ear)
    {
        double Tip(double x, double reach) => x + ear * reach;
        var far = Polygon([(-8, -5), (Tip(-6.4, 0.6), -14.2 + ear), (Tip(-5, 0.6), -14.2 + ear), (0, -7)], 3);
        fig.Part(far, skin.Ear, light: -0.25);
        var near = Polygon([(-1.6, -6), (Tip(3.4, 0.8), -15 + ear), (Tip(5, 0.8), -15 + ear), (9.4, -4)], 3);
        var lining = Polygon([(0.6, -7), (Tip(3.6, 0.8), -13 + ear), (Tip(5, 0.8), -13 + ear), (7.6, -5)], 2);
        fig.Part(near, skin.Ear, patches: [(lining, skin.EarLining)]);
        var skull = Union(
            Ellipse(0.8, 0, 11.8, 9.4, 2.4),
            Ellipse(-2.6, -0.4, 9.2, 9, 2.4),
            Ellipse(0.2, 3.4, 12, 6.2, 2.2),
            Polygon([(10, 1.5), (14.6, 7.2), (6, 9)]),
            Ellipse(-9.8, 6.2, 3.9, 3, 2.2)
        );
        fig.Part(skull, skin.Fur, seam: Seam.None);
        PaintStripes(
            fig,
            skin,
            Box(-7, -12, -5, -5, 2.5),
            Box(-3, -12, -1, -4.4, 2.5),
            Box(1, -12, 3, -4.4, 2.5),
            Box(15, 0, 9, 1.6, 2.5),
            Box(15, 4, 9, 5.6, 2.5)
        );
        PaintSpots(fig, skin, Ellipse(2, -5, 4, 3.6), Ellipse(9, 3, 3));
        PaintMuzzle(fig, skin, Union(Ellipse(-10, 6.6, 4.6, 2.6), Ellipse(-7, 8.4, 3.4, 1.6)));
        fig.PaintSideEye(skin, face, -8, 0);
        var inks = FaceInks(skin, lips: skin.Mouth ?? skin.Muzzle, nose: skin.Nose ?? Petal);
        fig.Stamp(-14, 4, ["nn"], inks);
        if (face is Face.Joy or Face.Happy or Face.Oh or Face.Fierce)
            fig.Stamp(-13, 6, ["m.m", "rm.", "r.."], inks);
        else if (face == Face.Hurt)
            fig.Stamp(-12, 7, [".mm", "mrr"], inks);
        else
            fig.Stamp(-13, 6, ["m.m", ".m."], inks);
        // the cheek
        fig.Stamp(-5, 5, ["ppp", "ppp"]);
    }

    public override void PaintTail(Figure fig, View view, Skin skin, Pose pose)
    {
        var (x, y) = (pose.Lean * 0.2, pose.Sink);
        var swing = pose.Tail;
        var (tail, tip) = view switch
        {
            View.Side when pose.Lying => (
                Tube((2, 44, 1.7), (-1, 51, 1.7), (-2.4, 55, 1.7), (0, 58.4, 1.6)),
                Ellipse(0.4, 59, 3, 3)
            ),
            View.Side => (
                Tube(
                    (5 + x, 41.5 + y, 1.5),
                    (9 + x, 43.6 + y, 1.6),
                    (13 + x, 41.6 + y, 1.6),
                    (14 + x + swing, 37 + y, 1.6),
                    (12.8 + x + swing * 2, 33 + y, 1.7),
                    (14.8 + x + swing * 3, 30.4 + y, 1.5)
                ),
                Ellipse(15 + x + swing * 2.4, 30.2 + y, 3, 2.8)
            ),
            View.Front => (
                Tube(
                    (5 + x, 42.6 + y, 1.5),
                    (9 + x, 44 + y, 1.6),
                    (13 + x, 42 + y, 1.6),
                    (14.4 + x + swing, 37.6 + y, 1.6),
                    (13 + x + swing * 1.6, 34 + y, 1.7),
                    (15 + x + swing * 2.4, 31.6 + y, 1.5)
                ),
                Ellipse(15.4 + x + swing * 2.4, 31.4 + y, 3, 2.6)
            ),
            _ => (
                Tube(
                    (x, 41.5 + y, 1.5),
                    (4 + x, 43.4 + y, 1.6),
                    (9.5 + x, 43 + y, 1.6),
                    (13 + x, 39 + y, 1.6),
                    (12.4 + x + swing * 1.6, 34.8 + y, 1.7),
                    (14 + x + swing * 1.6, 32, 1.5)
                ),
                Ellipse(14 + x + swing * 4.8, 31.6 + y, 3, 2.4)
            ),
        };
        var area = fig.Part(
            tail,
            skin.Tail ?? skin.Fur,
            patches: [(tip, skin.TailTip ?? skin.Muzzle)],
            light: view == View.Back ? 0.3 : 0
        );
        if (skin.Stripes)
            fig.Tint(area & fig.Mask((_, row) => Mod(Floor(row / 2), 3) == 0), lighter: -1, only: [skin.Fur]);
    }
}
