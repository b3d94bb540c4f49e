using Velmora.Core;
using Velmora.Online;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Tests.Online;

/// <summary>What gives or publishes something does it once, however often answers get lost and games are closed.</summary>
public sealed class PromisesTests : OnlineGame
{
    static SaveManager Saved => SaveManager.Instance;
    static int Coins => Saved.Wallet.Coins.Amount + Saved.Wallet.Coins.Owed;

    public PromisesTests() => Save();

    /// <summary>The server has done it, but he never hears so, and closes the game.</summary>
    void LoseAnswer(Request request)
    {
        wire.losesAnswers = true;
        Promises.Instance.KeepBeforeHisEyes(request);
        WaitUntil(() => ScreenPopup.Instance.isOpen && !Promises.Instance.IsSending);
        wire.losesAnswers = false;
        Restart();
    }

    static bool AllIsKept => Saved.Promises == "";

    [Fact]
    public void A_gift_is_his_once()
    {
        var code = new GetPromocode { promocode = "BISCUIT" };
        LoseAnswer(code);
        Assert.Equal(0, Coins);
        WaitUntil(() => AllIsKept);
        Assert.Equal(100, Coins);
        Promises.Instance.KeepBeforeHisEyes(code);
        WaitUntil(() => AllIsKept);
        Assert.Equal(100, Coins);
    }

    [Fact]
    public void A_stage_is_published_once_and_his_draft_is_done_with()
    {
        Saved.WorkshopStageDraft = FirstStages.All.First().Stage.stringStage;
        LoseAnswer(Publication.GenerateStageData(StageText.Read(Saved.WorkshopStageDraft)!, userId: 0));
        WaitUntil(() => AllIsKept);
        Assert.Equal("", Saved.WorkshopStageDraft);
        var mine = ServerManager.Instance.Send(new GetUserStages { userId = Account.UserId });
        WaitUntil(() => mine.IsDone);
        Assert.Single(mine.Answer);
    }

    /// <summary>As saves of older versions have them.</summary>
    [Fact]
    public void Promises_of_older_versions_are_kept_as_well()
    {
        Saved.StageInteractions = "1091619,1,-1,-1,1/5,1,1,-1,-1";
        Saved.UnansweredSave = $"abc||@@@@70{new string('@', 27)}";
        (Saved.OwedRacePrize, Saved.UnsentRace) = ("300,10,7", "no run");
        Restart();
        Assert.Equal(
            ["SaveUserData", "SubmitStageInteraction", "SubmitStageInteraction", "GetTimeAttackReward"],
            Promises.Instance.Open<Request>().Select(request => request.GetType().Name)
        );
        WaitUntil(() => AllIsKept);
        Assert.Equal(70, OnServer().coins);
        Assert.Equal("", Saved.StageInteractions);
    }
}
