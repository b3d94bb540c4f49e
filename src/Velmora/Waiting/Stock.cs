namespace Velmora.Waiting;

/// <summary>
/// A number of things that comes back by itself, such as energy: one each period; or, if the last refill belongs to a day,
/// all at once when the next begins.
/// </summary>
/// <param name="refilled">When the running period began.</param>
public sealed class Stock(int maximum, TimeSpan period, StoredMoment refilled, Func<int> count, Action<int> store)
{
    public int Count => count();

    /// <summary>Gifts may make it more than full.</summary>
    public bool IsFull => Count >= maximum;

    /// <summary>Zero when nothing is missing.</summary>
    public TimeSpan ToNext => IsFull ? TimeSpan.Zero : period - (refilled.Age ?? TimeSpan.Zero);

    /// <summary>Whole ones, for a countdown.</summary>
    public int SecondsToNext => Math.Max(0, (int)Math.Ceiling(ToNext.TotalSeconds));

    /// <summary>By this device's clock, as a message needs it.</summary>
    public DateTime FullAt
    {
        get
        {
            var later = refilled.BelongsToDay || IsFull ? 0 : maximum - 1 - Count;
            return StoredMoment.After(ToNext + later * period);
        }
    }

    /// <summary>Gives back what has become due. Ask once a second.</summary>
    /// <returns>Whether that was anything.</returns>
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
        // A day begins with what is spent first on it.
        if (!refilled.BelongsToDay)
            refilled.SetAge(TimeSpan.FromTicks(age.Ticks % period.Ticks));
        return true;
    }

    /// <returns>False when there is none.</returns>
    public bool TrySpend()
    {
        if (Count < 1)
            return false;
        using var together = SaveManager.Instance.Together();
        if (refilled.BelongsToDay && refilled.Age >= period)
        {
            // The new day brings back what is spent first on it, whatever was left of the last one.
            store(Math.Max(maximum, Count - 1));
            refilled.SetNow();
            return true;
        }
        // Until now nothing was missing.
        if (Count == maximum && !refilled.BelongsToDay)
            refilled.SetNow();
        store(Count - 1);
        Refill();
        return true;
    }

    public void Add(int quantity) => store(Count + quantity);
}
