namespace Velmora.Painter.Subjects.Fair;

/// <summary>
/// The targets that spring out of hatches around the duellists: round slimes, which should be hit, and pointed
/// mushrooms, which shouldn't. They differ clearly in shape.
/// </summary>
sealed class Targets : ISubjects
{
    /// <summary>
    /// Poses of a target, and the share of it that is out of the hatch. When it springs up, it goes too far.
    /// </summary>
    static readonly (string Name, double Out)[] heights =
    [
        ("rise-1", 0.3),
        ("rise-2", 0.75),
        ("rise-3", 1.24),
        ("up", 1),
        ("up-low", 0.94),
        ("hide-1", 0.6),
        ("hide-2", 0.25),
    ];

    /// <summary>
    /// The y at which a risen target sits on its spring. The nearest one stands right before its duellist: any higher,
    /// and it would hide his face and his scarf.
    /// </summary>
    const double Rest = -6;

    public void AddTo(Album album)
    {
        foreach (
            var (sheet, rim, paint) in new (string, Ramp, Action<Figure, double, bool>)[]
            {
                ("target_slime", Leaf, PaintSlime),
                ("target_mushroom", Violet, PaintMushroom),
            }
        )
        {
            album.Add($"{sheet}/hatch", Hatch);
            album.Add($"{sheet}/peek", Peek);
            foreach (var (name, share) in heights)
                album.Add($"{sheet}/{name}", () => Risen(rim, paint, share, isHit: false));
            album.Add($"{sheet}/hit", () => Risen(rim, paint, 0.86, isHit: true));
        }
        album.Add("target_slime/chip", () => Chip(Leaf));
        album.Add("target_slime/chip-pale", () => Chip(Meadow));
        album.Add("target_slime/splinter", () => Chip(Wood));
        album.Add("target_mushroom/spore", () => Spore(3.2, Violet));
        album.Add("target_mushroom/spore-pale", () => Spore(2.6, Petal));
        album.Add("target_mushroom/spore-small", () => Spore(1.6, Violet));
    }

    /// <summary>The canvas of a target, whose middle lies a little above the place of a creature's feet.</summary>
    static Figure Ground() => Standing(52, 76, 62);

    static Picture Hatch()
    {
        var fig = Ground();
        PaintLid(fig, -5);
        return fig.Image();
    }

    static void PaintLid(Figure fig, double y)
    {
        fig.Part(Ellipse(0, y, 15, 7), Wood);
        foreach (var x in new[] { -6, 0, 6 })
            fig.Fill(Within(Box(x, y - 7, x + 1, y + 8), Ellipse(0, y, 14, 6.2)), Wood, Line);
    }

    /// <summary>A hatch with two eyes below its lid, which don't show yet which target it is.</summary>
    static Picture Peek()
    {
        var hole = Ground();
        hole.Part(Ellipse(0, -5, 15, 7.4), Wood);
        hole.Fill(Ellipse(0, -5, 12.6, 5.4), Ink, Line);
        hole.Stamp(-6, -5, ["WWW......WWW", "WKW......WKW", "WWW......WWW"]);
        var lid = Ground();
        PaintLid(lid, -14);
        return Picture.Layered(hole.Image(), lid.Image());
    }

    static Picture Risen(Ramp rim, Action<Figure, double, bool> paint, double share, bool isHit)
    {
        var hole = Ground();
        hole.Part(Ellipse(0, -5, 15, 7.4), rim);
        hole.Fill(Ellipse(0, -5, 12.6, 5.4), Ink, Line);

        var body = Ground();
        var low = Rest + (1 - share) * 22;
        for (var y = 0.0; y > low; y -= 3.4)
            body.Part(Tube((-5, y, 1.3), (5, y - 1.6, 1.3)), Steel, smooth: 0);
        paint(body, low, isHit);
        // The near edge of the hatch hides the part that is still inside.
        body.Erase(body.Mask((x, y) => y > -5 && Hypot(x / 12.6, (y + 5) / 5.4) >= 1));
        return Picture.Layered(hole.Image(), body.Image());
    }

    /// <param name="low">The y at which the slime sits on its spring.</param>
    static void PaintSlime(Figure fig, double low, bool isHit)
    {
        fig.Part(
            Union(Ellipse(0, low - 11, 13, 11.4), Box(-13, low - 11, 13, low, 4)),
            Meadow,
            glossy: true,
            contact: 2
        );
        fig.Part(Ellipse(-4, low - 24, 4.4, 2.4, turn: 20), Leaf);
        fig.Part(Ellipse(4.4, low - 24.6, 4.4, 2.4, turn: -24), Leaf);
        fig.Stamp(-9, low - 17, ["WW", "W."]);
        fig.Stamp(
            -5,
            low - 11,
            isHit
                ? ["K..KK..K", ".K.KK.K.", "K......K", "...KK..."]
                : ["KK....KK", "KK....KK", "........", "..K..K..", "...KK..."]
        );
    }

    static void PaintMushroom(Figure fig, double low, bool isHit)
    {
        fig.Part(Box(-8, low - 12, 8, low, 3), Cream);
        var cap = low - 3;
        fig.Part(
            Polygon([(-15, cap - 9), (-2, cap - 25), (3, cap - 24), (15, cap - 9), (0, cap - 6)], 4),
            Violet,
            contact: 1
        );
        fig.Part(Tube((2, cap - 23, 2), (9, cap - 20, 1.6)), Violet);
        fig.Part(Ellipse(10.6, cap - 17.6, 3), Gold, glossy: true);
        foreach (var (x, y, size) in new[] { (-7, -11, 2.4), (3, -14, 2.2), (9, -10, 1.8), (-2, -20, 1.6) })
            fig.Mark(Ellipse(x, cap + y, size, size * 0.9), Petal, Light);
        fig.Stamp(
            -5,
            low - 7,
            isHit ? ["K..KK..K", ".KK..KK.", "........", "..KKKK.."] : ["KKK..KKK", "........", "...KK..."]
        );
    }

    static Picture Chip(Ramp ramp) => Places.Air.Bits(["332", "321", ".1."], ramp);

    static Picture Spore(double radius, Ramp ramp)
    {
        var fig = new Figure(10, 10, origin: (5, 5));
        fig.Part(Ellipse(0, 0, radius), ramp, glossy: true);
        return fig.Image().Trimmed();
    }
}
