using System.Diagnostics;
using Velmora.Server.Storage;

namespace Velmora.Bench;

/// <summary>Measures how fast the server searches many thousands of stages that players have built.</summary>
sealed class ManyStages : IMeasurement
{
    const int Stages = 50_000;
    const int FirstPlayer = 2000;
    const int FirstStage = 46_656;
    const int Times = 31;

    readonly Random random = new(1);

    public IEnumerable<Figure> Measure()
    {
        using var server = new DirectServer();
        Build(server.Engine);
        (string Name, StagesRequest Request)[] searches =
        [
            ("newest", new GetNewestStages()),
            ("most liked", new GetTopStages { worldId = 2 }),
            ("random", new GetRandomStages { contentLevel = "2" }),
            ("any medium", new GetFilteredStages { contentLevel = 2, difficulty = 2 }),
            (
                "rare",
                new GetFilteredStages
                {
                    contentLevel = 0,
                    worldId = 2,
                    difficulty = 3,
                    puzzle = true,
                    fun = true,
                    noEnemies = true,
                }
            ),
        ];
        foreach (var (name, request) in searches)
            yield return new($"{name} stages of {Stages}", Milliseconds(server, request), "ms", Most: 5);
    }

    void Build(SqliteEngine engine)
    {
        using var sql = new Session(engine.Connect());
        var record = string.Join('@', new UserData().Items());
        var stage = new string('x', 700);
        sql.RunAsIs("BEGIN");
        for (var i = 0; i < Stages; i++)
        {
            var likes = random.Next(1000);
            var plays = random.Next(1000);
            sql.Run(
                $"""
                INSERT INTO accounts (number, name, record, state, registered, saved)
                VALUES ({FirstPlayer + i}, {$"Player{i}"}, {record}, 1, 1, 1)
                """
            );
            sql.Run(
                $"""
                INSERT INTO stages (number, author, world, content_level, stage, width, height, is_puzzle, enemies,
                    published, likes, plays, completions, votes0, votes3)
                VALUES ({FirstStage + i}, {FirstPlayer + random.Next(Stages)}, {random.Next(1, 5)}, {random.Next(3)},
                    {stage}, 5, 6, {random.Next(2)}, {random.Next(6)}, {1_700_000_000 + i}, {likes}, {plays},
                    {random.Next(plays + 1)}, {random.Next(9)}, {random.Next(9)})
                """
            );
        }
        sql.RunAsIs($"UPDATE counters SET value = {FirstStage + Stages - 1} WHERE name = 'stages'; COMMIT");
    }

    /// <returns>The median time of an answer.</returns>
    static double Milliseconds(DirectServer server, StagesRequest request)
    {
        var question = DirectServer.QuestionOf(request);
        var times = new double[Times];
        for (var i = 0; i < Times; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            var reply = server.Answer(question);
            times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
            if (reply is not { Status: 200, Text: not "error" })
                throw new InvalidOperationException($"{request.Path}: {reply}");
        }
        return times.Middle();
    }
}
