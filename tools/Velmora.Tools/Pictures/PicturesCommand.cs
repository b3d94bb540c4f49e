using Velmora.Engine;
using Velmora.Engine.Text;
using Velmora.Start;
using Velmora.Tools.Sheets;

namespace Velmora.Tools.Pictures;

/// <summary>Shows screens and places beside each other on sheets, to judge whether they share one style.</summary>
sealed class PicturesCommand : ICommand
{
    /// <summary>The largest width and height of a sheet in pixels, so that a large monitor shows all of it.</summary>
    const int SheetWidth = 3880;
    const int SheetHeight = 2200;

    public string Usage =>
        """
            pictures [NAMES] [--size 1280x720,…] [--language German,…] [WORDS FOR ./play]   shows all screens, or what is named, on sheets: artifacts/pictures
            names are those of screens and maps, such as ScreenShop, town, forest-04; "places" are all maps
            """;

    public int Run(string[] words)
    {
        var names = words.TakeWhile(word => !word.StartsWith("--")).ToList();
        var rest = words.Skip(names.Count).ToList();
        var sizes = TakeOption(rest, "--size", WindowSize.Parse) ?? [.. WindowSize.Usual];
        var languages = TakeOption(rest, "--language", FindLanguage) ?? [Language.Default];
        var subjects = names.Count == 0 ? [.. Subject.All] : names.SelectMany(Subject.Named).ToList();
        var folder = EmptyFolder();
        foreach (var language in languages)
        foreach (var size in sizes)
        {
            var figures = subjects
                .AsParallel()
                .AsOrdered()
                .SelectMany(subject => Visit(subject, size, language, rest))
                .ToList();
            Lay(figures, size, language, folder);
        }
        return 0;
    }

    /// <summary>The folder for the sheets, without those of the last time.</summary>
    static string EmptyFolder()
    {
        var folder = Path.GetFullPath(Path.Combine(ContentFolder.Of("art"), "../../artifacts/pictures"));
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive: true);
        Directory.CreateDirectory(folder);
        return folder;
    }

    /// <summary>Lays the pictures side by side on as many sheets as they need.</summary>
    static void Lay(List<Figure> figures, WindowSize size, Language language, string folder)
    {
        var across = Math.Max(1, SheetWidth / (size.Width + Board.Gap));
        var down = Math.Max(1, SheetHeight / (size.Height + Board.NameRoom));
        foreach (var (number, sheet) in figures.Chunk(across * down).Index())
        {
            using var game = GameScene.Create(new Outside());
            var board = new Board(game, Board.WidthFor(Math.Min(across, sheet.Length), size.Width), zoom: 1);
            board.Add($"{size}, {language.Name}", sheet);
            var file = Path.Combine(folder, $"{size}-{language.Name}-{number + 1}.png");
            board.Draw().Save(file);
            Console.WriteLine(file);
        }
    }

    static List<Figure> Visit(Subject subject, WindowSize size, Language language, IEnumerable<string> words)
    {
        using var photographer = new Photographer(subject, size);
        photographer.Visit(language, words);
        return
        [
            .. photographer
                .Pages()
                .Select(page => new Figure(page == 1 ? subject.Name : $"{subject.Name} {page}", photographer.Shoot())),
        ];
    }

    /// <summary>Takes an option with its values out of the words; null if the option isn't there.</summary>
    static List<T>? TakeOption<T>(List<string> words, string option, Func<string, T> parse)
    {
        if (words.IndexOf(option) is not (>= 0 and var at))
            return null;
        var values = words.ElementAtOrDefault(at + 1) ?? "";
        words.RemoveRange(at, Math.Min(2, words.Count - at));
        return [.. values.Split(',').Select(parse)];
    }

    static Language FindLanguage(string name) =>
        Language.Find(name)
        ?? throw new FormatException(
            $"The game doesn't speak \"{name}\".{Likely.Name(name, Language.All.Select(language => language.Name))}"
        );
}
