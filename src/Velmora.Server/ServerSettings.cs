namespace Velmora.Server;

/// <summary>The settings of a server.</summary>
public sealed record ServerSettings
{
    /// <summary>
    /// The key with which the game signs requests. Every copy of the game has it, so it protects nothing: it only tells
    /// the game from other programs.
    /// </summary>
    public string SigningKey { get; init; } = "";

    /// <summary>
    /// The oldest version of requests that the server accepts. Older games are told that they need an update.
    /// </summary>
    public int OldestVersion { get; init; } = Request.CurrentVersion;

    /// <summary>
    /// Returns the closed parts of the server. It is called for each request, so they can open again without a restart.
    /// </summary>
    public Func<IReadOnlySet<Feature>> Closed { get; init; } = static () => nothing;

    /// <summary>Returns the promotion codes, each with its gift in the form in which it is sent.</summary>
    public Func<IReadOnlyDictionary<string, string>> Codes { get; init; } = static () => noCodes;

    /// <summary>Adds made-up players who can be visited and beaten.</summary>
    public bool Rivals { get; init; } = true;

    /// <summary>
    /// Returns the player's number at the friends network for a login token; "" if it is invalid. See
    /// <see cref="NetworkLogins"/>.
    /// </summary>
    public Func<string, Task<string>> NetworkLogin { get; init; } = static _ => Task.FromResult("");

    public Judges Judges { get; init; } = new();

    static readonly HashSet<Feature> nothing = [];
    static readonly Dictionary<string, string> noCodes = [];
}
