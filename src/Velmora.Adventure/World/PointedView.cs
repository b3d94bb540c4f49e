using Velmora.UI;

namespace Velmora.World;

/// <summary>
/// Where the camera looks while the player steers by pointing. It then moves seldom and no further than it must,
/// because the player aims at what he sees.
/// </summary>
sealed class PointedView(CameraController camera, Framing framing)
{
    /// <summary>
    /// The share of half the view between a tall window's bars, or of half a wide window, within which the pointed-at
    /// place may lie before the camera moves.
    /// </summary>
    const float CalmShare = 0.4f;

    /// <summary>
    /// Cells that stay in view around the pointed-at place, so the camera moves sooner in a narrow window.
    /// </summary>
    const float AroundPointed = 5;

    /// <summary>
    /// Cells that stay in view above and below the pointed-at place in a wide window, while a stage isn't won yet and
    /// nobody is near. The player would otherwise walk into what he doesn't see.
    /// </summary>
    const float AheadOfDanger = 7;

    /// <summary>
    /// Cells that stay in view around the pointed-at place while an enemy can strike the hero. They are few, so that
    /// the picture hardly moves in a fight: players who aim at an enemy miss it when the picture slides.
    /// </summary>
    const float AroundFight = 3;

    /// <summary>Cells that stay in view around the hero, wherever the player points.</summary>
    const float AroundHero = 3;

    /// <summary>Where the camera rests until the player points at a place far from its middle.</summary>
    Vector2? restingPlace;

    /// <summary>Half the size of what the window shows clear of its bars.</summary>
    Vector2 Free => camera.ViewSize / 2 - new Vector2(0, framing.Below);

    static bool LooksAhead =>
        Game.Current.Outside.Screen.IsLandscape && LocationManager.Instance.currentLocation is Stage { IsCalm: false };

    /// <summary>Begins anew from wherever the camera is next time.</summary>
    public void Forget() => restingPlace = null;

    /// <summary>Remembers where the camera rests now that the player points at this place.</summary>
    public void PointAt(Vector2 place) => restingPlace = RestFor(place);

    /// <summary>The camera position that keeps the pointed-at place near the middle, and the hero in view.</summary>
    public Vector2 GoalFor(Vector2 place)
    {
        var hero = camera.targetTransform?.LocalPosition ?? place;
        var room = Free - new Vector2(AroundHero);
        return Framed(Vector2.Clamp(RestFor(place), hero - room, hero + room));
    }

    Vector2 RestFor(Vector2 place)
    {
        var calm = FightView.IsEmpty
            ? Vector2.Min(
                Free - new Vector2(AroundPointed, LooksAhead ? AheadOfDanger : AroundPointed),
                CalmShare * Free
            )
            : Free - new Vector2(AroundFight);
        calm = Vector2.Max(calm, Vector2.Zero);
        var view = restingPlace ?? camera.Object.LocalPosition;
        return Framed(place - Vector2.Clamp(place - view, -calm, calm));
    }

    /// <summary>
    /// The camera position, as far as the place's limits allow, with this point in the window's middle. <see
    /// cref="Framing.Show"/> alone would lift the point above a tall window's lower bar.
    /// </summary>
    Vector2 Framed(Vector2 middle) => framing.Show(middle + new Vector2(0, framing.Below));
}
