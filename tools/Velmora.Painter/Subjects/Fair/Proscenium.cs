namespace Velmora.Painter.Subjects.Fair;

/// <summary>What surrounds a theatre's stage: lamps along its frame, a red drape, and the orchestra's pit.</summary>
sealed class Proscenium : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("proscenium/lamp", () => Lamp(isLit: false));
        album.Add("proscenium/lamp-lit", () => Lamp(isLit: true));
        album.Add("proscenium/footlight", Footlight);
        album.Add("proscenium/beam", Beam);
        album.Add("proscenium/spill", Spill);
        album.Add("proscenium/drape", Drape);
        album.Add("proscenium/drape-end", DrapeEnd);
        album.Add("proscenium/pit", Pit);
        album.Add("proscenium/desk", Desk);
    }

    /// <summary>
    /// A round lamp in a brass socket. It only glows, so that its flash is seen; a lit one has a halo.
    /// </summary>
    static Picture Lamp(bool isLit)
    {
        var fig = new Figure(28, 28, origin: (14, 14));
        fig.Part(Ellipse(0, 0.6, 6.4, 6.2), Gold, flat: isLit ? Base : Shade);
        fig.Fill(Ellipse(0, 0.4, 5, 4.8), isLit ? Gold : Wood, isLit ? Shine : Shade);
        fig.Fill(Ellipse(0, -0.2, 4, 3.8), isLit ? White : Gold, isLit ? Line : Shade);
        if (!isLit)
            fig.Fill(Box(-3, -3, -1, -1, 0), Gold, Light);
        var lamp = fig.Image();
        return isLit
            ? new(
                28,
                28,
                (x, y) =>
                    lamp[x, y].A > 0 ? lamp[x, y]
                    : Hypot(x - 13.5, y - 13.5) is var far && far < 10 ? Colour(Gold, Light, 150)
                    : far < 13 ? Colour(Gold, Light, 64)
                    : Rgba.Clear
            )
            : lamp;
    }

    /// <summary>A footlight, seen from behind: its shell hides the flame from the audience.</summary>
    static Picture Footlight()
    {
        var fig = Standing(28, 20, 17);
        fig.Fill(Ellipse(0, -11, 7, 3.4), Gold, Shine);
        fig.Part(Within(Ellipse(0, -6, 10, 8.4), Above(0)), Gold, glossy: true);
        foreach (var x in new[] { -5, 0, 5 })
            fig.Fill(Tube((x * 0.5, -1, 0.5), (x, -11, 0.5)), Gold, Shade, fig.Surfaces);
        fig.Part(Box(-5, -2, 5, 0, 1), Wood);
        return fig.Image();
    }

    /// <summary>
    /// The light of a footlight on the floor above it: the lacquer's own colours, a step or two brighter.
    /// </summary>
    static Picture Beam()
    {
        var fig = new Figure(48, 40, origin: (24, 44));
        foreach (var (reach, slope, step) in new[] { (28, 0.5, Light), (14, 0.7, Shine) })
            fig.Fill(Where((x, y) => Hypot(x, y) < reach && Abs(x) < 2 - y * slope && y < -4), Stage, step);
        return fig.Image().At(24, 40);
    }

    /// <summary>
    /// The light that falls from the stage on the hall's floor. It ends in steps, and its rim follows the rings of
    /// seats.
    /// </summary>
    static Picture Spill()
    {
        const int halfWidth = 330;
        const int halfHeight = 250;
        // The hall's floor ends there, and the wall with the boxes begins.
        const int wall = halfHeight - 136;
        return new Picture(
            2 * halfWidth,
            2 * halfHeight,
            (x, y) =>
                Hypot((x + 0.5 - halfWidth) / halfWidth, (y + 0.5 - halfHeight) / halfHeight) switch
                {
                    _ when y < wall => Rgba.Clear,
                    < 0.5 => Colour(Violet, Shine, 50),
                    < 0.74 => Colour(Violet, Shine, 32),
                    < 1 => Colour(Violet, Shine, 16),
                    _ => Rgba.Clear,
                }
        ).At(halfWidth, halfHeight);
    }

    /// <summary>
    /// The red drape above the stage: five swags, which hang behind the frame and are darker than the stage.
    /// </summary>
    static Picture Drape()
    {
        const int half = 200;
        const int high = 232;
        var fig = new Figure(2 * half, high, origin: (half, 0));
        PaintFolds(fig, -half, half, 150);
        foreach (var k in new[] { -2, 2, -1, 1, 0 })
        {
            var x = k * 74;
            var sag = 34 - Abs(k) * 3;
            var swag = fig.Part(Within(Ellipse(x, 128, 44, sag + 10), Below(128)), Berry, flat: Shade);
            fig.Change(
                swag,
                dot =>
                    Mod(Hypot((dot.X - x) / 44.0, (dot.Y - 122) / (sag + 14.0)) * 5.2, 1) < 0.42
                        ? (Ember, Line)
                        : (Berry, Line)
            );
            var hem = swag & ~swag.Shifted(0, -4);
            fig.Change(hem, dot => dot.Column % 4 < 2 ? (Gold, Shade) : (Wood, Shade));
        }
        foreach (var k in new[] { -1.5, -0.5, 0.5, 1.5 })
        {
            fig.Part(Tube((k * 74, 130, 1.4), (k * 74, 144, 1.4)), Wood, flat: Base);
            fig.Part(Ellipse(k * 74, 127, 6, 5), Gold, flat: Shade);
            fig.Part(Ellipse(k * 74, 147, 3.4, 4.4), Gold, flat: Shade);
        }
        return fig.Image().At(half, high);
    }

    /// <summary>The drape's right end: three tails, the outermost hangs lowest.</summary>
    static Picture DrapeEnd()
    {
        const int wide = 97;
        const int high = 232;
        var fig = new Figure(wide, high, origin: (0, 0));
        PaintFolds(fig, 0, wide, 125);
        foreach (var (x, foot, half) in new[] { (80, 226, 17), (48, 208, 19), (16, 188, 16) })
        {
            var tail = fig.Part(
                Polygon([(x - half, 120), (x + half, 120), (x + half, foot), (x - half, foot - 16)], 1),
                Berry,
                flat: Shade
            );
            fig.Change(tail, dot => Mod(dot.X - x + half, 9) < 4 ? (Ember, Line) : (Berry, Line));
            var hem = tail & ~tail.Shifted(0, -4);
            fig.Change(hem, dot => dot.Column % 4 < 2 ? (Gold, Shade) : (Wood, Shade));
        }
        return fig.Image().At(wide, high);
    }

    /// <summary>Paints cloth that falls straight down from a rod far above.</summary>
    static void PaintFolds(Figure fig, int left, int right, int foot)
    {
        var cloth = fig.Fill(Box(left, 0, right, foot, 0), Berry, Line);
        fig.Change(cloth, dot => Mod(dot.X + 3 * Sin(dot.X * 0.37), 13) < 4 ? (Ember, Line) : (Berry, Line));
    }

    /// <summary>
    /// The pit before the stage in which the orchestra sits, with a brass rail towards the audience. Tall windows show
    /// its panelled wall, too, and the carpet around it.
    /// </summary>
    static Picture Pit()
    {
        const int wallHeight = 30;
        const int carpetEnd = 76;
        var fig = Standing(336, 92 + carpetEnd, 88);
        // what is as round as the rail, and reaches further down
        static Shape Down(double by) => Union(Ellipse(0, -84 + by, 162, 82, 2.6), Box(-162, -84, 162, -84 + by, 0));
        // the carpet around the pit, with two brown stripes along the wall
        fig.Fill(Within(Down(carpetEnd), Below(-40)), Ember, Line);
        fig.Fill(Within(Down(wallHeight + 8), Below(-40)), Wood, Shade);
        fig.Fill(Within(Down(wallHeight + 6), Below(-40)), Ember, Line);
        fig.Fill(Within(Down(wallHeight + 2), Below(-86)), Wood, Shade);
        // the wall of boards
        var wall = fig.Part(Within(Down(wallHeight), Below(-86)), Wood, flat: Shade);
        fig.Change(wall, dot => Mod(dot.X, 24) < 1 ? (Ink, Line) : (Chestnut, Line));
        // the rail, and the dark floor behind it, which is paler in its middle
        fig.Part(Within(Ellipse(0, -86, 162, 70, 2.6), Below(-86)), Wood, flat: Shade);
        fig.Part(Within(Ellipse(0, -86, 157, 66, 2.6), Below(-86)), Plum, flat: Line);
        fig.Fill(Within(Ellipse(0, -86, 120, 46, 2.6), Below(-86)), Plum, Shade);
        return fig.Image();
    }

    /// <summary>A music desk with a small lamp over its sheet.</summary>
    static Picture Desk()
    {
        var fig = Standing(28, 36, 33);
        fig.Part(Tube((0, 0, 1.2), (0, -14, 1.2)), Wood, flat: Shade);
        fig.Part(Polygon([(-9, -14), (9, -14), (8, -25), (-8, -25)], 1), Cream, flat: Base);
        fig.Fill(Box(-8, -25, 8, -22, 0), Cream, Light);
        foreach (var y in new[] { -20, -17 })
            fig.Fill(Box(-6, y, 6, y + 1, 0), Cream, Shade);
        fig.Part(Tube((-3, -27, 1.4), (3, -27, 1.4)), Gold, flat: Light);
        return fig.Image();
    }
}
