namespace Velmora.Start;

/// <summary>A server's clock: the device's time, which developers can set ahead or back.</summary>
public sealed class ShiftedClock(IWallClock device) : TimeProvider
{
    TimeSpan ahead;

    /// <summary>Sets the clock to this date and time.</summary>
    public void Set(DateTime now) => ahead = now - device.UtcNow;

    public override DateTimeOffset GetUtcNow() =>
        new(DateTime.SpecifyKind(device.UtcNow.Shifted(ahead), DateTimeKind.Utc));
}
