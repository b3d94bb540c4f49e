namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Landmarks of the Forest's later stages. Each stands in one stage, visible from its entrance.</summary>
sealed class ForestLandmarks : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("sundial/sundial", Sundial);
        album.Add("straw_target/straw_target", StrawTarget);
        album.Add("cracked_bell/cracked_bell", CrackedBell);
        album.Add("jetty/jetty", Jetty);
        foreach (var number in Enumerable.Range(0, towers.Length))
            album.Add($"broken_tower/{number}", () => BrokenTower(number));
        album.Add("toadstool_house/toadstool_house", ToadstoolHouse);
        album.Add("old_gate/watches", () => OldGate(watches: true));
        album.Add("old_gate/blinks", () => OldGate(watches: false));
    }

    /// <summary>A sundial that is overgrown with thorns.</summary>
    static Picture Sundial()
    {
        var fig = Standing(84, 72, 66);
        // the lower plate
        fig.Part(Ellipse(0, -8, 34, 10, 2.4), Stone, light: -0.3);
        fig.Part(Ellipse(0, -12, 34, 10, 2.4), Stone, flat: Light);
        // the column and the dial
        fig.Part(Box(-9, -28, 9, -12, 2), Stone, contact: 2);
        fig.Part(Ellipse(0, -28, 24, 8), Stone, light: -0.4);
        fig.Part(Ellipse(0, -32, 24, 8), Cream, flat: Light);
        // the twelve hours
        for (var angle = 0; angle < 360; angle += 30)
        {
            var (x, y) = OnEllipse(0, -32, 20, 6, angle);
            fig.Fill(Ellipse(x, y, 1.2, 1), Plum, Shade);
        }
        // the pointer's shadow, and the pointer
        fig.Fill(Polygon([(0, -32), (17, -31), (14, -28)]), Cream, Shade);
        fig.Part(Polygon([(-9, -32), (6, -33), (6, -52)], 2), Gold, glossy: true, contact: 1);
        // thorns, from the left, from the right and over the dial
        fig.Thorns((-32, -5), (-30, -16), (-20, -21), (-14, -31), (-17, -40), (-12, -46));
        fig.Thorns((33, -4), (27, -13), (16, -15), (3, -18), (-8, -13), (-16, -3));
        fig.Thorns((28, -14), (31, -25), (24, -33), (16, -36));
        fig.Moss((-24, -5, 7), (14, -3, 6));
        return fig.Image();
    }

    /// <summary>A straw target full of arrows.</summary>
    static Picture StrawTarget()
    {
        var fig = Standing(64, 72, 66);
        // both legs of the stand
        foreach (var x in new[] { -17, 17 })
            fig.Part(Tube((x * 0.4, -44, 2.2), (x, -1.5, 2.2)), Wood);
        // the roll of straw, seen a little from its side
        fig.Part(Ellipse(2, -32, 20, 21), Straw, light: -0.5);
        fig.Part(Ellipse(0, -32, 20, 21), Straw);
        // the rings
        foreach (
            var (size, ramp, step) in new[]
            {
                (16, Cream, Light),
                (11.5, Berry, Base),
                (7, Cream, Light),
                (3, Berry, Base),
            }
        )
            fig.Fill(Ellipse(0, -32, size, size * 1.05), ramp, step);
        // the arrows: where each has hit, and which way it sticks out
        foreach (
            var (x, y, right, down) in new[]
            {
                (-3, -34, -15, -9),
                (7, -25, -13, -3),
                (4, -43, -12, -10),
                (-9, -21, -14, 1),
            }
        )
        {
            fig.Part(Tube((x, y, 1), (x + right, y + down, 1)), Wood);
            var feathers = Tube((x + right * 0.8, y + down * 0.8, 2.2), (x + right * 1.2, y + down * 1.2, 2.4));
            fig.Part(feathers, Sky);
        }
        return fig.Image();
    }

    /// <summary>A cracked bell that fell from its beam long ago.</summary>
    static Picture CrackedBell()
    {
        const int Tilt = -16;
        var fig = Standing(84, 72, 64, tilt: Tilt, pivot: (0, -8));
        // the ring by which it hung
        fig.Part(Tube((-7, -52, 3), (0, -57, 3), (7, -52, 3)), Steel);
        var bell = fig.Part(
            Union(Ellipse(0, -34, 18, 20, 2.3), Polygon([(-17, -34), (17, -34), (27, -8), (-27, -8)], 4)),
            Gold,
            glossy: true
        );
        // two grooves around it
        fig.Shade(bell & fig.Mask((_, y) => Abs(y + 38) < 1 || Abs(y + 18) < 1), Shade);
        fig.Part(Tube((-27, -8, 3.6), (27, -8, 3.6)), Gold, glossy: true, contact: 2);
        // the crack
        fig.Fill(Tube((12, -4, 1.9), (8, -13, 1.6), (13, -19, 1.3), (7, -27, 1), (10, -33, 0.7)), Gold, Line);

        // Moss grows on level ground, so it isn't tilted with the bell.
        var ground = Standing(84, 72, 64);
        ground.Moss((-22, -3, 8), (-10, -1, 6), (24, -3, 7));
        var picture = fig.Image();
        picture.Add(ground.Image(), 0, 0);
        return picture;
    }

    /// <summary>A jetty that leads from the shore on its left over the water.</summary>
    static Picture Jetty()
    {
        const int Length = 64;
        var fig = new Figure(Length + 10, 44);
        // the piles below the deck
        for (var x = 8; x < Length + 4; x += 18)
            fig.Part(Box(x - 2, 26, x + 3, 40, 1.4), Wood, light: -0.4);
        var deck = fig.Part(Box(3, 8, Length + 5, 29, 1.6), Wood, smooth: 0);
        fig.Planks(deck, 3, 7);
        // the deck's front edge
        fig.Part(Box(3, 28, Length + 5, 32, 1), Wood, light: -0.5);
        // the posts to which boats are tied
        for (var x = 8; x < Length + 4; x += 18)
        {
            fig.Part(Box(x - 2, 2, x + 3, 12, 1.4), Wood, light: 0.1);
            fig.Part(Ellipse(x + 0.5, 3, 3, 2), Path);
        }
        return fig.Image().At(3, 18);
    }

    /// <summary>The broken rims of the four watchtowers, from left to right.</summary>
    static readonly (double X, double Y)[][] towers =
    [
        [(-25, -66), (-19, -76), (-12, -70), (-7, -60), (2, -54), (10, -57), (17, -50), (25, -58)],
        [(-25, -60), (-18, -65), (-10, -58), (-3, -62), (6, -60), (12, -76), (20, -73), (25, -79)],
        [(-25, -80), (-17, -88), (-8, -86), (2, -90), (11, -84), (16, -70), (21, -72), (25, -62)],
        [(-25, -48), (-20, -40), (-12, -46), (-4, -38), (5, -42), (12, -50), (18, -44), (25, -46)],
    ];

    /// <summary>One of four broken watchtowers around a field, in which animals and plants live now.</summary>
    static Picture BrokenTower(int number)
    {
        var fig = Standing(84, 112, 106);
        var rim = towers[number];
        if (number == 0)
        {
            // a young tree grows in it
            fig.Part(Tube((6, -56, 2.2), (8, -76, 1.8)), Wood);
            foreach (var (x, y, size) in new[] { (2, -78, 8), (13, -77, 8), (8, -86, 9) })
                fig.Part(Ellipse(x, y, size, size * 0.85), Leaf);
        }
        // the darkness inside
        fig.Part(Ellipse(0, rim.Average(point => point.Y) + 3, 24, 8), Ink, flat: Shade);
        var wall = fig.Part(Polygon([.. rim, (27, -4), (20, 0), (-20, 0), (-27, -4)], 3), Stone, flat: Base);
        fig.Shade(
            wall,
            (x, y) =>
            {
                var step =
                    x < -14 ? Light
                    : x > 14 ? Shade
                    : Base;
                var isJoint = Mod(y, 9) < 1 || Mod(x + Mod(Floor(y / 9), 2) * 6, 12) < 1;
                return isJoint ? Max(Shade, step - 1) : step;
            }
        );
        var sill = number == 3 ? -14 : -26;
        // a small window
        fig.Part(Union(Ellipse(0, sill - 10, 5), Box(-5, sill - 10, 5, sill)), Ink, flat: Shade);
        switch (number)
        {
            case 1: // a nest
                fig.Part(Ellipse(17, -78, 10, 5), Straw, contact: 1);
                fig.Fill(Ellipse(17, -80, 7, 2.4), Straw, Shade);
                foreach (var x in new[] { 13, 19 })
                    fig.Part(Ellipse(x, -81, 2.6, 3), Cream);
                break;
            case 2:
                fig.Ivy(-22, -82, 4, 40);
                fig.Ivy(14, -70, 2, 22);
                break;
            case 3: // the tower's other half
                fig.Part(Polygon([(10, -1), (12, -14), (20, -18), (33, -12), (34, -1)], 3), Stone, contact: 1);
                fig.Crack(Stone, (18, -15), (21, -9), (19, -4));
                break;
        }
        // stones that have fallen from the rim
        foreach (var (x, y, size) in new[] { (30, -5, 7), (-29, -4, 6), (22, -2, 5) })
            fig.Part(Ellipse(x, y, size, size * 0.75, 3), Stone);
        fig.Moss((rim[1].X + 2, rim[1].Y + 6, 5), (rim[4].X + 3, rim[4].Y, 8), (-18, -2, 8), (12, -20, 5));
        return fig.Image();
    }

    /// <summary>An inhabited toadstool house.</summary>
    static Picture ToadstoolHouse()
    {
        var fig = Standing(120, 116, 110);
        var stalk = Union(Ellipse(0, -14, 27, 14, 2.4), Polygon([(-21, -56), (21, -56), (26, -12), (-26, -12)], 8));
        fig.Part(stalk, Cream);
        // the cap's pale underside
        fig.Part(Ellipse(0, -55, 50, 9), Petal, light: -0.6, contact: 5);
        (double X, double Y, double Wide, double High)[] spots =
        [
            (-30, -70, 9, 7),
            (2, -84, 12, 8),
            (33, -68, 8, 7),
            (-8, -62, 6, 4.4),
            (17, -63, 5, 4),
            (-46, -58, 4, 3),
        ];
        fig.Part(
            Within(Ellipse(0, -56, 54, 46, 2.2), Above(-53)),
            Berry,
            glossy: true,
            patches: spots.Select(spot => new Patch(Ellipse(spot.X, spot.Y, spot.Wide, spot.High), Cream, 1))
        );
        fig.ArchedDoor(-5, -1, 16, 27, Leaf, Wood, light: Gold);
        fig.Window(15, -27, 8, 9);
        // two small toadstools beside the house
        foreach (var (x, size) in new[] { (-33, 1), (34, 0.8) })
        {
            fig.Part(Tube((x, -1.5, 3 * size), (x, -10 * size, 3 * size)), Cream);
            fig.Part(
                Within(Ellipse(x, -9 * size, 9 * size), Above(-7 * size)),
                Ember,
                patches: [(Ellipse(x - 3, -13 * size, 2, 1.6), Cream, 1)]
            );
        }
        fig.Moss((-18, -1, 8), (22, -1, 7));
        return fig.Image();
    }

    /// <summary>An old gate, held shut by the Root King's roots, which have eyes.</summary>
    static Picture OldGate(bool watches)
    {
        var fig = Standing(124, 100, 94);
        Shape Arch(double rim) => Union(Ellipse(0, -52, 34 + rim, 24 + rim), Box(-34 - rim, -52, 34 + rim, -1));

        fig.Part(Arch(8), Stone);
        // the joints between the arch's stones
        for (var angle = -165; angle < -10; angle += 25)
        {
            var (inner, outer) = (OnEllipse(0, -52, 35, 25, angle), OnEllipse(0, -52, 41, 31, angle));
            fig.Fill(Tube((inner.X, inner.Y, 0.6), (outer.X, outer.Y, 0.6)), Stone, Shade);
        }
        // the joints of both pillars
        for (var y = -46; y < 0; y += 12)
            foreach (var x in new[] { -38, 38 })
                fig.Fill(Box(x - 4, y, x + 4, y + 1), Stone, Shade);
        var door = fig.Part(Arch(0), Wood, smooth: 0);
        fig.Planks(door, -34, 8.5);
        // the gap between the door's wings, and two iron bands
        fig.Fill(Box(-0.6, -80, 0.6, 0), Wood, Line, door);
        foreach (var y in new[] { -54, -18 })
            fig.Part(Within(Arch(0), Box(-34, y, 34, y + 5)), Steel, glossy: true);

        // roots that have grown over the door from both sides
        (double, double, double)[][] roots =
        [
            [(-50, -1, 6), (-40, -22, 5), (-22, -34, 4.4), (0, -34, 4), (18, -46, 3.2), (24, -60, 1.4)],
            [(50, -1, 6), (43, -18, 5), (26, -24, 4.4), (8, -16, 4), (-10, -21, 3.2), (-24, -12, 1.4)],
            [(46, -4, 5), (47, -40, 4.4), (36, -64, 4), (14, -70, 3), (-4, -62, 1.4)],
            [(-46, -4, 5), (-49, -36, 4), (-41, -60, 3.4), (-26, -74, 2.6), (-12, -80, 1.2)],
        ];
        foreach (var root in roots)
            fig.Part(Tube(root), Soil, light: 0.2, contact: 2);
        // the knot in which they meet, with its eyes
        fig.Part(Ellipse(0, -34, 7), Soil, light: 0.2, contact: 1);
        foreach (var x in new[] { -5, 1 })
            fig.Stamp(x, -36, watches ? [".YY.", "YKKY", ".YY."] : ["....", "KKKK"]);
        // the first young leaves
        foreach (var (x, y) in new[] { (-36, -26), (30, -25), (43, -52), (-44, -52) })
            fig.Part(Ellipse(x, y - 4, 4.4, 2.4, turn: -30), Leaf);
        return fig.Image();
    }
}
