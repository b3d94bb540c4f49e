using Velmora.Online;
using Velmora.Workshop;

namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks the stages with which every workshop begins: players must be able to build them, and to find them by a word.
/// </summary>
static class FirstStageRules
{
    public static IEnumerable<Fault> Check(MapFile map)
    {
        string text;
        try
        {
            text = StageText.Write(map);
        }
        catch (FormatException e)
        {
            return [new(map, e.Message)];
        }
        // Only what keeps to these can be built in the game, and so be compared.
        var faults = PlayersRules.Check(map).ToList();
        return faults.Count > 0 ? faults : Check(map, text);
    }

    static IEnumerable<Fault> Check(MapFile map, string text)
    {
        if (map.Name != $"workshop-{map.Title.ToLowerInvariant()}")
            yield return new(
                map,
                $"its number is \"{map.Title}\", so this is workshop-{map.Title.ToLowerInvariant()}."
            );
        if (Base36.Encode(Base36.Decode(map.Title)) != map.Title)
            yield return new(map, $"\"{map.Title}\" is no number: it has capitals and digits only.");
        if (StageText.Read(text) is not { } built || StageText.Write(built) != text || !IsSame(map, built))
            yield return new(map, "who builds it in the game gets something else.");

        foreach (var creature in map.Things.Where(thing => thing.Parameters.Has("path")))
        {
            var path = MapPath.Read(creature.Parameters.Text("path"));
            if (Placement.ValidSteps(map.Take(creature), creature.Cell, path) is var steps && steps < path.Length)
                yield return new(creature, map, $"after {steps} steps of its path it runs against something for ever.");
        }

        var level = Publication.GenerateStageData(map, userId: 0).contentLevel;
        var builder = Rival.All.FirstOrDefault(rival => rival.Name == map.Head.Text("builder"));
        if (builder is null)
            yield return new(map, $"nobody in rivals.txt is called \"{map.Head.Text("builder")}\".");
        else if (builder.World <= level)
            yield return new(map, $"{builder.Name} hasn't come so far yet: somebody of a later world builds it.");
    }

    static bool IsSame(MapFile map, MapFile built) =>
        map
            .Things.Select(thing => (thing.Template, thing.Cell))
            .SequenceEqual(built.Things.Select(thing => (thing.Template, thing.Cell)));
}
