namespace Velmora.Engine.Time;

/// <summary>
/// The server's date and time, once it has told them. What has passed since then counts, whatever the device's clock is
/// set to.
/// </summary>
public sealed class ServerClock(IWallClock device)
{
    static readonly TimeSpan Tolerance = TimeSpan.FromSeconds(10);

    DateTime told;
    TimeSpan toldAt;
    DateTime deviceThen;

    public bool receivedServerTime { get; private set; }

    /// <summary>The device has slept since, or its clock was turned: only the server knows how late it is now.</summary>
    public bool IsDoubtful => receivedServerTime && (device.UtcNow - deviceThen - Passed).Duration() > Tolerance;

    /// <summary>The device's time as long as nothing better is known.</summary>
    public DateTime GetUpdatedServerTime() => receivedServerTime ? told.Shifted(Passed) : device.UtcNow;

    /// <summary>What the player's own clock shows, on the day that the server knows: nobody turns the date.</summary>
    public DateTime PlayersTime =>
        device.Now.Shifted(TimeSpan.FromDays(Math.Round((GetUpdatedServerTime() - device.UtcNow).TotalDays)));

    TimeSpan Passed => device.Running - toldAt;

    public void Set(DateTime now)
    {
        (told, toldAt, deviceThen) = (now, device.Running, device.UtcNow);
        receivedServerTime = true;
    }
}
