using System.Globalization;

namespace Velmora.Engine.Text;

/// <summary>Chooses between singular and plural in a text: <c>{0} more {0:gem|gems}</c>.</summary>
sealed class Numerus : IFormatProvider, ICustomFormatter
{
    public static readonly Numerus Invariant = new();

    public object? GetFormat(Type? formatType) =>
        formatType == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(formatType);

    public string Format(string? format, object? arg, IFormatProvider? formatProvider) =>
        format?.Split('|') is [var one, var several] ? (arg is 1 ? one : several)
        : arg is IFormattable number ? number.ToString(format, CultureInfo.InvariantCulture)
        : arg?.ToString() ?? "";
}
