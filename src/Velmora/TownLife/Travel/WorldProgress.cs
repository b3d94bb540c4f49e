namespace Velmora.TownLife;

/// <summary>How far the player has got in a world, or in its hard stages, and from where he can set out.</summary>
sealed class WorldProgress
{
    /// <summary>A room from which a run of stages begins.</summary>
    /// <param name="Number">As players count.</param>
    /// <param name="BringsBadge">The world's badge waits there.</param>
    public readonly record struct Start(int StageId, int Number, bool IsBoss, bool IsOpen, bool BringsBadge);

    readonly StageTemplate[] stages;
    readonly int reached;

    /// <summary>The first stages only teach.</summary>
    readonly int lessons;

    /// <summary>The stage behind the room where it waits.</summary>
    readonly int badge;

    public WorldProgress(int world, bool isHard)
    {
        var (places, save) = (LocationManager.Instance, SaveManager.Instance);
        var played = save.currentWorldId;
        stages = (isHard ? places.worldStagesHard : places.worldStages)[world];
        badge = isHard ? -1 : WorldBadge.StageBehind(world);
        lessons = stages.Count(stage => stage.Map.Has(MapExtras.Unnumbered));
        IsOpen = isHard ? world < played : world <= played;
        reached =
            !IsOpen ? 0
            : isHard
                ? save.currentHardStageIds[world] is var stage and >= 0 ? stage
                    : stages.Length
            : world == played ? save.currentStageId
            : stages.Length;
        Starts = [.. stages.Where(BeginsRun).Select(ToStart)];
    }

    /// <summary>Somebody has drawn it.</summary>
    public bool Exists => stages.Length > 0;

    /// <summary>The player has won what comes before it.</summary>
    public bool IsOpen { get; }

    /// <summary>Nothing in it is left to win.</summary>
    public bool IsWon => reached >= stages.Length;

    public IReadOnlyList<Start> Starts { get; }

    /// <summary>As long as nobody has drawn its end, one more stage counts than there are.</summary>
    public int Percent
    {
        get
        {
            var count = stages.Length - lessons + (HasEnd ? 0 : 1);
            return (int)MathF.Round(Math.Clamp(reached - lessons, 0, count) * 100f / count);
        }
    }

    bool HasEnd => Exists && IsBoss(stages[^1]);

    Start ToStart(StageTemplate stage) =>
        new(stage.id, stage.id + 1 - lessons, IsBoss(stage), IsOpen && reached >= stage.id, stage.id == badge);

    static bool IsBoss(StageTemplate stage) =>
        stage.stageTransition == Stage.StageTransitionInfo.NextLocationIsTreasureRoom;

    static bool BeginsRun(StageTemplate stage) =>
        stage.stageTransition == Stage.StageTransitionInfo.PreviousLocationIsCheckpoint || IsBoss(stage);
}
