using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Sends the hero for coins and gems that lie about after a victory or in a treasure room, as soon as he is free. If
/// the player sends him for one coin of a heap, he fetches the rest, too. As long as enemies are left, he goes only for
/// what was in a pot that he was sent to break. This is only for players who steer by taps.
/// </summary>
sealed class Spoils(Guide guide)
{
    /// <summary>Seconds until coins that a blow has thrown up can be taken.</summary>
    const float LandSeconds = 0.6f;

    /// <summary>
    /// Seconds for which the hero stands still before he fetches coins that lie far away, or any after he was sent
    /// elsewhere. Players who wanted to go on at once saw him run off across the whole stage.
    /// </summary>
    const float IdleSeconds = 2.5f;

    /// <summary>The most steps that the hero walks to a coin by himself at once, and after he was sent elsewhere.</summary>
    const int ShortWay = 5;

    /// <summary>
    /// The most steps that the hero walks to a coin by himself. Players tap coins that are further away.
    /// </summary>
    const int LongestWay = 16;

    /// <summary>Coins within this many cells of each other are one heap.</summary>
    const float HeapReach = 3;

    /// <summary>
    /// The hero doesn't fetch coins within this many cells of an enemy or a shooting trap, unless the player sends him.
    /// </summary>
    const float GuardedReach = 4.5f;

    /// <summary>The hero doesn't fetch coins within this many cells of a mole, which stays in its hole.</summary>
    const float MoleReach = 2.5f;

    Location? place;
    double due;

    /// <summary>Whether nothing near the hero is left, and he has stood still since, so that he may go far.</summary>
    bool isIdle;

    /// <summary>The cell to which the player has last sent the hero, perhaps for the first coin of a heap.</summary>
    Vector2Int heap;

    /// <summary>
    /// Whether the player has sent the hero somewhere since the victory, or since he last went for coins.
    /// </summary>
    public bool IsSentElsewhere { get; private set; }

    static double Now => Game.Current.Time.Game.Now;

    bool AreDue =>
        place is not null
        && Now > due
        && InputManager.Instance.detectionEnabled
        && !GameManager.Instance.player.isMoving;

    void Fall(Location here) => (place, due, isIdle) = (here, Now + LandSeconds, false);

    /// <summary>Sends the hero for the coins of a stage that is won, where no enemy is left.</summary>
    public void FallToVictor(Location here)
    {
        Fall(here);
        IsSentElsewhere = false;
    }

    /// <summary>Remembers where the player has sent the hero.</summary>
    public void Send(Vector2Int goal) => (heap, IsSentElsewhere) = (goal, true);

    /// <summary>Called in each step in which the player gives no command. The hero may fetch what lies about.</summary>
    /// <param name="hasArrived">Whether the hero has just arrived where he was sent.</param>
    /// <param name="isByTaps">Whether the player steers by taps. With keys he walks to the coins himself.</param>
    public void Rest(Location here, bool hasArrived, bool isByTaps)
    {
        if (hasArrived && (here is TreasureRoom || guide.Way is { HasBroken: true }))
            Fall(here);
        else if ((hasArrived || AreDue) && !InputManager.Instance.IsTouching)
            Gather(isByTaps);
    }

    /// <summary>
    /// Sends the hero for the next coin: of the heap to which he was sent, or of everything that a won stage has left.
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
        else if (AreDue && !isIdle)
        {
            due = Now + IdleSeconds;
            isIdle = true;
        }
        else if (AreDue)
            Forget();
    }

    /// <param name="goesOn">Whether the hero has just picked up another coin.</param>
    ItemDrop? Next(Location here, bool goesOn)
    {
        var most = isIdle && (goesOn || !IsSentElsewhere) ? LongestWay : ShortWay;
        var cell = GameManager.Instance.player.currentPosIndex;
        var next = CoinNear(cell, here);
        if (next is null || here.WayBetween(cell, next.currentPosIndex).Count > most)
            return null;
        IsSentElsewhere = false;
        return next;
    }

    /// <summary>
    /// Returns the next coin of a heap, or of all coins once the fight is over; null if there is none. Coins on spikes,
    /// and near enemies and shooting traps, are left to the player's decision.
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

    /// <summary>
    /// Lets the coins wait, because the hero has something else to do. For coins in a fight he doesn't come back.
    /// </summary>
    public void Wait()
    {
        if (place is { IsCalm: false })
            Forget();
        else
            due = Math.Max(due, Now + IdleSeconds);
    }

    void Forget() => place = null;
}
