namespace Velmora.Server;

/// <summary>The answer to a request.</summary>
public sealed record Reply(int Status, string Text)
{
    /// <summary>The request can't be answered at the moment.</summary>
    public static readonly Reply Later = new(503, "");

    /// <summary>The sender has used up his allowance for a while.</summary>
    public static readonly Reply TooMuch = new(429, "");

    /// <summary>Returns the answer to a request that the server refuses for good.</summary>
    public static Reply Of(Refusal refusal) => new(200, refusal.Answer) { Refusal = refusal };

    /// <summary>The state of the player's record; 0 if it isn't sent.</summary>
    public int State { get; init; }

    /// <summary>Why the request was refused or doesn't count. The player hears this.</summary>
    public Refusal? Refusal { get; init; }

    /// <summary>The reason for the log; "" if there is nothing to log.</summary>
    public string Reason { get; init; } = "";

    /// <summary>The account that has asked, for the log; 0 if it isn't known.</summary>
    public int Account { get; init; }
}

/// <summary>Refuses a request. It has to be thrown before anything is changed.</summary>
public sealed class RefusedException(Reply reply, string reason) : Exception(reason)
{
    /// <param name="refusal">The reason that the player hears.</param>
    /// <param name="reason">The reason for the log.</param>
    public RefusedException(Refusal refusal, string reason)
        : this(Reply.Of(refusal), reason) { }

    public Reply Reply => reply with { Reason = Message };
}
