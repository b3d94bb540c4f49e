namespace Velmora.Engine;

/// <summary>
/// Reuses objects that appear often. A pool is created when its template is first asked for, and grows when it is empty.
/// </summary>
public sealed class Pools(Templates templates)
{
    readonly Dictionary<string, Stack<SceneObject>> resting = [];

    /// <summary>Returns an object in its original state, switched on.</summary>
    public SceneObject Take(string template, SceneObject parent)
    {
        if (resting.TryGetValue(template, out var pool))
            while (pool.TryPop(out var rested))
            {
                // The object may have been destroyed together with its parent.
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

    /// <summary>
    /// Puts an object back into its pool and cancels its routines, calls and tweens. Calling it twice does no harm.
    /// </summary>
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
