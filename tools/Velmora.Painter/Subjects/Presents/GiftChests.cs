namespace Velmora.Painter.Subjects.Presents;

/// <summary>
/// Chests that players may open every three hours, with one look for each season. They are small on their shelf; the
/// chosen chest is drawn anew at double size, so that its lines stay one pixel wide.
/// </summary>
sealed class GiftChests : ISubjects
{
    /// <summary>The height at which lid and body meet.</summary>
    const double Seam = -20;

    /// <param name="Ornament">Paints the ornament in front of the lock.</param>
    /// <param name="Crest">Paints decorations on the lid or at its sides.</param>
    /// <param name="IsStriped">Whether the wood has painted stripes instead of planks.</param>
    sealed record Look(
        Ramp Wood,
        Ramp Metal,
        Ramp Lining,
        Action<Figure> Ornament,
        Action<Figure, double> Crest,
        bool IsStriped = false
    );

    static readonly Dictionary<string, Look> looks = new()
    {
        ["plain"] = new(Wood, Gold, Berry, PaintLock, static (_, _) => { }),
        ["halloween"] = new(Plum, Ember, Violet, PaintPumpkin, PaintWings),
        ["christmas"] = new(Berry, Gold, Leaf, PaintBow, PaintSnow),
        ["carnaval"] = new(Berry, Gold, Sky, PaintMask, PaintFeathers, IsStriped: true),
    };

    /// <param name="Up">How far the lid has risen.</param>
    sealed record Pose(double Up = 0, bool IsOpen = false, double Wide = 1, double Tall = 1);

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["shut"] = new(),
        ["low"] = new(Wide: 1.05, Tall: 0.92),
        ["tall"] = new(Wide: 0.95, Tall: 1.08),
        ["ajar"] = new(Up: 5, Wide: 0.96, Tall: 1.05),
        ["burst"] = new(IsOpen: true, Wide: 0.96, Tall: 1.08),
        ["settle"] = new(IsOpen: true, Wide: 1.03, Tall: 0.95),
        ["open"] = new(IsOpen: true),
    };

    public void AddTo(Album album)
    {
        foreach (var (season, look) in looks)
        {
            album.Add($"gift_chest_{season}/shelf", () => Draw(look, poses["shut"], 1));
            album.Add($"gift_chest_{season}/shelf-open", () => Draw(look, poses["open"], 1));
            foreach (var (name, pose) in poses)
                album.Add($"gift_chest_{season}/{name}", () => Draw(look, pose, 2));
            album.Add($"gift_chest_{season}/icon", () => Draw(look, poses["shut"], 0.58));
        }
    }

    public static Picture Plain(double scale) => Draw(looks["plain"], poses["open"], scale);

    static Picture Draw(Look look, Pose pose, double scale)
    {
        var (width, height) = ((int)(88 * scale), (int)(72 * scale));
        var feet = (X: width / 2.0, Y: 66 * scale);
        var fig = new Figure(width, height, scale, feet, pose.Wide, pose.Tall);
        if (pose.IsOpen)
        {
            look.Crest(fig, -10);
            PaintInside(fig, look);
        }
        PaintBody(fig, look);
        if (pose.IsOpen)
        {
            PaintBand(fig, look, Seam + 1);
            fig.Dy = 6;
            look.Ornament(fig);
            return fig.Image().At(feet.X, feet.Y);
        }
        if (pose.Up > 0)
            fig.Fill(Box(-21, Seam - pose.Up, 21, Seam + 2), Gold, Shine);
        fig.Dy = -pose.Up;
        PaintLid(fig, look);
        look.Crest(fig, 0);
        PaintBand(fig, look, Seam);
        look.Ornament(fig);
        return fig.Image().At(feet.X, feet.Y);
    }

    static void PaintBody(Figure fig, Look look)
    {
        // feet
        foreach (var x in new[] { -20, 20 })
            fig.Part(Ellipse(x, -1.6, 4, 2.2), look.Metal, light: -0.2);
        var body = fig.Part(Box(-22, Seam, 22, -2, 1.4), look.Wood, smooth: 0);
        PaintBoards(fig, look, body, Seam + 1);
        // bands
        foreach (var x in new[] { -15, 15 })
        {
            fig.Part(Box(x - 3, Seam, x + 3, -2, 0.8), look.Metal, glossy: true);
            fig.Fill(Ellipse(x, -5.6, 1), look.Metal, Shine);
        }
        // corners
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 24, -8.4), (side * 24, -1), (side * 16.4, -1)], 0.8),
                look.Metal,
                glossy: true,
                light: side < 0 ? 0.1 : -0.1
            );
    }

    static void PaintBoards(Figure fig, Look look, Area area, double top)
    {
        if (look.IsStriped)
            fig.Tint(area & fig.Mask((x, _) => Mod(x + 2, 8) < 4), Cream);
        else
            fig.Planks(area, top, 6, horizontal: true);
    }

    static void PaintLid(Figure fig, Look look)
    {
        var lid = fig.Part(
            Union(Within(Ellipse(0, Seam + 1, 24.5, 17, 2.8), Above(Seam + 1)), Box(-24, Seam - 4, 24, Seam + 1, 1)),
            look.Wood,
            smooth: 0,
            light: 0.08
        );
        PaintBoards(fig, look, lid, Seam - 17);
        foreach (var x in new[] { -15, 15 })
            fig.Part(Box(x - 3, Seam - 16.4, x + 3, Seam, 1.6), look.Metal, glossy: true, light: 0.1);
    }

    static void PaintBand(Figure fig, Look look, double y) =>
        fig.Part(Box(-25, y - 1.6, 25, y + 1.8, 0.7), look.Metal, glossy: true, contact: 1);

    /// <summary>Paints the open chest: the lid at the back, lined with cloth, and the content in front of it.</summary>
    static void PaintInside(Figure fig, Look look)
    {
        var shell = Union(Within(Ellipse(0, Seam, 24, 27, 2.4), Above(Seam)), Box(-24, Seam - 6, 24, Seam, 1));
        fig.Part(shell, look.Wood, flat: Shade);
        fig.Part(Within(Ellipse(0, Seam + 1, 22.6, 25, 2.4), Above(Seam + 1)), look.Metal, glossy: true);
        fig.Part(Within(Ellipse(0, Seam + 1, 19, 21, 2.3), Above(Seam + 1)), look.Lining, flat: Shade);
        fig.Fill(Within(Ellipse(0, Seam + 2, 17.4, 14, 2.2), Above(Seam + 1)), look.Lining, Base);
        // buttons in the lining, coins, gems
        foreach (var (x, y) in new[] { (-10, -11), (0, -14), (10, -11) })
            fig.Fill(Ellipse(x, Seam + y, 0.9), look.Metal, Light);
        foreach (var (x, y) in new[] { (-15, -2), (-9, -4), (9, -4), (15, -2), (-4, -3), (4, -3), (0, -5) })
            fig.Part(Ellipse(x, Seam + y, 4.4, 3), Gold, glossy: true, clip: Above(Seam + 1));
        foreach (var (x, y, ramp) in new[] { (-12, -6, Berry), (-1, -8, Violet), (11, -6, Sky) })
            fig.Part(
                Polygon(
                    [
                        (x - 3.4, Seam + y - 1),
                        (x - 1.8, Seam + y - 3),
                        (x + 1.8, Seam + y - 3),
                        (x + 3.4, Seam + y - 1),
                        (x, Seam + y + 4),
                    ],
                    0.8
                ),
                ramp,
                glossy: true
            );
    }

    // ---- what distinguishes the seasons

    static void PaintLock(Figure fig)
    {
        fig.Part(Ellipse(0, Seam + 3, 6.4, 7, 2.5), Gold, glossy: true, contact: 1);
        fig.Fill(Ellipse(0, Seam + 1.6, 1.7), Gold, Line);
        fig.Fill(Polygon([(-0.8, Seam + 2), (0.8, Seam + 2), (1.6, Seam + 6), (-1.6, Seam + 6)]), Gold, Line);
    }

    static void PaintPumpkin(Figure fig)
    {
        // stalk, three ribs, face
        fig.Part(Tube((0, Seam - 3, 1.5), (1.6, Seam - 7, 1.2)), Leaf);
        foreach (var (x, wide) in new[] { (-5.4, 4.0), (5.4, 4.0), (0, 5.0) })
            fig.Part(Ellipse(x, Seam + 3.4, wide, 6.6), Ember, glossy: true);
        foreach (var side in Sides)
            fig.Fill(Polygon([(side * 5, Seam + 3.4), (side * 3.4, Seam), (side * 1.6, Seam + 3.4)]), Gold, Light);
        fig.Fill(Polygon([(-5, Seam + 5), (5, Seam + 5), (3, Seam + 8), (-3, Seam + 8)]), Gold, Light);
        fig.Fill(Box(-0.8, Seam + 5, 0.8, Seam + 6.4), Ember, Shade);
    }

    static void PaintWings(Figure fig, double up)
    {
        foreach (var side in Sides)
        {
            (double X, double Y)[] edge =
            [
                (22, -16),
                (28, -36),
                (40, -31),
                (38, -19),
                (35, -22),
                (32.4, -14),
                (29.6, -18),
                (26.6, -11),
                (24, -14),
            ];
            fig.Part(Polygon([.. edge.Select(point => (side * point.X, point.Y + up / 6))], 0.6), Violet, flat: Base);
            // the bones of the wing
            foreach (var (x, y) in new[] { (38.0, -20.0), (32.4, -15.0), (26.8, -12.0) })
                fig.Stroke([(side * 28, -35 + up / 6), (side * x, y + up / 6)], Violet, Shade, 0.5, fig.Last);
        }
    }

    static void PaintBow(Figure fig)
    {
        foreach (var side in Sides)
        {
            // end and loop of the ribbon
            fig.Part(
                Polygon([(side * 1, Seam + 3), (side * 9, Seam + 9), (side * 4.6, Seam + 11)], 0.8),
                Gold,
                light: -0.1
            );
            fig.Part(Ellipse(side * 6.4, Seam + 0.6, 5.6, 4, turn: side * 12), Gold, glossy: true);
            fig.Fill(Ellipse(side * 6.4, Seam + 1, 2, 1.3), Gold, Line);
        }
        fig.Part(Ellipse(0, Seam + 1, 3), Gold, glossy: true, contact: 1);
    }

    static void PaintSnow(Figure fig, double up)
    {
        var top = Seam - 15 + up;
        fig.Part(
            Union(
                Ellipse(-17, top + 3, 7, 4),
                Ellipse(-8, top, 9, 4.6),
                Ellipse(4, top - 0.6, 11, 4.4),
                Ellipse(16, top + 2.6, 8, 4.4),
                Ellipse(-12, top + 5, 3, 3),
                Ellipse(9, top + 4, 3.4, 3)
            ),
            Steel,
            glossy: true,
            light: 0.9
        );
        if (up != 0)
            return;
        // holly
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 5.4, top - 4, 4.8, 2.8, turn: side * -14), Leaf, glossy: true);
        fig.Part(Ellipse(0, top - 4, 2.6), Berry, glossy: true);
    }

    static void PaintMask(Figure fig)
    {
        fig.Part(Union(Ellipse(-5, Seam + 3, 5.8, 5), Ellipse(5, Seam + 3, 5.8, 5)), Violet, glossy: true, contact: 1);
        foreach (var side in Sides)
            fig.Fill(Ellipse(side * 4.8, Seam + 3.6, 2.4, 1.7), Ink, Line);
        fig.Part(Ellipse(0, Seam - 1.4, 2.2), Gold, glossy: true);
    }

    static void PaintFeathers(Figure fig, double up)
    {
        Ramp[] ramps = [Violet, Sky, Leaf, Gold, Petal, Sky, Violet];
        foreach (var i in new[] { 0, 6, 1, 5, 2, 4, 3 })
        {
            var lean = (i - 3) * 15;
            var (x, y) = ((i - 3) * 5.4, Seam - 22 + up + Abs(i - 3) * 1.3);
            fig.Part(Ellipse(x, y, 3.4, 8, turn: lean), ramps[i], glossy: true);
            fig.Fill(Ellipse(x + (i - 3) * 0.9, y - 3.4, 1.1, 1.5), Gold, Light);
        }
    }
}
