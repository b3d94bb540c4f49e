/*
 * Draws the smaller goods of the clothes store and registers them in the album together with the
 * desk and furniture that ClothesDesk and ClothesFurniture draw. AddTo passes functions, wrapped
 * in lambdas where one drawing serves several colours. Each drawing method here builds its own
 * figure and shares no state with the others. Within a figure later parts cover earlier ones, so
 * the order of the calls decides what is in front.
 */
namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the sheep's clothes store, made of yarn and wood.</summary>
sealed class ClothesGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("clothes_goods/desk", ClothesDesk.Draw);
        album.AddStanding("clothes_goods/shelf", ClothesFurniture.Shelf);
        album.AddStanding("clothes_goods/rail", ClothesFurniture.Rail);
        album.AddStanding("clothes_goods/stand-mage", () => ClothesFurniture.DressStand(Violet, Violet));
        album.AddStanding("clothes_goods/stand-farm", () => ClothesFurniture.DressStand(Sky, Straw));
        album.AddStanding("clothes_goods/cabin", ClothesFurniture.Cabin);
        album.AddStanding("clothes_goods/basket", Basket);
        album.AddStanding("clothes_goods/spool", () => Spool(Berry));
        album.AddStanding("clothes_goods/spool-gold", () => Spool(Gold));
        album.AddStanding("clothes_goods/mirror", () => ClothesFurniture.Mirror(Wood));
        album.Add("clothes_goods/rug", Rug);
        album.Add("clothes_goods/thread", Thread);
        album.Add("outdoors/window", Window);
    }

    /// <summary>A basket of wool in which a slime sits.</summary>
    static Picture Basket()
    {
        var fig = Standing(60, 52, 46);
        // The wool and the slime come first because the basket, painted later, must hide their
        // lower halves.
        fig.PaintYarn(-15, -17, 8, Berry);
        fig.PaintYarn(16, -17, 7.4, Gold);
        // a slime in a woolly hat
        fig.Part(Ellipse(1, -23, 12, 10, 2.3), Sky, glossy: true, contact: 1);
        fig.Stamp(-5, -22, ["K..K...K..K", ".KK.....KK.", ".....K....."]);
        fig.Stamp(-7, -19, ["pp...........pp"]);
        // The cap is an ellipse cut off at y -28; the tube on the next line covers the cut edge as
        // a brim.
        fig.Part(Within(Ellipse(1, -30, 11, 8.4), Above(-28)), Leaf, contact: 1);
        fig.Part(Tube((-9.4, -27.4, 1.9), (11.4, -27.4, 1.9)), Leaf, light: 0.3);
        fig.Part(Ellipse(2, -39, 3, 2.8), Cream);

        var weave = Polygon([(-22, -15), (22, -15), (17, 0), (-17, 0)], 3);
        var basket = fig.Part(weave, Straw, smooth: 0, contact: 2);
        // Cells of 5 by 4 are counted from the basket's upper left corner, and an even sum is
        // dark: (-20, -14) gives 0 + 0, Shade, while (-16, -14) gives 1 + 0, Base.
        fig.Shade(basket, (x, y) => Mod(Floor((x + 22) / 5) + Floor((y + 15) / 4), 2) < 1 ? Shade : Base);
        fig.Part(Tube((-22, -15, 2), (22, -15, 2)), Straw, light: 0.2, contact: 1);
        return fig.Image();
    }

    /// <summary>A stool shaped like a spool of thread.</summary>
    static Picture Spool(Ramp thread)
    {
        var fig = Standing(32, 34, 30);
        // the lower disc, the thread, the upper disc
        fig.Part(Ellipse(0, -4, 10.6, 4), Wood);
        var yarn = fig.Part(Box(-7, -17, 7, -5, 1.5), thread, smooth: 0, contact: 1);
        // Darkens one unit in three down the yarn to suggest windings; the & keeps the lines off
        // the discs.
        fig.Shade(yarn & fig.Mask((_, y) => Mod(y, 3) < 1), Shade);
        // Two ellipses, 2 apart, give the disc its thickness. The paler one after them is its
        // upper face, so it must follow.
        fig.Part(Union(Ellipse(0, -17, 10.6, 4), Ellipse(0, -19, 10.6, 4)), Wood, flat: Base, contact: 1);
        fig.Part(Ellipse(0, -20, 10.6, 4), Wood, flat: Shine);
        fig.Fill(Ellipse(0, -20, 3, 1.4), Wood, Line);
        return fig.Image();
    }

    static Picture Rug()
    {
        const double half = 62;
        const double high = 39;
        Tone[] rows =
        [
            (Cream, Light),
            (Petal, Base),
            (Petal, Light),
            (Petal, Light),
            (Cream, Light),
            (Petal, Base),
            (Petal, Light),
            (Cream, Light),
        ];
        // The origin is the middle of the figure, so the rug's formulas can measure from (0, 0); 2
        // units stay free on each side.
        var fig = new Figure(128, 82, origin: (64, 41));
        fig.Change(
            fig.Part(Ellipse(0, 0, half, high, 2.1), Petal, flat: Light),
            dot =>
            {
                // Scaled distance from the middle, cut into as many rings as there are rows: the
                // dot (31, 0) is at 0.5, so it gets row 4. At a distance of 1 or more the index
                // would pass the end of the array, hence the check below.
                var row = (int)Floor(Hypot(dot.X / half, dot.Y / high) * rows.Length);
                if (row >= rows.Length)
                    return (Petal, Light);
                // Marks 2 degrees out of every 18, which makes 20 stitches around. They show only
                // in the outermost row.
                var isStitch = Mod(Atan2(dot.Y / high, dot.X / half) * 180 / PI + row * 9, 18) < 2;
                return isStitch && row == rows.Length - 1 ? (Cream, Base) : rows[row];
            }
        );
        return fig.Image();
    }

    /// <summary>A ball of yarn that has rolled off the rug, still joined to it by its thread.</summary>
    static Picture Thread()
    {
        var fig = Standing(92, 24, 20);
        // Fifteen points from x -40 to 30. The last factor shrinks the wave from 4.4 to about 0.5,
        // so the thread runs out flat into the ball, which is painted last and covers its end.
        List<(double X, double Y)> way =
        [
            .. Enumerable.Range(0, 15).Select(k => (-40.0 + k * 5, -6 + 4.4 * Sin(k * 0.9) * (1 - k / 16.0))),
        ];
        fig.Stroke(way, Petal, Shade, 0.9);
        fig.Stroke(way.Select(point => (point.X, point.Y - 0.8)), Petal, Base);
        fig.PaintYarn(33, -7, 7, Petal);
        return fig.Image();
    }

    /// <summary>A window with red curtains and a view of meadows and clouds.</summary>
    static Picture Window()
    {
        // Here y counts down from the top edge, unlike in the standing figures, whose parts have
        // negative heights.
        var fig = new Figure(50, 50, origin: (25, 0));
        // the frame
        fig.Part(Union(Box(-15, 12, 15, 42, 1.5), Ellipse(0, 14, 15, 11)), Wood);
        // The area of the panes; the scenery and bars below are limited to it, so they may be
        // drawn larger than the opening.
        var view = fig.Fill(Union(Box(-12, 14, 12, 39), Ellipse(0, 14, 12, 8)), Sky, Shine);
        // clouds, then a meadow and a tree
        fig.Fill(Ellipse(-5, 20, 5, 2.6), White, only: view);
        fig.Fill(Ellipse(-1, 21, 4.6, 2.4), White, only: view);
        fig.Fill(Ellipse(4, 44, 16, 11), Meadow, Base, view);
        fig.Fill(Ellipse(-10, 43, 9, 8), Leaf, Base, view);
        // bars
        fig.Fill(Box(-0.8, 8, 0.8, 42), Wood, Shade, view);
        fig.Fill(Box(-16, 25.5, 16, 27), Wood, Shade, view);
        // curtains and their rail
        foreach (var side in Sides)
        {
            (double X, double Y)[] cloth = [(18, 8), (4, 8), (9, 24), (12, 40), (18, 40)];
            var curtain = fig.Part(Polygon([.. cloth.Select(point => (side * point.X, point.Y))], 1.5), Berry);
            // The folds follow x itself and aren't mirrored, so the two curtains differ slightly.
            fig.Shade(curtain & fig.Mask((x, _) => Mod(x, 5) < 1.2), Shade);
        }
        // Comes last to hide the curtains' upper edges at y 8.
        fig.Part(Box(-20, 5, 20, 9, 1), Wood, contact: 1);
        return fig.Image();
    }
}
