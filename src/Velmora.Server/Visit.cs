using System.Security.Cryptography;
using System.Text;

namespace Velmora.Server;

/// <summary>A request while it is being answered: who asks, when, and the database.</summary>
sealed class Visit
{
    /// <summary>
    /// The most characters of an answer that is remembered, so that answers don't fill the database. Longer ones hold
    /// whole records, and requests for those can safely be answered anew. The numbers of a hundred paid duels fit.
    /// </summary>
    const int LongestRememberedAnswer = 2000;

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
        MostCharacters = request.Work * Request.SignsOfWork;
        Sql = sql;
        Seconds = now.ToUnixTimeSeconds();
        Digest = question.AccountKey == "" ? "" : DigestOf(question.AccountKey);
        if (request.IsPersonal)
            Sender =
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
    public int MostCharacters { get; }

    /// <summary>The digest of the computer's key. The key itself is stored nowhere.</summary>
    public string Digest { get; }

    /// <summary>The account that sends a personal request; null for any other request.</summary>
    public Account? Sender { get; }

    /// <summary>The account that sends this request, which is a personal one.</summary>
    public Account Me => Sender ?? throw new InvalidOperationException($"{question.Path} isn't personal.");

    /// <summary>The account that sends the request, personal or not; null if there is none.</summary>
    public Account? Asker => Sender ?? Account.OfKey(this, speaker);

    /// <inheritdoc cref="Question.IdempotencyKey"/>
    public string IdempotencyKey => question.IdempotencyKey;

    /// <inheritdoc cref="Question.IfMatch"/>
    public string IfMatch => question.IfMatch.Trim('"');

    /// <summary>The record's state that is sent with the answer; 0 for none.</summary>
    public int State { get; set; }

    /// <summary>A remark for the log, if the answer doesn't show what has happened.</summary>
    public string Remark { get; set; } = "";

    /// <summary>Why the request doesn't count, although it gets an answer.</summary>
    public Refusal? Refusal { get; set; }

    public static DateTime MomentOf(long seconds) => DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime;

    /// <summary>
    /// Returns the next number of a counter. No instance of the server ever gives the same one twice.
    /// </summary>
    public int Next(string counter) =>
        Sql.RunAndRead(
                $"UPDATE counters SET value = value + 1 WHERE name = {counter} RETURNING value",
                row => row.GetInt32(0)
            )
            .Single();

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

    /// <exception cref="InvalidOperationException">
    /// The answer is longer than the request's own <see cref="Request.Work"/> allows.
    /// </exception>
    public Reply Reply(string text) =>
        text.Length > MostCharacters
            ? throw new InvalidOperationException($"{question.Path} answers more than it costs.")
            : new(200, text)
            {
                State = State,
                Account = Sender?.Number ?? 0,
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
        if (Sql.HasWritten && text.Length <= LongestRememberedAnswer)
            Sql.Run($"INSERT INTO answers VALUES ({Digest}, {IdempotencyKey}, {text}, {State}, {Seconds})");
        return text;
    }

    public static string DigestOf(string key) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(key)));
}
