namespace Velmora.Server.Storage;

/// <summary>
/// The files that create the tables, in the order of their numbers. Each only adds something, so that old and new
/// servers can work side by side.
/// </summary>
public static class Tables
{
    /// <summary>
    /// How many numbers are left out after a copy, because the original may have given some of them since.
    /// </summary>
    public const int SkippedNumbers = 10_000;

    static readonly string[] files =
    [
        .. typeof(Tables)
            .Assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith("tables/", StringComparison.Ordinal))
            .Order(StringComparer.Ordinal),
    ];

    /// <summary>Runs all files that are missing, or none.</summary>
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
            NoteHome(session, home);
        session.RunAsIs("COMMIT");
    }

    /// <summary>
    /// Prepares a copy of a database. Numbers that the original has given since then are in friends' lists already, so
    /// the copy must not give them to others. Players' games also know later states of their records, so new states
    /// begin beyond those.
    /// </summary>
    public static void SkipNumbers(Session session)
    {
        session.Run($"UPDATE counters SET value = value + {SkippedNumbers}");
        session.Run($"DELETE FROM copied");
        session.Run($"INSERT INTO copied SELECT COALESCE(MAX(saved), 0) FROM accounts");
    }

    static void NoteHome(Session session, string home)
    {
        var last = session.First($"SELECT place FROM home", row => row.GetString(0));
        if (last == home)
            return;
        if (last is not null)
            SkipNumbers(session);
        session.Run($"DELETE FROM home");
        session.Run($"INSERT INTO home VALUES ({home})");
    }
}

/// <summary>The database was made by a newer server, whose tables this one doesn't know.</summary>
public sealed class NewerTablesException(int found, int known)
    : Exception($"The database has tables of version {found}, this server knows {known}: it needs a newer server.");
