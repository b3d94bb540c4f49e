using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Proves that every map can be played, before anybody plays it.</summary>
sealed class MapsCommand : ICommand
{
    public string Usage => "maps [NAME ...]   checks the maps in content/maps and prints a verdict for each";

    public int Run(string[] words)
    {
        var folder = ContentFolder.Of("maps");
        var templates = File.ReadLines(Path.Combine(folder, "templates.txt"))
            .Select(line => line.Split("//")[0].Trim())
            .Where(name => name != "")
            .ToList();

        var failed = false;
        foreach (var path in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            if (name is "legend" or "templates" || words.Length > 0 && !words.Contains(name))
                continue;
            var mistakes = Mistakes(path, templates);
            failed |= mistakes.Count > 0;
            Console.WriteLine(
                $"{name, -14}{(mistakes.Count == 0 ? "ok" : string.Join("\n" + new string(' ', 14), mistakes))}"
            );
        }
        return failed ? 1 : 0;
    }

    static IReadOnlyCollection<string> Mistakes(string path, IReadOnlyCollection<string> templates)
    {
        try
        {
            return [.. MapRules.Check(MapFile.Load(path, templates)).Select(fault => fault.ToString())];
        }
        catch (MapException exception)
        {
            return exception.Mistakes;
        }
    }
}
