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

    /// <summary>The angle between the middle of a ray and its edges, in radians.</summary>
    const float HalfWidth = MathF.PI / Count / 2;

    /// <summary>
    /// The rays are brightest near the middle and get weaker at each of these distances. As far as the window's edge
    /// they would cross out whatever lies behind.
    /// </summary>
    static readonly float[] reaches = [120, 175, 230];

    static readonly Color light = Color.Parse("#fedb6d").WithAlpha(0.09f);

    protected override void Draw(Brush brush)
    {
        var turn = float.DegreesToRadians((float)(Game.Time.Real.Now * DegreesASecond % 360));
        foreach (var far in reaches)
            for (var ray = 0; ray < Count; ray++)
                DrawRay(brush, turn + ray * MathF.Tau / Count, MathF.Min(far, reach));
    }

    /// <summary>
    /// Draws a ray that widens as far as its half and ends in a point, because a blunt end looks like a plank's.
    /// </summary>
    static void DrawRay(Brush brush, float angle, float far)
    {
        ReadOnlySpan<Vector2> corners =
        [
            Vector2.Zero,
            Towards(angle - HalfWidth, far / 2),
            Towards(angle, far),
            Towards(angle + HalfWidth, far / 2),
        ];
        for (var row = (int)-far; row < far; row++)
        {
            // The ray's part of a row lies between the two edges that cross the row's middle.
            var (from, to) = (far, -far);
            for (var i = 0; i < corners.Length; i++)
            {
                var (start, end) = (corners[i], corners[(i + 1) % corners.Length]);
                if (start.Y > row + 0.5f == end.Y > row + 0.5f)
                    continue;
                var x = start.X + (end.X - start.X) * (row + 0.5f - start.Y) / (end.Y - start.Y);
                from = MathF.Min(from, x);
                to = MathF.Max(to, x);
            }
            (from, to) = (MathF.Round(from), MathF.Round(to));
            if (from < to)
                brush.Rectangle(new(from, row), new(to - from, 1), light);
        }
    }

    static Vector2 Towards(float angle, float away) => new(MathF.Cos(angle) * away, MathF.Sin(angle) * away);
}
