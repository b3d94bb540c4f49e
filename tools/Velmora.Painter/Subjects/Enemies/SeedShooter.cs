namespace Velmora.Painter.Subjects.Enemies;

/// <summary>An enemy: a grim sunflower that spits seeds; its cheeks swell before the shot.</summary>
sealed class SeedShooter : ISubjects
{
    enum Moment
    {
        Waits,
        WindsUp,
        Spits,
    }

    /// <summary>The open eye of a creature of the forest.</summary>
    public static readonly string[] Eye = [".KK.", "KWWK", "KWKK", "KKiK", ".KK."];

    public void AddTo(Album album)
    {
        foreach (
            var (name, moment) in new[] { ("", Moment.Waits), ("-windup", Moment.WindsUp), ("-shot", Moment.Spits) }
        )
        {
            album.Add($"seed_shooter/down{name}", () => Down(moment));
            album.Add($"seed_shooter/side{name}", () => Side(moment));
            album.Add($"seed_shooter/up{name}", () => Up(moment));
        }
        foreach (var view in new[] { "down", "side", "up" })
            album.Add($"seed_shooter/{view}-dead", Dead);
    }

    /// <summary>Paints the two leaves on which the flower stands.</summary>
    static void PaintFoot(Figure fig, double spread)
    {
        foreach (var side in Sides)
        {
            fig.Part(
                Union(Ellipse(side * 8.5 * spread, -3.6, 6.6, 3, turn: -side * 22), Ellipse(side * 4, -2, 4, 2.4)),
                Leaf
            );
            fig.Fill(Tube((side * 4, -2.6, 0.4), (side * 11.5 * spread, -5, 0.4)), Leaf, Shade);
        }
        fig.Part(Ellipse(0, -2, 5, 2.6), Leaf, seam: Seam.Shade);
    }

    /// <summary>Paints pointed petals around a middle, in two rows, the back row darker.</summary>
    static void PaintPetals(Figure fig, double cx, double cy, double rx, double ry, double lean = 0)
    {
        const int count = 8;
        for (var row = 0; row < 2; row++)
        {
            var reach = row == 0 ? 1.06 : 1;
            var angles = Enumerable
                .Range(0, count)
                .Select(i => 360.0 * i / count - 67.5 + (row == 0 ? 180.0 / count : 0))
                .Order()
                .OrderBy(angle => Sin(Radians(angle)));
            foreach (var angle in angles)
            {
                var (x0, y0) = OnEllipse(cx, cy, rx * 0.62, ry * 0.62, angle);
                var (x1, y1) = OnEllipse(cx, cy, rx * reach, ry * reach, angle);
                fig.Part(
                    Tube(
                        (x0, y0, 2.4),
                        (x0 * 0.45 + x1 * 0.55 + lean * 0.4, y0 * 0.45 + y1 * 0.55, 3.3),
                        (x1 + lean, y1, 1.5)
                    ),
                    Gold,
                    seam: row == 0 ? Seam.Shade : Seam.Line,
                    light: row == 0 ? -0.5 : 0.12
                );
            }
        }
    }

    static Figure Stand(Moment moment, double headX, double headY, double stalk = 0)
    {
        var fig = Standing(64, 64, 56);
        PaintFoot(fig, moment == Moment.WindsUp ? 1.1 : 1);
        fig.Part(Tube((0, -2, 2.5), (headX * 0.4 - stalk, -8, 2.3), (headX - stalk, Min(-14, headY + 7.5), 2.4)), Leaf);
        return fig;
    }

    /// <summary>How low the head is. It ducks before a shot.</summary>
    static double HeadOf(Moment moment) =>
        moment switch
        {
            Moment.WindsUp => -19.5,
            Moment.Spits => -22.5,
            _ => -21.5,
        };

    static Picture Down(Moment moment)
    {
        var y = HeadOf(moment);
        var fig = Stand(moment, 0, y);
        var (rx, ry) = moment switch
        {
            Moment.WindsUp => (14.4, 13.4),
            Moment.Spits => (16.2, 15.2),
            _ => (15.4, 14.6),
        };
        PaintPetals(fig, 0, y, rx, ry);
        // the face
        fig.Part(Ellipse(0, y, 9.9, 9.3, 2.2), Wood, contact: 1);
        if (moment == Moment.WindsUp)
            PaintFullCheeks(fig, y);
        else
            PaintGrimFace(fig, y, spits: moment == Moment.Spits);
        return fig.Image();
    }

    /// <summary>Paints squeezed eyes over two full cheeks.</summary>
    static void PaintFullCheeks(Figure fig, double y)
    {
        fig.Stamp(-8, y - 3, ["KK..", "..KK", "KK.."]);
        fig.Stamp(4, y - 3, ["..KK", "KK..", "..KK"]);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 4.6, y + 5, 5, 4.4), Wood, seam: Seam.Shade, light: 0.2);
        fig.Part(Ellipse(0, y + 5.4, 2.4, 2.2), Wood, light: 0.25);
        fig.Fill(Ellipse(0, y + 5.4, 1, 0.9), Ink, Line);
        fig.Stamp(-9, y + 3, ["ppp"]);
        fig.Stamp(6, y + 3, ["ppp"]);
    }

    static void PaintGrimFace(Figure fig, double y, bool spits)
    {
        // eyes, brows, mouth, cheeks
        fig.Stamp(-8, y - 3, Eye);
        fig.Stamp(4, y - 3, Eye);
        fig.Stamp(-9, y - 5, ["KK...", ".KKK.", "...KK"]);
        fig.Stamp(4, y - 5, ["...KK", ".KKK.", "KK..."]);
        if (spits)
        {
            fig.Part(Ellipse(0, y + 6, 5.4, 4.8), Wood, light: 0.25);
            fig.Fill(Ellipse(0, y + 6.4, 3.6, 3.2), Ink, Line);
        }
        else
        {
            fig.Part(Ellipse(0, y + 5.2, 4.4, 3.5), Wood, light: 0.25);
            fig.Fill(Ellipse(0, y + 5.4, 2.3, 1.9), Ink, Line);
            fig.Stamp(-1, y + 5, ["cc"]);
        }
        fig.Stamp(-9, y + 2, ["pp"]);
        fig.Stamp(7, y + 2, ["pp"]);
    }

    /// <summary>The flower from behind, where green leaves hold the petals.</summary>
    static Picture Up(Moment moment)
    {
        var y = HeadOf(moment);
        var fig = Stand(moment, 0, y);
        var (rx, ry) = moment switch
        {
            Moment.WindsUp => (14.4, 13.4),
            Moment.Spits => (16.2, 15.6),
            _ => (15.4, 14.6),
        };
        PaintPetals(fig, 0, y, rx, ry);
        if (moment == Moment.Spits) // the mouth reaches over the rim
            fig.Part(Ellipse(0, y - 10, 4.6, 3.6), Wood, contact: 1);
        // green leaves hold the petals from behind
        foreach (var angle in new[] { -90, -18, 54, 126, 198 })
        {
            var (x, down) = OnEllipse(0, y, 6.6, 6.2, angle);
            fig.Part(Ellipse(x, down, 4.6, 3, turn: angle), Leaf, contact: angle > 0 ? 1 : 0);
        }
        fig.Part(Union(Ellipse(0, y + 0.6, 4.8, 4.6), Tube((0, y + 2, 2.5), (0, -8, 2.4))), Leaf, contact: 1);
        return fig.Image();
    }

    static Picture Side(Moment moment)
    {
        var (x, y) = moment switch
        {
            Moment.WindsUp => (-5, -20.0),
            Moment.Spits => (2, -21.5),
            _ => (-1, -21.5),
        };
        var fig = Stand(moment, x, -21.5, stalk: 1);
        PaintPetals(fig, x - 3.4, y, 8.8, 14.8, lean: moment == Moment.WindsUp ? -2.4 : -0.6);
        // the face
        fig.Part(Ellipse(x + 1.5, y, moment == Moment.WindsUp ? 8.6 * 1.1 : 8.6, 9.2, 2.2), Wood, contact: 1);
        // one cheek is full, so the eye is squeezed
        if (moment == Moment.WindsUp)
        {
            fig.Part(Ellipse(x + 7, y + 3.6, 5.6, 5.2), Wood, seam: Seam.Shade, light: 0.2);
            fig.Part(Ellipse(x + 12.6, y + 3.2, 2.2), Wood, light: 0.2);
            fig.Fill(Ellipse(x + 13.6, y + 3.2, 0.9, 0.8), Ink, Line);
            fig.Stamp(x + 1, y - 5, ["KK..", "..KK", "KK.."]);
            fig.Stamp(x + 5, y + 2, ["ppp", "pp."]);
            return fig.Image();
        }
        var (reach, lips, mouth) = moment == Moment.Spits ? (3.4, 5.0, 3.6) : (0, 4.4, 2.6);
        // The mouth is a spout, which reaches further when it spits.
        fig.Part(Tube((x + 6, y + 3.4, 4.6), (x + 11 + reach, y + 3.2, 3.5)), Wood, seam: Seam.Shade, light: 0.1);
        fig.Part(Ellipse(x + 12.6 + reach, y + 3.2, 2.4, lips), Wood, light: 0.3);
        fig.Fill(Ellipse(x + 13.2 + reach, y + 3.2, 1.2, mouth), Ink, Line);
        // eye, brow, cheek
        fig.Stamp(x + 3, y - 6, [".K.", "KWK", "KWK", "KKK", "KiK", ".K."]);
        fig.Stamp(x + 1, y - 8, ["KK...", ".KKKK"]);
        fig.Stamp(x + 2, y + 1, ["pp"]);
        return fig.Image();
    }

    /// <summary>The beaten sunflower, whose stalk has snapped; the flower lies on its side.</summary>
    static Picture Dead()
    {
        const double x = 7;
        const double y = -9.5;
        var fig = Standing(64, 64, 56);
        PaintFoot(fig, 1.2);
        // The stalk bends down to the flower.
        fig.Part(Tube((-4, -2, 2.4), (-8, -9, 2.2), (-4, -13, 2), (x, y, 2)), Leaf);
        PaintPetals(fig, x, y, 17.4, 9.6, lean: 1);
        fig.Part(Ellipse(x, y, 10.6, 6.2, 2.2), Wood, contact: 1);
        // crossed eyes and an open mouth
        foreach (var eye in new[] { x - 7, x + 3 })
            fig.Stamp(eye, y - 3, ["K.K", ".K.", "K.K"]);
        fig.Stamp(x - 2, y + 1, ["KKK", "KrK"]);
        return fig.Image();
    }
}
