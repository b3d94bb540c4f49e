using System.Collections.Concurrent;
using System.Net;
using System.Text.RegularExpressions;
using Velmora.Engine;
using Velmora.Online;
using Velmora.Start;

namespace Velmora.Tools.Chance;

/// <summary>
/// A bad connection to the server. It loses requests and answers, cuts answers off, delivers requests twice or hours
/// later, and lets them overtake each other. Each request's fate depends only on the seed, its path and its number, so
/// the same game always has the same connection. It can also make the game look old, so that the server refuses its
/// requests.
/// </summary>
sealed partial class BadLine(ServerWithin server, int seed) : DelegatingHandler(server)
{
    /// <summary>
    /// The longest delay of a request in real time. It changes the order of requests from the same step, and the game's
    /// own clock doesn't notice it.
    /// </summary>
    const int MostMillisecondsLate = 12;

    /// <summary>A version of the game that the server no longer supports.</summary>
    const int OldVersion = 17;

    /// <summary>The usual factor of the FNV hash, which mixes a path into the seed.</summary>
    const ulong HashFactor = 1099511628211;

    /// <summary>How many requests each path has received.</summary>
    readonly Dictionary<string, int> timesAsked = [];
    readonly List<(Uri Address, string Form, List<KeyValuePair<string, IEnumerable<string>>> Headers)> lateRequests =
    [];

    readonly ConcurrentDictionary<(string Path, string Key), Refusal> refused = [];

    /// <summary>Whether the connection works without any faults.</summary>
    public bool IsGood { get; set; }

    /// <summary>Whether requests name a game version that the server no longer supports.</summary>
    public bool IsOfOldGame { get; set; }

    /// <summary>Whether recorded races claim to follow the rules of another build.</summary>
    public bool IsOfAnotherBuild { get; set; }

    /// <summary>
    /// The requests that the server has refused, with their paths. A request that it takes later, when the game repeats
    /// it, isn't among them.
    /// </summary>
    public IEnumerable<(Refusal Reason, string Path)> Refused =>
        refused.Select(static request => (request.Value, request.Key.Path));

    /// <summary>Delivers the requests that the game gave up long ago. Nobody receives their answers.</summary>
    public void DeliverLateRequests()
    {
        foreach (var (address, form, headers) in lateRequests)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new StringContent(form) };
            foreach (var (name, values) in headers)
                request.Headers.TryAddWithoutValidation(name, values);
            base.SendAsync(request, CancellationToken.None).Wait();
        }
        lateRequests.Clear();
    }

    /// <summary>Does nothing, because the server outlives each game that connects to it.</summary>
    protected override void Dispose(bool disposing) { }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        var address = request.RequestUri!;
        var form = "";
        if (request.Content is not null)
            request.Content = new StringContent(
                form = WithOldVersions(await request.Content.ReadAsStringAsync(cancel))
            );
        var chance = ChanceFor(address.AbsolutePath);
        await Task.Delay(chance.Between(0, MostMillisecondsLate), cancel);
        // Each number is the sum of the chances so far, in per cent.
        switch (IsGood ? 100 : chance.Below(100))
        {
            case < 8:
                throw new HttpRequestException("Nobody is there.");
            case < 14:
                lock (lateRequests)
                    lateRequests.Add((address, form, [.. request.Headers]));
                throw new HttpRequestException("No answer in time.");
            case < 24:
                await base.SendAsync(request, cancel);
                throw new HttpRequestException("Cut off.");
            case < 28:
                var answer = await base.SendAsync(request, cancel);
                answer.Content = new StreamContent(new HalfStream(await answer.Content.ReadAsByteArrayAsync(cancel)));
                return answer;
            case < 32:
                return new HttpResponseMessage(HttpStatusCode.ServiceUnavailable);
            case < 40:
                // The request arrives twice.
                await base.SendAsync(request, cancel);
                break;
        }
        var received = await base.SendAsync(request, cancel);
        var key = request.Headers.TryGetValues("Idempotency-Key", out var keys) ? keys.Single() : "";
        if (received.Headers.TryGetValues(Refusals.Header, out var reasons))
            refused[(address.AbsolutePath, key)] = Enum.Parse<Refusal>(reasons.Single());
        else if (key != "" && received.IsSuccessStatusCode)
            refused.TryRemove((address.AbsolutePath, key), out _);
        return received;
    }

    /// <summary>Makes the request look as if an old game, or another build, had sent it.</summary>
    string WithOldVersions(string form)
    {
        if (IsOfOldGame)
            form = form.Replace($"game_version={Request.CurrentVersion}", $"game_version={OldVersion}");
        return IsOfAnotherBuild ? RulesNumber().Replace(form, "${1}1%3B") : form;
    }

    [GeneratedRegex("(run=[0-9a-f]+%3B)[0-9]+%3B")]
    private static partial Regex RulesNumber();

    GameRandom ChanceFor(string path)
    {
        lock (timesAsked)
        {
            var times = timesAsked[path] = timesAsked.GetValueOrDefault(path) + 1;
            var mixed = path.Aggregate((ulong)seed, static (sum, sign) => (sum ^ sign) * HashFactor) + (ulong)times;
            return new(mixed);
        }
    }

    /// <summary>The body of an answer that breaks off in the middle.</summary>
    sealed class HalfStream(byte[] whole) : MemoryStream(whole, 0, whole.Length / 2)
    {
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancel = default) =>
            Position < Length ? base.ReadAsync(buffer, cancel) : throw new IOException("Cut off.");
    }
}
