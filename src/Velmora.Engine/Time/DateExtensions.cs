namespace Velmora.Engine.Time;

public static class DateExtensions
{
    /// <summary>The sum. At the calendar's ends it stays there, so that any date plays.</summary>
    public static DateTime Shifted(this DateTime moment, TimeSpan by) =>
        by > DateTime.MaxValue - moment ? DateTime.MaxValue
        : by < DateTime.MinValue - moment ? DateTime.MinValue
        : moment + by;
}
