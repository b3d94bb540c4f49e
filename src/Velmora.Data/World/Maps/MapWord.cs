namespace Velmora.World.Maps;

/// <summary>A parameter that a map may give a thing, as in hp=2.</summary>
/// <param name="Values">The values that are allowed: one of the types below, or names as in "Left|Right".</param>
public sealed record MapWord(string Name, string Values)
{
    public const string Count = "count";
    public const string Seconds = "seconds";
    public const string Steps = "steps";
    public const string Cells = "cells";

    /// <summary>A description of the allowed values, for a message about another one.</summary>
    public string Meaning =>
        Values switch
        {
            Count => "a whole number up to 9999",
            Seconds => "a number of seconds",
            Steps => "letters of L, R, U, D and N with counts, as in R3D2",
            Cells => "columns x rows, as in 2x2",
            _ => Values.Split('|') is [.. var names, var last] && names.Length > 0
                ? $"{string.Join(", ", names)} or {last}"
                : Values,
        };

    public bool Accepts(string value) =>
        Values switch
        {
            Count => value is [>= '1' and <= '9', ..] && IsDigits(value, most: 4),
            Seconds => value.Split('.') switch
            {
                [var whole] => IsDigits(whole, most: 4),
                [var whole, var fraction] => IsDigits(whole, most: 4) && IsDigits(fraction, most: 9),
                _ => false,
            },
            Steps => MapPath.Length(value) > 0,
            Cells => value is [>= '1' and <= '9', 'x', >= '1' and <= '9'],
            _ => Values.Split('|').Contains(value),
        };

    static bool IsDigits(string text, int most) =>
        text.Length > 0 && text.Length <= most && text.All(char.IsAsciiDigit);
}
