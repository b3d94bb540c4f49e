using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// What lies about where he has won by taps, or has opened a hoard: he fetches it as soon as he is free. So he does with the rest
/// of a heap, when he was sent for one coin.
/// </summary>
sealed class Spoils
{
    /// <summary>From the last blow until what it has thrown up can be taken.</summary>
    const float LandSeconds = 0.6f;

    /// <summary>Sent elsewhere meanwhile, he stands there so long before he sees to the rest.</summary>
    const float IdleSeconds = 2.5f;

    /// <summary>So many steps he goes for coins by himself. Whoever wants one that lies further away taps it.</summary>
    const int LongestWay = 16;

    /// <summary>Sent elsewhere, he turns back for no more than these.</summary>
    const int WayBack = 5;

    Location? place;
    double due;

    /// <summary>Where the player has sent him for the first coin.</summary>
    Vector2Int heap;

    /// <summary>Since he has won, or gone for what lies about.</summary>
    public bool IsSentElsewhere { get; private set; }

    static double Now => Game.Current.Time.Game.Now;

    public bool AreDue =>
        place is not null
        && Now > due
        && InputManager.Instance.detectionEnabled
        && !GameManager.Instance.player.isMoving;

    public bool AreDueIn(Location? here) => AreDue && place == here;

    public void Fall(Location here) => (place, due) = (here, Now + LandSeconds);

    /// <summary>Nobody there fights him any more.</summary>
    public void FallToVictor(Location here)
    {
        Fall(here);
        IsSentElsewhere = false;
    }

    /// <summary>The player has told him where to go.</summary>
    public void Send(Vector2Int goal) => (heap, IsSentElsewhere) = (goal, true);

    /// <param name="goesOn">He has just picked up another one.</param>
    public ItemDrop? Next(Location here, bool goesOn)
    {
        var most = IsSentElsewhere && !goesOn ? WayBack : LongestWay;
        var next = Meant.CoinNear(GameManager.Instance.player.currentPosIndex, heap, here);
        if (next is null || here.WayBetween(heap, next.currentPosIndex).Count > most)
            return null;
        IsSentElsewhere = false;
        return next;
    }

    /// <summary>He has something else to do. Into a fight nobody comes back for it.</summary>
    public void Wait()
    {
        if (place is { IsCalm: false })
            Forget();
        else
            due = Math.Max(due, Now + IdleSeconds);
    }

    public void Forget() => place = null;
}
