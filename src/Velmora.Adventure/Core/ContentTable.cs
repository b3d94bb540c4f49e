namespace Velmora.Core;

/// <summary>One row of a table, with its line number in the file and the words after its name.</summary>
public sealed record ContentRow(int Row, string Name, Parameters Words);

/// <summary>
/// A table that people write in the folder <c>content</c>. Each row is a name followed by words. Lines that begin with
/// // are comments.
/// </summary>
public sealed class ContentTable(string file, IReadOnlyDictionary<string, ContentKind?> words)
{
    public string File => file;

    /// <summary>
    /// All words that a row may contain. If the value of a word names other content, the dictionary tells its kind.
    /// </summary>
    public IReadOnlyDictionary<string, ContentKind?> Words => words;

    public IEnumerable<ContentRow> Rows() =>
        from line in System.IO.File.ReadLines(Path.Combine(AppContext.BaseDirectory, "content", file)).Index()
        let text = line.Item.Trim()
        where text != "" && !text.StartsWith("//")
        let parts = text.Split(' ', 2)
        select new ContentRow(line.Index + 1, parts[0], Parameters.Parse(parts.ElementAtOrDefault(1) ?? ""));

    /// <param name="make">Creates one thing from its index in the table and its row.</param>
    /// <exception cref="FormatException">
    /// A row contains a mistake. The message names the file, the row, the mistake and what to write instead.
    /// </exception>
    public T[] Read<T>(Func<int, ContentRow, T> make)
    {
        return [.. Rows().Select(Make)];

        T Make(ContentRow row, int index)
        {
            try
            {
                RefuseUnknownWords(row);
                return make(index, row);
            }
            catch (FormatException mistake)
            {
                throw new FormatException($"{file}, row {row.Row}: {mistake.Message}", mistake);
            }
        }
    }

    void RefuseUnknownWords(ContentRow row)
    {
        if (row.Words.Names.FirstOrDefault(word => !words.ContainsKey(word)) is { } wrong)
            throw new FormatException($"nobody knows the word \"{wrong}\".{Likely.Name(wrong, words.Keys)}");
    }
}
