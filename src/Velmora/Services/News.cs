using System.Text;

namespace Velmora.Services;

/// <summary>Money for everybody who plays on a server. A gift is given once for each number.</summary>
public readonly record struct NewsGift(int Number, int Coins, int Gems);

/// <summary>
/// Settings and gifts that a server tells all its games. The text comes from outside, so each line must be a known word
/// with values within bounds, or it is left out.
/// </summary>
public sealed class News
{
    public const int MostBytes = 16 * 1024;

    const int MostCoins = 10_000;
    const int MostGems = 1000;

    /// <summary>The known settings with their bounds; null for those that are true or false.</summary>
    static readonly Dictionary<string, (int Lowest, int Highest)?> known = new()
    {
        ["ads_disabled"] = null,
        ["ads_interval"] = (10, 3600),
        ["rewarded_energy"] = null,
        ["start_with_3hp"] = null,
        ["alternative_revive_price"] = null,
        ["alternative_accessories_discount"] = null,
    };

    readonly Dictionary<string, string> settings = [];
    readonly List<NewsGift> gifts = [];

    /// <param name="log">Called with each line that is left out.</param>
    public News(string text, Action<string> log)
    {
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
            if (line != "" && !Read(line.Split(' ')))
                log($"News: \"{line[..Math.Min(line.Length, 80)]}\" is left out.");
    }

    public IReadOnlyDictionary<string, string> Settings => settings;
    public IReadOnlyList<NewsGift> Gifts => gifts;

    /// <returns>Whether the line makes sense.</returns>
    bool Read(string[] words) =>
        words switch
        {
            ["gift", var number, var coins, var gems] => ReadGift(number, coins, gems),
            [var key, var value] => ReadSetting(key, value),
            _ => false,
        };

    bool ReadGift(string number, string coins, string gems)
    {
        if (
            NumberIn((1, int.MaxValue), number) is not { } giftNumber
            || NumberIn((0, MostCoins), coins) is not { } giftCoins
            || NumberIn((0, MostGems), gems) is not { } giftGems
        )
            return false;
        gifts.Add(new NewsGift(giftNumber, giftCoins, giftGems));
        return true;
    }

    bool ReadSetting(string key, string value)
    {
        if (!known.TryGetValue(key, out var range))
            return false;
        if (range is null ? value is not ("true" or "false") : NumberIn(range.Value, value) is null)
            return false;
        settings[key] = value;
        return true;
    }

    /// <summary>Reads a number that consists of digits alone and lies in this range; null for all else.</summary>
    static int? NumberIn((int Lowest, int Highest) range, string word) =>
        int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        && number >= range.Lowest
        && number <= range.Highest
            ? number
            : null;

    /// <param name="otherwise">The value of a setting that the server doesn't name.</param>
    public bool Flag(string key, bool otherwise = false) =>
        settings.TryGetValue(key, out var value) ? value == "true" : otherwise;

    /// <inheritdoc cref="Flag"/>
    public int Number(string key, int otherwise) =>
        settings.TryGetValue(key, out var value) ? int.Parse(value, CultureInfo.InvariantCulture) : otherwise;

    /// <summary>Returns the settings as lines again, to be stored.</summary>
    public override string ToString() =>
        string.Join('\n', settings.Select(setting => $"{setting.Key} {setting.Value}"));

    /// <summary>
    /// Reads the news; null for bytes from somebody else, such as a login page, which are no text or have no known
    /// line.
    /// </summary>
    public static News? Of(byte[] body, Action<string> log)
    {
        try
        {
            var text = new UTF8Encoding(false, throwOnInvalidBytes: true).GetString(body);
            var news = new News(text, log);
            return news is { Settings.Count: 0, Gifts.Count: 0 } && !string.IsNullOrWhiteSpace(text) ? null : news;
        }
        catch (DecoderFallbackException)
        {
            return null;
        }
    }
}
