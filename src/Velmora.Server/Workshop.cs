using Velmora.Workshop;

namespace Velmora.Server;

/// <summary>Takes the stages that players have built, and publishes them.</summary>
static class Workshop
{
    const long DaySeconds = 24 * 60 * 60;

    /// <summary>
    /// The most stages that a player can publish in a day. He has to beat each of them first, so nobody manages more.
    /// </summary>
    const int MostPerDay = 30;

    public static void Open(Desks desks)
    {
        desks.Write<SaveWorkshopStage, int>(Publish, Check);
        desks.Read<CanCreateWorkshopStage, bool>((_, _) => true);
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

    public static bool Exists(Visit visit, int number) =>
        visit.Sql.Number($"SELECT 1 FROM stages WHERE number = {number}") is not null;
}
