namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// More huge creatures that fill a whole cave: a toad, a bat and a dragon. The second picture breathes out.
/// </summary>
sealed class CaveSleepers : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("moss_toad", name => Gloom.Falls(MossToad(name == "out"), [Gold]), "in", "out");
        album.Add("mother_bat", name => Gloom.Falls(MotherBat(name == "out"), []), "in", "out");
        album.Add("ember_dragon", name => EmberDragon(name == "out"), "in", "out");
    }

    // ---- forest

    /// <summary>A sleeping toad that is overgrown with moss and mushrooms.</summary>
    static Picture MossToad(bool isOut)
    {
        var fig = Standing(232, 176, 168);
        var sink = isOut ? 2 : 0;
        foreach (var side in Sides)
        {
            fig.Blocks(
                fig.Part(Ellipse(side * 72, -32, 32, 30, 2.3), Pine),
                (x, y) => Textures.Scale(x, y - x * x / 300, 17, 13),
                joint: null
            );
            fig.Part(Union(Ellipse(side * 78, -7, 26, 8), Ellipse(side * 98, -6, 9, 6)), Pine, contact: 1);
        }
        var body = fig.Part(Ellipse(0, -62 + sink, 82, 56, 2.4), Pine, contact: 2);
        fig.Blocks(body, (x, y) => Textures.Scale(x, y - sink - x * x / 300, 21, 15), joint: null);
        foreach (var (x, y, size) in new[] { (-58, -92, 6.0), (-68, -70, 5), (60, -90, 6), (70, -68, 5), (52, -74, 4) })
            fig.Part(Ellipse(x, y + sink, size, size * 0.8), Pine, seam: Seam.Shade, light: 0.2, clip: body);
        // the throat, filled with air
        var throat = isOut ? (Wide: 46.0, High: 20.0) : (Wide: 56, High: 27);
        fig.Part(Ellipse(0, -32, throat.Wide, throat.High, 2.2), Meadow, contact: 2);
        fig.Blocks(fig.Last, (x, y) => Floor((y + x * x / 180) / 9), joint: Shade);
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 40, -106 + sink, 21, 18, 2.2), Pine, contact: 2);
            fig.Fill(Arc(side * 40, -108 + sink, 14, 9, 12, 168, 1.3), Pine, Line);
            fig.Fill(Ellipse(side * 58, -70 + sink, 8, 4.4), Petal, Shade, body);
            fig.Stamp(side * 7 - 1, -88 + sink, ["KK", "KK"], new() { ['K'] = (Pine, Line) });
            fig.Part(Union([.. Evenly(22, 50, 3).Select(x => Ellipse(side * x, -4, 7, 5))]), Pine, contact: 1);
        }
        fig.Fill(Arc(0, -92 + sink, 58, 26, 28, 152, 1.4), Pine, Line);
        // plants on the toad's head
        fig.PaintLeaves([(-22, -114 + sink, 24, 8), (20, -114 + sink, 26, 8), (0, -118 + sink, 24, 9)], seed: 6);
        foreach (var (x, high, wide) in new[] { (-8, 26.0, 11.0), (10, 17, 8), (-22, 12, 6) })
        {
            fig.Part(Tube((x, -118 + sink, wide * 0.3), (x, -118 - high + sink, wide * 0.26)), Cream);
            fig.Part(
                Ellipse(x, -118 - high + sink, wide, wide * 0.8),
                Berry,
                clip: Above(-115 - high + sink),
                glossy: true,
                contact: 1
            );
            fig.Stamp(x - wide * 0.4, -122 - high + sink, ["WW", "WW"]);
        }
        if (isOut)
            fig.Stamp(16, -97, [".WWW.", "W...W", "W...W", "W...W", ".WWW."], new() { ['W'] = (Water, Shine) });
        return fig.Image();
    }

    // ---- mushrooms

    /// <summary>
    /// A huge mother bat that hangs from the roof, wrapped in her wings, with a nightcap that stays on upside down.
    /// </summary>
    static Picture MotherBat(bool isOut)
    {
        var fig = Standing(232, 300, 292);
        var wide = isOut ? 48.0 : 52;
        fig.Part(Tube((-84, -268, 9), (-20, -276, 8), (40, -272, 8), (88, -280, 10)), Wood);
        foreach (var (x, y, length) in new[] { (-66, -262, 30), (66, -266, 26) })
            PaintYoung(fig, x, y, length);
        foreach (var side in Sides)
            fig.Part(Tube((side * 12, -232, 5), (side * 14, -270, 4)), Plum);
        var body = fig.Part(Ellipse(0, -178, 34, 62, 2.2), Plum);
        fig.Blocks(body, (x, y) => Textures.Scale(x, y, 10, 9), joint: null);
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
        // the head is upside down: the ears are below, and the mouth is above the eyes
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 10, -66), (side * 40, -84), (side * 46, -34)], 4),
                Plum,
                patches: [(Polygon([(side * 22, -68), (side * 37, -76), (side * 41, -48)]), Petal)]
            );
        var head = fig.Part(Ellipse(0, -92, 40, 32, 2.3), Plum, light: 0.1, contact: 2);
        fig.Fill(Ellipse(0, -102, 22, 14, 2.2), Plum, Light, head);
        foreach (var side in Sides)
        {
            fig.Fill(Arc(side * 20, -84, 9, 6, 195, 345, 1.2), Ink, Line);
            fig.Fill(Ellipse(side * 29, -98, 5, 3), Petal, Base, head);
            fig.Stamp(side * 6 - 1, -116, ["WW", "WW", "W."], flip: side < 0);
        }
        fig.Fill(Arc(0, -104, 9, 6, 200, 340, 1), Ink, Line);
        fig.Fill(Ellipse(0, -98, 4, 2.6), Ink, Line);
        var sway = isOut ? 3 : -2;
        var cap = fig.Part(Polygon([(-25, -70), (25, -70), (10 + sway, -30), (4 + sway, -28)], 3), Berry, contact: 1);
        fig.Shade(cap & fig.Mask((x, y) => Mod(y + x * 0.3, 12) < 4), Light);
        fig.Part(Tube((-25, -70, 4.4), (0, -66, 4.6), (25, -70, 4.4)), Cream, contact: 1);
        fig.Part(Ellipse(7 + sway, -24, 6), Cream);
        return fig.Image();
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

    // ---- fire

    /// <summary>A dragon, curled up on its small treasure.</summary>
    static Picture EmberDragon(bool isOut)
    {
        var fig = Standing(232, 184, 176);
        var sink = isOut ? 2 : 0;
        PaintCoins(fig);
        fig.Dy = -14;
        // the back, with its spikes
        foreach (
            var (x, y, high) in new[]
            {
                (-62, -74, 14.0),
                (-42, -94, 17),
                (-16, -106, 19),
                (12, -106, 18),
                (38, -94, 15),
                (58, -74, 12),
            }
        )
            fig.Part(
                Polygon([(x - 8, y + 12 + sink), (x + x * 0.12, y - high + sink), (x + 8, y + 12 + sink)], 2),
                Ember,
                light: 0.1
            );
        var back = fig.Part(Ellipse(0, -54 + sink, 76, 50, 2.3), Ink, contact: 2);
        fig.Blocks(back, (x, y) => Textures.Scale(x, y - sink - x * x / 150, 14, 10), joint: null);
        // a wing like a blanket
        var wing = fig.Part(
            Polygon(
                [
                    (-6, -96 + sink),
                    (40, -92 + sink),
                    (78, -56 + sink),
                    (70, -30),
                    (52, -40),
                    (38, -24),
                    (20, -38),
                    (2, -26),
                    (-10, -50),
                ],
                4
            ),
            Ember,
            light: -0.16,
            contact: 2
        );
        foreach (var (x, y) in new[] { (70, -32), (38, -28), (4, -30) })
            fig.Stroke([(2, -90 + sink), (x, y)], Ember, Line, 0.9, wing);
        // the tail comes round to the head
        var tail = fig.Part(Tube((76, -40, 15), (70, -18, 13), (46, -11, 9), (24, -10, 5)), Ink, contact: 1);
        fig.Blocks(tail, (x, y) => Textures.Scale(y, -x, 12, 9), joint: null);
        fig.Part(Polygon([(4, -12), (26, -24), (22, -11), (28, 2)], 3), Ember, contact: 1);
        // the head on its paws
        foreach (var x in new[] { -62, -38 })
            fig.Part(Ellipse(x, -7, 13, 7), Ink, contact: 1);
        foreach (var (x, lean) in new[] { (-30, 12), (-50, 2) })
            fig.Part(Tube((x, -52, 5), (x + lean, -70, 3), (x + lean * 1.8, -80, 1)), Cream);
        fig.Part(Union(Ellipse(-46, -36, 30, 21, 2.3), Ellipse(-72, -26, 22, 13, 2.3)), Ink, light: 0.12, contact: 3);
        fig.Fill(Arc(-48, -38, 9, 6, 10, 170, 1.3), Gold, Base);
        fig.Fill(Arc(-70, -30, 18, 10, 30, 120, 1), Ink, Line);
        fig.Stamp(-88, -31, ["ee", "ee"], new() { ['e'] = (Ember, Base) });
        fig.Fill(Ellipse(-44, -26, 5, 3), Ember, Base);
        if (isOut)
            foreach (var (x, y, size) in new[] { (-94, -42, 4.0), (-98, -54, 6), (-92, -70, 8) })
                fig.Fill(Ellipse(x, y, size, size * 0.8), Ink, Shine);
        return fig.Image();
    }

    /// <summary>Paints a low heap of single coins.</summary>
    static void PaintCoins(Figure fig)
    {
        const double half = 100;
        const double high = 15;
        var dice = new Dice(3);
        for (var row = -high; row < high; row += 4)
        {
            var reach = half * Sqrt(1 - row * row / (high * high));
            for (var x = -reach; x <= reach; x += 9)
                fig.Part(Ellipse(x + dice.Between(-2, 2), row - 12, 6, 3.6), Gold, glossy: true);
        }
    }
}
