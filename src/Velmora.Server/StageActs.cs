namespace Velmora.Server;

/// <summary>Counts how often players' stages are played, completed and liked, and what is said of them.</summary>
static class StageActs
{
    /// <summary>The age of an account from which its likes count for the list of most liked stages.</summary>
    const long TrustSeconds = 24 * 60 * 60;

    /// <summary>Whenever somebody likes a stage, at most so many older likes begin to count for that list.</summary>
    const int MostLikesAtOnce = 100;

    public static void Open(Desks desks) => desks.Write<SubmitStageInteraction, bool>(Count);

    /// <summary>
    /// Counts what a player has done with a stage: each act once per player, and never those of the stage's author.
    /// </summary>
    static bool Count(SubmitStageInteraction request, Visit visit)
    {
        var author = visit.Sql.Number($"SELECT author FROM stages WHERE number = {request.stageId}");
        // If the stage is gone, the game can forget its report.
        if (author is null || author == visit.Me.Number)
            return true;
        if (request.played == 1 && IsNew("played"))
            visit.Sql.Run($"UPDATE stages SET plays = plays + 1 WHERE number = {request.stageId}");
        if (request.completed == 1 && IsNew("completed"))
            visit.Sql.Run($"UPDATE stages SET completions = completions + 1 WHERE number = {request.stageId}");
        if (request.liked == 1 && IsNew("liked"))
            Like(request.stageId, visit);
        if (request.voteId >= 0 && IsNew("voted"))
            visit.Sql.Run(
                $"""
                UPDATE stages SET votes0 = votes0 + {VoteFor(0)}, votes1 = votes1 + {VoteFor(1)},
                    votes2 = votes2 + {VoteFor(2)}, votes3 = votes3 + {VoteFor(3)}
                WHERE number = {request.stageId}
                """
            );
        return true;

        int VoteFor(int label) => request.voteId == label ? 1 : 0;

        // Returns false if the player has done this with the stage before.
        bool IsNew(string act) =>
            visit.Sql.Run(
                $"""
                INSERT INTO acts VALUES ({request.stageId}, {visit.Me.Number}, {act})
                ON CONFLICT (stage, account, act) DO NOTHING
                """
            ) > 0;
    }

    /// <summary>
    /// Counts a like. Everybody sees it at once, but for the list of most liked stages it counts only when the player's
    /// account is a day old. So nobody can like his own stage with a hundred new accounts.
    /// </summary>
    static void Like(int stage, Visit visit)
    {
        var due = new DateTimeOffset(visit.Me.Registered).ToUnixTimeSeconds() + TrustSeconds;
        visit.Sql.Run($"UPDATE stages SET likes = likes + 1 WHERE number = {stage}");
        visit.Sql.Run($"INSERT INTO early_likes VALUES ({stage}, {visit.Me.Number}, {due})");
        var counting = visit.Sql.RunAndRead(
            $"""
            DELETE FROM early_likes WHERE (stage, account) IN
                (SELECT stage, account FROM early_likes WHERE due <= {visit.Seconds} ORDER BY due LIMIT {MostLikesAtOnce})
            RETURNING stage
            """,
            static row => row.GetInt32(0)
        );
        foreach (var (liked, likes) in counting.CountBy(static number => number))
            visit.Sql.Run($"UPDATE stages SET esteem = esteem + {likes} WHERE number = {liked}");
    }
}
