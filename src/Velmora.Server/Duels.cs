namespace Velmora.Server;

/// <summary>
/// Lets two players duel who are never there at the same time: one records his hits, the other answers. A duel is kept
/// for three days, and until both players have their rewards.
/// </summary>
/// <param name="hasRivals">Made-up players take part in duels.</param>
sealed class Duels(Judges judges, bool hasRivals)
{
    /// <summary>The most duels of one player that may wait for an answer. Nobody has as many tickets.</summary>
    public const int MostWaiting = 50;

    /// <summary>The time for which a duel is kept for the player who has drawn it.</summary>
    const long HoldSeconds = 24 * 60 * 60;

    /// <summary>The most characters of a duel's rounds or hits. All targets of all rounds have 216.</summary>
    const int LongestText = 500;

    readonly RivalDuels rivals = new(hasRivals ? judges.RivalDuel : null);

    public void Open(Desks desks)
    {
        desks.Write<GetMatchesMinigame1, GetMatchesMinigame1.Matches>(
            (request, visit) =>
            {
                rivals.Answer(visit);
                return DuelList.Of(request, visit);
            },
            isRepeatable: true
        );
        desks.Write<GetRandomMatchMinigame1, List<DuelRecord>>(Draw);
        desks.Write<SaveMatchMinigame1, int>(
            (request, visit) => request.matchId == 0 ? Challenge(request, visit) : Answer(request, visit),
            Check
        );
    }

    /// <summary>
    /// Returns the duel that the player has drawn already, or else the oldest one that waits for anybody. It is held
    /// for him for a day.
    /// </summary>
    List<DuelRecord> Draw(GetRandomMatchMinigame1 request, Visit visit)
    {
        var drawn = FindHeld(visit);
        if (drawn.Count == 0)
            drawn = Find(visit);
        if (drawn.Count == 0 && rivals.Challenge(visit) is { } made)
            drawn.Add(made);
        foreach (var match in drawn)
            DuelTable.AddOpponent(match, visit);
        return drawn;
    }

    /// <summary>
    /// Finds the duel that is held for the player. So a player who draws again, or whose first answer was lost, takes
    /// no second duel from others.
    /// </summary>
    static List<DuelRecord> FindHeld(Visit visit) =>
        visit.Sql.All(
            $"""
            SELECT * FROM duels
            WHERE opponent = {visit.Me.Number} AND result = 0 AND held_until > 0 AND held_until > {visit.Seconds}
                AND created > {visit.Seconds - DuelTable.LifeSeconds}
            ORDER BY held_until LIMIT 1
            """,
            DuelTable.Read
        );

    /// <summary>
    /// Finds a waiting duel and holds it for the player. The last condition is for two players who draw it on different
    /// servers at the same moment: only one of them gets it.
    /// </summary>
    static List<DuelRecord> Find(Visit visit)
    {
        var me = visit.Me.Number;
        var oldest = visit.Seconds - DuelTable.LifeSeconds;
        return visit.Sql.RunAndRead(
            $"""
            UPDATE duels SET opponent = {me}, held_until = {visit.Seconds + HoldSeconds}
            WHERE number = (
                SELECT number FROM (
                    SELECT * FROM (
                        SELECT number, created FROM duels
                        WHERE opponent = 0 AND owner <> {me} AND created > {oldest}
                        ORDER BY created LIMIT 1
                    ) AS fresh
                    UNION ALL SELECT * FROM (
                        SELECT number, created FROM duels
                        WHERE result = 0 AND held_until > 0 AND owner <> {me}
                            AND held_until BETWEEN {oldest} AND {visit.Seconds - DuelTable.GraceSeconds}
                            AND created > {oldest}
                        ORDER BY held_until LIMIT 1
                    ) AS given_up
                ) AS waiting
                ORDER BY created, number LIMIT 1
            )
                AND held_until < {visit.Seconds}
            RETURNING *
            """,
            DuelTable.Read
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
        var match = await database.Read(sql => DuelTable.Find(sql, request.matchId)).ConfigureAwait(false);
        if (match is null)
            return;
        match.otherMoves = request.userMoves;
        request.result = judges.Duel(match) ?? request.result;
    }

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
        var match = DuelTable.Find(visit.Sql, request.matchId);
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
}
