namespace Velmora.Engine.Time;

public static class DateExtensions
{
    /// <summary>
    /// Adds a time span to a moment. The result stays within the calendar's limits, so that the game works on any date.
    /// </summary>
    public static DateTime Shifted(this DateTime moment, TimeSpan by) =>
        by > DateTime.MaxValue - moment ? DateTime.MaxValue
        : by < DateTime.MinValue - moment ? DateTime.MinValue
        : moment + by;
}
