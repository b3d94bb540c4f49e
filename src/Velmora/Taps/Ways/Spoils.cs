using Velmora.Enemies;
using Velmora.Props;

namespace Velmora.Taps;

/// <summary>
/// Sends the hero on from coin to coin, so that one tap is enough for a heap or, where no enemy is left, for a pot and
/// what was in it. He never goes for coins unasked: players who wanted to go on saw him run off, and found no rule in
/// it.
/// </summary>
sealed class Spoils(Guide guide)
{
    /// <summary>Seconds until coins that a blow has thrown up can be taken.</summary>
    const float LandSeconds = 0.6f;

    /// <summary>The most steps from one coin of a heap to the next.</summary>
    const int MostSteps = 5;

    /// <summary>
    /// As long as enemies are left, coins within this many cells of each other are one heap. A tap there means one
    /// spot, so only coins that touch belong together.
    /// </summary>
    const float HeapReach = 1.5f;

    /// <summary>
    /// The hero doesn't go on to coins within this many cells of an enemy or a shooting trap. A mole, which stays in
    /// its hole, keeps fewer from him.
    /// </summary>
    const float GuardedReach = 4.5f;
    const float MoleReach = 2.5f;

    /// <summary>The cell to which the player has last sent the hero, perhaps for the first coin of a heap.</summary>
    Vector2Int goal;

    /// <summary>Coins that lay about before the hero has broken a pot.</summary>
    readonly HashSet<ItemDrop> older = [];

    /// <summary>The time from which the hero can take what was in a pot; null if he has broken none.</summary>
    double? landed;

    static double Now => Game.Current.Time.Game.Now;

    /// <summary>Remembers where the player has sent the hero, and what lies about at that time.</summary>
    public void Remember(Vector2Int to, Location here)
    {
        goal = to;
        landed = null;
        older.Clear();
        older.UnionWith(here.Object.FindAllBelow<ItemDrop>());
    }

    /// <summary>Called in each step in which no tap leads the hero.</summary>
    /// <param name="hasArrived">Whether the hero has just arrived where he was sent.</param>
    public void Rest(Location here, bool hasArrived)
    {
        if (hasArrived && here.IsCalm && guide.Way is { HasBroken: true })
            landed = Now + LandSeconds;
        else if ((hasArrived || Now > landed) && !InputManager.Instance.IsTouching)
            Gather(here);
    }

    /// <summary>Sends the hero for the next coin.</summary>
    public void Gather(Location here)
    {
        if (!InputManager.Instance.detectionEnabled)
            return;
        if (Next(here) is { } coin)
            guide.Fetch(coin, here);
        else
            landed = null;
    }

    /// <summary>
    /// Returns the next coin of the heap to which the hero was sent, or of what he has found in a pot; null if there is
    /// none. Coins on spikes, and near enemies and shooting traps, are left to the player's decision.
    /// </summary>
    ItemDrop? Next(Location here)
    {
        var cell = GameManager.Instance.player.currentPosIndex;
        var isHeap = landed is null;
        if (isHeap && guide.Way is not { HasCoin: true })
            return null;
        var reach = here.CellsInReach;
        var next = here
            .Object.FindAllBelow<ItemDrop>()
            .Where(static drop => drop is { collected: false, canCollect: true } and (ItemDropCoin or ItemDropGem))
            .Where(coin => reach.Contains(coin.currentPosIndex))
            .Where(coin => isHeap || !older.Contains(coin))
            .Where(coin => here.IsCalm || IsInHeap(coin) && !IsGuarded(coin) && IsWaySafe(coin))
            .MinBy(coin => reach.IndexOf(coin.currentPosIndex));
        return next is not null && here.WayBetween(cell, next.currentPosIndex).Count <= MostSteps ? next : null;

        bool IsInHeap(ItemDrop coin) => Math.Min(DistanceTo(coin, cell), DistanceTo(coin, goal)) <= HeapReach;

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
}
