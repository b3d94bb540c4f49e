using Velmora.Core;
using Velmora.Engine;
using Velmora.House;
using Velmora.Start;
using static Velmora.House.DecorationItem;

namespace Velmora.Tests.House;

public sealed class HouseInventoryTests : IDisposable
{
    readonly Game game = GameScene.Create(new Outside());

    static HouseEditorManager Editor => HouseEditorManager.Instance;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The worlds are numbered from 0. The horse needs a stage of Toy, the sofa the whole Forest, and the plush toy its
    /// hard stages.
    /// </summary>
    [Theory]
    [InlineData(0, 17, 0, false, false, false)]
    [InlineData(1, 4, 0, false, true, false)]
    [InlineData(1, 5, -1, true, true, true)]
    [InlineData(2, 0, 3, true, true, false)]
    public void Progress_opens_the_lists(int world, int stage, int hard, bool horse, bool sofa, bool plush)
    {
        SaveManager.Instance.SaveCurrentWorld(world);
        SaveManager.Instance.SaveCurrentStage(stage);
        SaveManager.Instance.currentHardStageIds[0] = hard;

        Assert.Equal(
            (horse, sofa, plush, false),
            (Is(Category.Seat, 21), Is(Category.Seat, 18), Is(Category.Decorative, 41), Is(Category.Trophy, 1))
        );

        static bool Is(Category category, int id) => Editor.GetItemById(category, id)!.IsUnlocked();
    }

    /// <summary>
    /// The lamp comes from the dungeon and can't be bought. Many other pieces in its list are cheaper.
    /// </summary>
    [Fact]
    public void What_is_his_stands_first_in_its_list()
    {
        Editor.Give(Category.Decorative, 68);
        var list = Editor.itemLists[(int)Category.Decorative];
        Assert.Equal(68, list.Shelf(item => Editor.CountOf(item) > 0, DecorationLocks.IsUnlocked).First()[0].id);
    }

    [Fact]
    public void What_was_won_is_kept_and_new_until_somebody_has_looked()
    {
        Editor.AddDecorationToInventory(Category.Seat, 41, isUnlockedDecoration: true);
        Editor.AddDecorationToInventory(Category.Seat, 41, isUnlockedDecoration: true);
        Editor.Give(Category.Seat, 42);
        new DecorationPrize(Category.Seat, 42) { Count = 2 }.Own();
        Editor.AddDecorationToInventory(Category.Decorative, 66, isUnlockedDecoration: true);
        Editor.AddDecorationToInventory(Category.Decorative, 67, isUnlockedDecoration: true);
        Editor.AddTrophy(1);
        Editor.AddTrophy(1);
        Editor.RemoveNewDecorationId(Editor.GetItemById(Category.Seat, 41)!);
        Editor.RemoveNewDecorationId(Editor.GetItemById(Category.Decorative, 66)!);
        Editor.LoadSave(SaveManager.Instance);

        Assert.Equal([2, 3, 1, 1, 1], Editor.itemsInInventory.Select(item => item.qty));
        Assert.Equal([(Category.Seat, 42, 0), (Category.Trophy, 1, 1)], Editor.newDecorationIds);
    }

    [Fact]
    public void The_second_room_costs_coins_and_the_others_gems()
    {
        var save = SaveManager.Instance;
        var paid = new List<(int Coins, int Gems)>();
        for ((save.Coins, save.Gems) = (500, 500); Editor.TryUpgrade(); (save.Coins, save.Gems) = (500, 500))
            paid.Add((500 - save.Coins, 500 - save.Gems));
        Assert.Equal([(200, 0), (0, 50), (0, 100)], paid);
        Assert.Equal((500, 500), (save.Coins, save.Gems));
    }

    /// <summary>A gem is worth twenty coins.</summary>
    [Fact]
    public void Cheap_pieces_stand_before_dear_ones_whatever_they_cost()
    {
        foreach (var list in Editor.itemLists)
        {
            var worth = list.Shelf(static _ => false, static _ => true)
                .Select(static card => WorthOf(card[0]))
                .ToList();
            Assert.Equal(worth.Order(), worth);
        }

        static int WorthOf(DecorationItem item) =>
            item.priceCurrency == Prices.PriceCurrency.Gem ? item.Price * 20 : item.Price;
    }
}
