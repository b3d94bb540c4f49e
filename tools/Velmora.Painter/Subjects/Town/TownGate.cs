using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The gate between town and meadow: two white wings under roses.</summary>
sealed class TownGate : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, wings) in new[] { ("shut", 1), ("ajar", 0.75), ("half", 0.5), ("wide", 0.25), ("open", 0) })
            album.Add($"town_gate/{name}", () => Gate(wings));
    }

    /// <param name="wings">How wide the wings look: 1 shut, 0 open.</param>
    static Picture Gate(double wings)
    {
        var fig = Standing(84, 84, 78);
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 22 - 3.5, -50, side * 22 + 3.5, 0, 1), Cream, light: 0.1);
            fig.Part(Box(side * 22 - 5, -5, side * 22 + 5, 0, 1), Stone, contact: 1);
            PaintWing(fig, side, wings);
        }
        if (wings == 1)
            fig.Part(
                Union(
                    Ellipse(-2.4, -17, 3, 2.8),
                    Ellipse(2.4, -17, 3, 2.8),
                    Polygon([(-5.2, -16), (5.2, -16), (0, -10)], 1)
                ),
                Gold,
                glossy: true,
                contact: 1
            );
        PaintRoses(fig);
        return fig.Image();
    }

    /// <summary>Paints a wing, whose pickets get higher towards the middle of the gate.</summary>
    static void PaintWing(Figure fig, int side, double wings)
    {
        var (width, pickets) = wings switch
        {
            > 0.3 => (17.6 * wings, 4),
            > 0 => (6, 2),
            _ => (3, 1),
        };
        var hinge = side * 18.4;
        var end = side * (18.4 - width);
        var (left, right) = (Min(hinge, end), Max(hinge, end));
        foreach (var y in new[] { -21, -9 })
            fig.Part(Box(left, y, right, y + 3, 0.6), Cream, flat: Base);
        for (var i = 0; i < pickets; i++)
        {
            var x = left + (i + 0.5) * (right - left) / pickets;
            var fromPost = side < 0 ? i : pickets - 1 - i;
            var high = 25 + 4 * fromPost / 3.0;
            var half = Max(1.4, 1.9 * wings);
            fig.Part(
                Polygon([(x - half, 2 - high), (x, -high), (x + half, 2 - high), (x + half, -2), (x - half, -2)], 0.8),
                Cream,
                light: 0.2
            );
        }
    }

    static void PaintRoses(Figure fig)
    {
        fig.Part(Without(Within(Ellipse(0, -47, 27, 22), Above(-46)), Ellipse(0, -47, 20, 15)), Leaf);
        fig.Crown(
            [(-23, -50, 8, 9), (-17, -61, 9, 7), (0, -67, 12, 6.4), (17, -61, 9, 7), (23, -50, 8, 9)],
            Leaf,
            5,
            5
        );
        foreach (
            var (x, y, ramp) in new[]
            {
                (-25, -47, Berry),
                (-20, -59, Petal),
                (-8, -68, Berry),
                (5, -66, Petal),
                (16, -63, Berry),
                (24, -54, Petal),
                (21, -46, Berry),
            }
        )
        {
            fig.Part(Ellipse(x, y, 2.8, 2.6), ramp, seam: Seam.Shade);
            fig.Stamp(x - 1, y - 1, ["Y"]);
        }
    }
}
