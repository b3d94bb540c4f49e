namespace Velmora.Server;

/// <summary>What whoever runs a server can choose.</summary>
public sealed record ServerSettings
{
    /// <summary>Every copy of the game has it, so it protects nothing: it only tells the game from others.</summary>
    public string SigningKey { get; init; } = "";

    /// <summary>Older games hear that they need an update.</summary>
    public int OldestVersion { get; init; } = Request.CurrentVersion;

    public IReadOnlySet<Feature> Closed { get; init; } = new HashSet<Feature>();
}
