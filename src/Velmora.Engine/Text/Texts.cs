using Velmora.Engine.Drawing;
using Velmora.Engine.Time;

namespace Velmora.Engine.Text;

/// <summary>What the game says, by key, in the language of the moment.</summary>
public sealed class Texts
{
    readonly string folder;
    readonly Action<string> log;
    readonly Dictionary<string, Dictionary<string, string>> languages = [];
    readonly HashSet<(Language, string)> missing = [];
    Language language = Language.Default;

    internal Texts(Game game)
    {
        (folder, log) = (game.Outside.TextFolder, game.Outside.Log);
        Sheets = new TextSheets(game.Time.Real, new FontFinder(game.Outside.Log));
    }

    /// <summary>Every text on the screen follows at once.</summary>
    public Language Language
    {
        get => language;
        set
        {
            language = value;
            TellChange();
        }
    }

    /// <summary>Moves on whenever texts may read differently.</summary>
    public int Version { get; private set; }

    public event Action? Changed;

    internal TextSheets Sheets { get; }

    /// <summary>The text; in English as long as nobody has translated it; the key itself when nobody has written one.</summary>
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

    public bool Has(string key) => Of(language.Name).ContainsKey(key);

    /// <summary>The text with its {0}, {1} … filled in; <c>{0:gem|gems}</c> is the word for one, or for more.</summary>
    public string Format(string key, params ReadOnlySpan<object?> values)
    {
        var text = this[key];
        try
        {
            return string.Format(Numerus.Invariant, text, values);
        }
        catch (FormatException)
        {
            // A translator's slip must not stop the game.
            return text;
        }
    }

    /// <summary>
    /// Opens the fonts of all languages, one after the other. East Asian ones take so long that a choice of language
    /// would be felt: run this where languages are offered.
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

    /// <summary>What a player typed, ready to be part of a text with tags: his own are shown as he wrote them.</summary>
    public static string Typed(string words) => Markup.Escape(words);

    /// <summary>Adds lines like those of a file of texts to what a language has.</summary>
    public void Add(string languageName, string lines)
    {
        var texts = Of(languageName);
        foreach (var (key, text) in TextFile.Parse(lines))
            texts[key] = text;
        TellChange();
    }

    void TellChange()
    {
        Version++;
        Sheets.Forget();
        Changed?.Invoke();
    }

    /// <summary>A language is read when it is first spoken.</summary>
    Dictionary<string, string> Of(string name)
    {
        if (languages.TryGetValue(name, out var texts))
            return texts;
        var path = Path.Combine(folder, $"{name}.txt");
        return languages[name] = File.Exists(path) ? TextFile.Parse(File.ReadAllText(path)) : [];
    }
}
