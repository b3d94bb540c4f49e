using Velmora.Characters;
using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine.Storage;
using Velmora.Progression;
using Velmora.Props;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.World;

/// <summary>Tests rules that players rely on everywhere.</summary>
public class BasicRulesTests
{
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void The_last_energy_still_leads_out_of_a_room(int energy, bool isLedOut)
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 4);
        stored.Set("Energy", energy);
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Room is { WayOn.open: true } && InputManager.Instance.detectionEnabled);
        var door = game.Room!.WayOn;
        game.StandBefore(door);
        game.Press(door.direction);
        game.WaitUntil(() => game.Room is null || ScreenManager.Instance.currentScreen is ScreenBuyEnergy);
        Assert.Equal(isLedOut, game.Room is null);
        if (!isLedOut)
            Assert.Equal(door.currentPosIndex - door.direction, game.Hero.currentPosIndex);
    }

    [Fact]
    public void Whoever_gives_up_a_stage_loses_what_it_has_taught()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-09");
        LevelingSystem.Instance.AddXp(5, isHard: false);
        Assert.Equal(5, LevelingSystem.Instance.accumulatedXp);
        ScreenManager.Instance.Open<ScreenMap>();
        game.WaitUntil(() => !ScreenManager.Instance.Animating);
        ScreenMap.Instance.ConfirmBackToTown();
        game.WaitUntil(() => game.Places.currentLocation is Town && !game.Places.IsOnTheWay);
        Assert.Equal(0, LevelingSystem.Instance.accumulatedXp);
    }

    /// <summary>Energy comes back in real time, also while the player looks at the map.</summary>
    [Fact]
    public void A_way_home_that_was_free_on_the_map_stays_free()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-09");
        game.Save.Energy = 0;
        ScreenManager.Instance.Open<ScreenMap>();
        game.WaitUntil(() => !ScreenManager.Instance.Animating);
        EnergySystem.Instance.AddEnergy(1);
        ScreenMap.Instance.ConfirmBackToTown();
        game.WaitUntil(() => game.Places.currentLocation is Town && !game.Places.IsOnTheWay);
        Assert.Equal(1, game.Save.Energy);
    }

    [Fact]
    public void Money_that_still_counts_in_can_be_spent()
    {
        using var game = new TestCampaign();
        var wallet = game.Save.Wallet;
        wallet.Coins.Earn(50);
        Assert.True(wallet.Coins.Amount < 50);
        Assert.True(wallet.TrySpendCoins(50));
        game.Wait(5);
        Assert.Equal((0, 0), (wallet.Coins.Amount, wallet.Coins.Owed));
    }

    /// <summary>The way that counts for help after two defeats begins anew in each temple.</summary>
    [Fact]
    public void Each_way_between_two_temples_counts_its_own_defeats()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.Save.QtyDiesCurrentSequence = 1;
        game.GoOnTo("forest-09");
        Assert.Equal(0, game.Save.QtyDiesCurrentSequence);
    }

    /// <summary>A hard world remembers how far the player has ever come, though he begins it once more.</summary>
    [Fact]
    public void Nobody_loses_hard_stages_by_playing_the_first_ones_again()
    {
        var stored = new Preferences();
        stored.Set("CurrentWorld", 1);
        stored.Set("VisitedTown", 1);
        stored.Set("CurrentHardStages", "5,0,0,0");
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Places is { currentLocation: Town, IsOnTheWay: false });
        game.Places.SetOut(world: 0, stage: 0, hard: true);
        game.WaitUntil(() => game.Room is { WayOn.open: true });
        game.GoOn();
        game.GoOnUntil(() => game.Room is not null);
        Assert.InRange(game.Places.currentPlayingStageId, 1, 4);
        Assert.Equal(5, game.Save.currentHardStageIds[0]);
    }

    /// <summary>Whoever leaves a temple's heart there and comes back finds the same one, not a second.</summary>
    [Fact]
    public void A_temple_keeps_one_heart_for_whoever_needs_it()
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 4);
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Room is { WayOn.open: true });
        var room = game.Room!;
        room.OfferHeart();
        Assert.Equal(0, Hearts());
        game.Hero.MaxHP = 4;
        game.Hero.HP = 1;
        room.OfferHeart();
        room.OfferHeart();
        Assert.Equal(1, Hearts());
        room.Object.FindBelow<ItemDropHeart>()!.Collect();
        Assert.Equal(4, game.Hero.HP);

        int Hearts() => room.Object.FindAllBelow<ItemDropHeart>().Count;
    }

    [Fact]
    public void The_last_key_opens_the_way_and_no_other()
    {
        using var game = new TestGame("[legend]\nk  IT-Key\n[plan]\n######\n#@kk.#\n######");
        game.Hold(Engine.Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal((1, false), (game.Stage.qtyCollectedKeys, game.Stage.completed));
        game.Hold(Engine.Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal((2, true), (game.Stage.qtyCollectedKeys, game.Stage.completed));
    }

    [Theory]
    [InlineData(5, true, true)]
    [InlineData(6, true, false)]
    [InlineData(4, false, false)]
    public void A_magnet_reaches_two_cells_far(int x, bool isWorn, bool isTaken)
    {
        using var game = new TestGame(
            """
            #########
            #.......#
            #.@.....#
            #.......#
            #########
            """
        );
        var magnet = PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Accessory, 14)!;
        PlayerEquipmentManager.Instance.equippedAccessories[0] = isWorn ? magnet : null;
        ItemManager.Instance.DropCoin(new(x + 0.5f, -0.5f), new(x, 1), collectNow: false);
        game.Wait(1);
        game.Hold(Engine.Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal(isTaken, !game.Stage.Grid.HaveCollectible(new(x, 1)));
    }

    /// <summary>The hero must walk to a trophy himself, because collecting it begins a scene.</summary>
    [Fact]
    public void No_magnet_draws_a_trophy()
    {
        using var game = new TestGame("[legend]\nt  IT-TrophyForest\n[plan]\n#######\n#@..t.#\n#######");
        PlayerEquipmentManager.Instance.equippedAccessories[0] = PlayerEquipmentManager.Instance.GetEquipmentById(
            PlayerEquipment.Category.Accessory,
            14
        )!;
        game.Hold(Engine.Key.Right, 0.05);
        game.Wait(0.5);
        Assert.True(game.Stage.Grid.HaveCollectible(new(4, 1)));
    }

    /// <summary>One coin already lies there when the hero wins, and another one lands there afterwards.</summary>
    [Fact]
    public void Whoever_has_won_needs_no_step_for_coins()
    {
        using var game = new TestGame(
            """
            ########
            #......#
            #....@.#
            ########
            """
        );
        Drop(new(1, 1));
        Assert.True(game.Stage.Grid.HaveCollectible(new(1, 1)));
        LocationManager.Instance.EndStage(dontReceivePuzzleXp: true);
        Assert.False(game.Stage.Grid.HaveCollectible(new(1, 1)));
        Drop(new(2, 2));
        Assert.False(game.Stage.Grid.HaveCollectible(new(2, 2)));

        void Drop(Vector2Int cell)
        {
            ItemManager.Instance.DropCoin(cell.Centre, cell, collectNow: false);
            game.Wait(0.5);
        }
    }
}
