using System.Diagnostics;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http.Features;
using Prometheus;
using Velmora.Packages;

namespace Velmora.Host;

/// <summary>Receives players' requests, checks how many each may send, and returns the answers.</summary>
sealed class Door(GameServer server, Limits limits)
{
    const double SlowSeconds = 0.5;

    static readonly Histogram duration = Metrics.CreateHistogram(
        "velmora_request_seconds",
        "How long requests take, by endpoint and status.",
        ["path", "status"],
        new HistogramConfiguration { Buckets = Histogram.ExponentialBuckets(0.0005, 2, 14) }
    );

    /// <summary>Counts a request for the address from which it comes, even if it leads nowhere.</summary>
    public Task Admit(HttpContext http, RequestDelegate next)
    {
        var address = Limits.AddressOf(http);
        if (limits.MayAsk(address, 1 + WorkOf(BytesOf(http))))
            return next(http);
        http.Response.StatusCode = StatusCodes.Status429TooManyRequests;
        if (limits.MayComplain(address, "too many"))
            Log("", Reply.TooMuch with { Reason = "too many of one address" }, 0);
        return Task.CompletedTask;
    }

    /// <summary>Sends a package to a small copy of the game.</summary>
    public IResult SendPackage(HttpContext http, string name)
    {
        if (PackageShelf.Find(PackageShelf.Folder + name) is not { } package)
            return Results.NotFound();
        return limits.MayAsk(Limits.AddressOf(http), WorkOf(new FileInfo(package).Length))
            ? Results.File(package)
            : Results.StatusCode(StatusCodes.Status429TooManyRequests);
    }

    /// <summary>Returns the size of a request. If the sender doesn't say it, the largest allowed size counts.</summary>
    static long BytesOf(HttpContext http) =>
        http.Request.ContentLength ?? (http.Request.Headers.TransferEncoding.Count == 0 ? 0 : MostBytes(http) ?? 0);

    static long? MostBytes(HttpContext http) => http.Features.Get<IHttpMaxRequestBodySizeFeature>()?.MaxRequestBodySize;

    static int WorkOf(long bytes) => (int)Math.Min(bytes / Request.SignsOfWork, Request.MostWork);

    /// <param name="path">
    /// One of the server's own paths. Other requests never get here, so they leave nothing in the statistics.
    /// </param>
    public async Task Answer(HttpContext http, string path)
    {
        var begun = Stopwatch.GetTimestamp();
        var address = Limits.AddressOf(http);
        var reply = await AskServer(http, path, address).ConfigureAwait(false);
        http.Response.StatusCode = reply.Status;
        http.Response.ContentType = "text/plain; charset=utf-8";
        if (reply.State > 0)
            http.Response.Headers.ETag = $"\"{reply.State}\"";
        if (reply.Refusal is { } refusal)
            http.Response.Headers[Refusals.Header] = $"{refusal}";
        http.Response.ContentLength = Encoding.UTF8.GetByteCount(reply.Text);
        await http.Response.WriteAsync(reply.Text, http.RequestAborted).ConfigureAwait(false);

        var seconds = Stopwatch.GetElapsedTime(begun).TotalSeconds;
        duration.WithLabels(path, $"{reply.Status}").Observe(seconds);
        var isSlow = reply.Status == StatusCodes.Status200OK && seconds > SlowSeconds;
        if (isSlow || (reply.Reason != "" && limits.MayComplain(address, reply.Reason)))
            Log(path, reply, seconds);
    }

    async Task<Reply> AskServer(HttpContext http, string path, string address)
    {
        if (await ReadBody(http).ConfigureAwait(false) is not { } form)
            return new(StatusCodes.Status413PayloadTooLarge, "")
            {
                Reason = "too long or cut off",
                // Only a save can be so long; nothing else that a game sends is half as long.
                Refusal = http.Request.ContentLength > MostBytes(http) ? Refusal.SaveTooLong : null,
            };
        var key = http.Request.Headers.Authorization.ToString();
        key = key.StartsWith("Bearer ", StringComparison.Ordinal) ? key["Bearer ".Length..] : "";
        return await server
            .Answer(
                new Question(path, WebForm.Parse(form))
                {
                    AccountKey = key,
                    IdempotencyKey = http.Request.Headers["Idempotency-Key"].ToString(),
                    NetworkToken = http.Request.Headers["Network-Token"].ToString(),
                    IfMatch = http.Request.Headers.IfMatch.ToString(),
                    Allowance = limits.Of(address, key),
                }
            )
            .ConfigureAwait(false);
    }

    /// <summary>Reads the form of a request; null if it is too long, or is cut off.</summary>
    static async Task<string?> ReadBody(HttpContext http)
    {
        if (HttpMethods.IsGet(http.Request.Method))
            return "";
        try
        {
            using var reader = new StreamReader(http.Request.Body, Encoding.UTF8);
            return await reader.ReadToEndAsync(http.RequestAborted).ConfigureAwait(false);
        }
        catch (Exception e) when (e is BadHttpRequestException or IOException or OperationCanceledException)
        {
            return null;
        }
    }

    /// <summary>Writes one line to the log. It never contains keys or texts of players.</summary>
    static void Log(string path, Reply reply, double seconds) =>
        Console.Out.WriteLine(
            JsonSerializer.Serialize(
                new
                {
                    time = TimeProvider.System.GetUtcNow(),
                    path,
                    status = reply.Status,
                    reason = reply.Reason,
                    account = reply.Account,
                    milliseconds = Math.Round(seconds * 1000),
                }
            )
        );
}
