namespace Velmora.Core;

/// <summary>Finds the direction that is meant by a way between two of them.</summary>
static class NearestDirection
{
    /// <summary>Returns the nearest of the four directions. Right between two of them it is up or down.</summary>
    public static Direction ToNearestDirection(this Vector2 way) =>
        (Math.Abs(way.X) > Math.Abs(way.Y) ? way with { Y = 0 } : way with { X = 0 }).ToDirection();
}
