using System.Runtime.CompilerServices;

namespace Velmora.Engine;

/// <summary>
/// Something that several causes can stop at once, such as the hero's movement. Each cause takes a <see cref="Hold"/>
/// and releases only that one, so nobody overwrites another's reason as with <c>canMove = true</c>. Every hold ends
/// automatically: with its block of code, with its holder, or with the condition that it follows.
/// </summary>
/// <param name="name">The name that appears when a developer looks for the reason why something stands still.</param>
public sealed class Holds([CallerMemberName] string name = "")
{
    readonly List<Hold> taken = [];

    public bool AreFree => taken.Count == 0;
    public int Count => taken.Count;

    /// <summary>Raised with true when the first hold is taken, and with false when the last one is released.</summary>
    public event Action<bool>? Changed;

    /// <summary>
    /// Takes a hold that lasts until the holder is switched off or destroyed, or until the result is disposed.
    /// </summary>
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

    /// <summary>Takes a hold for the holder, unless <paramref name="mine"/> is still held.</summary>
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
    /// Takes a hold for a block of code: <c>using (holds.Take()) { … }</c>. In a routine it also ends when the routine
    /// is stopped. A hold that must outlast the block needs a holder.
    /// </summary>
    public BlockHold Take() => new(Add(new Hold(this, holder: null)));

    /// <summary>
    /// Takes or releases a hold so that it follows a condition. Call it again and again with the current value.
    /// </summary>
    /// <param name="mine">The caller's own hold; null while the condition is false.</param>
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

    /// <summary>The name, and the types of all current holders.</summary>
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

/// <summary>One cause's reason why something stands still. Disposing it twice does no harm.</summary>
public sealed class Hold : IDisposable
{
    readonly Holds holds;

    internal Hold(Holds holds, Component? holder)
    {
        this.holds = holds;
        Holder = holder;
    }

    internal Component? Holder { get; }

    public bool IsHeld => holds.Has(this);

    public void Dispose()
    {
        Holder?.Release(this);
        holds.Release(this);
    }
}

/// <summary>
/// A hold that ends with a block of code. Keep it in a <c>using</c>, or in a class that is itself used that way: in any
/// other field nothing would end it.
/// </summary>
public sealed class BlockHold : IDisposable
{
    readonly Hold hold;

    internal BlockHold(Hold hold) => this.hold = hold;

    public void Dispose() => hold.Dispose();
}
