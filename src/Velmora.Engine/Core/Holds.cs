using System.Runtime.CompilerServices;

namespace Velmora.Engine;

/// <summary>
/// What several causes can stop at once. Each takes a hold of its own and releases only that one; nobody writes
/// <c>canMove = true</c> over somebody else's reason. Every hold ends by itself: with its block of code, with its holder, or
/// with the condition that it follows.
/// </summary>
/// <param name="name">For whoever looks for the reason why something stands still.</param>
public sealed class Holds([CallerMemberName] string name = "")
{
    readonly List<Hold> taken = [];

    public bool AreFree => taken.Count == 0;
    public int Count => taken.Count;

    /// <summary>The first hold was taken (true), or the last one released (false).</summary>
    public event Action<bool>? Changed;

    /// <summary>Held until the holder is switched off or destroyed, or the result is disposed of before.</summary>
    public Hold Take(Component holder)
    {
        var hold = new Hold(this, holder);
        if (holder.IsThere)
        {
            holder.EndsWithMe(hold);
            Add(hold);
        }
        return hold;
    }

    /// <summary>The same for whoever may have one already: he takes no second.</summary>
    public void Take(Component holder, ref Hold? mine)
    {
        if (mine is not { IsHeld: true })
            mine = Take(holder);
    }

    /// <inheritdoc cref="Take(Component)"/>
    [Obsolete("A manager never goes away: name the place, the screen or the thing with which this ends.", error: true)]
    public Hold Take<T>(Manager<T> holder)
        where T : Manager<T> => Take((Component)holder);

    /// <summary>
    /// For a block of code: <c>using (holds.Take()) { … }</c>. A routine's blocks end with it, however it ends. What is to last
    /// longer names its holder.
    /// </summary>
    public BlockHold Take() => new(Add(new Hold(this, holder: null)));

    /// <summary>A hold that follows a condition, for whoever asks it again and again.</summary>
    /// <param name="mine">The caller's own; null while nothing is held.</param>
    public void Keep(ref Hold? mine, bool isHeld)
    {
        if (isHeld)
            mine ??= Add(new Hold(this, holder: null));
        else
        {
            mine?.Dispose();
            mine = null;
        }
    }

    /// <summary>Its name, and who holds it.</summary>
    public override string ToString() =>
        $"{name} ({string.Join(", ", taken.Select(static hold => hold.Holder?.GetType().Name ?? "a moment"))})";

    internal void ReleaseAll()
    {
        while (taken is [.., var last])
            last.Dispose();
    }

    internal bool Has(Hold hold) => taken.Contains(hold);

    internal void Release(Hold hold)
    {
        if (!taken.Remove(hold) || taken.Count > 0)
            return;
        Game.CurrentOrNull?.held.Remove(this);
        Changed?.Invoke(false);
    }

    Hold Add(Hold hold)
    {
        taken.Add(hold);
        if (taken.Count == 1)
        {
            Game.CurrentOrNull?.held.Add(this);
            Changed?.Invoke(true);
        }
        return hold;
    }
}

/// <summary>Somebody's reason why something stands still. To end it twice does no harm.</summary>
public sealed class Hold : IDisposable
{
    readonly Holds holds;

    internal Hold(Holds holds, Component? holder) => (this.holds, Holder) = (holds, holder);

    internal Component? Holder { get; }

    public bool IsHeld => holds.Has(this);

    public void Dispose()
    {
        Holder?.Release(this);
        holds.Release(this);
    }
}

/// <summary>
/// A hold that ends with a block of code. It belongs into a <c>using</c>, or into a class that belongs there itself: in any other
/// field nobody would end it.
/// </summary>
public sealed class BlockHold : IDisposable
{
    readonly Hold hold;

    internal BlockHold(Hold hold) => this.hold = hold;

    public void Dispose() => hold.Dispose();
}
