namespace Velmora.Host;

/// <summary>Copies a database while its server is running.</summary>
static class Backup
{
    public static Server.Storage.Engine EngineOf(HostSettings settings) =>
        settings.IsPostgres
            ? new PostgresEngine(settings.Database)
            : new SqliteEngine(Path.Combine(settings.Folder, settings.Database));

    /// <summary>Writes a copy to a new file. It holds every save that was answered until now.</summary>
    /// <exception cref="FormatException">The database isn't kept in a file, or the new file exists already.</exception>
    public static void Make(HostSettings settings, string file)
    {
        if (EngineOf(settings) is not SqliteEngine engine)
            throw new FormatException("A PostgreSQL database is copied by pg_dump.");
        if (!File.Exists(engine.Path))
            throw new FormatException($"There is no database at {engine.Path}.");
        if (File.Exists(file))
            throw new FormatException($"{file} exists already.");
        // An unfinished copy has another name, so that nobody takes it for a whole one.
        var unfinished = $"{file}.new";
        File.Delete(unfinished);
        try
        {
            SqliteEngine.Make(unfinished);
            using (var session = new Session(engine.Connect()))
                session.Run($"VACUUM INTO {unfinished}");
            using (var copy = new Session(new SqliteEngine(unfinished).Connect()))
                Tables.SkipNumbers(copy);
            File.Move(unfinished, file);
        }
        finally
        {
            File.Delete(unfinished);
        }
        Console.Out.WriteLine($"Copied to {file}");
    }
}
