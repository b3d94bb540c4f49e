/*
 * Turns the location manager's events into HUD layouts and place names. Entering a place withdraws
 * the old name and picks the bars for that kind of place, in some cases the floating keys too;
 * arriving puts up the new name; winning a stage or leaving a boss clears what has served its
 * turn. Nothing is kept between events: each choice is read from the place, the save and the other
 * managers at that moment, and ScreenIngame carries it out.
 */
using Velmora.TownLife;

namespace Velmora.UI;

/// <summary>Hears where the hero is, and shows what of the HUD is needed there, and how the place is called.</summary>
public sealed class PlaceHud : Manager<PlaceHud>
{
    static ScreenIngame Hud => ScreenIngame.Instance;
    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;

    protected override void OnCreated()
    {
        Places.Entered += OnEntered;
        Places.Arrived += OnArrived;
        Places.Won += OnWon;
        Places.LeftBoss += OnLeftBoss;
    }

    void OnEntered(Location place)
    {
        LevelingSystem.Instance.restartedCompletedPuzzleStage = false;
        // The last place's name doesn't belong here.
        Hud.HideCurrentLocation();
        switch (place)
        {
            // The first matching case wins, so a test stage gets this layout even if its map has
            // the first lesson.
            case Stage { type: Location.Type.TestMode } stage:
                Hud.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsOnly);
                Hud.SetTopBar(
                    stage.bossStage
                        ? ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip
                        : ScreenIngame.TopBarTypes.Complete
                );
                break;
            // Only its lesson lies on the screen.
            case Stage stage when stage.map.Has(MapExtras.FirstLesson):
                Hud.SetBottomBar(ScreenIngame.BottomBarTypes.Hidden);
                Hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
                Hud.Floating.HideAllFloatingButtons();
                break;
            case Stage stage:
                ShowFor(stage);
                break;
            case Town or Store:
                LevelingSystem.Instance.ForceRefreshXp();
                Hud.AnimateShowTopContent();
                Hud.Floating.HideAllFloatingButtons();
                // HideAllFloatingButtons has just put the news key away as well, so it can only be
                // brought back after that call.
                if (place is Town && WorldBadge.IsWon(0))
                    Hud.Floating.ShowNewsButton();
                Hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
                // A null tutorial manager matches neither pattern, so the choice then falls to the
                // town or store bar.
                Hud.SetBottomBar(
                    TutorialManager.Instance is { AwaitsHim: true } or { activeTutorial: not 0 }
                        ? ScreenIngame.BottomBarTypes.OptionsOnly
                    : place is Town ? ScreenIngame.BottomBarTypes.CompleteWithTown
                    : ScreenIngame.BottomBarTypes.CompleteWithoutSocial
                );
                break;
            default:
                LevelingSystem.Instance.ForceRefreshXp();
                Hud.SetBottomBar(
                    Save.VisitedTown
                        ? ScreenIngame.BottomBarTypes.OptionsShopBagAndQuest
                        : ScreenIngame.BottomBarTypes.OptionsOnly
                );
                Hud.SetTopBar(ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip);
                Hud.Floating.HideAllFloatingButtons();
                break;
        }
    }

    static void ShowFor(Stage stage)
    {
        // The entered stage and the saved one must both have FewKeys, with the save still in world
        // 0: once currentWorldId is 1, going back to an early stage gives the map bar. A saved
        // stage id beyond the list counts as not early.
        var isEarly = IsEarly(stage);
        Hud.SetBottomBar(
            isEarly ? ScreenIngame.BottomBarTypes.OptionsOnly : ScreenIngame.BottomBarTypes.CompleteWithMap
        );
        Hud.SetTopBar(
            stage.isPuzzle ? ScreenIngame.TopBarTypes.Complete : ScreenIngame.TopBarTypes.CompleteWithoutRestartAndSkip
        );
        if (isEarly && stage.map.Has(MapExtras.ControlsHint))
            Hud.ControlsHint.ShowSoon();
    }

    /// <summary>He is a beginner, here and by all that he has reached.</summary>
    static bool IsEarly(Stage stage) =>
        stage.map.Has(MapExtras.FewKeys)
        && Save.currentWorldId == 0
        && Places.worldStages[0].ElementAtOrDefault(Save.currentStageId)?.Map.Has(MapExtras.FewKeys) == true;

    static void OnArrived(Location place)
    {
        if (place is not Stage stage)
        {
            Hud.ShowCurrentLocation(NameOf(place));
            return;
        }
        // ShowCurrentStageLocation adds 1 to the stage it gets, so 1 is taken off here: NumberOf 7
        // is passed as 6 and shown as 7.
        if (!stage.map.Has(MapExtras.NoBanner))
            Hud.ShowCurrentStageLocation(
                Places.currentPlayingWorldId,
                Places.Route.NumberOf(Places.currentPlayingStageId) - 1
            );
        if (stage.map.Has(MapExtras.RestartLesson))
            Hud.ShowTutorialRestart();
    }

    /// <summary>
    /// Gives keys that ShowCurrentLocation looks up in Game.Texts, so a store's Sign must be such a
    /// key too.
    /// </summary>
    static string NameOf(Location place) =>
        place switch
        {
            Town => "Town",
            Store store => store.Kind.Sign,
            TreasureRoom => "TreasureRoom",
            _ => "TempleName",
        };

    static void OnWon(Stage stage)
    {
        // A won TestMode stage keeps its restart key.
        if (stage.type == Location.Type.Stage)
            Hud.HideRestart();
    }

    static void OnLeftBoss() => Hud.HideBossBar();
}
