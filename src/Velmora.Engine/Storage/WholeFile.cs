namespace Velmora.Engine.Storage;

/// <summary>A file is there whole, or as it was before: a full disk leaves no half of it.</summary>
public static class WholeFile
{
    /// <exception cref="IOException">There is no room, or no such folder.</exception>
    /// <exception cref="UnauthorizedAccessException"/>
    public static void Write(string path, ReadOnlySpan<byte> bytes)
    {
        var unfinished = path + ".new";
        try
        {
            File.WriteAllBytes(unfinished, bytes);
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }
}
