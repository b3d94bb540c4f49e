using Velmora.Core;
using Velmora.Online;
using Velmora.UI;
using Velmora.Workshop;

namespace Velmora.Tests.Online;

/// <summary>The player is told what the server has done or refused, wherever he is by then.</summary>
public sealed class LateNewsTests : Computers
{
    void Hears(string text)
    {
        WaitUntil(static () => Words != "");
        // The player needs time to read the message.
        Wait(1);
        Assert.Equal(game.Texts[text], Words);
    }

    [Theory]
    [InlineData("UpdateGameVersion")]
    [InlineData("SaveTooLong")]
    public void Whoever_is_no_longer_saved_hears_it_once_and_again_at_his_next_start(string why)
    {
        OpenInTown("here");
        if (why == "SaveTooLong")
            Saved.HouseInventory = new string('1', 70_000);
        else
            wire.Spoil = static _ => "update";
        Saved.Coins += 10;
        Save();
        Hears(why);
        ScreenPopup.Instance.ButtonOk();
        Saved.Coins += 10;
        Save();
        Wait(5);
        Assert.Equal("", Words);
        Open("here");
        Hears(why);

        wire.Spoil = null;
        Saved.HouseInventory = "";
        Save();
        Assert.Equal(20, OnServer().coins);
        Open("here");
        Wait(15);
        Assert.Equal("", Words);
    }

    [Fact]
    public void Each_duel_that_came_too_late_is_told()
    {
        OpenInTown("here");
        for (var duels = 0; duels < 2; duels++)
        {
            RefusalNotice.Instance.Tell(Refusal.DuelOver);
            Hears("DuelCameTooLate");
            ScreenPopup.Instance.ButtonOk();
        }
    }

    [Fact]
    public void He_hears_what_has_become_of_his_deeds_until_he_has_read_it()
    {
        OpenInTown("here");
        var stage = StageText.Read(FirstStages.All.First().Stage.stringStage)!;
        LoseAnswer(() => Promises.Instance.KeepWithPopup(Publication.GenerateStageData(stage, userId: 0)));
        LoseAnswer(static () => Promises.Instance.KeepWithPopup(new SaveMatchMinigame1 { matchId = 9, result = 1 }));
        for (var starts = 0; starts < 2; starts++)
        {
            Open("here");
            WaitUntil(static () => Saved.Promises == "" && Words != "");
        }
        var name = Base36.EncodeForDisplay(Ask(new GetUserStages { userId = Account.UserId }).Single().stageID);
        Assert.Equal(game.Texts.Format("StageIsOut", name), Words);
        ScreenPopup.Instance.ButtonOk();
        Hears("DuelCameTooLate");
        ScreenPopup.Instance.ButtonOk();
        Open("here");
        Wait(15);
        Assert.Equal("", Words);
    }
}
