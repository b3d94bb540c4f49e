using System.Numerics;

namespace Velmora.Engine.Drawing;

static class Pixels
{
    /// <summary>
    /// Rounds to a whole pixel. Places halfway between two pixels are frequent, so the threshold lies slightly beside
    /// the half: otherwise rounding errors would decide, and neighbouring things would drift apart.
    /// </summary>
    public static float Round(float place) => MathF.Floor(place + 0.5f + 1 / 64f);

    public static Vector2 Round(Vector2 place) => new(Round(place.X), Round(place.Y));
}
