using Velmora.Journal;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// A stage of the campaign. The hero's results are recorded here, and a defeat leads back to the last room.
/// </summary>
public sealed class CampaignStage : Stage
{
    static LocationManager Places => LocationManager.Instance;
    static SaveManager Save => SaveManager.Instance;
    static LevelingSystem Levels => LevelingSystem.Instance;

    /// <summary>
    /// Whether the hero has won this stage in an earlier start of the game. Until he reaches a room, every start begins
    /// with the first stage, and stages won before pay nothing more.
    /// </summary>
    bool isRepeated;

    /// <summary>
    /// Whether the hero has solved the puzzle on an earlier visit. Its stones are gone and its way on is open; only
    /// enemies are back.
    /// </summary>
    bool isReopened;

    /// <summary>
    /// Whether the hero is a beginner: both this stage and the furthest one that he has reached are among the first.
    /// </summary>
    bool IsEarly =>
        map.Has(MapExtras.FewKeys)
        && Save is { currentWorldId: 0, currentStageId: var reached }
        && Places.worldStages[0].ElementAtOrDefault(reached)?.Map.Has(MapExtras.FewKeys) == true;

    public override bool IsLeftBehind =>
        IsHard || (Save.currentWorldId, Save.currentStageId).CompareTo((Places.currentPlayingWorldId, id)) > 0;

    /// <summary>Whether the gate is open and leads to a room, so that the hero loses nothing by going home.</summary>
    public bool IsKept => completed && stageTransition == StageTransitionInfo.NextLocationIsCheckpoint;

    public override bool LosesByLeaving => !IsKept;
    public override bool Teaches => !isRepeated;
    public override bool DropsCoins => !isRepeated;
    public override bool IsHard => Places.playingHardStage;

    /// <summary>Once the gate is open, a hero who misses it by a cell still finds it.</summary>
    public override bool IsForStrolling => completed;
    public override bool HasRoomBehind => Places.HasReachedRoom;

    public override void Load()
    {
        isRepeated = !Places.HasReachedRoom && id < Save.StagesPractised;
        base.Load();
        isReopened = isPuzzle && SolvedPuzzles.Contain(this);
        if (!isReopened)
            return;
        qtyPuzzleFloorsEnabled = qtyPuzzleFloors;
        ShowSolved();
    }

    public override void SpawnEnemies(bool dontWake = false, bool instantSpawn = false)
    {
        base.SpawnEnemies(dontWake, instantSpawn);
        if (!isReopened)
            return;
        OpenExitDoor();
        WakeStatues();
        if (enemies.Count == 0)
            Complete();
    }

    public override void Begin()
    {
        base.Begin();
        AnalyticsManager.LogEvent("level_begin_campaign", ("stage", StageName.Played));
    }

    public override void Restart()
    {
        // The HUD hides its restart button when a puzzle is solved. However it begins anew, it pays nothing more.
        if (isPuzzle && completed)
        {
            Levels.restartedCompletedPuzzleStage = true;
            SolvedPuzzles.Forget(this);
        }
        Places.RestartStage();
        Levels.ClearAccumulatedXp();
        AnalyticsManager.LogEvent("level_restart_campaign", ("stage", StageName.Played));
    }

    /// <summary>
    /// Pays for a solved puzzle and for everything else that the hero has earned here. Bosses pay by themselves.
    /// </summary>
    public override void Reward(bool dontReceivePuzzleXp)
    {
        if (isPuzzle && !isReopened && !dontReceivePuzzleXp)
            Levels.AddXp(Places.PlayedWorld.PuzzleXp, IsHard);
        base.Reward(dontReceivePuzzleXp);
        if (!Places.HasReachedRoom)
            Save.StagesPractised = Math.Max(Save.StagesPractised, id + 1);
        AnalyticsManager.LogEvent(
            "level_complete_campaign",
            ("stage", StageName.Played),
            ("hp_lost", Places.hpLost),
            ("seconds_to_complete", (int)Game.Time.Game.Now - Places.timeBeginStage)
        );
        ScreenIngame.Instance.Top.HideRestart();
    }

    public override IEnumerator<Wait> AfterDeath(Defeat defeat)
    {
        var hero = GameManager.Instance.player;
        AnalyticsManager.LogEvent(
            "player_died",
            ("stage", StageName.Played),
            ("death_position", $"{hero.currentPosIndex.x}x{hero.currentPosIndex.y}"),
            ("cause_of_death", hero.causeOfDeath)
        );
        return map.Has(MapExtras.FreeTries) ? defeat.TryAgain(seconds: 0.75f) : defeat.OfferRevive(seconds: 2.2f);
    }

    public override void OnRevive() =>
        AnalyticsManager.LogEvent(
            "player_revive_campaign",
            ("stage", StageName.Played),
            ("revive_sequence", GameManager.Instance.qtyRevivesInSequence)
        );

    // ---- The HUD

    public override void Furnish(ScreenIngame hud)
    {
        // The first lesson needs the room of the bottom bar.
        if (map.Has(MapExtras.FirstLesson))
        {
            hud.SetBottomBar(ScreenIngame.BottomBarTypes.Hidden);
            hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
            return;
        }
        hud.SetBottomBar(
            IsEarly ? ScreenIngame.BottomBarTypes.OptionsOnly : ScreenIngame.BottomBarTypes.CompleteWithMap
        );
        hud.SetTopBar(
            isPuzzle && !isReopened
                ? ScreenIngame.TopBarTypes.Complete
                : ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip
        );
        if (IsEarly && map.Has(MapExtras.ControlsHint))
            StartRoutine(hud.ControlsHint.ShowSoon());
    }

    public override void Introduce(ScreenIngame hud)
    {
        if (!map.Has(MapExtras.NoBanner))
            hud.ShowCurrentStageLocation(
                Places.currentPlayingWorldId,
                Places.Route.NumberOf(Places.currentPlayingStageId) - 1
            );
        if (map.Has(MapExtras.RestartLesson) && !IsLeftBehind)
            StartRoutine(hud.RestartLesson.Teach());
    }
}
