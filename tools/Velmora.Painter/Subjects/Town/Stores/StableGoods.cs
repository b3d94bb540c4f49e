namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the hedgehog's store: straw, sunlight and the animals that are for sale.</summary>
sealed class StableGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("stable_goods/desk", Desk);
        album.AddStanding("stable_goods/snail", () => Snail(Straw));
        album.AddStanding("stable_goods/boar", Boar);
        album.AddStanding("stable_goods/tortoise", Tortoise);
        album.AddStanding(
            "stable_goods/stall-slime",
            () => Stall(Slimes.Blue("rest").Trimmed(), -41, ["b.b", "bbb", ".b."])
        );
        album.AddStanding("stable_goods/stall-snail", () => Stall(Snail(Berry)));
        album.AddStanding("stable_goods/stall-boar", () => Stall(Boar()));
        album.AddStanding("stable_goods/stall-tortoise", () => Stall(Tortoise()));
        album.Add("stable_goods/rosettes", Rosettes);
        album.AddStanding("stable_goods/hay", Hay);
        album.AddStanding("stable_goods/carrots", Carrots);
        album.AddStanding("stable_goods/hurdle", Hurdle);
        album.AddStanding("stable_goods/saddles", Saddles);
    }

    /// <summary>The counter: an old door on bales of hay, with hay, hoof tools and prizes on top.</summary>
    static Picture Desk()
    {
        var (fig, hay, top) = Counter.Build(160, Straw, Wood);
        // stalks in the hay
        fig.Shade(hay, (_, y) => Mod(y, 6) < 1 ? Shade : Base);
        var dice = Dice.Plain(5);
        for (var i = 0; i < 70; i++)
        {
            var (x, y) = (Roll(dice, -76, 70), Roll(dice, -29, -3));
            var length = Roll(dice, 3, 7);
            fig.Fill(Box(x, y, x + length, y + 1), Straw, Roll(dice, 0, 2) == 0 ? Shade : Light, hay);
        }
        // the shadows of the joints, and red cords
        foreach (var x in new[] { -40, 0, 40 })
            fig.Fill(Box(x - 1, -30, x + 1, -1), Straw, Line);
        foreach (var x in new[] { -64, -20, 18, 58 })
        {
            fig.Fill(Box(x, -30, x + 3, -1), Berry, Base);
            fig.Fill(Box(x, -30, x + 1, -1), Berry, Light);
        }
        // the boards of the door
        for (var board = 0; board < 5; board++)
            fig.Fill(Box(-80, -42 + board * 4, 80, -41 + board * 4), Wood, board == 0 ? Light : Base, top);
        // a sign with a horseshoe
        fig.Part(Box(-16, -24, 16, -6, 2), Wood, contact: 2);
        fig.Part(
            Without(Ellipse(0, -15, 7.4, 7), Union(Ellipse(0, -15, 3.8, 3.6), Box(-2.6, -15, 2.6, -5))),
            Steel,
            glossy: true
        );
        PaintSaddle(fig);
        PaintCup(fig);
        return fig.Image();
    }

    /// <summary>Paints the hedgehog's own saddle, which is full of holes.</summary>
    static void PaintSaddle(Figure fig)
    {
        // the saddle with its horn and cushion
        fig.Part(Union(Ellipse(-56, -46, 16, 7), Tube((-44, -50, 3), (-41, -56, 2.6))), Chestnut, contact: 2);
        fig.Part(Ellipse(-56, -49, 11, 4), Ember, light: 0.1);
        // holes, and a flap
        foreach (var (x, y) in new[] { (-62, -50), (-57, -48), (-52, -51), (-55, -51), (-60, -47) })
            fig.Stamp(x, y, ["*"], new() { ['*'] = (Ember, Line) });
        fig.Part(Box(-61, -43, -51, -37, 1), Chestnut);
    }

    /// <summary>Paints a cup, and a bell to call the hedgehog.</summary>
    static void PaintCup(Figure fig)
    {
        // the cup: bowl, handles, stem, foot
        fig.Part(Polygon([(44, -58), (58, -58), (55, -48), (47, -48)], 2), Gold, glossy: true);
        foreach (var side in Sides)
            fig.Part(Arc(51 + side * 7, -54, 4, 3, 90 - side * 130, 90 + side * 40, 0.8), Gold);
        fig.Part(Box(49, -48, 53, -44, 0.8), Gold);
        fig.Part(Box(46, -44, 56, -41, 1), Wood, contact: 1);
        // the bell
        fig.Part(Within(Ellipse(69, -42, 6, 6.4), Above(-41)), Steel, glossy: true, contact: 1);
        fig.Part(Ellipse(69, -49, 1.4), Steel);
    }

    /// <summary>A random whole number, the last excluded.</summary>
    static int Roll(Dice dice, int first, int end) => dice.Row(first, end, 1)[0];

    // ---- animals

    static Figure Stand() => Standing(72, 64, 56);

    static Picture Snail(Ramp ramp)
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

    static Picture Boar()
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

    static Picture Tortoise()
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

    // ---- things

    /// <summary>Rosettes that the animals have won.</summary>
    static Picture Rosettes()
    {
        string[] one = [".w", "ww", ".w", ".w", ".w"];
        string[] two = ["ww", ".w", "ww", "w.", "ww"];
        string[] three = ["ww", ".w", "ww", ".w", "ww"];
        var fig = new Figure(84, 40, origin: (42, 16));
        // the rail on which they hang
        fig.Part(Tube((-36, -10, 1.6), (36, -10, 1.6)), Wood, light: 0.2);
        foreach (var (x, y, ramp, place) in new[] { (-25, 3, Sky, two), (0, 5, Berry, one), (25, 3, Leaf, three) })
        {
            foreach (var side in Sides)
                fig.Part(
                    Polygon(
                        [
                            (x, y),
                            (x + side * 6, y),
                            (x + side * 8, y + 15),
                            (x + side * 4.4, y + 12.4),
                            (x + side * 2, y + 15),
                        ],
                        1.4
                    ),
                    ramp,
                    light: -0.1
                );
            var petals = Enumerable.Range(0, 8).Select(k => OnEllipse(x, y, 6.4, 6.4, k * 45));
            fig.Part(
                Union([Ellipse(x, y, 7.4), .. petals.Select(petal => Ellipse(petal.X, petal.Y, 3))]),
                ramp,
                contact: 1
            );
            fig.Part(Ellipse(x, y, 5), Cream, flat: Light, seam: Seam.Shade);
            fig.Stamp(x - 1, y - 2, place, new() { ['w'] = (ramp, Shade) });
        }
        return fig.Image();
    }

    static Picture Hay()
    {
        var fig = Standing(48, 36, 32);
        var dice = Dice.Plain(2);
        // the bale's front and top
        var bale = fig.Part(Box(-18, -13, 18, 0, 1.5), Straw, flat: Base);
        bale |= fig.Part(Box(-18, -25, 18, -12, 1.5), Straw, flat: Light);
        for (var i = 0; i < 26; i++)
        {
            var (x, y) = (Roll(dice, -17, 12), Roll(dice, -24, -2));
            var length = Roll(dice, 3, 6);
            fig.Fill(Box(x, y, x + length, y + 1), Straw, y < -13 ? Base : Shade, bale);
        }
        // two cords
        foreach (var x in new[] { -9, 7 })
        {
            fig.Fill(Box(x, -25, x + 2, 0), Berry, Base);
            fig.Fill(Box(x, -25, x + 1, -13), Berry, Light);
        }
        // loose straws
        foreach (var side in Sides)
            fig.Part(Tube((side * 18, -4, 0.7), (side * 22, -2, 0.6)), Straw);
        return fig.Image();
    }

    static Picture Carrots()
    {
        var fig = Standing(36, 46, 42);
        foreach (var (x, lean) in new[] { (-5, -3), (1, 1), (6, 4) })
        {
            var top = x + lean;
            // leaves and carrot
            fig.Part(
                Union(
                    Tube((top, -26, 0.9), (x + lean * 1.6 - 1, -32, 0.9)),
                    Tube((top, -26, 0.9), (x + lean * 1.6 + 3, -31, 0.9))
                ),
                Leaf
            );
            fig.Part(Tube((top, -24, 3), (x, -14, 2.4)), Ember, contact: 1);
        }
        // the bucket
        fig.Part(Polygon([(-11, -17), (11, -17), (8, 0), (-8, 0)], 2.4), Steel, glossy: true, contact: 1);
        fig.Part(Tube((-11, -17, 1.3), (11, -17, 1.3)), Steel, light: 0.2);
        return fig.Image();
    }

    static Picture Hurdle()
    {
        var fig = Standing(52, 36, 32);
        // posts on their feet
        foreach (var x in new[] { -18, 18 })
        {
            fig.Part(Box(x - 2, -22, x + 2, 0, 0.8), Cream, light: 0.2);
            fig.Part(Box(x - 4, -3, x + 4, 0, 0.8), Wood);
        }
        // the striped bar, and a lower one
        var bar = fig.Part(Box(-20, -19, 20, -14, 1), Cream, flat: Light, contact: 1);
        fig.Paint(bar & fig.Mask((x, _) => Mod(Floor((x + 20) / 8), 2) == 0), Berry, Base);
        fig.Part(Box(-18, -10, 18, -7, 0.6), Cream, flat: Base);
        return fig.Image();
    }

    /// <summary>Saddles in sizes for different mounts.</summary>
    static Picture Saddles()
    {
        var fig = Standing(76, 64, 58);
        // the rack's posts and feet
        foreach (var x in new[] { -28, 28 })
        {
            fig.Part(Tube((x, -40, 2), (x, -2, 2)), Wood);
            fig.Part(Tube((x - 5, -1.8, 1.8), (x + 5, -1.8, 1.8)), Wood);
        }
        foreach (var (y, left, right) in new[] { (-40, Berry, Sky), (-17, Leaf, Violet) })
        {
            fig.Part(Tube((-30, y, 2), (30, y, 2)), Wood, light: 0.2);
            foreach (var (x, ramp) in new[] { (-14, left), (14, right) })
            {
                // the flap, the seat with its horn, the buckle
                fig.Part(Polygon([(x - 8, y - 2), (x + 8, y - 2), (x + 6, y + 12), (x - 6, y + 12)], 2.4), Chestnut);
                fig.Part(
                    Union(Ellipse(x, y - 2, 12, 4.6), Tube((x + 9, y - 5, 2.2), (x + 11, y - 9, 1.8))),
                    ramp,
                    contact: 1
                );
                fig.Stamp(x - 1, y + 7, ["yy", "yy"]);
            }
        }
        return fig.Image();
    }
}
