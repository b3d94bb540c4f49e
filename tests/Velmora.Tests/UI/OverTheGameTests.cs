using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Sound;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Services;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.UI;

/// <summary>Tests screens that lie over the game: the offer to revive, prizes and letters.</summary>
public sealed class OverTheGameTests
{
    static ScreenManager Screens => ScreenManager.Instance;

    static TestCampaign Fallen()
    {
        var game = new TestCampaign();
        game.GoOnTo("forest-04");
        game.KillHero();
        game.Wait(2.8);
        return game;
    }

    [Theory]
    // The values are the seconds until a film is loaded, the seconds until the player closes it, and whether it revives
    // the hero.
    [InlineData(0, null, true)]
    [InlineData(0, 9.0, false)]
    [InlineData(2, null, true)]
    [InlineData(2, 1.0, false)]
    [InlineData(9, null, false)]
    public void A_film_revives_him_only_when_he_has_seen_it(float toLoad, double? leaves, bool revives)
    {
        using var game = Fallen();
        AdsManager.Instance.SecondsToLoad = toLoad;
        Screens.PressConfirm();
        game.Wait(0.5);
        // A player who has just chosen the film may press twice.
        Screens.PressConfirm();
        Screens.PressConfirm();
        Assert.Equal(toLoad == 0, Screens.currentScreen == ScreenFilm.Instance);
        if (leaves is { } seconds)
        {
            game.Wait(seconds);
            Screens.PressCancel();
        }
        game.Wait(15);

        Assert.Equal(!revives, game.Hero.dead);
        Assert.Equal(!revives, Screens.IsScreenOpen<ScreenRevive>());
        Assert.Equal(toLoad > 3, ScreenPopup.Instance.isOpen);
        Assert.Equal(revives ? 1 : 0, GameManager.Instance.qtyRevivesInSequence);
        Assert.Equal((5, true), (game.Save.Energy, !game.Game.Mixer.IsPaused));
    }

    /// <summary>
    /// Enter plays the button's click and starts the film in the same step. The click was heard only after the film.
    /// </summary>
    [Fact]
    public void The_click_that_starts_a_film_is_heard_before_the_game_falls_silent()
    {
        var sounds = new Dictionary<string, string>
        {
            ["sounds/effects.txt"] = "ui_button_press -24 sine 300 0.05",
            ["sounds/playlists.txt"] = "",
        };
        using var game = GameScene.Create(new Outside { Sounds = new SoundBook(sounds) });
        var isHeard = false;
        game.Mixer.Heard += (_, _) => isHeard = true;
        game.Mixer.Play("ui_button_press");
        AdsManager.Instance.ShowRewardedVideo();
        game.Wait(0.5);
        Assert.Equal((true, true), (isHeard, game.Mixer.IsPaused));
    }

    /// <summary>
    /// After a builder's stage the lists open again, and the last of them stops game time. The tickets once stayed
    /// outside the window until it closed.
    /// </summary>
    [Fact]
    public void Tickets_come_into_view_and_keep_their_size_although_game_time_stands_still()
    {
        using var game = new TestCampaign();
        using var pause = game.Game.Time.Pauses.Take();
        var above = ScreenInfoAboveUI.Instance;
        above.ShowWorkshopTickets();
        game.Wait(0.5);
        Assert.True(above.workshopTickets.AnchoredPosition.Y < 0);

        SharedCounters.Instance.UpdateQtyWorkshopTicket(1, 5);
        game.Wait(0.1);
        above.ShowWorkshopTickets();
        game.Wait(0.5);
        Assert.Equal(Vector2.One, above.workshopTickets.LocalScale);
    }

    /// <summary>A hint may speak of the very danger that lies at its usual place.</summary>
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void News_leave_lines_of_fire_free(int width, int height)
    {
        using var game = new TestCampaign();
        Game.Current.Outside.Screen.Resize(width, height);
        game.GoOnTo("forest-14");
        game.Wait(1);
        var news = ScreenNotifications.Instance;
        news.ShowDefaultNotification("SecondBlowHint");
        game.Wait(1);
        var band = news.transformNotification;
        var stage = LocationManager.Instance.currentStage!;
        foreach (var cell in stage.traps.SelectMany(static trap => trap.Watched))
            Assert.False(
                band.Contains(band.ToLocal(Game.Current.Canvas.FromWorld(stage.Object.Position + cell.Centre)))
            );
    }

    /// <summary>The news would lie over the screen's title, and be gone before the player has read them.</summary>
    [Fact]
    public void News_wait_below_a_screen()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        var news = ScreenNotifications.Instance;
        news.ShowDefaultNotification("SecondBlowHint");
        game.Wait(1);
        Screens.Open<ScreenOptions>();
        game.Wait(8);
        Assert.True(news.IsTelling);
        Assert.Equal(0, ScreenIngame.Instance.contentGroup.Alpha);
        Assert.Contains(news.transformNotification, ScreenIngame.Instance.contentGroup.FindAll<Banner>());
        Screens.Hide();
        game.Wait(3);
        Assert.True(news.IsTelling);
        game.Wait(2);
        Assert.False(news.IsTelling);
    }

    /// <summary>
    /// Two enemies wait at the top, where the message usually appears. It told the player to fight them, and covered
    /// both.
    /// </summary>
    [Fact]
    public void News_hide_nobody_who_waits_for_him()
    {
        using var game = new TestCampaign(stage: "forest-09");
        game.Game.Outside.Screen.Resize(540, 960);
        game.WaitUntil(() => game.Stage.enemies.Count > 1 && !game.Places.IsOnTheWay);
        game.Wait(1);
        ShowNews(game);
        Assert.DoesNotContain(game.Stage.enemies, enemy => IsBelowNews(game, enemy));
    }

    /// <summary>A message told the player to ring every bell, and lay on the next one.</summary>
    [Fact]
    public void News_hide_no_bell_wherever_he_reads_them()
    {
        using var game = new TestCampaign(stage: "toy-04");
        game.Game.Outside.Screen.Resize(1280, 720);
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        for (var row = 9; row < 22; row++)
        {
            game.StandOn(new(5, row));
            game.Wait(1);
            ShowNews(game);
            Assert.DoesNotContain(game.Stage.buttonsUnlockDoor, bell => IsBelowNews(game, bell));
        }
    }

    static void ShowNews(TestCampaign game)
    {
        ScreenNotifications.Instance.ShowDefaultNotification("BellsHint");
        game.Wait(0.7);
        Assert.True(ScreenNotifications.Instance.transformNotification.IsActive);
    }

    static bool IsBelowNews(TestCampaign game, Component thing) =>
        ScreenNotifications.Instance.transformNotification is var band
        && band.Contains(band.ToLocal(game.Game.Canvas.FromWorld(thing.Object.Position)));

    [Fact]
    public void Paid_is_paid_although_he_declines_while_it_closes()
    {
        using var game = Fallen();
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
        game.GoOnToBadge();
        Assert.Equal("You earned the Forest badge!", ScreenItemEarned.Instance.textTitle.Text);
        // The badge opens two houses, and the town has to say so.
        Assert.True(game.Save is { ShowExclamationWorkshop: true, ShowExclamationTimeAttack: true });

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

    /// <summary>
    /// The button to the town appears last, so that a player who closes a message by a click below its middle isn't
    /// taken there.
    /// </summary>
    [Theory]
    [InlineData(0.5, "Room 2")]
    [InlineData(1.5, "Room 2")]
    [InlineData(3, "Town")]
    public void A_quick_click_only_closes_the_news_of_a_badge(double moment, string place)
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", 1);
        stored.Set("CurrentStage", 4);
        stored.Set("VisitedTown", 1);
        using var game = new TestCampaign(stored);
        game.GoOnTo("toy-04");
        game.Win();
        game.GoOnToBadge();
        game.Wait(moment);
        var key = ((Widget)ScreenItemEarned.Instance.Object).Find<TownButton>()!;
        var middle = game.Game.Canvas.ToPixels(key.ToScene(key.Corner + key.Size / 2));
        game.Game.Input.PostTouch(1, middle, TouchPhase.Began);
        game.Wait(0.1);
        game.Game.Input.PostTouch(1, middle, TouchPhase.Ended);
        game.Wait(3);
        Assert.Equal((place, false), (game.Place, ScreenItemEarned.Instance.IsShown));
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
