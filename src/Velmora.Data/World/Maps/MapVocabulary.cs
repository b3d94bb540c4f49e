using System.Text;
using Velmora.Props;

namespace Velmora.World.Maps;

/// <summary>
/// Everything that a map can name. The game collects this from its own classes. Programs that read maps without the
/// game, such as a server, use a written copy.
/// </summary>
public sealed record MapVocabulary
{
    static readonly Lazy<MapVocabulary> written = new(() => Parse(Embedded.Text("maps/vocabulary.txt")));

    static readonly Lazy<MapVocabulary> players = new(() => Written with { Limits = MapLimits.Players });

    /// <summary>The written copy, from the last build of the game.</summary>
    public static MapVocabulary Written => written.Value;

    /// <summary>The vocabulary for stages that players build and send.</summary>
    public static MapVocabulary ForPlayers => players.Value;

    /// <summary>The kinds of things, by template.</summary>
    public required IReadOnlyDictionary<string, MapKind> Kinds { get; init; }

    /// <summary>The sorts of places that the line "place" of a map's head can name.</summary>
    public required IReadOnlyCollection<string> Places { get; init; }

    /// <summary>The landscapes that can surround a place.</summary>
    public required IReadOnlyCollection<string> Landscapes { get; init; }

    /// <summary>The template of the gates between a world's stages, by the name of the world.</summary>
    public required IReadOnlyDictionary<string, string> Gates { get; init; }

    /// <summary>The special features that the line "extras" of a map's head can ask for.</summary>
    public required IReadOnlyCollection<string> Extras { get; init; }

    /// <summary>The scenes, each with the number of words that its further lines need.</summary>
    public required IReadOnlyDictionary<string, IReadOnlyDictionary<string, int>> Scenes { get; init; }

    /// <summary>The limits for the size of a map.</summary>
    public MapLimits Limits { get; init; } = MapLimits.Ours;

    /// <summary>Writes a row for each kind of thing, then one for each other group of names.</summary>
    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (template, kind) in Kinds.OrderBy(kind => kind.Key, StringComparer.Ordinal))
        {
            text.Append($"{template}  layer={kind.Layer}");
            if (kind.Stops != Stops.Nothing)
                text.Append($" stops={kind.Stops.ToString().Replace(" ", "")}");
            if (kind.Size != new Vector2Int(1, 1))
                text.Append($" size={kind.Size.x}x{kind.Size.y}");
            if (kind.Growth != default)
                text.Append($" grows={kind.Growth}");
            if (kind.Place != "")
                text.Append($" place={kind.Place}");
            if (kind.Words.Count > 0)
                text.Append($" | {string.Join(' ', kind.Words.Select(word => $"{word.Name}={word.Values}"))}");
            text.Append('\n');
        }
        text.Append($"\nplaces  {string.Join(' ', Places)}\n");
        text.Append($"landscapes  {Sorted(Landscapes)}\n");
        text.Append($"gates  {string.Join(' ', Gates.Select(world => $"{world.Key}={world.Value}"))}\n");
        text.Append($"extras  {Sorted(Extras)}\n");
        foreach (var (scene, lines) in Scenes.OrderBy(scene => scene.Key, StringComparer.Ordinal))
            text.Append($"scene {scene}  {string.Join(' ', lines.Select(line => $"{line.Key}={line.Value}"))}\n");
        return text.ToString();
    }

    static string Sorted(IEnumerable<string> names) => string.Join(' ', names.Order(StringComparer.Ordinal));

    static MapVocabulary Parse(string text)
    {
        var rows = text.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(row => row.Split("  ", 2))
            .ToDictionary(row => row[0], row => row[1]);
        return new()
        {
            Kinds = rows.Where(row => row.Key.Contains('-')).ToDictionary(row => row.Key, row => Kind(row.Value)),
            Places = rows["places"].Split(' '),
            Landscapes = rows["landscapes"].Split(' '),
            Gates = Words(rows["gates"]).ToDictionary(),
            Extras = rows["extras"].Split(' '),
            Scenes = rows.Where(row => row.Key.StartsWith("scene ", StringComparison.Ordinal))
                .ToDictionary(
                    row => row.Key["scene ".Length..],
                    IReadOnlyDictionary<string, int> (row) =>
                        Words(row.Value).ToDictionary(line => line.Key, line => int.Parse(line.Value))
                ),
        };
    }

    static MapKind Kind(string row)
    {
        var parts = row.Split(" | ");
        var words = Parameters.Parse(parts[0]);
        var (columns, rows) = words.Pair("size", "1x1");
        return new()
        {
            Layer = words.One<Layer>("layer"),
            Stops = Enum.Parse<Stops>(words.Text("stops", nameof(Stops.Nothing))),
            Size = new(columns, rows),
            Growth = words.One<Growth>("grows"),
            Place = words.Text("place"),
            Words = [.. Words(parts.ElementAtOrDefault(1) ?? "").Select(word => new MapWord(word.Key, word.Value))],
        };
    }

    static IEnumerable<KeyValuePair<string, string>> Words(string text)
    {
        var words = Parameters.Parse(text);
        return words.Names.Select(name => KeyValuePair.Create(name, words.Text(name)));
    }
}
