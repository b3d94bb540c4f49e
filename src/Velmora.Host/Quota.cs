using System.Collections.Concurrent;

namespace Velmora.Host;

/// <summary>So often in a while may somebody do something.</summary>
sealed class Quota(int most, TimeSpan span)
{
    readonly ConcurrentDictionary<string, int> counts = [];
    long begun = TimeProvider.System.GetTimestamp();

    /// <summary>Counts it, unless that was too often.</summary>
    public bool Allows(string who)
    {
        Renew();
        return counts.AddOrUpdate(who, 1, (_, count) => count + 1) <= most;
    }

    /// <summary>It was worth so many more.</summary>
    public void Charge(string who, int more) => counts.AddOrUpdate(who, more, (_, count) => count + more);

    /// <summary>Whether he has used it up, without counting.</summary>
    public bool IsUsedUp(string who)
    {
        Renew();
        return counts.GetValueOrDefault(who) >= most;
    }

    /// <summary>Whether he is beyond it by now, though it once allowed him this.</summary>
    public bool IsExceeded(string who) => counts.GetValueOrDefault(who) > most;

    void Renew()
    {
        var since = Interlocked.Read(ref begun);
        if (
            TimeProvider.System.GetElapsedTime(since) > span
            && Interlocked.CompareExchange(ref begun, TimeProvider.System.GetTimestamp(), since) == since
        )
            counts.Clear();
    }
}
