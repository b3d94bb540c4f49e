using Velmora.Engine.Drawing;

namespace Velmora.Engine.Text;

/// <summary>The drawn letters. Capitals are seven pixels high, those of the small ones five.</summary>
public enum Letters
{
    Regular,
    Bold,
    Small,
    SmallBold,
}

/// <summary>Where the lines of a text stand. In languages that are read from right to left, they start at the right.</summary>
public enum TextAlign
{
    Start,
    Middle,
    End,
}

/// <summary>How a text looks. Everything is measured in art pixels.</summary>
public sealed record TextStyle(Letters Letters, Color Color)
{
    /// <summary>Titles have letters of twice the size.</summary>
    public int Scale { get; init; } = 1;

    /// <summary>Colour of a ring around the letters that reaches deeper below them, as if they had a lip.</summary>
    public Color? Outline { get; init; }

    /// <summary>From one line to the next; 0 for the letters' usual height.</summary>
    public int LineHeight { get; init; }

    public TextAlign Align { get; init; }

    /// <summary>Titles and buttons are written in capitals, by the rules of the language.</summary>
    public bool IsCapitals { get; init; }

    internal bool IsBold => Letters is Letters.Bold or Letters.SmallBold;
    internal bool IsSmall => Letters is Letters.Small or Letters.SmallBold;
    internal int CapitalHeight => (IsSmall ? 5 : 7) * Scale;

    internal int DrawnLineHeight =>
        LineHeight > 0 ? LineHeight
        : IsSmall ? 10 * Scale
        : IsBold ? 16 * Scale
        : 14 * Scale;

    /// <summary>The next smaller letters, for a text that doesn't fit. Null when there are none.</summary>
    internal TextStyle? Smaller =>
        Scale > 1 ? this with { Scale = Scale - 1, LineHeight = 0 }
        : IsSmall ? null
        : this with { Letters = IsBold ? Letters.SmallBold : Letters.Small, LineHeight = 0 };

    /// <summary>The letters nearest to a wanted size, in which capitals take seven of ten.</summary>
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
