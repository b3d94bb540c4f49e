namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks what stages must have in common with their neighbours, and what the game expects of single stages.
/// </summary>
public static class CampaignRules
{
    /// <summary>The fewest and the most stages between two rooms.</summary>
    const int ShortestRun = 2;
    const int LongestRun = 3;

    /// <summary>The columns in which the two scenes of the game's opening begin.</summary>
    const int FirstSceneColumn = 7;
    const int SecondSceneColumn = 14;

    /// <summary>The column that the slimes of the opening never reach.</summary>
    const int PortalColumn = 15;

    /// <summary>The rules that the scenes and lessons of single stages need.</summary>
    static readonly (string Map, string Rule, Func<MapFile, bool> IsKept)[] fixedPlaces =
    [
        ("forest-00", "the first stage teaches with three slimes beyond column 14.", Enemies(3, beyond: 14)),
        (
            "forest-00",
            "nobody can be hurt here: no room has been reached to wake up in.",
            map => Enemies(map).All(IsHarmless)
        ),
        (
            "forest-01",
            "enemies come only out of the portal, and there are no stones.",
            map => !Enemies(map).Any() && !Stones(map).Any()
        ),
        (
            "forest-01",
            "the opening's slimes come out of the red portal: draw it.",
            map => Opening.PortalOf(map) is not null
        ),
        ("forest-01", "the portal's slimes need free ways that stay beyond column 15.", ScenePathsAreFree),
        ("forest-01", "the dead tree is struck from its right: keep that cell free.", TreeIsReachable),
        ("forest-01", "the opening's scenes begin in columns 7 and 14: the hero has to cross both.", CrossesTheScenes),
        ("forest-02", "nobody can be hurt here: no room has been reached to wake up in.", map => !Enemies(map).Any()),
        ("forest-03", "a room stands before this stage.", BeginsRun),
        ("forest-04", "this stage explains the restart button, so it holds stones.", map => Stones(map).Any()),
        ("forest-05", "a room stands before this stage.", BeginsRun),
        (
            "forest-05",
            "the first daily quests ask for moles.",
            map => Enemies(map).Any(foe => foe.Template == "E-Mole")
        ),
        (
            "forest-06",
            "the first daily quests ask for seed shooters.",
            map => Enemies(map).Any(foe => foe.Template == "E-SeedShooter")
        ),
        ("forest-07", "a room stands before this stage.", BeginsRun),
    ];

    public static IEnumerable<Fault> Check(IReadOnlyList<MapFile> maps)
    {
        foreach (var fault in DungeonRules.CheckPools(maps))
            yield return fault;
        var stages = maps.Where(map =>
                !map.IsRoom
                && !map.IsDungeon
                && !map.IsPractice
                && !map.IsHome
                && !map.IsRace
                && !map.IsBuilt
                && !map.IsMinigame
            )
            .ToLookup(map => (map.World, map.IsHard));
        foreach (var world in stages)
        foreach (var stage in world)
        {
            if (world.FirstOrDefault(other => other.Number == stage.Number + 1) is { } next)
                foreach (var fault in Neighbours(stage, next))
                    yield return fault;
            if (
                stage.Head.Text("transition") == MapTransition.PreviousIsRoom
                && RunLength(world, stage) is < ShortestRun or > LongestRun
            )
                yield return new(stage, $"the run that begins here has to end after two or {LongestRun} stages.");
        }
        foreach (var (name, rule, isKept) in fixedPlaces)
            if (maps.FirstOrDefault(map => map.Name == name) is { } map && !isKept(map))
                yield return new(map, rule);
    }

    static IEnumerable<Fault> Neighbours(MapFile stage, MapFile next)
    {
        var wayOn = stage.Head.Text("out");
        var wayBack = next.Head.Text("in");
        var throughRoom = stage.Head.Text("transition") == MapTransition.NextIsRoom;
        if (!throughRoom && Terrain.Opposite(wayOn) != wayBack)
            yield return new(stage, $"its way on leads {wayOn}, but {next.Name} is entered from {wayBack}.");
        if (
            throughRoom
            != next.Head.Text("transition") is MapTransition.PreviousIsRoom or MapTransition.NextIsTreasureRoom
        )
            yield return new(stage, $"it and {next.Name} don't agree whether a room lies between them.");
    }

    static int RunLength(IEnumerable<MapFile> world, MapFile first)
    {
        for (var length = 1; ; length++)
        {
            var stage = world.FirstOrDefault(stage => stage.Number == first.Number + length - 1);
            if (stage is null)
                return ShortestRun; // The run's end isn't drawn yet.
            if (stage.Head.Text("transition") == MapTransition.NextIsRoom)
                return length;
        }
    }

    static bool BeginsRun(MapFile map) => map.Head.Text("transition") == MapTransition.PreviousIsRoom;

    static IEnumerable<MapThing> Enemies(MapFile map) => map.Things.Where(thing => thing.Code == TileCodes.ENEMY);

    static IEnumerable<MapThing> Stones(MapFile map) => map.Things.Where(thing => thing.IsStone);

    static Func<MapFile, bool> Enemies(int count, int beyond) =>
        map => Enemies(map).Count() == count && Enemies(map).All(foe => foe.X > beyond);

    /// <summary>Whether an enemy never meets anybody, because it is a blue slime that only hops on the spot.</summary>
    static bool IsHarmless(MapThing foe) =>
        foe.Template == "E-BlueSlime" && foe.Parameters.Text("path").TrimStart('N').All(char.IsDigit);

    static bool ScenePathsAreFree(MapFile map)
    {
        var terrain = new Terrain(map);
        foreach (var slime in Opening.ThingsOf(map))
        {
            var path = slime.Parameters.Text("path");
            if (path.Length < 2 || Terrain.Sides.All(side => side.Letter != path[0]))
                return false;
            var side = Terrain.Sides.First(side => side.Letter == path[0]);
            for (var steps = path[1] - '0'; steps >= 0; steps--)
            {
                var x = slime.X + side.X * steps;
                var row = slime.Row + side.Row * steps;
                if (x <= PortalColumn || !terrain.IsOpen(x, row))
                    return false;
            }
        }
        return true;
    }

    static bool TreeIsReachable(MapFile map) =>
        map.Things.FirstOrDefault(thing => thing.Template == "AB-DeadTree") is { } tree
        && new Terrain(map).StepsTo(tree.X + 1, tree.Row) > 0;

    static bool CrossesTheScenes(MapFile map) =>
        map.Start?.x < FirstSceneColumn
        && map.Things.Any(thing => thing.Code == TileCodes.DOOR && thing.X > SecondSceneColumn);
}
