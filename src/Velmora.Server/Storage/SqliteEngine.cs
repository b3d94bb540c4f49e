using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Velmora.Server.Storage;

/// <summary>A SQLite database in a file on this computer.</summary>
public sealed class SqliteEngine(string path) : Engine
{
    const int WaitSeconds = 5;

    public string Path => path;
    public override int Writers => 1;
    public override int Readers => Math.Max(1, Environment.ProcessorCount / 2);
    public override string Begin => "BEGIN IMMEDIATE";

    public override FormattableString CountOfTables =>
        $"SELECT COUNT(*) FROM sqlite_master WHERE type = 'table' AND name = 'versions'";

    /// <summary>
    /// Creates the file. It holds the data of all players, so other users of this computer can't read it.
    /// </summary>
    /// <exception cref="UnauthorizedAccessException">The file can't be written.</exception>
    public static void Make(string path)
    {
        var own = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            own.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        File.Open(path, own).Dispose();
    }

    public override DbConnection Connect()
    {
        if (!File.Exists(path))
            Make(path);
        var connection = new SqliteConnection(
            new SqliteConnectionStringBuilder
            {
                DataSource = path,
                Pooling = false,
                DefaultTimeout = WaitSeconds,
            }.ConnectionString
        );
        connection.Open();
        using var command = connection.CreateCommand();
        // An answered request has reached the disk, so it survives even a power failure.
        command.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL";
        command.ExecuteNonQuery();
        return connection;
    }
}
