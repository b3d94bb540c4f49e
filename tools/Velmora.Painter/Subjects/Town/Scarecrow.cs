namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// A scarecrow in the meadow. When the hero comes near, a wooden slime springs up behind it as a target.
/// </summary>
sealed class Scarecrow : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("scarecrow/scarecrow", Body);
        album.Add("scarecrow/straw", () => Places.Air.Bits(["443", "..2"], Straw));
        album.Add("scarecrow/straw-short", () => Places.Air.Bits(["43"], Straw));
        album.Add("scarecrow_sign/slime", () => Sign(Sky));
        album.Add("scarecrow_sign/friend", () => Sign(Petal));
    }

    static Figure Stand() => Standing(88, 84, 80);

    static Picture Body()
    {
        var fig = Stand();
        // the cross
        fig.Part(Tube((0, -2, 2), (0, -40, 2)), Wood);
        fig.Part(Tube((-24, -36, 1.8), (24, -36, 1.8)), Wood);
        // On both sides straw for a hand, then the sleeve with a patch on its elbow.
        foreach (var side in Sides)
        {
            foreach (var y in new[] { -40, -36, -32 })
                fig.Part(Tube((side * 20, -36, 1.2), (side * 27, y, 0.8)), Straw, seam: Seam.Shade);
            fig.Part(Tube((side * 6, -36, 4.4), (side * 20, -36, 4)), Berry, contact: 1);
            fig.Part(Ellipse(side * 12, -36, 2.6, 2.8), Gold, seam: Seam.Shade);
        }
        fig.Part(
            Polygon([(-9, -42), (9, -42), (11, -17), (5, -19), (0, -16), (-6, -19), (-11, -17)], 3),
            Berry,
            contact: 2
        );
        // a patch, and straw below the shirt
        fig.Part(Box(2, -30, 9, -23, 1), Sky, contact: 1);
        foreach (var (x, y) in new[] { (-6, -12), (-1, -11), (5, -12) })
            fig.Part(Tube((x * 0.9, -19, 1.2), (x, y, 0.8)), Straw, seam: Seam.Shade);
        PaintHead(fig);
        return fig.Image();
    }

    /// <summary>Paints the scarecrow's head: a sack under a straw hat.</summary>
    static void PaintHead(Figure fig)
    {
        fig.Part(Ellipse(0, -51, 11.4, 10, 2.3), Path, contact: 2);
        fig.Stamp(-6, -53, ["KK......KK", "KK......KK", "..........", "...o......", "..ooo.K.K.", "...K.K.K.."]);
        // brim, crown, ribbon
        fig.Part(Ellipse(0, -58, 17, 3.6, 2.3), Straw, contact: 2);
        fig.Part(
            Union(Ellipse(0, -64, 9, 6.4, 2.6), Tube((2, -67, 5), (6, -72, 2))),
            Straw,
            clip: Above(-59),
            contact: 1
        );
        fig.Part(Within(Box(-12, -62.6, 12, -59), Ellipse(0, -64, 10, 7, 2.6)), Leaf);
    }

    static Picture Sign(Ramp ramp)
    {
        var fig = Stand();
        // the steel spring, and the board with its face and leaves
        fig.Part(Tube((15, -34, 1), (25, -50, 1)), Steel);
        fig.Part(Union(Ellipse(28, -57, 10, 8), Box(18.4, -57, 37.6, -50, 2)), ramp, contact: 1);
        fig.Stamp(23, -58, ["KK....KK", "KK....KK", "...KK..."]);
        fig.Part(Union(Ellipse(25, -67, 3, 1.8, turn: 20), Ellipse(31, -67, 3, 1.8, turn: -20)), Leaf);
        return fig.Image();
    }
}
