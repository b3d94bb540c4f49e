namespace Velmora.Painter.Core;

/// <summary>Smooth hills between -1 and 1, for rims that wobble and veins in rock.</summary>
/// <param name="size">Pixels from one hill to the next.</param>
/// <param name="period">The number of hills after which the pattern repeats, in both directions.</param>
public sealed class Hills(int seed, double size, int period = 1 << 16)
{
    public double At(double x, double y)
    {
        var (u, v) = (x / size, y / size);
        var (column, row) = ((int)Floor(u), (int)Floor(v));
        var (right, down) = (Smooth(u - column), Smooth(v - row));
        var upper = Between(Height(column, row), Height(column + 1, row), right);
        var lower = Between(Height(column, row + 1), Height(column + 1, row + 1), right);
        return Between(upper, lower, down);
    }

    static double Smooth(double share) => share * share * (3 - 2 * share);

    static double Between(double a, double b, double share) => a + (b - a) * share;

    double Height(int column, int row)
    {
        var number = (uint)(Whole(column) * 374761393 + Whole(row) * 668265263 + seed * 1442695041);
        number = (number ^ (number >> 13)) * 1274126177;
        number ^= number >> 16;
        return (number & 0xffff) / 32767.5 - 1;
    }

    int Whole(int value) => (value % period + period) % period;
}
