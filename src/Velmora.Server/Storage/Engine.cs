using System.Data.Common;

namespace Velmora.Server.Storage;

/// <summary>What differs between the databases that can keep the server's tables.</summary>
public abstract class Engine
{
    /// <summary>How many threads write at once.</summary>
    public abstract int Writers { get; }

    /// <summary>How many ask at once; others wait. Whoever saves must not notice them.</summary>
    public abstract int Readers { get; }

    /// <summary>Begins a transaction that is going to write.</summary>
    public virtual string Begin => "BEGIN";

    public abstract DbConnection Connect();

    /// <summary>Within a transaction: nobody else changes tables until it ends.</summary>
    public virtual void LockTables(Session session) { }

    /// <summary>Tells this database from a copy of it; null if copies are made by the server itself.</summary>
    public virtual string? Home(Session session) => null;

    /// <summary>Whether there are any tables yet.</summary>
    public abstract FormattableString CountOfTables { get; }
}
