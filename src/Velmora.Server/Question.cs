namespace Velmora.Server;

/// <summary>What reached the server, before anybody has read it.</summary>
public sealed record Question(string Path, IReadOnlyList<KeyValuePair<string, string>> Form)
{
    /// <summary>What this computer keeps for itself; it opens the accounts that it has made.</summary>
    public string AccountKey { get; init; } = "";

    /// <summary>The same for a question that is sent again.</summary>
    public string IdempotencyKey { get; init; } = "";

    /// <summary>By which the friends network knows whoever signs in with it.</summary>
    public string NetworkToken { get; init; } = "";

    /// <summary>The state of the record that a save builds on.</summary>
    public string IfMatch { get; init; } = "";

    public Allowance Allowance { get; init; } = Allowance.Endless;
}

/// <summary>What goes back.</summary>
public sealed record Reply(int Status, string Text)
{
    public static Reply Of(Refusal refusal) => new(200, refusal.Answer) { Refusal = refusal };

    /// <summary>For the moment it can't be done.</summary>
    public static readonly Reply Later = new(503, "");

    /// <summary>He has had his share for a while.</summary>
    public static readonly Reply TooMuch = new(429, "");

    /// <summary>The record's state, where it travels along.</summary>
    public int State { get; init; }

    /// <summary>Why it isn't done, or doesn't count. The player hears it.</summary>
    public Refusal? Refusal { get; init; }

    /// <summary>For the log: why not, and who asked.</summary>
    public string Reason { get; init; } = "";
    public int Account { get; init; }
}

/// <summary>Whoever asks this doesn't get it. To be thrown before anything is changed.</summary>
public sealed class RefusedException(Reply reply, string reason) : Exception(reason)
{
    /// <param name="refusal">What the player hears.</param>
    /// <param name="reason">For the log.</param>
    public RefusedException(Refusal refusal, string reason)
        : this(Reply.Of(refusal), reason) { }

    public Reply Reply => reply with { Reason = Message };
}
