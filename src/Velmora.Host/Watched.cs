namespace Velmora.Host;

/// <summary>
/// The content of a file, which is read again when the file has changed. If the new content makes no sense, the old one
/// stays. .NET's own configuration would forget everything then, and closed parts of the server would open.
/// </summary>
sealed class Watched<T>(string file, Func<T> read, Action<string> log)
{
    /// <summary>The clock's ticks between two looks at the file: one second.</summary>
    static readonly long lookInterval = TimeProvider.System.TimestampFrequency;

    readonly Lock readLock = new();

    /// <summary>
    /// The time of the last change that was seen. It is noted before the file is read, so that no change in between is
    /// missed.
    /// </summary>
    DateTime lastChange = File.GetLastWriteTimeUtc(file);
    T value = read();
    long lastLook;

    /// <summary>The content of the file, at most a second old.</summary>
    public T Value
    {
        get
        {
            var now = TimeProvider.System.GetTimestamp();
            if (now - Interlocked.Read(ref lastLook) < lookInterval)
                return value;
            lock (readLock)
            {
                Interlocked.Exchange(ref lastLook, now);
                if (File.GetLastWriteTimeUtc(file) is var present && present != lastChange)
                {
                    lastChange = present;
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
