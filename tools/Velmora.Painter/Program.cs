using System.IO;
using Velmora.Words;
using FilePath = System.IO.Path;

namespace Velmora.Painter;

/// <summary>Draws the game's pictures. docs/art.md tells how.</summary>
static class Program
{
    const string Help = """
        paint [sheet…]     draws all sheets, or those named, into content/art; what people have painted stays
        compare FOLDER [sheet…]
                           counts the pixels in which our pictures differ from PNGs of the same names
        check              tells whether content/art is as we draw it, in the palette's colours only
        index [sheet…]     shows all pictures with their names, or those of the sheets named: artifacts/art.png
        """;

    static int Main(string[] words)
    {
        var album = Album.OfAllSubjects();
        switch (words)
        {
            case ["paint", .. var sheets]:
                return Knows(album, sheets) ? Paint(album, sheets) : 1;
            case ["compare", var folder, .. var sheets]:
                return Knows(album, sheets) ? Comparison.Run(album, folder, sheets) : 1;
            case ["check"]:
                return Check(album);
            case ["index", .. var sheets]:
                return Knows(album, sheets) ? SaveIndex(album, sheets) : 1;
            default:
                Console.WriteLine(Help);
                return words is ["help"] ? 0 : 1;
        }
    }

    /// <summary>Whether there are all these sheets. If not, it says so and names a likely one.</summary>
    static bool Knows(Album album, string[] sheets)
    {
        var all = album.Sheets.ToList();
        if (sheets.Except(all).FirstOrDefault() is not { } unknown)
            return true;
        Console.Error.WriteLine($"No sheet is called {unknown}.{Likely.Name(unknown, all)} \"index\" shows all.");
        return false;
    }

    static int Paint(Album album, string[] sheets)
    {
        foreach (var sheet in sheets.Length > 0 ? sheets : [.. album.Sheets])
            if (Sheet.PainterOf(ArtFolder, sheet) is { } painter)
                Console.WriteLine($"{sheet} stays as it is: painted by {painter}");
            else
            {
                new Sheet(album.Draw(sheet)).Save(ArtFolder, sheet);
                Console.WriteLine(sheet);
            }
        return 0;
    }

    static int Check(Album album)
    {
        var mistakes = 0;
        foreach (var sheet in album.Sheets.Where(sheet => Sheet.PainterOf(ArtFolder, sheet) is null))
        {
            var pictures = album.Draw(sheet);
            if (!new Sheet(pictures).IsSaved(ArtFolder, sheet))
            {
                Console.WriteLine(
                    $"""
                    {sheet}: content/art has another sheet than we draw.
                      Changed by hand? It is yours: write "painted by" and your name into {sheet}.txt, and nobody draws over it.
                      Changed in the painter? Draw it again: paint {sheet}
                    """
                );
                mistakes++;
            }
            foreach (var (name, picture) in pictures)
            {
                var strangers = picture.Pixels.Count(pixel => pixel.A > 0 && ToneOf(pixel) is null);
                if (strangers == 0)
                    continue;
                Console.WriteLine($"{sheet}/{name}: {strangers} pixels have colours that the palette hasn't got");
                mistakes++;
            }
        }
        return mistakes == 0 ? 0 : 1;
    }

    static int SaveIndex(Album album, string[] sheets)
    {
        var path = FilePath.Combine(Root(), "artifacts", "art.png");
        Directory.CreateDirectory(FilePath.GetDirectoryName(path)!);
        File.WriteAllBytes(path, Index.Of(album, sheets).ToPng());
        Console.WriteLine(path);
        return 0;
    }

    static string ArtFolder => FilePath.Combine(Root(), "content", "art");

    /// <summary>The project's folder. The painter may be started in any folder below it.</summary>
    static string Root()
    {
        var folder = new DirectoryInfo(Directory.GetCurrentDirectory());
        while (folder is not null && !File.Exists(FilePath.Combine(folder.FullName, "Velmora.slnx")))
            folder = folder.Parent;
        return folder?.FullName
            ?? throw new DirectoryNotFoundException("Start the painter inside the project's folder.");
    }
}
