namespace Velmora.Waiting;

/// <summary>
/// A number of things that come back by themselves, such as energy: one each period. If they belong to a day, all come
/// back at once when the next day begins.
/// </summary>
/// <param name="refilled">When the present period began.</param>
public sealed class Stock(int maximum, TimeSpan period, StoredMoment refilled, Func<int> count, Action<int> store)
{
    public int Count => count();

    /// <summary>Whether nothing is missing. Gifts may exceed the maximum.</summary>
    public bool IsFull => Count >= maximum;

    /// <summary>The time until the next one comes back, or zero if nothing is missing.</summary>
    public TimeSpan ToNext => IsFull ? TimeSpan.Zero : period - (refilled.Age ?? TimeSpan.Zero);

    /// <summary>The time until the next one in whole seconds, for a countdown.</summary>
    public int SecondsToNext => Math.Max(0, (int)Math.Ceiling(ToNext.TotalSeconds));

    /// <summary>When the stock will be full again, by this device's clock, as a message needs it.</summary>
    public DateTime FullAt
    {
        get
        {
            var later = refilled.BelongsToDay || IsFull ? 0 : maximum - 1 - Count;
            return StoredMoment.After(ToNext + later * period);
        }
    }

    /// <summary>Gives back what has become due. Call it once a second.</summary>
    /// <returns>Whether anything came back.</returns>
    public bool Refill()
    {
        if (IsFull)
            return false;
        if (refilled.Age is not { } age)
        {
            refilled.SetNow();
            return false;
        }
        if (age < period)
            return false;
        using var together = SaveManager.Instance.Together();
        var due = refilled.BelongsToDay ? maximum : (int)Math.Min(maximum, age / period);
        store(Math.Min(maximum, Count + due));
        // For things that belong to a day, a new day begins only when the first one is spent on it.
        if (!refilled.BelongsToDay)
            refilled.SetAge(TimeSpan.FromTicks(age.Ticks % period.Ticks));
        return true;
    }

    /// <returns>False if the stock is empty.</returns>
    public bool TrySpend()
    {
        if (Count < 1)
            return false;
        using var together = SaveManager.Instance.Together();
        if (refilled.BelongsToDay && refilled.Age >= period)
        {
            // The first one that is spent on a new day comes back at once, whatever was left of the last day. Gifts
            // above the maximum are used up as always.
            var left = Count - 1;
            store(Math.Max(maximum, left));
            refilled.SetNow();
            return true;
        }
        // Until now nothing was missing, so a new period begins.
        if (Count == maximum && !refilled.BelongsToDay)
            refilled.SetNow();
        store(Count - 1);
        Refill();
        return true;
    }

    public void Add(int quantity) => store(Count + quantity);
}
