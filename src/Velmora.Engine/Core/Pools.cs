using System.Numerics;

namespace Velmora.Engine;

/// <summary>What a pool restores of each object, besides its components.</summary>
readonly record struct StateAsMade(Vector2 Position, Vector2 Scale, float Rotation, bool IsActive);

/// <summary>
/// Reuses objects that appear often. A pool is created when its template is first asked for, and grows when it is
/// empty.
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
                Reset(rested);
                rested.IsActiveItself = true;
                return rested;
            }

        var made = templates.Make(template, parent);
        NoteAsMade(made);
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
        Stop(thing);
        thing.IsActiveItself = false;
        thing.SetParent(thing.Game.Root, keepScenePlace: false);
        if (!resting.TryGetValue(template, out var pool))
            resting[template] = pool = new Stack<SceneObject>();
        pool.Push(thing);
    }

    // These methods loop by index: to enumerate a read-only list makes garbage, and pools are used all the time.

    /// <summary>Notes the state of an object that a template has just made, and of everything below it.</summary>
    static void NoteAsMade(SceneObject thing)
    {
        thing.AsMade = new(thing.LocalPosition, thing.LocalScale, thing.LocalRotation, thing.IsActiveItself);
        for (var i = 0; i < thing.Components.Count; i++)
            thing.Components[i].NoteAsMade();
        for (var i = 0; i < thing.Children.Count; i++)
            NoteAsMade(thing.Children[i]);
    }

    /// <summary>Restores everything that an earlier use of the object has changed.</summary>
    static void Reset(SceneObject thing)
    {
        if (thing.AsMade is { } made)
        {
            thing.LocalPosition = made.Position;
            thing.LocalScale = made.Scale;
            thing.LocalRotation = made.Rotation;
        }
        for (var i = 0; i < thing.Components.Count; i++)
            thing.Components[i].ResetAsMade();
        for (var i = 0; i < thing.Children.Count; i++)
        {
            var child = thing.Children[i];
            child.IsActiveItself = child.AsMade?.IsActive ?? child.IsActiveItself;
            Reset(child);
        }
    }

    static void Stop(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
        {
            thing.Components[i].StopRoutines();
            thing.Components[i].CancelCalls();
        }
        thing.Game.Tweens.Kill(thing);
        for (var i = 0; i < thing.Children.Count; i++)
            Stop(thing.Children[i]);
    }
}
