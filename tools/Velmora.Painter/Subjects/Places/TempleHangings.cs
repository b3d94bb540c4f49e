namespace Velmora.Painter.Subjects.Places;

/// <summary>What hangs over the edges of the temple's walls, by season.</summary>
static class TempleHangings
{
    public static Picture Wisteria(int count)
    {
        var fig = Hanging();
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2.0) * 9;
            var length = 12 + i * 7 % 9;
            // clusters of blossoms
            fig.Part(Tube((x, 2, 4.4), (x + 0.5, length * 0.6, 3.4), (x + 1, length, 1.4)), Petal, seam: Seam.Shade);
            for (var y = 2; y < length; y += 4)
                fig.Mark(Ellipse(x - 1 + y % 3, y, 1.2, 1), Petal, Shine);
        }
        // leaves
        for (var i = 0; i <= count; i++)
            fig.Part(Ellipse((i - count / 2.0) * 8, -1 - i % 2, 5.4, 3.6), Leaf, seam: Seam.Shade);
        return fig.Image();
    }

    public static Picture Grapes(int count)
    {
        var fig = Hanging();
        // the vine
        fig.Part(Tube((-count * 5, 0, 1.2), (0, 2, 1.2), (count * 5, -1, 1.2)), Wood);
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2.0) * 10;
            if (i % 2 == 0)
                // grapes
                foreach (var (right, down) in new[] { (-3, 5), (3, 5), (0, 6), (-2, 10), (2, 10), (0, 14) })
                    fig.Part(Ellipse(x + right, down, 2.7), Violet, glossy: true, seam: Seam.Shade);
            fig.Part(Ellipse(x + 4, 0, 5.4, 4), i % 2 == 0 ? Leaf : Gold, seam: Seam.Shade);
            fig.Part(Ellipse(x - 3, -1, 4.4, 3.4), Leaf, seam: Seam.Shade);
        }
        return fig.Image();
    }

    /// <summary>A garland of fir twigs with berries, under fresh snow.</summary>
    public static Picture Garland(int count)
    {
        var fig = Hanging();
        var half = count * 5;
        fig.Part(Arc(0, -1, half, 10, 10, 170, 3.6), Pine);
        // berries, and a ribbon at each end
        for (var i = 0; i < 4; i++)
        {
            var (x, y) = OnEllipse(0, -1, half, 10, 30 + i * 40);
            fig.Part(Ellipse(x, y + 1, 2.2), Berry, seam: Seam.Shade);
        }
        foreach (var side in Sides)
        {
            fig.Part(Polygon([(side * half - 4, 0), (side * half + 4, 0), (side * half, 13)], 2), Berry);
            fig.Part(Ellipse(side * half, 0, 3.2), Gold, glossy: true);
        }
        return fig.Image();
    }

    /// <summary>Paper lanterns on a string.</summary>
    public static Picture Lights(int count)
    {
        var fig = Hanging();
        var half = count * 5;
        fig.Fill(Arc(0, -2, half, 5, 0, 180, 0.7), Ink, Line);
        for (var i = 0; i < count; i++)
        {
            var x = (i - (count - 1) / 2.0) * 9.5;
            var y = 8 - Abs(x) * 0.3;
            // the glow, the paper, the light in it
            fig.Fill(Ellipse(x, y, 7, 8), Gold, Shade);
            fig.Part(Ellipse(x, y, 4.2, 5), i % 2 == 0 ? Gold : Ember, light: 0.4);
            fig.Fill(Ellipse(x, y, 2, 3), Gold, Shine);
        }
        return fig.Image();
    }

    static Figure Hanging() => new(48, 48, origin: (24, 14));
}
