namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Large sights that fill a whole cave: a waterfall, a village, a gate, a fountain of light. Each has two pictures.
/// </summary>
sealed class CaveWonders : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("root_falls", name => Gloom.Falls(RootFalls(Beat(name)), [Water]), "first", "second");
        album.Add("mushroom_village", name => Gloom.Falls(Village(Beat(name)), [Gold, Water]), "first", "second");
        album.Add("cat_gate", name => Gloom.Falls(CatGate.Draw(Beat(name)), [Sky, Water]), "first", "second");
        album.Add("light_fountain", name => Gloom.Falls(LightFountain(Beat(name)), [Sky, Water]), "first", "second");
    }

    static int Beat(string name) => name == "second" ? 1 : 0;

    /// <summary>Paints falling water as streaks that run down.</summary>
    static void PaintFall(Figure fig, double x, double top, double bottom, double half, int beat, Ramp ramp = Water)
    {
        var water = fig.Fill(
            Where((i, j) => j > top && j < bottom && Abs(i - x) < half + (j - top) / (bottom - top) * 3),
            ramp,
            Base
        );
        fig.Change(
            water,
            dot =>
            {
                var lane = Floor((dot.X - x + 40) / 3);
                var phase = Mod(dot.Y - beat * 9 + lane * 13, 26);
                return (
                    ramp,
                    Abs(dot.X - x) > half ? Shade
                    : phase < 9 ? Shine
                    : phase < 15 ? Light
                    : Base
                );
            }
        );
        fig.Part(
            Union([
                .. Evenly(x - half, x + half, 4).Select((at, i) => Ellipse(at, bottom + (i + beat) % 2 * 2, 5, 3.4)),
            ]),
            ramp,
            flat: Shine,
            seam: Seam.None
        );
    }

    // ---- forest

    /// <summary>A waterfall that runs from basin to basin between roots.</summary>
    static Picture RootFalls(int beat)
    {
        var fig = Standing(220, 300, 292);
        foreach (var side in Sides)
        {
            fig.PaintLimb(
                (side * 62, -284, 11),
                (side * 74, -238, 9),
                (side * 68, -196, 7),
                (side * 80, -156, 4),
                (side * 78, -128, 2)
            );
            fig.PaintLimb((side * 44, -284, 7), (side * 48, -250, 5), (side * 42, -224, 4), (side * 46, -206, 2));
        }
        PaintPond(fig, 0, -26, 92, 26, beat);
        PaintFall(fig, 20, -116, -30, 15, beat);
        PaintBasin(fig, 12, -112, 48, beat);
        PaintFall(fig, -12, -198, -116, 12, beat + 1);
        PaintBasin(fig, -10, -194, 34, beat);
        PaintFall(fig, 2, -284, -198, 9, beat);
        foreach (var (x, y, wide) in new[] { (-72, -8, 14.0), (-50, -2, 10), (66, -4, 15), (86, -12, 10) })
            fig.Part(Ellipse(x, y - 6, wide, wide * 0.7, 2.4), Stone, contact: 1);
        fig.PaintLeaves([(-56, -278, 38, 9), (56, -278, 38, 9), (0, -284, 30, 6)], seed: 2);
        foreach (var (x, y) in new[] { (-74, -18), (68, -16), (-42, -190), (52, -106), (-30, -106) })
            fig.PaintLeaves([(x, y, 15, 6)], seed: x + 80);
        return fig.Image();
    }

    static void PaintPond(Figure fig, double x, double y, double wide, double high, int beat)
    {
        fig.Part(Ellipse(x, y + 3, wide + 4, high + 3), Stone, flat: Shade);
        var pond = fig.Fill(Ellipse(x, y, wide, high), Water, Shade);
        fig.Paint(pond & ~pond.Shifted(0, 6), Water, Line);
        for (var ring = 0; ring < 3; ring++)
            fig.Fill(
                Arc(x + 10, y, 24 + ring * 20 + beat * 8, 7 + ring * 5 + beat * 2, 0, 360, 0.7),
                Water,
                3 - ring / 2,
                pond
            );
    }

    /// <summary>Paints a basin: a shelf of stone, hollowed out by the water.</summary>
    static void PaintBasin(Figure fig, double x, double y, double half, int beat)
    {
        var shelf = fig.Part(Ellipse(x, y + 9, half, 15, 2.4), Stone, contact: 3);
        fig.Blocks(shelf, (i, j) => Floor((j - y) / 9) * 20 + Floor((i + Mod(Floor((j - y) / 9), 2) * 9) / 18));
        var water = fig.Fill(Ellipse(x, y, half - 6, 6), Water, Base);
        fig.Fill(Box(x - half * 0.5 + beat * 6, y - 1, x - half * 0.1 + beat * 6, y), Water, Shine, water);
        foreach (var side in Sides)
            fig.PaintLeaves([(x + side * (half - 6), y + 3, 11, 6)], seed: 12 + side);
    }

    // ---- mushrooms

    /// <summary>A village of mushroom houses with smoking chimneys.</summary>
    static Picture Village(int beat)
    {
        var fig = Standing(232, 264, 256);
        PaintHome(fig, -62, 0, 66, 26, Sky, hasDoor: true);
        PaintHome(fig, 66, -6, 88, 27, Violet, hasDoor: true);
        foreach (var (x, y, size) in new[] { (38.0, -226.0, 5.0), (43, -238, 7) })
            fig.Fill(Ellipse(x + beat * 3, y - beat * 5, size, size * 0.8), Cream, Shade);
        fig.Part(Tube((32, -190, 6), (34, -216, 5)), Cream);
        fig.Part(Ellipse(34, -217, 8, 4), Berry, contact: 1);
        PaintHome(fig, 0, 2, 142, 36, Berry, hasDoor: true);
        fig.Window(-14, -92, 11, 13, Wood);
        fig.Window(14, -74, 11, 13, Wood);
        // the way up from roof to roof
        for (var rung = 0; rung < 6; rung++)
            fig.Part(Box(-46 + rung * 3, -64 - rung * 9, -32 + rung * 3, -61 - rung * 9, 0.6), Wood);
        foreach (var (x, y, ramp) in new[] { (-96, -2, Sky), (100, -2, Berry), (34, 2, Sky), (-26, 4, Sky) })
        {
            fig.Part(Tube((x, -1 + y, 2), (x, -8 + y, 1.8)), Cream);
            fig.Part(Ellipse(x, -10 + y, 6, 5), ramp, clip: Above(-7 + y), glossy: true);
        }
        return fig.Image();
    }

    static void PaintHome(Figure fig, double x, double foot, double high, double half, Ramp ramp, bool hasDoor)
    {
        fig.Part(
            Union(
                Tube((x, foot - high, half * 0.8), (x, foot - high * 0.4, half * 0.86)),
                Ellipse(x, foot - half * 0.7, half, half * 0.7, 2.6)
            ),
            Cream,
            contact: 1
        );
        fig.Blocks(fig.Last, (i, _) => Floor((i - x + 4) / 8), joint: null);
        fig.ArchedDoor(x, foot - 2, half * 0.72, half * 1.16, Wood, Soil, light: Gold);
        var brim = foot - high;
        fig.Fill(Ellipse(x, brim + 2, half * 1.5, half * 0.36), Petal, Shade, fig.Drawn);
        var cap = fig.Part(
            Ellipse(x, brim, half * 2, half * 1.5, 2.1),
            ramp,
            clip: Where((i, j) => j < brim + 2 - (1 - (i - x) * (i - x) / (4 * half * half)) * 5),
            contact: 3
        );
        fig.Blocks(
            cap,
            (i, j) => Textures.Scale(i - x, j - brim - (i - x) * (i - x) / (6 * half), half * 0.5, half * 0.3),
            joint: null
        );
        foreach (
            var (right, up, size) in new[]
            {
                (-0.9, 0.5, 0.3),
                (0.1, 0.95, 0.36),
                (1.05, 0.45, 0.28),
                (-0.2, 0.3, 0.2),
                (0.55, 0.6, 0.18),
            }
        )
            fig.Part(
                Ellipse(x + right * half, brim - up * half, size * half, size * half * 0.7),
                Cream,
                seam: Seam.Shade,
                clip: cap
            );
    }

    // ---- stone

    /// <summary>A fountain of glowing water.</summary>
    static Picture LightFountain(int beat)
    {
        var fig = Standing(216, 224, 216);
        fig.Part(Box(-84, -26, 84, 0, 3), Stone, contact: 1);
        for (var x = -72; x <= 72; x += 24)
            fig.Part(Box(x - 8, -21, x + 8, -6, 2), Stone, light: -0.2, seam: Seam.Shade);
        fig.Part(Ellipse(0, -30, 90, 18, 2.6), Stone, contact: 1);
        fig.Blocks(fig.Last, (x, _) => Floor(x / 22));
        var pool = fig.Fill(Ellipse(0, -32, 80, 12, 2.4), Sky, Base);
        foreach (
            var (x, y, length) in new[] { (-60, -30, 18), (-20, -26, 12), (24, -29, 20), (44, -36, 14), (-44, -38, 12) }
        )
            fig.Fill(Box(x + beat * 5, y, x + length + beat * 5, y + 1), Water, Shine, pool);
        PaintBowl(fig, -92, 52, beat);
        PaintBowl(fig, -146, 32, beat + 1);
        // a joyful stone fish on top
        fig.Part(Tube((0, -152, 7), (2, -166, 9), (-4, -182, 8), (-14, -190, 5)), Steel, contact: 1);
        fig.Part(Polygon([(0, -152), (-13, -145), (13, -145)], 2), Steel);
        fig.Part(Polygon([(8, -170), (19, -164), (10, -160)], 2), Steel);
        fig.Stamp(-9, -187, ["KK", "KK"]);
        fig.Stroke([(-17, -194), (-21, -204 - beat), (-27, -205 - beat), (-30, -196), (-31, -152)], Water, Shine, 1);
        return fig.Image();
    }

    static void PaintBowl(Figure fig, double y, double half, int beat)
    {
        fig.Part(Tube((0, y + 8, 9), (0, y + 44, 11)), Stone);
        fig.Blocks(fig.Last, (_, j) => Floor((j - y) / 11));
        foreach (var side in Sides)
            PaintFall(fig, side * (half - 7), y + 2, y + 54, 4, beat, Sky);
        fig.Part(Polygon([(-half, y), (half, y), (half * 0.5, y + 20), (-half * 0.5, y + 20)], 5), Stone, contact: 2);
        fig.Blocks(fig.Last, (x, j) => Floor((j - y) / 10) * 20 + Floor((x + Mod(Floor((j - y) / 10), 2) * 8) / 16));
        fig.Part(Ellipse(0, y, half, 7, 2.4), Stone, light: 0.2);
        fig.Fill(Ellipse(0, y, half - 6, 4, 2.4), Water, Light);
    }
}
