using System.Text;

namespace Velmora.Services;

/// <summary>A text beside the save to which lines are added. When it gets too long, its older half goes.</summary>
/// <param name="path">Null where nothing can be stored.</param>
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
            // Nobody plays worse without it.
            log($"The journal ends here: {e.Message}");
            Dispose();
        }
    }

    FileStream Open() => new(path!, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);

    void DropOlderHalf()
    {
        file!.Dispose();
        var all = File.ReadAllBytes(path!);
        var half = Array.IndexOf(all, (byte)'\n', all.Length / 2) + 1;
        File.WriteAllBytes(path + ".new", all[half..]);
        File.Move(path + ".new", path!, overwrite: true);
        file = Open();
    }

    public void Dispose()
    {
        isClosed = true;
        file?.Dispose();
    }
}
