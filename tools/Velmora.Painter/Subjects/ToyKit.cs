namespace Velmora.Painter.Subjects;

/// <summary>
/// Paints parts that toys share: painted eyes, wind-up keys, blocks with printed signs, stars and dust.
/// </summary>
static class ToyKit
{
    static readonly Dictionary<ToyMood, (string[] Left, string[] Right)> eyes = new()
    {
        [ToyMood.Calm] = Both(".KK.", "KWWK", "KWKK", "KKKK", ".KK."),
        [ToyMood.Angry] = (
            ["KK..", "KKKK", "KWWK", "KWKK", "KKKK", ".KK."],
            ["..KK", "KKKK", "KWWK", "KWKK", "KKKK", ".KK."]
        ),
        [ToyMood.Hurt] = (["KK..", "..KK", "KK.."], ["..KK", "KK..", "..KK"]),
        [ToyMood.Asleep] = Both("K..K", ".KK."),
        [ToyMood.Glad] = Both(".KK.", "K..K"),
        [ToyMood.Dizzy] = (
            [".KKKK.", "KWWWWK", "KWKKWK", "KWKWWK", "KWKKKK", ".KWWW."],
            [".KKKK.", "KWWWWK", "KWKKWK", "KWWKWK", "KKKKWK", ".WWWK."]
        ),
        [ToyMood.Dead] = Both("K.K", ".K.", "K.K"),
    };

    static readonly Dictionary<ToyMood, (string[] Left, string[] Right)> largeEyes = new()
    {
        [ToyMood.Calm] = Both(".KKK.", "KWWKK", "KWWKK", "KKKKK", "KKKiK", ".KKK."),
        [ToyMood.Angry] = (
            ["KK...", "KKKK.", "KWWKK", "KWWKK", "KKKiK", ".KKK."],
            ["...KK", ".KKKK", "KWWKK", "KWWKK", "KKKiK", ".KKK."]
        ),
        [ToyMood.Hurt] = (["KK...", "..KK.", "...KK", "..KK.", "KK..."], ["...KK", ".KK..", "KK...", ".KK..", "...KK"]),
        [ToyMood.Asleep] = Both("K...K", ".KKK."),
        [ToyMood.Glad] = Both(".KKK.", "K...K"),
        [ToyMood.Dizzy] = eyes[ToyMood.Dizzy],
        [ToyMood.Dead] = Both("K...K", ".K.K.", "..K..", ".K.K.", "K...K"),
    };

    /// <summary>Signs that are printed on blocks. In their rows, a marks the upper half and b the lower one.</summary>
    public static readonly (string Name, string[] Rows)[] Signs =
    [
        ("star", ["...a...", "...a...", "aaaaaaa", ".bbbbb.", "..bbb..", ".bb.bb.", ".b...b."]),
        ("ball", ["..aaa..", ".aaaaa.", "aaaaaaa", "bbbbbbb", "bbbbbbb", ".bbbbb.", "..bbb.."]),
        ("heart", [".aa.aa.", "aaaaaaa", "aaaaaaa", ".bbbbb.", "..bbb..", "...b..."]),
        ("tree", ["...a...", "..aaa..", "..aaa..", ".bbbbb.", ".bbbbb.", "bbbbbbb"]),
        ("moon", ["..aaa..", ".aaa...", "aaa....", "bbb....", "bbb....", ".bbb...", "..bbb.."]),
        ("diamond", ["...a...", "..aaa..", ".aaaaa.", "bbbbbbb", ".bbbbb.", "..bbb..", "...b..."]),
    ];

    public static string[] Sign(string name) => Signs.First(sign => sign.Name == name).Rows;

    public static readonly string[] Star = ["..GGG..", "GGGYGGG", "GYYWYYG", ".GYYYG.", ".GYGYG.", ".GG.GG."];

    /// <summary>A star with five rounded points around x, y.</summary>
    public static Shape StarShape(double x, double y, double size) => Polygon(StarCorners(x, y, size, size * 0.46), 2);

    static (string[], string[]) Both(params string[] eye) => (eye, eye);

    /// <summary>The pixels of one eye, for toys that are seen from the side.</summary>
    public static string[] Eye(ToyMood mood, bool isRight = false) => isRight ? eyes[mood].Right : eyes[mood].Left;

    /// <summary>Paints both eyes, with the middle between them at x, y.</summary>
    public static void ToyEyes(this Figure fig, double x, double y, double gap, ToyMood mood, bool isLarge = false)
    {
        var (left, right) = (isLarge ? largeEyes : eyes)[mood];
        fig.StampMiddle(x - gap / 2, y, left);
        fig.StampMiddle(x + gap / 2, y, right);
    }

    /// <summary>Paints stars that circle over a dizzy toy's head.</summary>
    /// <param name="phase">How far the stars have circled, in degrees.</param>
    public static void DizzyStars(this Figure fig, double x, double y, double radius = 11, double phase = 0)
    {
        foreach (var start in new[] { 0, 120, 240 })
        {
            var (starX, starY) = OnEllipse(x, y, radius, radius * 0.34, phase + start);
            fig.StampMiddle(starX, starY, Star);
        }
    }

    /// <summary>Paints a wind-up key, with the end of its shaft at x, y.</summary>
    /// <param name="angle">The direction in which the key sticks out.</param>
    public static void WindUpKey(
        this Figure fig,
        double x,
        double y,
        double angle = 0,
        double size = 1,
        Ramp ramp = Gold
    )
    {
        var (cos, sin) = (Cos(Radians(angle)), Sin(Radians(angle)));
        (double X, double Y) At(double along, double aside) =>
            (x + (along * cos - aside * sin) * size, y + (along * sin + aside * cos) * size);
        Shape Round(double along, double aside, double radius)
        {
            var (cx, cy) = At(along, aside);
            return Ellipse(cx, cy, radius * size);
        }

        var end = At(0, 0);
        var handle = At(4, 0);
        fig.Part(Tube((end.X, end.Y, 1.1 * size), (handle.X, handle.Y, 1.1 * size)), ramp, glossy: true);
        var lobes = Union(Round(6, -3.1, 3.1), Round(6, 3.1, 3.1));
        fig.Part(Without(lobes, Union(Round(6.2, -3.3, 1.1), Round(6.2, 3.3, 1.1))), ramp, glossy: true);
    }

    /// <summary>Paints puffs of dust as one soft shape with one line.</summary>
    public static void Dust(this Figure fig, params (double X, double Y, double Radius)[] puffs) =>
        fig.Part(
            Union([.. puffs.Select(puff => Ellipse(puff.X, puff.Y, puff.Radius, puff.Radius * 0.88))]),
            Cream,
            light: 0.18
        );

    /// <summary>A flying flake of paint.</summary>
    public static Picture Chip(Ramp ramp) => Places.Air.Bits(["43.", "322", ".21"], ramp);

    // ---- blocks

    /// <summary>
    /// Paints a building block that stands on the given foot. Front and top are plain, with one light and one dark
    /// edge.
    /// </summary>
    /// <param name="depth">How many pixels of the top show.</param>
    public static void Block(
        this Figure fig,
        double middle,
        double foot,
        double width,
        double height,
        double depth,
        Ramp ramp
    )
    {
        var (left, right) = (middle - width / 2, middle + width / 2);
        var edge = foot - height;
        fig.Part(Box(left, edge - depth, right, foot, 0.1), ramp, flat: Base, smooth: 0, contact: 1);
        fig.Fill(Box(left, edge - depth, right, edge), ramp, Light);
        fig.Fill(Box(left, edge, right, edge + 1), ramp, Shine);
        fig.Fill(Box(left, edge + 1, left + 1, foot), ramp, Light);
        fig.Fill(Box(right - 2, edge + 1, right, foot), ramp, Shade);
        fig.Fill(Box(left, foot - 2, right, foot), ramp, Shade);
        if (depth > 4)
            fig.Fill(Box(left + 2, edge - depth + 1, left + 6, edge - depth + 2), ramp, Shine);
    }

    /// <summary>Prints a sign in one colour, with its middle at x, y.</summary>
    public static void Print(this Figure fig, string sign, double x, double y, Ramp ramp = Cream, int step = Light) =>
        fig.StampMiddle(x, y, Sign(sign), new() { ['a'] = (ramp, step), ['b'] = (ramp, step) });

    /// <summary>Prints a sign whose dots are several pixels wide.</summary>
    public static void PrintLarge(this Figure fig, string sign, int dot, double x, double y, Ramp ramp, int step)
    {
        var rows = Sign(sign)
            .SelectMany(row =>
                Enumerable.Repeat(string.Concat(row.SelectMany(letter => Enumerable.Repeat(letter, dot))), dot)
            );
        fig.StampMiddle(x, y, [.. rows], new() { ['a'] = (ramp, step), ['b'] = (ramp, step) });
    }
}
