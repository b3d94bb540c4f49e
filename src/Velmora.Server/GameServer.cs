using System.Data;
using System.Data.Common;

namespace Velmora.Server;

/// <summary>
/// The game's server, wherever it runs: inside the game for one player, or on its own for thousands. Requests come in
/// and answers leave as text; the program that starts the server transports them.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    /// <summary>The most characters of a key. The game's own keys have 64 and 32.</summary>
    const int LongestKey = 100;

    readonly Database database;
    readonly ServerSettings settings;
    readonly ITimer housekeeping;
    readonly Dictionary<string, Desk> desks;

    /// <exception cref="NewerTablesException">The database was made by a newer server.</exception>
    public GameServer(Engine engine, ServerSettings settings, TimeProvider clock)
    {
        database = new Database(engine);
        this.settings = settings;
        if (settings.Rivals)
            database.Change(sql =>
            {
                Rivals.MoveIn(sql, clock.GetUtcNow().ToUnixTimeSeconds());
                Workshop.AddFirstStages(sql, clock.GetUtcNow().ToUnixTimeSeconds());
            });
        var all = new Desks(database, clock);
        new Accounts(database).Open(all);
        new Players(settings).Open(all);
        new Gifts(settings.Codes).Open(all);
        Workshop.Open(all);
        StageLists.Open(all);
        StageActs.Open(all);
        Houses.Open(all);
        var groups = new RaceGroups(settings.Rivals);
        new Races(groups).Open(all);
        new RaceRuns(settings.Judges, clock, groups).Open(all);
        new WorldRankings(settings.Rivals).Open(all);
        new Duels(settings.Judges, settings.Rivals).Open(all);
        desks = all.ToDictionary(desk => desk.Path);
        housekeeping = Housekeeping.Begin(database, clock);
    }

    public int WaitingSaves => database.Waiting;

    /// <summary>The paths of all requests, below <see cref="Request.Folder"/>.</summary>
    public IEnumerable<string> Paths => desks.Keys;

    /// <summary>Answers a request. Never throws, because every failure has an answer, too.</summary>
    public async Task<Reply> Answer(Question question)
    {
        if (!desks.TryGetValue(question.Path, out var desk))
            return new Reply(404, "");
        try
        {
            var request = desk.Make();
            var closed = settings.Closed();
            if (closed.Contains(Feature.Everything))
                return Reply.Of(Refusal.ClosedServer) with { Reason = "closed" };
            if (request is not GetServerTime && Version(question) < settings.OldestVersion)
                return Reply.Of(Refusal.OldGame) with { Reason = "old game" };
            if (closed.Contains(request.Feature))
                return Reply.Of(Refusal.ClosedFeature) with { Reason = "closed" };
            if (Math.Max(question.AccountKey.Length, question.IdempotencyKey.Length) > LongestKey)
                return Reply.Of(Refusal.Senseless) with { Reason = "too long a key" };
            request.Read(name => Field(question, name), settings.SigningKey);
            using var turn = await question.Allowance.Begin(request.Work).ConfigureAwait(false);
            if (turn is null)
                return Reply.TooMuch with { Reason = "too many" };
            return await desk.Answer(request, question).ConfigureAwait(false);
        }
        catch (FormatException e)
        {
            return Reply.Of(Refusal.Senseless) with { Reason = e.Message };
        }
        catch (RefusedException e)
        {
            return e.Reply;
        }
        catch (Exception e) when (e is DbException or DBConcurrencyException or ObjectDisposedException)
        {
            return Reply.Later with { Reason = e.Message };
        }
        catch (Exception e)
        {
            return new Reply(500, "") { Reason = e.ToString() };
        }
    }

    /// <summary>Ends the server, after all requests that have come in are answered.</summary>
    public async ValueTask DisposeAsync()
    {
        await housekeeping.DisposeAsync().ConfigureAwait(false);
        await database.DisposeAsync().ConfigureAwait(false);
    }

    static int Version(Question question) => SavedList.Number(Field(question, "game_version")) ?? 0;

    /// <exception cref="FormatException">The form has the field twice.</exception>
    static string? Field(Question question, string name)
    {
        string? found = null;
        foreach (var (key, value) in question.Form)
            if (key == name)
                found = found is null ? value : throw new FormatException($"{name} is there twice.");
        return found;
    }
}
