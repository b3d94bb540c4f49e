using System.Numerics;

namespace Velmora.Engine.Tweens;

/// <summary>What a repeated tween does at the beginning of each round.</summary>
public enum Loop
{
    /// <summary>The tween begins again from the start.</summary>
    Restart,

    /// <summary>The tween runs back the way it came.</summary>
    Yoyo,

    /// <summary>The tween goes on from where it ended.</summary>
    Add,
}

/// <summary>
/// A handle for a change that takes time. When the change is over, the handle does nothing, however often it is used.
/// </summary>
public readonly struct Tween
{
    readonly Change? change;
    readonly int life;

    internal Tween(Change change)
    {
        this.change = change;
        life = change.Life;
    }

    public bool IsRunning => change is not null && change.Life == life;

    public Tween Delay(float seconds)
    {
        if (IsRunning)
            change!.Begin += seconds;
        return this;
    }

    /// <summary>
    /// Lets the tween begin when another one ends, with all its rounds. A delay that is set afterwards lies between the
    /// two.
    /// </summary>
    public Tween After(Tween earlier)
    {
        if (IsRunning && earlier.IsRunning)
            change!.Follow(earlier.change!);
        return this;
    }

    public Tween Ease(Ease ease)
    {
        if (IsRunning)
        {
            change!.Ease = ease;
            change.Curve = null;
        }
        return this;
    }

    public Tween Ease(Curve curve)
    {
        if (IsRunning)
            change!.Curve = curve;
        return this;
    }

    /// <summary>Repeats the tween for this many rounds in all; without a number, until it is killed.</summary>
    public Tween Repeat(Loop loop, int rounds = int.MaxValue)
    {
        if (IsRunning)
        {
            change!.Loop = loop;
            change.Rounds = rounds;
        }
        return this;
    }

    /// <summary>Lets the tween follow real time, which goes on while the game is paused.</summary>
    public Tween InRealTime()
    {
        if (IsRunning)
            change!.FollowRealTime();
        return this;
    }

    public Tween Id(string id)
    {
        if (IsRunning)
            change!.Id = id;
        return this;
    }

    /// <summary>Sets an action for the moment when the tween's delay is over.</summary>
    public Tween OnStart(Action action)
    {
        if (IsRunning)
            change!.Started = action;
        return this;
    }

    /// <summary>
    /// Sets an action for the moment when the tween reaches its end. It isn't called when the tween is killed.
    /// </summary>
    public Tween OnDone(Action action)
    {
        if (IsRunning)
            change!.Done = action;
        return this;
    }

    /// <summary>
    /// Lets the tween begin at an exact moment, which may lie between two steps, and catch up at once. So several
    /// tweens in a row lose no time. Call this last.
    /// </summary>
    public Tween Since(double moment)
    {
        if (IsRunning)
        {
            change!.Begin = moment;
            change.Run();
        }
        return this;
    }

    /// <summary>Stops the tween; what it has changed stays as it is.</summary>
    public void Kill()
    {
        if (IsRunning)
            change!.End();
    }
}

/// <summary>Reads the value that a tween changes: a number in X, a point in X and Y, a colour in all four.</summary>
public delegate Vector4 ReadValue(object subject);

/// <inheritdoc cref="ReadValue" />
public delegate void WriteValue(object subject, Vector4 value);
