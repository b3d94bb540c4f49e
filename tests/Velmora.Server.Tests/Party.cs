using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Server.Tests;

/// <summary>The base of tests with the server within a game, a clock that can be set, and several players.</summary>
public abstract class Party : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    protected readonly List<string> log = [];
    protected readonly ServerWithin server;
    readonly List<Caller> callers = [];

    protected Party() => server = new(Path.Combine(folder, "server.db"), new SetClock(), Caller.SigningKey, log.Add);

    /// <summary>Creates a computer on which nobody has played yet.</summary>
    protected Caller Arrive()
    {
        callers.Add(new Caller(() => server, ""));
        return callers[^1];
    }

    public void Dispose()
    {
        callers.ForEach(caller => caller.Dispose());
        server.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
