using System.Security.Cryptography;
using System.Text;
using Velmora.Engine.Art;

namespace Velmora.Packer;

/// <summary>A row of <c>content/packages.txt</c>.</summary>
/// <param name="Scores">The beginning of the names of the package's scores.</param>
/// <param name="Published">
/// Fingerprint of the content that players have under this version; empty if nobody has any.
/// </param>
public sealed record PackageRow(int Line, string Name, int Version, string Scores, string Published)
{
    const string File = "packages.txt";

    public static IReadOnlyList<PackageRow> Read(string content) =>
        [
            .. from line in System.IO.File.ReadLines(Path.Combine(content, File)).Index()
            where line.Item.Trim() != "" && !line.Item.StartsWith("//")
            let words = line.Item.Split(' ', 2)
            let said = Parameters.Parse(words[1])
            select new PackageRow(
                line.Index + 1,
                words[0],
                said.Number("version"),
                said.Text("scores"),
                said.Text("published")
            ),
        ];

    /// <summary>Packs the package's world as it is now.</summary>
    public PackedWorld Pack(Book book, string content)
    {
        var (text, pages) = book.Pack(page => page == Name);
        var scores = Directory
            .GetFiles(Path.Combine(content, "scores"), $"{Scores}*.txt")
            .Order(StringComparer.Ordinal)
            .ToDictionary(file => Path.GetFileNameWithoutExtension(file), System.IO.File.ReadAllText);
        return new PackedWorld(this, text, pages, scores);
    }
}

/// <summary>The content of one world's package, ready to be signed.</summary>
public sealed record PackedWorld(
    PackageRow Row,
    string Text,
    IReadOnlyList<Pixels> Pages,
    IReadOnlyDictionary<string, string> Scores
)
{
    /// <summary>A fingerprint that changes whenever the text, a picture or a score of the world changes.</summary>
    public string Content { get; } = Fingerprint(Text, Pages, Scores);

    /// <summary>Why nobody may get this content; null if all is well.</summary>
    public string? Objection =>
        Row.Published == "" || Row.Published == Content
            ? null
            : $"packages.txt, row {Row.Line}: {Row.Name} has changed since players got version {Row.Version}. "
                + $"Write version={Row.Version + 1}, and take \"published\" away.";

    static string Fingerprint(string text, IEnumerable<Pixels> pages, IReadOnlyDictionary<string, string> scores)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(text));
        foreach (var page in pages)
            hash.AppendData(Encoding.UTF8.GetBytes(page.Fingerprint()));
        foreach (var (name, score) in scores)
            hash.AppendData(Encoding.UTF8.GetBytes($"{name}\n{score}"));
        return Convert.ToHexStringLower(hash.GetHashAndReset()[..8]);
    }

    /// <exception cref="FormatException">Players already have different content under this version.</exception>
    public void Save(string folder, ECDsa key)
    {
        if (Objection is { } objection)
            throw new FormatException(objection);
        var pages = Pages
            .AsParallel()
            .AsOrdered()
            .Select(page =>
            {
                using var packed = new MemoryStream();
                page.Write(packed);
                return packed.ToArray();
            });
        var file = Package.Write(Row.Name, Row.Version, Text, [.. pages], Scores, key);
        File.WriteAllBytes(Path.Combine(folder, Row.Name + Package.Ending), file);
    }
}
