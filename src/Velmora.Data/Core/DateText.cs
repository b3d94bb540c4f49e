namespace Velmora.Core;

/// <summary>
/// Converts dates to the text in which they are stored and sent, the same in every country: "12/31/2026 23:59:59".
/// The text doesn't say whether the date is local or UTC: whoever stores it knows.
/// </summary>
public static class DateText
{
    public static string ToDateText(this DateTime moment) =>
        moment.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Reads a date. Null if the text is empty, which means never, or isn't a date.</summary>
    public static DateTime? ToDate(this string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.None, out var moment) ? moment : null;
}
