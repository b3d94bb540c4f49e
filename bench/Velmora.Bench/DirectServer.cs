using Velmora.Engine;
using Velmora.Server;
using Velmora.Server.Storage;
using Velmora.Start;

namespace Velmora.Bench;

/// <summary>The game's server within this process. It is asked directly, without a network.</summary>
sealed class DirectServer : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly GameServer server;

    /// <param name="signingKey">The key with which requests must be signed; "" if the server accepts all.</param>
    public DirectServer(string signingKey = "")
    {
        Engine = new(folder.File("server.db"));
        server = new(Engine, new ServerSettings { SigningKey = signingKey }, new ShiftedClock(new SetClock()));
    }

    public SqliteEngine Engine { get; }

    public static Question QuestionOf(Request request, string signingKey = "") =>
        new(
            request.Path,
            [.. request.ToForm(signingKey).Select(static field => KeyValuePair.Create(field.Name, field.Value))]
        );

    public Reply Answer(Question question) => server.Answer(question).GetAwaiter().GetResult();

    public void Dispose()
    {
        server.DisposeAsync().AsTask().Wait();
        folder.Dispose();
    }
}
