using Microsoft.Data.Sqlite;
using Velmora.Online;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Tests.Online;

/// <summary>
/// A request that gives or publishes something takes effect once, however often answers get lost and games are closed.
/// </summary>
public sealed class PromisesTests : Computers
{
    public PromisesTests() => Save();

    /// <summary>The server fulfils the request, but its answer gets lost, and the player closes the game.</summary>
    void LoseAnswer(Request request)
    {
        wire.losesAnswers = true;
        Promises.Instance.KeepWithPopup(request);
        WaitUntil(() => ScreenPopup.Instance.isOpen && !Promises.Instance.IsSending);
        wire.losesAnswers = false;
        Restart();
    }

    static bool AllIsKept => Saved.Promises == "";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gift_is_his_once_however_late_he_asks_again(bool isMonthsLater)
    {
        var code = new GetPromocode { promocode = "BISCUIT" };
        LoseAnswer(code);
        if (isMonthsLater)
            ForgetAnswers();
        Assert.Equal(0, Coins);
        WaitUntil(() => AllIsKept);
        Assert.Equal(100, Coins);
        Promises.Instance.KeepWithPopup(code);
        WaitUntil(() => AllIsKept);
        Assert.Equal(100, Coins);
    }

    /// <summary>
    /// The connection is back, and a promise is sent again in the very step in which the game asks for a list.
    /// </summary>
    [Fact]
    public void An_answer_knows_of_each_promise_that_left_before()
    {
        var coins = -1;
        wire.losesQuestions = true;
        Promises.Instance.Make(new GetPromocode { promocode = "BISCUIT" });
        var list = new GetMatchesMinigame1 { paid = "" };
        Promises.Instance.StartRoutine(Promises.Instance.AskAfterwards(list, _ => coins = Coins));
        WaitUntil(() => Promises.Instance.IsSending);
        Promises.Instance.StartRoutine(Promises.Instance.KeepAll());
        game.Outside.Web.WaitForAnswers();
        wire.losesQuestions = false;
        var slow = 1;
        game.Outside.Web.SecondsToAnswer = () => slow-- > 0 ? 1 : 0;
        WaitUntil(() => coins >= 0);
        Assert.Equal(100, coins);
    }

    /// <summary>Deletes the stored answers, as the server does after a month.</summary>
    void ForgetAnswers()
    {
        using var database = new SqliteConnection($"Data Source={Path.Combine(folder, "server.db")}");
        database.Open();
        using var delete = database.CreateCommand();
        delete.CommandText = "DELETE FROM answers";
        Assert.Equal(1, delete.ExecuteNonQuery());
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

    /// <summary>These are the formats in which older versions stored promises.</summary>
    [Fact]
    public void Promises_of_older_versions_are_kept_as_well()
    {
        Saved.StageInteractions = "1091619,1,-1,-1,1/5,1,1,-1,-1";
        Saved.UnansweredSave = $"abc||@@@@70{new string('@', 27)}";
        Saved.OwedRacePrize = "300,10,7";
        Saved.UnsentRace = "no run";
        Restart();
        Assert.Equal(
            ["SaveUserData", "SubmitStageInteraction", "SubmitStageInteraction", "GetTimeAttackReward"],
            Promises.Instance.Open<Request>().Select(request => request.GetType().Name)
        );
        WaitUntil(() => AllIsKept);
        Assert.Equal(70, OnServer().coins);
        Assert.Equal("", Saved.StageInteractions);
    }

    [Fact]
    public void Everybody_knows_him_by_the_name_that_he_chose_last()
    {
        OpenInTown("here");
        var late = new CreateUsername { userId = Account.UserId, username = "Mika" };
        LoseAnswer(() => Choose("Mika"));
        var key = Promises.Instance.Find(static request => request is CreateUsername)!.Key;
        ScreenPopup.Instance.ButtonOk();
        Wait(1);
        Choose("Mina");
        Wait(3);
        Assert.Equal("Mina", Account.Username);
        ServerManager.Instance.Send(late, key);
        Wait(2);
        var name = Ask(new GetUserInfoById { userId = $"{Account.UserId}" }).Single().username;
        Assert.True(name == "Mina", $"He calls himself Mina, and everybody else reads {name}.");

        void Choose(string name)
        {
            if (!Screens.IsScreenOpen<ScreenCreateUsername>())
                ScreenCreateUsername.Instance.Ask(static () => { });
            Wait(1);
            ScreenCreateUsername.Instance.contentScreen.Find<TextEntry>()!.Text = name;
            Wait(0.2);
            ScreenCreateUsername.Instance.contentScreen.Find<MainButton>()!.Click();
        }
    }
}
