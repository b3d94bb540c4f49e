namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>An enemy: the ghost of a forgotten nightcap. The game lets it fade.</summary>
sealed class NightcapGhost : ISubjects
{
    enum Mood
    {
        Calm,
        Puffed,
        Boo,
        Hurt,
    }

    /// <summary>The ghost's shape: height of its middle above the ground, half its width and half its height.</summary>
    readonly record struct Pose(double Height, double Wide, double High, Mood Mood = Mood.Calm, double Drift = 0);

    static readonly Dictionary<string, Pose> poses = new()
    {
        ["rest"] = new(24, 13, 14),
        ["sway"] = new(25, 13, 14, Drift: 1.5),
        ["rise"] = new(26, 12.6, 14.4),
        ["sink"] = new(25, 13, 14, Drift: -1.5),
        ["breathe"] = new(25, 15, 14, Mood.Puffed),
        ["puffed"] = new(26, 18, 15, Mood.Puffed),
        ["boo"] = new(27, 17, 17, Mood.Boo),
        ["boo-settle"] = new(26, 16, 16, Mood.Boo),
        ["hurt"] = new(22, 13, 12, Mood.Hurt),
    };

    const string PaleEnding = "-pale";

    /// <summary>Opacity of a pale ghost's linen, from 0 to 255.</summary>
    const byte LinenAlpha = 150;

    /// <summary>
    /// The ghosts' linen, by depth: cool on warm floors and warm on cool ones, because pale ghosts show little of it.
    /// </summary>
    static readonly Ramp[] linens = [FeltMint, Petal, FeltButter, Steel];

    static readonly Ramp[] caps = [Violet, Sky, Sky, Ember];

    static readonly string[] openEyes = [".KK...KK.", "KWWK.KWWK", "KWKK.KWKK", "KKKK.KKKK", ".KK...KK."];

    public void AddTo(Album album)
    {
        album.AddForEachDepth("nightcap_ghost", (pose, depth) => Draw(poses[pose], depth), [.. poses.Keys]);
        album.AddForEachDepth(
            "nightcap_ghost",
            (pose, depth) => DrawPale(poses[pose[..^PaleEnding.Length]], depth),
            [.. poses.Keys.Select(pose => pose + PaleEnding)]
        );
        album.AddForEachDepth("nightcap_ghost", (_, depth) => Dropped(depth), "cap");
        foreach (var (name, radius) in new[] { ("mist-small", 3.4), ("mist", 5.4), ("mist-large", 7.6) })
            album.Add($"nightcap_ghost/{name}", () => Mist(radius));
    }

    /// <summary>The mist that the ghost breathes over everybody around it.</summary>
    static Picture Mist(double radius)
    {
        var fig = new Figure(20, 18);
        fig.Part(Ellipse(10, 9, radius, radius * 0.8), Violet, light: 0.1);
        fig.Shade(fig.Drawn & ~fig.Surfaces, Shade);
        return fig.Image();
    }

    /// <summary>
    /// What can be seen of a ghost that has faded: thin linen with a line of light around it, and the whole face and
    /// cap.
    /// </summary>
    static Picture DrawPale(Pose pose, int depth)
    {
        var (whole, linen) = (Draw(pose, depth), Draw(pose, depth, isOnlyLinen: true));
        var rim = new Area(whole.Width, whole.Height, (x, y) => whole[x, y].A > 0).Beside();
        return new(
            whole.Width,
            whole.Height,
            (x, y) =>
                whole[x, y].A > 0 ? whole[x, y] with { A = whole[x, y] == linen[x, y] ? LinenAlpha : byte.MaxValue }
                : rim[x, y] ? Colour(Steel, Light)
                : Rgba.Clear
        )
        {
            Pivot = whole.Pivot,
        };
    }

    static Picture Draw(Pose pose, int depth, bool isOnlyLinen = false)
    {
        var fig = Build.Rest.Figure();
        var sheet = linens[depth];
        var y = -pose.Height;
        var (rx, ry) = (pose.Wide, pose.High);
        var drift = pose.Drift;
        if (pose.Mood != Mood.Puffed)
            // arms, which a ghost full of breath draws in
            foreach (var side in Sides)
            {
                var (x, hand) = pose.Mood == Mood.Boo ? (rx + 6, y - 8) : (rx + 4, y + 5 - side * drift);
                fig.Part(Tube((side * (rx - 3), y + 2, 3.6), (side * x, hand, 3)), sheet, light: 0.1);
            }
        var hem = Polygon(
            [
                (-rx, y),
                (rx, y),
                (rx * 0.96, y + ry * 0.9),
                (rx * 0.62 + drift, y + ry * 0.7),
                (rx * 0.3 + drift, y + ry * 1.05),
                (-rx * 0.05 + drift, y + ry * 0.76),
                (-rx * 0.4 + drift, y + ry * 1.12),
                (-rx * 0.9 + drift, y + ry * 1.3),
                (-rx * 1.25 + drift * 2, y + ry * 1.1),
            ],
            3
        );
        fig.Part(Union(Ellipse(0, y - 1, rx, ry, 2.2), hem), sheet, light: 0.12);
        if (isOnlyLinen)
            return fig.Image();
        PaintFace(fig, pose.Mood, sheet, y);
        PaintCap(fig, pose, caps[depth], y - ry - 1);
        return fig.Image();
    }

    static void PaintFace(Figure fig, Mood mood, Ramp sheet, double y)
    {
        switch (mood)
        {
            case Mood.Puffed:
                // full cheeks
                foreach (var side in Sides)
                {
                    fig.Part(Ellipse(3 + side * 12, y + 4, 6.6, 6), sheet, seam: Seam.Shade, light: 0.15);
                    fig.Fill(Ellipse(3 + side * 13, y + 5, 3, 2), sheet == Petal ? Berry : Petal, Base);
                }
                // narrow eyes over a pursed mouth
                fig.Stamp(-5, y - 5, ["KK....KK", "KKK..KKK", "........", "KK....KK", "KK....KK"]);
                fig.Stamp(1, y + 4, [".KK.", "KKKK", ".KK."]);
                break;
            case Mood.Boo:
                // wide eyes, and an open mouth with two teeth
                foreach (var x in new[] { -3.0, 9 })
                {
                    fig.Fill(Ellipse(x, y - 4, 3.4, 4.6), Ink, Line);
                    fig.Fill(Ellipse(x + 0.6, y - 3, 1.6, 2), Berry, Base);
                    fig.Stamp(x - 2, y - 7, ["WW"]);
                }
                fig.Fill(Ellipse(3, y + 7, 7, 6, 2.3), Ink, Line);
                fig.Fill(Ellipse(3, y + 10, 4.4, 2.4), Berry, Base);
                fig.Stamp(-2, y + 2, ["WW......WW"]);
                break;
            case Mood.Hurt:
                fig.Stamp(-4, y - 4, ["KK....KK", "..K..K..", "KK....KK"]);
                fig.Stamp(0, y + 2, [".KK.", "K..K"]);
                break;
            default:
                fig.Stamp(-4, y - 5, openEyes);
                fig.Stamp(0, y + 2, ["KKK", ".K."]);
                foreach (var x in new[] { -7, 7 })
                    fig.Stamp(x, y + 1, ["pp"]);
                break;
        }
    }

    /// <summary>The empty nightcap that a beaten ghost leaves behind.</summary>
    static Picture Dropped(int depth)
    {
        var fig = Build.Rest.Figure();
        PaintCap(fig, poses["rest"], caps[depth], -10);
        return fig.Image();
    }

    /// <param name="y">The y of the cap's rim, just above the head.</param>
    static void PaintCap(Figure fig, Pose pose, Ramp ramp, double y)
    {
        var rx = pose.Wide;
        var swing = pose.Drift;
        var cap = fig.Part(
            Tube((-1, y + 5, rx * 0.72), (-6, y - 4, 5.4), (-14, y - 6 - swing, 3.2), (-18, y + 1 - swing, 2)),
            ramp,
            clip: Above(y + 7)
        );
        // stripes, rim, bobble
        fig.Shade(cap & fig.Mask((i, j) => Mod(i + j * 0.4 + 4, 8) < 2.4), Light);
        fig.Part(Tube((-rx * 0.74, y + 7, 2.4), (rx * 0.7, y + 7, 2.4)), Cream, contact: 1);
        fig.Part(Ellipse(-19, y + 4 - swing, 3), Cream);
    }
}
