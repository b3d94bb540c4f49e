namespace Velmora.Engine;

/// <summary>Keeps what appears often. A pool grows when it is empty, and begins with the first wish for its template.</summary>
public sealed class Pools(Templates templates)
{
    readonly Dictionary<string, Stack<SceneObject>> resting = [];

    /// <summary>An object as good as new, switched on.</summary>
    public SceneObject Take(string template, SceneObject parent)
    {
        if (resting.TryGetValue(template, out var pool))
            while (pool.TryPop(out var rested))
            {
                // Its place may have been destroyed with it inside.
                if (rested.IsDestroyed)
                    continue;
                rested.SetParent(parent, keepScenePlace: false);
                rested.ResetTree();
                rested.IsActiveItself = true;
                return rested;
            }

        var made = templates.Make(template, parent);
        made.NoteAsMade();
        made.PooledAs = template;
        return made;
    }

    /// <summary>Puts it to rest: nothing that it had planned will happen. Twice does no harm.</summary>
    public void Return(SceneObject thing)
    {
        if (thing.IsDestroyed || !thing.IsActiveItself)
            return;
        if (thing.PooledAs is not { } template)
        {
            thing.Destroy();
            return;
        }
        thing.StopTree();
        thing.IsActiveItself = false;
        thing.SetParent(thing.Game.Root, keepScenePlace: false);
        if (!resting.TryGetValue(template, out var pool))
            resting[template] = pool = new Stack<SceneObject>();
        pool.Push(thing);
    }
}
