namespace Velmora.Painter.Subjects.Interface;

/// <summary>A round button that sinks in while it is held down.</summary>
static class RoundButton
{
    /// <param name="sign">Rows of pixels that are drawn on the button at double size, or null.</param>
    public static Picture Draw(Ramp ramp, string[]? sign, bool isDown, int radius = 27)
    {
        const int lip = 4;
        var canvas = new Canvas(2 * radius + 2, 2 * radius + lip + 2);
        var middle = (X: radius + 1, Y: radius + 1 + (isDown ? lip : 0));
        var whole = Ball(radius, 0);
        var face = Ball(radius - 1.2, 0);
        var body = whole;
        for (var depth = 1; depth <= lip && !isDown; depth++)
            body |= whole.Shifted(0, depth);
        canvas.Fill(body, Colour(ramp, Line));
        canvas.Fill(body.Shifted(0, -1) & body.Shifted(1, 0) & body.Shifted(-1, 0) & body, Colour(ramp, Shade));
        if (isDown)
        {
            canvas.Fill(face & ~Ball(radius - 1.2, 3), Colour(ramp, Line));
            if (sign is not null)
                Signs.DrawMiddle(canvas, Doubled(sign), middle.X, middle.Y, ramp, Colour(ramp, Shine));
            return canvas.Image();
        }

        canvas.Fill(face, Colour(ramp, Base));
        canvas.Fill(face & ~Ball(radius - 2.6, 0) & Lit(0.42), Colour(ramp, Light));
        var arc = Ball(radius - 3.9, 0) & ~Ball(radius - 6, 0);
        canvas.Fill(
            arc & canvas.Mask((x, y) => Angle(x, y) is > -2.75 and < -1.75 or > -1.62 and < -1.5),
            Colour(ramp, Shine)
        );
        if (sign is not null)
            Signs.DrawMiddle(canvas, Doubled(sign), middle.X, middle.Y, ramp, Colour(White));
        return canvas.Image();

        Area Ball(double size, int lower) =>
            canvas.Mask((x, y) => Hypot(x - middle.X + 0.5, y - middle.Y - lower + 0.5) <= size);

        Area Lit(double share) =>
            canvas.Mask((x, y) => -0.46 * (x - middle.X) - 0.62 * (y - middle.Y) > radius * share);

        double Angle(int x, int y) => Atan2(y - middle.Y + 0.5, x - middle.X + 0.5);
    }

    /// <summary>The rows of a sign at double size.</summary>
    static string[] Doubled(string[] rows) =>
        [
            .. from row in rows
            let wide = string.Concat(row.Select(dot => new string(dot, 2)))
            from line in new[] { wide, wide }
            select line,
        ];
}
