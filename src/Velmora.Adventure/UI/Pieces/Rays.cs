namespace Velmora.UI;

/// <summary>
/// Rays that turn slowly behind something that the player has won. They are drawn row by row on the pixels of all other
/// art, because a turned picture would have coarser edges than everything around it.
/// </summary>
/// <param name="reach">How far a panel has room for the rays. Without it they fill the window.</param>
public sealed class Rays(float reach = float.PositiveInfinity) : Widget
{
    const int Count = 12;
    const float DegreesASecond = 12;

    /// <summary>The angle between the middle of a ray and its edge, in radians.</summary>
    const float HalfWidth = MathF.PI / Count / 2;

    /// <summary>The two rounds of light, as shares of the reach. Where they lie over each other it is brightest.</summary>
    static readonly float[] rounds = [1, 2 / 3f];

    static readonly Color light = Color.Parse("#fedb6d").WithAlpha(0.18f);

    protected override void Draw(Brush brush)
    {
        var far = MathF.Min(reach, Game.Canvas.Size.Length() / 2);
        var turn = float.DegreesToRadians((float)(Game.Time.Real.Now * DegreesASecond % 360));
        foreach (var share in rounds)
            for (var ray = 0; ray < Count; ray++)
            {
                var angle = turn + ray * MathF.Tau / Count;
                DrawHalf(brush, angle, far * share, isAbove: true);
                DrawHalf(brush, -angle, far * share, isAbove: false);
            }
    }

    /// <summary>Draws what lies of a ray above the middle of all, or below it, where everything is mirrored.</summary>
    /// <param name="angle">The direction of the ray's own middle, in radians.</param>
    static void DrawHalf(Brush brush, float angle, float far, bool isAbove)
    {
        // A ray that points to one side lies partly above and partly below, so its angle may be a little less than 0 or
        // more than half a turn.
        angle = MathF.IEEERemainder(angle - MathF.PI / 2, MathF.Tau) + MathF.PI / 2;
        var right = MathF.Max(angle - HalfWidth, 0);
        var left = MathF.Min(angle + HalfWidth, MathF.PI);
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
