namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The counter that several stores share, each in its own colours.</summary>
static class Counter
{
    /// <summary>Builds a store's counter, whose top is seen from above. The shopkeeper stands behind it.</summary>
    /// <returns>The figure, and the areas of its front and its top.</returns>
    public static (Figure Fig, Area Front, Area Top) Build(double width, Ramp front, Ramp top)
    {
        var fig = Standing((int)width + 16, 90, 86);
        var half = width / 2;
        var face = fig.Part(Box(2 - half, -30, half - 2, 0, 1.5), front, smooth: 0);
        var plate = fig.Part(Box(-half, -42, half, -28, 1.5), top, flat: Light, contact: 4);
        fig.Shade(plate & fig.Mask(Above(-41)), Shine);
        fig.Shade(plate & fig.Mask(Below(-30)), Shade);
        return (fig, face, plate);
    }
}
