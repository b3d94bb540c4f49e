using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Engine.Desktop;

/// <summary>Copies a picture on macOS through a system script, which can't copy a text together with it.</summary>
static class MacPictures
{
    const string Script = "set the clipboard to (read (POSIX file (system attribute \"PICTURE\")) as «class PNGf»)";

    public static bool TryCopy(byte[] png)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllBytes(file, png);
            var start = new ProcessStartInfo("osascript", ["-e", Script]);
            start.Environment["PICTURE"] = file;
            using var process = Process.Start(start);
            process?.WaitForExit(TimeSpan.FromSeconds(2));
            return process is { HasExited: true, ExitCode: 0 };
        }
        catch (Exception e) when (e is Win32Exception or IOException)
        {
            return false;
        }
        finally
        {
            File.Delete(file);
        }
    }
}
