using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Online;
using Velmora.Start;

namespace Velmora.Tests.Online;

public sealed class StageInteractionsTests : IDisposable
{
    readonly Preferences stored = new();
    readonly List<string> sent = [];
    string? answer = "1";
    Game game = null!;

    StageInteractions Start()
    {
        game?.Dispose();
        game = GameScene.Create(new Outside { Preferences = stored, Web = Web.Answering(Answer) });
        SaveManager.Instance.HiddenUserId = EncryptorDecryptor.EncryptDecrypt("7");
        SaveManager.Instance.LoadGame();
        return StageInteractions.Instance;
    }

    string? Answer(WebRequest request)
    {
        if (request.Fields.Count > 0)
            sent.Add(string.Join(',', request.Fields.Skip(1).SkipLast(2).Select(field => field.Value)));
        return answer;
    }

    void Wait(double seconds) => game.Wait(seconds);

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_he_does_is_told_once_and_waits_for_the_server()
    {
        var deeds = Start();
        var stage = new WorkshopStageData { stageID = 12, qtyPlays = 4 };
        answer = null;
        deeds.LogPlayedStage(stage);
        deeds.LogPlayedStage(stage);
        deeds.LogPlayedStage(new() { stageID = 12 });
        deeds.LogCompletedStage(stage);
        Assert.Equal((5, 1, true), (stage.qtyPlays, stage.qtyCompleted, stage.alreadyPlayed));
        deeds.SubmitStageInteractionToServer(12);
        // The player likes the stage while the first request is on its way.
        deeds.LogLikedStage(stage);
        Wait(0.1);
        Assert.Equal(["12,1,1,-1,-1"], sent);

        deeds = Start();
        deeds.LogVotedStage(new() { stageID = 15 }, voteID: 0);
        deeds.SubmitStageInteractionToServer(15);
        answer = "1";
        Wait(11);
        Assert.Equal(["12,1,1,-1,-1", "12,-1,-1,-1,1", "15,-1,-1,0,-1"], sent[1..]);
        Assert.Empty(deeds.stageInteractionsPending);
        var again = new WorkshopStageData { stageID = 12 };
        deeds.Mark([again]);
        Assert.True(again is { alreadyPlayed: true, alreadyLiked: true, alreadyVoted: false });
    }

    [Fact]
    public void One_that_is_refused_holds_up_no_other_and_nothing_done_meanwhile_is_lost()
    {
        var deeds = Start();
        deeds.LogPlayedStage(new() { stageID = 1 });
        deeds.LogPlayedStage(new() { stageID = 2 });
        answer = "error";
        deeds.SubmitStageInteractionToServer(1);
        deeds.LogLikedStage(new() { stageID = 1 });
        answer = "1";
        deeds.SubmitStageInteractionToServer(1);
        Wait(0.1);
        Assert.Equal(["1,1,-1,-1,-1", "2,1,-1,-1,-1", "1,-1,-1,-1,1"], sent);
    }

    [Fact]
    public void The_last_ten_stages_are_remembered_newest_first()
    {
        var deeds = Start();
        for (var stage = 1; stage <= 11; stage++)
            deeds.AddRecentPlayedStage(stage);
        deeds.AddRecentPlayedStage(5);
        Assert.Equal("5,11,10,9,8,7,6,4,3,2", stored.Text("RecentPlayedStages"));
    }
}
