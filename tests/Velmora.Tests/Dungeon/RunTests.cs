using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.House;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Dungeon;

/// <summary>Runs through the dungeon from its entrance on, by a player who has just beaten the Forest's boss.</summary>
public sealed class RunTests : IDisposable
{
    readonly Preferences stored = new();
    TestCampaign game;

    public RunTests()
    {
        stored.Set("CurrentWorld", 1);
        stored.Set("VisitedTown", 1);
        game = Begin();
    }

    static DungeonManager Dungeon => DungeonManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    [Fact]
    public void Twenty_rooms_lead_home_and_one_depth_deeper()
    {
        var first = PlayThrough();
        HasHeardOpening();
        var portal = game.Stage.Object.FindBelow<TownPortal>()!;
        game.StandOn(portal.currentPosIndex);
        for (var i = 0; i < 3; i++)
            portal.Enter();
        Answer(() => game.Places.currentLocation is Town && Screens.IsScreenOpen<ScreenDungeon>());
        // Of the 20 rooms, 2 have opened a chest and 15 the next one, so three are left.
        Assert.Equal(
            (1, 2, 3),
            (game.Save.DungeonDifficulty, game.Save.QtyUnlockedDungeonContent, game.Save.QtyDungeonRoomsCleared)
        );

        // The 13th room is the first of the harder ones.
        Assert.Equal(("0", "1"), (first[11].Split('-')[1], first[12].Split('-')[1]));

        Screens.Hide();
        var second = PlayThrough();
        HasHeardOpening();
        Assert.Equal((20, 20), (first.Distinct().Count(), second.Distinct().Count()));
        // Only the rooms that hold chests, and the way home, are few.
        Assert.DoesNotContain(first.Intersect(second), room => !room.Contains("chest") && !room.Contains("end"));

        // The music's opening comes only once in a run.
        void HasHeardOpening() => Assert.DoesNotContain("dungeon_0", game.Game.Mixer.Music.ClipsOf("Dungeon"));
    }

    /// <summary>The player passes the first chest and ends his run, then plays again.</summary>
    [Fact]
    public void The_first_chest_keeps_its_lamp_until_he_opens_it()
    {
        Enter();
        GoOnTo(room: 6);
        Screens.Open<ScreenOptions>();
        ScreenOptions.Instance.contentScreen.Find<Button>("GiveUp")!.Click();
        ScreenPopup.Instance.ButtonYes();
        Answer(() => Screens.currentScreen is ScreenDungeonEnd && !Screens.Animating);
        Assert.Equal((1, game.Hero.MaxHP), (game.Save.QtyUnlockedDungeonContent, game.Hero.HP));

        ScreenDungeonEnd.Instance.ButtonRestart();
        Answer(() => Dungeon.Descent.Room == 1 && !game.Places.IsOnTheWay);
        GoOnTo(room: 5);
        var chest = game.Stage.Object.FindBelow<TreasureChestDungeon>()!;
        game.StandOn(chest.currentPosIndex + Direction.Down);
        game.Press(Direction.Up);
        Answer(() => game.Stage.completed);
        Assert.True(chest.opened);
        Assert.Equal(1, HouseEditorManager.Instance.GetInventoryItemById(DecorationItem.Category.Decorative, 66)?.qty);

        // From now on chests are drawn.
        game.Release(Direction.Up);
        game.Wait(2);
        Answer(static () => Screens.currentScreen is ScreenIngame);
        GoOnTo(room: 10);
        Assert.DoesNotContain(
            new DecorationPrize(DecorationItem.Category.Decorative, 66),
            Dungeon.CurrentChest.Reward.Prizes
        );
    }

    /// <summary>The dial turns when the player comes to a depth for the first time. Later it only shows it.</summary>
    [Fact]
    public void The_dial_turns_once_for_each_depth()
    {
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        var went = 0;
        for (var run = 1; run <= 2; run++)
        {
            ScreenDungeonDepth.Instance.Play(() => went++);
            game.WaitUntil(() => went == run);
        }
        Assert.Single(game.Sounds, "ui_dungeon_increaseDifficulty");
    }

    [Fact]
    public void No_hasty_key_pays_for_a_boost()
    {
        game.Save.Gems = 50;
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        Dungeon.Begin();
        game.WaitUntil(() => Screens.currentScreen is ScreenDungeonBoost);
        game.Wait(1);
        foreach (var key in (Key[])[Key.Up, Key.Up, Key.Enter, Key.Enter])
        {
            game.Game.Input.PostKey(key, isDown: true);
            game.Game.Input.PostKey(key, isDown: false);
            game.Wait(0.1);
        }
        Assert.Equal(50, game.Save.Gems);
    }

    /// <summary>
    /// The player is paid for the rooms behind him and begins at the next depth, as if he had given up. What the rooms
    /// have unlocked is shown when he comes back.
    /// </summary>
    [Fact]
    public void A_game_closed_in_a_run_has_ended_it()
    {
        Enter();
        GoOnTo(room: 4);
        game.Dispose();
        game = Begin();
        Assert.Equal(
            (1, 1, 1),
            (game.Save.DungeonDifficulty, game.Save.QtyUnlockedDungeonContent, game.Save.QtyDungeonRoomsCleared)
        );
        Assert.Equal(1, game.Save.currentWorldId);

        Screens.Open<ScreenDungeon>();
        game.WaitUntil(() => Screens.currentScreen is ScreenDungeonPrize);
    }

    [Fact]
    public void The_depth_that_an_interrupted_run_has_opened_is_the_next_one()
    {
        stored.Set("DungeonDifficulty", 1);
        stored.Set("QtyUnlockedDungeonContent", 2);
        stored.Set("QtyDungeonRoomsCleared", 19);
        stored.Set("RoomsClearedCurrentDungeonRun", 3);
        game.Dispose();
        game = Begin();
        Assert.Equal((2, 3), (game.Save.DungeonDifficulty, game.Save.QtyUnlockedDungeonContent));
    }

    /// <summary>
    /// The first prize takes two rooms and the second one 15 more. The start that counts the rooms forgets the run, so
    /// the next start adds nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(2, 1, 0)]
    [InlineData(16, 1, 14)]
    [InlineData(17, 2, 0)]
    public void The_last_missing_room_opens_a_prize_and_no_room_counts_twice(int rooms, int prizes, int left)
    {
        game.Dispose();
        stored.Set("RoomsClearedCurrentDungeonRun", rooms);
        for (var start = 0; start < 2; start++)
        {
            game = Begin();
            Assert.Equal((prizes, left), (game.Save.QtyUnlockedDungeonContent, game.Save.QtyDungeonRoomsCleared));
            game.Dispose();
        }
        game = Begin();
    }

    [Fact]
    public void Who_gives_up_can_begin_anew_with_all_hearts_and_loud_music()
    {
        Enter();
        GoOnTo(room: 3);
        game.Save.Gems = 50;
        LevelingSystem.Instance.AddXp(15, isHard: false);
        game.Hero.HP = 1;
        game.Hero.ReceiveAttack(default, "Ghost");
        game.WaitUntil(() => Screens.currentScreen is ScreenReviveDungeon && !Screens.Animating);
        // Two rooms are done; the third, in which he fell, isn't.
        Assert.Contains(
            ScreenReviveDungeon.Instance.contentScreen.FindAll<Label>(),
            static label => label.Text == "2 more rooms to the next chest"
        );
        ScreenReviveDungeon.Instance.ButtonSkip();
        ScreenReviveDungeon.Instance.ButtonReviveWithDiamond();
        Answer(() => Screens.currentScreen is ScreenDungeonEnd);
        Assert.Equal((50, true, 0), (game.Save.Gems, game.Hero.dead, LevelingSystem.Instance.accumulatedXp));

        game.WaitUntil(() => !Screens.Animating);
        ScreenDungeonEnd.Instance.ButtonRestart();
        Answer(() => Dungeon.Descent.Room == 1 && !game.Places.IsOnTheWay);
        Assert.Equal(
            (1, game.Hero.MaxHP, 1f),
            (Dungeon.Descent.Room, game.Hero.HP, game.Game.Mixer.Music.Volume.Value)
        );
    }

    // ---- Playing

    TestCampaign Begin() => new(stored);

    /// <returns>The names of the rooms, in order.</returns>
    List<string> PlayThrough()
    {
        Enter();
        var rooms = new List<string> { game.Place };
        for (var room = 2; !Dungeon.Descent.PlayingLastStage; room++)
        {
            GoOnTo(room);
            rooms.Add(game.Place);
        }
        return rooms;
    }

    void Enter()
    {
        game.WaitUntil(() => !game.Places.IsOnTheWay);
        Dungeon.Begin();
        Answer(() => Dungeon.Descent.Room == 1 && !game.Places.IsOnTheWay);
    }

    void GoOnTo(int room)
    {
        for (var next = Dungeon.Descent.Room + 1; next <= room; next++)
        {
            game.Win();
            game.WalkThrough(game.Stage.GetExitDoor()!);
            game.Wait(1);
            Answer(() => !game.Places.IsOnTheWay);
            Assert.Equal(next, Dungeon.Descent.Room);
        }
    }

    [Fact]
    public void What_the_dungeon_lends_ends_with_the_run()
    {
        Enter();
        var boosts = Enum.GetValues<DungeonManager.BoostType>();
        Array.ForEach(boosts, DungeonManager.AddBoost);
        Assert.All(boosts, boost => Assert.True(game.Hero.HasBoost(boost)));
        Assert.Equal(
            (Boosts.CriticalPoints, Boosts.EvasionPoints),
            (game.Hero.LentChanceOf(Player.Attribute.Critical), game.Hero.LentChanceOf(Player.Attribute.Evasion))
        );
        Dungeon.OnFinishDungeon();
        Assert.All(boosts, boost => Assert.False(game.Hero.HasBoost(boost)));
    }

    /// <summary>Declines offers and accepts prizes until the condition is met.</summary>
    void Answer(Func<bool> isOver) =>
        game.WaitUntil(
            () =>
            {
                if (
                    !Screens.Animating
                    && Screens.currentScreen
                        is ScreenDungeonBoost
                            or ScreenDungeonPrize
                            or ScreenItemEarned
                            or ScreenLevelUp
                )
                    Screens.currentScreen.Back();
                return isOver();
            },
            atMost: 30
        );

    public void Dispose() => game.Dispose();
}
