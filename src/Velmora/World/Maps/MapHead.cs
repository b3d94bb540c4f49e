/*
 * Turns a map's head lines into Parameters, one entry per key, and reports bad lines to the
 * MapText on the way. Read takes the lines in order and asks Mistake about those that hold words;
 * Mistake tests them against the tables of choices and numbers. A line with a mistake is reported
 * and left out, and reading goes on with the next.
 */
namespace Velmora.World.Maps;

/// <summary>Reads a map's first lines: a key and its words each.</summary>
static class MapHead
{
    static readonly string[] sides = ["Left", "Right", "Up", "Down"];

    /// <summary>Lines that use only these words.</summary>
    static readonly Dictionary<string, string[]> choices = new()
    {
        ["place"] = ["stage", "room", "practice"],
        ["world"] = ["None", "Forest", "Toy", "Music"],
        ["set"] = ["normal", "hard"],
        ["transition"] = Enum.GetNames<Stage.StageTransitionInfo>(),
        ["in"] = sides,
        ["out"] = sides,
        ["extras"] = ["target-marks", "stuck-stone-hint"],
    };

    /// <summary>Lines that hold so many numbers.</summary>
    static readonly Dictionary<string, int> numbers = new() { ["camera"] = 2, ["camera-fix"] = 4 };

    /// <summary>
    /// Must stand below both tables, because static fields are set in the order they are written
    /// and their keys are copied here. A key added to a table is thereby known; "name" and "number"
    /// are in neither, so they are listed by hand.
    /// </summary>
    static readonly string[] keys = ["name", "number", .. choices.Keys, .. numbers.Keys];

    public static Parameters Read(MapText text)
    {
        var values = new Dictionary<string, string>();
        foreach (var line in text[MapText.Head])
        {
            if (line.Words is not [var key, .. var words])
                continue;
            // Only a line without a mistake claims its key: after a wrong "place x", a right
            // "place room" is stored and doesn't count as the second.
            if (Mistake(key, words) is { } mistake)
                text.Mistake(line.Row, mistake);
            else if (!values.TryAdd(key, string.Join(' ', words)))
                text.Mistake(line.Row, $"\"{key}\" stands here for the second time.");
        }
        return new(values);
    }

    static string? Mistake(string key, string[] words)
    {
        if (!keys.Contains(key))
            return $"a head has no line \"{key}\".{Likely.Name(key, keys)}";
        // Has to be asked here, since the check of choices finds no wrong word among none.
        if (words.Length == 0)
            return $"\"{key}\" says nothing.";
        if (key == "number" && !(words.Length == 1 && int.TryParse(words[0], out _)))
            return "\"number\" needs a whole number.";
        if (numbers.TryGetValue(key, out var count) && !(words.Length == count && words.All(IsNumber)))
            return $"\"{key}\" needs {count} numbers.";
        if (choices.TryGetValue(key, out var known) && words.Except(known).FirstOrDefault() is { } wrong)
            return $"{key} can't be \"{wrong}\".{Likely.Name(wrong, known)}";
        return null;
    }

    static bool IsNumber(string word) => float.TryParse(word, CultureInfo.InvariantCulture, out _);
}
