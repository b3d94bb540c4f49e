namespace Velmora.Engine.Time;

/// <summary>
/// The server's date and time, once it has told them. It follows the device's clock from then on, so that the hours in
/// which the computer slept count, too.
/// </summary>
public sealed class ServerClock(IWallClock device)
{
    TimeSpan ahead;

    public bool IsKnown { get; private set; }

    /// <summary>The device's time as long as nothing better is known.</summary>
    public DateTime Now => device.UtcNow.Shifted(ahead);

    public void Set(DateTime now)
    {
        ahead = now - device.UtcNow;
        IsKnown = true;
    }
}
