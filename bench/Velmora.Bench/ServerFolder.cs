namespace Velmora.Bench;

/// <summary>The folder of a server that allows its players almost unlimited requests.</summary>
sealed class ServerFolder : TemporaryFolder
{
    /// <param name="requestsOfAddress">Requests that one address may send per minute.</param>
    public ServerFolder(int requestsOfAddress = 1_000_000_000) =>
        System.IO.File.WriteAllText(
            File("server.json"),
            $$"""
            {
                "RequestsOfAccount": 1000000000,
                "RequestsOfAddress": {{requestsOfAddress}},
                "AccountsOfAddress": 1000000,
                "Balancers": "127.0.0.1,::1"
            }
            """
        );
}
