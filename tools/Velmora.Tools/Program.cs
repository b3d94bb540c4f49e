namespace Velmora.Tools;

/// <summary>
/// Runs the command that the first word names. Each class that implements <see cref="ICommand"/> is found by itself.
/// </summary>
static class Program
{
    /// <summary>The width of the column with the calls, in letters.</summary>
    const int CallWidth = 34;

    static int Main(string[] words)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var commands = typeof(Program)
            .Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(ICommand)))
            .Select(type => (ICommand)Activator.CreateInstance(type)!)
            .OrderBy(command => command.Usage, StringComparer.Ordinal)
            .ToList();

        var chosen = words.Length > 0 ? commands.Find(command => command.Name == words[0]) : null;
        if (chosen is not null && !words.Contains("--help"))
            try
            {
                return chosen.Run(words[1..]);
            }
            catch (Exception mistake) when (mistake.GetBaseException() is FormatException or IOException)
            {
                Console.Error.WriteLine(mistake.GetBaseException().Message);
                return 1;
            }

        var explained = chosen is null ? commands : [chosen];
        foreach (var line in explained.SelectMany(static command => command.Usage.Split('\n')))
            Console.Error.WriteLine(InColumns(line));
        return 2;
    }

    /// <summary>Puts all explanations below each other. A long call has a line of its own above them.</summary>
    static string InColumns(string usage)
    {
        var explanation = new string(' ', CallWidth);
        return usage.Split("   ", 2, StringSplitOptions.TrimEntries) switch
        {
            [var call, var use] when call.Length < CallWidth => call.PadRight(CallWidth) + use,
            [var call, var use] => $"{call}\n{explanation}{use}",
            _ => explanation + usage,
        };
    }
}
