using System.Diagnostics;

#pragma warning disable RS0030 // Everybody else asks the game's wall clock; this is it.
namespace Velmora.Engine.Time;

/// <summary>The real date and time.</summary>
public sealed class DeviceClock : IWallClock
{
    /// <summary>Developers try out other days.</summary>
    public TimeSpan Ahead { get; set; }

    public DateTime Now => DateTime.Now.Shifted(Ahead);
    public DateTime UtcNow => DateTime.UtcNow.Shifted(Ahead);
    public TimeSpan Running => Stopwatch.GetElapsedTime(0);
}
