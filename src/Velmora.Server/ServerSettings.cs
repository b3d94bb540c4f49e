namespace Velmora.Server;

/// <summary>What whoever runs a server can choose.</summary>
public sealed record ServerSettings
{
    /// <summary>Every copy of the game has it, so it protects nothing: it only tells the game from others.</summary>
    public string SigningKey { get; init; } = "";

    /// <summary>Older games hear that they need an update.</summary>
    public int OldestVersion { get; init; } = Request.CurrentVersion;

    /// <summary>Asked at each question: what is closed can open again without a restart.</summary>
    public Func<IReadOnlySet<Feature>> Closed { get; init; } = static () => nothing;

    /// <summary>Words for which players get a gift, with the answer as it travels.</summary>
    public Func<IReadOnlyDictionary<string, string>> Codes { get; init; } = static () => noCodes;

    /// <summary>Players who aren't there, but can be visited and beaten.</summary>
    public bool Rivals { get; init; } = true;

    /// <summary>Whose number at the friends network a token stands for; "" for nobody's. See <see cref="NetworkLogins"/>.</summary>
    public Func<string, Task<string>> NetworkLogin { get; init; } = static _ => Task.FromResult("");

    public Judges Judges { get; init; } = new();

    static readonly HashSet<Feature> nothing = [];
    static readonly Dictionary<string, string> noCodes = [];
}
