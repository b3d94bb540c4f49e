using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>The game's own letters. Capitals are seven pixels high, those of the small letters five.</summary>
public enum Letters
{
    Regular,
    Bold,
    Small,
    SmallBold,
}

/// <summary>
/// The alignment of a text's lines. In languages that are read from right to left, they start at the right.
/// </summary>
public enum TextAlign
{
    Start,
    Middle,
    End,
}

/// <summary>The look of a text. All lengths are in art pixels.</summary>
public sealed record TextStyle(Letters Letters, Color Color)
{
    /// <summary>A factor for the size of the letters. Titles have 2.</summary>
    public int Scale { get; init; } = 1;

    /// <summary>The colour of an outline around the letters, which is thicker below them; null for none.</summary>
    public Color? Outline { get; init; }

    /// <summary>The distance from one line to the next; 0 for the letters' usual height.</summary>
    public int LineHeight { get; init; }

    public TextAlign Align { get; init; }

    /// <summary>Writes the text in capitals, by the rules of the language. Titles and buttons use this.</summary>
    public bool IsCapitals { get; init; }

    internal bool IsBold => Letters is Letters.Bold or Letters.SmallBold;
    internal bool IsSmall => Letters is Letters.Small or Letters.SmallBold;
    internal int CapitalHeight => (IsSmall ? 5 : 7) * Scale;

    internal int DrawnLineHeight =>
        LineHeight > 0 ? LineHeight
        : IsSmall ? 10 * Scale
        : IsBold ? 16 * Scale
        : 14 * Scale;

    /// <summary>The next smaller style, for a text that doesn't fit; null if there is none.</summary>
    internal TextStyle? Smaller =>
        Scale > 1 ? this with { Scale = Scale - 1, LineHeight = 0 }
        : IsSmall ? null
        : this with { Letters = IsBold ? Letters.SmallBold : Letters.Small, LineHeight = 0 };

    /// <summary>
    /// Returns the style that is nearest to a size in pixels. Capitals take seven tenths of that size.
    /// </summary>
    internal TextStyle Sized(float size) =>
        size < 8.5f
            ? this with
            {
                Letters = IsBold ? Letters.SmallBold : Letters.Small,
                Scale = 1,
            }
            : this with
            {
                Letters = IsBold ? Letters.Bold : Letters.Regular,
                Scale = Math.Max(1, (int)MathF.Round(size / 10)),
            };
}
