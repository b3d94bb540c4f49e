namespace Velmora.Engine.Time;

/// <summary>
/// The server's date and time, once the server has told them. From then on the clock measures the time that passes,
/// whatever the device's clock is set to.
/// </summary>
public sealed class ServerClock(IWallClock device)
{
    static readonly TimeSpan tolerance = TimeSpan.FromSeconds(10);

    DateTime serverTime;
    TimeSpan runningThen;
    DateTime deviceThen;

    public bool receivedServerTime { get; private set; }

    /// <summary>
    /// Whether the device has slept, or its clock was changed, since the server told the time. Then only the server
    /// knows the exact time.
    /// </summary>
    public bool IsDoubtful => receivedServerTime && (device.UtcNow - deviceThen - Passed).Duration() > tolerance;

    /// <summary>Returns the server's time; as long as that is unknown, the device's.</summary>
    public DateTime GetUpdatedServerTime() => receivedServerTime ? serverTime.Shifted(Passed) : device.UtcNow;

    /// <summary>
    /// The time on the player's own clock, but on the server's date, so that turning the device's date brings no
    /// advantage.
    /// </summary>
    public DateTime PlayersTime =>
        device.Now.Shifted(TimeSpan.FromDays(Math.Round((GetUpdatedServerTime() - device.UtcNow).TotalDays)));

    TimeSpan Passed => device.Running - runningThen;

    public void Set(DateTime now)
    {
        serverTime = now;
        runningThen = device.Running;
        deviceThen = device.UtcNow;
        receivedServerTime = true;
    }
}
