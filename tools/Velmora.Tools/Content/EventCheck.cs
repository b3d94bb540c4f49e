using System.Text.RegularExpressions;
using Velmora.Core;
using Velmora.Journal;

namespace Velmora.Tools.Content;

/// <summary>Compares the events that the code logs with those that <c>content/events.txt</c> lists.</summary>
static partial class EventCheck
{
    public static IEnumerable<string> Mistakes()
    {
        var neverLogged = JournalEvents.All.Select(entry => entry.Name).ToHashSet();
        var source = SourceLines.Folder;
        foreach (
            var file in Kinds.Floors.SelectMany(floor =>
                Directory.EnumerateFiles(
                    Path.Combine(source, floor.GetName().Name!),
                    "*.cs",
                    SearchOption.AllDirectories
                )
            )
        )
        {
            var code = File.ReadAllText(file);
            foreach (Match logged in LoggedEvents().Matches(code))
            {
                var row = code.AsSpan(0, logged.Index).Count('\n') + 1;
                var place = $"src/{Path.GetRelativePath(source, file).Replace('\\', '/')}, row {row}";
                var values = ValueNames()
                    .Matches(logged.Groups["values"].Value)
                    .Select(value => value.Groups["name"].Value);
                var name = logged.Groups["name"].Value;
                foreach (var mistake in Mistakes(name, [.. values]))
                    yield return $"{place}: {mistake}";
                neverLogged.ExceptWith(Announced(name).Select(entry => entry.Name));
            }
        }
        foreach (var name in neverLogged)
            yield return $"events.txt announces \"{name}\", which nothing tells.";
    }

    /// <param name="name">
    /// The event's name as it stands in the code, with braces around parts that only the running game knows.
    /// </param>
    internal static IEnumerable<string> Mistakes(string name, IReadOnlyList<string> values)
    {
        var known = Announced(name);
        if (known.Count == 0)
            yield return $"events.txt has no \"{name}\".{Likely.Name(name, JournalEvents.All.Select(entry => entry.Name))}";
        foreach (var entry in known)
        {
            foreach (var value in values.Except(entry.Values))
                yield return $"in events.txt nobody hears of {name}'s \"{value}\".{Likely.Name(value, entry.Values)}";
            foreach (var value in entry.Values.Except(values))
                yield return $"{name} lacks \"{value}\", which events.txt promises.";
        }
    }

    static List<JournalEvent> Announced(string name)
    {
        var pattern = $"^{string.Join(".*", Insertions().Split(name).Select(Regex.Escape))}$";
        return JournalEvents.All.Where(entry => Regex.IsMatch(entry.Name, pattern)).ToList();
    }

    [GeneratedRegex("""\b(LogEvent|SetUserProperty)\(\s*\$?"(?<name>[^"]+)"(?<values>[^;]*);""")]
    private static partial Regex LoggedEvents();

    [GeneratedRegex("""\(\s*"(?<name>\w+)",""")]
    private static partial Regex ValueNames();

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Insertions();
}
