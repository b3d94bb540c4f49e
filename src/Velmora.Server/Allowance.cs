namespace Velmora.Server;

/// <summary>
/// How much somebody may still ask. All of it is counted before it is done, and false if that would be too much. Whoever plays
/// alone may do as he likes.
/// </summary>
public class Allowance
{
    public static readonly Allowance Endless = new();

    /// <param name="work">See <see cref="Request.Work"/>.</param>
    public virtual bool Ask(int work) => true;

    public virtual bool MakeAccount() => true;

    /// <summary>A word may be a gift, so nobody can try them all.</summary>
    public virtual bool TryCode(int account) => true;
}
