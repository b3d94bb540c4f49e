using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Velmora.Server.Tests;

/// <summary>The server as a program of its own, as <c>./serve</c> starts it.</summary>
public sealed class Alone : IDisposable
{
    readonly Process process;
    readonly string watch;

    bool isOver;

    public Alone(string folder, string? database = null, params string[] more)
    {
        Folder = folder;
        for (var tries = 1; ; tries++)
        {
            (Address, watch) = ($"http://localhost:{FreePort()}", $"http://localhost:{FreePort()}");
            process = Start(folder, ["--Address", Address, "--Watch", watch, .. more], database);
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
        using var process = Start(folder, words, null);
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

    static Process Start(string folder, string[] words, string? database)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "Velmora.Host.dll");
        var start = new ProcessStartInfo("dotnet", [program, .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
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
