using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using Velmora.Services;

namespace Velmora.Server.Tests;

/// <summary>Many players at once, each on a computer of his own.</summary>
public sealed class Crowd : IDisposable
{
    public const int AtOnce = 64;
    const int MostTries = 5;

    static readonly string signingKey = Addresses.Installed()[nameof(Addresses.SigningKey)];

    readonly HttpClient client = new(new SocketsHttpHandler { MaxConnectionsPerServer = AtOnce });

    /// <summary>A player with an account on the server.</summary>
    public sealed class Player
    {
        static int count;

        public string key = AccountKey.New(32);

        /// <summary>
        /// The address from which the player seems to come, for servers that trust this computer as a balancer.
        /// </summary>
        public string address =
            $"{new IPAddress(IPAddress.HostToNetworkOrder((10 << 24) + Interlocked.Increment(ref count)) & uint.MaxValue)}";
        public int number;

        /// <summary>The state of the player's record, from the server's last answer.</summary>
        public int state;
    }

    /// <summary>Creates accounts, distributed evenly over the servers.</summary>
    public async Task<Player[]> SignUp(int count, params string[] servers)
    {
        var players = new ConcurrentBag<Player>();
        await Parallel.ForAsync(
            0,
            count,
            new ParallelOptions { MaxDegreeOfParallelism = AtOnce },
            async (i, _) =>
            {
                var player = new Player();
                var request = new CreateUser { userData = UserData.NoChanges };
                player.number = (await Ask(servers[i % servers.Length], player, request)).userId;
                players.Add(player);
            }
        );
        return [.. players];
    }

    /// <summary>Sends a player's request, and waits for the answer without a time limit.</summary>
    /// <exception cref="HttpRequestException">It was no answer.</exception>
    public async Task<T> Ask<T>(string server, Player player, Request<T> request)
    {
        using var reply = await Send(server, player, request);
        return request.Answer.Read(await reply.Content.ReadAsStringAsync());
    }

    /// <summary>
    /// Lets all players save records of 1 KB without a pause, until the time is over or the server has gone.
    /// </summary>
    /// <returns>How many milliseconds each answered save took.</returns>
    public async Task<double[]> Save(Player[] players, string server, double seconds)
    {
        var durations = new ConcurrentBag<double>();
        var since = Stopwatch.StartNew();
        await Task.WhenAll(players.Select(player => Task.Run(() => KeepSaving(player))));
        return [.. durations];

        async Task KeepSaving(Player player)
        {
            try
            {
                while (since.Elapsed.TotalSeconds < seconds)
                {
                    // The record's long text stands for the player's coins and clothes.
                    var changes = $"@@@@{player.state}@@@@@{new string('1', 1000)}{new string('@', 22)}";
                    var begin = Stopwatch.GetTimestamp();
                    var request = new SaveUserData { userId = player.number, userData = changes };
                    using var reply = await Send(server, player, request);
                    durations.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                }
            }
            catch (HttpRequestException)
            {
                // The server was killed while it answered.
            }
        }
    }

    /// <summary>Counts the confirmed saves that the server doesn't have.</summary>
    public async Task<int> CountLost(Player[] players, string server)
    {
        var lost = 0;
        foreach (var player in players)
        {
            // The save names no state, so the server refuses it and returns the state that it has.
            var request = new SaveUserData { userId = player.number, userData = UserData.NoChanges };
            using var reply = await Send(server, new Player { key = player.key }, request);
            var known = StateOf(reply);
            lost += Math.Max(0, player.state - known);
            player.state = known;
        }
        return lost;
    }

    /// <summary>Sends a player's request, and returns the server's reply as it is.</summary>
    public async Task<HttpResponseMessage> Send<T>(string server, Player player, Request<T> request)
    {
        var question = AccountKey.New(16);
        var reply = await SendOnce(server, player, request, question);
        // On a busy machine the server may run out of time before it has judged a run. Games try again, too.
        for (var tries = 1; reply.StatusCode == HttpStatusCode.GatewayTimeout && tries < MostTries; tries++)
        {
            reply.Dispose();
            reply = await SendOnce(server, player, request, question);
        }
        if (reply.StatusCode != HttpStatusCode.PreconditionFailed)
            reply.EnsureSuccessStatusCode();
        if (StateOf(reply) is > 0 and var state)
            player.state = state;
        return reply;
    }

    async Task<HttpResponseMessage> SendOnce<T>(string server, Player player, Request<T> request, string question)
    {
        var form = request.ToForm(signingKey).Select(field => KeyValuePair.Create(field.Name, field.Value));
        using var message = new HttpRequestMessage(HttpMethod.Post, $"{server}/{Request.Folder}{request.Path}");
        message.Content = new FormUrlEncodedContent(form);
        message.Headers.Add("Authorization", $"Bearer {player.key}");
        message.Headers.Add("Idempotency-Key", question);
        message.Headers.Add("X-Forwarded-For", player.address);
        message.Headers.Add("If-Match", $"\"{player.state}\"");
        return await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead);
    }

    static int StateOf(HttpResponseMessage reply) =>
        int.TryParse(reply.Headers.ETag?.Tag.Trim('"'), out var state) ? state : 0;

    public void Dispose() => client.Dispose();
}
