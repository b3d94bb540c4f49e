namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Crystals and ruins in the caves of stone.</summary>
static class CaveStones
{
    public static Picture Crystals(Ramp middle)
    {
        var fig = Standing(72, 56, 50);
        foreach (
            var (x, tip, high, wide, ramp) in new[]
            {
                (-18, -26, 26, 6.0, Sky),
                (18, 27, 30, 6, Sky),
                (-5, -8, 46, 7, middle),
                (8, 11, 35, 6, Sky),
            }
        )
        {
            fig.Part(
                Polygon(
                    [(x - wide, 0), (tip - wide, -high + 8), (tip, -high), (tip + wide, -high + 8), (x + wide, 0)],
                    2.4
                ),
                ramp,
                contact: 1
            );
            // a streak of light
            fig.Stroke([(x - 1, -6), (tip - 1, -high + 12)], Water, Shine, 0.6, fig.Last);
        }
        return fig.Image();
    }

    public static Picture Kitten()
    {
        var fig = Standing(40, 60, 56);
        // the plinth, the body, the forelegs
        fig.Part(Box(-14, -12, 14, 0, 1.4), Stone);
        fig.Part(Ellipse(0, -22, 11, 11, 2.4), Stone, contact: 1);
        foreach (var side in Sides)
            fig.Part(Tube((side * 4, -26, 3.6), (side * 4, -14, 3.8)), Stone);
        // ears, head, face
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 3, -46), (side * 9, -54), (side * 10.6, -42)], 1.4), Stone);
        fig.Part(Ellipse(0, -39, 11, 9, 2.3), Stone, contact: 2);
        fig.Stamp(-7, -40, ["KK.....KK"]);
        fig.Stamp(-2, -36, ["K.K", ".K."]);
        return fig.Image();
    }

    public static Picture Stairs()
    {
        var fig = Standing(84, 88, 82);
        // the arch: wedge-shaped stones above, layers at the sides
        var frame = fig.Part(Union(Ellipse(0, -40, 36, 36), Box(-36, -40, 36, 0, 1)), Stone, smooth: 0);
        var (upright, lying) = fig.Joints(
            (x, y) => y < -40 ? Floor(Atan2(y + 40, x) / PI * 180 / 24) : Floor(y / 11) + 60
        );
        fig.Shade(frame & (lying | (upright & fig.Mask(Above(-40)))), Line);
        var hole = fig.Part(Union(Ellipse(0, -40, 27, 28), Box(-27, -40, 27, 0, 1)), Ink, flat: Line);
        for (var step = 0; step < 6; step++)
        {
            var half = 26 - step * 1.9;
            var top = -9.0 - step * 9;
            // The further up a step is, the less light falls on it.
            Tone tread = step switch
            {
                < 2 => (Stone, Light),
                < 4 => (Ink, Light),
                _ => (Ink, Base),
            };
            fig.Fill(Box(-half, top, half, top + 9), Ink, step < 3 ? Base : Shade, hole);
            fig.Fill(Box(-half, top, half, top + 3), tread, hole);
        }
        return fig.Image();
    }

    public static Picture Column(bool isBroken)
    {
        var fig = Standing(48, 116, 110);
        var top = isBroken ? -46 : -98;
        fig.Part(Box(-11, top, 11, -8, 1.4), Stone, smooth: 0);
        fig.Shade(
            fig.Last,
            (x, _) =>
                Mod(x + 11, 6) switch
                {
                    < 2 => Shade,
                    < 3 => Light,
                    _ => Base,
                }
        );
        // foot, and the broken end or the head
        fig.Part(Box(-16, -9, 16, 0, 1.6), Stone, contact: 1);
        if (isBroken)
            fig.Part(
                Polygon(
                    [
                        (-11, top + 4),
                        (-11, top - 4),
                        (-6, top - 9),
                        (1, top - 2),
                        (6, top - 8),
                        (11, top - 3),
                        (11, top + 4),
                    ],
                    1.4
                ),
                Stone,
                light: 0.2
            );
        else
            fig.Part(Box(-17, top - 9, 17, top, 1.6), Stone, contact: 2);
        return fig.Image();
    }
}
