namespace Velmora.Journal;

/// <summary>Who hears of an event, and which of its values; null for who doesn't.</summary>
public sealed record JournalEvent(string Name, IReadOnlyList<string>? Service, IReadOnlyList<string>? Engine)
{
    /// <summary>Only its present value counts.</summary>
    public bool IsProperty { get; init; }

    public IEnumerable<string> Values => (Service ?? []).Union(Engine ?? []);
}

/// <summary>All that the journal counts: the rows of <c>content/events.txt</c>.</summary>
public static class JournalEvents
{
    const string Open = "*";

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
        table.Read((_, row) => Of(row)).ToDictionary(one => one.Name)
    );

    public static IReadOnlyCollection<JournalEvent> All => all.Value.Values;

    /// <summary>Null for what nobody has announced there.</summary>
    public static JournalEvent? Find(string name) =>
        all.Value.GetValueOrDefault(name)
        ?? All.FirstOrDefault(one =>
            one.Name.EndsWith(Open, StringComparison.Ordinal)
            && name.StartsWith(one.Name[..^Open.Length], StringComparison.Ordinal)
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
