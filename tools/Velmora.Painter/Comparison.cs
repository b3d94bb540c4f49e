using System.IO;
using FilePath = System.IO.Path;

namespace Velmora.Painter;

/// <summary>Compares the painter's pictures with PNG files that were drawn elsewhere.</summary>
static class Comparison
{
    /// <summary>
    /// Compares each PNG file in a folder with the picture of the same name: "mole-peek.png" with mole/peek, "seed.png"
    /// with seed/seed or any other seed, and "coin.png" in a folder icons with icons/coin. Returns the program's exit
    /// code.
    /// </summary>
    /// <param name="sheets">The sheets to compare; all if none is named.</param>
    public static int Run(Album album, string folder, string[] sheets)
    {
        var files = Directory
            .EnumerateFiles(folder, "*.png", SearchOption.AllDirectories)
            .Order(StringComparer.Ordinal)
            .ToList();
        var compared = 0;
        var equal = 0;
        var alone = 0;
        foreach (var sheet in sheets.Length > 0 ? sheets : album.Sheets)
        foreach (var (name, picture) in album.Draw(sheet))
        {
            if (Twin(files, sheet, name) is not { } file)
            {
                alone++;
                continue;
            }
            var differing = Differing(picture, Picture.FromPng(file));
            compared++;
            if (differing == 0)
                equal++;
            else
                Console.WriteLine($"{sheet}/{name}: {differing} pixels");
        }
        Console.WriteLine($"{equal} of {compared} pictures are equal; {alone} have no such PNG");
        return equal == compared ? 0 : 1;
    }

    /// <summary>The file that shows the same picture, or null.</summary>
    static string? Twin(List<string> files, string sheet, string name)
    {
        string FolderOf(string file) => FilePath.GetFileName(FilePath.GetDirectoryName(FilePath.GetFullPath(file)))!;
        var named = files.Where(file => FilePath.GetFileNameWithoutExtension(file) == name).ToList();
        return files.Find(file => FilePath.GetFileNameWithoutExtension(file) == $"{sheet}-{name}")
            ?? named.Find(file => FolderOf(file) == sheet)
            ?? named.FirstOrDefault();
    }

    /// <summary>
    /// Counts the pixels that differ. Empty rims are ignored, since some pictures were cropped and others weren't.
    /// </summary>
    static int Differing(Picture ours, Picture theirs)
    {
        if ((ours.Width, ours.Height) != (theirs.Width, theirs.Height))
        {
            ours = ours.Trimmed();
            theirs = theirs.Trimmed();
        }
        var count = 0;
        for (var y = 0; y < Max(ours.Height, theirs.Height); y++)
        for (var x = 0; x < Max(ours.Width, theirs.Width); x++)
            if (At(ours, x, y) != At(theirs, x, y))
                count++;
        return count;
    }

    static Rgba At(Picture picture, int x, int y) =>
        x < picture.Width && y < picture.Height && picture[x, y].A > 0 ? picture[x, y] : Rgba.Clear;
}
