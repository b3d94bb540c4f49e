using System.Data.Common;

namespace Velmora.Server;

/// <summary>The duels that the server keeps.</summary>
static class DuelTable
{
    /// <summary>The time for which a duel can be answered.</summary>
    public const long LifeSeconds = 3 * 24 * 60 * 60;

    /// <summary>The extra time for a player who has begun his answer before the duel ran out.</summary>
    public const long GraceSeconds = 60 * 60;

    /// <summary>The pieces of clothing that are drawn in lists: shirt, pants and shoes.</summary>
    const int VisibleClothes = 3;

    public static DuelRecord? Find(Session sql, int number) =>
        sql.First($"SELECT * FROM duels WHERE number = {number}", Read);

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

    /// <summary>Adds the opponent to a duel, as he looks now.</summary>
    public static void AddOpponent(DuelRecord match, Visit visit)
    {
        var opponent = match.ownerId == visit.Me.Number ? match.otherId : match.ownerId;
        if (Portrait.Of(visit, opponent) is not { } seen)
            return;
        match.opponentUsername = seen.username;
        match.opponentEquipments = string.Join('|', seen.worn.Split('|').Take(VisibleClothes));
        match.opponentAvatarId = seen.avatarId;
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
}
