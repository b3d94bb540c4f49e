using System.Globalization;

namespace Velmora.Engine.Text;

/// <summary>A language that the game speaks.</summary>
/// <param name="Name">As stored, and as its file of texts is called.</param>
/// <param name="OwnName">As its speakers write it.</param>
/// <param name="Tag">By which fonts and rules for capitals are found.</param>
public sealed record Language(string Name, string OwnName, string Tag)
{
    /// <summary>In the order in which they are offered.</summary>
    public static readonly IReadOnlyList<Language> All =
    [
        new("English", "English", "en"),
        new("Portuguese", "Português", "pt"),
        new("Spanish", "Español", "es"),
        new("French", "Français", "fr"),
        new("Japanese", "日本語", "ja"),
        new("Korean", "한국어", "ko"),
        new("German", "Deutsch", "de"),
        // Only these two tags bring Chinese shapes of characters that Japanese has, too.
        new("ChineseSimplified", "简体中文", "zh-CN"),
        new("ChineseTraditional", "繁體中文", "zh-TW"),
        new("Turkish", "Türkçe", "tr"),
        new("Russian", "Русский", "ru"),
        new("Italian", "Italiano", "it"),
        new("Indonesian", "Indonesia", "id"),
        new("Thai", "ไทย", "th"),
        new("Arabic", "العربية", "ar"),
    ];

    public static Language Default => All[0];

    public bool IsRightToLeft => Tag == "ar";

    internal CultureInfo Culture { get; } = CultureInfo.GetCultureInfo(Tag);

    /// <summary>As short as its speakers write it: "24 Dec".</summary>
    public string DayOf(DateTime moment)
    {
        // Not every culture counts the same months by itself.
        var format = (DateTimeFormatInfo)Culture.DateTimeFormat.Clone();
        format.Calendar = new GregorianCalendar();
        return moment.ToString(format.MonthDayPattern.Replace("MMMM", "MMM"), format);
    }

    /// <summary>The language of that name; null for one that the game doesn't speak.</summary>
    public static Language? Find(string name)
    {
        if (name == "Chinese")
            name = "ChineseSimplified";
        foreach (var language in All)
            if (language.Name == name)
                return language;
        return null;
    }

    /// <summary>The language of a device that is set to this culture; null for one that the game doesn't speak.</summary>
    public static Language? Of(CultureInfo culture)
    {
        if (culture.TwoLetterISOLanguageName == "zh")
            return Find(
                culture.Name is "zh-TW" or "zh-HK" or "zh-MO" || culture.Name.Contains("Hant")
                    ? "ChineseTraditional"
                    : "ChineseSimplified"
            );
        foreach (var language in All)
            if (language.Tag == culture.TwoLetterISOLanguageName)
                return language;
        return null;
    }
}
