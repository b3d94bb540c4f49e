using System.Collections.Concurrent;
using System.Net;
using Velmora.Online;
using Velmora.Start;

namespace Velmora.Tests;

enum Answer
{
    Good,

    /// <summary>The server is being looked after.</summary>
    Refusal,
    None,
}

/// <summary>The way to the server. It notes what is asked, and may refuse it or lose it.</summary>
sealed class NotedLine(ServerWithin server, SameChance chance) : DelegatingHandler(server)
{
    /// <summary>Fields that are the same in each request, that only repeat the save, or that nobody can read.</summary>
    static readonly string[] usual = ["game_version", "hash", "user_data", "run"];

    public ConcurrentBag<string> Asked { get; } = [];

    public Answer Says { get; set; }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var path = request.RequestUri!.AbsolutePath[1..];
        var form = request.Content is null ? "" : await request.Content.ReadAsStringAsync(cancel);
        var fields = form.Split('&').Where(static field => !usual.Contains(field.Split('=')[0]));
        Asked.Add(string.Join(' ', fields.Prepend(path.Replace(Request.Folder, ""))).Trim());
        chance.BeginAnew();
        if (Says == Answer.Good)
            return await base.SendAsync(request, cancel);
        // Files are lost in both cases, because nobody refuses them.
        if (Says == Answer.None || !path.StartsWith(Request.Folder, StringComparison.Ordinal))
            throw new HttpRequestException("Nobody is there.");
        var no = new HttpResponseMessage(HttpStatusCode.OK)
        {
            Content = new StringContent(Refusal.ClosedFeature.Answer),
        };
        no.Headers.Add(Refusals.Header, $"{Refusal.ClosedFeature}");
        return no;
    }

    /// <summary>Does nothing, because the server outlives each game that connects to it.</summary>
    protected override void Dispose(bool disposing) { }
}

/// <summary>Chance that gives the same answer to the same question, whatever was asked before.</summary>
sealed class SameChance : Random
{
    Random drawn = new(1);

    public void BeginAnew() => drawn = new(1);

    public override int Next() => drawn.Next();

    public override int Next(int maxValue) => drawn.Next(maxValue);

    public override int Next(int minValue, int maxValue) => drawn.Next(minValue, maxValue);

    protected override double Sample() => drawn.NextDouble();
}
