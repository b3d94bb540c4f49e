using System.Text;
using Velmora.Engine.Storage;

namespace Velmora.Journal;

/// <summary>
/// A text file beside the save, to which lines are added. When it gets too long, its older half is deleted.
/// </summary>
/// <param name="path">The file's path; null where nothing can be stored.</param>
public sealed class JournalFile(string? path, Action<string> log) : IDisposable
{
    public const int MostBytes = 1 << 20;

    FileStream? file;
    bool isClosed = path is null;

    public void Add(string line)
    {
        if (isClosed)
            return;
        try
        {
            file ??= Open();
            file.Write(Encoding.UTF8.GetBytes(line + '\n'));
            file.Flush();
            if (file.Length > MostBytes)
                DropOlderHalf();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The game goes on without its journal.
            log($"The journal ends here: {e.Message}");
            Dispose();
        }
    }

    FileStream Open()
    {
        var isCutOff = File.Exists(path) && EndOf(path) is not (null or '\n');
        var opened = new FileStream(path!, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
        // A full disk may have cut off the last line, which must not swallow the next one.
        if (isCutOff)
            opened.WriteByte((byte)'\n');
        return opened;
    }

    static char? EndOf(string path)
    {
        using var read = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        if (read.Length == 0)
            return null;
        read.Seek(-1, SeekOrigin.End);
        return (char)read.ReadByte();
    }

    void DropOlderHalf()
    {
        file!.Dispose();
        var all = File.ReadAllBytes(path!);
        var half = Array.IndexOf(all, (byte)'\n', all.Length / 2) + 1;
        WholeFile.Write(path!, all.AsSpan(half));
        file = Open();
    }

    public void Dispose()
    {
        isClosed = true;
        file?.Dispose();
    }
}
