namespace Velmora.Server;

/// <summary>A player's duels, as his game shows them, with the rewards that he hasn't got yet.</summary>
static class DuelList
{
    const int MostInList = 100;

    /// <summary>The number of latest duels from which a player's list is chosen.</summary>
    const int MostLatest = 1000;

    /// <summary>
    /// Returns the player's duels with their opponents, and notes the rewards that his game has paid.
    /// </summary>
    public static GetMatchesMinigame1.Matches Of(GetMatchesMinigame1 request, Visit visit)
    {
        foreach (var number in Numbers(request.paid ?? "").Take(MostInList))
            MarkRewarded(visit, number);
        var matches = DuelsOf(visit)
            .ThatFit(visit, static match => $"{match.stringRoundsInfo}{match.ownerMoves}{match.otherMoves}");
        foreach (var match in matches)
            DuelTable.AddOpponent(match, visit);
        if (request.paid is null)
            AnnounceOnce(matches, visit);
        return new() { now = visit.Now, matches = matches };
    }

    /// <summary>
    /// Returns a player's duels: first those with a reward for him, then the latest with each other player, then the
    /// one before, and so on. This way no player can crowd out the others.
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
                AND (created > {visit.Seconds - DuelTable.LifeSeconds}
                    OR owner = {me} AND reward_due = 1 OR opponent = {me} AND answer_due = 1)
            ORDER BY due DESC, ROW_NUMBER() OVER (PARTITION BY owner, opponent ORDER BY number DESC), number DESC
            LIMIT {MostInList}
            """,
            row =>
            {
                var match = DuelTable.Read(row);
                match.rewardPending = row.Int("due");
                return match;
            }
        );
    }

    /// <summary>
    /// For an older game, which never reports what it has paid: tells it of each reward once, and again only if the
    /// same request is repeated. It pays the rewards for its own answers at once.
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
}
