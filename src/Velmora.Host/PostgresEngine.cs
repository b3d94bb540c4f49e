using System.Data.Common;
using Npgsql;

namespace Velmora.Host;

/// <summary>A PostgreSQL database, which several servers can share.</summary>
sealed class PostgresEngine(string connection) : Server.Storage.Engine
{
    /// <summary>The number of a lock. Any number will do, as long as all servers have the same.</summary>
    const long TablesLock = 1296;

    public override int Writers => 4;

    /// <summary>Queries mostly wait for the network, and several servers share a hundred connections.</summary>
    public override int Readers => 16;

    public override FormattableString CountOfTables =>
        $"SELECT COUNT(*) FROM pg_tables WHERE schemaname = CURRENT_SCHEMA() AND tablename = 'versions'";

    public override DbConnection Connect()
    {
        var made = new NpgsqlConnection($"Max Auto Prepare=50;{connection}");
        made.Open();
        return made;
    }

    public override void LockTables(Session session) => session.RunAsIs($"SELECT pg_advisory_xact_lock({TablesLock})");

    /// <summary>
    /// Identifies the database. A copy of it, or one that was restored, gets another name than the one stored in it.
    /// </summary>
    public override string? Home(Session session) =>
        session.First(
            $"SELECT system_identifier || '/' || (SELECT oid FROM pg_database WHERE datname = CURRENT_DATABASE()) FROM pg_control_system()",
            row => row.GetString(0)
        );
}
