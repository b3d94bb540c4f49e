namespace Velmora.Core;

/// <summary>Moments as they are stored and sent, the same in every country: "12/31/2026 23:59:59".</summary>
public static class DateText
{
    public static string ToDateText(this DateTime moment) =>
        moment.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Null when the text is empty, which means never, or no date.</summary>
    public static DateTime? ToDate(this string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var moment) ? moment : null;
}
