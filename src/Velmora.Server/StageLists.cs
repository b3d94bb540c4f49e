using System.Data.Common;
using Velmora.World;

namespace Velmora.Server;

/// <summary>
/// Finds players' stages for those who want to play: the newest, the most liked, those of a friend, or any.
/// </summary>
static class StageLists
{
    const int MostInList = 30;
    const int MostAtRandom = 10;
    const int MostSearched = 200;

    /// <summary>The last world from which stages have pieces, counted from 0.</summary>
    const int HighestContentLevel = WorldNumber.LastWithWorkshop - WorldNumber.First;

    /// <summary>The number of latest stages from which a list is chosen.</summary>
    const int MostLatest = 500;

    public static void Open(Desks desks)
    {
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
    /// <param name="fitting">
    /// Returns the first fitting numbers between two limits, at most as many as asked for.
    /// </param>
    static List<WorkshopStageData> DrawStages(Visit visit, int count, Func<int, int, int, List<int>> fitting)
    {
        var last = (int)visit.Sql.Number($"SELECT value FROM counters WHERE name = 'stages'")!;
        var start = visit.Chance.Next(StageNames.FirstCount, last + 2);
        // Old stages have plain numbers instead of words, so the random number may be one of those.
        if (!Workshop.Exists(visit, start))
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
