using Velmora.Shops;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Tests.TownLife;

public sealed class StoreTests
{
    /// <summary>A developer who tries out a store begins inside it, without having come through a door.</summary>
    [Fact]
    public void Each_store_can_be_tried_out_alone_and_lets_him_out_below_its_house()
    {
        foreach (var store in Stores.All)
        {
            using var game = new TestCampaign(stage: store.Map);
            game.Save.VisitedTown = true;
            game.WaitUntil(() => game.Places.currentLocation is Store && !game.Places.IsOnTheWay);
            Assert.Equal($"{store.Name} Store", game.Place);

            game.Press(Direction.Down);
            game.WaitUntil(() => game.Places.currentLocation is Town && !game.Places.IsOnTheWay);
            if (game.Places.town.EntranceTo(store) is { } house)
                Assert.Equal(house.Outside, game.Hero.currentPosIndex);
        }
    }

    /// <summary>Two new players wanted to buy the snail that was shown there, but it didn't react.</summary>
    [Fact]
    public void What_is_shown_can_be_bought_there()
    {
        using var game = new TestCampaign(stage: "store-mounts");
        game.Save.VisitedTown = true;
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        game.StandOn(new(11, 5));
        game.Press(Direction.Down);
        game.WaitUntil(() => ScreenManager.Instance.IsScreenOpen<ScreenBuyMount>(), atMost: 3);
    }
}
