namespace Velmora.Engine;

/// <summary>
/// What several causes can stop at once. Each takes a hold of its own and releases only that one; nobody writes
/// <c>canMove = true</c> over somebody else's reason.
/// </summary>
public sealed class Holds
{
    int count;

    public bool AreFree => count == 0;
    public int Count => count;

    /// <summary>The first hold was taken (true), or the last one released (false).</summary>
    public event Action<bool>? Changed;

    /// <summary>Held until the result is disposed of; once is enough, twice does no harm.</summary>
    public Hold Take()
    {
        if (++count == 1)
            Changed?.Invoke(true);
        return new Hold(this);
    }

    /// <summary>A hold that follows a condition, however often it is asked.</summary>
    /// <param name="mine">The caller's own; null while nothing is held.</param>
    public void Keep(ref Hold? mine, bool isHeld)
    {
        if (isHeld)
            mine ??= Take();
        else
        {
            mine?.Dispose();
            mine = null;
        }
    }

    internal void Release()
    {
        if (--count == 0)
            Changed?.Invoke(false);
    }
}

public sealed class Hold : IDisposable
{
    Holds? holds;

    internal Hold(Holds holds) => this.holds = holds;

    public bool IsHeld => holds is not null;

    public void Dispose()
    {
        var mine = holds;
        holds = null;
        mine?.Release();
    }
}
