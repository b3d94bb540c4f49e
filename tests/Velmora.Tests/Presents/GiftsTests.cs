using System.Numerics;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Presents;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;
using static Velmora.Presents.DailyQuest;

namespace Velmora.Tests.Presents;

/// <summary>Tests the calendar, chests, quests and the boost, with a clock that can be set.</summary>
public sealed class GiftsTests : IDisposable
{
    readonly Preferences stored = new();
    readonly SetClock clock = new() { Now = new DateTime(2026, 5, 1, 20, 0, 0) };
    Game game = null!;

    public GiftsTests() => Start();

    public void Dispose() => game.Dispose();

    static SaveManager Save => SaveManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static HealthBoostManager Boost => HealthBoostManager.Instance;
    static DailyQuestManager Quests => DailyQuestManager.Instance;

    /// <summary>Starts the game, or starts it again with the same save.</summary>
    void Start()
    {
        game?.Dispose();
        game = GameScene.Create(new Outside { Preferences = stored, Clock = clock });
        Save.LoadGame();
        Screens.Show(ScreenIngame.Instance);
        Wait(0.1);
    }

    /// <summary>Lets the game and the clock run for this many seconds.</summary>
    void Wait(double seconds)
    {
        for (var steps = Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
        {
            clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
            game.Step();
        }
    }

    /// <summary>What the player has, including what is still flying to the counters.</summary>
    static (int Coins, int Gems) Money => (Save.Coins + Save.Wallet.Coins.Owed, Save.Gems + Save.Wallet.Gems.Owed);

    // ---- Calendar

    [Fact]
    public void Each_day_has_its_gift_and_a_missed_day_begins_anew()
    {
        var calendar = DailyRewardManager.Instance;
        Assert.True(calendar.CanGetReward());
        calendar.Take(doubleReward: false);
        Assert.Equal((50, 0), Money);

        foreach (
            var (moment, canGet, day) in new[]
            {
                ("05-01 23:59", false, 2),
                ("05-02 00:00", true, 2),
                ("05-03 02:59", true, 2),
            }
        )
        {
            clock.Now = DateTime.Parse($"2026-{moment}");
            Assert.Equal((canGet, day), (calendar.CanGetReward(), calendar.currentDay));
        }
        clock.Now += TimeSpan.FromMinutes(1);
        Assert.Equal((true, 1), (calendar.CanGetReward(), calendar.currentDay));

        for (var day = 1; day <= 7; day++, clock.Now += TimeSpan.FromDays(1))
        {
            Assert.Equal((true, day), (calendar.CanGetReward(), calendar.currentDay));
            calendar.Take(doubleReward: day == 7);
        }
        Assert.Equal((50 + 500 + 600, 15 + 30), Money);
        Assert.Equal((true, 1), (calendar.CanGetReward(), calendar.currentDay));
    }

    [Fact]
    public void Two_fingers_at_once_take_one_gift()
    {
        Screens.Open<ScreenDailyReward>();
        Wait(1);
        ScreenDailyReward.Instance.ButtonClaim2x();
        ScreenDailyReward.Instance.ButtonClaim();
        Wait(ScreenFilm.FilmSeconds + 1);
        Assert.Equal((2, (50, 0)), (DailyRewardManager.Instance.currentDay, Money));
    }

    /// <summary>
    /// Both buttons are pressed at the same moment. The film's button comes first, and the film covers the other one.
    /// </summary>
    [Fact]
    public void Whoever_asks_for_the_film_with_two_fingers_sees_it_for_the_double_gift()
    {
        Screens.Open<ScreenDailyReward>();
        Wait(1);
        var keys = new[] { "WatchVideo", "TakeIt" }.Select(name =>
            ScreenDailyReward.Instance.contentScreen.Find<Button>(name)!
        );
        foreach (var phase in (TouchPhase[])[TouchPhase.Began, TouchPhase.Ended])
        {
            foreach (var (finger, key) in keys.Index())
                game.Input.PostTouch(finger, game.Canvas.ToPixels(key.ToScene(key.Corner + key.Size / 2)), phase);
            Wait(0.1);
        }
        Wait(ScreenFilm.FilmSeconds + 1);
        Assert.Equal((2, (100, 0)), (DailyRewardManager.Instance.currentDay, Money));
    }

    // ---- Chests

    /// <summary>
    /// The other chests stay shut. A chest that a film has paid for can still be opened after the next start. Keys
    /// choose a chest, and a finger opens it.
    /// </summary>
    [Fact]
    public void One_chest_a_visit_and_one_more_for_a_film()
    {
        Screens.Open<ScreenTimedChest>();
        Wait(1);
        OpenFirst();
        Assert.False(TimedChestManager.Instance.CanGetReward());
        var message = stored.Text("TimedChestNotificationId").ToDate()!.Value;
        Assert.InRange((message - clock.Now).TotalHours, 2.9, 3);
        var first = Money;
        Assert.NotEqual((0, 0), first);
        OpenFirst();
        Assert.Equal(first, Money);

        ScreenTimedChest.Instance.contentScreen.Find<Button>("OneMoreChest")!.Click();
        Wait(ScreenFilm.FilmSeconds + 1);
        Start();
        Assert.True(TimedChestManager.Instance.CanGetReward());
        Screens.Open<ScreenTimedChest>();
        Wait(1);
        OpenFirst();
        var second = Money;
        Assert.NotEqual(first, second);
        OpenFirst();
        Assert.Equal(second, Money);
        Assert.False(ScreenTimedChest.Instance.contentScreen.Find<Button>("OneMoreChest")!.IsActive);
        Assert.False(TimedChestManager.Instance.CanGetReward());

        void OpenFirst()
        {
            foreach (var chest in ScreenTimedChest.Instance.Chests)
                chest.Click();
            Wait(2);
            Tap(Vector2.Zero);
            // The player taps on before the prize stands still.
            Wait(0.9);
            Tap(Vector2.Zero);
            Wait(2);
        }

        void Tap(Vector2 place)
        {
            game.Input.PostTouch(1, game.Canvas.ToPixels(place), TouchPhase.Began);
            Wait(0.05);
            game.Input.PostTouch(1, game.Canvas.ToPixels(place), TouchPhase.Ended);
            Wait(0.05);
        }
    }

    /// <summary>An impatient player uses keys. None of them may lead past his prize to the way out.</summary>
    [Fact]
    public void Nobody_walks_away_from_an_open_chest()
    {
        Screens.Open<ScreenTimedChest>();
        Wait(1);
        foreach (var key in (Key[])[Key.Down, Key.Enter, Key.Enter])
            Press(key, 0.4);
        var found = Money;
        // The player has touched the window, so the frame is gone.
        game.Canvas.Focus.Hide();
        foreach (var key in (Key[])[Key.Up, Key.Up, Key.Right, Key.Right, Key.Up, Key.Enter])
            Press(key, 0.05);
        Wait(1);
        Assert.NotEqual((0, 0), found);
        Assert.True(ScreenTimedChest.Instance.IsShown);

        void Press(Key key, double seconds)
        {
            game.Input.PostKey(key, isDown: true);
            Wait(0.02);
            game.Input.PostKey(key, isDown: false);
            Wait(seconds);
        }
    }

    // ---- Quests

    /// <summary>
    /// The quests begin on arrival, so that everything the player does in the town counts, even before he has looked at
    /// them.
    /// </summary>
    [Fact]
    public void Quests_wait_for_him_in_the_town()
    {
        Start();
        LocationManager.Instance.MoveToTown(delayFade: 0, dontFadeIn: true);
        Wait(2);
        Assert.Equal((3, true), (Quests.currentQuests.Count, Quests.HasNews));
    }

    [Fact]
    public void A_quest_counts_shows_and_pays_once()
    {
        Save.SaveCurrentWorld(0);
        stored.Set("CurrentQuests", "0,1,0|4,9,0|6,0,0");
        stored.Set("TimeStartedQuest", clock.Now.ToDateText());
        Start();
        Quests.LogQuestProgress(DailyQuestType.DefeatEnemies, Enemy.EnemyName.ForestSeedShooter);
        Assert.False(Quests.currentQuests[1].completed);
        Quests.LogQuestProgress(DailyQuestType.DefeatEnemies, Enemy.EnemyName.ForestMole);
        Assert.Equal("0,1,0|4,10,0|6,1,0", Save.CurrentQuests);
        game.Step();
        Assert.True(ScreenNotifications.Instance.transformNotificationQuest.IsActiveItself);

        foreach (var quest in Quests.currentQuests.Concat(Quests.currentQuests))
            Quests.Claim(quest, delay: 0);
        Assert.Equal((120, 0), Money);
        Quests.EndQuests(delay: 0);
        Assert.Equal((120, 0), Money);
        for (var mole = 0; mole < 20; mole++)
            Quests.LogQuestProgress(DailyQuestType.DefeatEnemies, Enemy.EnemyName.ForestMole);
        Quests.EndQuests(delay: 0);
        Quests.EndQuests(delay: 0);
        Assert.Equal((120, 10), Money);
    }

    [Fact]
    public void A_quest_says_in_which_world_it_is()
    {
        foreach (var (world, name) in new[] { ("Forest", "WorldName0"), ("Music", "WorldName2") })
        {
            var words = Parameters.Parse(
                $"goal=CompleteCampaignStages world={world} count=8 coins=1 icon=quests/house"
            );
            Assert.Contains(game.Texts[name], new DailyQuest(0, words).Description);
        }
    }

    [Fact]
    public void One_deed_counts_for_all_quests_about_it()
    {
        stored.Set("CurrentQuests", "0,1,0|4,3,0|6,0,0");
        stored.Set("TimeStartedQuest", clock.Now.ToDateText());
        Start();
        Quests.LogQuestProgress(DailyQuestType.DefeatEnemies, Enemy.EnemyName.ForestMole);
        Assert.Equal("0,1,0|4,4,0|6,1,0", Save.CurrentQuests);
    }

    /// <summary>The prizes belong to the player at once, and are then shown one after the other.</summary>
    [Fact]
    public void A_quest_pays_whatever_chests_can()
    {
        var words = Parameters.Parse(
            "goal=PlayDungeon coins=30 energy=1 shirt=41 decoration=Seat:41 icon=quests/house"
        );
        var (quest, energy) = (new DailyQuest(0, words), Save.Energy);
        quest.Set(1);
        Quests.currentQuests.Add(quest);
        Quests.Claim(quest, delay: 0);
        Quests.Claim(quest, delay: 0);
        Assert.Equal((30, 0), Money);
        Assert.Equal(("0,41|", "0,41,1|", energy + 1), (Save.EquipmentInventory, Save.HouseInventory, Save.Energy));

        var seen = new List<string>();
        for (var piece = 0; piece < 2; piece++)
        {
            Wait(2);
            seen.Add(ScreenItemEarned.Instance.textSubtitle.Text);
            ScreenItemEarned.Instance.ButtonSkip();
        }
        Wait(2);
        Assert.Equal([game.Texts["AddedToBag"], game.Texts["AddedToHouse"]], seen);
        Assert.False(ScreenItemEarned.Instance.IsShown);
    }

    /// <summary>A deed that comes too late neither fulfils the old quest nor counts for the new ones.</summary>
    [Fact]
    public void New_quests_come_after_21_hours_whatever_became_of_the_old()
    {
        stored.Set("CurrentQuests", "0,1,0|4,9,0|6,14,0");
        stored.Set("TimeStartedQuest", clock.Now.ToDateText());
        Start();
        clock.Now += TimeSpan.FromHours(21);
        Quests.LogQuestProgress(DailyQuestType.DefeatEnemies, Enemy.EnemyName.ForestMole);
        Assert.Equal([0, 0], Quests.currentQuests.Skip(1).Select(quest => quest.progress));
        Assert.Equal(21 * 3600, Quests.remainingSecondsToNextQuest);

        // The player has left the game open overnight.
        Quests.HasNews = false;
        game.Outside.Screen.SetFocus(false);
        clock.Now += TimeSpan.FromHours(22);
        game.Outside.Screen.SetFocus(true);
        Assert.Equal((true, 21 * 3600), (Quests.HasNews, Quests.remainingSecondsToNextQuest));
    }

    [Theory]
    [InlineData("0,1,0|4,9,0|6,14,0", "")]
    [InlineData("0,1,0|4,nine,0|6,14,0", "05/01/2026 19:00:00")]
    [InlineData("0,1,0|99,9,0|6,14,0", "05/01/2026 19:00:00")]
    [InlineData("0,1,0", "05/01/2026 19:00:00")]
    public void Quests_that_cant_be_read_make_room_for_new_ones(string quests, string started)
    {
        stored.Set("CurrentQuests", quests);
        stored.Set("TimeStartedQuest", started);
        stored.Set("FinishedAllDailyQuestsAndGotReward", 1);
        Start();
        Assert.Equal(3, Quests.currentQuests.Count);
        Assert.DoesNotContain(Quests.currentQuests, quest => quest.completed);
        Assert.False(Save.FinishedAllDailyQuestsAndGotReward);
    }

    /// <summary>In each world the player gets quests that he can fulfil there, and no two alike.</summary>
    [Fact]
    public void Quests_are_drawn_for_the_world_in_which_he_is()
    {
        foreach (var (world, _) in Worlds.All.Index())
        {
            Save.SaveCurrentWorld(world);
            for (var day = 0; day < 50; day++, clock.Now += TimeSpan.FromDays(1))
            {
                Quests.LoadFirstQuests();
                Quests.CheckIfQuestTimeEnded();
                var drawn = Quests.currentQuests.Skip(1).ToList();
                Assert.All(
                    drawn.Where(quest => quest.stageOrEnemyWorld != LocationManager.World.None),
                    quest => Assert.Equal(Worlds.At(world).World, quest.stageOrEnemyWorld)
                );
                Assert.False(drawn[0].IsLike(drawn[1]));
            }
        }
    }

    /// <summary>Each place that a quest may lead to opens later than the quests begin.</summary>
    [Theory]
    [InlineData(0, 2, new[] { DailyQuestType.ChangeHouseDecoration })]
    [InlineData(
        1,
        0,
        new[]
        {
            DailyQuestType.ChangeHouseDecoration,
            DailyQuestType.PlayTimeAttack,
            DailyQuestType.CompleteWorkshopStages,
        }
    )]
    public void No_quest_leads_to_a_closed_door(int world, int dungeonTickets, DailyQuestType[] open)
    {
        Save.SaveCurrentWorld(world);
        Save.DungeonTickets = dungeonTickets;
        Quests.LoadFirstQuests();
        var drawn = new HashSet<DailyQuestType>();
        for (var day = 0; day < 50; day++, clock.Now += TimeSpan.FromDays(1))
        {
            Quests.CheckIfQuestTimeEnded();
            drawn.Add(Quests.currentQuests[0].type);
        }
        Assert.Equal(open.Order(), drawn.Order());
    }

    // ---- Boost

    /// <summary>The boost runs out, and the player begins a new one. Each time he loses what he has won.</summary>
    [Fact]
    public void Only_the_very_first_gift_of_a_boost_is_one_of_two_shirts()
    {
        var wardrobe = PlayerEquipmentManager.Instance;
        var first = new HashSet<int>();
        for (var round = 0; round < 20; round++)
        {
            for (var portion = 0; portion < 4; portion++)
                Boost.AddBoost();
            var won = wardrobe.inventoryPlayerEquipments.ToList();
            if (won.Exists(static piece => piece is { category: PlayerEquipment.Category.Shirt, id: 65 or 74 }))
                first.Add(round);
            won.ForEach(piece => wardrobe.TakeAway(piece.category, piece.id));
            clock.Now += TimeSpan.FromMinutes(9);
            Wait(1.1);
        }
        Assert.Contains(0, first);
        Assert.InRange(first.Count, 1, 5);
    }

    /// <summary>The computer has slept for an hour, and the player pays before the server has told the time.</summary>
    [Fact]
    public void Nobody_loses_a_boost_that_begins_while_the_clock_is_in_doubt()
    {
        game.ServerClock.Set(clock.Now);
        clock.Now += TimeSpan.FromHours(1);
        clock.Skipped += TimeSpan.FromHours(1);
        Boost.AddBoost();
        Wait(2);
        game.ServerClock.Set(clock.Now);
        Wait(2);
        Assert.InRange(Boost.remainingSeconds, 114, 118);
        Start();
        Assert.InRange(Boost.remainingSeconds, 112, 118);
    }

    [Fact]
    public void A_boost_lends_a_heart_and_pays_on_the_way()
    {
        var hero = GameManager.Instance.player;
        var hearts = hero.MaxHP;
        hero.RecoverHP();
        Assert.Equal(
            [
                [],
                [BoostPresents.Step.Coins],
                [BoostPresents.Step.Gems],
                [BoostPresents.Step.Gift],
                [],
            ],
            Enumerable.Range(0, 5).Select(_ => Boost.AddBoost().Select(present => present.Step))
        );
        Assert.Equal((8 * 60, hearts + 1, hearts + 1), (Boost.remainingSeconds, hero.MaxHP, hero.HP));
        // The very first gift is a shirt. The player owns it although he hasn't opened the gift.
        Assert.Matches("^0,(65|74)\\|$", Save.EquipmentInventory);
        Assert.Equal((40, 1), Money);

        clock.Now += TimeSpan.FromSeconds(100);
        Start();
        hero = GameManager.Instance.player;
        Assert.Equal((380, hearts + 1, hearts + 1), (Boost.remainingSeconds, hero.MaxHP, hero.HP));
        Assert.True(BoostPresents.IsPaid(BoostPresents.Step.Gift));
        hero.MaxHP = hearts;
        hero.RecoverHP();

        clock.Now += TimeSpan.FromSeconds(380);
        Wait(1.1);
        Assert.Equal((0, hearts, hearts), (Boost.remainingSeconds, hero.MaxHP, hero.HP));
        Assert.False(BoostPresents.IsPaid(BoostPresents.Step.Coins));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Whoever_is_hurt_knows_before_he_pays_that_the_heart_comes_empty(int lost)
    {
        var hero = GameManager.Instance.player;
        hero.RecoverHP();
        hero.HP -= lost;
        var (hearts, isPromised) = (hero.HP, Boost.FillsHeart);
        Boost.AddBoost();
        Assert.Equal((lost == 0, isPromised), (isPromised, hero.HP > hearts));
    }

    /// <summary>
    /// The boost's time stands still during films, even during the one that prolongs it. Changing the clock doesn't
    /// make it endless.
    /// </summary>
    [Fact]
    public void A_boosts_time_is_neither_lost_nor_won()
    {
        Boost.AddBoost();
        Wait(60);
        // Two fingers press the button at once.
        for (var finger = 0; finger < 2; finger++)
            AdsManager.Instance.TryShowRewardedVideo(
                AdsManager.RewardedVideoReward.HealthBoost,
                () => Boost.AddBoost()
            );
        Wait(ScreenFilm.FilmSeconds + 0.5);
        Assert.InRange(Boost.remainingSeconds, 178, 181);
        Wait(10);
        Assert.InRange(Boost.remainingSeconds, 168, 171);

        clock.Now -= TimeSpan.FromDays(90);
        Wait(2);
        Assert.InRange(Boost.remainingSeconds, 1, 240);
    }
}
