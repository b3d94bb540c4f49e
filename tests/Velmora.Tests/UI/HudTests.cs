using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.Prizes;
using Velmora.Shops;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.UI;

public sealed class HudTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    public HudTests() => ScreenManager.Instance.Show(Hud);

    static ScreenIngame Hud => ScreenIngame.Instance;
    static int Coins => SaveManager.Instance.Coins;

    public void Dispose() => game.Dispose();

    void Wait(double seconds) => game.Wait(seconds);

    /// <summary>The treasure room counts in all that is owed, though a part of it is on its way already.</summary>
    [Fact]
    public void Coins_that_count_in_already_are_not_shown_twice()
    {
        var purse = SaveManager.Instance.Wallet.Coins;
        purse.Earn(50);
        purse.Receive(purse.Owed);
        Wait(0.5);
        Assert.Equal("+50", Hud.Top.textAddedCoins.Text);
        Wait(5);
        Assert.Equal((50, 0), (Coins, purse.Owed));
    }

    /// <summary>A hint that goes when its reason goes must not take the next message along.</summary>
    [Fact]
    public void A_message_stays_though_the_reason_of_the_one_before_has_gone()
    {
        var news = ScreenNotifications.Instance;
        news.ShowWhile(static () => false, least: 1, "BellsHint");
        Wait(0.2);
        news.ShowDefaultNotification("PushHint");
        Wait(3);
        Assert.True(news.IsTelling);
        Wait(3);
        Assert.False(news.IsTelling);
    }

    /// <summary>The hero comes into a room while the ring still shows what he has learnt before.</summary>
    [Fact]
    public void A_ring_that_is_set_stays()
    {
        var ring = Hud.Top.ring;
        ring.AnimateAddXp(0.9f);
        Wait(0.3);
        ring.SetXpFillAmount(0.1f);
        Wait(1);
        Assert.Equal((0.1f, 0.1f), (ring.imageXpFill.Amount, ring.imageXpFillAcumulated.Amount));
    }

    [Fact]
    public void A_second_explanation_stays_as_long_as_the_first()
    {
        var tip = Hud.Floating.tip;
        Hud.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        foreach (var seconds in (double[])[3, 4.5])
        {
            tip.Explain(Hud.Top.contentEnergy, "EnergyMeaning");
            Wait(seconds);
            Assert.True(tip.IsActiveItself);
        }
        Wait(1);
        Assert.False(tip.IsActiveItself);
    }

    [Theory]
    [InlineData("Forest")]
    [InlineData("Toy")]
    [InlineData("Music")]
    public void A_letter_holds_all_its_lines(string world)
    {
        ScreenLetter.Instance.Set(world);
        var lines = Enumerable.Range(1, 20).Select(line => $"Dialogue{world}Letter{line}").TakeWhile(game.Texts.Has);
        Assert.Equal(
            string.Join("\n\n", lines.Select(line => game.Texts[line])),
            ScreenLetter.Instance.contentScreen.FindAll<Label>().MaxBy(static label => label.Text.Length)!.Text
        );
    }

    [Fact]
    public void What_follows_a_gift_follows_once()
    {
        var followed = 0;
        var gift = ScreenItemEarned.Instance;
        gift.Set(Prize.Named("shirt", "41"), () => followed++);
        See();
        gift.Set(LocationManager.World.Forest);
        See();
        Assert.Equal(1, followed);

        void See()
        {
            ScreenManager.Instance.ShowUpon(gift);
            Wait(2);
            gift.ButtonSkip();
            Wait(1);
        }
    }

    [Fact]
    public void Each_Tab_goes_on_to_the_next_button_and_the_last_one_back_to_the_game()
    {
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithTown);
        Wait(0.5);
        var reached = new List<Widget?>();
        do
        {
            game.Input.PostKey(Key.Tab, isDown: true);
            game.Input.PostKey(Key.Tab, isDown: false);
            Wait(0.1);
            reached.Add(game.Canvas.Focus.Current);
        } while (reached[^1] is not null && reached.Count < 20);
        Assert.InRange(reached.Count, 5, 19);
        Assert.Equal(reached.Distinct(), reached);
    }

    /// <summary>
    /// A player who was hurt looked for the heart with Tab and Enter, and restarted the stage by mistake. All his
    /// pushes were lost.
    /// </summary>
    [Fact]
    public void In_a_stage_Tab_always_begins_at_the_heart_and_comes_to_the_ways_out_last()
    {
        using var campaign = new TestCampaign(stage: "forest-04");
        campaign.Game.Outside.Screen.Resize(1280, 720);
        campaign.Wait(2);
        Tab();
        Assert.True(campaign.Game.Canvas.Focus.IsIn(Hud.Bottom));
        Strike(Key.Escape);

        campaign.Save.VisitedTown = true;
        var heart = Hud.Floating.Of<ButtonHealthBoost>();
        campaign.WaitUntil(() => heart.IsActive);
        var reached = new List<Widget?>();
        while (reached.Count < 20 && Tab() is { } next)
            reached.Add(next);
        Assert.Same(heart, reached[0]);
        Assert.Equal([Hud.Top.buttonSkip, Hud.Top.buttonRestart], reached[^2..]);

        HealthBoostManager.Instance.AddBoost();
        Assert.Same(heart, Tab());
        Tab();
        Strike(Key.Escape);
        Assert.Same(heart, Tab());

        Widget? Tab() => Strike(Key.Tab);

        Widget? Strike(Key key)
        {
            campaign.Game.Input.PostKey(key, isDown: true);
            campaign.Game.Input.PostKey(key, isDown: false);
            campaign.Wait(0.1);
            return campaign.Game.Canvas.Focus.Current;
        }
    }

    /// <summary>A press by mistake must not cost the player his pushes.</summary>
    [Theory]
    [InlineData(Key.PadWest)]
    [InlineData(Key.PadSouth)]
    public void On_a_gamepad_a_puzzle_begins_anew_with_the_second_press(Key second)
    {
        using var campaign = new TestCampaign(stage: "forest-04");
        campaign.WaitUntil(() => !campaign.Places.IsOnTheWay);
        campaign.Wait(2);
        var puzzle = campaign.Stage;
        Strike(Key.PadWest);
        Assert.Equal((puzzle, Hud.RestartButton), (campaign.Stage, campaign.Game.Canvas.Focus.Current));
        Strike(second);
        Assert.NotSame(puzzle, campaign.Stage);
        Assert.Null(campaign.Game.Canvas.Focus.Current);

        void Strike(Key key)
        {
            campaign.Game.Input.PostKey(key, isDown: true);
            campaign.Game.Input.PostKey(key, isDown: false);
            campaign.Wait(0.6);
        }
    }

    /// <summary>The sign for Tab once stood beside the calendar, and seemed to open it.</summary>
    [Fact]
    public void What_lies_on_a_button_is_always_the_key_that_comes_next()
    {
        using var campaign = new TestCampaign(stage: "town");
        campaign.Save.VisitedTown = true;
        campaign.Game.Input.PostKey(Key.Right, isDown: true);
        campaign.Game.Input.PostKey(Key.Right, isDown: false);
        campaign.WaitUntil(() => Caps().Contains("Tab"));
        campaign.Game.Input.PostKey(Key.Tab, isDown: true);
        campaign.Game.Input.PostKey(Key.Tab, isDown: false);
        campaign.Wait(0.1);
        Assert.Equal(["Enter"], Caps());

        static IEnumerable<string> Caps() =>
            ScreenManager.Instance.Above.FindAll<KeyCap>().Where(cap => cap.IsActive).Select(cap => cap.Face);
    }

    /// <summary>
    /// The plate with the player's energy is nearer to the column than the bar is, but lies above it.
    /// </summary>
    [Fact]
    public void In_a_wide_window_keys_lead_across_from_the_column_to_the_bar_and_never_up_or_down_to_the_other_side()
    {
        using var campaign = new TestCampaign();
        campaign.Game.Outside.Screen.Resize(1280, 720);
        Hud.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithMap);
        var (focus, column) = (campaign.Game.Canvas.Focus, Hud.Floating.Of<ButtonHealthBoost>());
        column.Appear(pops: false);
        focus.Show(column);
        focus.Move(-Vector2.UnitY);
        Assert.Same(column, focus.Current);
        focus.Move(Vector2.UnitX);
        Assert.IsType<HudButton>(focus.Current);
        focus.Move(-Vector2.UnitX);
        Assert.Same(column, focus.Current);
    }

    [Fact]
    public void Coins_count_in_together_and_what_was_spent_meanwhile_stays_spent()
    {
        SaveManager.Instance.Coins = 10;
        Hud.AnimateEarnCoins(5);
        Wait(1);
        Assert.Equal("+5", Hud.Top.textAddedCoins.Text);
        Hud.AnimateEarnCoins(3);
        Wait(1.4);
        Assert.Equal(("+8", 10), (Hud.Top.textAddedCoins.Text, Coins));
        SaveManager.Instance.TrySpendCoins(4);
        Wait(1.3);
        Assert.Equal((14, "14"), (Coins, Hud.Top.coins.Label.Text));
    }

    [Fact]
    public void Money_that_still_counts_in_can_be_spent()
    {
        Hud.AnimateEarnCoins(5);
        ScreenInfoAboveUI.Instance.AnimateEarnCoins(500, delay: 1);
        Wait(0.5);
        Assert.False(SaveManager.Instance.TrySpendCoins(506));
        Assert.True(SaveManager.Instance.TrySpendCoins(501));
        Wait(5);
        Assert.Equal((4, "4", 0), (Coins, Hud.Top.coins.Label.Text, Hud.Top.textAddedCoins.Alpha));
    }

    /// <summary>The player has 400 coins, gets 500 more, and then pays 150.</summary>
    [Fact]
    public void The_counter_never_shows_more_than_there_is_to_spend()
    {
        SaveManager.Instance.Coins = 400;
        Hud.AnimateEarnCoins(500);
        Wait(1.6);
        SaveManager.Instance.TrySpendCoins(150);
        for (var passed = 0.0; passed < 2; passed += 0.1)
        {
            Wait(0.1);
            Assert.InRange(int.Parse(Hud.Top.coins.Label.Text), 250, 750);
        }
        Assert.Equal((750, "750"), (Coins, Hud.Top.coins.Label.Text));
    }

    [Fact]
    public void Coins_that_come_while_others_count_in_never_turn_the_counter_back()
    {
        var shown = 0;
        for (var step = 0; step < 40; step++)
        {
            if (step is 0 or 18 or 24)
                Hud.AnimateEarnCoins(10);
            Wait(0.1);
            Assert.InRange(int.Parse(Hud.Top.coins.Label.Text), shown, 30);
            shown = int.Parse(Hud.Top.coins.Label.Text);
        }
        Wait(2);
        Assert.Equal((30, "30"), (Coins, Hud.Top.coins.Label.Text));
    }

    [Fact]
    public void A_sum_that_counts_in_swells_only_for_a_moment_also_while_the_game_stands_still()
    {
        using var pause = game.Time.Pauses.Take();
        ScreenInfoAboveUI.Instance.AnimateEarnCoins(20, delay: 0);
        Wait(1.5);
        var sum = ScreenInfoAboveUI.Instance.transformMoney.FindAll<Label>().First(label => label.Text == "+20");
        Assert.Equal(Vector2.One, sum.LocalScale);
    }

    [Fact]
    public void A_new_button_pops_up_also_if_it_hops_from_then_on()
    {
        var chest = Hud.Floating.Of<ButtonTimedChest>();
        Assert.True(chest.Key.Hops);
        chest.Appear(pops: true);
        Wait(0.05);
        Assert.InRange(chest.LocalScale.X, 0.01f, 0.9f);
    }

    /// <summary>Some windows stop the game, and with it the HUD's counters.</summary>
    [Fact]
    public void Windows_show_also_what_had_only_begun_to_count_in()
    {
        Hud.AnimateEarnCoins(50);
        Wait(1);
        ScreenManager.Instance.Open<ScreenDailyQuest>();
        Assert.Equal((50, "50"), (Coins, SharedCounters.Instance.Coins.Text));

        // A counter above the windows can't be pressed by a player who has closed them.
        ScreenInfoAboveUI.Instance.AnimateEarnCoins(20, delay: 0);
        Wait(1);
        ScreenManager.Instance.Hide();
        Wait(0.5);
        var counter = ScreenInfoAboveUI.Instance.transformMoney;
        Assert.True(counter.IsActive);
        game.Tap(game.Canvas.ToWorld(((Widget)counter.Children[0]).Position));
        Wait(0.5);
        Assert.Same(Hud, ScreenManager.Instance.currentScreen);
    }

    [Fact]
    public void Where_the_HUD_is_hidden_rewards_bring_their_own_counter_and_take_it_away()
    {
        Hud.SetVisible(false);
        ScreenInfoAboveUI.Instance.AnimateEarnCoins(20, delay: 0);
        ScreenInfoAboveUI.Instance.AnimateEarnGems(3, delay: 1);
        Wait(3.5);
        Assert.Equal(
            (20, 0, true),
            (Coins, SaveManager.Instance.Gems, ScreenInfoAboveUI.Instance.transformMoney.IsActive)
        );
        Wait(3);
        Assert.Equal((3, false), (SaveManager.Instance.Gems, ScreenInfoAboveUI.Instance.transformMoney.IsActive));
    }

    [Theory]
    [InlineData("forest-03", false)]
    [InlineData("Room 1", true)]
    public void His_money_leads_to_more_where_nobody_fights(string place, bool leads)
    {
        using var campaign = new TestCampaign();
        campaign.GoOnTo(place);
        campaign.Wait(2);
        Hud.Top.gems.Click();
        campaign.Wait(1);
        Assert.Equal(leads, ScreenManager.Instance.IsScreenOpen<ScreenShop>());
    }

    /// <summary>The upper edge of a tall window has no free space.</summary>
    [Theory]
    [InlineData(432, 900)]
    [InlineData(360, 640)]
    [InlineData(720, 1280)]
    public void Neither_the_name_of_a_stage_nor_money_lies_over_the_HUD(int width, int height)
    {
        using var stage = new TestGame("[plan]\n#####\n#.@.#\n#####\n");
        Game.Current.Outside.Screen.Resize(width, height);
        ScreenManager.Instance.Show(Hud);
        Hud.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        SharedCounters.Instance.UpdateQtyEnergy(4, 5);
        SharedCounters.Instance.UpdateTimeToNextEnergyRefill(1568);
        Hud.ShowCurrentStageLocation(worldId: 2, stageId: 9);
        ScreenInfoAboveUI.Instance.ShowMoney();
        stage.Wait(1.5);

        var (sign, money) = (Hud.transformCurrentLocation, ScreenInfoAboveUI.Instance.transformMoney);
        Assert.InRange(Left(sign), Right(Hud.Top.contentEnergy), Left(Hud.Top.buttonRestart) - sign.Width);
        Assert.InRange(Left(money), Right(Hud.Top.contentHearts), Right(Hud.Top.gems));
    }

    /// <summary>In a tall window, both keys once lay on the stage, before its door and on a cell.</summary>
    [Theory]
    [InlineData(360, 640)]
    [InlineData(432, 900)]
    [InlineData(720, 1280)]
    public void Help_and_the_way_past_a_puzzle_stand_beside_the_bar_of_a_stage(int width, int height)
    {
        using var campaign = new TestCampaign(stage: "forest-04");
        campaign.Game.Outside.Screen.Resize(width, height);
        campaign.Save.VisitedTown = true;
        var heart = Hud.Floating.Of<ButtonHealthBoost>();
        campaign.WaitUntil(() => heart.IsActive);
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithMap);
        campaign.Wait(1);

        var bar = Hud.Bottom.Current;
        Assert.True(Right(Hud.Top.buttonSkip) <= Left(bar) && Right(bar) <= Left(heart), "They overlap.");
        Assert.True(Top(heart) <= Top(bar) + heart.Height / 4, "The heart lies on the stage.");
    }

    static float Left(Widget widget) => widget.ToScene(widget.Corner).X;

    static float Right(Widget widget) => widget.ToScene(widget.Corner + widget.Size).X;

    static float Top(Widget widget) => widget.ToScene(widget.Corner + widget.Size).Y;

    /// <summary>In a tall window, energy once hid the enemy at the end of the hero's way.</summary>
    [Fact]
    public void An_enemy_is_seen_through_the_energy_above_it()
    {
        using var stage = new TestGame("[legend]\nb  E-BlueSlime path=N\n[plan]\n#####\n#@.b#\n#####\n");
        ScreenManager.Instance.Show(Hud);
        Hud.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        var (slime, energy) = (stage.Wake(), Hud.Top.contentEnergy);
        stage.Wait(1);
        Assert.Equal(1, energy.Alpha);
        slime.Object.Position = Game.Current.Canvas.ToWorld(energy.ToScene(energy.Corner));
        stage.Step();
        Assert.InRange(energy.Alpha, 0.3, 0.6);
        slime.Die();
        stage.Step();
        Assert.Equal(1, energy.Alpha);
    }

    [Fact]
    public void Each_banner_keeps_its_own_time()
    {
        Hud.ShowCurrentStageLocation(worldId: 0, stageId: 1);
        Wait(1.5);
        Hud.ShowCurrentLocation("TempleName");
        Wait(2.4);
        Assert.Equal((143, "Temple"), (Hud.transformCurrentLocation.Width, Hud.transformCurrentLocation.Text.Text));
        Wait(0.6);
        Assert.False(Hud.transformCurrentLocation.IsActiveItself);
    }

    /// <summary>The code that hid the HUD first must not show it again while other code needs it hidden.</summary>
    [Fact]
    public void A_hidden_HUD_takes_no_touches_and_the_last_word_counts()
    {
        Hud.SetVisible(false);
        Wait(0.05);
        Hud.SetVisible(true);
        Wait(0.05);
        Hud.SetVisible(false);
        Wait(1);
        Assert.Equal((0, true), (Hud.contentGroup.Alpha, Hud.contentGroup.LetsTouchesPass));
        Hud.SetVisible(true);
        Wait(1);
        Assert.Equal((1, false), (Hud.contentGroup.Alpha, Hud.contentGroup.LetsTouchesPass));
    }

    /// <summary>The hero's bars must not come back either before the scene has ended.</summary>
    [Fact]
    public void A_boss_met_while_the_last_ones_bar_still_leaves_has_his_own()
    {
        Hud.ShowBossBar(6);
        Wait(3);
        Hud.HideBossBar();
        Hud.HideInterface();
        Wait(0.1);
        Hud.ShowBossBar(4);
        Wait(3);
        Assert.True(Hud.bossHealthBar.bar.IsActiveItself);
        Assert.Equal(96, Hud.topContentRect.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_controls_hint_leads_to_the_controls_and_straight_back_unless_the_hero_has_fallen(bool isDead)
    {
        GameManager.Instance.player.dead = isDead;
        Hud.ControlsHint.ShowChangeControlsBalloon();
        Wait(2.5);
        Hud.ControlsHint.Find<Button>()!.Click();
        Wait(1);
        Assert.Equal(!isDead, ScreenControls.Instance.IsShown);
        Assert.False(Hud.ControlsHint.IsActiveItself);

        ScreenControls.Instance.Back();
        Wait(1);
        Assert.Equal(Hud, ScreenManager.Instance.currentScreen);
    }

    /// <summary>
    /// The player's thumb comes down on the hint. It disappears, the hero takes his step, and the hint returns when he
    /// stands still again.
    /// </summary>
    [Fact]
    public void The_controls_hint_makes_way_for_a_thumb_and_comes_again_until_it_has_been_read()
    {
        using var campaign = new TestCampaign();
        campaign.Game.Outside.Screen.Resize(432, 900);
        campaign.GoOnTo("forest-01");
        foreach (var comesAgain in (bool[])[true, false])
        {
            campaign.WaitUntil(() => Hud.ControlsHint.IsActiveItself);
            campaign.Wait(comesAgain ? 1 : 3);
            var cell = campaign.Hero.currentPosIndex;
            campaign.Game.Input.PostTouch(1, new(216, 700), TouchPhase.Began);
            campaign.Wait(0.05);
            campaign.Game.Input.PostTouch(1, new(276, 700), TouchPhase.Held);
            campaign.Wait(0.05);
            campaign.Game.Input.PostTouch(1, new(276, 700), TouchPhase.Ended);
            campaign.Wait(0.5);
            Assert.Equal(cell + new Vector2Int(1, 0), campaign.Hero.currentPosIndex);
            Assert.False(Hud.ControlsHint.IsActiveItself);
        }
        campaign.Wait(4);
        Assert.Equal((false, true), (Hud.ControlsHint.IsActiveItself, campaign.Save.KnowsControls));
    }

    /// <summary>The hint has just told the player to press it.</summary>
    [Fact]
    public void Escape_opens_the_options_also_while_the_hint_is_still_read()
    {
        Hud.ControlsHint.ShowChangeControlsBalloon();
        Wait(2.5);
        game.Input.PostKey(Key.Escape, isDown: true);
        game.Input.PostKey(Key.Escape, isDown: false);
        Wait(1);
        Assert.True(ScreenOptions.Instance.IsShown);
        Assert.False(Hud.ControlsHint.IsActiveItself);
    }
}
