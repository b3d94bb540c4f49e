namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// A cat whose mouth is a furnace. Its bricks are laid in arches around the mouth, out to the skull's rim.
/// </summary>
static class FurnaceCat
{
    /// <summary>The line on which the arches stand; below it the bricks lie in upright columns.</summary>
    const int ArchFoot = -48;

    /// <summary>Arches of brick between the mouth and the skull's rim.</summary>
    const int Arches = 4;

    /// <param name="isOut">Whether the sleeper is breathing out.</param>
    public static Picture Draw(bool isOut)
    {
        var fig = Standing(224, 208, 200);
        foreach (var side in Sides)
            PaintEar(fig, side, isOut);
        var cheeks = Sides.Select(side =>
            Polygon([(side * 70, -74), (side * 97, -52), (side * 84, -46), (side * 94, -30), (side * 60, -14)], 3)
        );
        var head = fig.Part(
            Union([Ellipse(0, -74, 85, 64, 2.3), Box(-78, -60, 78, -10, 4), .. cheeks]),
            Ink,
            contact: 2,
            light: 0.06
        );
        PaintMasonry(fig, head);
        foreach (var side in Sides)
        {
            PaintEye(fig, side);
            PaintPokers(fig, side);
            PaintPaw(fig, side);
        }
        PaintMaw(fig, isOut);
        fig.Part(Polygon([(-11, -85), (11, -85), (5, -76), (-5, -76)], 1), Berry, flat: Base, contact: 1);
        fig.Fill(Box(-8, -84, 2, -82), Berry, Light);
        return fig.Image();
    }

    /// <summary>Paints a pointed ear of bricks, with an ember in it and a tuft of fire at its tip.</summary>
    static void PaintEar(Figure fig, int side, bool isOut)
    {
        PaintFlame(fig, side * 66, -176, isOut ? 20 : 15);
        var ear = fig.Part(
            Polygon([(side * 18, -122), (side * 62, -180), (side * 70, -180), (side * 84, -96)], 3),
            Ink,
            light: side < 0 ? 0.1 : -0.1
        );
        fig.Blocks(ear, (x, y) => Floor(y / 12) * 50 + Floor((x + Mod(Floor(y / 12), 2) * 9) / 18));
        var hollow = fig.Fill(Polygon([(side * 38, -122), (side * 62, -160), (side * 72, -116)]), Ink, Line, ear);
        fig.Fill(Polygon([(side * 44, -122), (side * 62, -148), (side * 68, -116)]), Ember, Line, hollow);
        fig.Fill(Polygon([(side * 50, -122), (side * 62, -138), (side * 65, -116)]), Ember, Shade, hollow);
    }

    /// <summary>Lays the skull's bricks. Close to the mouth, fire shows in their joints.</summary>
    static void PaintMasonry(Figure fig, Area head)
    {
        var joints = fig.Blocks(
            head,
            (x, y) =>
            {
                var outward = Outward(x, y);
                var arch = Floor(outward * Arches);
                if (y >= ArchFoot)
                    return Sign(x) * (arch * 40 + 1000 + Floor((y - ArchFoot + Mod(arch, 2) * 7) / 14));
                var bricks = 9 + 2 * arch;
                var turn = Atan2((ArchFoot - y) / High(outward), x / Wide(outward)) / PI;
                return arch * 40 + Floor(turn * bricks);
            }
        );
        var heat = new Hills(4, 9);
        fig.Change(
            joints,
            dot =>
                (Outward(dot.X, dot.Y) + 0.14 * heat.At(dot.X, dot.Y)) switch
                {
                    < 0.1 => (Gold, Base),
                    < 0.3 => (Ember, Base),
                    < 0.5 => (Ember, Shade),
                    _ => (Ink, Line),
                }
        );
    }

    /// <summary>How far out a point lies: 0 at the mouth, 1 at the skull's rim.</summary>
    static double Outward(double x, double y)
    {
        if (y >= ArchFoot)
            return (Abs(x) - Wide(0)) / (Wide(1) - Wide(0));
        var (near, far) = (-0.5, 2.0);
        for (var halving = 0; halving < 16; halving++)
        {
            var middle = (near + far) / 2;
            if (Hypot(x / Wide(middle), (y - ArchFoot) / High(middle)) > 1)
                near = middle;
            else
                far = middle;
        }
        return near;
    }

    /// <summary>Half the width of the arch at a distance from the mouth.</summary>
    static double Wide(double outward) => 42 + 44 * outward;

    static double High(double outward) => 22 + 70 * outward;

    static void PaintEye(Figure fig, int side)
    {
        void Slant(double x0, double x1, double top, double bottom, Ramp ramp, int step) =>
            fig.Fill(
                Polygon([
                    (side * x0, -94),
                    (side * (x0 + 10), -94 + top * 0.5),
                    (side * x1, -96 + top),
                    (side * (x1 - 2), -94 + bottom * 0.6),
                    (side * (x1 - 14), -94 + bottom),
                    (side * (x0 + 8), -94 + bottom * 0.8),
                ]),
                ramp,
                step
            );
        Slant(10, 62, -19, 14, Ink, Line);
        Slant(16, 57, -13, 10, Ember, Base);
        Slant(20, 54, -11, 6, Gold, Base);
        Slant(24, 48, -8, 1, Gold, Light);
        fig.Fill(Box(side * 37 - 2, -106, side * 37 + 2, -85), Ink, Line);
        fig.Fill(Box(side * 37 - 3, -101, side * 37 + 3, -90), Ink, Line);
        fig.Stamp(side * 37 - 8, -102, ["WW", "WW"]);
    }

    /// <summary>Paints the whiskers: pokers whose ends have stayed in the fire.</summary>
    static void PaintPokers(Figure fig, int side)
    {
        foreach (var (from, to) in new[] { (-70, -80), (-60, -60), (-50, -40) })
            for (var x = 54; x < 106; x += 4)
            {
                var y = Round(from + (to - from) * (x - 54) / 52.0);
                var left = side > 0 ? x : -x - 4;
                fig.Fill(Box(left, y + 2, left + 4, y + 3), Ink, Line);
                fig.Fill(Box(left, y, left + 4, y + 2), x < 62 ? Ember : Steel, x < 62 ? Base : Shade);
            }
    }

    static void PaintPaw(Figure fig, int side)
    {
        foreach (var toe in new[] { 94, 62, 78 })
        {
            fig.Part(Box(side * toe - 10, -25, side * toe + 10, 0, 6), Ink, contact: 2, light: 0.1);
            fig.Part(Polygon([(side * toe - 3, -5), (side * toe + 3, -5), (side * toe, 2)], 1), Cream, flat: Base);
        }
    }

    static void PaintMaw(Figure fig, bool isOut)
    {
        fig.Part(Union(Ellipse(0, -42, 42, 26, 2.6), Box(-42, -42, 42, -14, 1)), Ember, flat: Line);
        var fire = fig.Fill(Union(Ellipse(0, -40, 37, 22, 2.6), Box(-37, -40, 37, -14, 1)), Ember, Shade);
        var sway = isOut ? 3 : 0;
        for (var tongue = -3; tongue <= 3; tongue++)
        {
            var x = tongue * 11;
            var high = 22 + (tongue + 9 + sway) % 3 * 7;
            fig.Fill(Polygon([(x - 9, -14), (x + 9, -14), (x + sway - 1, -14 - high)]), Ember, Base, fire);
        }
        for (var tongue = -2; tongue <= 2; tongue++)
        {
            var x = tongue * 13;
            var high = 12 + (tongue + 8 + sway) % 3 * 5;
            fig.Fill(Polygon([(x - 7, -14), (x + 7, -14), (x + 1 - sway, -14 - high)]), Gold, Base, fire);
        }
        fig.Fill(Polygon([(-15, -14), (15, -14), (0, -24)]), Gold, Shine, fire);
        foreach (var (x, length) in new[] { (-29, 20), (-10, 12), (10, 12), (29, 20) })
            PaintFang(fig, x, Abs(x) > 20 ? -57 : -63, length);
        foreach (var x in new[] { -31, 31 })
            PaintFang(fig, x, -12, -15);
    }

    /// <summary>Paints a tooth that is lit on its left and dark on its right.</summary>
    /// <param name="length">Negative if the tooth points up.</param>
    static void PaintFang(Figure fig, double x, double y, double length)
    {
        var fang = fig.Part(
            Polygon([(x - 7, y), (x + 7, y), (x + 1, y + length), (x - 1, y + length)], 1),
            Cream,
            flat: Base
        );
        fig.Shade(fang & fig.Mask((i, _) => i < x - 2), Light);
        fig.Shade(fang & fig.Mask((i, _) => i > x + 2), Shade);
    }

    static void PaintFlame(Figure fig, double x, double y, double high)
    {
        fig.Part(
            Polygon([
                (x - 9, y),
                (x - 6, y - high * 0.6),
                (x - 3, y - high * 0.4),
                (x + 1, y - high),
                (x + 5, y - high * 0.5),
                (x + 8, y - high * 0.7),
                (x + 9, y),
            ]),
            Ember,
            flat: Base
        );
        fig.Fill(Polygon([(x - 5, y), (x + 1, y - high * 0.6), (x + 5, y)]), Gold, Light);
    }
}
