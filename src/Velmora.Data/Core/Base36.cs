namespace Velmora.Core;

/// <summary>Numbers of players and stages as people see, share and type them: "00ZZ" is 1295.</summary>
public static class Base36
{
    public const string CharList = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";

    /// <summary>Without leading zeros, so 0 is the empty text; so is anything below, which is nobody's number.</summary>
    public static string Encode(int input)
    {
        var text = "";
        for (var rest = input; rest > 0; rest /= 36)
            text = CharList[rest % 36] + text;
        return text;
    }

    /// <summary>As players are shown: short numbers filled up to four characters, a single one left as it is.</summary>
    public static string EncodeForDisplay(int userId)
    {
        var text = Encode(userId);
        return text.Length is 2 or 3 ? text.PadLeft(4, '0') : text;
    }

    /// <summary>
    /// A character that is no digit counts as −1; a number too large for anybody's is 0, which is nobody's.
    /// </summary>
    public static int Decode(string input)
    {
        var number = 0L;
        foreach (var digit in input.ToUpperInvariant())
        {
            number = number * 36 + CharList.IndexOf(digit);
            if (Math.Abs(number) > int.MaxValue)
                return 0;
        }
        return (int)number;
    }
}
