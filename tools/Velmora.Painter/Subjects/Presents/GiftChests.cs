namespace Velmora.Painter.Subjects.Presents;

/// <summary>
/// Chests that players may open every three hours, with one look for each season. They are small on their shelf; the
/// chosen chest is drawn anew at double size, so that its lines stay one pixel wide.
/// </summary>
sealed class GiftChests : ISubjects
{
    /// <summary>The height at which lid and body meet.</summary>
    internal const double Joint = -20;

    /// <param name="Ornament">Paints the ornament in front of the lock.</param>
    /// <param name="Crest">
    /// Paints decorations on the lid or at its sides, so many pixels lower than on a shut chest. An open lid is higher.
    /// </param>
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
        ["plain"] = new(Wood, Gold, Berry, ChestOrnaments.PaintLock, static (_, _) => { }),
        ["halloween"] = new(Plum, Ember, Violet, ChestOrnaments.PaintPumpkin, ChestOrnaments.PaintWings),
        ["christmas"] = new(Berry, Gold, Leaf, ChestOrnaments.PaintBow, ChestOrnaments.PaintSnow),
        ["carnaval"] = new(Berry, Gold, Sky, ChestOrnaments.PaintMask, ChestOrnaments.PaintFeathers, IsStriped: true),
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
            PaintBand(fig, look, Joint + 1);
            fig.Dy = 6;
            look.Ornament(fig);
            return fig.Image().At(feet.X, feet.Y);
        }
        if (pose.Up > 0)
            fig.Fill(Box(-21, Joint - pose.Up, 21, Joint + 2), Gold, Shine);
        fig.Dy = -pose.Up;
        PaintLid(fig, look);
        look.Crest(fig, 0);
        PaintBand(fig, look, Joint);
        look.Ornament(fig);
        return fig.Image().At(feet.X, feet.Y);
    }

    static void PaintBody(Figure fig, Look look)
    {
        // feet
        foreach (var x in new[] { -20, 20 })
            fig.Part(Ellipse(x, -1.6, 4, 2.2), look.Metal, light: -0.2);
        var body = fig.Part(Box(-22, Joint, 22, -2, 1.4), look.Wood, smooth: 0);
        PaintBoards(fig, look, body, Joint + 1);
        // bands
        foreach (var x in new[] { -15, 15 })
        {
            fig.Part(Box(x - 3, Joint, x + 3, -2, 0.8), look.Metal, glossy: true);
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
            Union(
                Within(Ellipse(0, Joint + 1, 24.5, 17, 2.8), Above(Joint + 1)),
                Box(-24, Joint - 4, 24, Joint + 1, 1)
            ),
            look.Wood,
            smooth: 0,
            light: 0.08
        );
        PaintBoards(fig, look, lid, Joint - 17);
        foreach (var x in new[] { -15, 15 })
            fig.Part(Box(x - 3, Joint - 16.4, x + 3, Joint, 1.6), look.Metal, glossy: true, light: 0.1);
    }

    static void PaintBand(Figure fig, Look look, double y) =>
        fig.Part(Box(-25, y - 1.6, 25, y + 1.8, 0.7), look.Metal, glossy: true, contact: 1);

    /// <summary>Paints the open chest: the lid at the back, lined with cloth, and the content in front of it.</summary>
    static void PaintInside(Figure fig, Look look)
    {
        var shell = Union(Within(Ellipse(0, Joint, 24, 27, 2.4), Above(Joint)), Box(-24, Joint - 6, 24, Joint, 1));
        fig.Part(shell, look.Wood, flat: Shade);
        fig.Part(Within(Ellipse(0, Joint + 1, 22.6, 25, 2.4), Above(Joint + 1)), look.Metal, glossy: true);
        fig.Part(Within(Ellipse(0, Joint + 1, 19, 21, 2.3), Above(Joint + 1)), look.Lining, flat: Shade);
        fig.Fill(Within(Ellipse(0, Joint + 2, 17.4, 14, 2.2), Above(Joint + 1)), look.Lining, Base);
        // buttons in the lining, coins, gems
        foreach (var (x, y) in new[] { (-10, -11), (0, -14), (10, -11) })
            fig.Fill(Ellipse(x, Joint + y, 0.9), look.Metal, Light);
        foreach (var (x, y) in new[] { (-15, -2), (-9, -4), (9, -4), (15, -2), (-4, -3), (4, -3), (0, -5) })
            fig.Part(Ellipse(x, Joint + y, 4.4, 3), Gold, glossy: true, clip: Above(Joint + 1));
        foreach (var (x, y, ramp) in new[] { (-12, -6, Berry), (-1, -8, Violet), (11, -6, Sky) })
            fig.Part(
                Polygon(
                    [
                        (x - 3.4, Joint + y - 1),
                        (x - 1.8, Joint + y - 3),
                        (x + 1.8, Joint + y - 3),
                        (x + 3.4, Joint + y - 1),
                        (x, Joint + y + 4),
                    ],
                    0.8
                ),
                ramp,
                glossy: true
            );
    }
}
