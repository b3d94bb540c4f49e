using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Art;
using Velmora.Props;
using Velmora.Start;

namespace Velmora.Tools.Content;

/// <summary>Finds mistakes in the template attributes above the game's classes.</summary>
static class TemplateCheck
{
    /// <summary>
    /// The parameters whose value is a complete name, with the kinds of content that it can name. Other names are put
    /// together in code, and are checked when the thing is made.
    /// </summary>
    static readonly Dictionary<string, ContentKind[]> contentNames = new()
    {
        ["sound"] = [ContentKind.Sound],
        ["hum"] = [ContentKind.Sound],
        ["falls"] = [ContentKind.Particles],
        ["says"] = [ContentKind.Text],
        ["called"] = [ContentKind.Text],
        ["moves"] = [ContentKind.Clip],
        ["halloween"] = [ContentKind.Picture, ContentKind.Subject],
        ["christmas"] = [ContentKind.Picture, ContentKind.Subject],
        ["carnaval"] = [ContentKind.Picture, ContentKind.Subject],
    };

    static IEnumerable<(Type Type, TemplateAttribute Mark)> All => Kinds.Marked<TemplateAttribute>();

    /// <summary>Finds template names that several classes claim. With such a name no game can start.</summary>
    public static IEnumerable<string> ClaimedTwice() => ClaimedTwice(All);

    /// <inheritdoc cref="ClaimedTwice()"/>
    public static IEnumerable<string> ClaimedTwice(IEnumerable<(Type Type, TemplateAttribute Mark)> templates) =>
        from template in templates.GroupBy(marked => marked.Mark.Name)
        where template.Count() > 1
        let places = template.Select(marked => SourceLines.OfText($"\"{template.Key}\"", marked.Type)).Order().ToList()
        select $"{places[^1]}: {places[0]} makes \"{template.Key}\" already: give one of them another name.";

    /// <summary>Creates each kind of thing once, and lists the mistakes in its parameters and pictures.</summary>
    public static IEnumerable<string> Mistakes(
        PictureBook pictures,
        IReadOnlyDictionary<ContentKind, IReadOnlySet<string>> known
    )
    {
        using var game = GameScene.Create(new Outside { Pictures = pictures });
        foreach (var (type, mark) in All)
        foreach (var mistake in FindMistakes(game, type, mark).Concat(UnknownNames(mark, known)))
            yield return $"{SourceLines.OfText($"\"{mark.Name}\"", type)}: {mistake}";
    }

    internal static List<string> FindMistakes(Game game, Type type, TemplateAttribute mark)
    {
        List<string> mistakes = [];
        var missing = game.Pictures.MissedBy(() => mistakes = FindOtherMistakes(game, type, mark));
        // If pictures are missing, the other mistakes may only follow from that.
        return missing.Count > 0 ? missing : mistakes;
    }

    static List<string> FindOtherMistakes(Game game, Type type, TemplateAttribute mark)
    {
        var words = new ReadWords(mark.Parameters);
        try
        {
            Templates.Make(type, mark.Name, game.Root, new(words)).Destroy();
            return KeepsParameters(type)
                ? []
                : [.. words.Unread.Select(word => $"{type.Name} doesn't read \"{word}\".")];
        }
        catch (Exception mistake)
        {
            return [mistake.Message];
        }
    }

    /// <summary>Whether the class keeps its parameters, so that it may read more of them later.</summary>
    static bool KeepsParameters(Type type) =>
        type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Any(field => field.FieldType == typeof(Parameters));

    internal static IEnumerable<string> UnknownNames(
        TemplateAttribute mark,
        IReadOnlyDictionary<ContentKind, IReadOnlySet<string>> known
    )
    {
        var words = Parameters.Parse(mark.Parameters);
        foreach (var (word, kinds) in contentNames)
            if (words.Text(word) is { Length: > 0 } name)
                if (!kinds.Any(kind => known[kind].Contains(name) || known[kind].Contains($"{name}0")))
                    yield return $"{word}={name}: nobody has made it.{Likely.Name(name, known[kinds[0]])}";

        if (words.Has("hum") && Landmark.LineOf(mark.Name) is var line && !known[ContentKind.Text].Contains(line))
            yield return $"it has nothing to say yet: write {line} in texts/English.txt.";

        // A voice is a part of its sounds' names, or a whole name.
        if (words.Text("voice") is { Length: > 0 } voice)
            if (!known[ContentKind.Sound].Any(sound => $"_{sound}_".Contains($"_{voice}_")))
                yield return $"voice={voice}: no sound is called so.{Likely.Name(voice, Voices(known[ContentKind.Sound]))}";
    }

    static IEnumerable<string> Voices(IEnumerable<string> sounds) =>
        sounds
            .Concat(sounds.Where(sound => sound.StartsWith("enemy_")).Select(sound => sound.Split('_')[1]))
            .Distinct();

    /// <summary>Parameters that record which of them have been read.</summary>
    sealed class ReadWords(string text) : IReadOnlyDictionary<string, string>
    {
        readonly Parameters words = Parameters.Parse(text);
        readonly HashSet<string> read = [];

        public IEnumerable<string> Unread => words.Names.Except(read);

        public IEnumerable<string> Keys => words.Names;
        public IEnumerable<string> Values => words.Names.Select(name => this[name]);
        public int Count => words.Count;
        public string this[string name] => TryGetValue(name, out var value) ? value : throw new KeyNotFoundException();

        public bool ContainsKey(string name)
        {
            read.Add(name);
            return words.Has(name);
        }

        public bool TryGetValue(string name, [MaybeNullWhen(false)] out string value)
        {
            value = words.Text(name);
            return ContainsKey(name);
        }

        public IEnumerator<KeyValuePair<string, string>> GetEnumerator() =>
            Keys.Select(name => KeyValuePair.Create(name, this[name])).GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    }
}
