using System.Reflection;
using Velmora.Engine;

namespace Velmora.Tools.Content;

/// <summary>Compares the names that the code uses with those that exist.</summary>
sealed class NameCheck(IReadOnlyDictionary<ContentKind, IReadOnlySet<string>> known)
{
    /// <summary>The number of names that were looked up.</summary>
    public int Count { get; private set; }

    /// <summary>Describes each unknown name: its file and line, the mistake, and a similar name that exists.</summary>
    public IEnumerable<string> Mistakes(params Assembly[] assemblies)
    {
        using var lines = new SourceLines();
        var used = new NameFlow(assemblies).Names().ToList();
        var made = used.Where(use => use.IsMade).Select(use => (use.Kind, use.Name.Text)).ToHashSet();
        foreach (var (kind, isMade, name) in used)
        {
            // An empty name means that no content is wanted.
            if (isMade || name.Text == "" || !known.TryGetValue(kind, out var names))
                continue;
            Count++;
            if (!names.Contains(name.Text) && !made.Contains((kind, name.Text)))
                yield return $"{lines.Of(name.Method, name.Offset)}: no {kind.ToString().ToLowerInvariant()} is called "
                    + $"\"{name.Text}\".{Likely.Name(name.Text, names)}";
        }
    }
}
