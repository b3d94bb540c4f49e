using Velmora.Bag;
using Velmora.Characters;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Shops;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Tests.Shops;

public sealed class RidesStoreTests
{
    readonly Preferences stored = new();

    static ScreenBuyMount Shop => ScreenBuyMount.Instance;

    static PlayerEquipment Mount(int id) =>
        PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Mount, id)!;

    TestCampaign ComeHome()
    {
        stored.Set("CurrentStage", 8);
        stored.Set("VisitedTown", 1);
        var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Places.currentLocation is Town && !game.Places.IsOnTheWay);
        return game;
    }

    static void OpenShop(TestCampaign game)
    {
        ScreenManager.Instance.Open<ScreenBuyMount>();
        game.Wait(0.5);
    }

    [Fact]
    public void Whoever_buys_an_animal_leaves_on_it_and_still_has_it_tomorrow()
    {
        using (var game = ComeHome())
        {
            game.Save.Coins = 900;
            OpenShop(game);
            Shop.Preview(Mount(14));
            Shop.ButtonBuy();
            Shop.ButtonBuy();
            Assert.Equal((100, false), (game.Save.Coins, game.Hero.mountEnabled));

            game.Wait(0.5);
            ScreenManager.Instance.Hide(ScreenPopup.Instance);
            ScreenManager.Instance.Hide(Shop);
            game.Wait(1);
            Assert.Equal(14, game.Hero.currentMount?.playerEquipment.id);
        }
        using var next = ComeHome();
        next.Wait(1);
        Assert.Equal(14, next.Hero.currentMount?.playerEquipment.id);
    }

    /// <summary>The player may try the animal that he already owns, or open the shop over the bag.</summary>
    [Theory]
    [InlineData(20, 20, false)]
    [InlineData(20, 1, true)]
    [InlineData(null, 1, false)]
    public void After_a_ride_round_the_paddock_all_is_as_before(int? his, int tried, bool hasOpenBag)
    {
        stored.Set("EquipmentsEquipped", $"||||||{his}");
        using var game = ComeHome();
        game.Wait(1);
        var cell = game.Hero.currentPosIndex;
        if (hasOpenBag)
            ScreenManager.Instance.Open<ScreenInventory>();
        game.Wait(0.5);
        OpenShop(game);
        var screens = ScreenManager.Instance.OpenScreens.ToList();
        Shop.Preview(Mount(tried));
        Shop.ButtonTestMount();
        game.WaitUntil(() => ScreenManager.Instance.currentScreen is ScreenMountTest);
        Assert.Equal((15, 3, tried), (game.Hero.currentPosIndex.x, game.Hero.currentPosIndex.y, Ridden(game)));
        Assert.True(game.Hero.canMove);

        game.Wait(1);
        game.Game.Input.PostKey(Key.PadEast, isDown: true);
        game.Game.Input.PostKey(Key.PadEast, isDown: false);
        game.WaitUntil(() => ScreenManager.Instance.currentScreen == Shop && !ScreenFade.Instance.IsCovering);
        game.Wait(0.1);
        Assert.Equal((cell, his), (game.Hero.currentPosIndex, Ridden(game)));
        Assert.True(game.Places.currentLocation is Town && game.Game.Time.IsPaused);
        Assert.Equal(screens, ScreenManager.Instance.OpenScreens);
        Assert.Equal(hasOpenBag, ScreenInventory.Instance.IsShown);
    }

    [Fact]
    public void Arrow_keys_lead_from_colour_to_colour_and_on_to_the_next_page()
    {
        using var game = ComeHome();
        OpenShop(game);
        Assert.Equal([0, 0, 0, 1, 1, 1, 2], Enumerable.Repeat(Key.Right, 7).Select(Press));
        Assert.Equal([1, 1, 1, 0], Enumerable.Repeat(Key.Left, 4).Select(Press));
        // The keys go on from the button that tries the animal to the button that buys it.
        Press(Key.Down);
        Assert.Equal("TryRide", game.Game.Canvas.Focus.Current?.Name);
        Press(Key.Right);
        Assert.Equal("Buy", game.Game.Canvas.Focus.Current?.Name);

        int Press(Key key)
        {
            game.Game.Input.PostKey(key, isDown: true);
            game.Wait(0.1);
            game.Game.Input.PostKey(key, isDown: false);
            game.Wait(0.1);
            return Shop.Carousel.CurrentPage;
        }
    }

    static int? Ridden(TestCampaign game) => game.Hero.currentMount?.playerEquipment.id;
}
