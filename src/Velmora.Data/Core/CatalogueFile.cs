namespace Velmora.Core;

/// <summary>
/// Reads the files of <c>content/catalogues</c>. A row with a mistake is left out and told: file, row, way out.
/// </summary>
/// <param name="known">All that a row may say.</param>
public sealed class CatalogueFile(string name, IReadOnlyCollection<string> known, Action<string> tell)
{
    /// <param name="content">The folder that holds the catalogues' own.</param>
    public static IEnumerable<string> LinesOf(string content, string name) =>
        File.ReadLines(Path.Combine(content, "catalogues", name + ".txt"));

    /// <summary>The names of all worlds, in the order in which they are travelled.</summary>
    public static IReadOnlyList<string> Worlds { get; } =
    [
        .. Written("worlds.txt")
            .Where(line => line.Trim() != "" && !line.StartsWith("//"))
            .Select(line => line.Split(' ')[0]),
    ];

    /// <summary>A list that is a part of this library, so that a server has it, too.</summary>
    internal static string[] Written(string name)
    {
        using var stream = typeof(CatalogueFile).Assembly.GetManifestResourceStream(name)!;
        return new StreamReader(stream).ReadToEnd().ReplaceLineEndings("\n").Split('\n');
    }

    /// <param name="make">Makes one thing of a row, by its number.</param>
    public List<T> Read<T>(IEnumerable<string> lines, Func<CatalogueRow, int, T> make)
    {
        var rows = new List<(int Index, CatalogueRow Row)>();
        var families = new List<string>();
        foreach (var (index, line) in lines.Index())
            if (line.Trim() != "" && !line.StartsWith("//"))
                Try(index, () => rows.Add((index, new CatalogueRow(line, known, families))));

        var all = new List<T>();
        var taken = new HashSet<int>();
        foreach (var (index, row) in rows)
            Try(
                index,
                () =>
                {
                    if (row.Numbers.FirstOrDefault(taken.Contains, -1) is var number and >= 0)
                        throw new FormatException(
                            $"number {number} is taken. Free are those from {rows.Max(one => one.Row.Numbers[^1]) + 1} on."
                        );
                    taken.UnionWith(row.Numbers);
                    all.AddRange([.. row.Numbers.Select(number => make(row, number))]);
                }
            );
        return all;

        void Try(int index, Action read)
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
