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
