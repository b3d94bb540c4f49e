namespace Velmora.Server;

/// <summary>
/// How much somebody may still ask. All of it is counted before it is done, and refused if that would be too much. Whoever
/// plays alone may do as he likes.
/// </summary>
public class Allowance
{
    public static readonly Allowance Endless = new();

    /// <summary>Pays for a question and waits until it is its turn.</summary>
    /// <param name="work">See <see cref="Request.Work"/>.</param>
    /// <returns>To be disposed of when it is answered; null if he has had his share.</returns>
    public virtual ValueTask<IDisposable?> Begin(int work) => new(Stream.Null);

    public virtual bool MakeAccount() => true;

    /// <summary>A word may be a gift, so nobody can try them all.</summary>
    public virtual bool TryCode(int account) => true;
}
