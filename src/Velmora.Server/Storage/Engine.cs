using System.Data.Common;

namespace Velmora.Server.Storage;

/// <summary>The differences between the databases that can hold the server's tables.</summary>
public abstract class Engine
{
    /// <summary>The number of threads that write at once.</summary>
    public abstract int Writers { get; }

    /// <summary>The number of queries that run at once; others wait. They must not slow down players' saves.</summary>
    public abstract int Readers { get; }

    /// <summary>The statement that begins a transaction with changes.</summary>
    public virtual string Begin => "BEGIN";

    public abstract DbConnection Connect();

    /// <summary>Within a transaction: keeps all other servers from changing the tables until it ends.</summary>
    public virtual void LockTables(Session session) { }

    /// <summary>
    /// Identifies this database, so that a copy of it is recognised; null if only the server itself makes copies.
    /// </summary>
    public virtual string? Home(Session session) => null;

    /// <summary>
    /// The query for the number of tables called "versions": 0 in a new database, 1 in one that a server has used.
    /// </summary>
    public abstract FormattableString CountOfTables { get; }
}
