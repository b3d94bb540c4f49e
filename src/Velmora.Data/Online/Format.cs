namespace Velmora.Online;

/// <summary>
/// How a value travels as text, in both directions. Reading throws a <see cref="FormatException"/> at whatever writing
/// could not have made.
/// </summary>
public sealed record Format<T>(Func<string, T> Read, Func<T, string> Write);

/// <summary>What forms, answers and their rows are made of.</summary>
public static class Formats
{
    public static readonly Format<int> Number = new(
        text => SavedList.Number(text) ?? throw Strange("whole number"),
        number => number.ToString(CultureInfo.InvariantCulture)
    );

    public static readonly Format<float> Decimal = new(
        text =>
            float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
                ? number
                : throw Strange("number"),
        number => number.ToString(CultureInfo.InvariantCulture)
    );

    public static readonly Format<string> Text = new(
        text => text.Contains('\0') ? throw Strange("text") : text,
        text => text
    );

    /// <summary>Whole numbers joined by ",", kept as the text that they are; none is the empty text.</summary>
    public static readonly Format<string> Numbers = new(
        text =>
            SavedList.Split(text, ',').All(part => SavedList.Number(part) is not null)
                ? text
                : throw Strange("list of numbers"),
        text => text
    );

    public static readonly Format<bool> Flag = new(
        text => text == "1" || (text == "0" ? false : throw Strange("flag")),
        flag => flag ? "1" : "0"
    );

    /// <summary>Always in UTC.</summary>
    public static readonly Format<DateTime> Moment = new(
        text => text.ToDate() ?? throw Strange("moment"),
        moment => moment.ToDateText()
    );

    /// <summary>The answer to whoever only wants to hear that it's done.</summary>
    public static readonly Format<bool> Done = new(
        text => text == "1" ? true : throw Strange("confirmation"),
        _ => "1"
    );

    /// <summary>One row, its values joined by a character.</summary>
    public static Format<T> Row<T>(char between)
        where T : IRow, new() => new(text => Fields.Read<T>(text, between), row => Fields.Write(row, between));

    /// <summary>
    /// Any number of rows; none is the empty text. One that can't be read is left out, the others stay. If none can, it
    /// is no such list.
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
    /// Whoever gets one of the players' texts with such a character into a list would spoil it for all: it stays behind.
    /// </summary>
    internal static string Join(IEnumerable<string> parts, char between) =>
        string.Join(between, parts.Select(part => part.Contains(between) ? part.Replace($"{between}", "") : part));

    /// <summary>Says what it should have been, never what it is: whoever writes it down can't know whose text that was.</summary>
    public static FormatException Strange(string expected) => new($"no {expected}");
}
