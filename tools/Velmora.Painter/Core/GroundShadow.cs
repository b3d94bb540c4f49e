namespace Velmora.Painter.Core;

/// <summary>
/// The shadow of things on panels. Things in a place don't need it: there the game draws their shadows.
/// </summary>
static class GroundShadow
{
    /// <summary>Draws a standing figure together with the shadow on the ground beneath it.</summary>
    /// <param name="reach">Half of the shadow's width.</param>
    public static Picture OnGround(this Figure fig, double reach)
    {
        var thing = fig.Image();
        var shadow = fig.Mask((x, y) => Hypot(x / reach, (y + fig.Dy - 0.5) / 3.4) < 1);
        return new Picture(
            fig.Width,
            fig.Height,
            (x, y) =>
                thing[x, y].A > 0 ? thing[x, y]
                : shadow[x, y] ? Canvas.Shadow
                : Rgba.Clear
        )
        {
            Pivot = thing.Pivot,
        };
    }
}
