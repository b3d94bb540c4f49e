namespace Velmora.World.Moves;

/// <summary>Which parts of the HUD a place shows, and how it is called there.</summary>
sealed class PlaceHud(LocationManager places)
{
    /// <summary>So far a new player has only what the first stages need.</summary>
    const int LastEarlyStage = 6;

    /// <summary>The stages that teach have no number; the next one is called 1.</summary>
    const int UnnumberedStages = 3;
    const int StageOfControlsHint = 1;
    const int StageOfRestartLesson = 4;

    static ScreenIngame Hud => ScreenIngame.Instance;
    static SaveManager Save => SaveManager.Instance;

    bool IsFirstWorld => places is { playingHardStage: false, currentPlayingWorldId: 0 };

    bool IsEarly =>
        IsFirstWorld
        && places.currentPlayingStageId <= LastEarlyStage
        && Save is { currentWorldId: 0, currentStageId: <= LastEarlyStage };

    public void EnterStage(Stage stage)
    {
        LevelingSystem.Instance.restartedCompletedPuzzleStage = false;
        Hud.SetBottomBar(
            IsEarly ? ScreenIngame.BottomBarTypes.OptionsOnly : ScreenIngame.BottomBarTypes.CompleteWithMap
        );
        Hud.SetTopBar(
            stage.isPuzzle ? ScreenIngame.TopBarTypes.Complete : ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip
        );
        if (IsEarly && places.currentPlayingStageId == StageOfControlsHint)
            Hud.ControlsHint.ShowSoon();
    }

    /// <summary>He stands in it.</summary>
    public void NameStage()
    {
        var stage = places.currentPlayingStageId;
        if (!IsFirstWorld)
            Hud.ShowCurrentStageLocation(places.currentPlayingWorldId, stage);
        else if (stage > UnnumberedStages)
            Hud.ShowCurrentStageLocation(0, stage - UnnumberedStages);
        if (IsFirstWorld && stage == StageOfRestartLesson)
            Hud.ShowTutorialRestart();
    }

    public void EnterRoom()
    {
        var levels = LevelingSystem.Instance;
        levels.restartedCompletedPuzzleStage = false;
        levels.ForceRefreshXp();
        Hud.SetBottomBar(
            Save.VisitedTown
                ? ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest
                : ScreenIngame.BottomBarTypes.OptionsOnly
        );
        Hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
        Hud.Floating.HideAllFloatingButtons();
    }

    public static void NameRoom() => Hud.ShowCurrentLocation("TempleName");

    /// <summary>The very first stage, where only its lesson lies on the screen.</summary>
    public static void EnterFirstStage()
    {
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.Hidden);
        Hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
        Hud.Floating.HideAllFloatingButtons();
    }

    public static void EnterTestStage()
    {
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsOnly);
        Hud.SetTopBar(ScreenIngame.TopBarTypes.Complete);
    }
}
