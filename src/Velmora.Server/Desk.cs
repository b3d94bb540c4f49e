using System.Collections;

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
/// …&gt;(Newest)</c> for a request that only reads, <c>desks.Write&lt;SaveUserData, …&gt;(Save)</c> for one that
/// changes something.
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
        where TRequest : Request<TAnswer>, new()
    {
        all.Add(new Desk<TRequest, TAnswer>(Handle));

        async Task<Reply> Handle(TRequest request, Question question)
        {
            if (introduce is not null)
                await introduce(request, question).ConfigureAwait(false);
            if (prepare is not null)
            {
                // This throws for strangers, so that they cause no work.
                await database.Read(sql => new Visit(sql, clock.GetUtcNow(), question, request)).ConfigureAwait(false);
                await prepare(request, database).ConfigureAwait(false);
            }
            return await database
                .Write(
                    request.Speaker,
                    sql =>
                        Reply(
                            request,
                            new(sql, clock.GetUtcNow(), question, request, visit => known?.Invoke(request, visit))
                        )
                )
                .ConfigureAwait(false);
        }

        Reply Reply(TRequest request, Visit visit)
        {
            if (visit.Sender is { IsInUse: false } sender)
            {
                Account.Use(visit, sender.Number);
                // The account's use is kept even if the request is refused.
                visit.Sql.BeginWork();
            }
            return visit.Reply(isRepeatable ? Answer() : visit.Once(Answer));

            string Answer() => request.Answer.Write(answer(request, visit));
        }
    }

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
