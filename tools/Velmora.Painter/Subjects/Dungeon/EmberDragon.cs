namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A dragon, curled up on its small treasure.</summary>
sealed class EmberDragon : ISubjects
{
    public void AddTo(Album album) => album.Add("ember_dragon", name => Draw(name == "out"), "in", "out");

    static Picture Draw(bool isOut)
    {
        var fig = Standing(232, 184, 176);
        var sink = isOut ? 2 : 0;
        PaintCoins(fig);
        fig.Dy = -14;
        PaintBack(fig, sink);
        PaintWing(fig, sink);
        PaintTail(fig);
        PaintHead(fig);
        // smoke from the nostril
        if (isOut)
            foreach (var (x, y, size) in new[] { (-94, -42, 4.0), (-98, -54, 6), (-92, -70, 8) })
                fig.Fill(Ellipse(x, y, size, size * 0.8), Ink, Shine);
        return fig.Image();
    }

    /// <summary>Paints the scaly back with its spikes.</summary>
    static void PaintBack(Figure fig, int sink)
    {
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
    }

    /// <summary>Paints a wing, which covers the dragon like a blanket.</summary>
    static void PaintWing(Figure fig, int sink)
    {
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
    }

    /// <summary>Paints the tail, which comes round to the head.</summary>
    static void PaintTail(Figure fig)
    {
        var tail = fig.Part(Tube((76, -40, 15), (70, -18, 13), (46, -11, 9), (24, -10, 5)), Ink, contact: 1);
        fig.Blocks(tail, (x, y) => Textures.Scale(y, -x, 12, 9), joint: null);
        fig.Part(Polygon([(4, -12), (26, -24), (22, -11), (28, 2)], 3), Ember, contact: 1);
    }

    /// <summary>Paints the head, which lies on its paws.</summary>
    static void PaintHead(Figure fig)
    {
        foreach (var x in new[] { -62, -38 })
            fig.Part(Ellipse(x, -7, 13, 7), Ink, contact: 1);
        // horns
        foreach (var (x, lean) in new[] { (-30, 12), (-50, 2) })
            fig.Part(Tube((x, -52, 5), (x + lean, -70, 3), (x + lean * 1.8, -80, 1)), Cream);
        // the head: a closed eye, the mouth, a nostril, a glowing cheek
        fig.Part(Union(Ellipse(-46, -36, 30, 21, 2.3), Ellipse(-72, -26, 22, 13, 2.3)), Ink, light: 0.12, contact: 3);
        fig.Fill(Arc(-48, -38, 9, 6, 10, 170, 1.3), Gold, Base);
        fig.Fill(Arc(-70, -30, 18, 10, 30, 120, 1), Ink, Line);
        fig.Stamp(-88, -31, ["ee", "ee"], new() { ['e'] = (Ember, Base) });
        fig.Fill(Ellipse(-44, -26, 5, 3), Ember, Base);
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
