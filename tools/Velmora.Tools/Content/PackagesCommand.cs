using Velmora.Packer;

namespace Velmora.Tools.Content;

/// <summary>
/// Records which content players have received, so that the build can refuse to change it without a new version.
/// </summary>
sealed class PackagesCommand : ICommand
{
    const string Publish = "publish";

    public string Usage =>
        "packages [publish]   shows which worlds have changed since players got them, or notes that they get these";

    public int Run(string[] words)
    {
        var art = ContentFolder.Of("art");
        var content = Path.GetDirectoryName(art)!;
        var table = Path.Combine(content, "packages.txt");
        var book = Book.Read(art);
        var lines = File.ReadAllLines(table);
        foreach (var row in PackageRow.Read(content))
        {
            var present = row.Pack(book, content).Content;
            var news =
                row.Published == "" ? "nobody has it yet"
                : row.Published == present ? "as players have it"
                : "has changed since players got it";
            Console.WriteLine($"{row.Name} {row.Version}: {news}");
            if (words.Contains(Publish) && row.Published == "")
                lines[row.Line - 1] += $" published={present}";
        }
        if (words.Contains(Publish))
            File.WriteAllLines(table, lines);
        return 0;
    }
}
