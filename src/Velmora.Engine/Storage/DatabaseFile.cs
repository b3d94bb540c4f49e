using Microsoft.Data.Sqlite;

namespace Velmora.Engine.Storage;

/// <summary>Helps with damaged SQLite files.</summary>
public static class DatabaseFile
{
    // Result codes of SQLite.
    const int Error = 1;
    internal const int Corrupt = 11;
    const int NotADatabase = 26;

    public static bool IsDamaged(SqliteException e) => e.SqliteErrorCode is Error or Corrupt or NotADatabase;

    public static string JournalOf(string path) => path + "-wal";

    /// <summary>Renames a damaged file and its journal, and returns the new path.</summary>
    public static string SetAside(string path) => PutAside(path, File.Move);

    /// <summary>
    /// Copies a file and its journal before SQLite opens it, because opening would throw the damaged part away.
    /// </summary>
    internal static string CopyAside(string path) => PutAside(path, File.Copy);

    static string PutAside(string path, Action<string, string> put)
    {
        var number = 1;
        while (File.Exists($"{path}.damaged-{number}"))
            number++;
        var aside = $"{path}.damaged-{number}";
        put(path, aside);
        if (File.Exists(JournalOf(path)))
            put(JournalOf(path), JournalOf(aside));
        return aside;
    }
}
