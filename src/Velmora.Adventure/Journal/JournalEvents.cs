namespace Velmora.Journal;

/// <summary>
/// An event of the journal, with the names of the values that each back-end gets; null for a back-end that doesn't get
/// the event.
/// </summary>
/// <param name="Service">
/// The values for the statistics service. It knows a stage by one name, such as "ToyHard-5".
/// </param>
/// <param name="Engine">
/// The values for the engine's own statistics. It knows a stage by its world and its number.
/// </param>
public sealed record JournalEvent(string Name, IReadOnlyList<string>? Service, IReadOnlyList<string>? Engine)
{
    /// <summary>
    /// Whether only the present value counts, as with the player's level: the last value replaces the one before.
    /// </summary>
    public bool IsProperty { get; init; }

    public IEnumerable<string> Values => (Service ?? []).Union(Engine ?? []);
}

/// <summary>All events that the journal counts: the rows of <c>content/events.txt</c>.</summary>
public static class JournalEvents
{
    /// <summary>Ends the name of a row that stands for all events whose names begin like it.</summary>
    const string AnyEnd = "*";

    static readonly ContentTable table = new(
        "events.txt",
        new Dictionary<string, ContentKind?>
        {
            ["both"] = null,
            ["service"] = null,
            ["engine"] = null,
            ["property"] = null,
        }
    );

    static readonly Lazy<Dictionary<string, JournalEvent>> all = new(() =>
        table.Read((_, row) => Of(row)).ToDictionary(entry => entry.Name)
    );

    public static IReadOnlyCollection<JournalEvent> All => all.Value.Values;

    /// <summary>Finds an event by its name; null if the table doesn't list it.</summary>
    public static JournalEvent? Find(string name) =>
        all.Value.GetValueOrDefault(name)
        ?? All.FirstOrDefault(entry =>
            entry.Name.EndsWith(AnyEnd, StringComparison.Ordinal)
            && name.StartsWith(entry.Name[..^AnyEnd.Length], StringComparison.Ordinal)
        );

    static JournalEvent Of(ContentRow row) =>
        new(row.Name, Values(row.Words, "service"), Values(row.Words, "engine"))
        {
            IsProperty = row.Words.Has("property"),
        };

    static string[]? Values(Parameters words, string backEnd) =>
        words.Has(backEnd) || words.Has("both") ? [.. Names(words.Text("both")), .. Names(words.Text(backEnd))] : null;

    static string[] Names(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
