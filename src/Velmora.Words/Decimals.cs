using System.Globalization;
using System.Numerics;

namespace Velmora.Words;

/// <summary>Reads numbers that may have a decimal point. They are written the same in every country.</summary>
public static class Decimals
{
    /// <summary>
    /// Returns null if the text isn't such a number. With a comma it never is: "1,5" may stand for one and a half, and
    /// would be read as fifteen.
    /// </summary>
    public static T? Read<T>(ReadOnlySpan<char> text)
        where T : struct, IFloatingPoint<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number)
            ? number
            : null;
}
