using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.Extensions.DependencyInjection;
using Prometheus;
using Velmora.Packages;
using Velmora.Start;

namespace Velmora.Host;

/// <summary>
/// The game's server as a program of its own, for many players. docs/server.md explains how to run it.
/// </summary>
static class Program
{
    /// <summary>
    /// The longest time for a request. Games wait only 7 seconds for an answer, so a slower one just takes up memory.
    /// </summary>
    static readonly TimeSpan longestRequest = TimeSpan.FromSeconds(30);

    /// <summary>
    /// The longest time in which a request must say what it wants. Slower ones only hold a connection.
    /// </summary>
    static readonly TimeSpan longestHeaders = TimeSpan.FromSeconds(10);

    static async Task<int> Main(string[] words)
    {
        try
        {
            var folder = Folder();
            Directory.CreateDirectory(folder);
            if (words is ["backup", var file])
            {
                Backup.Make(new HostSettings(folder, []), file);
                return 0;
            }
            await Serve(folder, words).ConfigureAwait(false);
            return 0;
        }
        catch (Exception e)
            when (e is FormatException or NewerTablesException or IOException or UnauthorizedAccessException)
        {
            await Console.Error.WriteLineAsync(e.Message).ConfigureAwait(false);
            return 1;
        }
        catch (System.Data.Common.DbException e)
        {
            await Console.Error.WriteLineAsync($"The database can't be used: {e.Message}").ConfigureAwait(false);
            return 1;
        }
    }

    /// <summary>
    /// Returns the folder for the server's files: that of the service, or else one in the user's data.
    /// </summary>
    static string Folder()
    {
        if (Environment.GetEnvironmentVariable("STATE_DIRECTORY") is { Length: > 0 } state)
            return state;
        var data = Environment.SpecialFolder.LocalApplicationData;
        var folder = Environment.GetFolderPath(data, Environment.SpecialFolderOption.DoNotVerify);
        return Path.Combine(folder, "Velmora", "server");
    }

    static async Task Serve(string folder, string[] words)
    {
        var settings = new HostSettings(folder, words);
        var codes = new Watched<Dictionary<string, string>>(
            InFolder("codes.txt"),
            () => Gifts.Parse(Text("codes.txt")),
            Console.Error.WriteLine
        );
        var closed = new Watched<IReadOnlySet<Feature>>(
            InFolder("server.json"),
            () => HostSettings.ClosedNow(folder, words),
            Console.Error.WriteLine
        );
        var news = new Watched<string>(InFolder("news.txt"), () => Text("news.txt"), Console.Error.WriteLine);

        await using var server = new GameServer(
            Backup.EngineOf(settings),
            new ServerSettings
            {
                SigningKey = settings.SigningKey,
                OldestVersion = settings.OldestVersion,
                Rivals = settings.Rivals,
                NetworkLogin = NetworkLogins.At(settings.Network, new HttpClient()),
                Closed = () => closed.Value,
                Codes = () => codes.Value,
                Judges = GameJudges.All,
            },
            TimeProvider.System
        );
        await using var app = Build(settings);
        using var stop = new StopSignal();
        using var limits = new Limits(settings);
        var door = new Door(server, limits);
        var waiting = Metrics.CreateGauge("velmora_waiting_saves", "Saves that wait to be written.");
        Metrics.DefaultRegistry.AddBeforeCollectCallback(() => waiting.Set(server.WaitingSaves));

        AnswerWatchers(app, new Uri(settings.Watch).Port, isReady: () => !stop.HasCome);
        if (settings.Balancers.Count > 0)
            app.UseForwardedHeaders(TrustBalancers(settings));
        LetIn(app, door, server.Paths, () => news.Value);

        await app.StartAsync().ConfigureAwait(false);
        Console.Out.WriteLine($"Velmora's server is ready at {settings.Address}");
        await stop.Wait().ConfigureAwait(false);
        // Requests that have come in are still answered, but no new ones are accepted.
        await app.StopAsync().ConfigureAwait(false);

        string InFolder(string name) => Path.Combine(folder, name);
        string Text(string name) => File.Exists(InFolder(name)) ? File.ReadAllText(InFolder(name)) : "";
    }

    /// <summary>Leads players' requests to the door, and tells the news to everybody.</summary>
    static void LetIn(WebApplication app, Door door, IEnumerable<string> paths, Func<string> news)
    {
        app.Use(door.Admit);
        app.UseRouting();
        app.UseRequestTimeouts();
        app.MapGet("/velmora/news.txt", news);
        app.MapMethods($"/{PackageShelf.Folder}{{name}}", [HttpMethods.Get, HttpMethods.Head], door.SendPackage)
            .DisableRequestTimeout();
        app.MapGet($"/{Request.Folder}{new GetServerTime().Path}", http => door.Answer(http, new GetServerTime().Path));
        foreach (var path in paths)
            app.MapPost($"/{Request.Folder}{path}", http => door.Answer(http, path));
    }

    /// <summary>
    /// Tells whoever watches over the server its figures, and whether it is well. The port decides who may ask, and not
    /// the address that a request names, because anybody can name any address.
    /// </summary>
    static void AnswerWatchers(WebApplication app, int port, Func<bool> isReady) =>
        app.MapWhen(
            http => http.Connection.LocalPort == port,
            inside =>
            {
                inside.UseMetricServer();
                inside.Run(http =>
                {
                    var isWell =
                        http.Request.Path == "/health/live" || (http.Request.Path == "/health/ready" && isReady());
                    http.Response.StatusCode = isWell
                        ? StatusCodes.Status200OK
                        : StatusCodes.Status503ServiceUnavailable;
                    return http.Response.WriteAsync(isWell ? "well" : "not ready");
                });
            }
        );

    static WebApplication Build(HostSettings settings)
    {
        // By default, .NET watches the folder in which the program was started, with everything below it. For a
        // service, that is the whole disk.
        var builder = WebApplication.CreateSlimBuilder(
            new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory }
        );
        builder.Logging.ClearProviders();
        builder.Host.UseSystemd();
        builder.Services.AddRequestTimeouts(timeouts => timeouts.DefaultPolicy = new() { Timeout = longestRequest });
        builder.WebHost.UseUrls(settings.Address, settings.Watch);
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = settings.LargestBody;
            kestrel.Limits.RequestHeadersTimeout = longestHeaders;
        });
        return builder.Build();
    }

    /// <summary>
    /// Takes the player's address from the headers of a load balancer, but only if the settings name that balancer.
    /// </summary>
    static ForwardedHeadersOptions TrustBalancers(HostSettings settings)
    {
        var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor };
        options.KnownProxies.Clear();
        options.KnownIPNetworks.Clear();
        foreach (var balancer in settings.Balancers)
            options.KnownProxies.Add(balancer);
        return options;
    }
}
