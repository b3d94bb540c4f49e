using System.Text.RegularExpressions;
using Velmora.Races;
using Velmora.Tests;

namespace Velmora.Server.Tests;

/// <summary>
/// Asks the server for all that players ask for: on one day, again on the next, and each time as the player himself,
/// once more, as another player who claims to be him, and as a stranger. The answers must stay as they are stored in
/// the folder Diaries.
/// </summary>
public sealed partial class AnswerDiaryTests : Party
{
    const int Longest = 160;

    readonly List<string> lines = [];
    readonly List<(string Name, Caller Caller)> callers = [];

    [Fact]
    public void Every_question_is_answered_as_ever()
    {
        var (mia, ben) = (Arrive().SignUp("Mia"), Arrive().SignUp("Ben"));
        // Somebody else has an account on Mia's computer, too, and has signed out.
        var guest = mia.Ask(new CreateUser { userData = UserData.NoChanges }).userId;
        mia.Ask(new EndKey { userId = guest });
        callers.AddRange([("", mia), ("again", mia), ("Ben", ben), ("stranger", Arrive())]);
        var stage = mia.Ask(TestStage.Of(mia.Number));
        AskAll(mia.Number, ben.Number, stage);
        server.Clock.Set(server.Clock.GetUtcNow().UtcDateTime.Date.AddDays(1));
        lines.Add("\nAfter midnight:");
        AskAll(mia.Number, ben.Number, stage);
        TellWishes(mia);
        StoredDiary.ShouldBe("answers", string.Join('\n', lines));
    }

    void AskAll(int mia, int ben, int stage)
    {
        Ask(() => new GetServerTime());
        Ask(() => new CreateUsername { userId = mia, username = "Miska" });
        Ask(() => new SaveUserData { userId = mia, userData = UserData.NoChanges }, state: "1");
        Ask(() => new SaveInventory { userId = mia });
        Ask(() => new SaveHouse { userId = mia, placed = "1-1|1;2;0,1,6,3,2/&1;1;&" });
        Ask(() => new GetHouseById { userId = mia });
        Ask(() => new GetRandomHouses { userId = ben }, drawn: '@');
        Ask(() => new GetUserInfoById { userId = $"{mia}" });
        Ask(() => new GetUsersInfoById { userIds = $"{ben},{mia},99" });
        Ask(() =>
            new SyncAccountOnServer
            {
                userId = mia,
                socialName = SyncAccountOnServer.GameServices,
                socialId = new string('a', 64),
            }
        );
        Ask(() => new GetPromocode { userId = mia, promocode = "NOTHING" });

        Ask(() => new CanCreateWorkshopStage());
        Ask(() => TestStage.Of(mia));
        Ask(() =>
            new SubmitStageInteraction
            {
                userId = ben,
                stageId = stage,
                played = 1,
                completed = 1,
                liked = 1,
                voteId = 2,
            }
        );
        Ask(() => new GetMyStagesStats { userId = mia });
        Ask(() => new GetUserStages { userId = mia });
        Ask(() => new GetNewestStages());
        Ask(() => new GetTopStages { worldId = 2 });
        Ask(() => new GetRecentPlayedStages { stagesIds = $"{stage},99" });
        Ask(() => new GetFilteredStages { worldId = 2 }, drawn: '&');
        Ask(() => new GetFilteredStages { worldId = 2, noEnemies = true }, drawn: '&');
        Ask(() => new GetRandomStages { userId = ben }, drawn: '&');
        Ask(() => new GetStageById { stageId = stage });

        Ask(() => TestDuel.Begun(mia, ben));
        Ask(() => TestDuel.Answered(ben, 1));
        Ask(() => new GetMatchesMinigame1 { userId = mia });
        Ask(() => new GetMatchesMinigame1 { userId = mia, paid = "1" });

        var week = new RaceWeek(server.Clock.GetUtcNow().UtcDateTime);
        Ask(() => TestRun.OfRival(mia, week, 0));
        Ask(() => TestRun.Of(mia, week, 1));
        Ask(() => new GetTimeAttackInfo { userId = mia });
        Ask(() => new GetTimeAttackTimeInfo { userId = mia });
        Ask(() =>
            new GetTimeAttackScores
            {
                userId = mia,
                leagueId = 1,
                groupId = 1,
            }
        );
        Ask(() => new GetTimeAttackScoresGlobal { userId = mia });
        Ask(() => new GetTimeAttackScoresFriends { userId = mia, friendsIds = $"{ben}" });
        Ask(() => new GetTimeAttackReward { userId = mia });
    }

    /// <summary>Tells how many stages there are for each wish alone.</summary>
    void TellWishes(Caller caller)
    {
        lines.Add("\nStages for each wish:");
        for (var difficulty = 1; difficulty <= 3; difficulty++)
        {
            lines.Add(
                $"  difficulty {difficulty}: {Count()}, puzzles {Count(puzzle: true)}, fun {Count(fun: true)}, "
                    + $"without enemies {Count(noEnemies: true)}"
            );

            int Count(bool puzzle = false, bool fun = false, bool noEnemies = false) =>
                caller
                    .Ask(
                        new GetFilteredStages
                        {
                            contentLevel = 9,
                            difficulty = difficulty,
                            puzzle = puzzle,
                            fun = fun,
                            noEnemies = noEnemies,
                            qtyToFetch = 100,
                        }
                    )
                    .Count;
        }
    }

    /// <summary>Notes each answer that differs from the one before.</summary>
    /// <param name="drawn">
    /// What separates the entries of a list that is drawn by chance: only its length is told.
    /// </param>
    void Ask<T>(Func<Request<T>> question, string state = "", char? drawn = null)
    {
        lines.Add(question().Path);
        var last = "";
        foreach (var (name, caller) in callers)
        {
            var sent = caller.Send(question(), state: state);
            var text = drawn is { } mark
                ? $"{sent.Text.Split(mark).Length} entries"
                : Number().Replace(sent.Text.ReplaceLineEndings(" "), "…");
            var answer =
                $"{sent.Status} {(text.Length > Longest ? $"{text[..Longest]} and {text.Length - Longest} more" : text)} {sent.Refusal} {sent.State}";
            if (answer != last)
                lines.Add($"  {name}: {answer.TrimEnd()}");
            last = answer;
        }
    }

    /// <summary>The number of a new stage, which is drawn by chance.</summary>
    [GeneratedRegex(@"\d{6,}(?=;)|^\d{6,}$")]
    private static partial Regex Number();
}
