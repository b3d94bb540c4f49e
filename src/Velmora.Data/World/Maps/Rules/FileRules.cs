namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks that the head agrees with the file's name, and that every character of the map's own legend is drawn.
/// </summary>
public static class FileRules
{
    public static IEnumerable<Fault> Check(MapFile map) => Head(map).Concat(OwnLegend(map));

    static IEnumerable<Fault> Head(MapFile map)
    {
        if (map.IsPractice || map.IsHome)
            yield break;

        string[] needed =
            map.IsTreasureRoom ? ["name", "place", "in", "camera"]
            : map.IsRace ? ["name", "place", "world", "landscape", "camera"]
            : map.IsBuilt ? ["name", "place", "builder", "difficulty"]
            : map.IsRoom ? ["name", "place", "number", "out", "camera"]
            : map.IsDungeon ? ["name", "place", "pool", "in"]
            : ["name", "place", "world", "set", "number", "transition", "out"];
        foreach (var line in needed.Where(line => !map.Head.Has(line)))
            yield return new(map, $"the head lacks \"{line}\".");

        if (map.IsDungeon)
        {
            var begin = $"dungeon-{map.Head.Text("pool")}-{map.Head.Text("in").ToLowerInvariant()}";
            if (map.Name != begin && !map.Name.StartsWith($"{begin}-", StringComparison.Ordinal))
                yield return new(map, $"by its head this is {begin}.");
            yield break;
        }
        if (map.IsRace || map.IsBuilt)
            yield break;
        var place = map.IsRoom ? "room" : map.World.ToLowerInvariant() + (map.IsHard ? "-hard" : "");
        var name = map.IsTreasureRoom ? "treasure-room" : $"{place}-{map.Number:00}";
        if (map.Name != name)
            yield return new(map, $"by its head this is {name}.");
    }

    static IEnumerable<Fault> OwnLegend(MapFile map) =>
        map.Undrawn.Select(entry => new Fault(map, $"row {entry.Row} explains \"{entry.Letter}\", which isn't drawn."));
}
