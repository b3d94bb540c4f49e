using System.IO;
using FilePath = System.IO.Path;

namespace Velmora.Painter;

/// <summary>Draws the game's pictures. docs/art.md tells how.</summary>
static class Program
{
    const string Help = """
        paint [sheet…]     draws all sheets, or those named, into content/art
        compare FOLDER     counts the pixels in which our pictures differ from PNGs of the same names
        palette            counts the pixels whose colour the palette hasn't got
        index              shows all pictures with their names: artifacts/art.png
        """;

    static int Main(string[] words)
    {
        var album = Album.OfAllSubjects();
        switch (words)
        {
            case ["paint", .. var sheets]:
                return Paint(album, sheets);
            case ["compare", var folder]:
                return Comparison.Run(album, folder);
            case ["palette"]:
                return CheckPalette(album);
            case ["index"]:
                var path = FilePath.Combine(Root(), "artifacts", "art.png");
                Directory.CreateDirectory(FilePath.GetDirectoryName(path)!);
                File.WriteAllBytes(path, Index.Of(album).ToPng());
                Console.WriteLine(path);
                return 0;
            default:
                Console.WriteLine(Help);
                return words is ["help"] ? 0 : 1;
        }
    }

    static int Paint(Album album, string[] sheets)
    {
        var all = album.Sheets.ToList();
        foreach (var unknown in sheets.Except(all))
        {
            Console.Error.WriteLine($"No sheet is called {unknown}. There are: {string.Join(", ", all)}");
            return 1;
        }
        foreach (var sheet in sheets.Length > 0 ? sheets : [.. all])
        {
            new Sheet(album.Draw(sheet)).Save(FilePath.Combine(Root(), "content", "art"), sheet);
            Console.WriteLine(sheet);
        }
        return 0;
    }

    static int CheckPalette(Album album)
    {
        var strangers = 0;
        foreach (var sheet in album.Sheets)
        foreach (var (name, picture) in album.Draw(sheet))
        {
            var count = 0;
            for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (picture[x, y].A > 0 && ToneOf(picture[x, y]) is null)
                    count++;
            if (count > 0)
                Console.WriteLine($"{sheet}/{name}: {count} pixels");
            strangers += count;
        }
        Console.WriteLine($"{strangers} pixels outside the palette");
        return strangers == 0 ? 0 : 1;
    }

    /// <summary>The project's folder, wherever in it the painter was started.</summary>
    static string Root()
    {
        var folder = new DirectoryInfo(Directory.GetCurrentDirectory());
        while (folder is not null && !File.Exists(FilePath.Combine(folder.FullName, "Velmora.slnx")))
            folder = folder.Parent;
        return folder?.FullName
            ?? throw new DirectoryNotFoundException("Start the painter inside the project's folder.");
    }
}
