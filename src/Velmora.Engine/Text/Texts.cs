using Velmora.Engine.Drawing;
using Velmora.Engine.Time;

namespace Velmora.Engine.Text;

/// <summary>The game's texts in the current language, by key.</summary>
public sealed class Texts
{
    readonly string folder;
    readonly Action<string> log;
    readonly Dictionary<string, Dictionary<string, string>> languages = [];
    readonly HashSet<(Language, string)> missing = [];
    Language language = Language.Default;

    internal Texts(Game game)
    {
        folder = game.Outside.TextFolder;
        log = game.Outside.Log;
        Sheets = new TextSheets(game.Time.Real, new FontFinder(game.Outside.Log));
    }

    /// <summary>The current language. Every text on the screen follows a change at once.</summary>
    public Language Language
    {
        get => language;
        set
        {
            language = value;
            ReportChange();
        }
    }

    /// <summary>A number that grows whenever texts may have changed.</summary>
    public int Version { get; private set; }

    public event Action? Changed;

    internal TextSheets Sheets { get; }

    /// <summary>
    /// Returns the text of a key. A text without a translation appears in English, and a missing text as its key.
    /// </summary>
    public string this[[ContentName(ContentKind.Text)] string key]
    {
        get
        {
            if (Of(language.Name).TryGetValue(key, out var text))
                return text;
            if (missing.Add((language, key)))
                log($"texts/{language.Name}.txt has no {key}.");
            return Of(Language.Default.Name).GetValueOrDefault(key, key);
        }
    }

    /// <summary>
    /// Returns a text as it is in another language. A language that isn't in use yet isn't read as a whole: for a
    /// greeting in each language, the player would have to wait.
    /// </summary>
    public string In(Language other, [ContentName(ContentKind.Text)] string key) =>
        (
            languages.TryGetValue(other.Name, out var texts)
                ? texts.GetValueOrDefault(key)
                : TextFile.Find(FileOf(other.Name), key)
        ) ?? "";

    public bool Has(string key) => Of(language.Name).ContainsKey(key);

    /// <summary>
    /// Returns a text with its {0}, {1} … filled in; <c>{0:gem|gems}</c> chooses between singular and plural.
    /// </summary>
    public string Format(string key, params ReadOnlySpan<object?> values)
    {
        var text = this[key];
        try
        {
            return string.Format(Numerus.Invariant, text, values);
        }
        catch (FormatException)
        {
            // A translator's mistake must not stop the game.
            return text;
        }
    }

    /// <summary>
    /// Opens the fonts of all languages, one after the other. East Asian fonts take so long that the player would feel
    /// a delay after his choice, so call this where languages are offered.
    /// </summary>
    public IEnumerator<Wait> PrepareFonts()
    {
        foreach (var prepared in Language.All)
        foreach (var letters in (Letters[])[Letters.Regular, Letters.Bold])
        {
            var name = new TextKey(prepared.OwnName, true, new TextStyle(letters, Color.White), 0, 0);
            Sheets.Paint(Sheets.Find(name, prepared), zoom: 1);
            yield return Wait.RealSeconds(0.05f);
        }
    }

    /// <summary>
    /// Prepares a text that a player has typed to be part of a text with tags. Tags that he has typed appear as he
    /// wrote them.
    /// </summary>
    public static string Typed(string words) => Markup.Escape(words);

    /// <summary>Adds texts to a language, in the same format as in a file of texts.</summary>
    public void Add(string languageName, string lines)
    {
        var texts = Of(languageName);
        foreach (var (key, text) in TextFile.Parse(lines))
            texts[key] = text;
        ReportChange();
    }

    void ReportChange()
    {
        Version++;
        Sheets.Forget();
        Changed?.Invoke();
    }

    /// <summary>Returns the texts of a language, which are read when they are first needed.</summary>
    Dictionary<string, string> Of(string name)
    {
        if (!languages.TryGetValue(name, out var texts))
            languages[name] = texts = TextFile.Parse(FileOf(name));
        return texts;
    }

    string FileOf(string name)
    {
        var path = Path.Combine(folder, $"{name}.txt");
        return File.Exists(path) ? File.ReadAllText(path) : "";
    }
}
