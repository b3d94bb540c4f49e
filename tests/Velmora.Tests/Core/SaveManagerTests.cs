using System.Reflection;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.TownLife;
using Velmora.World;

namespace Velmora.Tests.Core;

public sealed class SaveManagerTests
{
    readonly Preferences stored = new();
    readonly List<string> log = [];

    /// <summary>Starts the game with what is stored.</summary>
    SaveManager Start()
    {
        var game = new Game(new Outside { Preferences = stored, Log = log.Add });
        game.Root.Add<LocationManager>();
        var save = game.Root.Add<SaveManager.Keeper>().Save;
        save.LoadGame();
        return save;
    }

    [Fact]
    public void A_new_player_begins_with_a_full_bag_of_energy_and_tickets()
    {
        var save = Start();

        Assert.Equal((0, 0, 5), (save.Coins, save.Gems, save.Energy));
        Assert.Equal((10, 5, 2), (save.WorkshopTickets, save.MinigameTickets, save.DungeonTickets));
        Assert.Equal((1, 0, 1, 1), (save.PlayerLevel, save.PlayerXp, save.CurrentAvatar, save.TimeAttackLeague));
        Assert.Equal((1f, 1f), (save.MusicVolume, save.SoundVolume));
        Assert.Equal([0, 0, 0, 0], save.currentHardStageIds);
        Assert.Equal("01/01/1990 00:00:00", save.LastSaveDate);
        Assert.Equal("01/01/2027 12:00:00", save.FirstPlayDate);
    }

    [Fact]
    public void Every_value_keeps_a_key_of_its_own()
    {
        var save = Start();
        var values = typeof(SaveManager)
            .GetProperties(BindingFlags.Public | BindingFlags.Instance)
            .Where(value =>
                value is { CanRead: true, SetMethod.IsPublic: true } && value.DeclaringType != typeof(Component)
            )
            .ToList();

        var kept = values.Select(Change).ToList();

        Assert.All(values.Zip(kept), value => Assert.Equal(value.Second, value.First.GetValue(save)));

        // Returns the value after the change, because some values are kept within a range.
        object? Change(PropertyInfo value, int number)
        {
            var before = value.GetValue(save);
            value.SetValue(save, Sample(value, number + 100));
            Assert.NotEqual(before, value.GetValue(save));
            return value.GetValue(save);
        }
    }

    static object Sample(PropertyInfo value, int number) =>
        value.PropertyType switch
        {
            var type when type.IsEnum => Enum.GetValues(type).GetValue(2)!,
            var type when type == typeof(bool) => true,
            var type when type == typeof(float) => number / 1000f,
            var type when type == typeof(string) => $"{number}",
            _ => number,
        };

    [Fact]
    public void An_old_save_loads_and_a_spoilt_value_spoils_nothing_else()
    {
        stored.Set("CurrentStageHard", 4);
        stored.Set("SkippedStages", "0,3/x,1/1,2,1/7");
        stored.Set("FriendsIdsBase36", "00ZZ,0100");
        stored.Set("Energy", "plenty");
        stored.Set("VisitedTown", 2);

        var save = Start();

        Assert.Equal([4, 0, 0, 0], save.currentHardStageIds);
        Assert.False(stored.Has("CurrentStageHard"));
        Assert.Equal([(0, 3, 0), (1, 2, 1)], save.skippedStages);
        Assert.Equal("1295,1296", save.FriendsIds);
        Assert.Equal(5, save.Energy);
        Assert.False(save.VisitedTown);
        Assert.Contains(log, line => line.Contains("x,1"));
    }

    /// <summary>
    /// The player goes to and fro between two servers. Whoever has left one for good isn't there again.
    /// </summary>
    [Fact]
    public void Each_server_has_an_account_of_its_own()
    {
        var save = Start();
        var keys = SavedValue.All.Where(static value => value.IsPerServer).Select(static value => value.Key).ToList();
        string[] Values() => [.. keys.Select(key => stored.Text(key)).Distinct()];
        void Set(string value) => keys.ForEach(key => stored.Set(key, value));

        save.ChangeServer("ours");
        Set("Ann\nof ours");
        save.ChangeServer("theirs");
        Assert.Equal([""], Values());
        Set("Ben");
        save.ChangeServer("ours");
        Assert.Equal(["Ann\nof ours"], Values());
        keys.ForEach(stored.Delete);
        save.ChangeServer("theirs");
        Assert.Equal(["Ben"], Values());
        save.ChangeServer("ours");
        Assert.Equal([""], Values());
    }

    [Fact]
    public void Progress_is_there_again_at_the_next_start()
    {
        var before = Start();
        before.SaveCurrentWorld(1);
        before.SaveCurrentStage(4);
        before.SaveCurrentHardStage(1, -1);
        before.SetSkippedStage(0, 4, hard: true);
        before.AddFriend("00ZZ");
        before.AddFriend("00ZZ");
        before.RemoveFriend("00ZZ");

        var after = Start();

        Assert.Equal((1, 4), (after.currentWorldId, after.currentStageId));
        Assert.Equal([0, -1, 0, 0], after.currentHardStageIds);
        Assert.True(after.StageAlreadySkipped(0, 4, hard: true));
        Assert.False(after.StageAlreadySkipped(0, 4, hard: false));
        Assert.Equal(["00ZZ"], after.friendsIds);
        Assert.True(after.VisitedTown);
    }

    [Fact]
    public void A_new_beginning_keeps_level_and_hard_stages_but_no_progress()
    {
        var before = Start();
        before.SaveCurrentStage(9);
        before.SaveCurrentHardStage(0, 3);
        before.PlayerLevel = 7;
        before.Energy = 1;
        before.Coins = 100;
        before.Wallet.Gems.Owe(5);
        // Characters in the town wave to a player who has got this far.
        before.ShowExclamationDungeon = before.ShowExclamationWorkshop = before.ShowExclamationTimeAttack = true;
        before.ShowExclamationDungeonWorldSelection = before.ShowHardStagesNotification = before.FocusOnDungeon = true;
        before.EraseSave();

        var after = Start();

        Assert.Equal((0, 0, 0, 5), (after.currentStageId, after.Coins, after.Gems, after.Energy));
        Assert.Equal((7, 3), (after.PlayerLevel, after.currentHardStageIds[0]));
        Assert.False(after.ShowExclamationDungeon || after.ShowExclamationWorkshop || after.ShowExclamationTimeAttack);
        Assert.False(
            after.ShowExclamationDungeonWorldSelection || after.ShowHardStagesNotification || after.FocusOnDungeon
        );
    }

    /// <summary>Their keys go on with a world or a depth, so no list of saved values has them.</summary>
    [Fact]
    public void Another_player_inherits_no_deaths_and_no_offer()
    {
        var before = Start();
        before.QtyDiesCurrentWorld = 4;
        before.QtyDiesCurrentSequence = 2;
        before.AlreadyShowAccessoryOfferCurrentWorld = true;
        before.SetAnimatedDungeonDifficulty(1, true);
        before.ErasePlayer();

        var after = Start();

        Assert.Equal((0, 0), (after.QtyDiesCurrentWorld, after.QtyDiesCurrentSequence));
        Assert.False(after.AlreadyShowAccessoryOfferCurrentWorld || after.AlreadyAnimatedDungeonDifficulty(1));
    }

    [Fact]
    public void Coins_that_still_fly_when_the_game_is_closed_arrive_once()
    {
        var before = Start();
        before.Wallet.Coins.Owe(30);
        before.Wallet.Coins.CountIn(10);
        Assert.Equal(10, before.Coins);

        Assert.Equal(30, Start().Coins);
        Assert.Equal(30, Start().Coins);
    }

    [Theory]
    [InlineData(100, 50, 250, 0, "150 coins, 0 gems")]
    [InlineData(100, 5, 500, 20, "400 coins, 15 gems")]
    [InlineData(100, 5, 100, 6, "0 coins, 1 gems")]
    [InlineData(100, 5, 100, 5, "")]
    public void Who_cant_pay_hears_what_is_missing(int coins, int gems, int coinPrice, int gemPrice, string missing)
    {
        var save = Start();
        save.Coins = coins;
        save.Gems = gems;
        var told = "";
        save.Wallet.FellShort += (lackingCoins, lackingGems) => told += $"{lackingCoins} coins, {lackingGems} gems";

        var canPay = save.CanSpendCoinsAndGems(coinPrice, gemPrice);

        Assert.Equal((missing == "", missing), (canPay, told));
        if (canPay)
            Assert.True(save.TrySpendCoins(coinPrice) && save.TrySpendGems(gemPrice));
        Assert.Equal(canPay ? (0, 0) : (coins, gems), (save.Coins, save.Gems));
    }

    [Theory]
    [InlineData(7, 2, 5, "", true)]
    [InlineData(7, 1, 3, "", true)]
    [InlineData(7, 1, 4, "", false)]
    [InlineData(6, 2, 3, "", false)]
    [InlineData(7, 2, 3, "0,39|3,2|", false)]
    public void Who_keeps_dying_is_offered_an_accessory_once(
        int stage,
        int here,
        int inWorld,
        string owned,
        bool offered
    )
    {
        var save = Start();
        save.SaveCurrentStage(stage);
        save.EquipmentInventory = owned;
        LocationManager.Instance.stageIdAfterCheckpoint = 4;
        save.QtyDiesCurrentSequence = here;
        save.QtyDiesCurrentWorld = inWorld;

        Assert.Equal(offered, save.IsTimeToShowAccessoriesOffer());
        save.AlreadyShowAccessoryOfferCurrentWorld = true;
        Assert.False(save.IsTimeToShowAccessoriesOffer());
    }

    [Fact]
    public void News_are_new_again_with_each_years_event()
    {
        var save = Start();
        var seasons = save.Game.Root.Add<SpecialEventsManager>();
        save.AlreadyShowNews = true;
        Assert.True(save.AlreadyShowNews);

        save.Game.ServerClock.Set(new DateTime(2027, 12, 24));
        seasons.FetchCurrentEvent();
        Assert.False(save.AlreadyShowNews);

        // The player reads them after midnight, and hasn't left the town since Christmas.
        save.Game.ServerClock.Set(new DateTime(2028, 1, 1));
        save.AlreadyShowNews = true;
        Assert.True(save.AlreadyShowNews);

        save.Game.ServerClock.Set(new DateTime(2028, 12, 24));
        seasons.FetchCurrentEvent();
        Assert.False(save.AlreadyShowNews);
    }

    [Fact]
    public void Developers_set_any_value_by_its_name()
    {
        var save = Start();
        foreach (var wish in new[] { "Energy=0", "Coins=500", "ControlType=1", "CurrentStage=4", "VisitedTown=1" })
            DeveloperOptions.Set(save, wish);

        var next = Start();
        Assert.Equal((0, 500, 4, true), (next.Energy, next.Coins, next.currentStageId, next.VisitedTown));
        Assert.Equal(InputManager.ControlType.Arrows, next.ControlType);

        Assert.Throws<FormatException>(() => DeveloperOptions.Set(save, "Energy"));
        Assert.Throws<FormatException>(() => DeveloperOptions.Set(save, "Energy=all"));
        DeveloperOptions.Set(save, "Enregy=3");
        Assert.Contains(log, line => line.Contains("Did you mean \"Energy\"?"));
    }
}
