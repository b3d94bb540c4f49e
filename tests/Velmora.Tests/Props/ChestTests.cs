using Velmora.Core;
using Velmora.Engine;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tests.Props;

public class ChestTests
{
    [Theory]
    [InlineData(Key.Up, 1)]
    [InlineData(Key.Down, 0)]
    [InlineData(Key.Left, 0)]
    [InlineData(Key.Right, 0)]
    public void A_chest_opens_only_from_below_and_once(Key key, int gems)
    {
        using var game = new TestGame("[legend]\nc  TC-TreasureChestBasic\n[plan]\n#####\n#.c.#\n#c@c#\n#.c.#\n#####");
        var before = SaveManager.Instance.Gems;
        for (var press = 0; press < 3; press++)
        {
            game.Hold(key, 1);
            game.Wait(0.2);
        }
        Assert.Equal(before + gems, SaveManager.Instance.Gems);
    }

    /// <summary>
    /// The coins and gems that the table of worlds promises lie around the chest a moment later, even with a wall
    /// behind it.
    /// </summary>
    [Theory]
    [InlineData(0, false, 1215, 15)]
    [InlineData(1, false, 1460, 20)]
    [InlineData(2, false, 1800, 25)]
    [InlineData(0, true, 1500, 20)]
    [InlineData(1, true, 1800, 25)]
    [InlineData(2, true, 1800, 30)]
    public void A_worlds_treasure_is_what_was_promised(int world, bool isHard, int coins, int gems)
    {
        using var game = new TestGame(
            """
            [legend]
            c  TC-TreasureChestOfTreasureRoom
            [plan]
            #######
            #..c..#
            #..@..#
            #.....#
            #.....#
            #######
            """
        );
        var places = LocationManager.Instance;
        places.currentPlayingWorldId = world + 1;
        places.playingHardStage = isHard;
        TreasureChestOfTreasureRoom.Owe(world, isHard);
        game.Hold(Key.Up, 0.05);
        game.Wait(1);
        var drops = places.currentLocation!.collectiblesParent.FindAllBelow<ItemDrop>();
        var (coinsBefore, gemsBefore) = (SaveManager.Instance.Coins, SaveManager.Instance.Gems);
        drops.ForEach(drop => drop.Collect());
        game.Wait(3);

        Assert.Equal(coins, TreasureChestOfTreasureRoom.QtyCoins(world, isHard));
        Assert.Equal(gems, TreasureChestOfTreasureRoom.QtyGems(world, isHard));
        Assert.Equal((coins, gems), (SaveManager.Instance.Coins - coinsBefore, SaveManager.Instance.Gems - gemsBefore));
    }
}
