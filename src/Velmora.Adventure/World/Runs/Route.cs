using Velmora.World.Maps;

namespace Velmora.World;

/// <summary>The way through the campaign: which stage or room lies behind each door, as far as maps exist.</summary>
sealed class Route(LocationManager places) : IRun
{
    /// <summary>
    /// The rooms' numbers. Rows: the side by which the hero comes in. Columns: the side by which he leaves. Both are in
    /// the order of <see cref="Direction"/>.
    /// </summary>
    static readonly int[,] rooms =
    {
        { 0, 4, 3, 5 },
        { 10, 0, 11, 9 },
        { 8, 6, 0, 7 },
        { 0, 2, 1, 0 },
    };

    StageTemplate[] Stages => places.PlayedStages;
    int Current => places.currentPlayingStageId;

    public bool NeedsHero => !places.HasReachedRoom;

    public Stage NewStage() => new CampaignStage();

    /// <summary>Puts the hero where he left off.</summary>
    public void Begin()
    {
        if (!places.HasReachedRoom)
            places.LoadFirstStage();
        else if (SaveManager.Instance is { ProgressToTown: < 0, StartedTownTutorialAndHaventCompleted: false })
            places.MoveToCheckpoint(fromTown: true, null);
        else
        {
            GameManager.Instance.player.HideInBeam();
            places.MoveToTown(toPortal: true, dontFadeIn: true);
        }
    }

    public static int RoomBetween(Direction doorDirectionIn, Direction doorDirectionOut) =>
        doorDirectionIn == Direction.None || doorDirectionOut == Direction.None
            ? 0
            : rooms[(int)doorDirectionIn, (int)doorDirectionOut];

    /// <summary>The room in which a world begins, by the side on which its first stage is entered.</summary>
    public static int FirstRoom(Direction entrance) =>
        entrance switch
        {
            Direction.Down => 12,
            Direction.Left => 13,
            Direction.Up => 14,
            Direction.Right => 15,
            _ => 0,
        };

    /// <summary>The stage behind a door; null where no map exists yet.</summary>
    public StageTemplate? Behind(Door door)
    {
        var stage =
            door.stageOrder == Door.StageOrder.Previous ? Current - 1
            : places.isOnCheckpoint ? Ahead
            : Current + 1;
        return Stages.ElementAtOrDefault(stage);
    }

    /// <summary>The stage to which a room leads. Where that has no map yet, the last run begins once more.</summary>
    int Ahead => Current < Stages.Length ? Current : Array.FindLastIndex(Stages, stage => BeginsRun(stage));

    /// <summary>The number of a stage as players count: stages that teach have no number.</summary>
    public int NumberOf(int stage) => Campaign.NumberOf(Stages, stage);

    public Checkpoint RoomAhead() =>
        RoomBefore(places.playingHardStage ? places.worldStagesHard : places.worldStages, Current);

    Checkpoint RoomBefore(List<StageTemplate[]> list, int ahead)
    {
        if (ahead == 0)
            return places.GetCurrentFirstCheckpoint(list);
        var stages = list[places.currentPlayingWorldId];
        var sideIn = stages[ahead - 1].GetDoorSide(Door.StageOrder.Next).OpositeDirection();
        var next = stages.ElementAtOrDefault(ahead)?.GetStartDirection() ?? sideIn;
        return places.GetCurrentCheckpoint(sideIn, next.OpositeDirection());
    }

    /// <summary>
    /// Every stage of the world being played and every room between them, in the seasons in which the hero sees them.
    /// </summary>
    public IEnumerable<(MapFile Map, string Season)> Places()
    {
        var world = places.PlayedWorld;
        var all = places.worldStages;
        foreach (var (id, stage) in all[places.currentPlayingWorldId].Index())
        {
            var season = world.SeasonOf(stage.Map);
            if (BeginsRun(stage) && places.Campaign.RoomMaps[RoomBefore(all, id).id] is { } room)
                yield return (room.Value, season);
            yield return (stage.Map, season);
        }
    }

    /// <summary>Finds the stage itself if it has a map, else the last room before it.</summary>
    public (int World, int Stage) Nearest(int world, int stage)
    {
        // A damaged save may name any world, but only existing ones are searched.
        if (world >= places.worldStages.Count)
        {
            world = places.worldStages.Count - 1;
            stage = int.MaxValue;
        }
        for (; world > 0 || stage > 0; world--)
        {
            var stages = places.worldStages.ElementAtOrDefault(world) ?? [];
            if (stage < stages.Length)
                return (world, Math.Max(0, stage));
            var last = Array.FindLastIndex(stages, drawn => EndsRun(drawn));
            if (last >= 0)
                return (world, last + 1);
            if (world <= 0)
                break;
            // In an earlier world, its last stage is the nearest.
            stage = int.MaxValue;
        }
        return (0, 0);
    }

    /// <summary>How many stages the present run has, and how many of them lie behind the hero.</summary>
    public (int Stages, int Behind) Run(Stage? stage)
    {
        if (stage is not { bossStage: false })
            return (1, 0);
        var first = stage.id;
        while (first > 0 && !BeginsRun(Stages[first]))
            first--;
        var last = first;
        while (last < Stages.Length - 1 && !EndsRun(Stages[last]))
            last++;
        return (last - first + 1, Current - first);
    }

    static bool BeginsRun(StageTemplate stage) =>
        stage.stageTransition == Stage.StageTransitionInfo.PreviousLocationIsCheckpoint;

    static bool EndsRun(StageTemplate stage) =>
        stage.stageTransition == Stage.StageTransitionInfo.NextLocationIsCheckpoint;
}
