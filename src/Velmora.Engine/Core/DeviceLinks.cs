using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine;

/// <summary>The programs that the player's system opens for addresses.</summary>
public static class DeviceLinks
{
    /// <returns>Whether somebody has taken the address.</returns>
    public static bool Open(string address)
    {
        try
        {
            using var opener = Process.Start(new ProcessStartInfo(address) { UseShellExecute = true });
            return true;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return false;
        }
    }
}
