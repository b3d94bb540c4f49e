using System.Reflection;
using Velmora.Engine;

namespace Velmora.Tools.Content;

/// <summary>Checks that every picture, sound, text and other content that the code names exists.</summary>
sealed class NameCheck(IReadOnlyDictionary<ContentKind, IReadOnlySet<string>> known)
{
    /// <returns>
    /// The number of names that were looked up, and a line for each unknown one: its place, the mistake, and a similar
    /// name that exists.
    /// </returns>
    public (int Count, IReadOnlyList<string> Mistakes) Check(params Assembly[] assemblies)
    {
        var count = 0;
        var mistakes = new List<string>();
        using var lines = new SourceLines();
        var used = new NameFlow(assemblies).Names().ToList();
        var created = used.Where(use => use.IsCreated).Select(use => (use.Kind, use.Name.Text)).ToHashSet();
        foreach (var (kind, isCreated, name) in used)
        {
            // An empty name means that no content is wanted.
            if (isCreated || name.Text == "" || !known.TryGetValue(kind, out var names))
                continue;
            count++;
            if (!names.Contains(name.Text) && !created.Contains((kind, name.Text)))
                mistakes.Add(
                    $"{lines.Of(name.Method, name.Offset)}: no {kind.ToString().ToLowerInvariant()} is called "
                        + $"\"{name.Text}\".{Likely.Name(name.Text, names)}"
                );
        }
        return (count, mistakes);
    }
}
