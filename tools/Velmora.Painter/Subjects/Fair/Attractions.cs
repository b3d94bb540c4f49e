using Velmora.Painter.Subjects.Races;

namespace Velmora.Painter.Subjects.Fair;

/// <summary>The fair around the arena: big wheel, tents, carousel and stalls.</summary>
sealed class Attractions : ISubjects
{
    /// <summary>
    /// Pictures of the wheel until each seat has reached the place of the next one; then they repeat.
    /// </summary>
    const int Turns = 5;
    const int Seats = 8;

    public void AddTo(Album album)
    {
        foreach (var turn in Enumerable.Range(0, Turns))
            album.Add($"big_wheel/turn-{turn + 1}", () => BigWheel(turn));
        foreach (var beat in new[] { 0, 1 })
        {
            album.Add($"fair_tent/red-{beat + 1}", () => Tent(Berry, 74, beat));
            album.Add($"fair_tent/blue-{beat + 1}", () => Tent(Sky, 54, beat));
            foreach (var (name, ramp) in new[] { ("red", Berry), ("blue", Sky), ("gold", Gold) })
                album.Add($"fair_booth/{name}-{beat + 1}", () => Booth(ramp, beat));
            album.Add($"carousel/lit-{beat + 1}", () => Carousel(beat));
            album.Add($"fair_stall/floss-{beat + 1}", () => Cart(Petal, PaintFloss, beat));
            album.Add($"fair_stall/apples-{beat + 1}", () => Cart(Ember, PaintApples, beat));
            album.Add($"fair_stall/tickets-{beat + 1}", () => TicketBooth(beat));
        }
    }

    static (Figure Thing, Figure Lights) Pair(int width, int height) =>
        (Standing(width, height, height - 8), Standing(width, height, height - 8));

    // ---- big wheel

    static Picture BigWheel(int frame)
    {
        const double hub = -116;
        const double rim = 82;
        var (fig, lights) = Pair(212, 220);
        var start = frame * 360.0 / Seats / Turns;
        // the stand
        foreach (var side in Sides)
            fig.Part(Tube((side * 4, hub, 3), (side * 50, -4, 5)), Berry);
        fig.Part(Box(-64, -6, 64, 1, 2), Ink);
        for (var spoke = 0; spoke < Seats; spoke++)
        {
            var (x, y) = OnEllipse(0, hub, rim, rim, start + spoke * 360.0 / Seats);
            fig.Part(Tube((0, hub, 1.6), (x, y, 1.6)), Stone);
            lights.Lamps(
                Enumerable.Range(2, 4).Select(k => (x * k / 6.4, hub + (y - hub) * k / 6.4)),
                spoke + frame,
                Ember
            );
        }
        // two rims, the hub, and a sign of light on it
        foreach (var radius in new[] { rim, rim - 12 })
            fig.Part(Arc(0, hub, radius, radius, 0, 360, 2, 49), Violet);
        fig.Part(Ellipse(0, hub, 12), Violet, glossy: true);
        lights.Stamp(-4, hub - 4, ["...YY...", "...YY...", "YYYYYYYY", ".YYYYYY.", "..YYYY..", ".YY..YY."]);
        lights.Lamps(Enumerable.Range(0, 32).Select(k => OnEllipse(0, hub, rim, rim, start + k * 11.25 + 5.6)), frame);
        Ramp[] paints = [Berry, Sky, Gold, Leaf, Ember, Violet, Sky, Petal];
        for (var seat = 0; seat < Seats; seat++)
        {
            var (x, y) = OnEllipse(0, hub, rim, rim, start + seat * 360.0 / Seats);
            PaintSeat(fig, x, y + 8, paints[seat]);
        }
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints a seat of the wheel: a slime that carries two passengers. Seats always hang upright.</summary>
    static void PaintSeat(Figure fig, double x, double y, Ramp ramp)
    {
        // leaves, the slime, the seat in it
        fig.Part(Ellipse(x - 3.4, y - 11, 3.4, 2, turn: 18), Leaf);
        fig.Part(Ellipse(x + 3.4, y - 11, 3.4, 2, turn: -18), Leaf);
        fig.Part(Union(Ellipse(x, y, 11, 9.4), Box(x - 10.6, y, x + 10.6, y + 7, 3)), ramp);
        fig.Part(Ellipse(x, y - 2.4, 7.4, 4.4), Ink, flat: Shade);
    }

    // ---- tents

    /// <summary>The y of a tent's eaves.</summary>
    const double Eaves = -62;

    /// <summary>The y of a tent's top.</summary>
    const double Top = -134;

    /// <summary>Half the tent's width at a height: the cloth sags between its top and the eaves.</summary>
    static double SideOfTent(double half, double y) => 3 + (half - 3) * Pow((y - Top) / (Eaves - Top), 1.5);

    /// <summary>A tent in daylight.</summary>
    internal static Figure Tent(Ramp ramp, double half)
    {
        var fig = Pair((int)half * 2 + 24, 160).Thing;
        var wall = fig.Part(Box(8 - half, Eaves + 4, half - 8, 0, 1), Cream, flat: Base);
        fig.Change(
            wall,
            dot => (Mod(Floor((dot.X + half) / 11), 2) == 0 ? ramp : Cream, dot.X > half * 0.4 ? Shade : Base)
        );
        var roof = fig.Part(Where((x, y) => y is > Top and < Eaves && Abs(x) < SideOfTent(half, y)), Cream, flat: Base);
        fig.Change(
            roof,
            dot =>
            {
                var across = dot.X / SideOfTent(half, dot.Y);
                var isStripe = Mod(Floor((across + 1) * 5.5), 2) == 0;
                return (
                    isStripe ? ramp : Cream,
                    across < -0.45 ? Light
                    : across > 0.5 ? Shade
                    : Base
                );
            }
        );
        // scallops along the eaves
        var scallops = (int)(half / 5);
        for (var k = 0; k < scallops; k++)
            fig.Part(
                Ellipse(-half + (k + 0.5) * 2 * half / scallops, Eaves + 2, half / scallops + 0.6, 6),
                k % 2 == 0 ? ramp : Cream,
                clip: Below(Eaves)
            );
        // the entrance, and the flag
        fig.Part(Opening(0, 0, 28, 46, 3), ramp);
        fig.Part(Tube((0, Top, 1), (0, Top - 16, 1)), Wood);
        fig.Part(Polygon([(1, Top - 16), (16, Top - 11), (1, Top - 6)], 1), Gold);
        fig.Part(Ellipse(0, Top, 4), Gold);
        return fig;
    }

    static Picture Tent(Ramp ramp, double half, int beat)
    {
        var fig = Tent(ramp, half);
        var lights = Pair((int)half * 2 + 24, 160).Lights;
        PaintGlow(lights, Opening(0, 0, 28, 46, 0), -10);
        lights.Lamps(
            Enumerable.Range(0, 13).Select(k => (-half + 2 + k * (2 * half - 4) / 12, Eaves + 8 - Abs(k - 6) * 0.5)),
            beat
        );
        foreach (var side in Sides)
            lights.Lamps(
                Enumerable.Range(1, 5).Select(k => Top + 4 + k * 12.0).Select(y => (side * SideOfTent(half, y), y)),
                beat
            );
        return Dusk.Lit(fig, lights);
    }

    /// <summary>A small tent, open in front and lit inside. Runners know it by day.</summary>
    static Picture Booth(Ramp ramp, int beat)
    {
        var fig = FairForRunners.Pavilion(ramp);
        var lights = Standing(fig.Width, fig.Height, fig.Height - 6);
        PaintGlow(lights, Box(-21, -26, 21, 0), -6);
        lights.Lamps(Enumerable.Range(0, 8).Select(k => (-28 + k * 8.0, -27.0)), beat);
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints light that comes from inside a tent, brighter towards the floor.</summary>
    static void PaintGlow(Figure lights, Shape opening, double low)
    {
        lights.Fill(opening, Gold, Base);
        lights.Fill(Within(opening, Ellipse(0, low, 13, 24)), Gold, Light);
        lights.Fill(Within(opening, Ellipse(0, low + 10, 11, 20)), Gold, Shine);
    }

    // ---- carousel

    static Picture Carousel(int beat)
    {
        var (fig, lights) = Pair(176, 160);
        // the platform, the column in its middle, four poles
        fig.Part(Ellipse(0, -12, 76, 16), Violet);
        fig.Change(fig.Last, dot => (Mod(Floor(dot.X / 12), 2) == 0 ? Violet : Cream, dot.Step));
        fig.Part(Ellipse(0, -17, 76, 15), Wood, flat: Light);
        fig.Part(Box(-16, -76, 16, -18, 2), Cream);
        foreach (var (x, foot) in new[] { (-60, -16), (-34, -24), (34, -24), (60, -16) })
            fig.Part(Box(x - 1.6, -82, x + 1.6, foot, 1), Gold);
        foreach (var (x, y, ramp) in new[] { (-47, -22, Berry), (-20, -12, Violet), (22, -12, Leaf), (48, -22, Sky) })
            PaintSnail(fig, x, y - (x < 0 == (beat == 0) ? 2 : 0), ramp);
        var roof = fig.Part(Polygon([(-76, -84), (-5, -132), (5, -132), (76, -84)], 2), Cream, flat: Base);
        fig.Change(
            roof,
            dot =>
            {
                var across = dot.X / (8 + (dot.Y + 132) * 1.46);
                return (
                    Mod(Floor((across + 1) * 6), 2) == 0 ? Violet : Cream,
                    across > 0.45 ? Shade
                    : across < -0.4 ? Light
                    : Base
                );
            }
        );
        // scallops along the roof's edge, and the golden ball
        for (var k = 0; k < 12; k++)
            fig.Part(
                Ellipse(-71 + k * 12.9, -82 + Cos((k - 5.5) / 4) * 3, 7, 6.4),
                k % 2 == 0 ? Violet : Gold,
                clip: Below(-84)
            );
        fig.Part(Ellipse(0, -135, 6.4), Gold);

        // lit windows in the column
        foreach (var x in new[] { -9, 0, 9 })
        {
            lights.Fill(Ellipse(x, -49, 3, 9), Gold, Light);
            lights.Fill(Ellipse(x, -46, 2, 5), Gold, Shine);
        }
        lights.Lamps(Enumerable.Range(0, 13).Select(k => (-72 + k * 12.0, -87 + Cos((k - 6) / 4.0) * 4)), beat);
        lights.Lamps(Enumerable.Range(0, 11).Select(k => OnEllipse(0, -14, 74, 15, 166 - k * 15.2)), beat, Petal);
        return Dusk.Lit(fig, lights);
    }

    static void PaintSnail(Figure fig, double x, double y, Ramp ramp)
    {
        // The snail hangs on its pole.
        fig.Part(Box(x - 0.8, -84, x + 0.8, y, 0.5), Gold);
        // body, shell, the shell's spiral
        fig.Part(Union(Tube((x - 9, y, 2.6), (x + 8, y, 2.6)), Tube((x + 8, y, 2.6), (x + 11, y - 7, 2.6))), Straw);
        fig.Part(Ellipse(x - 1, y - 6, 7), ramp, contact: 1);
        fig.Stroke([(x - 1, y - 6), (x + 2, y - 7), (x, y - 10), (x - 4, y - 8), (x - 4, y - 4)], ramp, Line);
    }

    // ---- stalls

    static Picture Cart(Ramp ramp, Action<Figure> paintGoods, int beat)
    {
        var (fig, lights) = Pair(84, 96);
        // wheels
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 17, -7, 8), Wood);
            fig.Part(Ellipse(side * 17, -7, 2.6), Gold);
        }
        var body = fig.Part(Box(-28, -36, 28, -13, 2), Cream, flat: Light);
        fig.Change(body, dot => (Mod(Floor((dot.X + 28) / 7), 2) == 0 ? ramp : Cream, dot.X > 14 ? Shade : Base));
        // posts
        foreach (var x in new[] { -27, 27 })
            fig.Part(Box(x - 1.4, -74, x + 1.4, -36, 0.8), Cream);
        paintGoods(fig);
        fig.Part(Box(-32, -40, 32, -34, 1.4), Wood, light: 0.2, contact: 2);
        fig.Awning(-33, -80, 33, 11, [ramp, Cream], 8, 5);
        PaintGlowBehind(fig, lights, Box(-26, -72, 26, -40));
        lights.Lamps(Enumerable.Range(0, 6).Select(k => (-27 + k * 10.8, -63.0)), beat);
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints a lit back wall: light wherever the stall's goods and their outlines leave a gap.</summary>
    static void PaintGlowBehind(Figure stall, Figure lights, Shape wall)
    {
        var gaps = ~(stall.Drawn | stall.Drawn.Beside());
        lights.Fill(wall, Gold, Shade, gaps);
        lights.Fill(Within(wall, Ellipse(0, -40, 26, 22)), Gold, Base, gaps);
    }

    /// <summary>Paints candy floss on sticks, in three flavours.</summary>
    static void PaintFloss(Figure fig)
    {
        foreach (var (x, ramp) in new[] { (-18, Petal), (-6, Water), (6, Petal), (18, Violet) })
        {
            // the stick and the cloud of sugar
            fig.Part(Tube((x, -40, 0.8), (x, -50, 0.8)), Cream);
            fig.Part(Union(Ellipse(x - 2, -54, 5), Ellipse(x + 3, -53, 4.6), Ellipse(x, -58, 4.4)), ramp, light: 0.2);
        }
    }

    static void PaintApples(Figure fig)
    {
        foreach (var x in new[] { -18, -6, 6, 18 })
        {
            // the stick and the apple that hangs on it
            fig.Part(Tube((x, -50, 0.8), (x, -60, 0.8)), Cream);
            fig.Part(Ellipse(x, -47, 5, 4.8), Berry, glossy: true);
        }
    }

    static Picture TicketBooth(int beat)
    {
        var (fig, lights) = Pair(76, 100);
        var wall = fig.Part(Box(-22, -58, 22, 0, 1.4), Cream, flat: Base);
        fig.Change(wall, dot => (Mod(Floor((dot.X + 22) / 9), 2) == 0 ? Sky : Cream, dot.X > 10 ? Shade : Base));
        // window, counter, roof, sign
        fig.Part(Box(-17, -50, 17, -28, 1), Wood);
        fig.Part(Box(-20, -28, 20, -23, 1), Wood, light: 0.3, contact: 2);
        fig.Part(Polygon([(-28, -56), (-18, -74), (18, -74), (28, -56)], 2), Berry, contact: 3);
        fig.Part(Box(-14, -84, 14, -70, 2), Ember, contact: 1);
        fig.Stamp(-3, -81, ["..yy..", "yyyyyy", ".yyyy.", ".y..y."]);
        lights.Fill(Box(-14, -47, 14, -30), Gold, Light);
        lights.Fill(Box(-14, -37, 14, -30), Gold, Shine);
        lights.Lamps(Enumerable.Range(0, 6).Select(k => (-25 + k * 10.0, -59.0)), beat);
        return Dusk.Lit(fig, lights);
    }
}
