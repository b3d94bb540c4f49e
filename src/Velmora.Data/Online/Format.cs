namespace Velmora.Online;

/// <summary>
/// How a value is written as text and read again. Reading throws a <see cref="FormatException"/> for any text that
/// isn't such a value.
/// </summary>
public sealed record Format<T>(Func<string, T> Read, Func<T, string> Write);

/// <summary>The formats of all values in forms, answers and their rows.</summary>
public static class Formats
{
    public static readonly Format<int> Number = new(
        text => SavedList.Number(text) ?? throw Strange("whole number"),
        number => number.ToString(CultureInfo.InvariantCulture)
    );

    public static readonly Format<float> Decimal = new(
        text => Decimals.Read<float>(text) ?? throw Strange("number"),
        number => number.ToString(CultureInfo.InvariantCulture)
    );

    public static readonly Format<string> Text = new(
        text => text.Contains('\0') ? throw Strange("text") : text,
        text => text
    );

    /// <summary>A text of whole numbers joined by ",", which may be empty.</summary>
    public static readonly Format<string> Numbers = new(
        text =>
            SavedList.Split(text, ',').All(part => SavedList.Number(part) is not null)
                ? text
                : throw Strange("list of numbers"),
        text => text
    );

    public static readonly Format<bool> Flag = new(
        text =>
            text switch
            {
                "0" => false,
                "1" => true,
                _ => throw Strange("flag"),
            },
        flag => flag ? "1" : "0"
    );

    /// <summary>A date and time, always in UTC.</summary>
    public static readonly Format<DateTime> Moment = new(
        text => text.ToDate() ?? throw Strange("moment"),
        moment => moment.ToDateText()
    );

    /// <summary>The answer to a request that only needs a confirmation.</summary>
    public static readonly Format<bool> Done = new(
        text => text == "1" ? true : throw Strange("confirmation"),
        _ => "1"
    );

    /// <summary>A row whose values are joined by a character.</summary>
    public static Format<T> Row<T>(char between)
        where T : IRow, new() => new(text => Fields.Read<T>(text, between), row => Fields.Write(row, between));

    /// <summary>
    /// Any number of rows; the empty text has none. A row that can't be read is left out. If none can be read, the text
    /// isn't such a list.
    /// </summary>
    public static Format<List<T>> Rows<T>(char between, char within)
        where T : IRow, new()
    {
        var row = Row<T>(within);
        return new(text => ReadAll(text, row, between), rows => Join(rows.Select(row.Write), between));
    }

    static List<T> ReadAll<T>(string text, Format<T> row, char between)
    {
        var rows = new List<T>();
        FormatException? last = null;
        foreach (var piece in text == "" ? [] : text.Split(between))
            try
            {
                rows.Add(row.Read(piece));
            }
            catch (FormatException e)
            {
                last = e;
            }
        return rows.Count > 0 || last is null ? rows : throw last;
    }

    /// <summary>
    /// Joins texts by a character, and removes that character from the texts themselves. Otherwise a text that a player
    /// has written could spoil a list for all others.
    /// </summary>
    internal static string Join(IEnumerable<string> parts, char between) =>
        string.Join(between, parts.Select(part => part.Contains(between) ? part.Replace($"{between}", "") : part));

    /// <summary>
    /// Creates the exception for an unexpected text. It names what was expected but never the text itself, which may be
    /// private and would appear in a log.
    /// </summary>
    public static FormatException Strange(string expected) => new($"no {expected}");
}
