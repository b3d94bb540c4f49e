namespace Velmora.Core;

/// <summary>One row, with its number in the file.</summary>
public sealed record ContentRow(int Row, string Name, Parameters Words);

/// <summary>
/// A table that people write in <c>content</c>: a row is a name and its words. Lines that begin with // explain them.
/// </summary>
/// <param name="words">All that a row may say. Where a word names something that people have made, it tells of which kind.</param>
public sealed class ContentTable(string file, IReadOnlyDictionary<string, ContentKind?> words)
{
    public string File => file;

    /// <inheritdoc cref="ContentTable"/>
    public IReadOnlyDictionary<string, ContentKind?> Words => words;

    public IEnumerable<ContentRow> Rows() =>
        from line in System.IO.File.ReadLines(Path.Combine(AppContext.BaseDirectory, "content", file)).Index()
        where line.Item.Trim() != "" && !line.Item.StartsWith("//")
        let parts = line.Item.Trim().Split(' ', 2)
        select new ContentRow(line.Index + 1, parts[0], Parameters.Parse(parts.ElementAtOrDefault(1) ?? ""));

    /// <param name="make">Makes one thing of a row. It gets the number of those before it, too.</param>
    /// <exception cref="FormatException">File, row, mistake and way out.</exception>
    public T[] Read<T>(Func<int, ContentRow, T> make) => [.. Rows().Select((row, id) => Make(row, id, make))];

    T Make<T>(ContentRow row, int id, Func<int, ContentRow, T> make)
    {
        try
        {
            return row.Words.Names.FirstOrDefault(word => !words.ContainsKey(word)) is { } wrong
                ? throw new FormatException($"nobody knows the word \"{wrong}\".{Likely.Name(wrong, words.Keys)}")
                : make(id, row);
        }
        catch (FormatException mistake)
        {
            throw new FormatException($"{file}, row {row.Row}: {mistake.Message}");
        }
    }
}
