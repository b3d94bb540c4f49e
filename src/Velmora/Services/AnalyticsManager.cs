namespace Velmora.Services;

/// <summary>What tells how the game is played. Nothing leaves this computer: it goes to the log.</summary>
public static class AnalyticsManager
{
    public static void SetUserProperty(string key, string value) =>
        Game.Current.Outside.Log($"User property {key}: {value}");

    public static void LogEvent(string name, params (string Name, object Value)[] parameters) =>
        Game.Current.Outside.Log(
            $"Event {name}: {string.Join(", ", parameters.Select(one => $"{one.Name}={one.Value}"))}"
        );

    public static void LogScreen(string screenName) => Game.Current.Outside.Log($"Log screen: {screenName}");

    public static void LogSpendVirtualCurrency(string category, string item, string currency, int value) =>
        LogEvent(
            "spend_virtual_currency",
            ("category", category),
            ("item_name", item),
            ("virtual_currency_name", currency),
            ("value", value)
        );
}
