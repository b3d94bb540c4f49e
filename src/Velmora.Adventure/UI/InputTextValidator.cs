using System.Text.RegularExpressions;

namespace Velmora.UI;

/// <summary>
/// Lets only those characters into a text entry that match a pattern. Each character is checked by itself.
/// </summary>
public static partial class InputTextValidator
{
    /// <summary>Limits what can be typed into an entry.</summary>
    public static T Accepting<T>(this T entry, Regex pattern)
        where T : TextField
    {
        entry.Accepts = character => pattern.IsMatch(character.ToString());
        return entry;
    }

    /// <summary>Letters of every script, digits, and the braces that stand for values.</summary>
    [GeneratedRegex(@"^[\p{L}\p{Nd}\{0-9}]+$")]
    public static partial Regex LettersAndDigits();
}
