using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Velmora.Server;

/// <summary>Answers requests of one kind.</summary>
abstract class Desk
{
    public abstract string Path { get; }
    public abstract Request Make();
    public abstract Task<Reply> Answer(Request request, Question question);
}

/// <summary>
/// All desks, which answer the requests. Each part of the server adds its own: <c>desks.Read&lt;GetNewestStages,
/// …&gt;(Newest)</c> for a request that only reads, <c>desks.Write&lt;SaveUserData, …&gt;(Save)</c> for one that changes
/// something.
/// </summary>
sealed class Desks(Database database, TimeProvider clock) : IEnumerable<Desk>
{
    readonly List<Desk> all = [];

    public void Read<TRequest, TAnswer>(Func<TRequest, Visit, TAnswer> answer)
        where TRequest : Request<TAnswer>, new() =>
        all.Add(
            new Desk<TRequest, TAnswer>(
                (request, question) =>
                    database.Read(sql =>
                    {
                        var visit = new Visit(sql, clock.GetUtcNow(), question, request);
                        return visit.Reply(request.Answer.Write(answer(request, visit)));
                    })
            )
        );

    /// <summary>
    /// Adds a desk for requests that change something. If the same request comes again with the same key, it gets its
    /// first answer and changes nothing more.
    /// </summary>
    /// <param name="prepare">
    /// Work that takes time, such as playing a run again. It is done before the request takes its turn to write.
    /// </param>
    /// <param name="introduce">Finds out who the sender is, if that takes time.</param>
    /// <param name="known">Finds the player's account without a query, if possible.</param>
    /// <param name="isRepeatable">The request does no harm when it comes twice, so it is simply answered again.</param>
    public void Write<TRequest, TAnswer>(
        Func<TRequest, Visit, TAnswer> answer,
        Func<TRequest, Database, Task>? prepare = null,
        Func<TRequest, Question, Task>? introduce = null,
        Func<TRequest, Visit, Account?>? known = null,
        bool isRepeatable = false
    )
        where TRequest : Request<TAnswer>, new() =>
        all.Add(
            new Desk<TRequest, TAnswer>(
                async (request, question) =>
                {
                    if (introduce is not null)
                        await introduce(request, question).ConfigureAwait(false);
                    if (prepare is not null)
                    {
                        // This throws for strangers, so that they cause no work.
                        await database
                            .Read(sql => new Visit(sql, clock.GetUtcNow(), question, request))
                            .ConfigureAwait(false);
                        await prepare(request, database).ConfigureAwait(false);
                    }
                    return await database
                        .Write(
                            request.Speaker,
                            sql =>
                            {
                                var visit = new Visit(
                                    sql,
                                    clock.GetUtcNow(),
                                    question,
                                    request,
                                    visit => known?.Invoke(request, visit)
                                );
                                if (visit.Me is { IsInUse: false })
                                {
                                    Account.Use(visit, visit.Me.Number);
                                    // The account's use is kept even if the request is refused.
                                    sql.BeginWork();
                                }
                                return visit.Reply(isRepeatable ? Answer() : visit.Once(Answer));

                                string Answer() => request.Answer.Write(answer(request, visit));
                            }
                        )
                        .ConfigureAwait(false);
                }
            )
        );

    public IEnumerator<Desk> GetEnumerator() => all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    sealed class Desk<TRequest, TAnswer>(Func<TRequest, Question, Task<Reply>> answer) : Desk
        where TRequest : Request<TAnswer>, new()
    {
        public override string Path { get; } = new TRequest().Path;

        public override Request Make() => new TRequest();

        public override Task<Reply> Answer(Request request, Question question) => answer((TRequest)request, question);
    }
}

/// <summary>One request while it is being answered: who asks, when, and the database.</summary>
sealed class Visit
{
    /// <summary>
    /// The most characters of an answer that is remembered. A longer one comes from a request that only looks something
    /// up, and can do so again.
    /// </summary>
    const int LongestRemembered = 1000;

    readonly Question question;
    readonly int speaker;

    /// <exception cref="RefusedException">The request speaks for an account that isn't the sender's.</exception>
    public Visit(
        Session sql,
        DateTimeOffset now,
        Question question,
        Request request,
        Func<Visit, Account?>? known = null
    )
    {
        this.question = question;
        speaker = request.Speaker;
        MostSigns = request.Work * Request.SignsOfWork;
        Sql = sql;
        Seconds = now.ToUnixTimeSeconds();
        Digest = question.AccountKey == "" ? "" : DigestOf(question.AccountKey);
        if (request.IsPersonal)
            Me =
                known?.Invoke(this)
                ?? Account.OfKey(this, speaker)
                ?? throw new RefusedException(new Reply(401, ""), "not his account");
    }

    public Session Sql { get; }

    public Random Chance => question.Chance ?? Random.Shared;

    /// <summary>The time of the request in seconds since 1970.</summary>
    public long Seconds { get; }

    public DateTime Now => MomentOf(Seconds);

    /// <summary>The most characters of the answer, because no more was paid for.</summary>
    public int MostSigns { get; }

    /// <summary>The digest of the computer's key. The key itself is stored nowhere.</summary>
    public string Digest { get; }

    /// <summary>The account that sends a personal request.</summary>
    public Account Me { get; } = null!;

    /// <summary>The account that sends any other request; null if there is none.</summary>
    public Account? Asker => Me ?? Account.OfKey(this, speaker);

    /// <summary>Returns the next number of a counter. No instance of the server ever gives the same one twice.</summary>
    public int Next(string counter) =>
        Sql.RunAndRead(
                $"UPDATE counters SET value = value + 1 WHERE name = {counter} RETURNING value",
                row => row.GetInt32(0)
            )
            .Single();

    /// <summary>The record's state that is sent with the answer; 0 for none.</summary>
    public int State { get; set; }

    /// <exception cref="RefusedException">Too many accounts were created from this address.</exception>
    public void CountAccount()
    {
        if (!question.Allowance.MakeAccount())
            throw new RefusedException(Server.Reply.TooMuch, "too many new accounts");
    }

    /// <exception cref="RefusedException">The player has tried too many codes.</exception>
    public void CountCode()
    {
        if (!question.Allowance.TryCode(Me.Number))
            throw new RefusedException(Server.Reply.TooMuch, "too many codes");
    }

    public string IdempotencyKey => question.IdempotencyKey;
    public string IfMatch => question.IfMatch.Trim('"');

    public static DateTime MomentOf(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>A remark for the log, if the answer doesn't show what has happened.</summary>
    public string Remark { get; set; } = "";

    /// <summary>Why the request doesn't count, although it gets an answer.</summary>
    public Refusal? Refusal { get; set; }

    /// <exception cref="InvalidOperationException">
    /// The answer is longer than the request's own <see cref="Request.Work"/> allows.
    /// </exception>
    public Reply Reply(string text) =>
        text.Length > MostSigns
            ? throw new InvalidOperationException($"{question.Path} answers more than it costs.")
            : new(200, text)
            {
                State = State,
                Account = Me?.Number ?? 0,
                Reason = Remark,
                Refusal = Refusal,
            };

    /// <summary>
    /// Does something only when this request comes for the first time. After that, returns the first answer again.
    /// </summary>
    public string Once(Func<string> act)
    {
        if (IdempotencyKey == "")
            return act();
        var first = Sql.First(
            $"SELECT answer, state FROM answers WHERE digest = {Digest} AND request = {IdempotencyKey}",
            row => new { Text = row.GetString(0), State = row.GetInt32(1) }
        );
        if (first is not null)
        {
            State = first.State;
            return first.Text;
        }
        var text = act();
        // If nothing was written, the request can safely be answered anew.
        if (Sql.HasWritten && text.Length <= LongestRemembered)
            Sql.Run($"INSERT INTO answers VALUES ({Digest}, {IdempotencyKey}, {text}, {State}, {Seconds})");
        return text;
    }

    public static string DigestOf(string key) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
