using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine;

/// <summary>The programs that the player's system opens for addresses.</summary>
public static class DeviceLinks
{
    /// <summary>Whoever still has the address by then shows it: some systems answer only when the browser closes.</summary>
    static readonly TimeSpan Taken = TimeSpan.FromMinutes(1);

    /// <returns>Whether somebody has taken the address. That may be known late, so never wait for it.</returns>
    public static async Task<bool> Open(string address)
    {
        // Starting a program can take long: not on the game's own thread.
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
            if (opener is null)
                return true;
            var ended = opener.WaitForExitAsync();
            return await Task.WhenAny(ended, Task.Delay(Taken)) != ended || opener.ExitCode == 0;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return false;
        }
    }
}
