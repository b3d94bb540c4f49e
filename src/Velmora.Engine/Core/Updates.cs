namespace Velmora.Engine;

/// <summary>
/// Starts new components, then updates all that implement <see cref="IUpdated"/>, both in the order in which they were
/// enabled.
/// </summary>
sealed class Updates
{
    readonly List<Component> toStart = [];
    readonly List<Component> starting = [];
    readonly List<(Component Component, IUpdated Update)> updated = [];

    public void Add(Component component)
    {
        if (!component.IsStarted)
            toStart.Add(component);
        else
            AddUpdated(component);
    }

    public void Run()
    {
        // A component that is enabled while others start or update waits for the next step, so it never acts on a
        // half-built scene.
        starting.AddRange(toStart);
        toStart.Clear();
        foreach (var component in starting)
        {
            if (!component.IsRunning || component.IsStarted)
                continue;
            component.StartOnce();
            AddUpdated(component);
        }
        starting.Clear();

        var count = updated.Count;
        for (var i = 0; i < count; i++)
            if (updated[i].Component.IsRunning)
                updated[i].Update.Update();

        updated.RemoveAll(static entry => !(entry.Component.isListedForUpdates = entry.Component.IsRunning));
    }

    void AddUpdated(Component component)
    {
        if (component.isListedForUpdates || component is not IUpdated update)
            return;
        component.isListedForUpdates = true;
        updated.Add((component, update));
    }
}
