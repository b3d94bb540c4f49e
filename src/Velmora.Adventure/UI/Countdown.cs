using System.Text;

namespace Velmora.UI;

/// <summary>Writes how long something still takes. The text is empty when the time is up.</summary>
public static class Countdown
{
    const int MostDays = 999;

    /// <summary>The last format of hours, which is parsed only once: several clocks need it every second.</summary>
    static CompositeFormat hours = CompositeFormat.Parse("");

    static Engine.Text.Texts Texts => Game.Current.Texts;

    static CompositeFormat HoursFormat
    {
        get
        {
            var text = Texts["TimeCountdown"];
            // Another game may change the shared format meanwhile.
            var known = hours;
            return known.Format == text ? known : hours = CompositeFormat.Parse(text);
        }
    }

    /// <summary>Writes a time as "2:05". There may be more than 59 minutes.</summary>
    public static string Minutes(int seconds) =>
        Write(
            seconds,
            static left => string.Create(CultureInfo.InvariantCulture, $"{(int)left.TotalMinutes}:{left.Seconds:00}")
        );

    /// <summary>Writes a time in hours, minutes and seconds, without its whole days.</summary>
    public static string Hours(int seconds) =>
        Write(
            seconds,
            static left =>
                string.Format(CultureInfo.InvariantCulture, HoursFormat, left.Hours, left.Minutes, left.Seconds)
        );

    /// <summary>Writes a time in days, hours and minutes.</summary>
    public static string DaysAndHours(int seconds) =>
        Write(seconds, static left => Texts.Format("DaysCountdown", left.Days, left.Hours, left.Minutes));

    /// <summary>Writes a time in whole days. Less than a day counts as one.</summary>
    public static string Days(int seconds) =>
        Write(seconds, static left => Texts.Format("OnlyDaysCountdown", Math.Clamp(left.Days, 1, MostDays)));

    static string Write(int seconds, Func<TimeSpan, string> format) =>
        seconds < 1 ? "" : format(TimeSpan.FromSeconds(seconds));
}
