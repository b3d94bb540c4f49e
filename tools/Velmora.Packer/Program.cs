using System.Globalization;
using Velmora.Engine.Art;

namespace Velmora.Packer;

/// <summary>
/// Packs all pictures onto a few large sheets, and worlds that can be fetched into packages. Runs whenever the game is
/// built and its art or its scores have changed.
/// </summary>
static class Program
{
    static int Main(string[] words)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        if (words is not [var content, var packed])
        {
            Console.Error.WriteLine("Velmora.Packer FOLDER-OF-CONTENT FOLDER-FOR-WHAT-IS-PACKED");
            return 2;
        }
        try
        {
            Pack(content, packed);
            return 0;
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 1;
        }
    }

    static void Pack(string content, string packed)
    {
        var book = Book.Read(Path.Combine(content, "art"));
        var worlds = PackageRow.Read(content);
        Directory.CreateDirectory(packed);
        using var key = SigningKey.Open();
        File.WriteAllText(Path.Combine(packed, Package.KeyName), key.ExportSubjectPublicKeyInfoPem());
        foreach (var world in worlds)
            world.Pack(book, content).Save(packed, key);
        CopyOtherScores(Path.Combine(content, "scores"), Path.Combine(packed, "scores"), worlds);
        book.Save(packed, [.. worlds.Select(world => world.Name)]);
    }

    /// <summary>Copies the scores that belong to no package into the game's folder.</summary>
    static void CopyOtherScores(string from, string to, IReadOnlyList<PackageRow> worlds)
    {
        if (Directory.Exists(to))
            Directory.Delete(to, recursive: true);
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from, "*.txt"))
            if (!worlds.Any(world => Path.GetFileName(file).StartsWith(world.Scores, StringComparison.Ordinal)))
                File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }
}
