using System.Text.RegularExpressions;
using Velmora.Engine.Text;

namespace Velmora.Tools.Text;

/// <summary>The texts of all languages, and what is missing or wrong in them beside the English ones.</summary>
sealed partial class Translations
{
    readonly Dictionary<Language, Dictionary<string, string>> texts = [];

    /// <summary>Reads the files in a folder of texts, a file for each language.</summary>
    public Translations(string folder)
    {
        var slips = new List<string>();
        foreach (var language in Language.All)
        {
            var file = PathOf(folder, language);
            if (File.Exists(file))
                texts[language] = TextFile.Parse(
                    File.ReadAllText(file),
                    (line, slip) => slips.Add($"{NameOf(language)}, line {line}: {slip}")
                );
            else
                slips.Add($"{NameOf(language)} doesn't exist.");
        }
        Slips = slips;
    }

    /// <summary>Files that don't exist, and lines that can't be read, each with its number and the right way.</summary>
    public IReadOnlyList<string> Slips { get; }

    public IReadOnlyDictionary<string, string> English => texts.GetValueOrDefault(Language.Default, []);

    public static string PathOf(string folder, Language language) => Path.Combine(folder, $"{language.Name}.txt");

    /// <summary>Lists missing translations. Until they exist, the game shows the English texts.</summary>
    public IEnumerable<string> Missing() =>
        from language in texts
        from key in English.Keys.Except(language.Value.Keys)
        select $"{NameOf(language.Key)}: {key} is missing. In English: {English[key]}";

    /// <summary>Lists all faults, each with its file, its line or key, and how to correct it.</summary>
    public IEnumerable<string> Faults() =>
        Slips.Concat(
            from language in texts
            from text in language.Value
            let fault = FaultIn(text.Key, text.Value)
            where fault is not null
            select $"{NameOf(language.Key)}: {text.Key} {fault}"
        );

    string? FaultIn(string key, string text) =>
        !English.TryGetValue(key, out var original) ? "doesn't exist in English.txt. Add it there or take it out."
        : text.Length == 0 ? "is empty."
        : !MarksIn(text).SetEquals(MarksIn(original)) ? $"needs the same {{…}} and <…> as in English: {original}"
        : null;

    static string NameOf(Language language) => $"texts/{language.Name}.txt";

    static HashSet<string> MarksIn(string text) => [.. Marks().Matches(text).Select(match => match.Value)];

    /// <summary>Matches {0}, however it is formatted, and the beginnings of tags.</summary>
    [GeneratedRegex(@"\{\d+|</?(color|size)")]
    private static partial Regex Marks();
}
