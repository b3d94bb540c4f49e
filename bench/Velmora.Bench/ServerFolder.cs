namespace Velmora.Bench;

/// <summary>For a server without limits.</summary>
sealed class ServerFolder : IDisposable
{
    public ServerFolder() =>
        File.WriteAllText(
            System.IO.Path.Combine(Path, "server.json"),
            """{ "RequestsOfAccount": 1000000000, "RequestsOfAddress": 1000000000, "AccountsOfAddress": 1000000 }"""
        );

    public string Path { get; } = Directory.CreateTempSubdirectory("velmora-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
