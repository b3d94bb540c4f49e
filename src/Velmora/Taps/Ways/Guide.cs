using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>Leads the hero where presses send him, one way at a time; and later on, if he can't go yet.</summary>
sealed class Guide(AimAssist aim)
{
    /// <summary>The way that he was on when the present press began.</summary>
    ErrandWay? interrupted;
    LaterTap? later;

    /// <summary>The last way on which he was sent, also after it has ended.</summary>
    public ErrandWay? Way { get; private set; }

    /// <summary>The player has sent him there.</summary>
    public event Action<Destination>? Sent;

    static Player Hero => GameManager.Instance.player;
    static InputManager Input => InputManager.Instance;

    /// <summary>A finger comes down.</summary>
    /// <param name="isAway">A blow is about to fall on him: what he was told before comes too late.</param>
    public void Interrupt(bool wasOnHisWay, bool isAway, Location here)
    {
        if (later is Crossing)
            later = null;
        interrupted = wasOnHisWay ? Way : null;
        if (isAway)
        {
            Hero.ForgetWishes();
            Input.Lead(Errand.Halt());
        }
        else if (interrupted is not null)
            Stop(here);
    }

    /// <summary>The hero stops as soon as no trap is below him.</summary>
    public void Stop(Location here)
    {
        if (Way is not null)
            Input.Lead(new Errand(Way, here, beyond: null, isOver: true).Walk());
    }

    /// <summary>The hero has arrived, and was told meanwhile where to go.</summary>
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
            // An enemy that the last tap has felled needs no other one.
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
        Lead(new ErrandWay(here, to.Goal, to.Host, interrupted), here, Errands.Instance.IsHeld ? null : to.Beyond);
        interrupted = null;
        Sent?.Invoke(to);
    }

    /// <summary>Sends the hero for a coin that nobody has tapped.</summary>
    public void Fetch(ItemDrop coin, Location here) =>
        Lead(new ErrandWay(here, coin.currentPosIndex, coin, before: null), here, beyond: null);

    void Lead(ErrandWay way, Location here, Vector2Int? beyond)
    {
        Way = way;
        Input.Lead(new Errand(way, here, beyond).Walk());
    }

    /// <summary>The thing or the enemy to which a tap there sends him; null for the ground.</summary>
    GridThing? HostAt(Vector2 place, Location here)
    {
        var cell = HitTest.CellAt(Game.Current.Canvas.ToWorld(place), here);
        return aim.Foe
            ?? HitTest.Thing(place, here)?.Host
            ?? HitTest.EnemyNear(cell, place, here)
            ?? (Errands.Instance.IsHeld ? HitTest.StoneBefore(cell, here) : null);
    }
}
