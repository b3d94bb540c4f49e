using System.Data.Common;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Server;

/// <summary>Keeps the stages that players have built, and what others think of them.</summary>
sealed class Workshop
{
    const int MostInList = 30;
    const int MostAtRandom = 10;
    const int MostSearched = 200;

    /// <summary>The last world from which stages have pieces, counted from 0.</summary>
    const int HighestContentLevel = WorldNumber.LastWithWorkshop - WorldNumber.First;

    const long DaySeconds = 24 * 60 * 60;

    /// <summary>
    /// The most stages that a player can publish in a day. He has to beat each of them first, so nobody manages more.
    /// </summary>
    const int MostPerDay = 30;

    /// <summary>The number of latest stages from which a list is chosen.</summary>
    const int MostLatest = 500;

    public void Open(Desks desks)
    {
        desks.Write<SaveWorkshopStage, int>(Publish, Check);
        desks.Write<SubmitStageInteraction, bool>(CountActs);
        desks.Read<CanCreateWorkshopStage, bool>((_, _) => true);
        desks.Read<GetUserStages, List<WorkshopStageData>>((request, visit) => StagesOf(request.userId, visit));
        desks.Read<GetMyStagesStats, List<WorkshopStageData.Counts>>(
            (request, visit) =>
                StagesOf(request.userId, visit).ConvertAll(stage => new WorkshopStageData.Counts { stage = stage })
        );
        desks.Read<GetNewestStages, List<WorkshopStageData>>((_, visit) => Newest(visit));
        desks.Read<GetTopStages, List<WorkshopStageData>>(
            (request, visit) =>
                Stages(
                    visit,
                    $"""
                    SELECT stage_list.* FROM stages JOIN stage_list ON stage_list.number = stages.number
                    WHERE stages.world = {request.worldId}
                    ORDER BY stages.esteem DESC, stages.number DESC LIMIT {MostInList}
                    """
                )
        );
        desks.Read<GetRecentPlayedStages, List<WorkshopStageData>>(
            (request, visit) =>
                [
                    .. SavedList
                        .Split(request.stagesIds, ',')
                        .Take(MostAtRandom)
                        .Select(SavedList.Number)
                        .OfType<int>()
                        .Distinct()
                        .SelectMany(number => Find(visit, number)),
                ]
        );
        desks.Read<GetStageById, List<WorkshopStageData>>((request, visit) => Find(visit, request.stageId));
        desks.Read<GetFilteredStages, List<WorkshopStageData>>(Filter);
        desks.Read<GetRandomStages, List<WorkshopStageData>>(Random);
    }

    /// <summary>Adds missing first stages and takes over corrections. Their numbers and counters stay.</summary>
    public static void AddFirstStages(Session sql, long now)
    {
        // The first stages count as published one after another, before all stages of players.
        var published = now - 1;
        foreach (var (stage, difficulty) in FirstStages.All)
            sql.Run(
                $"""
                INSERT INTO stages (number, author, world, content_level, stage, width, height, is_puzzle, enemies,
                    published, measured)
                VALUES ({stage.stageID}, {stage.userID}, {stage.world}, {stage.contentLevel}, {stage.stringStage},
                    {stage.width}, {stage.height}, {(stage.isPuzzle ? 1 : 0)}, {stage.qtyEnemies}, {published--},
                    {difficulty})
                ON CONFLICT (number) DO UPDATE SET author = excluded.author, world = excluded.world,
                    content_level = excluded.content_level, stage = excluded.stage, width = excluded.width,
                    height = excluded.height, is_puzzle = excluded.is_puzzle, enemies = excluded.enemies,
                    measured = excluded.measured
                WHERE stages.measured > 0
                """
            );
    }

    static Task Check(SaveWorkshopStage request, Database database)
    {
        if (Publication.Objection(request) is { } reason)
            throw new RefusedException(Refusal.StageAgainstRules, reason);
        // The text is written again from what was read. Anything else in it could break other players' lists, or
        // control the terminal of somebody who prints it.
        request.stringStage = StageText.Write(StageText.Read(request.stringStage)!);
        return Task.CompletedTask;
    }

    static int Publish(SaveWorkshopStage request, Visit visit)
    {
        var today = visit.Sql.Number(
            $"SELECT COUNT(*) FROM stages WHERE author = {visit.Me.Number} AND published > {visit.Seconds - DaySeconds}"
        );
        if (today >= MostPerDay)
            throw new RefusedException(Reply.TooMuch, "too many stages");
        int number;
        do number = StageNames.Number(visit.Next("stages"));
        while (Exists(visit, number));
        visit.Sql.Run(
            $"""
            INSERT INTO stages
                (number, author, world, content_level, stage, width, height, is_puzzle, enemies, published)
            VALUES ({number}, {visit.Me.Number}, {request.worldId}, {request.contentLevel}, {request.stringStage},
                {request.width}, {request.height}, {(request.isPuzzle ? 1 : 0)}, {request.qtyEnemies}, {visit.Seconds})
            """
        );
        return number;
    }

    static bool Exists(Visit visit, int number) =>
        visit.Sql.Number($"SELECT 1 FROM stages WHERE number = {number}") is not null;

    /// <summary>
    /// Counts what a player has done with a stage: each act once per player, and never those of the stage's author.
    /// </summary>
    static bool CountActs(SubmitStageInteraction request, Visit visit)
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
        const int MostAtOnce = 100;

        var due = new DateTimeOffset(visit.Me.Registered).ToUnixTimeSeconds() + DaySeconds;
        visit.Sql.Run($"UPDATE stages SET likes = likes + 1 WHERE number = {stage}");
        visit.Sql.Run($"INSERT INTO early_likes VALUES ({stage}, {visit.Me.Number}, {due})");
        var counting = visit.Sql.RunAndRead(
            $"""
            DELETE FROM early_likes WHERE (stage, account) IN
                (SELECT stage, account FROM early_likes WHERE due <= {visit.Seconds} ORDER BY due LIMIT {MostAtOnce})
            RETURNING stage
            """,
            Number
        );
        foreach (var (liked, likes) in counting.CountBy(static number => number))
            visit.Sql.Run($"UPDATE stages SET esteem = esteem + {likes} WHERE number = {liked}");
    }

    /// <summary>
    /// Returns the newest stages. Each author's latest one comes before anybody's second, so nobody can fill the list
    /// alone.
    /// </summary>
    static List<WorkshopStageData> Newest(Visit visit) =>
        Stages(
            visit,
            $"""
            SELECT * FROM stage_list WHERE number IN (
                SELECT number FROM (
                    SELECT number, published, ROW_NUMBER() OVER (PARTITION BY author ORDER BY published DESC, number DESC) AS turn
                    FROM (SELECT number, author, published FROM stages ORDER BY published DESC, number DESC LIMIT {MostLatest}) AS latest
                ) AS turns
                ORDER BY turn, published DESC, number DESC LIMIT {MostInList}
            )
            ORDER BY published DESC, number DESC
            """
        );

    /// <summary>Returns an author's stages, the latest first.</summary>
    static List<WorkshopStageData> StagesOf(int author, Visit visit) =>
        Stages(visit, $"SELECT * FROM stage_list WHERE author = {author} ORDER BY published DESC, number DESC");

    static List<WorkshopStageData> Stages(Visit visit, FormattableString which) =>
        visit.Sql.Each(which, Stage).ThatFit(visit, static stage => stage.stringStage);

    static List<WorkshopStageData> Find(Visit visit, int number) =>
        visit.Sql.All($"SELECT * FROM stage_list WHERE number = {number}", Stage);

    static List<WorkshopStageData> Filter(GetFilteredStages request, Visit visit) =>
        DrawStages(
            visit,
            request.qtyToFetch,
            (from, to, most) =>
                visit.Sql.All(
                    $"""
                    SELECT number FROM stage_list
                    WHERE content_level <= {request.contentLevel} AND difficulty = {request.difficulty}
                        AND (world = {request.worldId} OR {request.worldId} = {GetFilteredStages.AllWorlds})
                        AND is_puzzle >= {(request.puzzle ? 1 : 0)} AND is_fun >= {(request.fun ? 1 : 0)}
                        AND enemies <= {(request.noEnemies ? 0 : int.MaxValue)}
                        AND number BETWEEN {from} AND {to}
                    ORDER BY number LIMIT {most}
                    """,
                    Number
                )
        );

    static List<WorkshopStageData> Random(GetRandomStages request, Visit visit)
    {
        var me = visit.Asker;
        var level = SavedList.Number(request.contentLevel) ?? Math.Min(me?.Record().worldId ?? 0, HighestContentLevel);
        return DrawStages(
            visit,
            MostAtRandom,
            (from, to, most) =>
                visit.Sql.All(
                    $"""
                    SELECT number FROM stages
                    WHERE content_level <= {level} AND author <> {me?.Number ?? 0} AND number BETWEEN {from} AND {to}
                    ORDER BY number LIMIT {most}
                    """,
                    Number
                )
        );
    }

    /// <summary>
    /// Draws random stages among those that fit. To avoid a search through thousands, it looks only at a few hundred,
    /// beginning with a random number; after the last stage it goes on with the first ones.
    /// </summary>
    /// <param name="fitting">Returns the first fitting numbers between two limits, at most as many as asked for.</param>
    static List<WorkshopStageData> DrawStages(Visit visit, int count, Func<int, int, int, List<int>> fitting)
    {
        var last = (int)visit.Sql.Number($"SELECT value FROM counters WHERE name = 'stages'")!;
        var start = visit.Chance.Next(StageNames.FirstCount, last + 2);
        // Old stages have plain numbers instead of words, so the random number may be one of those.
        if (!Exists(visit, start))
            start = StageNames.Number(start);
        var numbers = fitting(start, int.MaxValue, MostSearched);
        if (numbers.Count < MostSearched)
            numbers.AddRange(fitting(0, start - 1, MostSearched - numbers.Count));
        return numbers
            .OrderBy(_ => visit.Chance.Next())
            .Take(count)
            .SelectMany(number => Find(visit, number))
            .ThatFit(visit, static stage => stage.stringStage);
    }

    static int Number(DbDataReader row) => row.GetInt32(0);

    static WorkshopStageData Stage(DbDataReader row) =>
        new()
        {
            stageID = row.Int("number"),
            userID = row.Int("author"),
            username = row.Text("name"),
            world = row.Int("world"),
            contentLevel = row.Int("content_level"),
            stringStage = row.Text("stage"),
            width = row.Int("width"),
            height = row.Int("height"),
            isPuzzle = row.Int("is_puzzle") == 1,
            qtyEnemies = row.Int("enemies"),
            qtyLikes = row.Int("likes"),
            qtyPlays = row.Int("plays"),
            qtyCompleted = row.Int("completions"),
            labelsVotes = [row.Int("votes0"), row.Int("votes1"), row.Int("votes2"), row.Int("votes3")],
        };
}
