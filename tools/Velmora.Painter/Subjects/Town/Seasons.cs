using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The town's decorations at Halloween, Christmas and Carnival.</summary>
sealed class Seasons : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, cells) in new[] { ("short", 2), ("middle", 3), ("long", 5) })
            album.Add($"bunting/{name}", () => Bunting(cells * 32, cells * 2 + 2));

        album.Add("pumpkin/small", () => Pumpkin(9));
        album.Add("pumpkin/large", () => Pumpkin(12));
        album.Add("ghost/ghost", Ghost);
        album.Add("bat/up", () => Air.Bits(wingsUp).At(7.5, 4));
        album.Add("bat/down", () => Air.Bits(wingsDown).At(7.5, 4));
        album.Add("bare_tree/bare_tree", BareTree);

        album.Add("gift/small", () => Gift(14, 12));
        album.Add("gift/large", () => Gift(18, 15));
        album.Add("snowman/snowman", Snowman);
        album.Add("snow/flake", () => Air.Bits(".W.", "WWW", ".W."));
        album.Add("snow/flake-small", () => Air.Bits("WW", "WW"));
        album.Add("snow/flake-tiny", () => Air.Bits("W"));
        foreach (var variant in Enumerable.Range(0, 2))
            album.Add($"ground/dry-{variant}-christmas", () => SnowPatch(variant));
        foreach (var variant in Enumerable.Range(0, 6))
            album.Add($"ground/sunny-{variant}-christmas", () => Mound(variant));
        // plants that replace everything that blooms
        foreach (var plant in new[] { "flowers-cream", "flowers-violet" })
            album.Add($"undergrowth/{plant}-christmas", () => Prints(["#.#.#", ".###.", "..#.."], 7));
        foreach (var thing in new[] { "flowers-petal", "pebbles", "pebbles-flat", "pebbles-three" })
            album.Add($"undergrowth/{thing}-christmas", () => Prints(["#.#", "...", "###", "###"], 6));
        album.Add("toadstools/toadstools-christmas", SnowBalls);
        album.Add("market_stall/flowers-christmas", () => album["market_stall/cakes"]);

        album.Add("balloons/balloons", Balloons);
        album.Add("drum/drum", Drum);
        album.Add("feather_crown/feather_crown", FeatherCrown);
        album.Add("streamer/curl", () => Streamer(44, 5));
        album.Add("streamer/curl-short", () => Streamer(30, 4));
        foreach (var ramp in new[] { Berry, Gold, Sky, Leaf, Violet, Ember })
        {
            var name = $"{ramp}".ToLowerInvariant();
            album.Add($"confetti/{name}", () => Air.Bits(["33", "22"], ramp));
            album.Add($"confetti/{name}-edge", () => Air.Bits(["33"], ramp));
        }
    }

    /// <summary>A line of pennants between two posts, placed by its left end.</summary>
    static Picture Bunting(int width, int sag)
    {
        // half the width of a pennant, row by row
        int[] half = [3, 3, 3, 2, 2, 1, 1];
        Ramp[] ramps = [Berry, Gold, Sky, Leaf, Violet, Ember];
        var fig = new Figure(width, sag + 10);
        int Rope(int x) => (int)Round(sag * 4.0 * x / (width - 1) * (1 - x / (width - 1.0)));
        for (var x = 0; x < width; x++)
            fig[x, Rope(x)] = (Wood, Line);
        var flags = (width - 4) / 9;
        for (var flag = 0; flag < flags; flag++)
        {
            var x = (width - 9 * (flags - 1)) / 2 + flag * 9;
            var ramp = ramps[flag % ramps.Length];
            for (var row = 0; row < half.Length; row++)
            for (var dx = -half[row] - 1; dx <= half[row] + 1; dx++)
            {
                var step =
                    Abs(dx) > half[row] ? Line
                    : dx < 0 && row < 3 ? Light
                    : row > 0 ? Base
                    : Shade;
                fig[x + dx, Rope(x) + 1 + row] = (ramp, step);
            }
            fig[x, Rope(x) + 8] = (ramp, Line);
        }
        return fig.Image().At(0, 0);
    }

    // ---- Halloween

    /// <summary>A pumpkin with a light inside.</summary>
    static Picture Pumpkin(double radius)
    {
        var fig = Standing((int)(radius * 2.8) + 4, (int)(radius * 2.4) + 6, (int)(radius * 2.4) + 5, down: -radius);
        var pumpkin = fig.Part(
            Union(
                Ellipse(-radius * 0.45, 0, radius * 0.8, radius * 0.92),
                Ellipse(radius * 0.45, 0, radius * 0.8, radius * 0.92),
                Ellipse(0, 0, radius * 0.7, radius)
            ),
            Ember
        );
        fig.Shade(pumpkin & fig.Mask((x, y) => Abs(Abs(x) - radius * 0.42) < 0.55 && y < radius * 0.7), Shade);
        // stalk, eyes, mouth
        fig.Part(Tube((0, -radius * 0.9, 1.8), (2.5, -radius * 1.35, 1.2)), Leaf);
        foreach (var side in Sides)
            fig.Fill(
                Polygon([(side * 1.6, 0), (side * radius * 0.62, 0), (side * radius * 0.42, -radius * 0.42)]),
                Gold,
                Light
            );
        fig.Fill(
            Polygon([
                (-radius * 0.7, radius * 0.2),
                (radius * 0.7, radius * 0.2),
                (radius * 0.3, radius * 0.62),
                (0, radius * 0.4),
                (-radius * 0.3, radius * 0.62),
            ]),
            Gold,
            Light
        );
        return fig.Image();
    }

    /// <summary>A person dressed as a ghost under a sheet.</summary>
    static Picture Ghost()
    {
        var fig = Standing(30, 34, 28);
        (double X, double Y)[] hem = [(11, 0), (7.5, -2.5), (4, 1), (0, -2), (-4, 1), (-7.5, -2.5), (-11, 0)];
        fig.Part(Union(Ellipse(0, -15, 10), Polygon([(-10, -15), (10, -15), .. hem], 3)), Cream, light: 0.1);
        // eyes, mouth, cheeks
        fig.Stamp(-6, -16, [".KK...KK.", "KWK..KWK.", "KKK..KKK.", ".K....K.."]);
        fig.Stamp(-2, -10, ["KK", "KK"]);
        fig.Stamp(-7, -11, ["p........p"]);
        return fig.Image();
    }

    static readonly string[] wingsUp =
    [
        "KK...........KK",
        "KkKK..K.K..KKkK",
        ".KkkKKkKkKKkkK.",
        ".KkkkkkkkkkkkK.",
        "..KkkkYkYkkkK..",
        "...KkKkkkKkK...",
        "....K.KkK.K....",
        ".......K.......",
    ];

    static readonly string[] wingsDown =
    [
        "......K.K......",
        ".....KkKkK.....",
        "..KKKkkkkkKKK..",
        ".KkkkkYkYkkkkK.",
        "KkkkKkkkkkKkkkK",
        "KkKK.KkkkK.KKkK",
        "KK....KkK....KK",
        ".......K.......",
    ];

    static Picture BareTree()
    {
        var fig = Standing(70, 84, 80, middle: 35);
        // trunk, branches, roots
        fig.Part(Tube((-1, -2, 7), (0, -20, 5), (-3, -42, 3.6), (-12, -60, 2), (-10, -72, 1.2)), Plum);
        foreach (
            var branch in new (double, double, double)[][]
            {
                [(-1, -34, 3.2), (14, -50, 2.2), (16, -66, 1.3), (24, -72, 0.9)],
                [(9, -45, 2), (24, -52, 1.2), (29, -60, 0.8)],
                [(-3, -44, 2.6), (-20, -52, 1.8), (-27, -64, 1)],
                [(-16, -51, 1.5), (-28, -49, 0.9)],
            }
        )
            fig.Part(Tube(branch), Plum, seam: Seam.Shade);
        fig.Part(Union(Tube((-4, -4, 4), (-12, -1, 2)), Tube((4, -4, 4), (12, -1, 2))), Plum, seam: Seam.Shade);
        return fig.Image();
    }

    // ---- Christmas

    static Picture Gift(double width, double high)
    {
        var half = width / 2;
        var fig = Standing((int)width + 8, (int)high + 14, high + 10);
        // box, lid, ribbon, bow
        fig.Part(Box(-half, -high, half, 0, 1.5), Berry);
        fig.Part(Box(-half - 1.5, -high - 2, half + 1.5, 4 - high, 1.2), Berry, light: 0.25, contact: 1);
        fig.Fill(Box(-2, -high - 2, 2, 0), Gold, Base);
        fig.Fill(Box(-2, -high - 2, -1, 0), Gold, Light);
        fig.Part(Union(Ellipse(-4, -high - 4, 4, 2.8, turn: 20), Ellipse(4, -high - 4, 4, 2.8, turn: -20)), Gold);
        fig.Part(Ellipse(0, -high - 3, 2), Gold);
        return fig.Image();
    }

    static Picture Snowman()
    {
        var fig = Standing(46, 54, 51, middle: 22);
        fig.Part(Ellipse(0, -11, 13, 11), Steel, light: 0.35, glossy: true);
        fig.Part(Ellipse(0, -28, 10, 9.4), Steel, light: 0.35, glossy: true, contact: 2);
        // cap
        fig.Part(Box(-9, -37, 9, -34, 1), Berry, contact: 1);
        fig.Part(Union(Ellipse(0, -40, 7.6, 6), Tube((3, -44, 3), (10, -43, 2))), Berry, clip: Above(-36.5));
        fig.Part(Tube((-8, -35.5, 2.2), (8, -35.5, 2.2)), Cream, contact: 1);
        fig.Part(Ellipse(11, -41.5, 2.6), Cream);
        // face, scarf, buttons
        fig.Stamp(-5, -31, ["KK.....KK", "KK.....KK"]);
        fig.Part(Polygon([(-1, -28), (7, -26), (-1, -24.5)], 1), Ember);
        fig.Part(Tube((-8, -20, 2.2), (8, -20, 2.2)), Leaf, contact: 1);
        fig.Part(Tube((6, -19, 1.9), (7, -12, 1.9)), Leaf);
        foreach (var y in new[] { -14, -8 })
            fig.Stamp(-1, y, ["KK", "KK"]);
        return fig.Image();
    }

    /// <summary>A flat rest of snow on paving and paths, with a soft lower rim.</summary>
    static Picture SnowPatch(int variant)
    {
        var fig = new Figure(64, 32, origin: (32, 16));
        fig.Drift(0, 0, 30 - variant * 2, 10 + variant, variant);
        return fig.Image();
    }

    static Picture Mound(int variant)
    {
        var fig = new Figure(96, 32, origin: (48, 16));
        fig.Mound(0, 0, 32 + variant * 2.5, 13 - variant * 0.8, variant + 5);
        return fig.Image();
    }

    /// <summary>Footprints of a small animal: three steps, left and right in turns.</summary>
    static Picture Prints(string[] foot, int apart)
    {
        var fig = new Figure(18, 16, origin: (1, 1));
        for (var step = 0; step < 3; step++)
        for (var y = 0; y < foot.Length; y++)
        for (var x = 0; x < foot[y].Length; x++)
            if (foot[y][x] == '#')
                fig[1 + step * (apart - 1) + x, 1 + (2 - step) * 4 + step % 2 * 3 + y] = (Steel, Light);
        return fig.Image();
    }

    /// <summary>A pile of snowballs.</summary>
    static Picture SnowBalls()
    {
        var fig = Standing(40, 36, 34);
        foreach (var (x, y) in new[] { (-9, -5), (9, -5), (0, -5), (-4.5, -13), (4.5, -13), (0, -21) })
        {
            var ball = fig.Part(Ellipse(x, y, 5.4, 5), Steel, flat: Shine, glossy: true);
            fig.Shade(ball & ~fig.Mask(Ellipse(x - 1.5, y - 1.5, 5.4, 5)), Light);
        }
        return fig.Image();
    }

    // ---- Carnival

    static Picture Balloons()
    {
        var fig = Standing(40, 66, 62);
        // strings, then balloons
        foreach (var x in new[] { -8, 0, 8 })
            fig.Stroke([(0, 0), (x, -38)], Ink, Base);
        foreach (var (x, y, ramp) in new[] { (-9, -45, Berry), (9, -44, Gold), (0, -51, Sky) })
        {
            fig.Part(Ellipse(x, y, 7, 8.4), ramp, glossy: true);
            fig.Stamp(x - 4, y - 5, ["WW", "W."]);
        }
        return fig.Image();
    }

    static Picture Drum()
    {
        var fig = Standing(34, 34, 31);
        var drum = fig.Part(Union(Ellipse(0, -6, 13, 6), Box(-13, -19, 13, -6)), Berry);
        // the cord, the hoop, the skin
        fig.Paint(drum & fig.Mask((x, y) => Abs(y + 17 - Abs(Mod(x + 4, 9) - 4.5) * 2) < 1), Gold, Light);
        fig.Part(Ellipse(0, -19, 14, 6), Gold, contact: 2);
        fig.Part(Ellipse(0, -20, 12, 4.6), Cream, flat: Light);
        return fig.Image();
    }

    /// <summary>A feather crown for townspeople and heroes, placed by the middle of its band.</summary>
    static Picture FeatherCrown()
    {
        var fig = new Figure(44, 36, origin: (22, 30));
        foreach (var (i, ramp) in new[] { Berry, Gold, Sky, Violet, Leaf }.Index())
        {
            // The feathers fan out from the band.
            (double X, double Y) At(double reach) => OnEllipse(0, 0, reach, reach, i * 26 - 142);
            var root = At(4);
            var middle = At(10.5);
            var tip = At(17.5);
            fig.Part(Tube((root.X, root.Y, 2.2), (middle.X, middle.Y, 3.6), (tip.X, tip.Y, 1.6)), ramp);
            fig.Stroke([At(4), At(16.1)], ramp, Light);
        }
        var band = new Figure(44, 36, origin: (22, 30));
        band.Part(Tube((-8, 1, 1.8), (8, 1, 1.8)), Gold, glossy: true);
        return Picture.Layered(fig.Image(), band.Image()).At(22, 31);
    }

    /// <summary>A paper streamer that hangs down in curls from a line or a tree.</summary>
    static Picture Streamer(int high, double wide)
    {
        var fig = new Figure(16, high, origin: (8, 0));
        double At(double y) => Sin(y / 5) * wide * Min(1, 0.4 + y / high);
        for (var y = 0; y < high; y++)
        {
            var isFront = Cos(y / 5.0) > 0;
            fig.Fill(Box(At(y) - 1, y, At(y) + 1, y + 1), Berry, isFront ? Light : Shade);
        }
        return fig.Image().At(8, 0);
    }
}
