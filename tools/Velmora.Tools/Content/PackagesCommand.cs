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
        if (words.FirstOrDefault(word => word != Publish) is { } wrong)
            throw new FormatException($"packages can't \"{wrong}\".{Likely.Choice(wrong, [Publish])}");
        var publishes = words.Length > 0;
        var art = ContentFolder.Of("art");
        var content = Path.GetDirectoryName(art)!;
        var book = Book.Read(art);
        var worlds = PackageRow.Read(content).Select(row => row.Pack(book, content)).ToList();
        if (publishes)
            Note(worlds.Where(world => world.Row.Published == ""), Path.Combine(content, "packages.txt"));
        foreach (var world in worlds)
        {
            var news =
                world.Objection is not null ? "has changed since players got it"
                : publishes || world.Row.Published != "" ? "as players have it"
                : "nobody has it yet";
            Console.WriteLine($"{world.Row.Name} {world.Row.Version}: {news}");
        }
        if (!publishes)
            return 0;
        var objections = worlds.Select(world => world.Objection).OfType<string>().ToList();
        objections.ForEach(Console.Error.WriteLine);
        return objections.Count == 0 ? 0 : 1;
    }

    /// <summary>Writes into the table that players have these worlds now.</summary>
    static void Note(IEnumerable<PackedWorld> worlds, string table)
    {
        var lines = File.ReadAllLines(table);
        foreach (var world in worlds)
            lines[world.Row.Line - 1] += $" published={world.Content}";
        File.WriteAllLines(table, lines);
    }
}
