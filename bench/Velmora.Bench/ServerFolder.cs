namespace Velmora.Bench;

/// <summary>For a server without limits, whose players come from addresses of their own.</summary>
sealed class ServerFolder : IDisposable
{
    public ServerFolder() =>
        File.WriteAllText(
            System.IO.Path.Combine(Path, "server.json"),
            """{ "RequestsOfAccount": 1000000000, "RequestsOfAddress": 1000000000, "AccountsOfAddress": 1000000, "Balancers": "127.0.0.1,::1" }"""
        );

    public string Path { get; } = Directory.CreateTempSubdirectory("velmora-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
