namespace Velmora.Engine;

/// <summary>Starts what is new, then updates what asked for it, both in the order in which they were enabled.</summary>
sealed class Updates
{
    readonly List<Component> fresh = [];
    readonly List<Component> starting = [];
    readonly List<Component> updated = [];

    public void Add(Component component)
    {
        if (!component.IsStarted)
            fresh.Add(component);
        else if (component is IUpdated)
            AddUpdated(component);
    }

    public void Run()
    {
        // What is enabled while others start or update waits for the next step, so nobody acts on a half-built place.
        starting.AddRange(fresh);
        fresh.Clear();
        foreach (var component in starting)
        {
            if (!component.IsRunning || component.IsStarted)
                continue;
            component.StartOnce();
            if (component is IUpdated)
                AddUpdated(component);
        }
        starting.Clear();

        var count = updated.Count;
        for (var i = 0; i < count; i++)
            if (updated[i].IsRunning)
                ((IUpdated)updated[i]).Update();

        updated.RemoveAll(static component => !(component.isListedForUpdates = component.IsRunning));
    }

    void AddUpdated(Component component)
    {
        if (component.isListedForUpdates)
            return;
        component.isListedForUpdates = true;
        updated.Add(component);
    }
}
