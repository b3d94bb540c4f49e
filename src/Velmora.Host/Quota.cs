using System.Threading.RateLimiting;

namespace Velmora.Host;

/// <summary>So often in a while may somebody do something.</summary>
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
            // All of them share one clock.
            AutoReplenishment = false,
        };
        limiter = PartitionedRateLimiter.Create<string, string>(who =>
            RateLimitPartition.GetFixedWindowLimiter(who, _ => options)
        );
    }

    /// <summary>Counts it, unless that would be too often. What costs more than all that he has takes all.</summary>
    public bool Allows(string who, int price = 1) =>
        most > 0 && limiter.AttemptAcquire(who, Math.Min(price, most)).IsAcquired;

    public void Dispose() => limiter.Dispose();
}
