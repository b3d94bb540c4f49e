using Velmora.Props;

namespace Velmora.Rides;

/// <summary>
/// Tells whether the hero means to board a cart again that he has just left. Most players only want to get past it. Who
/// presses again, or goes on pressing, wants to ride; so does who has tapped the cart, or is pushed into it.
/// </summary>
sealed class NextRide(MinecartObject cart)
{
    /// <summary>How long a key must stay down to show that the player wants to ride again.</summary>
    const float InsistSeconds = 0.9f;

    /// <summary>How long after a ride the hero may only want to walk past the cart.</summary>
    const float PassingSeconds = 2.5f;

    /// <summary>
    /// The player's last press when the hero got out. It may still be the press with which he boarded. Null before the
    /// cart's first ride.
    /// </summary>
    int? broughtBy;

    /// <summary>The moment when the hero got out.</summary>
    double arrivedAt;

    /// <summary>The press to which the cart has only wobbled so far, and its time.</summary>
    (int Wish, double Time)? firstPress;

    static int Wish => InputManager.Instance.Wish;

    /// <summary>Called when the hero gets out. From now on it takes a new press to board the cart.</summary>
    public void AwaitNewPress()
    {
        broughtBy = Wish;
        arrivedAt = cart.Game.Time.Game.Now;
        firstPress = null;
    }

    public bool IsMeantBy(Player hero)
    {
        if (
            broughtBy is null
            || InputManager.Instance.IsLed
            || !Caution.IsUnhurried
            || LocationManager.Instance.Grid.FloorAt<FloorTrigger>(hero.currentPosIndex) is not null
        )
            return true;
        if (Wish == broughtBy)
            return false;
        return firstPress is var (first, time)
            ? Wish != first || cart.Game.Time.Game.HasReached(time + InsistSeconds)
            : cart.Game.Time.Game.HasReached(arrivedAt + PassingSeconds);
    }

    /// <summary>
    /// Notes a press that may only have been meant to get past the cart. If it goes on, the hero boards.
    /// </summary>
    public void NotePress(Player hero)
    {
        if (Wish == broughtBy)
            return;
        firstPress ??= (Wish, cart.Game.Time.Game.Now);
        hero.Steps.MoveAgain(InsistSeconds);
    }
}
