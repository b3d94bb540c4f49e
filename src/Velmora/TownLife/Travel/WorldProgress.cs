namespace Velmora.TownLife;

/// <summary>The player's progress in a world or in its hard stages, and the rooms from which he can set out.</summary>
sealed class WorldProgress
{
    /// <summary>A room before a series of stages, from which the hero can set out.</summary>
    /// <param name="Number">The stage's number, as players count.</param>
    /// <param name="BringsBadge">Whether the world's badge is in this room.</param>
    /// <param name="Season">The season behind the room; empty where there is none.</param>
    public readonly record struct Start(
        int StageId,
        int Number,
        bool IsBoss,
        bool IsOpen,
        bool BringsBadge,
        string Season
    );

    readonly WorldKind world;
    readonly StageTemplate[] stages;

    /// <summary>The number of stages that the player has won; all of them if there is no next one.</summary>
    readonly int reached;

    /// <summary>The number of stages at the beginning that only teach.</summary>
    readonly int lessons;

    /// <summary>The stage behind the room with the badge; null where there is no badge.</summary>
    readonly int? badge;

    public WorldProgress(int world, bool isHard)
    {
        this.world = Worlds.At(world);
        var places = LocationManager.Instance;
        var save = SaveManager.Instance;
        var played = save.currentWorldId;
        stages = (isHard ? places.worldStagesHard : places.worldStages)[world];
        badge = isHard ? null : WorldBadge.StageBehind(world);
        lessons = stages.Count(stage => stage.Map.Has(MapExtras.Unnumbered));
        IsOpen = isHard ? world < played : world <= played;
        reached =
            !IsOpen ? 0
            : isHard && save.currentHardStageIds[world] is >= 0 and var next ? next
            : !isHard && world == played ? save.currentStageId
            : stages.Length;
        Starts = [.. stages.Where(BeginsRun).Select(ToStart)];
    }

    /// <summary>Whether this world has any stages yet.</summary>
    public bool Exists => stages.Length > 0;

    /// <summary>Whether the player has won everything that comes before this world.</summary>
    public bool IsOpen { get; }

    /// <summary>Whether the player has won all stages of this world.</summary>
    public bool IsWon => reached >= stages.Length;

    public IReadOnlyList<Start> Starts { get; }

    /// <summary>
    /// The progress in percent. If the last stage doesn't exist yet, it is counted as missing, so that the world can't
    /// be completed.
    /// </summary>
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
        new(
            stage.id,
            stage.id + 1 - lessons,
            IsBoss(stage),
            IsOpen && reached >= stage.id,
            stage.id == badge,
            world.SeasonOf(stage.Map)
        );

    static bool IsBoss(StageTemplate stage) =>
        stage.stageTransition == Stage.StageTransitionInfo.NextLocationIsTreasureRoom;

    static bool BeginsRun(StageTemplate stage) =>
        stage.stageTransition == Stage.StageTransitionInfo.PreviousLocationIsCheckpoint || IsBoss(stage);
}
