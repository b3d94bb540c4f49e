namespace Velmora.Core;

/// <summary>
/// Reads the files of <c>content/catalogues</c>. A row with a mistake is left out and reported with its file, its row
/// and a remedy.
/// </summary>
/// <param name="known">The words that a row may use.</param>
public sealed class CatalogueFile(string name, IReadOnlyCollection<string> known, Action<string> tell)
{
    /// <param name="content">The content folder, which holds the folder of the catalogues.</param>
    public static IEnumerable<string> LinesOf(string content, string name) =>
        File.ReadLines(Path.Combine(content, "catalogues", name + ".txt"));

    /// <summary>Whether a line tells of something, and is neither empty nor a note.</summary>
    internal static bool IsRow(string line) => line.Trim() != "" && !line.StartsWith("//", StringComparison.Ordinal);

    /// <param name="make">Creates one thing from a row and its number.</param>
    public List<T> Read<T>(IEnumerable<string> lines, Func<CatalogueRow, int, T> make)
    {
        var rows = new List<(int Index, CatalogueRow Row)>();
        var families = new List<string>();
        foreach (var (index, line) in lines.Index())
            if (IsRow(line))
                Report(index, () => rows.Add((index, new CatalogueRow(line, known, families))));

        var all = new List<T>();
        var taken = new HashSet<int>();
        foreach (var (index, row) in rows)
            Report(
                index,
                () =>
                {
                    if (row.Numbers.FirstOrDefault(taken.Contains, -1) is var number and >= 0)
                        throw new FormatException(
                            $"number {number} is taken. Free are those from {rows.Max(entry => entry.Row.Numbers[^1]) + 1} on."
                        );
                    taken.UnionWith(row.Numbers);
                    all.AddRange([.. row.Numbers.Select(number => make(row, number))]);
                }
            );
        return all;

        void Report(int index, Action read)
        {
            try
            {
                read();
            }
            catch (FormatException mistake)
            {
                tell($"catalogues/{name}, row {index + 1}: {mistake.Message}");
            }
        }
    }
}
