using System.Globalization;

namespace Velmora.Engine.Text;

/// <summary>A language that the game speaks.</summary>
/// <param name="Name">The name under which the language is stored, and the name of its file of texts.</param>
/// <param name="OwnName">The name as the language's speakers write it.</param>
/// <param name="Tag">The code by which fonts and rules for capitals are found, such as "de".</param>
public sealed record Language(string Name, string OwnName, string Tag)
{
    /// <summary>All languages, in the order in which the player can choose them.</summary>
    public static readonly IReadOnlyList<Language> All =
    [
        new("English", "English", "en"),
        new("Portuguese", "Português", "pt"),
        new("Spanish", "Español", "es"),
        new("French", "Français", "fr"),
        new("Japanese", "日本語", "ja"),
        new("Korean", "한국어", "ko"),
        new("German", "Deutsch", "de"),
        // With the tag "zh" alone, fonts may show the Japanese shapes of characters that both languages have.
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

    /// <summary>Returns a day in the language's short form, such as "24 Dec".</summary>
    public string DayOf(DateTime moment)
    {
        // Some cultures have another calendar by default.
        var format = (DateTimeFormatInfo)Culture.DateTimeFormat.Clone();
        format.Calendar = new GregorianCalendar();
        return moment.ToString(format.MonthDayPattern.Replace("MMMM", "MMM"), format);
    }

    /// <summary>Finds a language by its name; null if the game doesn't have it.</summary>
    public static Language? Find(string name)
    {
        // Older saves hold this name.
        if (name == "Chinese")
            name = "ChineseSimplified";
        foreach (var language in All)
            if (language.Name == name)
                return language;
        return null;
    }

    /// <summary>Finds the language for a device with this culture; null if the game doesn't have it.</summary>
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
