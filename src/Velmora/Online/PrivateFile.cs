namespace Velmora.Online;

/// <summary>Files beside the save that only the player can read. They hold what opens his accounts.</summary>
static class PrivateFile
{
    /// <summary>Reads a file's lines; none if there is no such file.</summary>
    /// <returns>False if the file is there but can't be read.</returns>
    public static bool TryRead(Outside outside, string name, out string[] lines)
    {
        string[] read = [];
        var isReadable = Succeeds(
            outside,
            name,
            () =>
            {
                if (PathOf(outside, name) is { } path && Path.Exists(path))
                    read = File.ReadAllLines(path);
            }
        );
        lines = read;
        return isReadable;
    }

    /// <returns>False if the file can't be written, such as in a game that stores nothing.</returns>
    public static bool TryWrite(Outside outside, string name, params IEnumerable<string> lines) =>
        PathOf(outside, name) is { } path && Succeeds(outside, name, () => Write(path, lines));

    static string? PathOf(Outside outside, string name) =>
        outside.Preferences.File is { } save ? Path.Combine(Path.GetDirectoryName(save)!, name) : null;

    /// <summary>Writes a new file first and then replaces the old one, which is never lost to half a new one.</summary>
    static void Write(string path, IEnumerable<string> lines)
    {
        var unfinished = path + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Delete(unfinished);
        using (var writer = new StreamWriter(unfinished, options))
            foreach (var line in lines)
                writer.WriteLine(line);
        File.Move(unfinished, path, overwrite: true);
    }

    static bool Succeeds(Outside outside, string name, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            outside.Log($"{name} can't be read or kept: {e.Message}");
            return false;
        }
    }
}
