using System.Numerics;
using Velmora.Engine.Time;

namespace Velmora.Engine.Tweens;

/// <summary>What a tween changes.</summary>
/// <param name="Subject">The object to which the value belongs.</param>
/// <param name="Read">Null if the tween needs no earlier value.</param>
readonly record struct Changeable(object Subject, ReadValue? Read, WriteValue Write);

/// <summary>
/// The state behind a <see cref="Tween"/>. It is reused, so that tweens allocate no memory during play.
/// </summary>
sealed class Change
{
    /// <summary>The share of its time from which on a tween is over, since added times are never exact.</summary>
    const float WholeShare = 1 - 1e-5f;

    GameTime time = null!;
    Clock clock = null!;
    SceneObject? owner;
    Changeable value;
    Vector4 from;
    Vector4 to;
    Vector4 written;
    float seconds;
    bool isRelative;
    bool hasBegun;

    public int Life { get; private set; }
    public double Begin { get; set; }
    public Ease Ease { get; set; }
    public Curve? Curve { get; set; }
    public Loop Loop { get; set; }
    public int Rounds { get; set; }
    public string? Id { get; set; }
    public Action? Started { get; set; }
    public Action? Done { get; set; }
    public bool IsOver { get; private set; }

    public void Set(
        GameTime time,
        SceneObject? owner,
        in Changeable value,
        Vector4 from,
        Vector4 to,
        float seconds,
        bool isRelative
    )
    {
        this.time = time;
        clock = time.Game;
        this.owner = owner;
        this.value = value;
        this.from = from;
        this.to = to;
        this.seconds = seconds;
        this.isRelative = isRelative;
        Begin = clock.Now;
        Ease = Ease.OutQuad;
        Curve = null;
        Loop = Loop.Restart;
        Rounds = 1;
        Id = null;
        Started = null;
        Done = null;
        IsOver = false;
        hasBegun = false;
        written = Vector4.Zero;
    }

    public bool Concerns(object wanted) => value.Subject == wanted || owner == wanted;

    /// <summary>Begins when another change ends, on that one's clock.</summary>
    public void Follow(Change earlier)
    {
        clock = earlier.clock;
        Begin = earlier.Begin + (double)earlier.seconds * earlier.Rounds;
    }

    public void FollowRealTime()
    {
        Begin += time.Real.Now - clock.Now;
        clock = time.Real;
    }

    public void End()
    {
        Life++;
        IsOver = true;
        // A change that waits for reuse must not keep other objects in memory.
        owner = null;
        value = default;
        Started = null;
        Done = null;
    }

    public void Run()
    {
        if (owner is { IsDestroyed: true })
        {
            End();
            return;
        }
        if (!clock.HasReached(Begin))
            return;
        if (!hasBegun)
        {
            hasBegun = true;
            var life = Life;
            Started?.Invoke();
            if (Life != life)
                return;
            if (value.Read is { } read && !isRelative)
                from = read(value.Subject);
        }

        var running = Life;
        var share = seconds <= 0 ? 1 : (float)((clock.Now - Begin) / seconds);
        while (share >= WholeShare && Rounds > 1 && seconds > 0)
        {
            Write(1);
            if (Life != running)
                return;
            NextRound();
            share -= 1;
        }
        if (share < WholeShare)
        {
            Write(Math.Max(share, 0));
            return;
        }

        var done = Done;
        Write(1);
        if (Life != running)
            return;
        End();
        done?.Invoke();
    }

    void NextRound()
    {
        if (Rounds != int.MaxValue)
            Rounds--;
        Begin += seconds;
        switch (Loop)
        {
            case Loop.Yoyo:
                (from, to) = (to, from);
                break;
            case Loop.Add:
                (from, to) = (to, to + to - from);
                break;
        }
    }

    void Write(float share)
    {
        var reached = from + (to - from) * (Curve?.At(share) ?? Ease.At(share));
        if (isRelative)
        {
            // Only the difference is added, so that several tweens can change the same value.
            var difference = reached - written;
            written = reached;
            reached = value.Read!(value.Subject) + difference;
        }
        value.Write(value.Subject, reached);
    }
}
