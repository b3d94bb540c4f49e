using System.Text;

namespace Velmora.Online;

/// <summary>The rules for players' names. A name that contains a separator would break lists for all players.</summary>
public static class PlayerName
{
    public const int Shortest = 2;
    public const int Longest = 14;

    public static bool IsValid(string name) =>
        name.Length is >= Shortest and <= Longest
        && !string.IsNullOrWhiteSpace(name)
        && !name.AsSpan().ContainsAny("@$&;,/|")
        && name.EnumerateRunes().All(IsAllowed)
        && name.EnumerateRunes().Any(IsVisible);

    /// <summary>
    /// Whether the character can be seen by itself. Spaces, accents for other characters, and letters that are drawn as
    /// nothing can't.
    /// </summary>
    static bool IsVisible(Rune sign) =>
        sign.Value is not (0x115F or 0x1160 or 0x2800 or 0x3164 or 0xFFA0)
        && Rune.GetUnicodeCategory(sign)
            is not (
                UnicodeCategory.SpaceSeparator
                or UnicodeCategory.NonSpacingMark
                or UnicodeCategory.SpacingCombiningMark
                or UnicodeCategory.EnclosingMark
            );

    /// <summary>
    /// Whether the character may stand in a name. Control characters, line breaks, and characters that are invisible or
    /// turn the reading direction may not.
    /// </summary>
    static bool IsAllowed(Rune sign) =>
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
