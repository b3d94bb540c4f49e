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
        string[] lines = [];
        var isReadable = Try(outside, () => lines = Lines(outside));
        var known = lines.Length > 0 ? Pass.Find(lines[0]) : null;
        isBroken = !isReadable || lines.Length > 0 && known is null;
        return known;
    }

    /// <param name="undo">As if it had never been kept.</param>
    /// <returns>False where it can't be.</returns>
    public static bool TryKeep(Outside outside, Pass pass, out Action undo)
    {
        string[] before = [];
        undo = () => Try(outside, () => Write(outside, before));
        return PrivateFile.PathOf(outside, Name) is not null
            && Try(
                outside,
                () =>
                {
                    before = Lines(outside);
                    Write(outside, [$"{pass}", .. before.Where(line => line != $"{pass}")]);
                }
            );
    }

    static string[] Lines(Outside outside) =>
        PrivateFile.PathOf(outside, Name) is { } path && File.Exists(path) ? File.ReadAllLines(path) : [];

    static void Write(Outside outside, string[] lines) => PrivateFile.Write(PrivateFile.PathOf(outside, Name)!, lines);

    static bool Try(Outside outside, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            outside.Log($"The pass can't be read or kept: {e.Message}");
            return false;
        }
    }
}
