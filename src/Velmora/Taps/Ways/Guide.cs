using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Leads the hero where taps send him, one way at a time. If he can't go yet, he goes later.</summary>
sealed class Guide(AimAssist aim)
{
    /// <summary>The way on which the hero was when the present press began; null if he stood still.</summary>
    ErrandWay? interrupted;
    LaterTap? later;

    /// <summary>Where the hero stood when the present press began; null if he was on his way.</summary>
    Vector2Int? pressedAt;

    /// <summary>The last way on which the hero was sent. It stays when the way has ended.</summary>
    public ErrandWay? Way { get; private set; }

    /// <summary>Raised when the player has sent the hero somewhere.</summary>
    public event Action<Destination>? Sent;

    static Player Hero => GameManager.Instance.player;
    static InputManager Input => InputManager.Instance;

    /// <summary>Interrupts the hero's way, because a new press has begun.</summary>
    /// <param name="isAway">
    /// Whether a blow is about to fall on the hero, so that earlier commands come too late.
    /// </param>
    public void Interrupt(bool wasOnHisWay, bool isAway, Location here)
    {
        if (later is Crossing)
            later = null;
        pressedAt = Hero.isMoving ? null : Hero.currentPosIndex;
        interrupted = wasOnHisWay ? Way : null;
        if (isAway)
        {
            Hero.ForgetWishes();
            Input.Lead(Errand.Halt());
        }
        else if (interrupted is not null)
            Stop(here);
    }

    /// <summary>Stops the hero as soon as he isn't on a trap.</summary>
    public void Stop(Location here)
    {
        if (Way is not null)
            Input.Lead(new Errand(Way, here, beyond: null, isOver: true).Walk());
    }

    /// <summary>
    /// Follows a command that came while the hero was on his way to another place, as soon as he is there.
    /// </summary>
    public void GoOn(Location here)
    {
        if (later is Crossing && Game.Current.Input.IsByKeys)
            later = null;
        if (later is not { IsDue: true } wish)
            return;
        later = null;
        if (wish.Place == here && Input.direction == Direction.None)
            Send(Game.Current.Canvas.FromWorld(wish.Point), here);
    }

    /// <summary>Sends the hero to whatever is meant at that place of the window.</summary>
    public void Send(Vector2 place, Location here)
    {
        var point = Game.Current.Canvas.ToWorld(place);
        if (LocationManager.Instance.IsOnTheWay || Hero.IsUnderway)
        {
            later = new LaterTap(here, point);
            return;
        }
        var host = aim.IsStepAside ? null : HostAt(place, here);
        if (host is Enemy { dead: true })
        {
            // The enemy was beaten by the last tap, so this one asks for nothing more.
            if (Way?.LeadsTo(host) == true)
                return;
            host = null;
        }
        var to = Destination.Of(point, host, aim.IsStepAside, here);
        if (to.Ride is not null)
            later = to.Ride;
        if (to.Host is not Enemy)
            Hero.ForgetWishes();
        if (to.Host is null)
            GameManager.Instance.playerTargetPos.Show(to.Goal);
        Lead(
            new ErrandWay(here, to.Goal, to.Host, interrupted, pressedAt),
            here,
            Errands.Instance.IsHeld ? null : to.Beyond
        );
        interrupted = null;
        Sent?.Invoke(to);
    }

    /// <summary>Sends the hero for a coin that nobody has tapped.</summary>
    public void Fetch(ItemDrop coin, Location here) =>
        Lead(new ErrandWay(here, coin.currentPosIndex, coin, before: null, sentFrom: null), here, beyond: null);

    void Lead(ErrandWay way, Location here, Vector2Int? beyond)
    {
        Way = way;
        Input.Lead(new Errand(way, here, beyond).Walk());
    }

    /// <summary>Returns the thing or enemy to which a tap at this place sends the hero; null for the ground.</summary>
    GridThing? HostAt(Vector2 place, Location here)
    {
        var cell = HitTest.CellAt(Game.Current.Canvas.ToWorld(place), here);
        return aim.Foe
            ?? HitTest.Thing(place, here)?.Host
            ?? HitTest.EnemyNear(cell, place, here)
            ?? (Errands.Instance.IsHeld ? HitTest.StoneBefore(cell, here) : null);
    }
}
