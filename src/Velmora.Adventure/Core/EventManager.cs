namespace Velmora.Core;

/// <summary>
/// News without details, by name: whoever moves the hero tells it here, and enemies, shots, doors and lessons listen
/// without knowing who told it.
/// </summary>
public sealed class EventManager : Manager<EventManager>
{
    public const string PlayerChangePosition = "PlayerChangePosition";
    public const string Swipe = "Swipe";
    public const string PlayerKilledEnemy = "PlayerKilledEnemy";

    readonly Dictionary<string, Action[]> eventDictionary = [];

    /// <summary>Whoever listens twice is called twice.</summary>
    public static void StartListening(string name, Action listener)
    {
        if (InstanceOrNull is { } bus)
            bus.eventDictionary[name] = [.. bus.ListenersOf(name), listener];
    }

    /// <summary>Ends every registration of that method on that object.</summary>
    public static void StopListening(string name, Action listener)
    {
        if (InstanceOrNull is { } bus && bus.eventDictionary.TryGetValue(name, out var listeners))
            bus.eventDictionary[name] = [.. listeners.Where(other => other != listener)];
    }

    /// <summary>
    /// Calls all who listen at this moment, in the order in which they began to. Who joins or leaves meanwhile counts
    /// from the next time on.
    /// </summary>
    public static void TriggerEvent(string name)
    {
        if (InstanceOrNull is not { } bus)
            return;
        foreach (var listener in bus.ListenersOf(name))
            if (listener.Target is not Component { IsDestroyed: true })
                listener();
    }

    Action[] ListenersOf(string name) => eventDictionary.GetValueOrDefault(name, []);
}
