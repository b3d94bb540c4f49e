using System.Text;

namespace Velmora.Online;

/// <summary>How players may be called. One name with a separator in it would break everybody's lists.</summary>
public static class PlayerName
{
    public const int Shortest = 2;
    public const int Longest = 14;

    public static bool IsValid(string name) =>
        name.Length is >= Shortest and <= Longest
        && !string.IsNullOrWhiteSpace(name)
        && !name.AsSpan().ContainsAny("@$&;,/|")
        && name.EnumerateRunes().All(IsVisible)
        && name.EnumerateRunes().Any(Shows);

    /// <summary>Neither a space nor a mark on another sign, nor one of the letters that are drawn as nothing.</summary>
    static bool Shows(Rune sign) =>
        sign.Value is not (0x115F or 0x1160 or 0x2800 or 0x3164 or 0xFFA0)
        && Rune.GetUnicodeCategory(sign)
            is not (
                UnicodeCategory.SpaceSeparator
                or UnicodeCategory.NonSpacingMark
                or UnicodeCategory.SpacingCombiningMark
                or UnicodeCategory.EnclosingMark
            );

    /// <summary>Neither control characters and line breaks, nor signs that turn the reading direction or show nothing.</summary>
    static bool IsVisible(Rune sign) =>
        sign != Rune.ReplacementChar
        && Rune.GetUnicodeCategory(sign)
            is not (
                UnicodeCategory.Control
                or UnicodeCategory.Format
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
                or UnicodeCategory.Surrogate
                or UnicodeCategory.PrivateUse
                or UnicodeCategory.OtherNotAssigned
            );
}
