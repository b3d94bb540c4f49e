using Velmora.Engine.Sound;
using Velmora.Engine.Sound.Scores;

namespace Velmora.Tools.Sound;

/// <summary>The sounds of the content folder, for all commands that render or measure them.</summary>
sealed class Studio
{
    public string Folder { get; } = Path.GetDirectoryName(ContentFolder.Of("scores"))!;
    public SoundBook Book { get; }

    public Studio() => Book = SoundBook.Load(Folder);

    public IReadOnlyList<string> Clips => [.. Book.Clips.Order(StringComparer.Ordinal)];

    /// <summary>
    /// All names a word stands for: one sound, "music", "effects", "all", or the beginning of several names.
    /// </summary>
    public IReadOnlyList<string> Chosen(string word)
    {
        var known = word switch
        {
            "all" => [.. Clips, .. Book.Effects],
            "music" => Clips,
            "effects" => [.. Book.Effects],
            _ => [.. Clips.Concat(Book.Effects).Where(name => name.StartsWith(word))],
        };
        return known.Count > 0
            ? known
            : throw new FormatException(
                $"No sound is called \"{word}\".{Likely.Name(word, Clips.Concat(Book.Effects))}"
            );
    }

    /// <summary>The loop that follows an intro; null for other clips.</summary>
    public Score? LoopOf(string clip) =>
        clip.EndsWith("_intro") && Clips.FirstOrDefault(other => other.StartsWith(clip[..^5] + "loop")) is { } loop
            ? Book.Clip(loop)
            : null;
}
