namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// A cloud of dust in four pictures, which an effect plays in turn: it billows, tears, opens to a ring, and leaves two
/// crumbs. Dust that keeps its shape and only shrinks looks like marbles.
/// </summary>
static class Dust
{
    static readonly (double X, double Y, double Radius)[] billows = [(3.6, 0.6, 4.2), (-4.2, 1, 4), (-0.6, -2, 5)];

    /// <summary>The puffs of an open ring, clockwise from its right end; it is thickest at the upper left.</summary>
    static readonly (double Angle, double Radius)[] ring =
    [
        (0.1, 1.1),
        (0.5, 1.3),
        (0.9, 1),
        (2.3, 1),
        (2.7, 1.4),
        (3.1, 1.7),
        (3.5, 1.9),
        (3.9, 1.9),
        (4.3, 1.6),
        (4.7, 1.2),
        (5.1, 0.8),
    ];

    /// <summary>Adds the pictures dust-1 to dust-4 to a sheet.</summary>
    /// <param name="size">How large the cloud is; 1 is as wide as half a cell.</param>
    public static void AddDust(this Album album, string sheet, Ramp ramp = Cream, double size = 1)
    {
        album.Add($"{sheet}/dust-1", () => Cloud(ramp, size));
        album.Add($"{sheet}/dust-2", () => Torn(ramp, size));
        album.Add($"{sheet}/dust-3", () => Ring(ramp, size));
        album.Add($"{sheet}/dust-4", () => Crumbs(ramp, size));
    }

    /// <summary>A whole cloud. It is good by itself where a single small one flies among splinters.</summary>
    public static Picture Cloud(Ramp ramp = Cream, double size = 1) => Lit(ramp, size, billows);

    static Picture Torn(Ramp ramp, double size) =>
        Lit(
            ramp,
            size * 1.2,
            [(4.8, 0.2, 3.4), (-4.8, 1, 3.6), (-0.6, -2.4, 4.4), (2, 3.4, 1.6)],
            Union(Ellipse(0.2, 1.4, 3.2, 2.4), Tube((0, 2, 1), (-1.4, 6, 1.2)))
        );

    static Picture Ring(Ramp ramp, double size) =>
        Lit(
            ramp,
            size * 1.3,
            [.. ring.Select(puff => (6.2 * Cos(puff.Angle), 4 * Sin(puff.Angle), puff.Radius))],
            light: 2
        );

    static Picture Crumbs(Ramp ramp, double size) =>
        Lit(ramp, size * 1.3, [(-5.4, -3, 0.9), (5.4, -1.4, 0.9)], light: 2);

    /// <summary>
    /// Paints billows from back to front, each with a bright brow, and one dark underside for all of them.
    /// </summary>
    /// <param name="light">
    /// The step of the brows. Thin dust shines less, or its ring looks like a letter. It also has no dark underside,
    /// which would turn its crumbs into small cubes.
    /// </param>
    static Picture Lit(
        Ramp ramp,
        double size,
        (double X, double Y, double Radius)[] billows,
        Shape? hole = null,
        int light = 3
    )
    {
        var half = (int)Ceiling(10 * size);
        var fig = new Figure(2 * half, 2 * half, size, (half, half));
        foreach (var (x, y, radius) in billows)
        {
            fig.Fill(Ellipse(x, y, radius, radius * 0.9), ramp, Base);
            fig.Fill(Ellipse(x - radius * 0.16, y - radius * 0.2, radius * 0.84, radius * 0.7), ramp, light);
        }
        if (hole is not null)
            fig.Erase(fig.Mask(hole));
        var cloud = fig.Drawn;
        if (light > Base)
            fig.Shade(cloud & ~cloud.Shifted(0, -1), Shade);
        return fig.Image();
    }
}
