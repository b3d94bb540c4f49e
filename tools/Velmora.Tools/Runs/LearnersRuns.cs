using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Tools.Maps;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Runs;

/// <summary>
/// Plays whole dungeon runs as a learner with two hearts and no boosts. At the first depth he should reach the first
/// chest in at least half of the runs. Each depth and each pool of rooms must be harder than the one before.
/// </summary>
sealed class LearnersRuns(IReadOnlyList<MapFile> maps)
{
    const int Runs = 200;
    const int Hearts = 2;
    const int AttemptsPerRoom = 40;

    readonly Dictionary<string, StageTemplate> rooms = maps.ToDictionary(
        map => map.Name,
        map => new StageTemplate(map.Name, new(map))
    );

    readonly Dictionary<string, IReadOnlyList<Push>> pushes = maps.Where(map =>
            map.Things.Any(thing => thing.Code == TileCodes.PUSHABLE_STONE_PUZZLE)
        )
        .ToDictionary(map => map.Name, map => PuzzleRules.Check(map, [])?.Pushes ?? []);

    public IEnumerable<(string Line, bool IsFair)> Play()
    {
        var least = 0.0;
        var pools = maps.Where(map => int.TryParse(map.Head.Text("pool"), out _))
            .GroupBy(map => map.Head.Text("pool"))
            .OrderBy(pool => int.Parse(pool.Key));
        foreach (var pool in pools)
        {
            var depth = Descent.DepthsOf(pool.Key).Max();
            var lost = pool.AsParallel()
                .SelectMany(map =>
                    Enumerable
                        .Range(1, AttemptsPerRoom)
                        .Select(seed => PlayRoom(map, depth, seed, DungeonVerdict.ManyHearts))
                )
                .Average(outcome => DungeonVerdict.ManyHearts - outcome.Hearts);
            yield return ($"pool {pool.Key}: a learner loses {lost:0.00} hearts in a room", lost > least);
            least = lost;
        }

        var furthest = double.MaxValue;
        for (var depth = 0; depth < Worlds.Depths.Count; depth++)
        {
            var ends = Enumerable.Range(1, Runs).AsParallel().Select(seed => LastRoomOf(seed, depth)).ToList();
            var chests = ends.Count(room => room >= Descent.RoomsToChest);
            var average = ends.Average();
            yield return (
                $"depth {depth + 1}: he gets to room {average:0.0}, and to the first chest in {chests} of {Runs} runs",
                average < furthest && (depth > 0 || chests * 2 >= Runs)
            );
            furthest = average;
        }
    }

    /// <summary>The number of the room in which the learner dies, or of the last room.</summary>
    int LastRoomOf(int seed, int depth)
    {
        var chance = new GameRandom((ulong)seed);
        var descent = new Descent(depth, new RoomPools(rooms.GetValueOrDefault, chance), chance);
        var room = descent.GetFirstStage();
        var hearts = Hearts;
        while (!descent.PlayingLastStage)
        {
            if (!descent.currentStageIsChestRoom)
                hearts = PlayRoom(room.Map, depth, seed, hearts) is { Won: true } outcome ? outcome.Hearts : 0;
            if (hearts == 0)
                break;
            room = descent.GetCurrentStage(room.GetDoorSide(Door.StageOrder.Next).OpositeDirection());
        }
        return descent.Room;
    }

    Outcome PlayRoom(MapFile map, int depth, int seed, int hearts) =>
        new Attempt(map, pushes.GetValueOrDefault(map.Name) ?? [], seed)
        {
            Prepare = _ => SaveManager.Instance.DungeonDifficulty = depth,
        }.AsLearner(hearts);
}
