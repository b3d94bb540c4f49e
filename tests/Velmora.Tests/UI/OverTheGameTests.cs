using Velmora.Core;
using Velmora.Hero;
using Velmora.Services;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.UI;

/// <summary>Screens that lie over the game: the offer to revive, what he has earned, letters.</summary>
public sealed class OverTheGameTests
{
    static ScreenManager Screens => ScreenManager.Instance;

    static TestCampaign Fallen(float? video)
    {
        var game = new TestCampaign();
        game.GoOnTo("forest-04");
        AdsManager.Instance.SecondsToPretendedVideo = video;
        (game.Hero.HP, game.Hero.dead) = (0, true);
        GameManager.Instance.Die();
        game.Wait(2.8);
        return game;
    }

    [Theory]
    // After how many seconds it is there; when he turns away; what comes of it.
    [InlineData(2f, null, true)]
    [InlineData(9f, null, false)]
    [InlineData(2f, 1.0, false)]
    public void A_video_revives_him_only_when_it_has_been_shown(float video, double? skip, bool revives)
    {
        using var game = Fallen(video);
        Screens.PressConfirm();
        game.Wait(0.5);
        Screens.PressConfirm();
        Assert.True(Screens.IsScreenOpen<ScreenVideoWait>());
        if (skip is { } seconds)
        {
            game.Wait(seconds - 0.5);
            Screens.PressCancel();
        }
        game.Wait(8);

        Assert.Equal(!revives, game.Hero.dead);
        Assert.Equal(!revives, Screens.IsScreenOpen<ScreenRevive>());
        Assert.Equal(!revives && skip is null, ScreenPopup.Instance.isOpen);
        Assert.Equal(revives ? 1 : 0, GameManager.Instance.qtyRevivesInSequence);
        Assert.Equal(5, game.Save.Energy);
    }

    [Fact]
    public void Enter_revives_nobody_for_nothing()
    {
        using var game = Fallen(video: null);
        Screens.PressConfirm();
        Screens.PressCancel();
        game.Wait(1);
        Assert.True(game.Hero.dead);
        Assert.Same(ScreenRevive.Instance, Screens.currentScreen);
    }

    [Fact]
    public void Paid_is_paid_although_he_declines_while_it_closes()
    {
        using var game = Fallen(video: null);
        var gems = game.Save.Gems = 30;
        ScreenRevive.Instance.ButtonReviveWithDiamond();
        ScreenRevive.Instance.ButtonSkip();
        ScreenRevive.Instance.ButtonReviveWithDiamond();
        game.Wait(3);
        Assert.Equal((gems - 3, 5, "forest-04", false), (game.Save.Gems, game.Save.Energy, game.Place, game.Hero.dead));
    }

    [Fact]
    public void Behind_the_eighth_stage_he_earns_the_badge_of_the_forest_once()
    {
        using var game = new TestCampaign();
        game.Places.LoadSpecificLevel(8);
        game.Save.SaveCurrentStage(8);
        game.Win();
        var door = game.Stage.GetExitDoor()!;
        game.StandBefore(door);
        game.Press(door.direction);
        game.WaitUntil(() => ScreenItemEarned.Instance is { IsShown: true, imageBlackMask.Alpha: > 0 });
        game.Release(door.direction);
        Assert.Equal("You earned the Forest badge!", ScreenItemEarned.Instance.textTitle.Text);

        game.Wait(0.8);
        Screens.PressConfirm();
        Assert.True(Screens.IsScreenOpen<ScreenItemEarned>(), "It is to be seen for a second.");
        game.Wait(0.3);
        Screens.PressConfirm();
        game.Wait(0.5);
        Assert.False(ScreenItemEarned.Instance.IsShown);
        Assert.True(InputManager.Instance.detectionEnabled);

        game.Save.ShowExclamationWorkshop = false;
        game.Places.LoadSpecificLevel(8);
        game.GoOn();
        Assert.False(game.Save.ShowExclamationWorkshop);
    }

    [Fact]
    public void A_letter_stays_until_it_lies_open_and_then_any_key_that_goes_on_closes_it()
    {
        using var game = new TestCampaign();
        var letter = ScreenLetter.Instance;
        foreach (var close in (Action[])[Screens.PressConfirm, Screens.PressCancel])
        {
            letter.Set("Forest");
            Screens.ShowUpon(letter);
            game.Wait(0.5);
            close();
            game.Wait(0.7);
            Assert.Same(letter, Screens.currentScreen);
            close();
            game.Wait(0.7);
            Assert.False(letter.IsShown);
        }
    }
}
