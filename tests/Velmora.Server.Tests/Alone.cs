using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Velmora.Server.Tests;

/// <summary>The server as a program of its own, as <c>./serve</c> starts it.</summary>
public sealed class Alone : IDisposable
{
    /// <summary>Without a published one it is the server that was built beside the tests.</summary>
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
            // It says so when it is ready, or why it isn't.
            var line = process.StandardOutput.ReadLine();
            if (line?.Contains("ready") == true)
                break;
            var said = line + process.StandardError.ReadToEnd();
            process.Dispose();
            // Until the server listens there, anybody on this computer may take a free port.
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

    /// <summary>The kind way: what has begun may end.</summary>
    public void Terminate() => Process.Start("kill", $"{process.Id}").WaitForExit();

    public int WaitForExit() => process.WaitForExit(20_000) ? process.ExitCode : throw new TimeoutException();

    /// <summary>Runs to its end.</summary>
    /// <returns>The exit code, and what it said.</returns>
    public static (int Code, string Said) Run(string folder, params string[] words)
    {
        using var process = Start(folder, [.. built, .. words], null);
        var said = process.StandardOutput.ReadToEnd() + process.StandardError.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, said);
    }

    /// <summary>At once, in the middle of whatever it does.</summary>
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
