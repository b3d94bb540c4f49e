using Velmora.Characters;
using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Prizes;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Runs;

/// <summary>
/// Draws runs through the dungeon as the game itself does, and finds those that can't be finished. Each start of the
/// game draws several runs at random depths, for players who have unlocked and own more or less.
/// </summary>
sealed class DrawnRuns : IDisposable
{
    public const int RunsPerStart = 10;

    readonly Dictionary<string, StageTemplate> rooms;
    readonly Dictionary<StageTemplate, (Direction Entrance, Direction Exit)> ways;

    /// <summary>The rooms whose maps break a rule, each with its first fault.</summary>
    readonly Dictionary<StageTemplate, string> faults = [];

    /// <summary>The running game, which is needed to look up the rewards' pictures.</summary>
    readonly Game game = GameScene.Create(new Outside());

    /// <summary>The rewards whose prizes all have a picture.</summary>
    readonly HashSet<Reward> drawnRewards;

    public DrawnRuns(IEnumerable<MapFile> maps)
    {
        rooms = maps.ToDictionary(map => map.Name, map => new StageTemplate(map.Name, new(map)));
        ways = rooms.Values.ToDictionary(room => room, WayThrough);
        foreach (var room in rooms.Values)
            if (MapRules.Check(room.Map, new Terrain(room.Map)).FirstOrDefault() is { } fault)
                faults[room] = fault.ToString();
        drawnRewards = [.. DungeonContent.tables.SelectMany(static chest => chest).Where(HasPicture)];
    }

    static (Direction Entrance, Direction Exit) WayThrough(StageTemplate room) =>
        (room.GetStartDirection(), room.GetDoorSide(Door.StageOrder.Next));

    static bool HasPicture(Reward reward) => reward.Prizes.All(static prize => prize.Mistake is null);

    /// <summary>The first fault of all runs after one start; null if there is none.</summary>
    public string? FaultOf(int seed) =>
        RunsAfter(seed).Select(FaultOf).FirstOrDefault(static fault => fault is not null);

    string? FaultOf(DrawnRun run)
    {
        var visited = new HashSet<StageTemplate>();
        var exit = Direction.None;
        foreach (var (number, room, chest) in run.Rooms)
        {
            var way = ways[room];
            var fault =
                !visited.Add(room) ? "comes twice"
                : exit != Direction.None && way.Entrance != exit.OpositeDirection() ? "is entered through its wall"
                : number < Descent.NumberOfStages && way.Exit == Direction.None ? "has no way on"
                : chest is not null && !drawnRewards.Contains(chest) ? $"holds what nobody has drawn: {chest}"
                : faults.GetValueOrDefault(room);
            if (fault is not null)
                return $"depth {run.Depth + 1}, room {number}: {room.Name} {fault}";
            exit = way.Exit;
        }
        return null;
    }

    /// <summary>Lists the rooms of all runs after one start, a line for each run.</summary>
    public IEnumerable<string> DescribeRooms(int seed) =>
        from run in RunsAfter(seed)
        let names = run.Rooms.Select(room => room.Room.Name.Replace("dungeon-", ""))
        select $"depth {run.Depth + 1}: {string.Join(' ', names)}";

    IEnumerable<DrawnRun> RunsAfter(int seed)
    {
        var chance = new GameRandom((ulong)seed);
        var pools = new RoomPools(rooms.GetValueOrDefault, chance);
        for (var run = 0; run < RunsPerStart; run++)
        {
            var descent = new Descent(chance.Below(Worlds.Depths.Count), pools, chance);
            yield return new(descent.Depth, RoomsOf(descent, chance));
        }
    }

    IEnumerable<DrawnRoom> RoomsOf(Descent descent, GameRandom chance)
    {
        var chests = ChestsOfSomePlayer(chance);
        var room = descent.GetFirstStage();
        while (true)
        {
            var chest = descent.currentStageIsChestRoom ? chests.Draw(descent.qtyChestRoomsReached - 1).Reward : null;
            yield return new(descent.Room, room, chest);
            if (descent.PlayingLastStage)
                yield break;
            room = descent.GetCurrentStage(ways[room].Exit.OpositeDirection());
        }
    }

    /// <summary>The chests of a player who has unlocked and owns a random share of everything.</summary>
    static ChestDraw ChestsOfSomePlayer(GameRandom chance)
    {
        var openToAll = DungeonContent.All.Count(content => content.roomsToUnlock == 0);
        var unlocked = DungeonContent
            .All.Take(chance.Between(openToAll, DungeonContent.All.Count))
            .Where(content => content.IsChest)
            .ToList();
        var ownedPercent = chance.Below(101);
        var player = chance.Below(int.MaxValue);
        return new(chance, unlocked, reward => reward.Prizes is [WearPrize piece] && Owns(piece));

        // Scatters the pieces evenly, so that each player owns others.
        bool Owns(WearPrize piece) => (player ^ (int)piece.Category * 7919 ^ piece.Id * 104729) % 100 < ownedPercent;
    }

    public void Dispose() => game.Dispose();

    /// <summary>A run whose rooms are drawn while they are read.</summary>
    readonly record struct DrawnRun(int Depth, IEnumerable<DrawnRoom> Rooms);

    readonly record struct DrawnRoom(int Number, StageTemplate Room, Reward? Chest);
}
