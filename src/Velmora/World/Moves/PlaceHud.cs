namespace Velmora.World.Moves;

/// <summary>Which parts of the HUD a place shows, and how it is called there.</summary>
sealed class PlaceHud(LocationManager places)
{
    static ScreenIngame Hud => ScreenIngame.Instance;
    static SaveManager Save => SaveManager.Instance;

    /// <summary>He is a beginner, here and by all that he has reached.</summary>
    bool IsEarly =>
        places.currentStage!.map.Has(MapExtras.FewKeys)
        && places.worldStages[0].ElementAtOrDefault(Save.currentStageId)?.Map.Has(MapExtras.FewKeys) == true
        && Save.currentWorldId == 0;

    public void EnterStage(Stage stage)
    {
        LevelingSystem.Instance.restartedCompletedPuzzleStage = false;
        Hud.SetBottomBar(
            IsEarly ? ScreenIngame.BottomBarTypes.OptionsOnly : ScreenIngame.BottomBarTypes.CompleteWithMap
        );
        Hud.SetTopBar(
            stage.isPuzzle ? ScreenIngame.TopBarTypes.Complete : ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip
        );
        if (IsEarly && stage.map.Has(MapExtras.ControlsHint))
            Hud.ControlsHint.ShowSoon();
    }

    /// <summary>He stands in it.</summary>
    public void NameStage()
    {
        var map = places.currentStage!.map;
        if (!map.Has(MapExtras.NoBanner))
            Hud.ShowCurrentStageLocation(
                places.currentPlayingWorldId,
                places.Route.NumberOf(places.currentPlayingStageId) - 1
            );
        if (map.Has(MapExtras.RestartLesson))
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
