namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>
/// An enemy: a frog in a gown. Her throat swells before she sings, and her song sends everybody who hears it to sleep.
/// </summary>
sealed class Singer : ISubjects
{
    const Ramp Skin = Meadow;
    const Ramp Gown = Violet;
    static readonly Inks line = new() { ['L'] = (Skin, Line) };

    public void AddTo(Album album)
    {
        album.Add("singer", Draw, "rest", "settle", "hop", "windup", "sing", "hurt");
        album.Add("singer/dead", Beaten);
    }

    static Picture Draw(string pose)
    {
        var fig = Standing(80, 80, 71);
        var lift = pose == "hop" ? -5 : 0;
        var head = -30 + lift + (pose is "windup" or "settle" ? 1 : 0) - (pose == "sing" ? 1 : 0);
        PaintGown(fig, lift, pose == "windup" ? 15 : 13.4);
        if (pose != "windup")
            PaintArms(fig, pose, lift);
        PaintHead(fig, head);
        if (pose == "windup")
        {
            PaintThroat(fig, head);
            PaintArms(fig, pose, lift);
        }
        else if (pose != "sing")
            // pearls
            foreach (var x in new[] { -7, -3.5, 0, 3.5, 7 })
                fig.Part(Ellipse(x, head + 10.4 - Abs(x) * 0.2, 1.6), Cream, flat: Light, seam: Seam.Shade);
        // eyes, mouth, cheeks
        foreach (var x in new[] { -10, 5 })
            PaintEye(fig, x, head - 11, pose);
        PaintMouth(fig, head, pose);
        foreach (var x in new[] { -13, 10 })
            fig.Stamp(x, head + 1, ["ppp", "ppp"]);
        PaintRose(fig, 13.4, head - 5);
        return fig.Image();
    }

    static void PaintGown(Figure fig, double lift, double half)
    {
        // feet
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 6, -1.6 + lift + (lift < 0 ? 1.6 : 0), 4.4, 2.2), Skin, light: -0.2);
        fig.Part(
            Polygon(
                [
                    (-4.6, -22 + lift),
                    (4.6, -22 + lift),
                    (7, -15 + lift),
                    (half, -4 + lift),
                    (half - 1.4, -1.6 + lift),
                    (6, -2.6 + lift),
                    (0, -1.4 + lift),
                    (-6, -2.6 + lift),
                    (-half + 1.4, -1.6 + lift),
                    (-half, -4 + lift),
                    (-7, -15 + lift),
                ],
                5
            ),
            Gown
        );
        // folds, a golden hem, and the frill at the shoulders
        foreach (var x in new[] { -8, -3, 3, 8 })
            fig.Fill(
                Tube((x * 0.55, -12 + lift, 0.4), (x, -4.4 + lift, 0.5)),
                Gown,
                Shade,
                fig.Mask(dot => dot.Step > Shade)
            );
        var hem = Tube(
            (-half + 1.6, -3.6 + lift, 0.8),
            (-6, -4.2 + lift, 0.8),
            (0, -3.2 + lift, 0.8),
            (6, -4.2 + lift, 0.8),
            (half - 1.6, -3.6 + lift, 0.8)
        );
        fig.Fill(hem, Gold, Base, fig.Mask(dot => dot.Step > Line && dot.Ramp == Gown));
        fig.Part(Ellipse(0, -17.4 + lift, 8.4, 5, 2.2), Gown, seam: Seam.Shade, light: 0.1);
    }

    /// <summary>
    /// Paints the arms: folded at rest, at the swollen throat before the song, and spread while she sings.
    /// </summary>
    static void PaintArms(Figure fig, string pose, double lift)
    {
        foreach (var side in Sides)
        {
            var arm = pose switch
            {
                "sing" => Tube((side * 7, -18, 2.2), (side * 13, -19, 2.1), (side * 17.4, -24, 2)),
                "hurt" => Tube((side * 7, -18, 2.2), (side * 14, -15, 2.1), (side * 17, -18, 2)),
                "windup" => Tube((side * 11, -17, 2.2), (side * 15.6, -13.4, 2.2), (side * 13, -9.6, 2.3)),
                _ => Tube(
                    (side * 8, -18 + lift, 2.2),
                    (side * 8.6, -13.4 + lift, 2.2),
                    (side * 2.4, -12.4 + lift, 2.3)
                ),
            };
            fig.Part(arm, Skin, contact: 1);
            if (pose == "sing")
                fig.Part(Ellipse(side * 18.4, -25.6, 3, 2.8), Skin);
        }
    }

    /// <summary>Paints the wide, flat head with an eye on each corner.</summary>
    static void PaintHead(Figure fig, double y)
    {
        fig.Part(
            Ellipse(0, y + 1, 14.6, 9, 2.35),
            Skin,
            patches: [(Ellipse(0, y + 10.4, 13, 7.2), FeltButter)],
            contact: 1
        );
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 7.4, y - 7.2, 5.2, 5), Skin);
        fig.Fill(Ellipse(0, y - 4, 6, 3), Skin, Base, fig.Mask(dot => dot.Step == Line && dot.Ramp == Skin));
    }

    static void PaintThroat(Figure fig, double y)
    {
        // the swollen throat shines
        fig.Part(Ellipse(0, y + 12, 13.4, 9.4, 2.1), Petal, glossy: true, contact: 1);
        fig.Fill(Ellipse(-5.6, y + 8, 2.8, 1.7, turn: -20), White, Line);
        fig.Fill(Arc(0, y + 12, 9.6, 6.4, 20, 80, 0.7), Petal, Shine);
    }

    /// <summary>Paints an eye with a painted lid, which is lowered while she sings.</summary>
    static void PaintEye(Figure fig, int x, double y, string pose)
    {
        switch (pose)
        {
            case "rest" or "settle" or "hop":
                fig.Stamp(x, y + 1, [".KKK.", "KWWKK", "KWKKK", "KKKiK", ".KKK."]);
                fig.Stamp(x, y, [".vvv.", "vvvvv"]);
                fig.Stamp(x < 0 ? x - 1 : x + 5, y + 1, ["l"], new() { ['l'] = (Violet, Line) });
                break;
            case "hurt":
                fig.Stamp(x, y + 2, x < 0 ? ["KK...", "..KK.", "KK..."] : ["...KK", ".KK..", "...KK"]);
                break;
            default:
                fig.Stamp(x, y + 1, [".VVV.", "VVVVV", "VVVVV", "KVVVK", ".KKK."]);
                break;
        }
    }

    static void PaintMouth(Figure fig, double head, string pose)
    {
        var y = head + 1;
        switch (pose)
        {
            case "sing":
                // the open mouth with her tongue and the edge of the lip
                fig.Part(Ellipse(0, y + 4.8, 7.6, 6.8, 2.2), Berry);
                fig.Fill(Ellipse(0, y + 4.8, 6.8, 6, 2.2), Berry, Line);
                fig.Fill(Within(Ellipse(0, y + 9, 5.2, 3.8), Ellipse(0, y + 5, 6.4, 5.6)), Berry, Base);
                fig.Fill(Ellipse(0, y + 7.4, 3, 1), Berry, Light);
                fig.Fill(Arc(0, y + 4.8, 6.8, 6, 195, 345, 0.7), Berry, Base);
                break;
            case "windup":
                fig.Stamp(-3, y + 1, [".bbbb.", "bBBBBb", ".bbbb."]);
                break;
            case "hurt":
                fig.Stamp(-5, y + 3, ["..LLLLLL..", "LL......LL"], line);
                break;
            default:
                fig.Stamp(
                    -8,
                    y + 1,
                    ["L..............L", ".LL..bbbbbb..LL.", "...LLLLLLLLLL...", ".....bbbbbb....."],
                    line
                );
                break;
        }
    }

    static void PaintRose(Figure fig, double x, double y)
    {
        // a leaf and the rose
        fig.Part(Ellipse(x + 1.6, y + 3, 2.4, 1.5, turn: 40), Leaf);
        fig.Part(Ellipse(x, y, 3.3, 3.1), Berry);
        fig.Stamp(Round(x) - 2, Round(y - 2), ["RR..", "R.BB", ".B..", "..B."]);
    }

    static Picture Beaten()
    {
        var fig = Standing(80, 80, 71);
        // the gown lies flat, with the legs stretched out
        fig.Part(Polygon([(-18, -9), (-4, -12), (10, -10), (16, -4), (14, -1), (-18, -1)], 4), Gown);
        fig.Fill(Tube((13, -2.2, 0.8), (15, -6, 0.8), (10, -9, 0.8)), Gold, Base);
        foreach (var leg in new[] { 0, 1 })
            fig.Part(Tube((14, -4 - leg * 4, 1.8), (20, -4 - leg * 6, 1.8), (22, -8 - leg * 6, 1.6)), Skin);
        // head, eyes, mouth, rose
        fig.Part(Ellipse(-14, -8, 11, 7.6, 2.2), Skin, patches: [(Ellipse(-14, 0, 10, 5), FeltButter)]);
        foreach (var x in new[] { -20, -8 })
        {
            fig.Part(Ellipse(x, -15, 4.4, 4.2), Skin);
            fig.Stamp(x - 2, -17, ["K..K", ".KK.", ".KK.", "K..K"]);
        }
        fig.Stamp(-18, -6, [".LLLLLL.", "L..bb..L", "...bb..."], line);
        fig.Part(Ellipse(-3.4, -13, 2.8, 2.6), Berry);
        return fig.Image();
    }
}
