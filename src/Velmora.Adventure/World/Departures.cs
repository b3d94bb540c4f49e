using Velmora.World.Moves;

namespace Velmora.World;

/// <summary>
/// Leads the hero on one way at a time. A way that comes too early is forgotten, or waits if it must.
/// </summary>
sealed class Departures(LocationManager places)
{
    /// <summary>The way that the hero is on, or was on last.</summary>
    Routine? way;

    /// <summary>The last way that has led the hero back after a defeat.</summary>
    Routine? respawn;

    /// <summary>A request that waits until the hero is free.</summary>
    Routine? request;

    /// <summary>Whether the hero is between two places.</summary>
    public bool IsOnTheWay => way is { IsRunning: true };

    /// <summary>Whether the hero can set out: he is alive, and on no other way.</summary>
    public bool IsFree => !IsOnTheWay && !GameManager.Instance.player.dead;

    /// <summary>Starts a way, unless the hero is on another one.</summary>
    public void Go(Way next)
    {
        if (IsOnTheWay || !next.IsForFallen && !IsFree)
            return;
        places.TellDeparted();
        way = places.StartRoutine(next.Go());
    }

    /// <summary>Does something as soon as the hero is free. Of several requests, only the last one counts.</summary>
    public void WhenFree(Action go)
    {
        request?.Stop();
        if (IsFree)
            go();
        else
            request = places.StartRoutine(GoLater());

        IEnumerator<Wait> GoLater()
        {
            yield return Wait.Until(() => IsFree);
            go();
        }
    }

    /// <summary>Stops the way that the hero is on.</summary>
    public void Halt() => way?.Stop();

    /// <summary>Leads a beaten hero back to the last room, after the way that he is on.</summary>
    public void Respawn()
    {
        if (respawn is { IsRunning: true })
            return;
        respawn = places.StartRoutine(RespawnAfter(way));
        way = respawn;
    }

    static IEnumerator<Wait> RespawnAfter(Routine? present)
    {
        if (present is not null)
            yield return Wait.Until(present);
        yield return Wait.Until(new Respawn().Go());
    }
}
