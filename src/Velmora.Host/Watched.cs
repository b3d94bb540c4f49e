namespace Velmora.Host;

/// <summary>
/// What stands in a file, read anew when that has changed. As long as it makes no sense, the last one counts: .NET's own
/// configuration would forget all then, and what is closed would open.
/// </summary>
sealed class Watched<T>(string file, Func<T> read, Action<string> log)
{
    static readonly long patience = TimeProvider.System.TimestampFrequency;

    readonly Lock reading = new();
    T value = read();
    DateTime changed = File.GetLastWriteTimeUtc(file);
    long looked;

    /// <summary>At most a second old.</summary>
    public T Value
    {
        get
        {
            var now = TimeProvider.System.GetTimestamp();
            if (now - Interlocked.Read(ref looked) < patience)
                return value;
            lock (reading)
            {
                Interlocked.Exchange(ref looked, now);
                if (File.GetLastWriteTimeUtc(file) is var present && present != changed)
                {
                    changed = present;
                    try
                    {
                        value = read();
                    }
                    catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
                    {
                        log($"{file} has changed, but stays unread: {e.Message}");
                    }
                }
                return value;
            }
        }
    }
}
