namespace Velmora.Tools;

/// <summary>
/// Runs the command that the first word names. Each class that implements <see cref="ICommand"/> is found by itself.
/// </summary>
static class Program
{
    static int Main(string[] words)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var commands = typeof(Program)
            .Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(ICommand)))
            .Select(type => (ICommand)Activator.CreateInstance(type)!)
            .OrderBy(command => command.Usage, StringComparer.Ordinal)
            .ToList();

        if (words is [var name, .. var rest] && commands.Find(command => command.Name == name) is { } chosen)
            try
            {
                return chosen.Run(rest);
            }
            catch (Exception mistake) when (mistake.GetBaseException() is FormatException or IOException)
            {
                Console.Error.WriteLine(mistake.GetBaseException().Message);
                return 1;
            }

        foreach (var line in commands.SelectMany(command => command.Usage.Split('\n')))
            Console.Error.WriteLine(
                line.Split("   ", 2, StringSplitOptions.TrimEntries) is [var call, var use] ? $"{call, -34}{use}" : line
            );
        return 2;
    }
}
