namespace Velmora.Fonts;

/// <summary>
/// Makes the game's font files from the letters that people draw as text. Runs whenever the game is built.
/// </summary>
static class Program
{
    static int Main(string[] words)
    {
        if (words is not [var texts, var fonts])
        {
            Console.Error.WriteLine("Velmora.Fonts FOLDER-OF-LETTERS FOLDER-FOR-FONTS");
            return 2;
        }
        try
        {
            Directory.CreateDirectory(fonts);
            foreach (var font in PixelFont.ReadAll(file => File.ReadLines(Path.Combine(texts, $"{file}.txt"))))
                File.WriteAllBytes(Path.Combine(fonts, $"{font.Name}.ttf"), TrueType.From(font));
            return 0;
        }
        catch (FormatException mistake)
        {
            Console.Error.WriteLine(mistake.Message);
            return 1;
        }
    }
}
