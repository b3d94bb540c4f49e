using System.Diagnostics;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Server.Kestrel.Core.Features;
using Prometheus;

namespace Velmora.Host;

/// <summary>Lets players' questions in, as many as each may ask, and carries the answers out.</summary>
sealed class Door(GameServer server, HostSettings settings)
{
    const double SlowSeconds = 0.5;

    /// <summary>So many questions of one address are answered at once; the others wait for their turn.</summary>
    const int AtOnce = 16;

    /// <summary>Bytes a second. Whoever takes an answer more slowly gave up waiting long ago.</summary>
    const int SlowestReader = 8 * 1024;

    /// <summary>An answer of so many signs is one; a longer one counts as several.</summary>
    const int SignsOfAnswer = 32 * 1024;

    static readonly Histogram duration = Metrics.CreateHistogram(
        "velmora_request_seconds",
        "How long requests take, by endpoint and status.",
        ["path", "status"],
        new HistogramConfiguration { Buckets = Histogram.ExponentialBuckets(0.0005, 2, 14) }
    );

    readonly Quota requestsOfAccount = new(settings.RequestsOfAccount, TimeSpan.FromMinutes(1));
    readonly Quota requestsOfAddress = new(settings.RequestsOfAddress, TimeSpan.FromMinutes(1));
    readonly Quota accountsOfAddress = new(settings.AccountsOfAddress, TimeSpan.FromHours(1));
    readonly Quota wrongCodesOfAccount = new(settings.WrongCodesOfAccount, TimeSpan.FromMinutes(1));

    /// <summary>Addresses share them by chance, so that nobody has to forget any.</summary>
    readonly SemaphoreSlim[] turns = [.. Enumerable.Range(0, 1024).Select(_ => new SemaphoreSlim(AtOnce))];

    /// <summary>Whoever asks too much would fill the log, too.</summary>
    readonly Quota complaints = new(1, TimeSpan.FromMinutes(1));

    public async Task Answer(HttpContext http, string path)
    {
        var begun = Stopwatch.GetTimestamp();
        if (http.Features.Get<IHttpMinResponseDataRateFeature>() is { } rate)
            rate.MinDataRate = new(SlowestReader, TimeSpan.FromSeconds(10));
        var reply = await Ask(http, path).ConfigureAwait(false);
        http.Response.StatusCode = reply.Status;
        http.Response.ContentType = "text/plain; charset=utf-8";
        if (reply.State > 0)
            http.Response.Headers.ETag = $"\"{reply.State}\"";
        http.Response.ContentLength = Encoding.UTF8.GetByteCount(reply.Text);
        await http.Response.WriteAsync(reply.Text).ConfigureAwait(false);

        var seconds = Stopwatch.GetElapsedTime(begun).TotalSeconds;
        duration.WithLabels(server.Answers(path) ? path : "unknown", $"{reply.Status}").Observe(seconds);
        if (reply.Reason != "" || (reply.Status == 200 && seconds > SlowSeconds))
            Log(path, reply, seconds);
    }

    async Task<Reply> Ask(HttpContext http, string path)
    {
        var address = http.Connection.RemoteIpAddress?.ToString() ?? "";
        if (!requestsOfAddress.Allows(address))
            return Refuse(429, "too many of one address");
        var key = http.Request.Headers.Authorization.ToString();
        key = key.StartsWith("Bearer ", StringComparison.Ordinal) ? key["Bearer ".Length..] : "";
        if (key != "" && !requestsOfAccount.Allows(key))
            return Refuse(429, "too many of one account");
        var isCode = path == new GetPromocode().Path;
        if (isCode && wrongCodesOfAccount.IsUsedUp(key))
            return Refuse(429, "too many wrong codes");

        if (await Body(http).ConfigureAwait(false) is not { } form)
            return Refuse(413, "too long or cut off");
        // Only now: whoever sends or reads slowly keeps nobody else waiting.
        var turn = turns[(uint)address.GetHashCode(StringComparison.Ordinal) % turns.Length];
        await turn.WaitAsync().ConfigureAwait(false);
        try
        {
            // Long answers before it have cost more than one.
            if (requestsOfAddress.IsExceeded(address))
                return Refuse(429, "too many of one address");
            var reply = await server
                .Answer(
                    new Question(path, WebForm.Parse(form))
                    {
                        AccountKey = key,
                        IdempotencyKey = http.Request.Headers["Idempotency-Key"].ToString(),
                        NetworkToken = http.Request.Headers["Network-Token"].ToString(),
                        IfMatch = http.Request.Headers.IfMatch.ToString(),
                        MayMakeAccount = !accountsOfAddress.IsUsedUp(address),
                    }
                )
                .ConfigureAwait(false);
            var more = reply.Work - 1 + reply.Text.Length / SignsOfAnswer;
            requestsOfAddress.Charge(address, more);
            requestsOfAccount.Charge(key, more);
            if (reply.HasMadeAccount)
                accountsOfAddress.Allows(address);
            if (isCode && reply is { Status: 200, Text: "" })
                wrongCodesOfAccount.Allows(key);
            return reply.Status == 429 ? Refuse(429, reply.Reason) : reply;
        }
        finally
        {
            turn.Release();
        }

        Reply Refuse(int status, string reason) =>
            new(status, "") { Reason = complaints.Allows($"{address} {reason}") ? reason : "" };
    }

    /// <summary>Null if it is too long, or never ends.</summary>
    static async Task<string?> Body(HttpContext http)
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

    /// <summary>One line. Keys and texts of players never get here.</summary>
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
