using Microsoft.Data.Sqlite;

namespace Velmora.Engine.Storage;

/// <summary>What can befall a file that SQLite keeps.</summary>
public static class DatabaseFile
{
    // Result codes of SQLite.
    const int Error = 1;
    internal const int Corrupt = 11;
    const int NotADatabase = 26;

    public static bool IsDamaged(SqliteException e) => e.SqliteErrorCode is Error or Corrupt or NotADatabase;

    public static string JournalOf(string path) => path + "-wal";

    /// <summary>Gives a damaged file another name, its journal too.</summary>
    public static string SetAside(string path) => PutAside(path, File.Move);

    /// <summary>Keeps what opening the file would throw away.</summary>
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
