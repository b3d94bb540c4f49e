namespace Velmora.Engine;

/// <summary>The device's date and time.</summary>
public interface IWallClock
{
    DateTime Now { get; }

    /// <summary>The date and time in UTC, which doesn't jump with daylight saving.</summary>
    DateTime UtcNow { get; }

    /// <summary>
    /// The time that has passed while the computer was awake; changing the device's clock doesn't affect it.
    /// </summary>
    TimeSpan Running { get; }
}
