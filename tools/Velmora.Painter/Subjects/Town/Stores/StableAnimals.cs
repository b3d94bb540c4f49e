namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The animals that the hedgehog sells, alone and in their stalls.</summary>
static class StableAnimals
{
    public static readonly (string Animal, Func<Picture> Draw)[] Stalls =
    [
        ("slime", () => Stall(Slimes.Blue("rest").Trimmed(), -41, ["b.b", "bbb", ".b."])),
        ("snail", () => Stall(Snail(Berry))),
        ("boar", () => Stall(Boar())),
        ("tortoise", () => Stall(Tortoise())),
    ];

    static Figure Stand() => Standing(72, 64, 56);

    public static Picture Snail(Ramp ramp)
    {
        var fig = Stand();
        // stalks for the eyes
        foreach (var (x, tip) in new[] { (19, 23), (24, 30) })
            fig.Part(Tube((x, -16, 1.4), (tip, -29, 1.2)), SkinAmber);
        fig.Part(
            Union(Tube((-24, -3, 2.4), (-8, -5, 5), (12, -5, 5.4), (22, -13, 6.4)), Box(-22, -5, 14, 0, 2)),
            SkinAmber
        );
        // eyes, mouth, cheek
        foreach (var x in new[] { 23, 30 })
        {
            fig.Part(Ellipse(x, -31, 3.4, 3.6), Cream, light: 0.2);
            fig.Stamp(x, -32, ["KK", "KK"]);
        }
        fig.Stamp(19, -13, ["......m", ".....m.", "mmmmm.."], new() { ['m'] = (SkinAmber, Line) });
        fig.Stamp(16, -14, ["pp"]);
        var shell = fig.Part(Ellipse(-5, -19, 17, 16), ramp, contact: 2, glossy: true);
        double Turn(double x, double y)
        {
            var (u, v) = ((x + 5) / 17, (y + 19) / 16);
            return Mod(Hypot(u, v) * 2.6 - Atan2(v, u) / (2 * PI), 1);
        }
        fig.Shade(shell & fig.Mask((x, y) => Turn(x, y) < 0.16), Line);
        fig.Tint(shell & fig.Mask((x, y) => Turn(x, y) > 0.62), Cream);
        return fig.Image();
    }

    public static Picture Boar()
    {
        var fig = Stand();
        // legs and body
        foreach (var x in new[] { -14, -6, 8, 16 })
            fig.Part(Tube((x, -10, 3.4), (x, -2, 2.8)), Stone, light: -0.1);
        fig.Part(Union(Ellipse(-2, -18, 21, 13, 2.3), Ellipse(14, -17, 13, 12)), Stone, contact: 1);
        // bristles and ear
        for (var x = -20; x < 12; x += 5)
            fig.Part(Polygon([(x - 3, -28), (x + 3, -28), (x - 3, -36)], 1), Stone, seam: Seam.Shade, light: -0.2);
        fig.Part(Polygon([(8, -27), (16, -27), (9, -35)], 1.5), Stone);
        // snout, eye, tusk, tail
        fig.Part(Ellipse(26, -13, 5, 5.4), Petal, contact: 1);
        fig.Stamp(26, -15, ["*.*", "*.*"], new() { ['*'] = (Petal, Line) });
        fig.Stamp(16, -22, ["KK", "WK", "KK"]);
        fig.Part(Tube((21, -8, 1.4), (24, -12, 1)), Cream);
        fig.Part(Arc(-24, -22, 3, 3, 40, 300, 0.8), Stone);
        return fig.Image();
    }

    public static Picture Tortoise()
    {
        var fig = Stand();
        // legs, neck, head
        foreach (var x in new[] { -14, 12 })
            fig.Part(Tube((x, -7, 4.4), (x, -2, 3.8)), Water);
        fig.Part(Tube((10, -10, 5), (22, -18, 5)), Water);
        fig.Part(Ellipse(25, -21, 8, 7.4, 2.2), Water, contact: 1);
        // eye, mouth, cheek
        fig.Stamp(26, -24, ["KK", "WK", "KK"]);
        fig.Stamp(27, -18, ["mmm"], new() { ['m'] = (Water, Line) });
        fig.Stamp(23, -18, ["pp"]);
        // the shell with its plates and rim
        var shell = fig.Part(Within(Ellipse(-3, -8, 22), Above(-7)), Ember, contact: 1);
        foreach (var (x, y) in new[] { (-3, -20), (-14, -13), (9, -13) })
            fig.Fill(Ellipse(x, y, 4.6, 4, 2.6), Ember, Light, shell);
        fig.Part(Tube((-24, -7, 2), (18, -7, 2)), Straw, contact: 1);
        return fig.Image();
    }

    /// <summary>A stall from which an animal's head and shoulders look out.</summary>
    static Picture Stall(Picture animal)
    {
        var whole = animal.Trimmed();
        var front = whole.Crop(Max(0, whole.Width - 38), 0, whole.Width, whole.Height);
        return Stall(front, -16 - front.Height / 2.0, [".y.", "yyy", "y.y"]);
    }

    /// <summary>A stall with a half-door under the sign of its animal.</summary>
    static Picture Stall(Picture guest, double y, string[] sign)
    {
        var fig = Standing(68, 84, 78);
        // the arch, and the dark behind it
        fig.Part(Union(Ellipse(0, -52, 25, 20), Box(-25, -52, 25, 0)), Wood);
        var inner = fig.Fill(Union(Ellipse(0, -51, 20, 16), Box(-20, -51, 20, 0)), Soil, Line);
        fig.Fill(Ellipse(0, -34, 15, 22), Soil, Shade, inner);
        fig.Paste(guest, 0, y);
        // the half-door with its brace
        fig.Planks(fig.Part(Box(-20, -26, 20, 0, 1), Wood, smooth: 0, contact: 1), -20);
        fig.Stroke([(-18, -22), (18, -4)], Wood, Light, 1.2);
        fig.Part(Box(-22, -28, 22, -24, 1), Wood, light: 0.3, contact: 1);
        // the sign
        fig.Part(Ellipse(0, -66, 8, 6.4, 2.6), Cream, contact: 1);
        fig.Stamp(-2, -69, sign);
        return fig.Image();
    }
}
