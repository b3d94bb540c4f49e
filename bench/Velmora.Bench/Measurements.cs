namespace Velmora.Bench;

/// <summary>Finds all measurements, and runs those that are wanted.</summary>
static class Measurements
{
    static readonly List<Type> all =
    [
        .. typeof(IMeasurement)
            .Assembly.GetTypes()
            .Where(static type => type.IsClass && type.IsAssignableTo(typeof(IMeasurement)))
            .OrderBy(static type => type.Name, StringComparer.Ordinal),
    ];

    /// <param name="words">Parts of the wanted measurements' names; without any, all run.</param>
    /// <returns>The number of measurements that failed.</returns>
    public static int Run(string[] words)
    {
        if (words.FirstOrDefault(static word => !all.Exists(type => IsMeant(type, word))) is { } wrong)
        {
            var likely = Likely.Name(wrong, all.Select(static type => type.Name));
            Console.Error.WriteLine($"No measurement is called \"{wrong}\".{likely}");
            return 1;
        }
        var wanted = all.Where(type => words.Length == 0 || words.Any(word => IsMeant(type, word)));
        if (!Machine.IsShared)
            return wanted.Count(static type => !Attempt.Passes(type));
        var isQuick = wanted.ToLookup(static type => ((IMeasurement)Activator.CreateInstance(type)!).IsQuick);
        return isQuick[true].Count(static type => !Attempt.Passes(type)) + Moment.Start([.. isQuick[false]]);
    }

    static bool IsMeant(Type type, string word) => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase);
}
