using Velmora.Engine.Time;

namespace Velmora.Engine;

/// <summary>A clock whose time is set by code, for tests and tools.</summary>
public sealed class SetClock : IWallClock
{
    public DateTime Now { get; set; } = new(2027, 1, 1, 12, 0, 0);
    public DateTime UtcNow => Now.Shifted(-Zone);

    /// <summary>How far local time is ahead of UTC.</summary>
    public TimeSpan Zone { get; set; }

    /// <summary>
    /// The running time follows <see cref="Now"/>, except for the part that <see cref="Skipped"/> declares as slept
    /// through or changed by hand.
    /// </summary>
    public TimeSpan Running => UtcNow - DateTime.MinValue - Skipped;
    public TimeSpan Skipped { get; set; }
}
