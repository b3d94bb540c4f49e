using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine;

/// <summary>The programs that the player's system opens for addresses.</summary>
public static class DeviceLinks
{
    /// <returns>
    /// Whether somebody has taken the address. Some systems know that only when the player closes his browser, so never
    /// wait for it.
    /// </returns>
    public static async Task<bool> Open(string address)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
            if (opener is null)
                return true;
            await opener.WaitForExitAsync();
            return opener.ExitCode == 0;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return false;
        }
    }
}
