using System.Data.Common;
using Microsoft.Data.Sqlite;

namespace Velmora.Server.Storage;

/// <summary>A file on this computer.</summary>
public sealed class SqliteEngine(string path) : Engine
{
    const int WaitSeconds = 5;

    public string Path => path;
    public override int Writers => 1;
    public override int Readers => Math.Max(1, Environment.ProcessorCount / 2);
    public override string Begin => "BEGIN IMMEDIATE";

    public override FormattableString CountOfTables =>
        $"SELECT COUNT(*) FROM sqlite_master WHERE type = 'table' AND name = 'versions'";

    /// <summary>All players are in it: whoever else uses this computer can't read it.</summary>
    /// <exception cref="UnauthorizedAccessException">Nobody may write there.</exception>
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
        // What is answered has reached the disk, also when the power fails.
        command.CommandText = "PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL";
        command.ExecuteNonQuery();
        return connection;
    }
}
