using System.Diagnostics;

#pragma warning disable RS0030 // Only this class may read the device's clock; all others ask the game's wall clock.
namespace Velmora.Engine.Time;

/// <summary>The device's real date and time.</summary>
public sealed class DeviceClock : IWallClock
{
    /// <summary>Shifts the clock, so that developers can try out other days.</summary>
    public TimeSpan Ahead { get; set; }

    public DateTime Now => DateTime.Now.Shifted(Ahead);
    public DateTime UtcNow => DateTime.UtcNow.Shifted(Ahead);
    public TimeSpan Running => Stopwatch.GetElapsedTime(0);
}
