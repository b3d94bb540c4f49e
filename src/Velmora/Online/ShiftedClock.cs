namespace Velmora.Online;

/// <summary>The device's clock as a server reads it, which developers can set ahead or back.</summary>
public sealed class ShiftedClock(IWallClock device) : TimeProvider
{
    TimeSpan ahead;

    /// <summary>It is that date and time now.</summary>
    public void Set(DateTime now) => ahead = now - device.UtcNow;

    public override DateTimeOffset GetUtcNow() =>
        new(DateTime.SpecifyKind(device.UtcNow.Shifted(ahead), DateTimeKind.Utc));
}
