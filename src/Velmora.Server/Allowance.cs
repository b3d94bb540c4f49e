namespace Velmora.Server;

/// <summary>
/// Limits how much somebody may ask. Each request is counted before the work begins, and refused if it would be too
/// much. This base class allows everything, for a player who plays alone.
/// </summary>
public class Allowance
{
    public static readonly Allowance Endless = new();

    /// <summary>Pays for a request and waits until it is its turn.</summary>
    /// <param name="work">See <see cref="Request.Work"/>.</param>
    /// <returns>
    /// Dispose of the result when the request is answered. Null if the sender has used up his allowance.
    /// </returns>
    public virtual ValueTask<IDisposable?> Begin(int work) => new(Stream.Null);

    /// <summary>Counts a new account, so that nobody fills the server with them.</summary>
    /// <returns>Whether it may be made.</returns>
    public virtual bool MakeAccount() => true;

    /// <summary>Counts the try of a promotion code, so that nobody can try all words.</summary>
    /// <returns>Whether the code may be tried.</returns>
    public virtual bool TryCode(int account) => true;
}
