namespace Velmora.Painter.Core;

/// <summary>Shadows on the ground: see-through ink, thinner at the rim.</summary>
static class GroundShadow
{
    public static readonly Rgba Middle = Colour(Ink, Line, 110);
    public static readonly Rgba Rim = Colour(Ink, Line, 64);

    /// <summary>
    /// Draws a standing figure together with the shadow on the ground beneath it, for panels. In a place, the game
    /// draws shadows by itself.
    /// </summary>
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
