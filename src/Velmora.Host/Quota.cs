using System.Threading.RateLimiting;

namespace Velmora.Host;

/// <summary>Limits how often somebody may do something within a time span.</summary>
sealed class Quota : IDisposable
{
    readonly int most;
    readonly PartitionedRateLimiter<string> limiter;

    public Quota(int most, TimeSpan span)
    {
        this.most = most;
        var options = new FixedWindowRateLimiterOptions
        {
            PermitLimit = Math.Max(most, 1),
            Window = span,
            // The limits of all senders share one timer.
            AutoReplenishment = false,
        };
        limiter = PartitionedRateLimiter.Create<string, string>(who =>
            RateLimitPartition.GetFixedWindowLimiter(who, _ => options)
        );
    }

    /// <summary>
    /// Counts an action, unless that would be too often. One that costs more than the whole quota uses it up.
    /// </summary>
    public bool Allows(string who, int price = 1) =>
        most > 0 && limiter.AttemptAcquire(who, Math.Min(price, most)).IsAcquired;

    public void Dispose() => limiter.Dispose();
}
