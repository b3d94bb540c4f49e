using Velmora.Painter.Subjects.Characters;
using Velmora.Painter.Subjects.Characters.Townsfolk;
using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the magpie's jewel store, which is dark.</summary>
sealed class JewelGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("jewel_goods/desk", JewelDesk.Draw);
        album.Add("jewel_goods/portrait", () => Portrait(44, Face.Open));
        album.Add("jewel_goods/portrait-small", () => Portrait(34, Face.Blink));
        album.AddStanding("jewel_goods/heap", Heap);
        album.AddStanding("jewel_goods/dome-sword", () => Dome(PowerIcons.Sword()));
        album.AddStanding("jewel_goods/dome-shield", () => Dome(PowerIcons.Shield()));
        album.AddStanding("jewel_goods/dome-luck", () => Dome(PowerIcons.Luck()));
        album.AddStanding("jewel_goods/dome-ring", () => Dome(GoodsIcons.Ring()));
        album.AddStanding("jewel_goods/tree", Tree);
        album.AddStanding("jewel_goods/mirror", () => ClothesFurniture.Mirror(Gold));
        album.Add("jewel_goods/nest", Nest);
        foreach (var glow in Enumerable.Range(0, 3))
            album.Add($"firefly_jar/glow-{glow + 1}", () => Fireflies(glow));
    }

    /// <summary>A self-portrait of the magpie.</summary>
    static Picture Portrait(int size, Face face)
    {
        var half = size / 2.0;
        var fig = new Figure(size + 8, size + 10, origin: (half + 4, half + 5));
        // the frame and the canvas
        fig.Part(Union(Box(-half, -half, half, half, 3), Ellipse(0, -half, 7, 4)), Gold, glossy: true);
        var canvas = fig.Fill(Box(4 - half, 4 - half, half - 4, half - 4), Berry, Shade);
        fig.Fill(Ellipse(0, 0, half * 0.62), Berry, Base, canvas);
        var head = Neighbours.Stand(new Magpie(), new() { Face = face }).Trimmed().Crop(0, 0, 26, Min(34, size - 9));
        fig.Paste(head, 0, half - 4 - head.Height / 2.0);
        fig.Stamp(1 - half, 1 - half, ["WW", "W."]);
        return fig.Image();
    }

    /// <summary>A heap of things that the magpie has found: gold, gems and a bottle top.</summary>
    static Picture Heap()
    {
        // The heap is moved to the right, because the store's wall is on its left.
        var fig = Standing(100, 66, 60, middle: 46, right: 6);
        var dice = Dice.Plain(3);
        var heap = fig.Part(
            Within(Union(Ellipse(0, -2, 38, 26), Ellipse(-12, -10, 24), Ellipse(18, -4, 24, 18)), Above(0)),
            Gold
        );
        // coins are seen only where the heap is, not beyond its rim
        for (var coin = 0; coin < 46; coin++)
        {
            var (x, y) = (dice.Between(-34, 36), dice.Between(-32, -3));
            var (column, row) = ((int)(x + fig.Left), (int)(y + fig.Top));
            if (heap[column, row] && heap[column, row - 3])
                fig.Part(Ellipse(x, y, 4, 2.6), Gold, light: y < -14 ? 0.35 : 0.05, glossy: true);
        }
        // coins that have rolled down to the floor
        foreach (var (x, y) in new[] { (-31, 0), (-22, 2), (-4, 1), (5, 2.4), (22, 1), (35, 1.6), (41, -1) })
            fig.Part(Ellipse(x, y, 4, 2.4), Gold, glossy: true, contact: 1);
        PaintCrown(fig);
        // gems, a ring, a bottle top, and glints
        fig.PaintJewel(13, -23, Violet, 8);
        fig.PaintJewel(28, -12, Sky, 5.4);
        fig.PaintJewel(-28, -9, Berry, 5);
        fig.Part(Without(Ellipse(2, -8, 7), Ellipse(2, -8, 4)), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(-12, -15, 5), Steel, glossy: true, contact: 1);
        fig.Stamp(-14, -17, [".b.", "bbb", ".b."]);
        foreach (var (x, y) in new[] { (18, -33), (-28, -44), (34, -18) })
            fig.PaintGlint(x, y);
        return fig.Image();
    }

    static void PaintCrown(Figure fig)
    {
        fig.Part(
            Polygon([(-24, -26), (-26, -40), (-19, -33), (-13, -43), (-7, -33), (0, -40), (-2, -26)], 2),
            Gold,
            glossy: true,
            contact: 2
        );
        foreach (var (x, ramp) in new[] { (-19, Berry), (-13, Sky), (-7, Berry) })
            fig.Part(Ellipse(x, -29, 1.7), ramp, glossy: true);
    }

    /// <summary>A piece of jewellery on velvet under a glass dome.</summary>
    static Picture Dome(Picture good)
    {
        var fig = Standing(44, 68, 62);
        // the stand with its golden edge and a cushion
        fig.Part(Box(-12, -19, 12, 0, 2), Soil, light: 0.3);
        fig.Part(Box(-8, -14, 8, -4, 1), Soil, light: -0.1);
        fig.Part(Box(-15, -23, 15, -18, 1.5), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(0, -24, 12, 3.4), Berry, light: 0.1);
        // the glass, and the cushion seen through it
        var dome = Union(Ellipse(0, -42, 12.6, 13), Box(-12.6, -42, 12.6, -24));
        fig.Part(dome, Violet, flat: Shade, outline: Steel);
        fig.Part(Within(Ellipse(0, -25, 11.6, 3.6), dome), Berry, seam: Seam.None);
        fig.Paste(good, 0, -37);
        var streak = fig.Mask((x, y) => Abs(x + 8.6 - (y + 40) * 0.05) < 1 && y is > -49 and < -31);
        fig.Paint(fig.Mask(dome) & streak, Steel, Shine);
        fig.Part(Ellipse(0, -56, 2.2, 2), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>A branch with necklaces.</summary>
    static Picture Tree()
    {
        var fig = Standing(76, 88, 82);
        // the foot and the trunk
        fig.Part(Union(Ellipse(0, -4, 13, 6), Box(-13, -8, 13, -4)), Gold, glossy: true);
        fig.Part(Tube((0, -8, 3.4), (-2, -34, 3), (3, -52, 2.4), (0, -70, 1.6)), Wood);
        var twigs = new[]
        {
            (-2, -34, -24, -52, Berry),
            (1, -44, 24, -60, Sky),
            (2, -54, -16, -72, Leaf),
            (1, -62, 17, -76, Violet),
            (-1, -28, 22, -38, Gold),
        };
        foreach (var (x, y, tipX, tipY, _) in twigs)
            fig.Part(Tube((x, y, 2), (tipX, tipY, 1.2)), Wood, seam: Seam.Shade);
        foreach (var (_, _, x, y, ramp) in twigs)
        {
            (double X, double Y)[] chain =
            [
                (x - 5, y + 2),
                (x - 3, y + 13),
                (x, y + 16),
                (x + 3, y + 13),
                (x + 5, y + 2),
            ];
            // the chain, link by link, and what hangs from it
            for (var i = 1; i < chain.Length; i++)
                fig.Part(
                    Tube((chain[i - 1].X, chain[i - 1].Y, 0.8), (chain[i].X, chain[i].Y, 0.8)),
                    Gold,
                    seam: Seam.None,
                    light: 0.2
                );
            if (ramp == Gold)
                fig.Part(Ellipse(x, y + 18, 4), Gold, glossy: true);
            else
                fig.PaintJewel(x, y + 18, ramp);
        }
        return fig.Image();
    }

    /// <summary>A jar of fireflies that hangs in the darkest corner.</summary>
    /// <param name="glow">Which fireflies shine less in this picture.</param>
    static Picture Fireflies(int glow)
    {
        var fig = Standing(32, 56, 50);
        // the string on which it hangs, and the glowing jar
        fig.Stroke([(0, -48), (0, -26)], Path, Shade, 0.6);
        fig.Part(Ellipse(0, -12, 9, 11, 3), Gold, flat: Base, outline: Gold);
        foreach (var (i, (x, y)) in new[] { (-4, -14), (2, -9), (3, -17), (-2, -6) }.Index())
        {
            var isDim = glow > 0 && i % 2 == glow - 1;
            fig.Fill(Ellipse(x + 0.5, y + 0.5, isDim ? 1.6 : 2.4), Gold, Light);
            fig.Stamp(x, y, ["**", "**"], new() { ['*'] = isDim ? (Gold, Shine) : (White, Line) });
        }
        // lid, and a glint on the glass
        fig.Part(Box(-6, -27, 6, -22, 1), Wood);
        fig.Fill(Box(-7, -18, -6, -8), Cream, Shine);
        return fig.Image();
    }

    /// <summary>
    /// The underside of the nest above the store: twigs hang down, with things that have slipped through.
    /// </summary>
    static Picture Nest()
    {
        const int width = 352;
        Ramp[] ramps = [Wood, Wood, Soil, Straw, Wood];
        var fig = new Figure(width, 34);
        var dice = Dice.Plain(7);
        fig.Fill(Box(0, 0, width, 6), Wood, Line);
        for (var i = 0; i < width / 4; i++)
        {
            var (x, y) = (i * 4 + dice.Between(-4, 8), dice.Between(-1, 9));
            var angle = dice.Between(-0.5, 0.5);
            var half = dice.Between(9, 15);
            var (dx, dy) = (half * Cos(angle), half * Sin(angle));
            fig.Part(Tube((x - dx, y - dy, 1.9), (x + dx, y + dy, 2.2)), ramps[i % 5], smooth: 1, light: -0.25);
        }
        foreach (var (x, ramp) in new[] { (24, Sky), (138, Berry), (214, Leaf) })
        {
            fig.Stroke([(x, 10), (x, 20)], Gold, Base, 0.6);
            fig.PaintJewel(x, 25, ramp);
        }
        return fig.Image();
    }
}
