using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Velmora.Engine.Storage;

/// <summary>
/// The table of preferences in a SQLite file. Keys and values are stored as UTF-16 bytes, because text columns lose
/// unpaired surrogates and end at a zero. One more row holds a checksum of all others, so that a changed byte isn't
/// taken for the player's progress.
/// </summary>
sealed class PreferencesFile : IDisposable
{
    /// <summary>How long the file may be in use by a copy of the game that is just ending.</summary>
    const int LockTimeoutSeconds = 1;

    // Result codes of SQLite.
    const int Busy = 5;
    const int Locked = 6;

    /// <summary>The key of the checksum. It is half a character long, so no text has the same key.</summary>
    static readonly byte[] sumKey = [0];

    readonly SqliteConnection connection;
    readonly SqliteCommand put;
    readonly SqliteCommand delete;
    readonly Dictionary<string, string> stored;

    /// <summary>The checksum of all stored values.</summary>
    ulong sum;

    public PreferencesFile(string path)
    {
        Path = path;
        var settings = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = LockTimeoutSeconds,
        };
        connection = new SqliteConnection(settings.ToString());
        try
        {
            connection.Open();
            Run("PRAGMA locking_mode = EXCLUSIVE");
            // When a write returns, the operating system has the data, so it survives even a crash of the game.
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = NORMAL");
            Run("CREATE TABLE IF NOT EXISTS preferences (key BLOB PRIMARY KEY, value BLOB NOT NULL) WITHOUT ROWID");
            (stored, var storedSum) = ReadAll();
            foreach (var (key, value) in stored)
                sum += SumOf(key, value);
            ReadValues = new(stored);
            // The quick check doesn't notice keys that are stored in the wrong order, where no search would find them.
            IsSound = Passes("integrity_check");
            IsComplete = storedSum == sum || storedSum is null && IsSound;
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

    /// <summary>The values that were in the file when it was opened.</summary>
    public Dictionary<string, string> ReadValues { get; }

    /// <summary>False if a value that is set now might not be found again.</summary>
    public bool IsSound { get; }

    /// <summary>
    /// False if the checksum shows that a value has changed by itself. Files of older versions have no checksum.
    /// </summary>
    public bool IsComplete { get; }

    public static bool IsInUse(SqliteException e) => e.SqliteErrorCode is Busy or Locked;

    /// <summary>
    /// Reads the values of a file that can't be written, by means of a copy; null if that can't be read either.
    /// </summary>
    public static Dictionary<string, string>? ReadCopy(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            var folder = Directory.CreateTempSubdirectory();
            try
            {
                var copy = System.IO.Path.Combine(folder.FullName, "copy.db");
                foreach (
                    var (from, to) in ((string, string)[])
                        [(path, copy), (DatabaseFile.JournalOf(path), DatabaseFile.JournalOf(copy))]
                )
                    // File.Copy would copy the write protection, too.
                    if (File.Exists(from))
                        File.WriteAllBytes(to, File.ReadAllBytes(from));
                using var file = new PreferencesFile(copy);
                return file.ReadValues;
            }
            finally
            {
                folder.Delete(recursive: true);
            }
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Stores all changes or none. A null value deletes its key.</summary>
    public void Write(Dictionary<string, string?> changes)
    {
        using var transaction = connection.BeginTransaction();
        put.Transaction = transaction;
        delete.Transaction = transaction;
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

    public void Dispose() => connection.Dispose();

    void Put(byte[] key, byte[] value)
    {
        put.Parameters[0].Value = key;
        put.Parameters[1].Value = value;
        put.ExecuteNonQuery();
    }

    /// <returns>All values, and the stored checksum.</returns>
    (Dictionary<string, string> Values, ulong? Sum) ReadAll()
    {
        ulong? storedSum = null;
        var values = new Dictionary<string, string>();
        using var read = connection.CreateCommand();
        read.CommandText = "SELECT key, value FROM preferences";
        using var rows = read.ExecuteReader();
        while (rows.Read())
        {
            var key = rows.GetFieldValue<byte[]>(0);
            var value = rows.GetFieldValue<byte[]>(1);
            if (key.Length % 2 == 0)
                values[Text(key)] = Text(value);
            else if (value.Length == sizeof(ulong))
                storedSum = BitConverter.ToUInt64(value);
        }
        return (values, storedSum);
    }

    bool Passes(string check)
    {
        using var command = connection.CreateCommand();
        command.CommandText = $"PRAGMA {check}(1)";
        return command.ExecuteScalar() is "ok";
    }

    /// <summary>Returns a value's part of the checksum; 0 if there is no value.</summary>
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
