namespace Velmora.Server.Storage;

/// <summary>
/// The tables' numbered files: each adds something to the one before, so that old and new servers can work side by side.
/// </summary>
static class Tables
{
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
            using var reader = new StreamReader(typeof(Tables).Assembly.GetManifestResourceStream(file)!);
            session.RunAsIs(reader.ReadToEnd());
            session.Run($"INSERT INTO versions VALUES ({i + 1})");
        }
        session.RunAsIs("COMMIT");
    }
}

public sealed class NewerTablesException(int found, int known)
    : Exception($"The database has tables of version {found}, this server knows {known}: it needs a newer server.");
