using System.Numerics;
using Velmora.Engine.Time;

namespace Velmora.Engine.Tweens;

/// <summary>All tweens of the running game. <see cref="TweenExtensions"/> has the usual ones.</summary>
public sealed class Tweening(GameTime time)
{
    static readonly WriteValue callWithNumber = static (changed, value) => ((Action<float>)changed)(value.X);

    readonly List<Change> running = [];
    readonly Stack<Change> unused = new();

    public int Count => running.Count;

    /// <summary>Passes a changing number to an action. The tween ends when its owner is destroyed.</summary>
    public Tween Value(SceneObject? owner, float from, float to, float seconds, Action<float> changed) =>
        Add(owner, new(changed, null, callWithNumber), new Vector4(from), new Vector4(to), seconds);

    /// <summary>Changes a value to a new one. The old value is read when the tween begins, after its delay.</summary>
    public Tween To(SceneObject owner, object subject, ReadValue read, WriteValue write, Vector4 to, float seconds) =>
        Add(owner, new(subject, read, write), default, to, seconds);

    /// <summary>Changes a value by an amount. Other changes to the same value are kept.</summary>
    public Tween By(SceneObject owner, object subject, ReadValue read, WriteValue write, Vector4 by, float seconds) =>
        Add(owner, new(subject, read, write), default, by, seconds, isRelative: true);

    /// <summary>Stops all tweens of this object or component; what they have changed stays as it is.</summary>
    public void Kill(object subject)
    {
        for (var i = 0; i < running.Count; i++)
            if (!running[i].IsOver && running[i].Concerns(subject))
                running[i].End();
    }

    public void Kill(string id)
    {
        for (var i = 0; i < running.Count; i++)
            if (!running[i].IsOver && running[i].Id == id)
                running[i].End();
    }

    public void KillAll()
    {
        foreach (var change in running)
            if (!change.IsOver)
                change.End();
    }

    internal void Run()
    {
        // Tweens that are started meanwhile run for the first time in the next step.
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (!running[i].IsOver)
                running[i].Run();

        var kept = 0;
        for (var i = 0; i < running.Count; i++)
            if (running[i].IsOver)
                unused.Push(running[i]);
            else
                running[kept++] = running[i];
        running.RemoveRange(kept, running.Count - kept);
    }

    Tween Add(SceneObject? owner, in Changeable value, Vector4 from, Vector4 to, float seconds, bool isRelative = false)
    {
        if (!unused.TryPop(out var change))
            change = new Change();
        change.Set(time, owner, value, from, to, seconds, isRelative);
        running.Add(change);
        return new Tween(change);
    }
}
