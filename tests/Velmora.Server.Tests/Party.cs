using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Server.Tests;

/// <summary>The server within a game whose clock can be set, and players who come to it.</summary>
public abstract class Party : IDisposable
{
    protected readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    protected readonly List<string> log = [];
    protected readonly ServerWithin server;
    readonly List<Caller> callers = [];

    protected Party() => server = new(Path.Combine(folder, "server.db"), new SetClock(), Caller.SigningKey, log.Add);

    /// <summary>A computer that nobody has played on.</summary>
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
