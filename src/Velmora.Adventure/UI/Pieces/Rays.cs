namespace Velmora.UI;

/// <summary>
/// Rays that turn slowly behind something that the player has won. They are drawn row by row on the pixels of all other
/// art, because a turned picture would have coarser edges than everything around it.
/// </summary>
/// <param name="reach">How far a panel has room for the rays.</param>
public sealed class Rays(float reach = float.PositiveInfinity) : Widget
{
    const int Count = 12;
    const float DegreesASecond = 12;

    /// <summary>
    /// The rays get weaker at each of these distances, and end at the last. As far as the window's edge they would cross
    /// out whatever lies behind.
    /// </summary>
    static readonly float[] reaches = [120, 175, 230];

    /// <summary>
    /// The angles between the middle of a ray and its edges, in radians: the whole ray, and its core, where it is
    /// brightest. Both reach equally far, because a core that ended earlier would look like the rim of a picture.
    /// </summary>
    static readonly float[] halfWidths = [MathF.PI / Count / 2, MathF.PI / Count / 4];

    static readonly Color light = Color.Parse("#fedb6d").WithAlpha(0.06f);

    protected override void Draw(Brush brush)
    {
        var turn = float.DegreesToRadians((float)(Game.Time.Real.Now * DegreesASecond % 360));
        foreach (var far in reaches.Select(far => MathF.Min(far, reach)))
        foreach (var halfWidth in halfWidths)
            for (var ray = 0; ray < Count; ray++)
            {
                var angle = turn + ray * MathF.Tau / Count;
                DrawHalf(brush, angle, halfWidth, far, isAbove: true);
                DrawHalf(brush, -angle, halfWidth, far, isAbove: false);
            }
    }

    /// <summary>Draws what lies of a ray above the middle of all, or below it, where everything is mirrored.</summary>
    /// <param name="angle">The direction of the ray's own middle, in radians.</param>
    static void DrawHalf(Brush brush, float angle, float halfWidth, float far, bool isAbove)
    {
        // A ray that points to one side lies partly above and partly below, so its angle may be a little less than 0 or
        // more than half a turn.
        angle = MathF.IEEERemainder(angle - MathF.PI / 2, MathF.Tau) + MathF.PI / 2;
        var right = MathF.Max(angle - halfWidth, 0);
        var left = MathF.Min(angle + halfWidth, MathF.PI);
        if (right >= left)
            return;
        var (slopeRight, slopeLeft) = (1 / MathF.Tan(right), 1 / MathF.Tan(left));
        for (var row = 0; row < far; row++)
        {
            // A row ends where its middle leaves the ray.
            var height = row + 0.5f;
            var chord = MathF.Sqrt(MathF.Max(0, far * far - height * height));
            var from = MathF.Round(Math.Clamp(height * slopeLeft, -chord, chord));
            var to = MathF.Round(Math.Clamp(height * slopeRight, -chord, chord));
            if (from < to)
                brush.Rectangle(new(from, isAbove ? row : -row - 1), new(to - from, 1), light);
        }
    }
}
