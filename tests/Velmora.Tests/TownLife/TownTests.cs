using System.Numerics;
using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Interface;
using Velmora.Engine.Sprites;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.TownLife;

/// <summary>Tests how a player who knows the town comes and goes.</summary>
public sealed class TownTests : InTown
{
    static readonly Vector2 Pull = new(0, 120);

    [Fact]
    public void Whoever_runs_into_the_cave_before_its_time_hears_why()
    {
        using var game = ComeHome(world: 0);
        var cave = game
            .Places.town.Object.FindAllBelow<StreetThing>()
            .Find(it => it.Object.Name.StartsWith("B-DungeonGate"))!;
        game.StandOn(cave.currentPosIndex + Direction.Down);
        game.Press(Direction.Up);
        game.WaitUntil(() => Screen is ScreenDialogue);
        game.Release(Direction.Up);
    }

    /// <summary>
    /// The lock is visible from afar, at the portal and on the map of places. A player who tries to enter is told why
    /// it is closed, and stays where he is.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void What_is_closed_wears_its_lock_wherever_it_is_shown(int world, bool isClosed)
    {
        using var game = ComeHome(world);
        var cave = game
            .Places.town.Object.FindAllBelow<StreetThing>()
            .Find(static it => it.Object.Name.StartsWith("B-DungeonGate"))!;
        Assert.Equal(isClosed, cave.Object.FindBelow<Closure>()!.IsClosed);
        foreach (var screen in (ScreenBaseModel[])[ScreenWorldSelection.Instance, ScreenWarp.Instance])
        {
            ScreenManager.Instance.ShowUpon(screen);
            game.Wait(1);
            var key = screen
                .contentScreen.FindAll<Pressable>()
                .First(static key => key.FindAll<Label>().Any(static label => label.Text == "Dungeon"));
            Assert.Equal(isClosed, key.FindAll<Image>().Any(image => image.IsActive && IsLock(image)));
            if (!isClosed)
                continue;
            key.Click();
            game.Wait(0.5);
            Assert.Equal((true, false), (Screen is ScreenDialogue, game.Places.IsOnTheWay));
            game.EndTalk();
        }

        bool IsLock(Image image) => image.Picture == game.Game.Pictures["icons/lock"];
    }

    /// <summary>The town stays as the player left it, except for what he has unlocked meanwhile.</summary>
    [Fact]
    public void What_he_has_opened_on_his_way_is_open_when_he_comes_home()
    {
        using var game = ComeHome(world: 0);
        var cave = game
            .Places.town.Object.FindAllBelow<StreetThing>()
            .Find(static it => it.Object.Name.StartsWith("B-DungeonGate"))!;
        Assert.True(cave.Object.FindBelow<Closure>()!.IsClosed);
        Enter(game, BuildingEntrance.Type.Clothes);
        SaveManager.Instance.SaveCurrentWorld(1);
        GoHome(game);
        Assert.False(cave.Object.FindBelow<Closure>()!.IsClosed);
    }

    // ---- Arrivals

    /// <summary>Several surprises are waiting for the player at once.</summary>
    [Fact]
    public void Each_arrival_brings_only_one_surprise()
    {
        foreach (var news in (string[])["ComingFromTreasureRoom", "FocusOnDungeon", "FocusOnWorkshopAndTimeAttack"])
            stored.Set(news, 1);
        stored.Set("BootCount", 3);
        using var game = ComeHome(world: 1);
        game.Save.AlreadyRateGame = false;
        game.Save.LocalTimeGotDailyReward = "";
        var seen = new List<string>();
        for (var visit = 0; visit < 4; visit++)
        {
            game.WaitUntil(() => !CameraController.Instance.follow || Surprises().Any());
            seen.Add(CameraController.Instance.follow ? string.Join('+', Surprises()) : "scene");
            game.Wait(0.5);
            game.WaitUntil(() => CameraController.Instance.follow);
            if (ScreenManager.Instance.currentScreen is ScreenDailyReward calendar)
                calendar.ButtonClaim();
            foreach (var screen in ScreenManager.Instance.OpenScreens.Reverse().SkipLast(1).ToList())
                ScreenManager.Instance.Hide(screen);
            game.Wait(0.5);
            GoHome(game);
        }
        Assert.Equal(["ScreenWorldSelection", "scene", "ScreenDailyReward", "ScreenRateGame"], seen);

        static IEnumerable<string> Surprises() =>
            ScreenManager.Instance.OpenScreens.Skip(1).Select(screen => screen.GetType().Name);
    }

    [Fact]
    public void News_come_once_and_not_before_the_second_start()
    {
        Assert.Equal([false, true, false], new[] { 1, 2, 3 }.Select(HasNews));

        bool HasNews(int start)
        {
            stored.Set("BootCount", start);
            using var game = ComeHome(world: 1);
            game.Wait(6);
            return Screen is ScreenNews;
        }
    }

    /// <summary>
    /// The calendar opens a moment after the hero's arrival. The player has opened it himself by then.
    /// </summary>
    [Fact]
    public void Nobody_is_offered_the_gift_that_he_has_just_taken()
    {
        using var game = ComeHome();
        game.Save.LocalTimeGotDailyReward = "";
        GoHome(game);
        DailyRewardManager.Instance.Take(doubleReward: false);
        game.Wait(6);
        Assert.IsType<ScreenIngame>(Screen);
    }

    [Fact]
    public void Whoever_closes_the_calendar_isnt_asked_again_for_each_glance_at_another_window()
    {
        using var game = ComeHome();
        game.Save.LocalTimeGotDailyReward = "";
        Glance(game);
        Glance(game);
        game.WaitUntil(() => Screen is ScreenDailyReward);
        game.Wait(1);
        ScreenDailyReward.Instance.ButtonClose();
        game.Wait(1);
        game.Press(Direction.Down);
        game.Wait(0.5);
        game.Release(Direction.Down);
        game.Wait(6);
        Assert.IsType<ScreenIngame>(Screen);
    }

    /// <summary>The hero runs into the present from below, and once more from its left side before it opens.</summary>
    [Fact]
    public void A_present_that_was_closed_doesnt_open_again()
    {
        using var game = ComeHome(world: 1);
        game.Game.ServerClock.Set(new DateTime(2026, 12, 25));
        SpecialEventsManager.Instance.FetchCurrentEvent();
        GoHome(game);
        GameManager.Instance.MovePlayerTo(new(13, 15), Direction.Up);
        game.Wait(1);
        foreach (var way in (Direction[])[Direction.Up, Direction.Left, Direction.Up, Direction.Right])
        {
            game.Press(way);
            game.Wait(0.1);
            game.Release(way);
            game.Wait(0.15);
        }
        Assert.Equal(new(12, 14), game.Hero.currentPosIndex);
        game.WaitUntil(() => Screen is ScreenTimedChest && !ScreenManager.Instance.Animating);
        ScreenTimedChest.Instance.ButtonClose();
        game.Wait(4);
        Assert.IsType<ScreenIngame>(Screen);
    }

    [Fact]
    public void A_glance_at_another_window_keeps_no_news_from_the_player()
    {
        using var game = ComeHome();
        DailyRewardManager.Instance.Take(doubleReward: false);
        Glance(game);
        game.Wait(6);
        game.Save.PendingCoinsToReceive = 10;
        game.Wait(4);
        Assert.IsType<ScreenPopup>(Screen);
    }

    static void Glance(TestCampaign game)
    {
        game.Game.Outside.Screen.SetFocus(false);
        game.Wait(0.1);
        game.Game.Outside.Screen.SetFocus(true);
    }

    [Fact]
    public void A_mark_over_somebodys_head_is_gone_for_good_once_he_has_been_there()
    {
        string[] marks = ["ShowExclamationDungeon", "ShowExclamationWorkshop", "ShowExclamationTimeAttack"];
        foreach (var mark in marks)
            stored.Set(mark, 1);
        using (var game = ComeHome(world: 1))
            foreach (var keeper in Keepers(game))
            {
                Assert.True(keeper.exclamationMark.IsActive);
                keeper.Interact();
                game.Wait(1);
                ScreenManager.Instance.LetPlayerGo();
                game.Wait(1);
            }
        using var next = ComeHome(world: 1);
        Assert.All(Keepers(next), static keeper => Assert.False(keeper.exclamationMark.IsActive));

        static Gatekeeper[] Keepers(TestCampaign game) =>
            [game.Places.town.npcDungeon, game.Places.town.npcWorkshop, game.Places.town.npcTimeAttack];
    }

    [Fact]
    public void Small_talk_begins_again_when_all_is_said()
    {
        using var game = ComeHome();
        var said = new List<string>();
        for (var talk = 0; talk < 4; talk++)
        {
            game.Places.town.Object.FindBelow<NpcChameleon>()!.Interact();
            game.WaitUntil(() => Screen is ScreenDialogue);
            game.Wait(3);
            said.Add(string.Join(' ', ScreenDialogue.Instance.contentScreen.FindAll<Label>().Select(it => it.Text)));
            game.EndTalk();
            game.Wait(1);
        }
        Assert.Equal(said[..2], said[2..]);
        Assert.NotEqual(said[0], said[1]);
    }

    /// <summary>The first and the last day count whole.</summary>
    [Theory]
    [InlineData("10-14 23:59:59", "")]
    [InlineData("10-15 00:00:01", "Halloween")]
    [InlineData("11-04 23:59:59", "Halloween")]
    [InlineData("11-05 00:00:01", "")]
    [InlineData("12-08 00:00:01", "Christmas")]
    [InlineData("02-13 00:00:01", "Carnaval")]
    [InlineData("03-09 23:59:59", "Carnaval")]
    [InlineData("03-10 00:00:01", "")]
    public void Each_season_has_its_days(string moment, string season)
    {
        var clock = new SetClock { Now = DateTime.Parse($"2026-{moment}") };
        using var game = GameScene.Create(new Outside { Clock = clock });
        game.ServerClock.Set(clock.Now);
        SpecialEventsManager.Instance.FetchCurrentEvent();
        Assert.Equal(season, SaveManager.Instance.runningEvent);
    }

    [Fact]
    public void A_season_that_has_ended_meanwhile_is_over_when_he_comes_home()
    {
        using var game = ComeHome();
        game.Game.ServerClock.Set(new DateTime(2026, 11, 4));
        SpecialEventsManager.Instance.FetchCurrentEvent();
        GoHome(game);
        Assert.Equal("Halloween Town", game.Place);

        game.GoOn();
        game.Game.ServerClock.Set(new DateTime(2026, 11, 6));
        GoHome(game);
        Assert.Equal("Town", game.Place);
        var hare = game.Places.town.npcTimeAttack;
        game.Places.MoveToNpc(hare);
        Arrive(game);
        Assert.Equal(hare.currentPosIndex + Direction.Down, game.Hero.currentPosIndex);
    }

    [Fact]
    public void Christmas_doesnt_count_down_to_the_next_one()
    {
        var clock = new SetClock { Now = new DateTime(2026, 12, 31, 23, 59, 58) };
        using var game = GameScene.Create(new Outside { Clock = clock });
        game.ServerClock.Set(clock.Now);
        var seasons = SpecialEventsManager.Instance;
        seasons.FetchCurrentEvent();
        Assert.Equal("0:00:02", seasons.TimeRemaining());
        clock.Now += TimeSpan.FromSeconds(2);
        Assert.Equal("", seasons.TimeRemaining());
    }

    /// <summary>
    /// The hero was in another place. He now stands on another cell of the town, but hasn't taken a step.
    /// </summary>
    [Fact]
    public void Portal_and_neighbours_see_at_once_that_he_has_gone_away()
    {
        using var game = ComeHome();
        game.Wait(0.5);
        var portal = game.Places.town.townPortal!;
        Assert.True(portal.currentState);
        Enter(game, BuildingEntrance.Type.Clothes);
        game.Places.ExitBuilding();
        Arrive(game);
        Assert.Equal(
            (false, game.Places.town[BuildingEntrance.Type.Clothes].Outside),
            (portal.currentState, game.Hero.currentPosIndex)
        );
    }

    /// <summary>
    /// The held key would lead the hero behind the next house. Pressed again, it does lead him there, and the house
    /// becomes transparent.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_has_led_out_of_a_house_leads_no_further(bool byFinger)
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Clothes);
        game.Wait(0.5);
        var middle = game.Game.Canvas.ToPixels(default);
        Press();
        game.WaitUntil(() => game.Places.currentLocation is Town);
        game.Wait(3);
        var outside = game.Places.town[BuildingEntrance.Type.Clothes].Outside;
        Assert.Equal(outside, game.Hero.currentPosIndex);
        Release();
        game.Wait(0.1);
        Press();
        game.Wait(1);
        Release();
        game.Wait(0.5);
        Assert.Equal(outside + Direction.Down + Direction.Down, game.Hero.currentPosIndex);
        var arcade = game.Places.town[BuildingEntrance.Type.Minigames].Object.Child("Picture")!;
        Assert.Equal(0.4f, arcade.Get<Sprite>()!.Alpha);

        void Press()
        {
            if (!byFinger)
            {
                game.Press(Direction.Down);
                return;
            }
            game.Game.Input.PostTouch(1, middle, TouchPhase.Began);
            game.Wait(0.05);
            game.Game.Input.PostTouch(1, middle + Pull, TouchPhase.Held);
        }

        void Release()
        {
            if (byFinger)
                game.Game.Input.PostTouch(1, middle + Pull, TouchPhase.Ended);
            else
                game.Release(Direction.Down);
        }
    }

    [Fact]
    public void The_portal_that_he_is_sent_to_shines_until_he_is_there()
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Accessories);
        TutorialManager.Instance.focusOnTownPortal = true;
        game.Places.ExitBuilding();
        Arrive(game);
        game.Wait(8);
        var portal = game.Places.town.townPortal!;
        Assert.Equal((true, false), (portal.currentState, portal.playerIsNext));
        portal.Enter();
        game.Wait(1);
        Assert.False(portal.currentState);
    }

    /// <summary>The hero left through the portal, and comes back through it.</summary>
    [Fact]
    public void A_portal_that_has_stayed_awake_is_heard_again()
    {
        using var game = ComeHome();
        game.GoOn();
        game.Sounds.Clear();
        GoHome(game);
        game.Wait(0.5);
        Assert.Contains("misc_portal_activated_loop", game.Sounds);
    }

    [Theory]
    [InlineData("Town")]
    [InlineData("Home")]
    public void A_short_cut_out_of_a_dark_store_leaves_nothing_of_it(string goal)
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Accessories);
        Assert.True(game.Hero.pointLight.Object.IsActive);
        if (goal == "Home")
            game.Places.MoveToHouse();
        else
            game.Places.MoveToNpc(game.Places.town.npcWorkshop);
        Arrive(game);
        Assert.Equal(
            (Color.White, false, goal),
            (
                CameraController.Instance._camera.Ambient,
                game.Hero.pointLight.Object.IsActive,
                game.Places.currentLocation!.Sign
            )
        );
    }

    [Fact]
    public void Who_travels_to_the_portal_waits_there_for_the_worlds()
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Clothes);
        game.Press(Direction.Down);
        game.Places.MoveToPortal();
        game.WaitUntil(() => Screen is ScreenWorldSelection);
        Assert.Equal(game.Places.town.townPortal!.currentPosIndex, game.Hero.currentPosIndex);
    }

    /// <summary>
    /// Neither the key that is still held nor another step may choose a world, because they once led to the way out.
    /// </summary>
    [Fact]
    public void Who_walks_on_in_the_arch_or_taps_it_chooses_a_world()
    {
        using var game = ComeHome();
        game.Press(Direction.Up);
        game.WaitUntil(() => Screen is ScreenWorldSelection);
        game.Wait(0.5);
        var offered = game.Game.Canvas.Focus.Current;
        game.Game.Input.PostRepeat(Key.Up);
        game.Wait(0.1);
        Assert.NotNull(offered);
        Assert.Same(offered, game.Game.Canvas.Focus.Current);

        game.Release(Direction.Up);
        game.Wait(0.05);
        game.Press(Direction.Up);
        game.Wait(0.5);
        Assert.Same(offered, game.Game.Canvas.Focus.Current);

        game.Release(Direction.Up);
        ScreenManager.Instance.PressCancel();
        game.Wait(1);
        Tap(game, game.Hero.Object.Position + Vector2.UnitY);
        game.WaitUntil(() => Screen is ScreenWorldSelection);
    }

    [Fact]
    public void Who_turns_towards_a_door_in_mid_step_goes_in()
    {
        using var game = ComeHome();
        var house = game.Places.town[BuildingEntrance.Type.Clothes];
        game.StandOn(house.Outside + Direction.Left);
        game.Press(Direction.Right);
        game.Wait(0.13);
        game.Release(Direction.Right);
        game.Press(Direction.Up);
        game.WaitUntil(() => game.Places.currentLocation is Store);
    }

    /// <summary>The hero stands one cell beside the door, behind a stall's corner, and the key stays down.</summary>
    [Fact]
    public void Whoever_walks_on_against_a_corner_goes_round_it()
    {
        using var game = ComeHome();
        var house = game.Places.town[BuildingEntrance.Type.Clothes];
        game.StandOn(house.Outside + Direction.Right + Direction.Down);
        game.Press(Direction.Up);
        game.WaitUntil(() => game.Places.currentLocation is Store, atMost: 3);
        game.Release(Direction.Up);
        Arrive(game);
        game.Places.ExitBuilding();
        Arrive(game);

        // There is more room on the portal's other side, but nothing to enter.
        var portal = game.Places.town.Object.FindBelow<TownPortal>()!.currentPosIndex;
        game.StandOn(portal + Direction.Down + Direction.Right);
        game.Press(Direction.Up);
        game.WaitUntil(() => game.Hero.currentPosIndex.x == portal.x, atMost: 1);
        game.Release(Direction.Up);
        game.StandOn(portal + Direction.Down + Direction.Down);
        game.Wait(1);

        // The player releases the key before the neighbour answers, because he only wanted to talk to him.
        var neighbour = game.Places.town.Object.FindAllBelow<Passerby>().First(one => !one.MakesWay);
        var before = neighbour.currentPosIndex + Direction.Right;
        game.StandOn(before);
        game.Press(Direction.Left);
        game.Wait(0.1);
        game.Release(Direction.Left);
        game.Wait(1);
        Assert.Equal(before, game.Hero.currentPosIndex);
        game.Press(Direction.Left);
        game.WaitUntil(() => game.Hero.currentPosIndex.x < neighbour.currentPosIndex.x, atMost: 2);
    }

    /// <summary>The player picks up one coin, and closes the game before he finds the other one.</summary>
    [Fact]
    public void What_the_raccoon_knocks_out_of_him_stays_his()
    {
        using (var game = ComeHome())
        {
            game.Save.Coins = 5;
            game.Places.town.Object.FindBelow<NpcRaccoon>()!.Interact();
            game.Wait(1.5);
            Assert.Equal(3, game.Save.Coins);
            game.Places.town.collectiblesParent.FindBelow<ItemDropCoin>()!.Collect();
            game.Wait(3);
            Assert.Equal(4, game.Save.Coins);
        }
        using var next = ComeHome();
        Assert.Equal(5, next.Save.Coins);
    }

    // ---- Hasty hands

    [Fact]
    public void The_first_press_counts()
    {
        using var game = ComeHome();
        game.Places.SetOut(world: 0, stage: 3, hard: false);
        game.Places.SetOut(world: 0, stage: 7, hard: false);
        Arrive(game);
        Assert.Equal(3, game.Places.currentPlayingStageId);

        game.GoOn();
        ScreenManager.Instance.Open<ScreenMap>();
        game.Wait(0.5);
        ScreenMap.Instance.ConfirmBackToTown();
        ScreenMap.Instance.ConfirmBackToTown();
        Arrive(game);
        Assert.Equal(("Town", 4), (game.Place, game.Save.Energy));
    }

    [Fact]
    public void Two_bumps_open_one_shop_and_none_in_the_next_place()
    {
        using var game = ComeHome();
        Enter(game, BuildingEntrance.Type.Clothes);
        var store = (Store)game.Places.currentLocation!;
        Bump();
        game.Wait(1);
        Assert.Equal(2, ScreenManager.Instance.OpenScreens.Count);

        ScreenManager.Instance.Hide();
        game.Wait(1);
        Bump();
        game.Places.ExitBuilding();
        Arrive(game);
        game.Wait(1);
        Assert.Equal(("Town", 1), (game.Place, ScreenManager.Instance.OpenScreens.Count));

        void Bump()
        {
            var desk = store.Object.FindBelow<StoreDesk>()!;
            desk.Hit();
            desk.Hit();
            store.npc!.Interact();
        }
    }

    /// <summary>
    /// The hero walks by, turns to the beaver in the middle of a step, and the key stays down while they talk.
    /// </summary>
    [Fact]
    public void A_key_that_is_still_held_asks_nobody_a_second_time()
    {
        using var game = ComeHome();
        game.StandOn(game.Places.town.npcWorkshop.currentPosIndex + Direction.Down + Direction.Left);
        game.Press(Direction.Right);
        game.Wait(0.05);
        game.Release(Direction.Right);
        game.Wait(0.07);
        game.Press(Direction.Up);
        for (var talk = 0; talk < 2; talk++)
        {
            game.WaitUntil(() => Screen is ScreenDialogue);
            game.EndTalk();
            game.Wait(2);
            Assert.IsType<ScreenIngame>(Screen);
            game.Release(Direction.Up);
            game.Wait(0.1);
            game.Press(Direction.Up);
        }
    }

    [Fact]
    public void What_a_stage_taught_is_lost_to_whoever_gives_it_up()
    {
        using var game = ComeHome();
        game.GoOnTo("forest-08");
        LevelingSystem.Instance.AddXp(10, isHard: false);
        GoHome(game);
        Assert.Equal(0, LevelingSystem.Instance.accumulatedXp);
    }

    /// <summary>Players who had won the second stage and left by its open gate once had to win it again.</summary>
    [Fact]
    public void Whoever_leaves_between_two_rooms_hears_where_he_begins_again_unless_the_gate_is_open()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        var reached = game.Save.currentStageId;
        ScreenMap.Instance.ButtonBackToTown();
        game.Wait(0.5);
        var question = ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text;
        Assert.Equal(game.Game.Texts.Format("MessageBeginAgain", 1, "Forest"), question);
        ScreenPopup.Instance.ButtonNo();

        game.Places.EndStage(dontReceivePuzzleXp: true);
        game.Wait(0.5);
        ScreenMap.Instance.ButtonBackToTown();
        game.WaitUntil(() => game.Places is { currentLocation: Town, IsOnTheWay: false });
        Assert.Equal(reached + 2, game.Save.currentStageId);
    }

    [Fact]
    public void All_worlds_can_be_leafed_through_to_the_last_page()
    {
        using var game = ComeHome();
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(0.5);
        var (next, pages) = (ScreenWorldSelection.Instance.contentScreen.Find<SignButton>("Next")!, 1);
        for (; next.IsEnabled && pages < 20; pages++)
        {
            next.Click();
            game.Wait(0.6);
        }
        Assert.Equal(Worlds.All.Count + 1, pages);
    }

    /// <summary>
    /// The sign over the portal promises the next stage, and not the world that he has only visited again.
    /// </summary>
    [Fact]
    public void The_portal_opens_where_his_way_goes_on()
    {
        using var game = ComeHome(world: 2);
        game.Places.currentPlayingWorldId = 1;
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(0.5);
        Assert.Equal(
            game.Game.Texts["WorldName2"],
            ScreenWorldSelection.Instance.contentScreen.Find<Panel>()!.Ribbon!.Label.Text
        );
    }

    /// <summary>The player turns the pages with Enter, and presses it once too often.</summary>
    [Fact]
    public void Enter_leafs_to_the_last_world_and_starts_nothing()
    {
        using var game = ComeHome();
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(0.5);
        var screen = ScreenWorldSelection.Instance.contentScreen;
        game.Game.Canvas.Focus.Show(screen.Find<SignButton>("Next"));
        for (var press = 0; press < 6; press++)
        {
            game.Game.Input.PostKey(Key.Enter, isDown: true);
            game.Wait(0.1);
            game.Game.Input.PostKey(Key.Enter, isDown: false);
            game.Wait(0.5);
        }
        Assert.Equal(
            (Worlds.All.Count, true),
            (screen.Find<Pages>()!.CurrentPage, ScreenWorldSelection.Instance.IsShown)
        );

        ScreenWorldSelection.Instance.ButtonHardStages();
        game.Wait(0.5);
        Assert.Equal(0, screen.Find<Pages>()!.CurrentPage);
    }

    // ---- Where he can begin

    /// <summary>The first run begins with the world's first numbered stage. Its lessons have no numbers.</summary>
    [Theory]
    [InlineData(6, 3)]
    [InlineData(7, 5)]
    public void He_can_begin_with_the_run_that_he_has_just_reached_and_with_his_last_energy(int reached, int furthest)
    {
        using var game = ComeHome(world: 0);
        game.Save.SaveCurrentStage(reached);
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(1);
        Assert.Equal(furthest, Starts().Last(static start => start.Number > 0 && start.Key.IsEnabled).Number);

        game.Save.Energy = 0;
        Starts()[0].Key.Click();
        game.Wait(1);
        Assert.IsType<ScreenBuyEnergy>(Screen);
        ScreenManager.Instance.PressCancel();
        game.Wait(1);
        game.Save.Energy = 1;
        Starts()[0].Key.Click();
        Assert.True(game.Places.IsOnTheWay);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void Hard_stages_open_when_the_world_is_won_and_are_news_once(int world, int open)
    {
        using var game = ComeHome(world);
        game.Save.ShowHardStagesNotification = true;
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(1);
        ScreenWorldSelection.Instance.ButtonHardStages();
        game.Wait(1);
        Assert.Equal(open, Starts().Count(static start => start.Key is { IsActive: true, IsEnabled: true }));
        Assert.False(game.Save.ShowHardStagesNotification);
    }

    /// <summary>
    /// The panel takes a moment to turn over to the hard stages, longer than the screen takes to close.
    /// </summary>
    [Fact]
    public void Whoever_closes_the_portal_while_it_turns_over_finds_it_whole_the_next_time()
    {
        using var game = ComeHome();
        var screen = ScreenWorldSelection.Instance;
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(1);
        var panel = screen.contentScreen.Find<Panel>()!;
        screen.ButtonHardStages();
        game.Wait(0.1);
        screen.Back();
        game.WaitUntil(() => !screen.IsShown);
        game.Wait(1);
        ScreenManager.Instance.Open<ScreenWorldSelection>();
        game.Wait(1);
        Assert.Equal(Vector2.One, panel.LocalScale);
        screen.ButtonHardStages();
        game.Wait(1);
        Assert.Contains(screen.contentScreen.FindAll<Label>(), label => label.Text == game.Game.Texts["NormalStages"]);
    }

    static List<(int Number, Button Key)> Starts() =>
        [
            .. ScreenWorldSelection
                .Instance.contentScreen.FindAll<Button>()
                .Where(static key => key.Name.StartsWith("Start "))
                .Select(static key => (int.Parse(key.Name[6..]), key)),
        ];

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void The_raccoon_knocks_out_no_more_than_he_has(int coins)
    {
        using var game = ComeHome();
        game.Save.Coins = coins;
        game.Places.town.Object.FindBelow<NpcRaccoon>()!.Interact();
        game.Wait(1.5);
        Assert.Equal(
            (0, coins),
            (game.Save.Coins, game.Places.town.collectiblesParent.FindAllBelow<ItemDropCoin>().Count)
        );
    }

    /// <summary>
    /// New players called the town's long ways a waste of time. Between two houses side by side nothing hurries.
    /// </summary>
    [Fact]
    public void Only_long_walks_through_the_town_pass_faster()
    {
        using var game = ComeHome();
        Assert.Equal((60, 1), (StepsIn(seconds: 0.5), game.Game.Pace));
        game.Game.Input.PostKey(Key.Right, isDown: true);
        Assert.Equal(60, StepsIn(seconds: 0.5));
        StepsIn(seconds: 1);
        Assert.True(StepsIn(seconds: 0.5) > 80);
        game.Game.Input.PostKey(Key.Right, isDown: false);
        StepsIn(seconds: 1);
        Assert.Equal(60, StepsIn(seconds: 0.5));

        int StepsIn(double seconds) => Enumerable.Range(0, (int)(seconds * 60)).Sum(_ => game.Game.Advance(1 / 60.0));
    }
}
