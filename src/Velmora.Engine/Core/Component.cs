using System.Numerics;
using Velmora.Engine.Sound;
using Velmora.Engine.Time;

namespace Velmora.Engine;

/// <summary>A component that is updated in every step while it is started and enabled.</summary>
public interface IUpdated
{
    void Update();
}

/// <summary>
/// A behaviour of a <see cref="SceneObject"/>. Its methods are called in this order: created (at once, also on an
/// object that is switched off), enabled, started (once, before the first update), disabled, destroyed.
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

    /// <summary>The component's own switch. Whether it runs also depends on its object.</summary>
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

    /// <summary>
    /// Whether the component is switched on and not destroyed, so that it can take a <see cref="Hold"/>. Its holds end
    /// when it is switched off.
    /// </summary>
    internal bool IsThere => enabled && owner is { IsActive: true } && !IsDestroyed;

    public bool IsStarted { get; private set; }
    public bool IsDestroyed { get; private set; }

    /// <summary>
    /// Called when the component has been added to its object. Fields that the creator sets afterwards are still empty:
    /// use <see cref="Start"/> for them.
    /// </summary>
    protected virtual void OnCreated() { }

    /// <summary>
    /// Called when a template makes the component: adds its pictures and parts according to the parameters in the map.
    /// </summary>
    protected internal virtual void Build(Parameters parameters) { }

    protected virtual void OnEnabled() { }

    /// <summary>Called once, in the first step in which the component is enabled.</summary>
    protected virtual void Start() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>
    /// Notes the values that <see cref="Reset"/> restores. Called when the component joins its object, and once more
    /// when a template has finished the object for a pool.
    /// </summary>
    protected virtual void OnMade() { }

    /// <summary>
    /// Called when the object leaves its pool again: restores everything that its earlier use has changed.
    /// </summary>
    protected virtual void Reset() { }

    public T? Get<T>()
        where T : class => Object.Get<T>();

    /// <summary>
    /// Starts a routine and runs it up to its first wait at once. The routine ends when this object is switched off or
    /// destroyed.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => Game.Routines.Start(this, body);

    public void StopRoutines() => Game.Routines.StopAll(this);

    /// <summary>Calls the method after some seconds of game time, even if the object is switched off by then.</summary>
    public void Call(Action method, float seconds) => Game.Calls.Add(this, method, seconds, Game.Time.Game);

    /// <summary>Calls the method after some seconds of real time, which goes on while the game is paused.</summary>
    public void CallInRealTime(Action method, float seconds) => Game.Calls.Add(this, method, seconds, Game.Time.Real);

    /// <summary>Calls the method again and again by real time, which goes on while the game is paused.</summary>
    public void CallEvery(float realSeconds, Action method) =>
        Game.Calls.Add(this, method, realSeconds, Game.Time.Real, repeats: true);

    public void CancelCall(Action method) => Game.Calls.Cancel(method);

    public void CancelCalls() => Game.Calls.CancelAll(this);

    internal void EndsWithMe(Hold hold) => (held ??= []).Add(hold);

    internal void Release(Hold hold) => held?.Remove(hold);

    internal void Join(SceneObject newOwner)
    {
        owner = newOwner;
        OnCreated();
        NoteAsMade();
        if (enabled && newOwner.IsActive && !IsRunning && !IsDestroyed)
            Switch(true);
    }

    /// <summary>Follows the object's switch, unless the component itself is switched off.</summary>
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
