using System.Runtime.CompilerServices;

namespace Velmora.Engine;

/// <summary>The thread on which a running game makes its steps and draws its pictures.</summary>
static class GameThread
{
    /// <summary>
    /// Goes on to another thread, before work for which no frame may wait: <c>await GameThread.Leave()</c>.
    /// </summary>
    public static ConfiguredTaskAwaitable Leave() =>
        Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
}
