using Velmora.Core;
using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tools.Content;

/// <summary>
/// Checks that each row in the table of worlds has the pictures, the tunes and the name that a world needs, and room in
/// saves.
/// </summary>
static class WorldCheck
{
    /// <param name="rows">All rows of the table of worlds.</param>
    /// <param name="known">The names of all content, by kind.</param>
    public static IEnumerable<string> Mistakes(
        IEnumerable<ContentRow> rows,
        IReadOnlyDictionary<ContentKind, IReadOnlySet<string>> known
    )
    {
        foreach (var (id, row) in rows.Index())
        {
            var place = $"{Worlds.Table.File}, row {row.Row}";
            if (id >= UserInfo.WorldCount)
                yield return $"{place}: saves have room for {UserInfo.WorldCount} worlds: raise UserInfo.WorldCount.";
            foreach (var (kind, name) in Needed(id, row))
                if (!known[kind].Contains(name))
                    yield return $"{place}: {row.Name} needs the {kind.ToString().ToLowerInvariant()} \"{name}\"."
                        + Likely.Name(name, known[kind]);
        }
    }

    static IEnumerable<(ContentKind Kind, string Name)> Needed(int id, ContentRow row)
    {
        var name = row.Name.ToLowerInvariant();
        yield return (ContentKind.Text, $"WorldName{id}");
        yield return (ContentKind.Picture, $"world_pictures/{name}");
        yield return (ContentKind.Picture, $"world_pictures/{name}-hard");
        foreach (var tune in new[] { "level_intro", "level_loop_FROM_town", "boss_intro", "boss_loop" })
            yield return (ContentKind.Music, $"world_{name}_{tune}");
        for (var loop = 0; loop < row.Words.Number("loops"); loop++)
            yield return (ContentKind.Music, $"world_{name}_level_loop_RANDOM_{loop}");
    }
}
