using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Characters.Townsfolk;

/// <summary>The villain's daydream: a small Root King, and the cloud in which he sits down on somebody.</summary>
sealed class Daydream : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("daydream/cloud", Cloud);
        foreach (var (name, radius) in new[] { ("puff", 5.0), ("puff-small", 3.2) })
            album.Add($"daydream/{name}", () => Puff(radius));
        album.Add("daydream/falls", () => King(isFalling: true));
        album.Add("daydream/sits", () => King());
        album.Add("daydream/chuckles", () => King(chuckles: true));
    }

    /// <summary>The cloud around the dream; its (0, 0) is the ground on which the dream takes place.</summary>
    static Picture Cloud()
    {
        var fig = Standing(92, 88, 70);
        (double X, double Y, double Radius)[] puffs =
        [
            (-21, -8, 14),
            (-23, -30, 14),
            (-16, -50, 14),
            (0, -54, 14),
            (16, -50, 14),
            (23, -30, 14),
            (21, -8, 14),
            (9, 0, 13),
            (-10, 0, 13),
        ];
        var cloud = fig.Part(
            Union([Box(-23, -52, 23, 0, 6), .. puffs.Select(puff => Ellipse(puff.X, puff.Y, puff.Radius))]),
            Cream,
            flat: Light,
            outline: Plum
        );
        fig.Shade(cloud & ~cloud.Shifted(-1, -3), Base);
        return fig.Image();
    }

    static Picture Puff(double radius)
    {
        var fig = new Figure(14, 14, origin: (7, 7));
        var puff = fig.Part(Ellipse(0, 0, radius), Cream, flat: Light, outline: Plum);
        fig.Shade(puff & ~puff.Shifted(-1, -2), Base);
        return fig.Image();
    }

    /// <summary>The small Root King.</summary>
    static Picture King(bool isFalling = false, bool chuckles = false)
    {
        var fig = Standing(72, 72, 62);
        var dip = chuckles ? 1 : 0;
        // a crown of leaves, then both arms
        fig.Crown([(-9, -38 + dip, 9, 7), (3, -41 + dip, 12, 8), (11, -37 + dip, 7, 6)], Leaf, puff: 3.4, seed: 3);
        PaintArms(fig, isFalling, dip);
        // roots for feet
        foreach (var x in new[] { -13, 13, -5, 5 })
            fig.Part(Tube((x, -5, 3), (x * 1.25, -2, 2.6)), Wood);
        // the trunk, and the cut at its top
        fig.Part(Polygon([(-14, -32 + dip), (14, -32 + dip), (16, -12), (17, -4), (-17, -4), (-16, -12)], 2), Wood);
        fig.Part(Ellipse(0, -32 + dip, 15, 4), Path, flat: Light, contact: 1);
        fig.Fill(Arc(0, -32 + dip, 9, 2.2, 0, 360, 0.7), Path, Base);
        // a mushroom grows on the cut
        fig.Part(Ellipse(11, -37 + dip, 5, 4), Berry, glossy: true);
        fig.Stamp(8, -39 + dip, ["WW", "W."]);
        PaintFace(fig, chuckles, dip);
        return fig.Image();
    }

    /// <summary>Paints the arms with leaves around the wrists. The king throws them up while he falls.</summary>
    static void PaintArms(Figure fig, bool isFalling, int dip)
    {
        foreach (var side in Sides)
        {
            var hand = isFalling ? (X: side * 24, Y: -39.0) : (X: side * 23, Y: -7.0 + dip);
            fig.Part(
                Tube((side * 14, -22 + dip, 4), (side * 23, isFalling ? -28 : -19 + dip, 3.6), (hand.X, hand.Y, 3.4)),
                Wood
            );
            fig.Part(Ellipse(hand.X, hand.Y + (isFalling ? 5 : -5), 5, 2.6), Leaf, contact: 1);
        }
    }

    /// <summary>Paints heavy brows and a satisfied grin.</summary>
    static void PaintFace(Figure fig, bool chuckles, int dip)
    {
        fig.Stamp(
            -11,
            -26 + dip,
            chuckles
                ?
                [
                    ".KK...............KK.",
                    "..KKKK.........KKKK..",
                    "..KK..K.......K..KK..",
                    "....KK.........KK....",
                    "..KK.............KK..",
                ]
                :
                [
                    ".KK...............KK.",
                    ".YKKKK.........KKKKY.",
                    ".YYYKKK.......KKKYYY.",
                    ".yYKKYy.......yYKKYy.",
                    "..yKKy.........yKKy..",
                ],
            new()
            {
                ['K'] = (Wood, Line),
                ['y'] = (Gold, Base),
                ['Y'] = (Gold, Light),
            }
        );
        var mouth = fig.Part(Ellipse(0, -10.5 + dip, 11, 4.6, 3), Cream, flat: Shine, outline: Wood);
        fig.Paint(mouth & fig.Mask((x, _) => Mod(x + 12, 5) < 1), Wood, Line);
        fig.Paint(mouth & fig.Mask((_, y) => Abs(y + 10.5 - dip) < 0.6), Wood, Line);
        // a moustache, then the nose
        foreach (var side in Sides)
            fig.Part(Tube((side * 1.5, -16.5 + dip, 2.2), (side * 10, -16 + dip, 1.8)), Leaf, contact: 1);
        fig.Part(Ellipse(0, -19.5 + dip, 3.2), Wood, light: 0.15, contact: 1);
    }
}
