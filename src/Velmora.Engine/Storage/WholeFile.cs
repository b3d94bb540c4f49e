namespace Velmora.Engine.Storage;

/// <summary>Writes files completely or not at all, so that a full disk never leaves half a file.</summary>
public static class WholeFile
{
    /// <exception cref="IOException">The disk is full, or the folder doesn't exist.</exception>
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
