namespace Velmora.Bench;

/// <summary>For a server whose players come from addresses of their own, and ask as much as they like.</summary>
sealed class ServerFolder : IDisposable
{
    /// <param name="requestsOfAddress">A minute.</param>
    public ServerFolder(int requestsOfAddress = 1_000_000_000) =>
        File.WriteAllText(
            System.IO.Path.Combine(Path, "server.json"),
            $$"""
            {
                "RequestsOfAccount": 1000000000,
                "RequestsOfAddress": {{requestsOfAddress}},
                "AccountsOfAddress": 1000000,
                "Balancers": "127.0.0.1,::1"
            }
            """
        );

    public string Path { get; } = Directory.CreateTempSubdirectory("velmora-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
