namespace Velmora.Online;

/// <summary>
/// The player's pass beside his save. A lost save comes back by it, so it outlives a new beginning, and no new pass pushes
/// an old one out: that moves down a line.
/// </summary>
static class PassFile
{
    const string Name = "pass.txt";

    /// <summary>The one that counts; null where there is none, or none that can be read.</summary>
    /// <param name="isBroken">There is something, but nobody can read it.</param>
    public static Pass? Read(Outside outside, out bool isBroken)
    {
        var isReadable = PrivateFile.TryRead(outside, Name, out var lines);
        var known = lines.Length > 0 ? Pass.Find(lines[0]) : null;
        isBroken = !isReadable || lines.Length > 0 && known is null;
        return known;
    }

    /// <param name="undo">As if it had never been kept.</param>
    /// <returns>False where it can't be.</returns>
    public static bool TryKeep(Outside outside, Pass pass, out Action undo)
    {
        var isReadable = PrivateFile.TryRead(outside, Name, out var before);
        undo = () => PrivateFile.TryWrite(outside, Name, before);
        return isReadable
            && PrivateFile.TryWrite(outside, Name, [$"{pass}", .. before.Where(line => line != $"{pass}")]);
    }

    /// <summary>Those of others who have played here stay.</summary>
    public static void Forget(Outside outside, Pass pass)
    {
        if (PrivateFile.TryRead(outside, Name, out var lines))
            PrivateFile.TryWrite(outside, Name, lines.Where(line => line != $"{pass}"));
    }
}
