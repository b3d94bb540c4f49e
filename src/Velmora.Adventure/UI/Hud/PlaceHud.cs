using Velmora.Progression;

namespace Velmora.UI;

/// <summary>Hears where the hero is: each place says what of the HUD it needs, and how it is called.</summary>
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
        // The last place's name doesn't belong here.
        Hud.HideCurrentLocation();
        Hud.Floating.Enter(place);
        place.Furnish(Hud);
    }
}
