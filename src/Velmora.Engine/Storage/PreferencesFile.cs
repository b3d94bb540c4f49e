using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;

namespace Velmora.Engine.Storage;

/// <summary>
/// One table in a SQLite file. Keys and values are the texts' own UTF-16 bytes, for columns of text lose half
/// characters and end at a zero.
/// </summary>
sealed class PreferencesFile : IDisposable
{
    const int SecondsToWaitForAnotherCopy = 1;

    // Result codes of SQLite.
    const int Busy = 5;
    const int Locked = 6;

    readonly SqliteConnection connection;
    readonly SqliteCommand put;
    readonly SqliteCommand delete;

    public PreferencesFile(string path)
    {
        Path = path;
        var settings = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = SecondsToWaitForAnotherCopy,
        };
        connection = new SqliteConnection(settings.ToString());
        try
        {
            connection.Open();
            Run("PRAGMA locking_mode = EXCLUSIVE");
            // A write is with the system when it returns, which survives the game's end, however sudden.
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = NORMAL");
            Run("CREATE TABLE IF NOT EXISTS preferences (key BLOB PRIMARY KEY, value BLOB NOT NULL) WITHOUT ROWID");
            ReadValues = ReadAll();
            put = Prepare("INSERT OR REPLACE INTO preferences VALUES ($key, $value)", "$key", "$value");
            delete = Prepare("DELETE FROM preferences WHERE key = $key", "$key");
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    public string Path { get; }

    /// <summary>What stood in it when it was opened.</summary>
    public Dictionary<string, string> ReadValues { get; }

    public static bool IsInUse(SqliteException e) => e.SqliteErrorCode is Busy or Locked;

    /// <summary>What stands in a file that nobody may write, read from a copy; null when that can't be read either.</summary>
    public static Dictionary<string, string>? ReadCopy(string path)
    {
        if (!File.Exists(path))
            return null;
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            var copy = System.IO.Path.Combine(folder.FullName, "copy.db");
            foreach (
                var (from, to) in ((string, string)[])
                    [(path, copy), (DatabaseFile.JournalOf(path), DatabaseFile.JournalOf(copy))]
            )
                if (File.Exists(from))
                    File.WriteAllBytes(to, File.ReadAllBytes(from));
            using var file = new PreferencesFile(copy);
            return file.ReadValues;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>All changes or none; null deletes.</summary>
    public void Write(Dictionary<string, string?> changes)
    {
        using var transaction = changes.Count > 1 ? connection.BeginTransaction() : null;
        foreach (var (key, value) in changes)
        {
            var command = value is null ? delete : put;
            command.Transaction = transaction;
            command.Parameters[0].Value = Bytes(key);
            if (value is not null)
                command.Parameters[1].Value = Bytes(value);
            command.ExecuteNonQuery();
        }
        transaction?.Commit();
    }

    public void Dispose() => connection.Dispose();

    Dictionary<string, string> ReadAll()
    {
        using var check = connection.CreateCommand();
        check.CommandText = "PRAGMA quick_check(1)";
        if (check.ExecuteScalar() is not "ok")
            throw new SqliteException("The file doesn't hold together.", DatabaseFile.Corrupt);

        var values = new Dictionary<string, string>();
        using var read = connection.CreateCommand();
        read.CommandText = "SELECT key, value FROM preferences";
        using var rows = read.ExecuteReader();
        while (rows.Read())
            values[Text(rows.GetFieldValue<byte[]>(0))] = Text(rows.GetFieldValue<byte[]>(1));
        return values;
    }

    void Run(string sql)
    {
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    SqliteCommand Prepare(string sql, params string[] parameters)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        foreach (var name in parameters)
            command.Parameters.Add(name, SqliteType.Blob);
        command.Prepare();
        return command;
    }

    static byte[] Bytes(string text) => MemoryMarshal.AsBytes(text.AsSpan()).ToArray();

    static string Text(byte[] bytes) => new(MemoryMarshal.Cast<byte, char>(bytes));
}
