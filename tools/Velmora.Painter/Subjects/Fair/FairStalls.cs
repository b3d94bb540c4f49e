/*
 * Paints two carts and a ticket booth, each in two pictures that differ only in which lamps are
 * bright. Both carts share Cart, which gets the painter of its goods as a delegate. Things and
 * lights go on separate canvases, and Dusk.Lit joins them at the end. A light hides whatever lies
 * under it there, so lights must leave out what should stay visible.
 */
namespace Velmora.Painter.Subjects.Fair;

/// <summary>Carts with candy floss and apples, and the booth that sells tickets.</summary>
sealed class FairStalls : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var beat in new[] { 0, 1 })
        {
            album.Add($"fair_stall/floss-{beat + 1}", () => Cart(Petal, PaintFloss, beat));
            album.Add($"fair_stall/apples-{beat + 1}", () => Cart(Ember, PaintApples, beat));
            album.Add($"fair_stall/tickets-{beat + 1}", () => TicketBooth(beat));
        }
    }

    static Picture Cart(Ramp ramp, Action<Figure> paintGoods, int beat)
    {
        var (fig, lights) = Dusk.Pair(84, 96);
        // wheels
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 17, -7, 8), Wood);
            fig.Part(Ellipse(side * 17, -7, 2.6), Gold);
        }
        var body = fig.Part(Box(-28, -36, 28, -13, 2), Cream, flat: Light);
        // The body is 56 wide and gets eight stripes of 7, counted from its left edge at -28: the
        // first has the cart's ramp, the second is cream.
        fig.Change(body, dot => (Mod(Floor((dot.X + 28) / 7), 2) == 0 ? ramp : Cream, dot.X > 14 ? Shade : Base));
        // posts
        foreach (var x in new[] { -27, 27 })
            fig.Part(Box(x - 1.4, -74, x + 1.4, -36, 0.8), Cream);
        // Goods come before the counter, which covers the lower ends of their sticks, and before
        // the glow, which must know where they are.
        paintGoods(fig);
        fig.Part(Box(-32, -40, 32, -34, 1.4), Wood, light: 0.2, contact: 2);
        fig.Awning(-33, -80, 33, 11, [ramp, Cream], 8, 5);
        PaintGlowBehind(fig, lights, Box(-26, -72, 26, -40));
        // The lamps hang in front of the glowing wall on the same canvas, so they have to be
        // painted after it.
        lights.Lamps(Enumerable.Range(0, 6).Select(k => (-27 + k * 10.8, -63.0)), beat);
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints a lit back wall: light wherever the stall's goods and their outlines leave a gap.</summary>
    static void PaintGlowBehind(Figure stall, Figure lights, Shape wall)
    {
        // Drawn holds what is painted on the stall up to now. Anything added to the stall after
        // this call could vanish under the glow.
        var gaps = ~(stall.Drawn | stall.Drawn.Beside());
        lights.Fill(wall, Gold, Shade, gaps);
        // The ellipse's centre lies on the wall's lower edge, so only its upper half shows, up to
        // y -62.
        lights.Fill(Within(wall, Ellipse(0, -40, 26, 22)), Gold, Base, gaps);
    }

    /// <summary>Paints candy floss on sticks, in three flavours.</summary>
    static void PaintFloss(Figure fig)
    {
        foreach (var (x, ramp) in new[] { (-18, Petal), (-6, Water), (6, Petal), (18, Violet) })
        {
            // the stick and the cloud of sugar
            fig.Part(Tube((x, -40, 0.8), (x, -50, 0.8)), Cream);
            // A cloud is 14.6 wide but the sticks stand 12 apart, so each cloud overlaps the one
            // to its left by 2.6.
            fig.Part(Union(Ellipse(x - 2, -54, 5), Ellipse(x + 3, -53, 4.6), Ellipse(x, -58, 4.4)), ramp, light: 0.2);
        }
    }

    static void PaintApples(Figure fig)
    {
        foreach (var x in new[] { -18, -6, 6, 18 })
        {
            // the stick and the apple that hangs on it
            fig.Part(Tube((x, -50, 0.8), (x, -60, 0.8)), Cream);
            // The apple reaches up to -51.8 and so covers the stick's lower end at -50.
            fig.Part(Ellipse(x, -47, 5, 4.8), Berry, glossy: true);
        }
    }

    static Picture TicketBooth(int beat)
    {
        var (fig, lights) = Dusk.Pair(76, 100);
        var wall = fig.Part(Box(-22, -58, 22, 0, 1.4), Cream, flat: Base);
        fig.Change(wall, dot => (Mod(Floor((dot.X + 22) / 9), 2) == 0 ? Sky : Cream, dot.X > 10 ? Shade : Base));
        // window, counter, roof, sign
        fig.Part(Box(-17, -50, 17, -28, 1), Wood);
        fig.Part(Box(-20, -28, 20, -23, 1), Wood, light: 0.3, contact: 2);
        fig.Part(Polygon([(-28, -56), (-18, -74), (18, -74), (28, -56)], 2), Berry, contact: 3);
        fig.Part(Box(-14, -84, 14, -70, 2), Ember, contact: 1);
        fig.Stamp(-3, -81, ["..yy..", "yyyyyy", ".yyyy.", ".y..y."]);
        // The light stays 3 inside the wooden window at the sides and ends above the counter.
        // Nothing stands in the window, so no gaps are needed.
        lights.Fill(Box(-14, -47, 14, -30), Gold, Light);
        lights.Fill(Box(-14, -37, 14, -30), Gold, Shine);
        lights.Lamps(Enumerable.Range(0, 6).Select(k => (-25 + k * 10.0, -59.0)), beat);
        return Dusk.Lit(fig, lights);
    }
}
