namespace Velmora.Core;

/// <summary>
/// Tells the game's parts that something has happened, without details. Whoever moves the hero triggers an event by
/// name; enemies, shots, doors and lessons listen without knowing who has triggered it.
/// </summary>
public sealed class EventManager : Manager<EventManager>
{
    public const string PlayerChangePosition = "PlayerChangePosition";
    public const string Swipe = "Swipe";
    public const string PlayerKilledEnemy = "PlayerKilledEnemy";

    readonly Dictionary<string, Action[]> eventDictionary = [];

    /// <summary>Registers a listener. One that is registered twice is called twice.</summary>
    public static void StartListening(string name, Action listener)
    {
        if (InstanceOrNull is { } bus)
            bus.eventDictionary[name] = [.. bus.ListenersOf(name), listener];
    }

    /// <summary>Removes all registrations of this method on this object.</summary>
    public static void StopListening(string name, Action listener)
    {
        if (InstanceOrNull is { } bus && bus.eventDictionary.TryGetValue(name, out var listeners))
            bus.eventDictionary[name] = [.. listeners.Where(other => other != listener)];
    }

    /// <summary>
    /// Calls all present listeners in the order of their registration. Listeners that join or leave during the call
    /// count only from the next time on.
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
