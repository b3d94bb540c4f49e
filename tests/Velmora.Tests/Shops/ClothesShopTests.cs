using Velmora.Engine;
using Velmora.Shops;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Shops;

public sealed class ClothesShopTests
{
    static ScreenClothesShop Shop => ScreenClothesShop.Instance;
    static (int Coins, int Gems) Total => (Shop.totalPriceCoins, Shop.totalPriceGems);

    static void Try(Customer he, Category tab, int id)
    {
        Shop.tabsParent.Chosen = (int)tab;
        Customer.Card(Shop, id).Click();
        he.Wait(0.15);
    }

    [Fact]
    public void He_pays_once_for_what_he_tries_on_and_leaves_as_the_preview_shows_him()
    {
        using var he = new Customer(coins: 1000, gems: 100, owns: "0,3|1,2|", wears: "3|2|||||", world: 2);
        he.Open<ScreenClothesShop>();
        Assert.Equal(((0, 0), false), (Total, Shop.buttonBuy.IsEnabled));
        Try(he, Category.Shirt, 19);
        Assert.Equal((150, 0), Total);
        Try(he, Category.Shirt, 3);
        Try(he, Category.Pants, 34);
        Try(he, Category.Shoes, 27);
        Assert.Equal((100, 75), Total);

        Shop.ButtonBuy();
        Shop.ButtonBuy();
        he.Restart();
        Assert.Equal((900, 25), he.Money);
        Assert.Equal(("3|34|27||||", "0,3|1,2|1,34|2,27|"), (he.Worn, he.Owned));
    }

    [Fact]
    public void A_locked_piece_is_only_worn_by_the_preview_until_he_goes_on()
    {
        using var he = new Customer(coins: 1000, gems: 100, owns: "0,3||", wears: "3||||||");
        he.Open<ScreenClothesShop>();
        Try(he, Category.Shoes, 27);
        var total = Total;
        Shop.tabsParent.Chosen = (int)Category.Shirt;
        var locked = Shop.contentScreen.FindAll<ButtonPlayerEquipmentShop>().First(x => x.Current == Card.State.Locked);
        for (var time = 0; time < 2; time++)
        {
            locked.Click();
            he.Wait(0.2);
            Assert.Equal((total, false), (Total, Shop.buttonBuy.IsEnabled));
            // The slot shows the locked shirt, and then his own again.
            Shop.contentScreen.Find<Slot>()!.Click();
            he.Wait(0.2);
            Assert.True(Shop.buttonBuy.IsEnabled);
        }
        Shop.ButtonBuy();
        Assert.Equal("3||27||||", he.Worn);
    }

    /// <summary>The clicks come while the curtain is shut.</summary>
    [Fact]
    public void However_quickly_he_clicks_the_total_is_what_the_preview_wears()
    {
        using var he = new Customer(coins: 1000);
        he.Open<ScreenClothesShop>();
        Try(he, Category.Shirt, 19);
        Customer.Card(Shop, 1).Click();
        Customer.Card(Shop, 20).Click();
        Shop.ButtonBuy();
        Assert.Equal((1000, 0), he.Money);
        he.Wait(0.2);
        Assert.Equal((500, 0), Total);

        // The player clicks twice on the slot of the shirt that he is trying on.
        var slot = Shop.contentScreen.Find<Slot>()!;
        slot.Click();
        slot.Click();
        he.Wait(0.2);
        Assert.Equal((0, 0), Total);
    }

    [Theory]
    [InlineData("", 0, 7, false)]
    [InlineData("", 1, 1, false)]
    [InlineData("", 1, 2, true)]
    [InlineData("", 2, 0, true)]
    [InlineData("0,16|", 0, 7, true)]
    public void What_is_locked_says_why_unless_he_owns_it(string owns, int world, int stage, bool isOpen)
    {
        using var he = new Customer(coins: 1000, owns: owns, world: world, stage: stage);
        he.Open<ScreenClothesShop>();
        var card = Customer.Card(Shop, 16);
        card.Click();
        he.Wait(0.2);
        Assert.Equal(isOpen, card.IsChosen);
        if (isOpen)
            return;
        Assert.Equal("2-2", card.Price.Text);
        var balloon = ScreenNotifications.Instance.transformNotificationBalloon;
        Assert.Equal("Finish stage 2 of Toy", balloon.Text.Text);

        // Whoever presses twice in haste can still read the balloon. The next press on any device closes it.
        he.Game.Input.PostKey(Key.PadDown, isDown: true);
        he.Wait(0.5);
        Assert.True(balloon.IsActive);
        he.Game.Input.PostKey(Key.PadUp, isDown: true);
        he.Wait(0.5);
        Assert.False(balloon.IsActive);
    }

    /// <summary>
    /// Pieces that aren't for sale are shown only to players who own them. A collection stays together, with its locked
    /// pieces last.
    /// </summary>
    [Fact]
    public void Goods_stand_by_price_and_collections_together()
    {
        using var he = new Customer(owns: "2,34|");
        var shoes = ShopOrder.Of(he.Wardrobe.equipmentLists[(int)Category.Shoes]).ConvertAll(piece => piece.id);
        Assert.Equal(
            [27, 26, 28, 21, 22, 23, 24, 25, 1, 2, 3, 4, 5, 7, 8, 9, 10, 11, 47, 48, 39, 37, 38, 34],
            shoes.Take(24)
        );
        he.Open<ScreenClothesShop>();
        Shop.tabsParent.Chosen = (int)Category.Shoes;
        Assert.Equal(Card.State.Owned, Customer.Card(Shop, 34).Current);
        Assert.Throws<InvalidOperationException>(() => Customer.Card(Shop, 36));
    }

    [Fact]
    public void What_he_has_taken_off_before_he_pays_stays_in_his_bag()
    {
        using var he = new Customer(coins: 9000, owns: "0,1|", wears: "1||||||");
        he.Open<ScreenClothesShop>();
        var shop = ScreenClothesShop.Instance;
        shop.ButtonClear();
        shop.tabsParent.Chosen = (int)Category.Pants;
        shop.FirstItem!.Click();
        he.Wait(1);
        shop.ButtonBuy();
        Assert.Null(he.Wardrobe.equipedShirt);
        Assert.NotNull(he.Wardrobe.equipedPants);
        Assert.StartsWith("0,1|1,", he.Owned);
    }
}
