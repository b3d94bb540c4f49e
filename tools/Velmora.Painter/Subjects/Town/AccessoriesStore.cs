using Velmora.Painter.Subjects.Interface;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The magpie's store: a nest full of treasure on a hollow trunk.</summary>
sealed class AccessoriesStore : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("accessories_store/accessories_store", Store);
        album.Add("accessories_store/glint", () => Glint(5));
        album.Add("accessories_store/glint-small", () => Glint(3));
    }

    public static Picture Store()
    {
        var fig = Standing(160, 172, 169, middle: 78);
        PaintTrunk(fig);
        // a branch with leaves
        fig.Part(Tube((34, -77, 4), (54, -89, 2.6)), Soil);
        fig.Crown([(58, -95, 13, 10), (66, -89, 9, 7)], Leaf, 5, 4);
        fig.ArchedDoor(0, 0, 24, 42, Plum, Gold, light: Gold);
        // round windows
        foreach (var x in new[] { -25, 25 })
        {
            fig.Part(Ellipse(x, -57, 8, 9), Gold);
            var pane = fig.Fill(Ellipse(x, -57, 5.6, 6.6), Gold, Shine);
            fig.Shade(pane & fig.Mask((i, j) => i + j > x - 55), Light);
            fig.Fill(Box(x - 0.5, -65, x + 0.5, -49), Gold, Shade, pane);
        }
        PaintTreasure(fig);
        PaintNest(fig, 0, -113, 58, 8, 22);
        fig.RoundSign(0, -78, GoodsIcons.Ring(), radius: 14, ramp: Gold, paper: Plum);
        // pale cloth behind the ring's hole
        fig.Fill(Ellipse(0, -77, 4.4, 3.4), Cream, Base);
        fig.Paste(GoodsIcons.Ring(), 0, -78);
        // glitter in the nest
        fig.Stamp(-30, -147, ["..W..", "..W..", "WWWWW", "..W..", "..W.."]);
        fig.Stamp(32, -147, [".W.", "WWW", ".W."]);
        return fig.Image();
    }

    static void PaintTrunk(Figure fig)
    {
        (double X, double Y)[] side = [(36, -99), (35, -39), (42, -11), (56, -1), (30, -4)];
        (double X, double Y)[] foot = [(16, 0), (-18, 0)];
        var trunk = fig.Part(
            Polygon([.. side, .. foot, .. side.Reverse().Select(point => (-point.X, point.Y))], 6),
            Soil
        );
        fig.Shade(
            trunk,
            (x, _) =>
                x < -22 ? Light
                : x > 22 ? Shade
                : Base
        );
        var dice = new Dice(3);
        // wrinkles in the bark
        for (var i = 0; i < 11; i++)
        {
            var x = -38 + i * 7.4 + dice.Between(-1, 1);
            var top = dice.Between(-91, -49);
            var end = top + dice.Between(16, 44);
            var bend = x * 0.1;
            fig.Stroke([(x, top), (x + bend, end)], Soil, Line, 0.5, trunk);
            fig.Stroke([(x + 1, top + 1), (x + 1 + bend, end)], Soil, Light, 0.5, trunk);
        }
    }

    static void PaintTreasure(Figure fig)
    {
        var diamond = Polygon([(-38, -135), (-27, -149), (-13, -149), (-2, -135), (-20, -111)], 2);
        var gem = fig.Part(diamond, Violet, glossy: true, smooth: 0);
        fig.Shade(
            gem,
            (x, y) =>
                (x, y) switch
                {
                    (< -24, < -135.5) => Shine,
                    (< -14, < -135.5) => Light,
                    (_, < -135.5) => Base,
                    (< -27, _) => Light,
                    (< -14, _) => Base,
                    _ => Shade,
                }
        );
        fig.Stroke([(-37, -135.4), (-3, -135.4)], Violet, Shine, 0.5, gem);
        // a ring with a blue stone
        fig.Part(Without(Ellipse(20, -135, 19, 20), Ellipse(20, -135, 12.5, 13.5)), Gold, glossy: true, contact: 1);
        var stone = fig.Part(
            Polygon([(11, -153), (15, -160), (25, -160), (29, -153), (20, -144)], 1.5),
            Sky,
            glossy: true
        );
        fig.Shade(
            stone,
            (x, y) =>
                (x, y) switch
                {
                    (< 18, < -153) => Shine,
                    (_, < -153) or (< 17, _) => Light,
                    (< 23, _) => Base,
                    _ => Shade,
                }
        );
        // three coins and a string of pearls
        fig.Part(Ellipse(2, -123, 12, 10), Gold, glossy: true);
        fig.Part(Ellipse(41, -119, 9), Gold, glossy: true);
        fig.Part(Ellipse(-44, -119, 8), Gold, glossy: true);
        foreach (var (x, y) in new[] { (-26.0, -117.0), (-22, -120), (-17, -121.5), (-12, -121), (-7, -119) })
            fig.Part(Ellipse(x, y, 3), Cream, glossy: true);
    }

    /// <summary>Paints random twigs over a bowl, from the bottom up.</summary>
    static void PaintNest(Figure fig, double cx, double cy, double rx, double ry, double high)
    {
        const int twigs = 84;
        (double X, double Y)[] bowl = [(rx, cy), (rx * 0.8, cy + high), (rx * 0.4, cy + high + 5)];
        fig.Part(
            Union(
                Ellipse(cx, cy, rx, ry),
                Polygon([.. bowl, .. bowl.Reverse().Select(point => (-point.X, point.Y))], 3)
            ),
            Wood,
            flat: Shade
        );
        var dice = new Dice(5);
        for (var i = 0; i < twigs; i++)
        {
            var across = dice.Between(-1, 1);
            var up = (double)i / twigs;
            var y = cy + high * (1 - up) + dice.Between(-2, 3) + ry * 0.9 * Sqrt(1 - across * across) * 0.55;
            var x = cx + across * rx * (0.8 + 0.22 * up);
            var angle = dice.Between(-0.38, 0.38);
            var half = dice.Between(9, 16);
            var (dx, dy) = (half * Cos(angle), half * Sin(angle));
            fig.Part(
                Tube((x - dx, y - dy, 1.9), (x + dx, y + dy, 2.3)),
                dice.Pick([Wood, Straw, Wood, Wood, Path]),
                smooth: 1,
                contact: 1
            );
        }
    }

    static Picture Glint(int size)
    {
        var fig = new Figure(size, size);
        fig.Fill(Box(size / 2, 0, size / 2 + 1, size), White);
        fig.Fill(Box(0, size / 2, size, size / 2 + 1), White);
        return fig.Image();
    }
}
