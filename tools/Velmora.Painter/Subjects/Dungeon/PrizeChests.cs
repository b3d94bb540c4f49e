using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Prize chests in five shapes, by their content: coins, gems, furniture, clothes, mounts. They are drawn in silver;
/// for other materials, the sheets' colours replace the two ramps.
/// </summary>
sealed class PrizeChests : ISubjects
{
    const double Seam = -17;

    /// <summary>How many pixels the lid has risen in each picture.</summary>
    static readonly (string Name, double Up)[] lidHeights = [("shut", 0), ("ajar", 4), ("wide", 8), ("open", 6)];

    public void AddTo(Album album)
    {
        foreach (var kind in new[] { "coin", "gem", "deco", "clothes", "ride" })
        foreach (var (name, up) in lidHeights)
            album.Add($"prize_chest_{kind}/{name}", () => Draw(kind, up));
        album.Add("prize_chest/glint", () => Air.Bits(".Y.", "YWY", ".Y."));
        album.Add("prize_chest/glint-large", () => Air.Bits("..Y..", "..W..", "YWWWY", "..W..", "..Y.."));
        foreach (var turn in Enumerable.Range(0, 4))
            album.Add($"prize_chest/rays-{turn + 1}", () => Rays(turn));
    }

    /// <summary>Rays that turn behind the prize that has risen from the chest.</summary>
    static Picture Rays(int turn)
    {
        var fig = new Figure(132, 132, origin: (66, 66));
        var rays = fig.Mask(
            (x, y) =>
            {
                var reach = Hypot(x, y);
                var angle = Mod(Atan2(y, x) / PI * 180 + turn * 9, 36);
                return reach is > 16 and < 64 && Abs(angle - 18) < 9 - reach * 0.03;
            }
        );
        fig.Paint(rays, Gold, (x, y) => Hypot(x, y) < 40 ? Light : Base);
        return fig.Image();
    }

    static Picture Draw(string kind, double up)
    {
        var fig = Standing(56, 72, 68);
        var hasWheels = kind == "ride";
        if (hasWheels)
        {
            // wheels; the chest stands on them
            foreach (var x in new[] { -11, 11 })
            {
                fig.Part(Ellipse(x, -3, 5), Steel, glossy: true);
                fig.Fill(Ellipse(x, -3, 1.8), Stage, Line);
            }
            fig.Dy = -4;
        }
        fig.Part(Box(-15, Seam, 15, 0, 2), Stage, smooth: 0, contact: hasWheels ? 1 : 0);
        fig.Planks(fig.Last, Seam + 2, 6, horizontal: true);
        PaintBody(fig, kind);
        if (up > 0)
            PaintInside(fig, kind, up);
        fig.Dy -= up;
        PaintLid(fig, kind);
        return fig.Image();
    }

    static void PaintInside(Figure fig, string kind, double up)
    {
        // gold shines out below the lid, and the content lies in it
        fig.Part(Box(-13, Seam - up - 1, 13, Seam + 2, 1), Gold, flat: Shine, outline: Stage);
        var first = kind is "coin" or "deco" ? Gold : Sky;
        foreach (
            var (x, y, ramp) in new[]
            {
                (-9, -1, first),
                (-4, -2, Gold),
                (1, -1, first),
                (6, -2, Gold),
                (10, -1, first),
            }
        )
            fig.Part(Ellipse(x, Seam + y, 3.2, 2.6), ramp, glossy: true, clip: Above(Seam + 1));
    }

    static void PaintStrap(Figure fig, double x, double top, double bottom, double half = 2.4) =>
        fig.Part(Box(x - half, top, x + half, bottom, 1.2), Steel, glossy: true, contact: 1);

    static void PaintBody(Figure fig, string kind)
    {
        switch (kind)
        {
            case "coin":
                PaintStrap(fig, -12, Seam, 0);
                PaintStrap(fig, 12, Seam, 0);
                break;
            case "gem":
                // claws
                foreach (var x in new[] { -13, 13 })
                    fig.Part(
                        Polygon([(x - 3, 0), (x - 3, -8), (x, -12), (x + 3, -8), (x + 3, 0)], 1),
                        Steel,
                        glossy: true,
                        contact: 1
                    );
                break;
            case "deco":
                // two windows, a door and its knob
                foreach (var x in new[] { -10, 10 })
                {
                    fig.Part(Box(x - 3, Seam + 6, x + 3, Seam + 12, 0.8), Steel, glossy: true);
                    fig.Fill(Box(x - 0.5, Seam + 6, x + 0.5, Seam + 12), Steel, Line);
                }
                fig.Part(Union(Ellipse(0, Seam + 8, 4), Box(-4, Seam + 8, 4, 0, 0.8)), Steel, glossy: true, contact: 1);
                fig.Fill(Ellipse(1.6, Seam + 12, 0.9), Stage, Line);
                break;
            case "clothes":
                // straps with buckles
                foreach (var x in new[] { -9, 9 })
                {
                    PaintStrap(fig, x, Seam, 0);
                    fig.Part(Box(x - 4, Seam + 2, x + 4, Seam + 9, 1.4), Steel, glossy: true, contact: 1);
                    fig.Fill(Box(x - 1.4, Seam + 4.4, x + 1.4, Seam + 6.6), Stage, Line);
                }
                // corners of metal
                foreach (var x in new[] { -16, 16 })
                    fig.Part(Ellipse(x, -3, 2.6), Steel, glossy: true);
                break;
            case "ride":
                // a stirrup
                fig.Part(
                    Without(Ellipse(0, Seam + 11, 4.6, 4.4), Ellipse(0, Seam + 11, 2.4, 2.2)),
                    Steel,
                    glossy: true
                );
                break;
        }
    }

    static void PaintLid(Figure fig, string kind)
    {
        switch (kind)
        {
            case "coin":
                // a round lid, with the straps that go on
                fig.Part(Ellipse(0, Seam + 1, 16, 13, 2.3), Stage, clip: Above(Seam + 1), contact: 2);
                PaintStrap(fig, -12, Seam - 7, Seam + 1);
                PaintStrap(fig, 12, Seam - 7, Seam + 1);
                // the rim, and a coin for a lock
                fig.Part(Box(-16, Seam - 1, 16, Seam + 2, 0.8), Steel, glossy: true, contact: 1);
                fig.Part(Ellipse(0, Seam, 7.6), Steel, glossy: true, contact: 2);
                fig.Fill(Without(Ellipse(0, Seam, 5.4), Ellipse(0, Seam, 4.4)), Steel, Shade);
                fig.Fill(Box(-1, Seam - 3, 1, Seam + 3), Steel, Line);
                break;
            case "gem":
                var roof = fig.Part(
                    Polygon([(-16, Seam + 1), (-10, Seam - 9), (10, Seam - 9), (16, Seam + 1)], 1),
                    Stage,
                    smooth: 0,
                    contact: 2
                );
                fig.Shade(
                    roof,
                    (x, y) =>
                        x + (y - Seam) * 0.6 < -5 ? Light
                        : x - (y - Seam) * 0.6 > 5 ? Shade
                        : Base
                );
                foreach (var side in Sides)
                    fig.Stroke([(side * 4, Seam - 9), (side * 7, Seam + 1)], Stage, Line, 0.5, roof);
                fig.Part(Box(-17, Seam - 1, 17, Seam + 2, 0.8), Steel, glossy: true, contact: 1);
                PaintGem(fig);
                break;
            case "deco":
                // the chimney
                fig.Part(Box(6, Seam - 18, 11, Seam - 6, 1), Steel, glossy: true);
                var gable = fig.Part(
                    Polygon([(-19, Seam + 2), (-2, Seam - 16), (2, Seam - 16), (19, Seam + 2)], 2),
                    Stage,
                    smooth: 0,
                    contact: 3
                );
                fig.Shingles(gable, -19, Seam - 16, 8, 6);

                {
                    var verge = Polygon(
                        [
                            (-19, Seam + 3),
                            (-2, Seam - 15.4),
                            (2, Seam - 15.4),
                            (19, Seam + 3),
                            (14, Seam + 3),
                            (0, Seam - 11),
                            (-14, Seam + 3),
                        ],
                        1
                    );
                    fig.Part(verge, Steel, glossy: true, contact: 1);
                }
                break;
            case "clothes":
                fig.Part(Box(-17, Seam - 6, 17, Seam + 2, 3), Stage, light: 0.1, contact: 2);
                // the handle
                fig.Part(Arc(0, Seam - 8, 5, 5, 180, 360, 1.5), Steel, glossy: true);
                PaintStrap(fig, -9, Seam - 7, Seam + 2);
                PaintStrap(fig, 9, Seam - 7, Seam + 2);
                foreach (var x in new[] { -16, 16 })
                    fig.Part(Ellipse(x, Seam - 4, 2.6), Steel, glossy: true);
                break;
            case "ride":
                fig.Part(Box(-16, Seam - 5, 16, Seam + 1, 2), Stage, light: 0.1, contact: 2);

                {
                    var saddle = Polygon(
                        [
                            (-14, Seam - 12),
                            (-8, Seam - 8),
                            (6, Seam - 8),
                            (14, Seam - 14),
                            (13, Seam - 4),
                            (7, Seam + 5),
                            (-7, Seam + 5),
                            (-13, Seam - 4),
                        ],
                        3
                    );
                    fig.Part(saddle, Steel, glossy: true, contact: 2);
                }
                fig.Fill(Tube((-8, Seam - 5, 0.6), (8, Seam - 5, 0.6)), Steel, Shade);
                break;
        }
    }

    static void PaintGem(Figure fig)
    {
        var top = Seam - 14;
        var gem = fig.Part(
            Polygon([(-8, top), (-4, Seam - 20), (4, Seam - 20), (8, top), (0, Seam - 3)], 1.5),
            Steel,
            glossy: true,
            smooth: 0,
            contact: 2
        );
        fig.Shade(
            gem,
            (x, y) =>
                y < top ? (x < 0 ? Shine : Light)
                : x < -3 ? Light
                : x < 3 ? Base
                : Shade
        );
        fig.Stroke([(-7, top), (7, top)], Steel, Shine, 0.5, gem);
    }
}
