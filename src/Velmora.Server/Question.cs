namespace Velmora.Server;

/// <summary>A request as it has reached the server, not yet read.</summary>
public sealed record Question(string Path, IReadOnlyList<KeyValuePair<string, string>> Form)
{
    /// <summary>The secret key of the sender's computer, which opens the accounts that were made there.</summary>
    public string AccountKey { get; init; } = "";

    /// <summary>A key that stays the same when a request is sent again.</summary>
    public string IdempotencyKey { get; init; } = "";

    /// <summary>The player's login token for the friends network.</summary>
    public string NetworkToken { get; init; } = "";

    /// <summary>The state of the record on which a save builds.</summary>
    public string IfMatch { get; init; } = "";

    public Allowance Allowance { get; init; } = Allowance.Endless;

    /// <summary>Draws what the answer shows at random, if that is to be the same another time.</summary>
    public Random? Chance { get; init; }
}

/// <summary>The answer to a request.</summary>
public sealed record Reply(int Status, string Text)
{
    public static Reply Of(Refusal refusal) => new(200, refusal.Answer) { Refusal = refusal };

    /// <summary>The request can't be answered at the moment.</summary>
    public static readonly Reply Later = new(503, "");

    /// <summary>The sender has used up his allowance for a while.</summary>
    public static readonly Reply TooMuch = new(429, "");

    /// <summary>The state of the player's record; 0 if it isn't sent.</summary>
    public int State { get; init; }

    /// <summary>Why the request was refused or doesn't count. The player hears this.</summary>
    public Refusal? Refusal { get; init; }

    /// <summary>The reason for the log; <see cref="Account"/> says who has asked.</summary>
    public string Reason { get; init; } = "";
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
