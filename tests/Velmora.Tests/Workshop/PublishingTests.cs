using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Online;
using Velmora.Services;
using Velmora.Tests.Online;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Tests.Workshop;

public sealed class PublishingTests : OnlineGame
{
    static WorkshopManager Manager => WorkshopManager.Instance;

    /// <summary>
    /// First the server is away, then its answer gets lost. The player presses the button again each time.
    /// </summary>
    [Fact]
    public void A_stage_that_he_has_won_gets_a_number_however_often_he_has_to_press()
    {
        using var bench = new TestBench(game, "_4,1,3,0,/_0,11,3,0,");
        var text = StageText.Write(Manager.Map);
        Publish();
        Manager.Test.TestStage();
        bench.Wait(1);
        bench.Hold(Key.Right);
        WaitUntil(ScreenManager.Instance.IsScreenOpen<ScreenSaveStage>);
        // A player who still presses the key from the test must not publish the stage by it.
        for (var i = 0; i < 30; i++)
            bench.Hold(Key.Enter);
        Assert.Equal(text, SaveManager.Instance.WorkshopStageDraft);
        Save();
        var mine = StageLists.Instance.myStages;
        mine.Fetch();
        WaitUntil(() => mine.IsLoaded);

        wire.losesQuestions = true;
        Publish();
        wire.losesQuestions = false;
        wire.losesAnswers = true;
        Publish();
        Assert.Equal((true, text), (Manager.IsWon, SaveManager.Instance.WorkshopStageDraft));
        wire.losesAnswers = false;
        Manager.PublishStage();
        WaitUntil(ScreenManager.Instance.IsScreenOpen<ScreenStageCreated>);
        Assert.Equal("", SaveManager.Instance.WorkshopStageDraft);
        WaitUntil(() => mine.Stages.Count == 1 && !ScreenManager.Instance.Animating);
        var share = ScreenStageCreated.Instance.contentScreen.Find<ShareKey>()!;
        Assert.True(share.Pays);
        share.Click();
        Assert.False(share.Pays);

        game.Dispose();
        wire.Dispose();
        OpenServer();
        game = Start();
        List<WorkshopStageData>? stages = null;
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetUserStages { userId = Account.UserId },
            answer => stages = answer
        );
        WaitUntil(() => stages is not null);
        Assert.Equal([text], stages!.Select(stage => stage.stringStage));

        // Each time a message tells the player why the stage wasn't published.
        void Publish()
        {
            Manager.PublishStage();
            WaitUntil(() => ScreenPopup.Instance.isOpen && Message() != game.Texts["Loading"]);
            ScreenPopup.Instance.ButtonOk();
        }

        static string Message() => ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text;
    }

    /// <summary>The server was away when he pressed the button. By now he builds the next stage.</summary>
    [Fact]
    public void A_stage_that_comes_out_late_leaves_his_next_one_alone()
    {
        using var bench = new TestBench(game, "_4,1,3,0,/_0,11,3,0,");
        Save();
        Manager.Test.TestStage();
        bench.Wait(1);
        bench.Hold(Key.Right);
        WaitUntil(ScreenManager.Instance.IsScreenOpen<ScreenSaveStage>);
        wire.losesQuestions = true;
        Manager.PublishStage();
        WaitUntil(static () => SaveManager.Instance.Promises != "");
        Manager.Test.StopTest();
        Manager.Resize(1, 0);
        var next = SaveManager.Instance.WorkshopStageDraft;
        wire.losesQuestions = false;
        WaitUntil(static () => SaveManager.Instance.Promises == "");
        Assert.Equal((StageText.Write(Manager.Map), next), (next, SaveManager.Instance.WorkshopStageDraft));
    }
}
