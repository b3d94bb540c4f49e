namespace Velmora.Journal;

/// <summary>
/// Counts how the game is played, in a journal beside the save. It has two back-ends, and nothing of either leaves this
/// computer. <c>content/events.txt</c> says which back-end gets which events.
/// </summary>
public sealed class AnalyticsManager : Manager<AnalyticsManager>, ILoadsSave
{
    const string File = "journal.tsv";

    // The names of the two back-ends.
    const string Service = "service";
    const string Engine = "engine";

    /// <summary>The most money that anybody can have found by playing. Whoever has more isn't counted.</summary>
    const int MostGems = 99_998;

    /// <inheritdoc cref="MostGems"/>
    const int MostCoins = 999_998;

    /// <summary>What money is spent on.</summary>
    public enum SpendCurrencyCategory
    {
        Clothes,
        Decoration,
        Characters,
        Accessories,
        Others,
        Mounts,
    }

    /// <summary>Purchases of anything that isn't a thing with a name of its own.</summary>
    public enum SpendCurrencyItemName
    {
        WorkshopTicket,
        FullWorkshopTicket,
        OpenChest,
        FreeGem,
        OneEnergy,
        FullEnergy,
        ReviveCampaign,
        ReviveWorkshop,
        Skip,
        Coins,
        ReviveDungeon,
        OneAccessorySlot,
        TwoAccessorySlot,
        HouseUpgrade,
        DailyReward,
        MinigameToken,
        FullMinigameToken,
        HealthBoost,
        DungeonBoost,
    }

    public enum CurrencyName
    {
        Gems,
        Coins,
        RewardedVideo,
    }

    /// <summary>
    /// The journal's file. Null until the save is read, because nobody knows before whether the player wants a journal.
    /// </summary>
    JournalFile? journal;

    /// <summary>
    /// Whether the journal also gets properties of the player, such as his stage. If he switches the journal on in the
    /// middle of a game, it gets them from the next start on.
    /// </summary>
    bool tellsProperties;

    /// <summary>Whether every line also goes to the log.</summary>
    public bool logEnabled;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Whether the player wants no journal.</summary>
    public static bool AnalyticsOptOut
    {
        get => Save.AnalyticsOptOut;
        set => Save.AnalyticsOptOut = value;
    }

    static bool IsOff => Save.AnalyticsOptOut || Save.AnalyticsBlocked;

    public void LoadSave(SaveManager save)
    {
        var isStart = journal is null;
        journal ??= new JournalFile(Game.Outside.Preferences.Beside(File), Game.Outside.Log);
        if (save.Gems > MostGems || save.Coins > MostCoins)
            BlockAnalytics();
        tellsProperties |= isStart && !IsOff;
        if (IsOff || !tellsProperties || save.AlreadySetDefaultProperties)
            return;
        SetUserProperty("control_type", $"{InputManager.ControlType.Swipe}");
        save.AlreadySetDefaultProperties = true;
    }

    protected override void OnDestroyed() => journal?.Dispose();

    /// <summary>Stops counting the player, who is no usual one, and never asks him for his opinion.</summary>
    public static void BlockAnalytics()
    {
        using (Save.Together())
        {
            Save.AlreadyRateGame = true;
            Save.AnalyticsBlocked = true;
        }
    }

    // ---- Events

    /// <summary>
    /// Writes an event for each back-end that wants it, with only the values that the back-end wants.
    /// </summary>
    public static void LogEvent(string name, params IReadOnlyList<(string Name, object Value)> values)
    {
        var known = JournalEvents.Find(name);
        if (known?.Service is { } service)
            LogEventService(name, values.Where(value => service.Contains(value.Name)));
        if (known?.Engine is { } engine)
            LogEventEngine(name, values.Where(value => engine.Contains(value.Name)));
    }

    public static void LogEventService(string name, params IEnumerable<(string Name, object Value)> values) =>
        InstanceOrNull?.Write(Service, name, values);

    public static void LogEventEngine(string name, params IEnumerable<(string Name, object Value)> values) =>
        InstanceOrNull?.Write(Engine, name, values);

    public static void LogScreen(string screenName) =>
        LogEvent("screen_visit", ("screen_name", screenName), ("screen_class", "GAME_UI"));

    /// <summary>Records the purchase of a thing with a name and a price of its own.</summary>
    public static void LogSpendVirtualCurrency(
        SpendCurrencyCategory category,
        string item,
        Prices.PriceCurrency currency,
        int price
    ) => LogSpend(category, item, currency == Prices.PriceCurrency.Gem ? CurrencyName.Gems : CurrencyName.Coins, price);

    public static void LogSpendVirtualCurrency(SpendCurrencyItemName item, CurrencyName currency, int value) =>
        LogSpend(SpendCurrencyCategory.Others, $"{item}", currency, value);

    static void LogSpend(SpendCurrencyCategory category, string item, CurrencyName currency, int value) =>
        LogEvent(
            "spend_virtual_currency",
            ("item_category", category),
            ("item_name", item),
            ("virtual_currency_name", currency),
            ("value", value)
        );

    // ---- Properties of the player

    public static void SetUserProperty(string key, string value)
    {
        if (InstanceOrNull is { tellsProperties: true } manager)
            manager.Write(Service, key, [("value", value)]);
    }

    // ---- The file: moment, back-end, name, values

    void Write(string backEnd, string name, IEnumerable<(string Name, object Value)> values)
    {
        if (journal is null || IsOff)
            return;
        var words = values.Select(value => Words(backEnd, value.Name, value.Value));
        var line = string.Join('\t', [$"{Game.Outside.Clock.Now:s}", backEnd, name, .. words]);
        journal.Add(line);
        if (logEnabled)
            Game.Outside.Log(line);
    }

    static string Words(string backEnd, string name, object value) =>
        value switch
        {
            StageName stage when backEnd == Service => $"level={stage.World}{stage.Joint}{stage.Number}",
            StageName stage => $"world_name={stage.World}\tlevel_id={stage.Number}",
            _ => $"{name}={value}",
        };
}
