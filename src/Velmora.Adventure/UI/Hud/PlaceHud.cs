using Velmora.Progression;

namespace Velmora.UI;

/// <summary>
/// Adapts the HUD to the place where the hero is. Each place says which parts of the HUD it needs, and its name.
/// </summary>
public sealed class PlaceHud : Manager<PlaceHud>
{
    static ScreenIngame Hud => ScreenIngame.Instance;
    static LocationManager Places => LocationManager.Instance;

    protected override void OnCreated()
    {
        Places.Entered += OnEntered;
        Places.Arrived += static place => place.Introduce(Hud);
        Places.LeftBoss += static () => Hud.HideBossBar();
    }

    static void OnEntered(Location place)
    {
        LevelingSystem.Instance.restartedCompletedPuzzleStage = false;
        // The sign may still show the last place's name.
        Hud.HideCurrentLocation();
        Hud.Floating.Enter(place);
        place.Furnish(Hud);
    }
}
