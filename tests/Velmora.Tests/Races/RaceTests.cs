using System.Numerics;
using Velmora.Bosses;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Time;
using Velmora.Friends;
using Velmora.Online;
using Velmora.Races;
using Velmora.Services;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Races;

/// <summary>Plays races from the hare to the prize, with keys and the real server.</summary>
public sealed class RaceTests : IDisposable
{
    readonly TestRace race = new();

    public void Dispose() => race.Dispose();

    static Player Hero => GameManager.Instance.player;
    static LocationManager Places => LocationManager.Instance;
    static TimeAttackManager Race => TimeAttackManager.Instance;

    void Step() => race.Game.Step();

    void Press(Key key)
    {
        race.Game.Input.PostKey(key, isDown: true);
        race.Wait(0.1);
        race.Game.Input.PostKey(key, isDown: false);
    }

    /// <summary>Kills the hero. Hits cost no hearts in a race, so he has to be without any before.</summary>
    static void Fall()
    {
        Hero.HP = 0;
        Hero.ReceiveAttack(Vector2.Zero, "Blue Slime");
        Assert.True(Hero.dead);
    }

    [Fact]
    public void People_jump_where_he_passes_and_all_of_them_when_a_stage_is_won()
    {
        race.MeetHare();
        race.Start();
        var people = Places.currentLocation!.Object.FindAllBelow<Onlooker>();
        Press(Key.Right);
        Assert.InRange(WhoJumps(), 1, people.Count / 2);
        Places.currentStage!.Reward(dontReceivePuzzleXp: true);
        Assert.Equal(people.Count, WhoJumps());

        int WhoJumps()
        {
            var jumping = new HashSet<Onlooker>();
            for (var steps = 0; steps < GameTime.StepsPerSecond / 2; steps++)
            {
                Step();
                jumping.UnionWith(people.Where(one => one.Object.LocalPosition.Y > 0));
            }
            return jumping.Count;
        }
    }

    /// <summary>The hero loses no heart in a race, so he could just run through the thorns.</summary>
    [Fact]
    public void Thorns_that_are_out_throw_a_runner_back()
    {
        race.MeetHare();
        race.Start();
        var cell = Hero.currentPosIndex;
        FloorSpikeBossForest.Grow("FT-Thorn", Places.currentStage!, cell + Direction.Right);
        var thorn = Places.currentLocation!.Object.FindBelow<FloorSpikeBossForest>()!;
        race.WaitUntil(() => thorn.dealingDamage);
        Press(Key.Right);
        race.Wait(0.4);
        Assert.Equal((cell, Hero.MaxHP), (Hero.currentPosIndex, Hero.HP));
    }

    [Fact]
    public void The_first_step_starts_the_clock_and_nothing_stops_it()
    {
        race.MeetHare();
        race.Start();
        race.Wait(3);
        Assert.Equal((false, TimeSpan.Zero), (Race.playing, Race.currentTime));
        Assert.All(Places.currentStage!.enemies, enemy => Assert.False(enemy.dead));

        Press(Key.Right);
        Assert.True(Race.playing);
        foreach (var key in (Key[])[Key.PadStart, Key.Escape, Key.PadNorth])
            Press(key);
        Press(Key.Tab);
        Press(Key.Tab);
        race.Wait(1);
        Assert.True(Race.currentTime > TimeSpan.FromSeconds(1.5));
        Assert.IsType<ScreenTimeAttack>(race.Screens.currentScreen);
        Assert.Equal((true, false), (Hero.MoveHolds.AreFree, Race.Game.Time.IsPaused));
    }

    [Fact]
    public void He_tells_his_name_once_looks_at_a_rivals_card_and_runs_again()
    {
        race.Save.UsernameAlreadySet = false;
        race.Server.Clock.Set(TestRace.Monday.AddDays(6));
        race.MeetHare();
        ScreenEnterTimeAttack.Instance.ButtonPlayTimeAttack();
        race.WaitUntil(() => race.Screens.IsScreenOpen<ScreenCreateUsername>() && !race.Screens.Animating);
        var name = ScreenCreateUsername.Instance.contentScreen;
        name.Find<TextEntry>()!.Text = "Mika";
        name.Find<MainButton>()!.Click();
        race.WaitUntil(() => race.Save.UsernameAlreadySet && !race.Screens.Animating);
        ScreenPopup.Instance.ButtonOk();
        race.WaitUntil(() => Places.currentLocation is TimeAttackStage && !Places.IsOnTheWay);
        Assert.Equal(("Mika", true), (race.Save.Username, race.Save.UsernameAlreadySet));

        race.Run(8);
        race.WaitUntil(() => Race.rankingLeague.Count > 1 && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        race.Wait(1);
        var list = ScreenRankingTimeAttack.Instance.contentScreen.Find<LongList>()!.Scroll.Content;
        list.Children.OfType<TimeAttackRankingItem>().First(row => row.IsEnabled).Click();
        race.WaitUntil(() => race.Screens.IsScreenOpen<ScreenUserProfile>() && !race.Screens.Animating);
        race.Screens.PressCancel();
        race.Wait(0.5);

        race.Screens.PressConfirm();
        race.Wait(2);
        Assert.Same(ScreenTimeAttack.Instance, race.Screens.currentScreen);
        Assert.False(race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        Assert.False(ScreenTimeAttack.Instance.imageBlackMask.IsActiveItself);
    }

    [Fact]
    public void The_clock_waits_until_the_first_stage_is_seen()
    {
        race.MeetHare();
        Game.Current.Input.PostKey(Key.Right, isDown: true);
        ScreenEnterTimeAttack.Instance.ButtonPlayTimeAttack();
        race.WaitUntil(() => Race.playing);
        Assert.True(ScreenFade.Instance.ShowsAll);
    }

    [Fact]
    public void Whoever_begins_anew_can_run_after_a_moment()
    {
        race.MeetHare();
        race.Start();
        Press(Key.Right);
        Press(Key.Tab);
        Press(Key.Enter);
        ScreenIngame.Instance.ButtonRestart();
        race.Wait(0.75);
        // The keys steer the hero, not the frame.
        Assert.Null(Game.Current.Canvas.Focus.Current);
        Assert.False(Places.IsOnTheWay);
        var stage = Places.currentStage;
        race.Wait(2);
        Assert.Same(stage, Places.currentStage);

        Press(Key.Right);
        Places.EndStage(false);
        race.Wait(0.5);
        ScreenIngame.Instance.ButtonRestart();
        race.Wait(3.5);
        Assert.Equal((0, TimeSpan.Zero), (Race.currentStageId, Race.currentTime));

        Press(Key.Right);
        Fall();
        race.Wait(1.6);
        Assert.Equal((false, false, TimeSpan.Zero), (Hero.dead, Places.IsOnTheWay, Race.currentTime));

        Press(Key.Right);
        Fall();
        ScreenTimeAttack.Instance.ButtonGiveUp();
        race.WaitUntil(() => Places.currentLocation is Town);
        Assert.False(race.Screens.IsScreenOpen<ScreenTimeAttack>());
    }

    /// <summary>
    /// The first Tab leads to the button for a new try. In the town the arrow keys steer the hero again.
    /// </summary>
    [Fact]
    public void Only_the_second_Tab_leads_to_giving_up()
    {
        race.MeetHare();
        race.Start();
        race.Wait(0.5);
        Press(Key.Right);
        Press(Key.Tab);
        Assert.Same(ScreenIngame.Instance.Top.buttonRestart, Game.Current.Canvas.Focus.Current);
        Press(Key.Tab);
        Press(Key.Enter);
        race.WaitUntil(() => Places.currentLocation is Town);
        Step();
        Assert.Null(Game.Current.Canvas.Focus.Current);
    }

    /// <summary>
    /// Elsewhere this key opens the options. A runner who has pressed it by mistake runs on with his next key.
    /// </summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.PadEast)]
    public void Back_shows_the_way_out_of_a_race_and_takes_it_when_pressed_again(Key back)
    {
        race.MeetHare();
        race.Start();
        race.Wait(0.5);
        Press(Key.Right);
        race.Wait(0.5);
        Press(back);
        Assert.Equal("GiveUp", Game.Current.Canvas.Focus.Current?.Name);
        var cell = Hero.currentPosIndex;
        Press(Key.Left);
        race.Wait(0.5);
        Assert.Equal((null, cell + Direction.Left), (Game.Current.Canvas.Focus.Current, Hero.currentPosIndex));

        Press(back);
        race.Wait(0.5);
        Press(back);
        race.WaitUntil(() => Places.currentLocation is Town);
    }

    /// <summary>
    /// Seconds after the panel with the runner's time has opened. A moment later the ranking slides in beside it.
    /// </summary>
    [Theory]
    [InlineData(0.1, false)]
    [InlineData(0.5, true)]
    [InlineData(0.7, true)]
    public void The_way_home_is_heard_while_the_ranking_slides_in_but_no_press_that_was_for_the_race(
        double seconds,
        bool isHeard
    )
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 4);
        var way = ScreenTimeAttack.Instance.contentScreen.Find<TownButton>()!;
        race.WaitUntil(() => way.IsActive);
        race.Wait(seconds);
        Assert.True(race.Screens.Animating);
        var canvas = race.Game.Canvas;
        race.Game.Tap(canvas.ToWorld(way.ToScene(way.Corner + way.Size / 2)));
        race.Wait(3);
        Assert.Equal(isHeard, Places.currentLocation is Town);
    }

    /// <summary>A stage that is won almost before it has begun doesn't count as a run.</summary>
    [Fact]
    public void A_whirl_leads_on_while_the_clock_stands()
    {
        race.MeetHare();
        race.Start();
        Press(Key.Right);
        Places.EndStage(false);
        var time = Race.currentTime;
        race.Wait(2.4);
        Assert.Equal((1, time + TimeSpan.FromSeconds(30)), (Race.currentStageId, Race.currentTime));
        race.Wait(0.1);
        Assert.True(Race.updateTime && Hero.canMove);
    }

    [Fact]
    public void A_record_is_worth_sharing_once()
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 0);
        race.WaitUntil(() => race.Screens.IsScreenOpen<ScreenRankingTimeAttack>() && !race.Screens.Animating);
        var key = ScreenTimeAttack.Instance.contentScreen.Find<ShareKey>()!;
        Assert.True(key.Pays);
        key.Click();
        Assert.False(key.Pays);
    }

    /// <summary>The game stays open from one week to the next.</summary>
    [Fact]
    public void Last_weeks_time_is_no_best_time_any_more()
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 4);
        race.WaitUntil(() => !Race.pendingSaveScore && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        race.WaitUntil(() => !race.Screens.Animating);
        ScreenTimeAttack.Instance.ButtonBackToTown();
        race.Wait(5);
        Assert.NotEqual(TimeSpan.Zero, Race.bestTime);
        race.Server.Clock.Set(TestRace.Monday.AddDays(8));
        race.MeetHare();
        Assert.Equal(TimeSpan.Zero, Race.bestTime);
    }

    /// <summary>The player has left the panel open over the end of the week.</summary>
    [Fact]
    public void Nobody_starts_in_a_race_that_has_ended()
    {
        race.MeetHare();
        ((SetClock)race.Game.Outside.Clock).Now += TimeSpan.FromDays(8);
        ScreenEnterTimeAttack.Instance.ButtonPlayTimeAttack();
        race.Wait(1);
        Assert.IsType<ScreenPopup>(race.Screens.currentScreen);
        Assert.False(
            LocationManager.Instance.currentLocation is TimeAttackStage || LocationManager.Instance.IsOnTheWay
        );
    }

    /// <summary>
    /// Only a better time is a record. Without a line the game itself puts the runner into his new place, and everybody
    /// else below him.
    /// </summary>
    [Fact]
    public void The_same_time_again_is_no_record_and_a_better_one_moves_all_others_down()
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 8);
        race.WaitUntil(() => !Race.pendingSaveScore && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        race.IsCutOff = true;
        var slow = (int)Race.bestTime.TotalMilliseconds;
        Race.SetRankingLeague([Row(1000, slow - 2), Row(2000, slow - 1), Row(AccountManager.Instance.UserId, slow)]);
        RunAgain(slowness: 8);
        Assert.Equal((false, 3), (Race.isNewRecord, Race.playerPositionInLeague.position));
        RunAgain(slowness: 0);
        Assert.Equal((true, 1), (Race.isNewRecord, Race.playerPositionInLeague.position));
        Assert.Equal(
            [(1000, 2), (2000, 3)],
            Race.rankingLeague.Skip(1).Select(static row => (row.userId, row.position))
        );

        static RankingRow Row(int number, int milliseconds) => new() { number = number, milliseconds = milliseconds };

        void RunAgain(int slowness)
        {
            race.Wait(3);
            ScreenTimeAttack.Instance.ButtonRestart();
            race.WaitUntil(() => !LocationManager.Instance.IsOnTheWay && !Race.playing);
            race.Wait(1);
            race.Run(slowness);
        }
    }

    [Fact]
    public void A_best_time_waits_for_the_server_and_a_prize_is_paid_once()
    {
        race.MeetHare();
        race.Start();
        race.IsCutOff = true;
        var time = race.Run(slowness: 4);
        Assert.Equal((time, true), (Race.currentTime, Race.isNewRecord));
        race.WaitUntil(() => race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        Assert.True(Race.pendingSaveScore);

        // The player closes the game. When he plays again, his time is sent by itself.
        race.IsCutOff = false;
        race.Restart();
        race.MeetHare();
        race.WaitUntil(() => !Race.pendingSaveScore);
        Assert.Equal(time, Race.playerPositionInLeague.time);

        // The server's answer to the claim gets lost.
        race.Server.Clock.Set(TestRace.Monday.AddDays(8));
        race.Restart();
        race.MeetHare();
        var (coins, prize) = (race.Save.Coins, Race.Prize!);
        Assert.Equal((1, 300), (Race.timeAttackResult!.Position, prize.qtyCoins));
        race.LosesAnswers = true;
        ScreenEnterTimeAttack.Instance.ButtonGetReward();
        race.Wait(1);
        race.Restart();
        race.LosesAnswers = false;
        race.WaitUntil(() => race.Save.Coins > coins);
        race.MeetHare();
        Assert.Null(Race.timeAttackResult);
        Assert.Equal((coins + 300, "5,7,1|", 2), (race.Save.Coins, race.Save.HouseInventory, Race.CurrentLeague));
        race.Restart();
        race.Wait(6);
        Assert.Equal(coins + 300, race.Save.Coins);
    }

    [Fact]
    public void Of_two_races_run_without_a_line_the_faster_waits_for_the_server()
    {
        race.MeetHare();
        race.Start();
        race.IsCutOff = true;
        race.Run(slowness: 8);
        race.WaitUntil(() => Waiting().Any() && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        race.Wait(2);
        ScreenTimeAttack.Instance.ButtonRestart();
        race.WaitUntil(() => !LocationManager.Instance.IsOnTheWay && !Race.playing);
        race.Wait(1);
        var fast = race.Run(slowness: 0);
        race.Wait(3);
        Assert.Equal((int)fast.TotalMilliseconds, Assert.Single(Waiting()).score);

        static IEnumerable<SaveTimeAttackScore> Waiting() => Promises.Instance.Open<SaveTimeAttackScore>();
    }

    [Fact]
    public void A_faster_time_of_last_week_keeps_no_new_one_from_the_server()
    {
        race.LostPath = nameof(SaveTimeAttackScore);
        race.MeetHare();
        race.Start();
        var fast = race.Run(slowness: 0);
        race.Server.Clock.Set(TestRace.Monday.AddDays(8));
        race.Restart();
        race.MeetHare();
        race.Start();
        var slow = race.Run(slowness: 8);
        race.Wait(1);
        Assert.Equal(
            [(int)fast.TotalMilliseconds, (int)slow.TotalMilliseconds],
            Promises.Instance.Open<SaveTimeAttackScore>().Select(time => time.score)
        );
    }

    [Fact]
    public void Last_weeks_time_that_comes_too_late_ends_no_other_race()
    {
        race.MeetHare();
        race.Start();
        race.LostPath = nameof(SaveTimeAttackScore);
        race.Run(slowness: 4);
        race.Server.Clock.Set(TestRace.Monday.AddDays(8));
        race.Restart();
        race.MeetHare();
        race.Start();
        Assert.True(Race.pendingSaveScore);

        race.LostPath = null;
        race.WaitUntil(() => !Race.pendingSaveScore);
        Assert.IsType<ScreenTimeAttack>(race.Screens.currentScreen);
        ScreenTimeAttack.Instance.ButtonGiveUp();
        Hears("RaceCameTooLate");
    }

    /// <summary>The server can't judge runs of an older game, or runs that don't reach the finish.</summary>
    [Theory]
    [InlineData("RaceNeedsUpdate")]
    [InlineData("RaceUnproven")]
    public void Whoever_isnt_ranked_hears_why(string why)
    {
        race.MeetHare();
        race.Start();
        race.IsCutOff = true;
        race.Run(slowness: 4);
        race.WaitUntil(() => Race.IsCutOff);
        var run = Promises.Instance.Open<SaveTimeAttackScore>().Single();
        var parts = run.run.Split(';');
        if (why == "RaceNeedsUpdate")
            parts[1] = "12345";
        else
            parts[^1] = "";
        run.run = string.Join(';', parts);
        race.IsCutOff = false;
        race.WaitUntil(() => !Race.pendingSaveScore);
        ScreenTimeAttack.Instance.ButtonBackToTown();
        Hears(why);
    }

    void Hears(string text)
    {
        race.WaitUntil(static () => ScreenPopup.Instance.isOpen);
        Assert.Equal(race.Game.Texts[text], ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text);
    }

    /// <summary>
    /// A new player gets his number first, and earlier requests are sent. Between two answers he must not be able to
    /// walk away.
    /// </summary>
    [Fact]
    public void Whoever_asks_for_the_race_waits_there_until_he_is_answered()
    {
        race.Game.Outside.Web.SecondsToAnswer = () => 0.5f;
        Promises.Instance.Make(new GetPromocode { promocode = "BISCUIT" });
        Race.GetTimeAttackInfo();
        race.WaitUntil(() =>
        {
            Assert.False(InputManager.Instance.detectionEnabled);
            return race.Screens.IsScreenOpen<ScreenEnterTimeAttack>();
        });
    }

    [Fact]
    public void A_trophy_that_he_has_is_marked_and_no_news()
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 3);
        race.WaitUntil(() => !Race.pendingSaveScore && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        race.Save.HouseInventory = "5,7,1|";
        race.Server.Clock.Set(TestRace.Monday.AddDays(8));
        race.Restart();
        race.MeetHare();
        var panel = ScreenEnterTimeAttack.Instance;
        var mark = race.Game.Pictures["panels/owned"];
        Assert.Contains(panel.contentScreen.FindAll<Image>(), image => image.Picture == mark);
        panel.ButtonGetReward();
        race.WaitUntil(() =>
            ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text.Contains("300") && !race.Screens.Animating
        );
        ScreenPopup.Instance.ButtonOk();
        race.Wait(3);
        Assert.Equal("5,7,1|", race.Save.HouseInventory);
        Assert.False(race.Screens.IsScreenOpen<ScreenItemEarned>());
    }

    /// <summary>The player's time waits for the server, and is sent again every ten seconds.</summary>
    [Fact]
    public void A_time_that_cant_be_sent_covers_only_the_list_in_which_it_is_missing()
    {
        race.LostPath = nameof(SaveTimeAttackScore);
        race.MeetHare();
        race.Start();
        race.Run(slowness: 0);
        race.WaitUntil(() => Race.IsCutOff && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        race.WaitUntil(() => !race.Screens.Animating);
        var ranking = ScreenRankingTimeAttack.Instance.contentScreen;
        var tryAgain = ranking.Find<Button>("TryAgain")!;
        Assert.True(tryAgain.IsActive);
        ranking.Find<Tabs>()!.Chosen = 1;
        var later = race.Game.Time.Real.Now + 12;
        race.WaitUntil(() => race.Game.Time.Real.Now > later);
        Assert.False(tryAgain.IsActive);
        ranking.Find<Tabs>()!.Chosen = 0;
        Assert.True(tryAgain.IsActive);
    }

    /// <summary>The player signs in while he looks at the ranking.</summary>
    [Fact]
    public void The_ranking_of_friends_follows_the_friends_network()
    {
        TryOutNetwork.Open(race.Server);
        race.MeetHare();
        race.WaitUntil(() => !race.Game.Outside.Web.IsWaiting);
        var ranking = ScreenRankingTimeAttack.Instance.contentScreen;
        ranking.Find<Tabs>()!.Chosen = 2;
        var key = ranking.Find<ListRow>()!;
        Assert.True(key.IsActive && Sees("NoFriendsYet"));
        FacebookManager.Instance.Login();
        // None of the player's friends has run yet.
        race.WaitUntil(() => Sees("NoTimesYet"));
        Assert.False(key.IsActive);

        bool Sees(string text) =>
            ranking.FindAll<Label>().Any(label => label.IsActive && label.Text == race.Game.Texts[text]);
    }

    /// <summary>
    /// The server doesn't answer the player who takes his prize, and weeks later, when he reads that he has been away
    /// and has fallen a league.
    /// </summary>
    [Fact]
    public void Whoever_isnt_answered_goes_on_and_gets_his_prize_later()
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 0);
        race.WaitUntil(() => !Race.pendingSaveScore && race.Screens.IsScreenOpen<ScreenRankingTimeAttack>());
        var coins = race.Save.Coins;
        foreach (var day in (int[])[8, 29])
        {
            race.Server.Clock.Set(TestRace.Monday.AddDays(day));
            race.Restart();
            race.MeetHare();
            var screen = ScreenEnterTimeAttack.Instance;
            Assert.Equal((true, day == 8), (Race.timeAttackResult is not null, Race.Prize is not null));
            race.IsCutOff = true;
            race.WaitUntil(() =>
            {
                if (race.Screens.Animating)
                    return false;
                // The ranking comes up beside the start of the next race.
                if (race.Screens.IsScreenOpen<ScreenRankingTimeAttack>())
                    return true;
                race.Screens.PressConfirm();
                return false;
            });
            race.IsCutOff = false;
            race.WaitUntil(static () => !Promises.Instance.Open<GetTimeAttackReward>().Any());
            screen.ButtonBack();
            race.WaitUntil(() => race.Save.Coins == coins + 300 && !race.Screens.IsScreenOpen<ScreenEnterTimeAttack>());
        }
    }

    /// <summary>The button stays there for three seconds after the race has ended.</summary>
    [Fact]
    public void Whoever_begins_anew_before_he_hears_how_he_was_stands_free_at_the_start()
    {
        race.MeetHare();
        race.Start();
        race.Run(slowness: 3);
        race.Wait(2.9);
        ScreenTimeAttack.Instance.ButtonRestart();
        race.Wait(4);
        Assert.Equal([ScreenIngame.Instance, ScreenTimeAttack.Instance], race.Screens.OpenScreens);
        Assert.True(InputManager.Instance.detectionEnabled);
    }
}
