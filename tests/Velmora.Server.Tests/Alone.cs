using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Velmora.Server.Tests;

/// <summary>A server in a process of its own, as <c>./serve</c> starts it.</summary>
public sealed class Alone : IDisposable
{
    /// <summary>The server that was built together with the tests, used unless a test names a published one.</summary>
    static readonly string[] built = ["dotnet", Path.Combine(AppContext.BaseDirectory, "Velmora.Host.dll")];

    readonly Process process;
    readonly string watch;

    bool isOver;

    public Alone(string folder, string? database = null, string? program = null)
    {
        Folder = folder;
        for (var tries = 1; ; tries++)
        {
            Address = $"http://localhost:{FreePort()}";
            watch = $"http://localhost:{FreePort()}";
            string[] command = program is null ? built : [program];
            process = Start(folder, [.. command, "--Address", Address, "--Watch", watch], database);
            // The server reports that it is ready, or why it can't start.
            var line = process.StandardOutput.ReadLine();
            if (line?.Contains("ready") == true)
                break;
            var said = line + process.StandardError.ReadToEnd();
            process.Dispose();
            // The free port may have been taken by another program before the server could use it, so another one is
            // tried.
            if (tries == 3 || !said.Contains("address already in use"))
                throw new InvalidOperationException(said);
        }
        _ = process.StandardOutput.ReadToEndAsync();
    }

    public string Folder { get; }
    public string Address { get; }

    public async Task<bool> IsReady()
    {
        using var client = new HttpClient();
        return (await client.GetAsync($"{watch}/health/ready")).IsSuccessStatusCode;
    }

    /// <summary>Asks the server to stop. It answers its current requests first.</summary>
    public void Terminate() => Process.Start("kill", $"{process.Id}").WaitForExit();

    public int WaitForExit() => process.WaitForExit(20_000) ? process.ExitCode : throw new TimeoutException();

    /// <summary>Runs one of the server's commands to its end.</summary>
    /// <returns>The exit code, and what it said.</returns>
    public static (int Code, string Said) Run(string folder, params string[] words)
    {
        using var process = Start(folder, [.. built, .. words], null);
        var said = process.StandardOutput.ReadToEnd() + process.StandardError.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, said);
    }

    /// <summary>Kills the server, whatever it is doing.</summary>
    public void Dispose()
    {
        if (isOver)
            return;
        isOver = true;
        process.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    static Process Start(string folder, string[] command, string? database)
    {
        var start = new ProcessStartInfo(command[0], command[1..])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            WorkingDirectory = folder,
        };
        start.Environment["STATE_DIRECTORY"] = folder;
        if (database is not null)
            start.Environment["VELMORA_DATABASE"] = database;
        return Process.Start(start)!;
    }

    static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
