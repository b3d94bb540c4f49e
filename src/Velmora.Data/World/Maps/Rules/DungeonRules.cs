namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks the dungeon's rooms. Any room may follow any other whose sides fit. The player can't restart a room, and
/// hearts don't come back on the way.
/// </summary>
public static class DungeonRules
{
    const string Chest = "chest";
    const string End = "end";

    const int MostEnemies = 5;

    /// <summary>The most things that fly out of a chest. Each needs a free cell.</summary>
    const int CellsAroundChest = 12;

    /// <summary>The cells from the chest within which these things land.</summary>
    const int FlightCells = 2;
    const int FewestCellsToPortal = 3;

    /// <summary>
    /// The exit for each entrance: a hero who enters from the left leaves at the top, and one who enters from below
    /// leaves to the right. So no room comes twice in a run.
    /// </summary>
    static readonly Dictionary<string, string> exitOfEntrance = new() { ["Left"] = "Up", ["Down"] = "Right" };

    /// <summary>The first pool of rooms in which each enemy may live.</summary>
    static readonly Dictionary<string, int> firstPools = new()
    {
        ["E-SkeletonHead"] = 0,
        ["E-Bat"] = 0,
        ["E-Ghost"] = 1,
        ["E-SkeletonShooter"] = 2,
        ["E-Moth"] = 3,
    };

    public static bool IsQuiet(MapFile map) => map.Head.Text("pool") is Chest or End;

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain) =>
        CheckDoors(map)
            .Concat(CheckEnemies(map))
            .Concat(CheckThings(map))
            .Concat(IsQuiet(map) ? CheckChest(map, terrain) : []);

    static IEnumerable<Fault> CheckDoors(MapFile map)
    {
        var wayIn = map.Head.Text("in");
        var wayOut = map.Head.Text("out");
        var pool = map.Head.Text("pool");
        if (!exitOfEntrance.TryGetValue(wayIn, out var wanted))
            yield return new(map, $"a room of the dungeon is entered from the Left or from Down, not from {wayIn}.");
        else if (pool != End && wayOut != wanted && DoorOn(map) is { } door)
            yield return new(
                door,
                map,
                $"who comes in from the side \"{wayIn}\" leaves by \"{wanted}\", not \"{wayOut}\"."
            );
    }

    static MapThing? DoorOn(MapFile map) =>
        map.Things.FirstOrDefault(thing => thing.Code == TileCodes.DOOR && thing.Parameters.Text("order") == "Next");

    static IEnumerable<Fault> CheckEnemies(MapFile map)
    {
        var enemies = map.Things.Where(thing => thing.Code == TileCodes.ENEMY).ToList();
        if (IsQuiet(map))
        {
            foreach (var enemy in enemies)
                yield return new(enemy, map, "nobody lives where a chest stands.");
            yield break;
        }
        var pool = map.Head.Number("pool");
        foreach (var enemy in enemies)
            if (!firstPools.TryGetValue(enemy.Template, out var first))
                yield return new(enemy, map, $"{enemy.Template} doesn't live in the dungeon.");
            else if (pool < first)
                yield return new(enemy, map, $"{enemy.Template} lives in pool {first} and deeper, not in {pool}.");
        if (enemies.Count > MostEnemies)
            yield return new(map, $"{enemies.Count} creatures are too many for one room; {MostEnemies} are enough.");
    }

    static IEnumerable<Fault> CheckThings(MapFile map)
    {
        foreach (
            var thing in map.Things.Where(thing =>
                thing.Code
                    is TileCodes.SLIDING_STONE_PUZZLE
                        or TileCodes.BUTTON_UNLOCK_DOOR
                        or TileCodes.FLOOR_TRIGGER
                        or TileCodes.MINECART
                        or TileCodes.BOSS
                        or TileCodes.TRAP
            )
        )
            yield return new(thing, map, $"nobody can begin a room anew, so it has no {thing.Template}.");
        if (map.Things.Count(thing => thing.Template == "AB-LightPole") is var lamps and (< 2 or > 4))
            yield return new(map, $"two to four lamps light a room, not {lamps}.");
    }

    static IEnumerable<Fault> CheckChest(MapFile map, Terrain terrain)
    {
        if (map.Things.Where(thing => thing.Template == "TC-DungeonChest").ToList() is not [var chest])
        {
            yield return new(map, "this room has one chest.");
            yield break;
        }
        var free = 0;
        for (var row = chest.Row - FlightCells; row <= chest.Row + FlightCells; row++)
        for (var x = chest.X - FlightCells; x <= chest.X + FlightCells; x++)
            if (terrain.CanReach(x, row) && map.MarkAt(x, row) == MapMark.None && !map.ThingsAt(x, row).Any())
                free++;
        if (free < CellsAroundChest)
            yield return new(
                chest,
                map,
                $"what it holds needs {CellsAroundChest} free cells within two of it, not {free}."
            );

        var portals = map.Things.Where(thing => thing.Code == TileCodes.TOWN_PORTAL).ToList();
        if (portals.Count != (map.Head.Text("pool") == End ? 1 : 0))
            yield return new(map, "the portal home stands in the last room, and only there.");
        foreach (var portal in portals)
            if (Math.Max(Math.Abs(portal.X - chest.X), Math.Abs(portal.Row - chest.Row)) < FewestCellsToPortal)
                yield return new(portal, map, $"leave {FewestCellsToPortal} cells between the chest and the portal.");
    }

    /// <summary>Checks that each pool has rooms for both entrances.</summary>
    public static IEnumerable<Fault> CheckPools(IReadOnlyList<MapFile> maps)
    {
        var rooms = maps.Where(map => map.IsDungeon).ToList();
        foreach (var pool in rooms.GroupBy(room => room.Head.Text("pool")))
        foreach (var entrance in exitOfEntrance.Keys)
            if (!pool.Any(room => room.Head.Text("in") == entrance))
                yield return new(pool.First(), $"pool {pool.Key} has no room that is entered from \"{entrance}\".");
    }
}
