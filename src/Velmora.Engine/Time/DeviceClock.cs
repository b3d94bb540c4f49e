using System.Diagnostics;

#pragma warning disable RS0030 // Everybody else asks the game's wall clock; this is it.
namespace Velmora.Engine.Time;

/// <summary>The real date and time.</summary>
public sealed class DeviceClock : IWallClock
{
    public DateTime Now => DateTime.Now;
    public DateTime UtcNow => DateTime.UtcNow;
    public TimeSpan Running => Stopwatch.GetElapsedTime(0);
}
