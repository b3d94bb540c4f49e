using System.Numerics;

namespace Velmora.Engine.Art;

/// <summary>How an animation moves and colours a picture, in addition to what the game itself does with it.</summary>
/// <param name="Shift">An offset in art pixels, y upwards.</param>
/// <param name="Turn">A rotation in degrees, anticlockwise.</param>
public readonly record struct Pose(Vector2 Shift, Vector2 Scale, float Turn, float Alpha, float Flash)
{
    public static readonly Pose Rest = new(Vector2.Zero, Vector2.One, 0, 1, 0);

    public static Pose Between(in Pose from, in Pose to, float share) =>
        new(
            Vector2.Lerp(from.Shift, to.Shift, share),
            Vector2.Lerp(from.Scale, to.Scale, share),
            float.Lerp(from.Turn, to.Turn, share),
            float.Lerp(from.Alpha, to.Alpha, share),
            float.Lerp(from.Flash, to.Flash, share)
        );
}
