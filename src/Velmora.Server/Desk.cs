using System.Collections;
using System.Security.Cryptography;
using System.Text;

namespace Velmora.Server;

/// <summary>Where requests of one kind are answered.</summary>
abstract class Desk
{
    public abstract string Path { get; }
    public abstract Request Make();
    public abstract Task<Reply> Answer(Request request, Question question);
}

/// <summary>
/// All desks. Each subject of the server opens its own: <c>desks.Read&lt;GetNewestStages, …&gt;(Newest)</c> for who only
/// looks, <c>desks.Write&lt;SaveUserData, …&gt;(Save)</c> for who changes something.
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

    /// <summary>The same question with the same key gets its first answer and changes nothing more.</summary>
    /// <param name="prepare">What takes time, such as playing a run again: done before anybody has to wait for it.</param>
    /// <param name="introduce">Finds out who it is, where that takes time.</param>
    /// <param name="known">Finds the player without a look into the database.</param>
    /// <param name="isRepeatable">Asked again it does nothing more by itself, and is answered anew.</param>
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
                        // Strangers make no work.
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
                                    // That stays, also if he is refused.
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

/// <summary>One question being answered: who asks, when, and the database.</summary>
sealed class Visit
{
    /// <summary>Signs of an answer that is remembered. A longer one has only looked something up, and can do so again.</summary>
    const int LongestRemembered = 1000;

    readonly Question question;
    readonly int speaker;

    /// <exception cref="RefusedException">He speaks for an account that isn't his.</exception>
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

    /// <summary>Since 1970.</summary>
    public long Seconds { get; }

    public DateTime Now => MomentOf(Seconds);

    /// <summary>The answer's: so much was paid for.</summary>
    public int MostSigns { get; }

    /// <summary>Of the computer's key: the key itself is stored nowhere.</summary>
    public string Digest { get; }

    /// <summary>Whoever asks a personal question.</summary>
    public Account Me { get; } = null!;

    /// <summary>Whoever asks an impersonal question, if he has an account at all.</summary>
    public Account? Asker => Me ?? Account.OfKey(this, speaker);

    /// <summary>A number that nobody had before, on any instance.</summary>
    public int Next(string counter) =>
        Sql.RunAndRead(
                $"UPDATE counters SET value = value + 1 WHERE name = {counter} RETURNING value",
                row => row.GetInt32(0)
            )
            .Single();

    /// <summary>The state that the answer tells, if it tells one.</summary>
    public int State { get; set; }

    /// <exception cref="RefusedException">From there have come too many already.</exception>
    public void CountAccount()
    {
        if (!question.Allowance.MakeAccount())
            throw new RefusedException(Server.Reply.TooMuch, "too many new accounts");
    }

    /// <exception cref="RefusedException">He has tried too many words already.</exception>
    public void CountCode()
    {
        if (!question.Allowance.TryCode(Me.Number))
            throw new RefusedException(Server.Reply.TooMuch, "too many codes");
    }

    public string IdempotencyKey => question.IdempotencyKey;
    public string IfMatch => question.IfMatch.Trim('"');

    public static DateTime MomentOf(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>For the log, where the answer doesn't tell it.</summary>
    public string Remark { get; set; } = "";

    /// <summary>Why it doesn't count, where there is an answer all the same.</summary>
    public Refusal? Refusal { get; set; }

    /// <exception cref="InvalidOperationException">The request says too little of its own work.</exception>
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

    /// <summary>Does it when this question comes for the first time; after that it only tells what it has told then.</summary>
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
        // Where nothing has happened, nothing can happen twice.
        if (Sql.HasWritten && text.Length <= LongestRemembered)
            Sql.Run($"INSERT INTO answers VALUES ({Digest}, {IdempotencyKey}, {text}, {State}, {Seconds})");
        return text;
    }

    public static string DigestOf(string key) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
