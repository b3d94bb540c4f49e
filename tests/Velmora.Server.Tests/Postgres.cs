using System.Diagnostics;

namespace Velmora.Server.Tests;

/// <summary>A PostgreSQL of the tests' own, without a port. Where none is installed, its tests are left out.</summary>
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
        // It refuses to run as root.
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

    /// <summary>As if its power had failed.</summary>
    public void Stop() => RunAsOwner("pg_ctl", "-D", $"{folder}/data", "-m", "immediate", "stop");

    public static bool IsInstalled => programs is not null && Environment.UserName == "root";

    /// <summary>An empty one, or the copy of another.</summary>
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
        // The server that pg_ctl leaves behind would keep pipes open.
        using var process = Process.Start(
            new ProcessStartInfo("sh", ["-c", "exec \"$0\" \"$@\" >/dev/null 2>&1", program, .. words])
        )!;
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException($"{program} {string.Join(' ', words)} failed: {process.ExitCode}");
    }
}
