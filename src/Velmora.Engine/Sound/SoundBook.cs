using Velmora.Engine.Art;
using Velmora.Engine.Sound.Scores;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Engine.Sound;

/// <summary>
/// All sounds of the game, read from texts: "sounds/effects.txt", "sounds/playlists.txt" and a file below "scores/" for
/// each clip of music. A mistake in a text is reported when its sound is first asked for.
/// </summary>
public sealed class SoundBook
{
    const string EffectsFile = "sounds/effects.txt";
    const string PlaylistsFile = "sounds/playlists.txt";

    readonly Dictionary<string, string> scoreTexts;
    readonly Dictionary<string, Score> scores = [];
    readonly Dictionary<string, (string[] Clips, TextLine Line)> playlists = [];
    readonly RecipeBook recipes;

    /// <param name="texts">The texts by their path below the content folder; a missing one counts as empty.</param>
    public SoundBook(IReadOnlyDictionary<string, string> texts)
    {
        scoreTexts = texts
            .Where(text => text.Key.StartsWith("scores/"))
            .ToDictionary(text => Path.GetFileNameWithoutExtension(text.Key), text => text.Value);
        recipes = new RecipeBook(TextLine.Read(EffectsFile, texts.GetValueOrDefault(EffectsFile, "")));
        foreach (var line in TextLine.Read(PlaylistsFile, texts.GetValueOrDefault(PlaylistsFile, "")))
            if (line.Text.Split('=', StringSplitOptions.TrimEntries) is [var name, var clips])
                playlists[name] = (clips.Split(' ', StringSplitOptions.RemoveEmptyEntries), line);
            else
                throw line.Mistake("a playlist is its name, = and its clips.");
    }

    /// <summary>A book without sounds.</summary>
    public static SoundBook Empty { get; } = new(new Dictionary<string, string>());

    public IReadOnlyCollection<string> Effects => recipes.Names;

    public IReadOnlyCollection<string> Clips => scoreTexts.Keys;

    public IReadOnlyCollection<string> Playlists => playlists.Keys;

    /// <summary>Reads the sounds that lie beside the program. Each running game needs a book of its own.</summary>
    public static SoundBook LoadInstalled() => LoadInstalled(Package.Installed);

    /// <param name="packages">The installed packages, whose scores are added.</param>
    public static SoundBook LoadInstalled(IEnumerable<Package> packages)
    {
        var book = Load(Path.Combine(AppContext.BaseDirectory, "content"));
        foreach (var package in packages)
            book.Add(package.Scores);
        return book;
    }

    /// <summary>Reads the sounds in a content folder.</summary>
    public static SoundBook Load(string folder)
    {
        var files = Directory
            .GetFiles(Path.Combine(folder, "scores"), "*.txt")
            .Select(file => "scores/" + Path.GetFileName(file));
        return new SoundBook(
            files
                .Append(EffectsFile)
                .Append(PlaylistsFile)
                .ToDictionary(file => file, file => File.ReadAllText(Path.Combine(folder, file)))
        );
    }

    /// <summary>Adds the clips of a new package by their names.</summary>
    public void Add(IReadOnlyDictionary<string, string> scores)
    {
        foreach (var (name, text) in scores)
            scoreTexts[name] = text;
    }

    /// <summary>Returns an effect; null if there is none of that name.</summary>
    public Recipe? Effect(string name) => recipes.Find(name);

    /// <summary>Returns a clip of music; null if there is none of that name.</summary>
    public Score? Clip(string name)
    {
        if (!scores.TryGetValue(name, out var score) && scoreTexts.ContainsKey(name))
            scores[name] = score = new Score(name, LinesOf);
        return score;
    }

    public IReadOnlyList<string>? Playlist(string name) =>
        playlists.TryGetValue(name, out var list) ? list.Clips : null;

    /// <summary>Reads everything and returns each mistake with its file, its line and a remedy.</summary>
    public IEnumerable<string> Mistakes()
    {
        foreach (var name in Effects)
            if (MistakeIn(() => Effect(name)) is { } mistake)
                yield return mistake;
        foreach (var name in Clips)
            if (MistakeIn(() => PrepareClip(name)) is { } mistake)
                yield return mistake;
        foreach (var (clips, line) in playlists.Values)
        foreach (var clip in clips.Where(clip => !scoreTexts.ContainsKey(clip)))
            yield return line.Mistake($"no clip is called \"{clip}\".{Likely.Name(clip, Clips)}").Message;
    }

    /// <summary>Arranges all rounds of a clip in advance, so that none delays the music when its turn comes.</summary>
    internal Score? PrepareClip(string name)
    {
        var score = Clip(name);
        for (var round = 0; round < score?.Rounds; round++)
            score.Round(round);
        return score;
    }

    IEnumerable<TextLine>? LinesOf(string clip) =>
        scoreTexts.TryGetValue(clip, out var text) ? TextLine.Read($"scores/{clip}.txt", text) : null;

    static string? MistakeIn(Action read)
    {
        try
        {
            read();
            return null;
        }
        catch (FormatException mistake)
        {
            return mistake.Message;
        }
    }
}
