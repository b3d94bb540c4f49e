namespace Velmora.Host;

/// <summary>Copies a database while its server is at work.</summary>
static class Backup
{
    public static Server.Storage.Engine EngineOf(HostSettings settings) =>
        settings.IsPostgres
            ? new PostgresEngine(settings.Database)
            : new SqliteEngine(Path.Combine(settings.Folder, settings.Database));

    /// <summary>Every save answered until now is in it.</summary>
    /// <exception cref="FormatException">It isn't kept in a file, or there is something already.</exception>
    public static void Make(HostSettings settings, string file)
    {
        if (EngineOf(settings) is not SqliteEngine engine)
            throw new FormatException("A PostgreSQL database is copied by pg_dump.");
        if (!File.Exists(engine.Path))
            throw new FormatException($"There is no database at {engine.Path}.");
        if (File.Exists(file))
            throw new FormatException($"{file} exists already.");
        // Half a copy never looks like a whole one.
        var begun = $"{file}.new";
        File.Delete(begun);
        try
        {
            SqliteEngine.Make(begun);
            using (var session = new Session(engine.Connect()))
                session.Run($"VACUUM INTO {begun}");
            using (var copy = new Session(new SqliteEngine(begun).Connect()))
                Tables.LeaveOutNumbers(copy);
            File.Move(begun, file);
        }
        finally
        {
            File.Delete(begun);
        }
        Console.Out.WriteLine($"Copied to {file}");
    }
}
