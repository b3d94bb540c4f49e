using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Start;

namespace Velmora.Bench;

/// <summary>
/// Measures the start of the game while its built-in server starts, too: the player must not wait for the server.
/// </summary>
sealed class FirstFrameBesideServer : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        using var folder = new TemporaryFolder();
        using var server = new ServerWithin(folder.File("server.db"), new DeviceClock(), "", static _ => { });
        foreach (var figure in FirstFrame.Measure(Web.Online(() => server)))
            yield return figure with
            {
                Name = $"{figure.Name}, beside its server",
            };
    }
}
