namespace Velmora.Bench;

/// <summary>
/// A temporary folder with the settings of a server that allows its players almost unlimited requests.
/// </summary>
sealed class ServerFolder : IDisposable
{
    /// <param name="requestsOfAddress">Requests that one address may send per minute.</param>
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
