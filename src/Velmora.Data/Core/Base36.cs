namespace Velmora.Core;

/// <summary>
/// Converts numbers of players and stages to the form that people see, share and type: "00ZZ" is 1295.
/// </summary>
public static class Base36
{
    public const string CharList = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    const int Base = 36;

    /// <summary>
    /// Encodes a number without leading zeros. 0 and negative numbers, which nobody has, give an empty text.
    /// </summary>
    public static string Encode(int input)
    {
        var text = "";
        for (var rest = input; rest > 0; rest /= Base)
            text = CharList[rest % Base] + text;
        return text;
    }

    /// <summary>
    /// Encodes a player's number for display. Two or three characters are filled up to four; a single one stays as it
    /// is.
    /// </summary>
    public static string EncodeForDisplay(int userId)
    {
        var text = Encode(userId);
        return text.Length is 2 or 3 ? text.PadLeft(4, '0') : text;
    }

    /// <summary>
    /// Decodes a number. A character that is no digit counts as −1; a number that is too large gives 0, which nobody
    /// has.
    /// </summary>
    public static int Decode(string input)
    {
        var number = 0L;
        foreach (var digit in input.ToUpperInvariant())
        {
            number = number * Base + CharList.IndexOf(digit);
            if (Math.Abs(number) > int.MaxValue)
                return 0;
        }
        return (int)number;
    }
}
