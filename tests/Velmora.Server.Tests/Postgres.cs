using System.Diagnostics;

namespace Velmora.Server.Tests;

/// <summary>
/// Starts a PostgreSQL server for the tests, without a network port. Tests that need it are skipped where it isn't
/// installed.
/// </summary>
public sealed class Postgres : IDisposable
{
    static readonly string? programs = Directory.Exists("/usr/lib/postgresql")
        ? Directory.GetDirectories("/usr/lib/postgresql").Order(StringComparer.Ordinal).LastOrDefault() + "/bin"
        : null;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-pg-").FullName;
    int databases;

    public Postgres()
    {
        if (!IsInstalled)
            return;
        // PostgreSQL refuses to run as root.
        Run("chown", "postgres", folder);
        RunAsOwner("initdb", "-D", $"{folder}/data", "-A", "trust", "-N");
        Start();
    }

    public void Start() =>
        RunAsOwner(
            "pg_ctl",
            "-D",
            $"{folder}/data",
            "-o",
            $"-k {folder} -c listen_addresses=''",
            "-l",
            $"{folder}/log",
            "-w",
            "start"
        );

    /// <summary>Stops the database at once, as a power failure would.</summary>
    public void Stop() => RunAsOwner("pg_ctl", "-D", $"{folder}/data", "-m", "immediate", "stop");

    public static bool IsInstalled => programs is not null && Environment.UserName == "root";

    /// <summary>Creates an empty database, or a copy of another one.</summary>
    public string NewDatabase(string original = "Database=template0")
    {
        var name = $"test{Interlocked.Increment(ref databases)}";
        RunAsOwner("createdb", "-h", folder, "-T", original.Split("Database=")[1], name);
        return $"Host={folder};Username=postgres;Database={name}";
    }

    public void Dispose()
    {
        if (IsInstalled)
            Stop();
        Directory.Delete(folder, recursive: true);
    }

    static void RunAsOwner(string program, params string[] words) =>
        Run("runuser", ["-u", "postgres", "--", $"{programs}/{program}", .. words]);

    static void Run(string program, params string[] words)
    {
        // The database keeps running after pg_ctl has ended, and would keep the pipes to this process open.
        using var process = Process.Start(
            new ProcessStartInfo("sh", ["-c", "exec \"$0\" \"$@\" >/dev/null 2>&1", program, .. words])
        )!;
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"{program} {string.Join(' ', words)} failed: {process.ExitCode}");
    }
}
