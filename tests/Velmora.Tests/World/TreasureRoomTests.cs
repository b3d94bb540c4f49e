using Velmora.Bosses;
using Velmora.Engine.Storage;
using Velmora.Progression;
using Velmora.Props;
using Velmora.Tests.Bosses;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

public class TreasureRoomTests
{
    /// <summary>A boss pays only for the first victory. Afterwards his room is open and empty.</summary>
    [Fact]
    public void The_first_victory_pays_and_opens_the_next_world()
    {
        var stored = new Preferences();
        using (var game = Win(stored))
        {
            Assert.Equal(
                (1, 0, "5,1,1|"),
                (game.Save.currentWorldId, game.Save.currentStageId, game.Save.HouseInventory)
            );
            Assert.True(
                game.Save is { FocusOnDungeon: true, ComingFromTreasureRoom: true, ShowHardStagesNotification: true }
            );
            Assert.True(game.Hero.IsHpFull);
            Assert.Equal((13, 3), Open(game));
        }
        using (var game = Win(stored))
        {
            Assert.Equal(1, game.Save.currentWorldId);
            Assert.Equal((0, 0), Open(game));
            Assert.DoesNotContain(Room(game).vases, vase => vase.Object.IsActive);
        }
    }

    /// <summary>The hard boss has a treasure of his own, and pays it once, too.</summary>
    [Fact]
    public void The_hard_boss_pays_once()
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", 2);
        using (var game = Win(stored, "music-hard-07"))
            Assert.NotEqual((0, 0), Open(game));
        using var again = Win(stored, "music-hard-07");
        Assert.Equal((0, 0), Open(again));
    }

    /// <summary>A developer who tries out the room needn't beat the boss first.</summary>
    [Fact]
    public void Tried_out_alone_it_is_as_full_as_after_a_victory()
    {
        using var game = new TestCampaign(stage: "treasure-room");
        game.Wait(0.5);
        Assert.Equal((13, 3), Open(game));
        Assert.Equal(1215, game.Save.Wallet.Coins.Owed);
        // No coin may land in the portal, because a hero who fetched it there would leave the room.
        Assert.False(Room(game).Grid.TileIsTotallyEmpty(Room(game).townPortal!.currentPosIndex));
    }

    /// <summary>If the player closes the game in this room, he gets the treasure that he hasn't taken.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void A_treasure_left_behind_is_his_at_the_next_start(int taken)
    {
        var stored = new Preferences();
        using (var game = Win(stored))
        {
            Open(game);
            foreach (var drop in Room(game).collectiblesParent.FindAllBelow<ItemDrop>().Take(taken))
                drop.Collect();
            game.Wait(taken);
        }
        using var next = new TestCampaign(stored);
        Assert.Equal((1215, 15), (next.Save.Coins, next.Save.Gems));
    }

    /// <summary>The player sees the treasure being added as he leaves, even if he has never opened the chest.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_treasure_left_behind_is_counted_in_as_he_leaves(bool opened)
    {
        using var game = Win(new Preferences());
        if (opened)
            Open(game);
        Room(game).townPortal!.Enter();
        game.WaitUntil(() => game.Places.currentLocation is Town);
        game.Wait(0.5);
        Assert.Equal("+1215", ScreenIngame.Instance.Top.textAddedCoins.Text);
        game.Wait(5);
        Assert.Equal((1215, 15), (game.Save.Coins, game.Save.Gems));
    }

    /// <summary>
    /// There is no world behind the last boss. The player gets his treasure, sees all worlds, and begins anew.
    /// </summary>
    [Theory]
    [InlineData("music-13", 9, 5)]
    [InlineData("music-hard-07", 9, 6)]
    public void After_the_last_world_all_goes_on(string stage, int coins, int gems)
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", 2);
        using (var game = Win(stored, stage))
        {
            Assert.Equal((coins, gems), Open(game));
            Room(game).townPortal!.Enter();
            game.WaitUntil(() => ScreenManager.Instance.currentScreen is ScreenWorldSelection);
        }
        using var next = new TestCampaign(stored);
        next.GoOn();
        next.WaitUntil(() => next.Room!.WayOn.open);
        next.WalkThrough(next.Room!.WayOn);
        Assert.NotNull(next.Places.currentStage);
    }

    static TreasureRoom Room(TestCampaign game) => (TreasureRoom)game.Places.currentLocation!;

    static TestCampaign Win(Preferences stored, string stage = "forest-17")
    {
        var game = new TestCampaign(stored, stage: stage);
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        // The player is on the last level, because a new level would pay, too.
        game.Save.PlayerLevel = 50;
        LevelingSystem.Instance.LoadSave(game.Save);
        game.Hero.HP = 1;
        DownfallTests.Beat((Boss)game.Stage.GetBoss()!);
        game.Wait(9);
        game.WalkThrough(game.Stage.GetExitDoor()!);
        game.Wait(0.5);
        return game;
    }

    /// <returns>The numbers of coins and gems that come out of the chest.</returns>
    static (int Coins, int Gems) Open(TestCampaign game)
    {
        Room(game).treasureChest.Open();
        game.Wait(1);
        var drops = Room(game).collectiblesParent.FindAllBelow<ItemDrop>();
        return (drops.Count(drop => drop is ItemDropCoin), drops.Count(drop => drop is ItemDropGem));
    }
}
