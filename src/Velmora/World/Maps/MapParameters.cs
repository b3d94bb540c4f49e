/*
 * Checks the name=value words that follow a template and gathers them into Parameters. Read splits
 * the words and hands the pairs to Mistake, which first asks byCode whether the template's code
 * may have that name, then asks forms whether the value looks right. A bad word is reported to the
 * MapText and left out, so the words after it are still checked.
 */
using System.Text.RegularExpressions;
using Velmora.Enemies;

namespace Velmora.World.Maps;

/// <summary>Which parameters a thing can have, by its tile code, and what their values look like.</summary>
static class MapParameters
{
    /// <summary>
    /// A name without an entry in forms, such as "to" or "arms", takes any value.
    /// </summary>
    static readonly Dictionary<string, string[]> byCode = new()
    {
        ["BO"] = ["hp", "size"],
        ["DO"] = ["order"],
        ["E"] = ["hp", "path", "delay", "face", "type"],
        ["FT"] = ["delay", "up", "down"],
        ["FTR"] = ["face"],
        ["IP"] = ["size"],
        ["MI"] = ["face"],
        ["RT"] = ["arms"],
        ["T"] = ["face", "delay", "every"],
        ["TP"] = ["to"],
    };

    static readonly string[] types = Enum.GetNames<Enemy.Type>();

    static readonly (string, string) seconds = (@"[0-9]+(\.[0-9]+)?", "a number of seconds");

    /// <summary>
    /// Must stand below types and seconds: static fields are set in written order, and both are
    /// read here.
    /// </summary>
    static readonly Dictionary<string, (string Pattern, string Meaning)> forms = new()
    {
        ["hp"] = ("[1-9][0-9]*", "a whole number"),
        ["path"] = ("([LRUDN][0-9]*)+", "letters of L, R, U, D and N with counts, as in R3D2"),
        ["face"] = ("Left|Right|Up|Down", "Left, Right, Up or Down"),
        ["order"] = ("Previous|Next", "Previous or Next"),
        ["type"] = (string.Join('|', types), string.Join(" or ", types)),
        ["size"] = ("[1-9]x[1-9]", "columns x rows, as in 2x2"),
        ["delay"] = seconds,
        ["every"] = seconds,
        ["up"] = seconds,
        ["down"] = seconds,
    };

    public static Parameters Read(MapText text, int row, string template, string[] words)
    {
        var values = new Dictionary<string, string>();
        // "hp=2" splits into two pieces and goes on; "hp" and "hp=2=3" give one and three and are
        // reported.
        foreach (var word in words)
            if (word.Split('=') is not [var name, var value])
                text.Mistake(row, $"\"{word}\" isn't a parameter and its value, as in hp=2.");
            else if (Mistake(template.Split('-')[0], name, value) is { } mistake)
                text.Mistake(row, mistake);
            else if (!values.TryAdd(name, value))
                text.Mistake(row, $"{name} stands here twice.");
        return new(values);
    }

    static string? Mistake(string code, string name, string value)
    {
        // A code that isn't listed gets an empty array, so any parameter on it is a mistake.
        var known = byCode.GetValueOrDefault(code, []);
        if (!known.Contains(name))
            return $"{code} has no parameter \"{name}\".{Likely.Name(name, known)}";
        // The brackets tie both anchors to the whole pattern. Without them, "^Left|Right|Up|Down$"
        // would let "Leftover" pass.
        if (forms.TryGetValue(name, out var form) && !Regex.IsMatch(value, $"^({form.Pattern})$"))
            return $"{name}={value} isn't {form.Meaning}.";
        return null;
    }
}
