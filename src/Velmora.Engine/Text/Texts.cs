using System.Globalization;
using Velmora.Engine.Time;

namespace Velmora.Engine.Text;

/// <summary>
/// What the game says, by key, in the language of the moment. A file holds one language: lines like
/// "Loading = Loading…", with \n for a new line and // before notes.
/// </summary>
public sealed class Texts
{
    readonly Dictionary<string, Dictionary<string, string>> read = [];
    Dictionary<string, string> current = [];
    Language language = Language.Default;
    string? folder;

    internal Texts(Clock clock) => Sheets = new TextSheets(clock);

    /// <summary>Every text on the screen follows at once.</summary>
    public Language Language
    {
        get => language;
        set
        {
            language = value;
            Refresh();
        }
    }

    /// <summary>Moves on whenever texts may read differently.</summary>
    public int Version { get; private set; }

    public event Action? Changed;

    internal TextSheets Sheets { get; }

    /// <summary>The text, or the key itself when nobody has written one.</summary>
    public string this[string key] => current.GetValueOrDefault(key, key);

    public bool Has(string key) => current.ContainsKey(key);

    /// <summary>The text with its {0}, {1} … filled in.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values) => Fill(this[key], values);

    /// <summary>Fills {0}, {1} … into a text that is no key.</summary>
    public static string Fill(string text, params ReadOnlySpan<object?> values)
    {
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            // A translator's slip must not stop the game.
            return text;
        }
    }

    /// <summary>What a player typed, ready to be part of a text with tags: his own are shown as he wrote them.</summary>
    public static string Typed(string words) => Markup.Escape(words);

    /// <summary>Takes texts from a folder of files called "English.txt". A language is read when it is first spoken.</summary>
    public void ReadFrom(string newFolder)
    {
        folder = newFolder;
        read.Clear();
        Refresh();
    }

    /// <summary>Adds texts of a language to those that are known.</summary>
    public void Add(string languageName, string lines)
    {
        var known = Of(languageName);
        foreach (var (key, text) in TextFile.Parse(lines))
            known[key] = text;
        Refresh();
    }

    void Refresh()
    {
        current = Of(language.Name);
        Version++;
        Sheets.Forget();
        Changed?.Invoke();
    }

    Dictionary<string, string> Of(string languageName)
    {
        if (read.TryGetValue(languageName, out var known))
            return known;
        var path = Path.Combine(folder ?? "", $"{languageName}.txt");
        return read[languageName] =
            folder is not null && File.Exists(path) ? TextFile.Parse(File.ReadAllText(path)) : [];
    }
}
