using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Coins and gems that lie about where the hero has won by taps, or has opened a hoard: he fetches them as soon as he is free.
/// So he does with the rest of a heap, when he was sent for one coin.
/// </summary>
sealed class Spoils(Guide guide)
{
    /// <summary>Coins that a blow has thrown up can be taken after so long.</summary>
    const float LandSeconds = 0.6f;

    /// <summary>The hero, sent elsewhere meanwhile, stands there so long before he sees to the rest.</summary>
    const float IdleSeconds = 2.5f;

    /// <summary>
    /// In steps: the hero goes no further for coins by himself. Whoever wants one that lies further away taps it.
    /// </summary>
    const int LongestWay = 16;

    /// <summary>The same after he was sent elsewhere.</summary>
    const int WayBack = 5;

    /// <summary>In cells: so near to each other coins are one heap.</summary>
    const float HeapReach = 3;

    /// <summary>In cells: no coin is fetched so near to an enemy or a shooter, unless the player says so.</summary>
    const float GuardedReach = 4.5f;

    /// <summary>The same from an enemy that stays in its hole.</summary>
    const float MoleReach = 2.5f;

    Location? place;
    double due;

    /// <summary>The cell to which the player has sent him for the first coin.</summary>
    Vector2Int heap;

    /// <summary>The player has sent him somewhere since he has won, or gone for coins.</summary>
    public bool IsSentElsewhere { get; private set; }

    static double Now => Game.Current.Time.Game.Now;

    bool AreDue =>
        place is not null
        && Now > due
        && InputManager.Instance.detectionEnabled
        && !GameManager.Instance.player.isMoving;

    void Fall(Location here) => (place, due) = (here, Now + LandSeconds);

    /// <summary>The stage is won: nobody there fights him any more.</summary>
    public void FallToVictor(Location here)
    {
        Fall(here);
        IsSentElsewhere = false;
    }

    /// <summary>The player has sent him there.</summary>
    public void Send(Vector2Int goal) => (heap, IsSentElsewhere) = (goal, true);

    /// <summary>The player tells the hero nothing: he sees to what lies about.</summary>
    /// <param name="hasArrived">An errand has just ended.</param>
    /// <param name="isByTaps">Whoever plays by keys walks there himself.</param>
    public void Rest(Location here, bool hasArrived, bool isByTaps)
    {
        if (hasArrived && (here is TreasureRoom || guide.Way is { HasBroken: true } or { HasWon: true }))
            Fall(here);
        else if ((hasArrived || AreDue) && !InputManager.Instance.IsTouching)
            Gather(isByTaps);
    }

    /// <summary>
    /// The hero goes for the next coin: of the heap to which he was sent, or of all that a stage has left to whoever wins it by
    /// taps.
    /// </summary>
    public void Gather(bool isByTaps)
    {
        if (!InputManager.Instance.detectionEnabled)
            return;
        var here = LocationManager.Instance.currentLocation;
        var goesOn = guide.Way is { HasCoin: true };
        var isMeant = goesOn || isByTaps && AreDue && place == here;
        if (here is not null && isMeant && Next(here, goesOn) is { } coin)
            guide.Fetch(coin, here);
        else if (AreDue)
            Forget();
    }

    /// <param name="goesOn">He has just picked up another coin.</param>
    ItemDrop? Next(Location here, bool goesOn)
    {
        var most = IsSentElsewhere && !goesOn ? WayBack : LongestWay;
        var next = CoinNear(GameManager.Instance.player.currentPosIndex, here);
        if (next is null || here.WayBetween(heap, next.currentPosIndex).Count > most)
            return null;
        IsSentElsewhere = false;
        return next;
    }

    /// <summary>
    /// The next coin of a heap, or of all after a fight. Nobody is sent for one that lies on spikes, or near an enemy or whatever
    /// shoots: the player has to want that.
    /// </summary>
    ItemDrop? CoinNear(Vector2Int cell, Location here)
    {
        var reach = here.CellsInReach;
        return here
            .Object.FindAllBelow<ItemDrop>()
            .Where(static drop => drop is { collected: false, canCollect: true } and (ItemDropCoin or ItemDropGem))
            .Where(coin => reach.Contains(coin.currentPosIndex))
            .Where(coin => here.IsCalm || IsInHeap(coin) && !IsGuarded(coin) && IsWaySafe(coin))
            .MinBy(coin => reach.IndexOf(coin.currentPosIndex));

        bool IsInHeap(ItemDrop coin) => Math.Min(DistanceTo(coin, cell), DistanceTo(coin, heap)) <= HeapReach;

        bool IsGuarded(ItemDrop coin) =>
            here.TrapAt(coin.currentPosIndex) is not null
            || here.Dangers.Any(danger =>
                danger is GridThing thing and not FloorTrap
                && DistanceTo(coin, thing.currentPosIndex) < (thing is EnemyMole ? MoleReach : GuardedReach)
            );

        bool IsWaySafe(ItemDrop coin) => !here.WayBetween(cell, coin.currentPosIndex).Exists(here.IsAimedAt);

        static float DistanceTo(ItemDrop coin, Vector2Int cell) =>
            Vector2.Distance(coin.currentPosIndex.Centre, cell.Centre);
    }

    /// <summary>The coins have to wait: the hero has something else to do. Into a fight nobody comes back for them.</summary>
    public void Wait()
    {
        if (place is { IsCalm: false })
            Forget();
        else
            due = Math.Max(due, Now + IdleSeconds);
    }

    void Forget() => place = null;
}
