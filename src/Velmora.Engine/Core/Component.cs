using System.Numerics;
using Velmora.Engine.Sound;
using Velmora.Engine.Time;

namespace Velmora.Engine;

/// <summary>A component that wants to be asked in every step. It must be started and enabled for that.</summary>
public interface IUpdated
{
    void Update();
}

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Its five moments come in this order: created (at once, also on an object
/// that is switched off), enabled, started (once, before its first update), disabled, destroyed.
/// </summary>
public abstract class Component : ISoundOwner
{
    SceneObject? owner;
    bool enabled = true;
    bool enabledAsMade = true;
    List<Hold>? held;
    internal bool isListedForUpdates;

    public SceneObject Object => owner ?? throw new InvalidOperationException($"{GetType().Name} stands on no object.");
    public Game Game => Object.Game;
    Vector2 ISoundOwner.Position => Object.Position;
    internal bool HasObject => owner is not null;

    /// <summary>Switched on itself; whether it runs also depends on its object.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            if (owner is { IsActive: true })
                Switch(value);
        }
    }

    public bool IsRunning { get; private set; }

    /// <summary>It can hold something: whatever it holds ends when this does.</summary>
    internal bool IsThere => enabled && owner is { IsActive: true } && !IsDestroyed;

    public bool IsStarted { get; private set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>It stands on its object. Fields set by the maker come later: use <see cref="Start"/> for them.</summary>
    protected virtual void OnCreated() { }

    /// <summary>A template makes it: its pictures and parts, as the map's words want them.</summary>
    protected internal virtual void Build(Parameters parameters) { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, in the first step in which it is enabled.</summary>
    protected virtual void Start() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>A pool's template has finished its object: now is the time to note what <see cref="Reset"/> brings back.</summary>
    protected virtual void OnMade() { }

    /// <summary>Called when its object leaves a pool: whatever an earlier life changed is put back here.</summary>
    protected virtual void Reset() { }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>Runs the first piece at once. The routine ends when this object is switched off or destroyed.</summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => Game.Routines.Start(this, body);

    public void StopRoutines() => Game.Routines.StopAll(this);

    /// <summary>Calls the method after some game seconds, even if the object is switched off by then.</summary>
    public void Call(Action method, float seconds) => Game.Calls.Add(this, method, seconds, Game.Time.Game);

    /// <summary>The same by the clock that no pause stops.</summary>
    public void CallInRealTime(Action method, float seconds) => Game.Calls.Add(this, method, seconds, Game.Time.Real);

    /// <summary>Again and again, by the clock that no pause stops.</summary>
    public void CallEvery(float realSeconds, Action method) =>
        Game.Calls.Add(this, method, realSeconds, Game.Time.Real, repeats: true);

    public void CancelCall(Action method) => Game.Calls.Cancel(method);

    public void CancelCalls() => Game.Calls.CancelAll(this);

    public bool IsCalling(Action method) => Game.Calls.IsPending(method);

    internal void EndsWithMe(Hold hold) => (held ??= []).Add(hold);

    internal void Release(Hold hold) => held?.Remove(hold);

    internal void Join(SceneObject newOwner)
    {
        owner = newOwner;
        OnCreated();
        if (enabled && newOwner.IsActive && !IsRunning && !IsDestroyed)
            Switch(true);
    }

    /// <summary>Follows its object's state; its own flag decides, too.</summary>
    internal void ObjectSwitched(bool on)
    {
        if (!on)
            Game.Routines.StopAll(this);
        if (enabled && IsRunning != on)
            Switch(on);
    }

    internal void Leave()
    {
        if (IsDestroyed)
            return;
        if (IsRunning)
            Switch(false);
        IsDestroyed = true;
        Game.Routines.StopAll(this);
        OnDestroyed();
    }

    internal void NoteAsMade()
    {
        enabledAsMade = enabled;
        OnMade();
    }

    internal void ResetAsMade()
    {
        Enabled = enabledAsMade;
        Reset();
    }

    internal void StartOnce()
    {
        if (IsStarted)
            return;
        IsStarted = true;
        Start();
    }

    void Switch(bool on)
    {
        IsRunning = on;
        if (on)
        {
            Game.Register(this);
            OnEnabled();
        }
        else
        {
            OnDisabled();
            while (held is [.., var last])
                last.Dispose();
        }
    }
}
