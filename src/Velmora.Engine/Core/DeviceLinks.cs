using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine;

/// <summary>Opens addresses with the programs of the player's system, such as the browser.</summary>
public static class DeviceLinks
{
    /// <summary>
    /// The time in which an opener fails, if at all. One that still runs has succeeded: some systems answer only when
    /// the browser closes.
    /// </summary>
    static readonly TimeSpan longestFailure = TimeSpan.FromMinutes(1);

    /// <returns>
    /// Whether a program has opened the address. The answer may come late, so the game must never wait for it.
    /// </returns>
    public static async Task<bool> Open(string address)
    {
        // Starting a program can take long, so it happens on another thread.
        await GameThread.Leave();
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
            // Null means that a program which was already running has taken the address.
            if (opener is null)
                return true;
            var ended = opener.WaitForExitAsync();
            return await Task.WhenAny(ended, Task.Delay(longestFailure)) != ended || opener.ExitCode == 0;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return false;
        }
    }
}
