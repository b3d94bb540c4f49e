using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.House;

/// <summary>What stands in the garden around the rooms: an arch, a pond and lanterns.</summary>
static class GardenThings
{
    /// <summary>An arch of climbing roses where the path leaves the garden.</summary>
    public static Picture Arch(Ramp leaves, Ramp[] blooms)
    {
        const int half = 31;
        const int high = 44;
        var fig = Standing(96, 88, 84);
        foreach (var side in Sides)
        {
            fig.Part(Box(side * half - 3, -high, side * half + 3, -0.6, 1), Wood);
            fig.Part(Box(side * half - 5, -4, side * half + 5, -0.6, 1.4), Stone);
        }
        fig.Part(Arc(0, -high, half, 22, 180, 360, 3), Wood);
        var places = Enumerable.Range(0, 9).Select(i => OnEllipse(0, -high, half, 22, 180 + i * 22.5)).ToList();
        fig.Crown([.. places.Select(place => (place.X, place.Y, 8.0, 7.0))], leaves, puff: 4, seed: 3);
        foreach (var side in Sides)
            fig.Crown([(side * half, -high + 8, 6, 10), (side * (half + 1), -14, 5, 6)], leaves, puff: 3.4, seed: 6);
        foreach (var (i, (x, y)) in places.Index())
            fig.Part(Ellipse(x + (i % 2 * 4 - 2), y + (i % 3 * 3 - 3), 3.4, 3), blooms[i % blooms.Length]);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * (half + 1), -high + 12 + side * 3, 3, 2.8), blooms[0]);
        return fig.Image();
    }

    /// <summary>A pond that reflects the evening sky.</summary>
    public static Picture Pond(bool isFrozen = false)
    {
        var fig = new Figure(180, 100, origin: (90, 50));
        var (water, deep, plain, bright) = isFrozen ? (Steel, Shade, Base, Shine) : (Water, Line, Shade, Light);
        // the bank, and the water with the far bank's reflection
        var pond = fig.Mask(Union(Ellipse(-14, 2, 58, 28), Ellipse(28, 8, 48, 22)));
        fig.Paint(pond.Beside() & ~pond, Pine, Line);
        fig.Paint(pond, water, plain);
        fig.Paint(pond & ~pond.Shifted(0, 7), Soil, Shade);
        fig.Paint(pond & pond.Shifted(0, 7) & ~pond.Shifted(0, 11), water, deep);
        fig.Paint(pond & ~pond.Shifted(0, -2), water, bright);
        // ripples, or cracks in the ice
        foreach (var (x, y, length) in new[] { (-48, 4, 16), (-8, 16, 20), (30, 6, 14), (-16, -4, 12), (42, 18, 12) })
            fig.Fill(Box(x, y, x + length, y + 1), water, bright, pond);
        // water lilies
        if (!isFrozen)
            foreach (var (x, y) in new[] { (-36, 14), (-24, 19), (50, 12), (10, -4) })
                fig.Part(Ellipse(x, y, 6.4, 3.8), Leaf, flat: Light);
        // bulrushes
        foreach (var (x, y, high) in new[] { (64, 2, 22), (70, 5, 29), (76, 4, 18), (-68, 4, 20), (-62, 8, 14) })
        {
            fig.Part(Box(x - 0.5, y - high, x + 1, y, 0.5), Leaf, flat: Base);
            fig.Part(Ellipse(x + 0.3, y - high, 2, 4), Wood);
        }
        return fig.Image().At(90, 50);
    }

    /// <summary>A lantern that is already lit.</summary>
    public static Picture Lantern()
    {
        var fig = Standing(32, 48, 44);
        fig.Part(Ellipse(0, -1.6, 4.4, 2), Wood);
        fig.Part(Box(-1.4, -20, 1.4, -2, 0.8), Wood);
        fig.Part(Box(-6, -33, 6, -19, 2), Straw, flat: Light);
        fig.Fill(Box(-3, -30, 3, -22), Gold, Shine);
        fig.Part(Polygon([(-8, -33), (-5, -39), (5, -39), (8, -33)], 1.5), Berry, contact: 1);
        return fig.Image();
    }

    /// <summary>Light that falls out of windows and lanterns onto the ground.</summary>
    public static Picture LightBelow(int width, int height, Ramp glow) =>
        Picture.Glow(width, height, (0.68, Colour(glow, Light, 124)), (1, Colour(glow, Light, 64)));
}
