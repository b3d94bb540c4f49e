using Velmora.Tests.World;
using Velmora.TownLife;

namespace Velmora.Tests.TownLife;

public sealed class StoreTests
{
    /// <summary>Whoever builds one begins inside, though no door has led him there.</summary>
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
}
