using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Velmora.Engine.Storage;

/// <summary>
/// One table in a SQLite file. Keys and values are the texts' own UTF-16 bytes, for columns of text lose half
/// characters and end at a zero. One more row has the sum of all others, so that no changed byte passes for his progress.
/// </summary>
sealed class PreferencesFile : IDisposable
{
    const int SecondsToWaitForAnotherCopy = 1;

    // Result codes of SQLite.
    const int Busy = 5;
    const int Locked = 6;

    /// <summary>Half a character: no text has this key.</summary>
    static readonly byte[] sumKey = [0];

    readonly SqliteConnection connection;
    readonly SqliteCommand put;
    readonly SqliteCommand delete;
    readonly Dictionary<string, string> stored;
    ulong sum;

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
            (stored, var told) = ReadAll();
            ReadValues = new(stored);
            // The quick check doesn't see keys that stand where nobody would search them.
            IsSound = Passes("integrity_check");
            IsComplete = told == sum || told is null && IsSound;
            if (!IsComplete && !Passes("quick_check"))
                throw new SqliteException("The file doesn't hold together.", DatabaseFile.Corrupt);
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

    /// <summary>False when what is set now might not be found again.</summary>
    public bool IsSound { get; }

    /// <summary>False when something in it has changed by itself. Files of older games can't tell.</summary>
    public bool IsComplete { get; }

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
        using var transaction = connection.BeginTransaction();
        put.Transaction = delete.Transaction = transaction;
        var newSum = sum;
        foreach (var (key, value) in changes)
        {
            newSum += SumOf(key, value) - SumOf(key, stored.GetValueOrDefault(key));
            if (value is not null)
                Put(Bytes(key), Bytes(value));
            else
            {
                delete.Parameters[0].Value = Bytes(key);
                delete.ExecuteNonQuery();
            }
        }
        Put(sumKey, BitConverter.GetBytes(newSum));
        transaction.Commit();

        sum = newSum;
        foreach (var (key, value) in changes)
            if (value is null)
                stored.Remove(key);
            else
                stored[key] = value;
    }

    void Put(byte[] key, byte[] value)
    {
        (put.Parameters[0].Value, put.Parameters[1].Value) = (key, value);
        put.ExecuteNonQuery();
    }

    public void Dispose() => connection.Dispose();

    /// <returns>All of it, and the sum that stands beside it.</returns>
    (Dictionary<string, string> Values, ulong? Told) ReadAll()
    {
        ulong? told = null;
        var values = new Dictionary<string, string>();
        using var read = connection.CreateCommand();
        read.CommandText = "SELECT key, value FROM preferences";
        using var rows = read.ExecuteReader();
        while (rows.Read())
        {
            var (key, value) = (rows.GetFieldValue<byte[]>(0), rows.GetFieldValue<byte[]>(1));
            if (key.Length % 2 == 0)
                values[Text(key)] = Text(value);
            else if (value.Length == sizeof(ulong))
                told = BitConverter.ToUInt64(value);
        }
        foreach (var (key, value) in values)
            sum += SumOf(key, value);
        return (values, told);
    }

    bool Passes(string check)
    {
        using var command = connection.CreateCommand();
        command.CommandText = $"PRAGMA {check}(1)";
        return command.ExecuteScalar() is "ok";
    }

    /// <summary>Nothing for what isn't there.</summary>
    static ulong SumOf(string key, string? value) =>
        value is null ? 0 : BitConverter.ToUInt64(SHA256.HashData(Bytes($"{key.Length} {key}{value}")));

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
