namespace Velmora.Online;

/// <summary>What opens his accounts lies beside the save, in files that only he can read.</summary>
static class PrivateFile
{
    /// <summary>Null where nothing is stored.</summary>
    public static string? PathOf(Outside outside, string name) =>
        outside.Preferences.File is { } save ? Path.Combine(Path.GetDirectoryName(save)!, name) : null;

    /// <exception cref="IOException"/>
    /// <exception cref="UnauthorizedAccessException"/>
    public static void Write(string path, params IEnumerable<string> lines)
    {
        // Whoever has the old one never loses it to half a new one.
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
}
