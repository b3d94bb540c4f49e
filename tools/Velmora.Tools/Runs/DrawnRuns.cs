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
    public const int RunsAStart = 10;

    readonly Dictionary<string, StageTemplate> rooms;
    readonly Dictionary<StageTemplate, (Direction Entrance, Direction Exit)> ways;

    /// <summary>The rooms whose maps break a rule, each with its first fault.</summary>
    readonly Dictionary<StageTemplate, string> faults = [];

    /// <summary>The running game, which is needed to look up the rewards' pictures.</summary>
    readonly Game game = GameScene.Create(new Outside());
    readonly HashSet<Reward> seen;

    public DrawnRuns(IEnumerable<MapFile> maps)
    {
        rooms = maps.ToDictionary(map => map.Name, map => new StageTemplate(map.Name, new(map)));
        ways = rooms.Values.ToDictionary(room => room, WayThrough);
        foreach (var room in rooms.Values)
            if (MapRules.Check(room.Map, new Terrain(room.Map)).FirstOrDefault() is { } fault)
                faults[room] = fault.ToString();
        seen = [.. DungeonContent.tables.SelectMany(static chest => chest).Where(HasPicture)];
    }

    static (Direction Entrance, Direction Exit) WayThrough(StageTemplate room) =>
        (room.GetStartDirection(), room.GetDoorSide(Door.StageOrder.Next));

    static bool HasPicture(Reward reward) => reward.Prizes.All(static prize => prize.Mistake is null);

    /// <summary>The first fault of all runs after one start; null if there is none.</summary>
    public string? FaultOf(int seed)
    {
        var visited = new HashSet<StageTemplate>();
        foreach (var run in After(seed))
        {
            visited.Clear();
            var exit = Direction.None;
            foreach (var (number, room, chest) in run.Rooms)
            {
                var way = ways[room];
                var fault =
                    !visited.Add(room) ? "comes twice"
                    : exit != Direction.None && way.Entrance != exit.OpositeDirection() ? "is entered through its wall"
                    : number < Descent.NumberOfStages && way.Exit == Direction.None ? "has no way on"
                    : chest is not null && !seen.Contains(chest) ? $"holds what nobody has drawn: {chest}"
                    : faults.GetValueOrDefault(room);
                if (fault is not null)
                    return $"depth {run.Depth + 1}, room {number}: {room.Name} {fault}";
                exit = way.Exit;
            }
        }
        return null;
    }

    public IEnumerable<string> Tell(int seed) =>
        After(seed)
            .Select(run =>
                $"depth {run.Depth + 1}: {string.Join(' ', run.Rooms.Select(room => room.Room.Name.Replace("dungeon-", "")))}"
            );

    IEnumerable<(int Depth, IEnumerable<(int Number, StageTemplate Room, Reward? Chest)> Rooms)> After(int seed)
    {
        var chance = new GameRandom((ulong)seed);
        var pools = new RoomPools(rooms.GetValueOrDefault, chance);
        for (var run = 0; run < RunsAStart; run++)
        {
            var descent = new Descent(chance.Below(Worlds.Depths.Count), pools, chance);
            yield return (descent.Depth, Through(descent, chance));
        }
    }

    IEnumerable<(int Number, StageTemplate Room, Reward? Chest)> Through(Descent descent, GameRandom chance)
    {
        // The first four kinds of content are open to every player.
        var chests = DungeonContent
            .All.Take(chance.Between(4, DungeonContent.All.Count))
            .Where(content => content.IsChest)
            .ToList();
        // The player owns a random share of all things that can be worn.
        var (owned, key) = (chance.Below(101), chance.Below(int.MaxValue));
        var draw = new ChestDraw(
            chance,
            chests,
            reward =>
                reward.Prizes is [WearPrize piece]
                && (key ^ (int)piece.Category * 7919 ^ piece.Id * 104729) % 100 < owned
        );
        var room = descent.GetFirstStage();
        while (true)
        {
            var chest = descent.currentStageIsChestRoom ? draw.Draw(descent.qtyChestRoomsReached - 1).Reward : null;
            yield return (descent.Room, room, chest);
            if (descent.PlayingLastStage)
                yield break;
            room = descent.GetCurrentStage(ways[room].Exit.OpositeDirection());
        }
    }

    public void Dispose() => game.Dispose();
}
