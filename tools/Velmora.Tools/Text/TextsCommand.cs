using System.Text.RegularExpressions;
using Velmora.Engine.Text;

namespace Velmora.Tools.Text;

/// <summary>Finds missing and faulty translations by comparing all languages with the English texts.</summary>
sealed partial class TextsCommand : ICommand
{
    public string Usage =>
        """
            texts             checks the texts of all languages, and counts missing translations
            texts release     does the same, but a missing translation is a fault
            texts arrange     puts all languages in English order
            """;

    public int Run(string[] words)
    {
        if (words is not ([] or ["release"] or ["arrange"]))
            throw new FormatException(
                $"texts can't \"{string.Join(' ', words)}\".{Likely.Choice(words[0], ["release", "arrange"])}"
            );
        var folder = ContentFolder.Of("texts");
        if (words is ["arrange"])
        {
            Arrange(folder);
            return 0;
        }
        return Check(folder, isRelease: words is ["release"]);
    }

    /// <returns>
    /// The exit code. Whoever writes a new text needn't speak all languages, so a missing translation fails only a release.
    /// </returns>
    public static int Check(string folder, bool isRelease)
    {
        var missing = Missing(folder).ToList();
        var faults = Faults(folder).ToList();
        foreach (var line in missing.Concat(faults))
            Console.Error.WriteLine(line);
        var keys = TextFile.Parse(File.ReadAllText(PathOf(folder, Language.Default))).Count;
        Console.WriteLine(
            $"texts: {Language.All.Count} languages, {keys} texts each, {missing.Count} translations missing, {faults.Count} faults"
        );
        return faults.Count == 0 && (missing.Count == 0 || !isRelease) ? 0 : 1;
    }

    /// <summary>Lists missing translations. Until they exist, the game shows the English texts.</summary>
    public static IEnumerable<string> Missing(string folder)
    {
        var english = TextFile.Parse(File.ReadAllText(PathOf(folder, Language.Default)));
        return from language in Language.All
            where File.Exists(PathOf(folder, language))
            let known = TextFile.Parse(File.ReadAllText(PathOf(folder, language)))
            from key in english.Keys.Except(known.Keys)
            select $"texts/{language.Name}.txt: {key} is missing. In English: {english[key]}";
    }

    /// <summary>Lists faults, each with its file, its line or key, and how to correct it.</summary>
    public static IEnumerable<string> Faults(string folder)
    {
        var faults = new List<string>();
        var english = Read(Language.Default);
        foreach (var language in Language.All)
        {
            var file = $"texts/{language.Name}.txt";
            var texts = language == Language.Default ? english : Read(language);
            foreach (var (key, text) in texts)
                if (!english.TryGetValue(key, out var original))
                    faults.Add($"{file}: {key} doesn't exist in English.txt. Add it there or take it out.");
                else if (text.Length == 0)
                    faults.Add($"{file}: {key} is empty.");
                else if (!MarksIn(text).SetEquals(MarksIn(original)))
                    faults.Add($"{file}: {key} needs the same {{…}} and <…> as in English: {original}");
        }
        return faults;

        Dictionary<string, string> Read(Language language)
        {
            var file = PathOf(folder, language);
            if (File.Exists(file))
                return TextFile.Parse(
                    File.ReadAllText(file),
                    (line, fault) => faults.Add($"texts/{language.Name}.txt, line {line}: {fault}")
                );
            faults.Add($"texts/{language.Name}.txt doesn't exist.");
            return [];
        }
    }

    /// <summary>
    /// Puts all languages in the English order, with the English headings and notes. Texts that English lacks go to the
    /// end.
    /// </summary>
    static void Arrange(string folder)
    {
        var model = File.ReadAllLines(PathOf(folder, Language.Default));
        foreach (var language in Language.All.Skip(1))
        {
            var file = PathOf(folder, language);
            var lines = File.ReadAllLines(file).Where(line => line.Contains(" =")).ToLookup(KeyOf);
            var known = model.Select(KeyOf).ToHashSet();
            var arranged = model
                .SelectMany(line => line.Contains(" =") && !line.StartsWith("//") ? lines[KeyOf(line)] : [line])
                .Concat(lines.Where(line => !known.Contains(line.Key)).SelectMany(line => line));
            File.WriteAllLines(file, arranged);
        }

        static string KeyOf(string line) => line.Split(" =")[0];
    }

    static string PathOf(string folder, Language language) => Path.Combine(folder, $"{language.Name}.txt");

    static HashSet<string> MarksIn(string text) => [.. Marks().Matches(text).Select(match => match.Value)];

    /// <summary>Matches {0}, however it is formatted, and the beginnings of tags.</summary>
    [GeneratedRegex(@"\{\d+|</?(color|size)")]
    private static partial Regex Marks();
}
