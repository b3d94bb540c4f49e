namespace Velmora.Online;

/// <summary>
/// Keeps the player's passes in a file beside his save. A lost save comes back by its pass, so the file outlives a new
/// beginning. A new pass comes first, and older ones move down a line.
/// </summary>
static class PassFile
{
    const string Name = "pass.txt";

    /// <summary>Returns the current pass; null if there is none, or none that can be read.</summary>
    /// <param name="isBroken">Whether there is a file that can't be read.</param>
    public static Pass? Read(Outside outside, out bool isBroken)
    {
        var isReadable = PrivateFile.TryRead(outside, Name, out var lines);
        var known = lines.Length > 0 ? Pass.Find(lines[0]) : null;
        isBroken = !isReadable || lines.Length > 0 && known is null;
        return known;
    }

    /// <param name="undo">Restores the file as it was before.</param>
    /// <returns>False if the pass can't be stored.</returns>
    public static bool TryKeep(Outside outside, Pass pass, out Action undo)
    {
        var isReadable = PrivateFile.TryRead(outside, Name, out var before);
        undo = () => PrivateFile.TryWrite(outside, Name, before);
        return isReadable
            && PrivateFile.TryWrite(outside, Name, [$"{pass}", .. before.Where(line => line != $"{pass}")]);
    }

    /// <summary>Removes this pass. Those of others who have played here stay.</summary>
    public static void Forget(Outside outside, Pass pass)
    {
        if (PrivateFile.TryRead(outside, Name, out var lines))
            PrivateFile.TryWrite(outside, Name, lines.Where(line => line != $"{pass}"));
    }
}
