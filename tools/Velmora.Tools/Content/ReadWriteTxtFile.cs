using Velmora.Prizes;

namespace Velmora.Tools.Content;

/// <summary>
/// Converts rewards from the spreadsheet in which their chances are balanced to rows for the tables in content/rewards.
/// Tabs separate the spreadsheet's columns: kind, a note, name, category, number and probability.
/// </summary>
sealed class ReadWriteTxtFile : ICommand
{
    const string In = "fileIN.txt";
    const string Out = "fileOUT.txt";

    public string Usage => $"rewards FOLDER   makes rewards of a table: {In} there becomes {Out}";

    public int Run(string[] words)
    {
        if (words is not [var folder])
            throw new FormatException("rewards needs a folder.");
        if (!File.Exists(Path.Combine(folder, In)))
            CreateFile(folder);
        else
            SaveOutput(folder);
        return 0;
    }

    static void CreateFile(string folder)
    {
        File.WriteAllText(Path.Combine(folder, In), "#Default File\n");
        Console.WriteLine($"INPUT FILE CREATED: {folder}");
        Console.WriteLine($"Paste the spreadsheet's rows into {In} there, and call this again.");
    }

    static void SaveOutput(string folder)
    {
        var output = string.Join(
            '\n',
            File.ReadLines(Path.Combine(folder, In)).Select((line, row) => Reward(line, row + 1))
        );
        File.WriteAllText(Path.Combine(folder, Out), output);
        Console.WriteLine($"SAVE OUTPUT FILE: {folder}\n\n{output}");
    }

    /// <summary>
    /// Converts a row of the spreadsheet to a row of the table, such as "decoration=Seat:41 chance=6  // Reading
    /// chair". A row that begins with # is a remark.
    /// </summary>
    static string Reward(string line, int row)
    {
        // An empty row of a spreadsheet arrives as tabs.
        if (string.IsNullOrWhiteSpace(line))
            return "";
        if (line.StartsWith('#'))
            return $"// {line[1..]}";
        if (line.Split('\t') is not [var kind, _, var name, var category, var id, var probability, ..])
            throw new FormatException($"{In}, row {row}: six columns with tabs between them are needed.");
        var what = kind switch
        {
            "CLOTHES" or "RIDES" => $"{category.ToLowerInvariant()}={id}",
            "DECORATIONS" => $"decoration={category}:{id}",
            _ => throw new FormatException($"{In}, row {row}: \"{kind}\" is none of CLOTHES, RIDES, DECORATIONS."),
        };
        return Prize.In(Parameters.Parse(what)).Any()
            ? $"{what} chance={probability.Replace("%", "")}  // {name}"
            : throw new FormatException($"{In}, row {row}: {kind} have no category \"{category}\".");
    }
}
