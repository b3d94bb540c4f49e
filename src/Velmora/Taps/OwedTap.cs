using Velmora.UI;

namespace Velmora.Taps;

/// <summary>
/// A tap for the hero that came just as a screen opened by itself, before the player could see it. Once the screen has
/// closed, the hero goes where he was sent.
/// </summary>
public sealed class OwedTap : Manager<OwedTap>, IUpdated
{
    (Location Place, Vector2 Point)? owed;

    static Location? Here => LocationManager.Instance.currentLocation;

    /// <summary>The screen that stops the hero at the moment.</summary>
    static ScreenBaseModel? Stopping =>
        ScreenManager.Instance.currentScreen is ScreenBaseModel { LetsPlayerWalk: false } screen ? screen : null;

    public void Update()
    {
        if (Stopping is { } screen)
        {
            if (screen.IsUnseen && Here is { } here && Game.Input.Touches is [{ Phase: TouchPhase.Began } touch])
                owed = (here, Game.Canvas.ToWorld(Game.Canvas.FromPixels(touch.Position)));
        }
        else if (owed is var (place, point) && !ScreenManager.Instance.Animating)
        {
            owed = null;
            var spot = Game.Canvas.FromWorld(point);
            // A tap on a button of the HUD was meant for that button, and the player can press it again.
            if (place == Here && place.IsCalm && !InputManager.Instance.IsLed && Game.Canvas.Under(spot) is null)
                Errands.Instance.PointAt(spot, place);
        }
    }
}
