namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// A huge mother bat that hangs from the roof, wrapped in her wings, with a nightcap that stays on upside down.
/// </summary>
sealed class MotherBat : ISubjects
{
    public void AddTo(Album album) =>
        album.Add("mother_bat", name => Gloom.Darken(Draw(name == "out"), []), "in", "out");

    static Picture Draw(bool hasBreathedOut)
    {
        var fig = Standing(232, 300, 292);
        // the branch, with two young bats
        fig.Part(Tube((-84, -268, 9), (-20, -276, 8), (40, -272, 8), (88, -280, 10)), Wood);
        foreach (var (x, y, length) in new[] { (-66, -262, 30), (66, -266, 26) })
            PaintYoung(fig, x, y, length);
        foreach (var side in Sides)
            fig.Part(Tube((side * 12, -232, 5), (side * 14, -270, 4)), Plum);
        var body = fig.Part(Ellipse(0, -178, 34, 62, 2.2), Plum);
        fig.Blocks(body, (x, y) => Textures.Scale(x, y, 10, 9), joint: null);
        PaintWings(fig, hasBreathedOut ? 48 : 52);
        PaintHead(fig, hasBreathedOut ? 3 : -2);
        return fig.Image();
    }

    /// <param name="wide">How far each wing reaches to its side.</param>
    static void PaintWings(Figure fig, double wide)
    {
        foreach (var side in Sides)
            fig.Part(
                Polygon(
                    [
                        (side * 6, -238),
                        (side * wide, -222),
                        (side * (wide + 12), -170),
                        (side * wide, -122),
                        (side * 20, -112),
                        (side * 2, -132),
                    ],
                    8
                ),
                Violet,
                light: side < 0 ? 0 : -0.14,
                contact: 1
            );
        foreach (var side in Sides)
        foreach (var (from, to) in new[] { (14, 16), (28, 36), (42, 52) })
            fig.Stroke([(side * from, -228), (side * to, -170), (side * from, -124)], Violet, Line, 0.7, fig.Surfaces);
    }

    /// <summary>Paints the head upside down: the ears are below, and the mouth is above the eyes.</summary>
    /// <param name="sway">How far the nightcap's tip has swung to the right, because she breathes.</param>
    static void PaintHead(Figure fig, double sway)
    {
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 10, -66), (side * 40, -84), (side * 46, -34)], 4),
                Plum,
                patches: [(Polygon([(side * 22, -68), (side * 37, -76), (side * 41, -48)]), Petal)]
            );
        var head = fig.Part(Ellipse(0, -92, 40, 32, 2.3), Plum, light: 0.1, contact: 2);
        // the pale mask around eyes and mouth
        fig.Fill(Ellipse(0, -102, 22, 14, 2.2), Plum, Light, head);
        foreach (var side in Sides)
        {
            fig.Fill(Arc(side * 20, -84, 9, 6, 195, 345, 1.2), Ink, Line);
            fig.Fill(Ellipse(side * 29, -98, 5, 3), Petal, Base, head);
            fig.Stamp(side * 6 - 1, -116, ["WW", "WW", "W."], flip: side < 0);
        }
        fig.Fill(Arc(0, -104, 9, 6, 200, 340, 1), Ink, Line);
        fig.Fill(Ellipse(0, -98, 4, 2.6), Ink, Line);
        // the nightcap
        var cap = fig.Part(Polygon([(-25, -70), (25, -70), (10 + sway, -30), (4 + sway, -28)], 3), Berry, contact: 1);
        fig.Shade(cap & fig.Mask((x, y) => Mod(y + x * 0.3, 12) < 4), Light);
        fig.Part(Tube((-25, -70, 4.4), (0, -66, 4.6), (25, -70, 4.4)), Cream, contact: 1);
        fig.Part(Ellipse(7 + sway, -24, 6), Cream);
    }

    static void PaintYoung(Figure fig, double x, double y, double length)
    {
        foreach (var side in Sides)
            fig.Part(
                Polygon(
                    [(x + side * 3, y + length + 8), (x + side * 9, y + length + 20), (x + side * 10, y + length + 4)],
                    1
                ),
                Plum
            );
        fig.Part(Ellipse(x, y + length + 2, 11, 9.4, 2.2), Plum, light: 0.1);
        fig.Part(
            Polygon(
                [
                    (x - 7, y - 4),
                    (x + 7, y - 4),
                    (x + 12, y + 14),
                    (x + 7, y + length - 4),
                    (x - 7, y + length - 4),
                    (x - 12, y + 14),
                ],
                4
            ),
            Violet,
            contact: 1
        );
        fig.Stroke([(x, y), (x, y + length - 6)], Violet, Line, 0.7);
        fig.Stamp(x - 6, y + length + 3, [".KK.....KK.", "K..K...K..K"], new() { ['K'] = (Ink, Line) });
    }
}
