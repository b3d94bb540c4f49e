using System.Data.Common;

namespace Velmora.Server;

/// <summary>
/// Brings two players together who are never there at the same time: one records his hits, the other answers. A duel lives
/// for three days, and until both have been paid.
/// </summary>
/// <param name="hasRivals">Made-up players duel, too.</param>
sealed class Duels(Judges judges, bool hasRivals)
{
    const long LifeSeconds = 3 * 24 * 60 * 60;
    const long HoldSeconds = 24 * 60 * 60;

    /// <summary>Whoever has begun his answer in time may end it.</summary>
    const long GraceSeconds = 60 * 60;

    const int MostInList = 100;

    /// <summary>Among so many of the latest are those that his list shows.</summary>
    const int MostLatest = 1000;

    /// <summary>So many of one player may wait for an answer. Nobody has as many tickets.</summary>
    public const int MostWaiting = 50;

    /// <summary>Signs of rounds or hits. All targets of all rounds have 216.</summary>
    const int LongestText = 500;

    const int Open = 0;

    /// <summary>For the one who has begun it.</summary>
    const int Lost = 2;

    readonly RivalDuels rivals = new(hasRivals ? judges.RivalDuel : null);

    public void OpenDesks(Desks desks)
    {
        desks.Write<GetMatchesMinigame1, GetMatchesMinigame1.Matches>(List, isRepeatable: true);
        desks.Write<GetRandomMatchMinigame1, List<DuelRecord>>(Draw);
        desks.Write<SaveMatchMinigame1, int>(
            (request, visit) => request.matchId == 0 ? Challenge(request, visit) : Answer(request, visit),
            Check
        );
    }

    GetMatchesMinigame1.Matches List(GetMatchesMinigame1 request, Visit visit)
    {
        rivals.Answer(visit);
        foreach (var number in Numbers(request.paid ?? "").Take(MostInList))
            Settle(visit, number);
        var matches = Known(visit)
            .ThatFit(visit, static match => $"{match.stringRoundsInfo}{match.ownerMoves}{match.otherMoves}");
        foreach (var match in matches)
            Show(match, visit);
        if (request.paid is null)
            TellOnce(matches, visit);
        return new() { now = visit.Now, matches = matches };
    }

    /// <summary>What owes him something, then the latest with each player, then the one before: nobody can crowd out others.</summary>
    static List<DuelRecord> Known(Visit visit)
    {
        var me = visit.Me.Number;
        return visit.Sql.All(
            $"""
            SELECT duels.*, CASE WHEN owner = {me} THEN reward_due ELSE answer_due END AS due FROM duels
            WHERE number IN (
                SELECT number FROM (
                    SELECT number FROM duels WHERE owner = {me} AND reward_due = 1 LIMIT {MostInList}
                ) AS rewarding
                UNION SELECT number FROM (
                    SELECT number FROM duels WHERE opponent = {me} AND answer_due = 1 LIMIT {MostInList}
                ) AS answered
                UNION SELECT number FROM (
                    SELECT number FROM duels WHERE owner = {me} ORDER BY number DESC LIMIT {MostLatest}
                ) AS begun
                UNION SELECT number FROM (
                    SELECT number FROM duels WHERE opponent = {me} ORDER BY created DESC LIMIT {MostLatest}
                ) AS received
            )
                AND (owner = {me} OR held_until = 0 OR held_until > {visit.Seconds} OR result <> 0)
                AND (created > {visit.Seconds - LifeSeconds}
                    OR owner = {me} AND reward_due = 1 OR opponent = {me} AND answer_due = 1)
            ORDER BY due DESC, ROW_NUMBER() OVER (PARTITION BY owner, opponent ORDER BY number DESC), number DESC
            LIMIT {MostInList}
            """,
            row =>
            {
                var match = Read(row);
                match.rewardPending = row.Int("due");
                return match;
            }
        );
    }

    /// <summary>
    /// An older game never says what it has paid, so it hears of each reward once: again only if the same question comes again.
    /// Its own answers it has paid at once.
    /// </summary>
    static void TellOnce(List<DuelRecord> matches, Visit visit)
    {
        var told = Numbers(
            visit.Once(() =>
            {
                var due = matches.FindAll(static match => match.rewardPending == 1);
                due.ForEach(match => Settle(visit, match.matchId));
                return string.Join(',', due.Select(static match => match.matchId));
            })
        );
        foreach (var match in matches)
            match.rewardPending = match.ownerId == visit.Me.Number && told.Contains(match.matchId) ? 1 : 0;
    }

    static List<int> Numbers(string list) => [.. SavedList.Split(list, ',').Select(SavedList.Number).OfType<int>()];

    /// <summary>His side of it is paid.</summary>
    static void Settle(Visit visit, int number)
    {
        var me = visit.Me.Number;
        visit.Sql.Run($"UPDATE duels SET reward_due = 0 WHERE number = {number} AND owner = {me}");
        visit.Sql.Run($"UPDATE duels SET answer_due = 0 WHERE number = {number} AND opponent = {me}");
    }

    /// <summary>What he has drawn already, else the oldest that waits for anybody. Nobody else gets it for a day.</summary>
    List<DuelRecord> Draw(GetRandomMatchMinigame1 request, Visit visit)
    {
        var drawn = Held(visit);
        if (drawn.Count == 0)
            drawn = Find(visit);
        if (drawn.Count == 0 && rivals.Challenge(visit) is { } made)
            drawn.Add(made);
        foreach (var match in drawn)
            Show(match, visit);
        return drawn;
    }

    /// <summary>Whoever draws again without an answer, or never heard of the first one, takes no duel from others.</summary>
    static List<DuelRecord> Held(Visit visit) =>
        visit.Sql.All(
            $"""
            SELECT * FROM duels
            WHERE opponent = {visit.Me.Number} AND result = 0 AND held_until > 0 AND held_until > {visit.Seconds}
                AND created > {visit.Seconds - LifeSeconds}
            ORDER BY held_until LIMIT 1
            """,
            Read
        );

    /// <summary>The last condition is for who draws on another server at the same moment: only one of them gets it.</summary>
    static List<DuelRecord> Find(Visit visit)
    {
        var me = visit.Me.Number;
        return visit.Sql.RunAndRead(
            $"""
            UPDATE duels SET opponent = {me}, held_until = {visit.Seconds + HoldSeconds}
            WHERE number = (
                SELECT number FROM (
                    SELECT * FROM (
                        SELECT number, created FROM duels
                        WHERE opponent = 0 AND owner <> {me} AND created > {visit.Seconds - LifeSeconds}
                        ORDER BY created LIMIT 1
                    ) AS fresh
                    UNION ALL SELECT * FROM (
                        SELECT number, created FROM duels
                        WHERE result = 0 AND held_until > 0 AND owner <> {me}
                            AND held_until BETWEEN {visit.Seconds - LifeSeconds} AND {visit.Seconds - GraceSeconds}
                            AND created > {visit.Seconds - LifeSeconds}
                        ORDER BY held_until LIMIT 1
                    ) AS given_up
                ) AS waiting
                ORDER BY created, number LIMIT 1
            )
                AND held_until < {visit.Seconds}
            RETURNING *
            """,
            Read
        );
    }

    /// <summary>What comes out when both recordings are played counts, not what was claimed.</summary>
    async Task Check(SaveMatchMinigame1 request, Database database)
    {
        if (Math.Max(request.matchInfo.Length, request.userMoves.Length) > LongestText)
            throw new RefusedException(Refusal.Senseless, "too long a duel");
        if (judges.Challenge(request) is { } reason)
            throw new RefusedException(Refusal.Senseless, reason);
        if (request.matchId == 0)
            return;
        var match = await database.Read(sql => Find(sql, request.matchId)).ConfigureAwait(false);
        if (match is null)
            return;
        match.otherMoves = request.userMoves;
        request.result = judges.Duel(match) ?? request.result;
    }

    static DuelRecord? Find(Session sql, int number) => sql.First($"SELECT * FROM duels WHERE number = {number}", Read);

    static int Challenge(SaveMatchMinigame1 request, Visit visit)
    {
        if (request.opponentId == visit.Me.Number)
            throw new RefusedException(Refusal.Senseless, "duel with himself");
        if (request.opponentId != 0 && Portrait.Of(visit, request.opponentId) is null)
            throw new RefusedException(Refusal.DuelOver, "unknown opponent");
        MakeRoom(visit);
        var number = visit.Next("matches");
        visit.Sql.Run(
            $"""
            INSERT INTO duels (number, owner, opponent, rounds, owner_moves, created)
            VALUES ({number}, {visit.Me.Number}, {request.opponentId}, {request.matchInfo}, {request.userMoves},
                {visit.Seconds})
            """
        );
        return number;
    }

    /// <summary>Whoever has too many waiting loses the oldest.</summary>
    static void MakeRoom(Visit visit)
    {
        var me = visit.Me.Number;
        var oldest = visit.Sql.Number(
            $"""
            SELECT number FROM duels WHERE owner = {me} AND result = 0
            ORDER BY number DESC LIMIT 1 OFFSET {MostWaiting - 1}
            """
        );
        if (oldest is { } last)
            visit.Sql.Run($"DELETE FROM duels WHERE owner = {me} AND result = 0 AND number <= {last}");
    }

    /// <summary>Only he for whom it is held may answer, and only once.</summary>
    static int Answer(SaveMatchMinigame1 request, Visit visit)
    {
        var match = Find(visit.Sql, request.matchId);
        if (match is null || match.otherId != visit.Me.Number || match.result != Open)
            throw new RefusedException(Refusal.DuelOver, "not his duel");
        if (request.result == Open)
            throw new RefusedException(Refusal.Senseless, "no result");
        var isMadeUp = Rival.Has(match.ownerId);
        visit.Sql.Run(
            $"""
            UPDATE duels SET opponent_moves = {request.userMoves}, result = {request.result},
                reward_due = {(isMadeUp ? 0 : 1)}, answer_due = 1
            WHERE number = {request.matchId}
            """
        );
        if (isMadeUp)
            RivalDuels.Learn(visit, hasWon: request.result == Lost);
        return request.matchId;
    }

    /// <summary>What nobody can answer or watch any more. Made-up players never forget to answer.</summary>
    /// <param name="since">Those before are done.</param>
    /// <returns>How far it has got; null at the end.</returns>
    public static long? Forget(Session sql, long since, long now, int most)
    {
        var gone = sql.RunAndRead(
            $"""
            DELETE FROM duels WHERE number IN (
                SELECT number FROM duels
                WHERE created BETWEEN {since} AND {now
                - LifeSeconds
                - GraceSeconds} AND reward_due = 0 AND answer_due = 0
                    AND NOT (result = {Open} AND opponent BETWEEN {Rival.All[0].Number} AND {Rival.All[^1].Number})
                ORDER BY created LIMIT {most}
            )
            RETURNING created
            """,
            static row => row.GetInt64(0)
        );
        return gone.Count < most ? null : gone.Max();
    }

    /// <summary>The one on the other side, as he looks now.</summary>
    static void Show(DuelRecord match, Visit visit)
    {
        var opponent = match.ownerId == visit.Me.Number ? match.otherId : match.ownerId;
        if (Portrait.Of(visit, opponent) is not { } seen)
            return;
        match.opponentUsername = seen.username;
        match.opponentEquipments = string.Join('|', seen.worn.Split('|').Take(3));
        match.opponentAvatarId = seen.avatarId;
    }

    public static DuelRecord Read(DbDataReader row) =>
        new()
        {
            matchId = row.Int("number"),
            ownerId = row.Int("owner"),
            otherId = row.Int("opponent"),
            stringRoundsInfo = row.Text("rounds"),
            ownerMoves = row.Text("owner_moves"),
            otherMoves = row.Text("opponent_moves"),
            result = row.Int("result"),
            dateCreated = Visit.MomentOf(row.Long("created")),
        };
}
