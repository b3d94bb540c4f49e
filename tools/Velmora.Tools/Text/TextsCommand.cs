using Velmora.Engine.Text;

namespace Velmora.Tools.Text;

/// <summary>Tells what is missing or wrong in the texts of all languages, and puts them in the same order.</summary>
sealed class TextsCommand : ICommand
{
    const string Release = "release";
    const string InOrder = "arrange";

    public string Usage =>
        """
            texts             checks the texts of all languages, and counts missing translations
            texts release     does the same, but a missing translation is a fault
            texts arrange     puts all languages in English order
            """;

    public int Run(string[] words) =>
        words switch
        {
            [] => Check(ContentFolder.Of("texts"), isRelease: false),
            [Release] => Check(ContentFolder.Of("texts"), isRelease: true),
            [InOrder] => Arrange(ContentFolder.Of("texts")),
            _ => throw new FormatException(
                $"texts can't \"{string.Join(' ', words)}\".{Likely.Choice(words[0], [Release, InOrder])}"
            ),
        };

    /// <returns>
    /// The exit code. Whoever writes a new text needn't speak all languages, so a missing translation fails only a
    /// release.
    /// </returns>
    public static int Check(string folder, bool isRelease)
    {
        var texts = new Translations(folder);
        var missing = texts.Missing().ToList();
        var faults = texts.Faults().ToList();
        foreach (var line in missing.Concat(faults))
            Console.Error.WriteLine(line);
        Console.WriteLine(
            $"texts: {Language.All.Count} languages, {texts.English.Count} texts each, "
                + $"{missing.Count} translations missing, {faults.Count} faults"
        );
        return faults.Count == 0 && (missing.Count == 0 || !isRelease) ? 0 : 1;
    }

    /// <summary>
    /// Puts all languages in the English order, with the English headings and notes. Texts that English lacks go to the
    /// end. While a line can't be read, nothing is written, because its text would be lost.
    /// </summary>
    /// <returns>The exit code.</returns>
    public static int Arrange(string folder)
    {
        if (new Translations(folder).Slips is { Count: > 0 } slips)
        {
            foreach (var slip in slips)
                Console.Error.WriteLine(slip);
            return 1;
        }
        var english = File.ReadAllLines(Translations.PathOf(folder, Language.Default));
        foreach (var language in Language.All.Skip(1))
        {
            var file = Translations.PathOf(folder, language);
            File.WriteAllLines(file, InOrderOf(english, File.ReadAllLines(file)));
        }
        return 0;
    }

    static List<string> InOrderOf(string[] english, string[] translated)
    {
        var left = translated
            .Where(line => TextFile.KeyOf(line) is not null)
            .ToDictionary(line => TextFile.KeyOf(line)!);
        var arranged = new List<string>();
        foreach (var line in english)
            if (TextFile.KeyOf(line) is not { } key)
                arranged.Add(line);
            else if (left.Remove(key, out var translation))
                arranged.Add(translation);
        return [.. arranged, .. left.Values];
    }
}
