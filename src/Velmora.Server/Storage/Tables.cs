namespace Velmora.Server.Storage;

/// <summary>
/// The tables' numbered files: each adds something to the one before, so that old and new servers can work side by side.
/// </summary>
public static class Tables
{
    /// <summary>So many numbers are left out where some may have been given that this database doesn't know.</summary>
    public const int Gap = 10_000;

    static readonly string[] files =
    [
        .. typeof(Tables)
            .Assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith("tables/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal),
    ];

    /// <summary>All that are missing, or none.</summary>
    public static void Update(Session session, Engine engine)
    {
        session.RunAsIs(engine.Begin);
        engine.LockTables(session);
        if (session.Number(engine.CountOfTables) == 0)
            session.RunAsIs("CREATE TABLE versions (number INTEGER PRIMARY KEY)");
        var version = (int)(session.Number($"SELECT MAX(number) FROM versions") ?? 0);
        if (version > files.Length)
            throw new NewerTablesException(version, files.Length);
        foreach (var (i, file) in files.Index().Skip(version))
        {
            session.RunAsIs(Resources.Text(file));
            session.Run($"INSERT INTO versions VALUES ({i + 1})");
        }
        if (engine.Home(session) is { } home)
            MoveIn(session, home);
        session.RunAsIs("COMMIT");
    }

    /// <summary>
    /// For a copy: numbers given since it was made stand in friends' lists already, so nobody else may get them. Players' games
    /// know later states of their records; the next ones lie beyond those.
    /// </summary>
    public static void LeaveOutNumbers(Session session)
    {
        session.Run($"UPDATE counters SET value = value + {Gap}");
        session.Run($"DELETE FROM copied");
        session.Run($"INSERT INTO copied SELECT COALESCE(MAX(saved), 0) FROM accounts");
    }

    static void MoveIn(Session session, string home)
    {
        var last = session.First($"SELECT place FROM home", row => row.GetString(0));
        if (last == home)
            return;
        if (last is not null)
            LeaveOutNumbers(session);
        session.Run($"DELETE FROM home");
        session.Run($"INSERT INTO home VALUES ({home})");
    }
}

public sealed class NewerTablesException(int found, int known)
    : Exception($"The database has tables of version {found}, this server knows {known}: it needs a newer server.");
