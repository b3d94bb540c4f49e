/*
 * Compares a map's head, legend and drawing with each other and yields a Fault for each mismatch.
 * Check chains three independent checks, which run lazily as the caller enumerates them.
 */
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Does the drawing say what it means, and does the head agree with the file's name?</summary>
static class FileRules
{
    public static IEnumerable<Fault> Check(MapFile map) => Head(map).Concat(OwnLegend(map)).Concat(BigThings(map));

    static IEnumerable<Fault> Head(MapFile map)
    {
        // Practice and home maps are exempt from both the required lines and the name.
        if (map.IsPractice || map.IsHome)
            yield break;

        string[] needed =
            map.IsTreasureRoom ? ["name", "place", "in", "camera"]
            : map.IsRoom ? ["name", "place", "number", "out", "camera"]
            : ["name", "place", "world", "set", "number", "transition", "out"];
        foreach (var line in needed.Where(line => !map.Head.Has(line)))
            yield return new(map, $"the head lacks \"{line}\".");

        // World "Forest" with number 3 gives forest-03, or forest-hard-03 for a hard stage; a
        // treasure room has one fixed name without a number.
        var place = map.IsRoom ? "room" : map.World.ToLowerInvariant() + (map.IsHard ? "-hard" : "");
        var name = map.IsTreasureRoom ? "treasure-room" : $"{place}-{map.Number:00}";
        if (map.Name != name)
            yield return new(map, $"by its head this is {name}.");
    }

    static IEnumerable<Fault> OwnLegend(MapFile map) =>
        map
            .OwnLegend.Where(entry => !map.Plan.Any(row => row.Contains(entry.Key)))
            .Select(entry => new Fault(map, $"row {entry.Value} explains \"{entry.Key}\", which isn't drawn."));

    /// <summary>A big thing's other cells are drawn as "&amp;", and nothing else is.</summary>
    static IEnumerable<Fault> BigThings(MapFile map)
    {
        // A thing's own cell is left out, since "&" would be wrong there; a cell that two things
        // share counts once.
        var covered = new HashSet<(int, int)>();
        foreach (var thing in map.Things)
        {
            var (left, top, width, height) = thing.Area;
            for (var row = top; row < top + height; row++)
            for (var x = left; x < left + width; x++)
                if ((x, row) != (thing.X, thing.Row))
                    covered.Add((x, row));
        }
        // Remove tells whether the cell was covered and takes it out as well, so one pass finds
        // both a missing and a needless "&", and what is left in the set lies outside the drawing.
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            if (map.Plan[row][x] == '&' != covered.Remove((x, row)))
                yield return new(
                    map,
                    map.Plan[row][x] == '&'
                        ? "\"&\" belongs to a big thing, but none reaches this cell."
                        : "a big thing covers this cell: draw \"&\".",
                    x,
                    row
                );
        foreach (var (x, row) in covered)
            yield return new(map, $"a big thing reaches beyond the drawing, to {x},{row}.");
    }
}
