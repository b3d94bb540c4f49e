using System.Data.Common;

namespace Velmora.Server;

/// <summary>
/// Lets two players duel who are never there at the same time: one records his hits, the other answers. A duel is kept for
/// three days, and until both players have their rewards.
/// </summary>
/// <param name="hasRivals">Made-up players take part in duels.</param>
sealed class Duels(Judges judges, bool hasRivals)
{
    /// <summary>The time for which a duel can be answered.</summary>
    const long LifeSeconds = 3 * 24 * 60 * 60;

    /// <summary>The time for which a duel is kept for the player who has drawn it.</summary>
    const long HoldSeconds = 24 * 60 * 60;

    /// <summary>The extra time for a player who has begun his answer before the duel ran out.</summary>
    const long GraceSeconds = 60 * 60;

    const int MostInList = 100;

    /// <summary>The number of latest duels from which a player's list is chosen.</summary>
    const int MostLatest = 1000;

    /// <summary>The most duels of one player that may wait for an answer. Nobody has as many tickets.</summary>
    public const int MostWaiting = 50;

    /// <summary>The most characters of a duel's rounds or hits. All targets of all rounds have 216.</summary>
    const int LongestText = 500;

    /// <summary>The pieces of clothing that are drawn in lists: shirt, pants and shoes.</summary>
    const int VisibleClothes = 3;

    readonly RivalDuels rivals = new(hasRivals ? judges.RivalDuel : null);

    public void Open(Desks desks)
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
            MarkRewarded(visit, number);
        var matches = DuelsOf(visit)
            .ThatFit(visit, static match => $"{match.stringRoundsInfo}{match.ownerMoves}{match.otherMoves}");
        foreach (var match in matches)
            AddOpponent(match, visit);
        if (request.paid is null)
            AnnounceOnce(matches, visit);
        return new() { now = visit.Now, matches = matches };
    }

    /// <summary>
    /// Returns a player's duels: first those with a reward for him, then the latest with each other player, then the one
    /// before, and so on. This way no player can crowd out the others.
    /// </summary>
    static List<DuelRecord> DuelsOf(Visit visit)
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
    /// For an older game, which never reports what it has paid: tells it of each reward once, and again only if the same
    /// request is repeated. It pays the rewards for its own answers at once.
    /// </summary>
    static void AnnounceOnce(List<DuelRecord> matches, Visit visit)
    {
        var told = Numbers(
            visit.Once(() =>
            {
                var due = matches.FindAll(static match => match.rewardPending == 1);
                due.ForEach(match => MarkRewarded(visit, match.matchId));
                return string.Join(',', due.Select(static match => match.matchId));
            })
        );
        foreach (var match in matches)
            match.rewardPending = match.ownerId == visit.Me.Number && told.Contains(match.matchId) ? 1 : 0;
    }

    static List<int> Numbers(string list) => [.. SavedList.Split(list, ',').Select(SavedList.Number).OfType<int>()];

    /// <summary>Notes that the player has his reward for a duel.</summary>
    static void MarkRewarded(Visit visit, int number)
    {
        var me = visit.Me.Number;
        visit.Sql.Run($"UPDATE duels SET reward_due = 0 WHERE number = {number} AND owner = {me}");
        visit.Sql.Run($"UPDATE duels SET answer_due = 0 WHERE number = {number} AND opponent = {me}");
    }

    /// <summary>
    /// Returns the duel that the player has drawn already, or else the oldest one that waits for anybody. It is held for
    /// him for a day.
    /// </summary>
    List<DuelRecord> Draw(GetRandomMatchMinigame1 request, Visit visit)
    {
        var drawn = FindHeld(visit);
        if (drawn.Count == 0)
            drawn = Find(visit);
        if (drawn.Count == 0 && rivals.Challenge(visit) is { } made)
            drawn.Add(made);
        foreach (var match in drawn)
            AddOpponent(match, visit);
        return drawn;
    }

    /// <summary>
    /// Finds the duel that is held for the player. So a player who draws again, or whose first answer was lost, takes no
    /// second duel from others.
    /// </summary>
    static List<DuelRecord> FindHeld(Visit visit) =>
        visit.Sql.All(
            $"""
            SELECT * FROM duels
            WHERE opponent = {visit.Me.Number} AND result = 0 AND held_until > 0 AND held_until > {visit.Seconds}
                AND created > {visit.Seconds - LifeSeconds}
            ORDER BY held_until LIMIT 1
            """,
            Read
        );

    /// <summary>
    /// Finds a waiting duel and holds it for the player. The last condition is for two players who draw it on different
    /// servers at the same moment: only one of them gets it.
    /// </summary>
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

    /// <summary>Plays both recordings and takes the result from that, instead of believing the game.</summary>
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

    /// <summary>Deletes a player's oldest waiting duels if there are too many.</summary>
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

    /// <summary>Stores the answer to a duel. Only the player for whom it is held may answer, and only once.</summary>
    static int Answer(SaveMatchMinigame1 request, Visit visit)
    {
        var match = Find(visit.Sql, request.matchId);
        if (match is null || match.otherId != visit.Me.Number || match.result != DuelRecord.Open)
            throw new RefusedException(Refusal.DuelOver, "not his duel");
        if (request.result == DuelRecord.Open)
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
            RivalDuels.AdjustSkill(visit, hasWon: request.result == DuelRecord.Lost);
        return request.matchId;
    }

    /// <summary>
    /// Deletes some of the duels that nobody can answer or watch any more. Duels with made-up players are kept, because
    /// those always answer.
    /// </summary>
    /// <param name="since">The creation time from which to look; earlier duels were handled already.</param>
    /// <returns>The creation time that was reached; null at the end.</returns>
    public static long? DeleteOld(Session sql, long since, long now, int most)
    {
        var latest = now - LifeSeconds - GraceSeconds;
        var firstRival = Rival.All[0].Number;
        var lastRival = Rival.All[^1].Number;
        var gone = sql.RunAndRead(
            $"""
            DELETE FROM duels WHERE number IN (
                SELECT number FROM duels
                WHERE created BETWEEN {since} AND {latest} AND reward_due = 0 AND answer_due = 0
                    AND NOT (result = {DuelRecord.Open} AND opponent BETWEEN {firstRival} AND {lastRival})
                ORDER BY created LIMIT {most}
            )
            RETURNING created
            """,
            static row => row.GetInt64(0)
        );
        return gone.Count < most ? null : gone.Max();
    }

    /// <summary>Adds the opponent to a duel, as he looks now.</summary>
    static void AddOpponent(DuelRecord match, Visit visit)
    {
        var opponent = match.ownerId == visit.Me.Number ? match.otherId : match.ownerId;
        if (Portrait.Of(visit, opponent) is not { } seen)
            return;
        match.opponentUsername = seen.username;
        match.opponentEquipments = string.Join('|', seen.worn.Split('|').Take(VisibleClothes));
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
