namespace Velmora.Painter.Core;

/// <summary>
/// A point of a shape: whether it is inside, how high the surface lies and in which direction it faces.
/// </summary>
public readonly record struct Surface(bool Inside, double Height, double X, double Y, double Z)
{
    public static readonly Surface Nothing = new(false, -1, 0, 0, 0);

    static readonly (double X, double Y, double Z) light = Towards(-0.46, -0.62, 0.64);

    /// <summary>
    /// How much light the surface gets from the upper left: 1 where it faces the light, below 0 where it turns away.
    /// </summary>
    public double Brightness => X * light.X + Y * light.Y + Z * light.Z;

    /// <summary>Returns the step of a ramp for this much light. Only glossy materials shine.</summary>
    public static int StepOf(double brightness, bool glossy) =>
        brightness < 0.12 ? Palette.Shade
        : brightness <= 0.74 ? Base
        : brightness <= 0.94 || !glossy ? Light
        : Shine;

    static (double, double, double) Towards(double x, double y, double z)
    {
        var length = Sqrt(x * x + y * y + z * z);
        return (x / length, y / length, z / length);
    }
}
