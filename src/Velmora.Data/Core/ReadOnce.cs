using System.Collections.Concurrent;

namespace Velmora.Core;

/// <summary>
/// Reads files beside the program once, for all games that run in it. Each game still hears of all mistakes in them.
/// </summary>
/// <param name="read">Reads the files, which may depend on a source, and reports mistakes.</param>
public sealed class ReadOnce<TSource, T>(Func<TSource, Action<string>, T> read)
    where TSource : notnull
{
    readonly ConcurrentDictionary<TSource, Lazy<(T All, List<string> Mistakes)>> known = new();

    public T Get(TSource source, Action<string> tell)
    {
        var (all, mistakes) = known
            .GetOrAdd(source, static (source, read) => new(() => Read(source, read)), read)
            .Value;
        mistakes.ForEach(tell);
        return all;
    }

    static (T All, List<string> Mistakes) Read(TSource source, Func<TSource, Action<string>, T> read)
    {
        var mistakes = new List<string>();
        return (read(source, mistakes.Add), mistakes);
    }
}
