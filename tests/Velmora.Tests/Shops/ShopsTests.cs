using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Services;
using Velmora.Shops;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Tests.Shops;

public sealed class ShopsTests
{
    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenPopup Popup => ScreenPopup.Instance;

    [Fact]
    public void An_accessory_with_two_effects_is_owned_in_both_tabs()
    {
        using var he = new Customer(gems: 300, world: 2);
        he.Open<ScreenAccessoriesShop>();
        var shop = ScreenAccessoriesShop.Instance;
        Assert.True(Customer.Card(shop, 1).IsChosen);

        shop.tabsParent.Chosen = 1;
        Customer.Card(shop, 7).Click();
        shop.ButtonBuy();
        Assert.Equal((true, "Put it on"), (shop.buttonBuy.IsEnabled, shop.buttonBuy.Label!.Text));
        shop.ButtonBuy();
        Assert.Contains(he.Wardrobe.equippedAccessories, static piece => piece?.id == 7);
        shop.tabsParent.Chosen = 2;
        Assert.Equal((Card.State.Owned, 50), (Customer.Card(shop, 7).Current, he.Save.Gems));
        Customer.Card(shop, 7).Click();
        Assert.False(shop.buttonBuy.IsEnabled);
    }

    [Fact]
    public void What_a_world_has_unlocked_is_pale_no_longer()
    {
        using var he = new Customer(gems: 300);
        foreach (var (world, state, alpha) in new[] { (0, Card.State.Locked, 0.45f), (2, Card.State.ForGems, 1) })
        {
            he.Save.SaveCurrentWorld(world);
            he.Open<ScreenAccessoriesShop>();
            ScreenAccessoriesShop.Instance.tabsParent.Chosen = 1;
            var card = Customer.Card(ScreenAccessoriesShop.Instance, 7);
            Assert.Equal((state, alpha), (card.Current, card.Icon.Alpha));
            ScreenAccessoriesShop.Instance.ButtonClose();
            he.Wait(1);
        }
    }

    [Fact]
    public void A_locked_accessory_shows_what_it_does_and_what_unlocks_it_but_isnt_sold()
    {
        using var he = new Customer(gems: 300);
        he.Open<ScreenAccessoriesShop>();
        var shop = ScreenAccessoriesShop.Instance;
        shop.tabsParent.Chosen = 1;
        var card = Customer.Card(shop, 7);
        card.Click();
        var told = shop
            .contentScreen.FindAll<Label>()
            .Where(static label => label.Alpha > 0)
            .Select(x => x.Text)
            .ToList();
        Assert.Contains(card.playerEquipment.Name, told);
        Assert.Contains(told, static text => text.StartsWith("Finish stage"));
        Assert.False(shop.buttonBuy.IsEnabled);
        shop.ButtonBuy();
        Assert.Equal((300, false), (he.Save.Gems, he.Wardrobe.IsEquipmentOwned(card.playerEquipment)));
    }

    [Theory]
    [InlineData(210, 7, 11, true)]
    [InlineData(100, 60, 5, false)]
    [InlineData(0, 200, 1, true)]
    public void Accessories_open_with_what_he_can_pay_or_will_soon(int coins, int gems, int id, bool canPay)
    {
        using var he = new Customer(coins, gems);
        he.Open<ScreenAccessoriesShop>();
        var shop = ScreenAccessoriesShop.Instance;
        Assert.Equal((true, canPay), (Customer.Card(shop, id).IsChosen, shop.buttonBuy.Label!.IsActive));

        he.Save.Gems += 500;
        Assert.True(shop.buttonBuy.Label.IsActive);
    }

    [Fact]
    public void A_fur_whose_first_hero_isnt_his_costs_both_and_he_is_this_one_at_once()
    {
        using var he = new Customer(coins: 250, gems: 50);
        he.Open<ScreenBuyAvatar>();
        var (shop, avatars) = (ScreenBuyAvatar.Instance, PlayerAvatarManager.Instance);
        shop.Carousel.GoToScreen(1);
        shop.Preview(avatars.GetAvatarById(12));
        shop.ButtonBuy();
        shop.ButtonBuy();
        he.Restart();
        Assert.Equal((0, 0), he.Money);
        Assert.Equal((12, "12|2|"), (PlayerAvatarManager.Instance.currentAvatar.id, he.Save.AvatarInventory));
    }

    [Fact]
    public void Who_lacks_coins_is_led_to_the_shop_and_spends_them_where_he_was()
    {
        using var he = new Customer(coins: 300, gems: 30);
        he.Open<ScreenClothesShop>();
        Customer.Card(ScreenClothesShop.Instance, 1).Click();
        he.Wait(0.2);
        ScreenClothesShop.Instance.ButtonBuy();
        Assert.Equal("You need 200 more coins. Open the shop?", Popup.contentScreen.Find<Label>("Message")!.Text);

        Popup.ButtonYes();
        he.Wait(0.5);
        ScreenShop.Instance.ButtonBuyCoins(0);
        Popup.ButtonOk();
        he.Wait(0.5);
        he.Close();
        Assert.Same(ScreenClothesShop.Instance, Screens.currentScreen);
        ScreenClothesShop.Instance.ButtonBuy();
        Assert.Equal(((300, 0), "0,1|"), (he.Money, he.Owned));
        he.Wait(5);
        Assert.Equal((300, 0), he.Money);
    }

    /// <summary>
    /// Whenever a purchase changes something, the test reads the file as a game would that starts after a kill.
    /// </summary>
    [Fact]
    public void Killed_while_he_pays_he_has_his_money_or_the_goods()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        using (var stored = Preferences.Open(Path.Combine(folder, "preferences.db")))
        using (var he = new Customer(coins: 9000, gems: 9000, stored: stored))
        {
            var seen = new List<string>();
            he.Save.Wallet.Coins.Changed += () => seen.Add(Stored(folder));
            he.Save.Wallet.Gems.Changed += () => seen.Add(Stored(folder));
            he.Wardrobe.Gained += _ => seen.Add(Stored(folder));

            Buys<ScreenClothesShop>(shop => shop.ButtonBuy(), shop => Customer.Card(shop, 19).Click());
            Buys<ScreenAccessoriesShop>(shop => shop.ButtonBuy(), shop => Customer.Card(shop, 2).Click());
            Buys<ScreenBuyAvatar>(
                shop => shop.ButtonBuy(),
                shop => shop.Preview(PlayerAvatarManager.Instance.GetAvatarById(3))
            );
            Buys<ScreenBuyMount>(shop => shop.ButtonBuy());
            Buys<ScreenBuyAccessorySlot>(shop => shop.ButtonBuy1Slot());
            Buys<ScreenAccessoryOffer>(shop => shop.ButtonBuyAccessory(0));
            Buys<ScreenShop>(shop => shop.ButtonBuyCoins(0));

            void Buys<T>(Action<T> buy, Action<T>? choose = null)
                where T : ScreenBaseModel, new()
            {
                he.Open<T>();
                Assert.True(he.Game.Time.IsPaused, $"Somebody could strike him behind {typeof(T).Name}.");
                choose?.Invoke(Screens.Screen<T>());
                he.Wait(0.2);
                var before = Stored(folder);
                seen.Clear();
                buy(Screens.Screen<T>());
                Assert.NotEqual(before, Stored(folder));
                Assert.NotEmpty(seen);
                Assert.All(seen, moment => Assert.Contains(moment, (string[])[before, Stored(folder)]));
                Popup.ButtonOk();
                he.Wait(0.5);
                if (Screens.IsScreenOpen<T>())
                    he.Close();
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What a game would find in a copy of the file: money, things, heroes and slots.</summary>
    static string Stored(string folder)
    {
        var copy = Directory.CreateTempSubdirectory("velmora-").FullName;
        foreach (var file in Directory.GetFiles(folder))
            File.WriteAllBytes(Path.Combine(copy, Path.GetFileName(file)), File.ReadAllBytes(file));
        try
        {
            using var stored = Preferences.Open(Path.Combine(copy, "preferences.db"));
            var wallet = new Wallet(stored);
            return string.Join(
                ' ',
                wallet.Coins.Amount + wallet.Coins.Owed,
                wallet.Gems.Amount,
                stored.Text("EquipmentInventory"),
                stored.Text("AvatarInventory"),
                stored.Int("AccessorySlots")
            );
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    [Fact]
    public void Who_lacks_gems_is_led_to_the_free_ones()
    {
        using var he = new Customer(gems: 1);
        he.Save.TrySpendGems(30);
        Assert.Equal(
            "You need 29 more gems. Kings, quests and new levels bring some. Open the shop?",
            Popup.contentScreen.Find<Label>("Message")!.Text
        );
        Popup.ButtonYes();
        he.Wait(0.5);
        ScreenShop.Instance.buttonFreeGem.Click();
        he.Wait(ScreenFilm.FilmSeconds + 1);
        Popup.ButtonOk();
        he.Wait(4);
        Assert.Equal((6, false), (he.Save.Gems, ScreenShop.Instance.buttonFreeGem.IsEnabled));

        ScreenShop.Instance.ButtonBuyCoins(0);
        Assert.Equal("You need 24 more gems.", Popup.contentScreen.Find<Label>("Message")!.Text);
    }

    [Theory]
    [InlineData("01/01/1990 12:00:00", 0)]
    [InlineData("05/01/2026 03:59:59", 0)]
    [InlineData("05/01/2026 04:00:01", 1)]
    [InlineData("05/01/2026 10:00:00", 6 * 3600)]
    [InlineData("12/24/2031 10:00:00", 6 * 3600)]
    [InlineData("yesterday", 0)]
    public void Free_gems_come_every_six_hours_whatever_the_clock_was_set_to(string claimed, int seconds)
    {
        using var he = new Customer();
        he.Save.TimeGotFreeGems = claimed;
        Assert.Equal(seconds, ShopOffersSystem.Instance.FreeGems.SecondsLeft);
        Assert.Equal(seconds == 0, ShopOffersSystem.Instance.CanGetFreeGems());
    }

    /// <summary>
    /// A player who runs on at once gets the offer when he next rests, unless he has bought a shield by then.
    /// </summary>
    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(true, false, 3)]
    [InlineData(true, true, null)]
    public void Who_falls_twice_on_the_same_way_is_offered_shields_once(bool runsOn, bool buysOne, int? offeredAfter)
    {
        var stored = new Preferences();
        stored.Set("CurrentStage", 5);
        using var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Room is not null);
        game.Save.SaveCurrentStage(7);
        game.Save.VisitedTown = true;
        game.Save.ShowedBoostTutorial = true;
        for (var defeat = 1; defeat <= 4; defeat++)
        {
            game.GoOn();
            var wardrobe = PlayerEquipmentManager.Instance;
            if (buysOne && defeat == 3)
                wardrobe.Give(wardrobe.GetEquipmentById(Category.Accessory, 1)!);
            game.Hero.HP = 0;
            game.Hero.dead = true;
            GameManager.Instance.Die();
            game.WaitUntil(() => Screens.currentScreen == ScreenRevive.Instance);
            game.Wait(0.5);
            ScreenRevive.Instance.ButtonSkip();
            game.WaitUntil(() => game.Room is not null);
            if (runsOn && defeat == 2)
                continue;
            game.Wait(4);
            Assert.Equal(defeat == offeredAfter, Screens.IsScreenOpen<ScreenAccessoryOffer>());
            if (!Screens.IsScreenOpen<ScreenAccessoryOffer>())
                continue;
            var offer = ScreenAccessoryOffer.Instance;
            var shields = wardrobe.equipmentLists[(int)Category.Accessory].Take(3);
            Assert.Equal([120, 300, 600], shields.Select(offer.PriceWithDiscount));
            Screens.PressCancel();
            game.Wait(0.5);
        }
    }

    [Fact]
    public void A_shield_on_offer_is_sold_once()
    {
        using var he = new Customer(gems: 1000, owns: "3,2|");
        he.Open<ScreenAccessoryOffer>();
        var offer = ScreenAccessoryOffer.Instance;
        offer.ButtonBuyAccessory(1);
        offer.ButtonBuyAccessory(0);
        offer.ButtonBuyAccessory(0);
        Assert.Equal((880, "3,2|3,1|"), (he.Save.Gems, he.Owned));
        Assert.Equal(1, he.Save.CurrentAccessoryOffer);

        // The player buys the piece in the shop above the offer.
        he.Wardrobe.AddEquipmentToInventory(he.Piece(Category.Accessory, 3));
        Assert.All(
            Buttons(offer.contentScreen).Where(button => button is { Label: null } and not SignButton),
            buy => Assert.False(buy.IsEnabled)
        );
    }

    static IEnumerable<Button> Buttons(Widget place) =>
        place.Children.OfType<Widget>().SelectMany(child => child is Button button ? [button] : Buttons(child));

    /// <summary>
    /// On every screen that shows money, the player moves the frame nowhere, and presses Enter again and again.
    /// </summary>
    [Fact]
    public void Nobody_pays_by_a_hasty_key()
    {
        foreach (var type in ScreenManager.All)
        {
            using var he = new Customer(coins: 9000, gems: 9000);
            he.Press(Key.Down);
            if (Screens.Screen(type) is not { ShowsMoney: true } screen)
                continue;
            Screens.ShowUpon(screen);
            for (var press = 0; press < 6 && Screens.currentScreen == screen; press++)
            {
                he.Wait(0.35);
                he.Press(Key.Enter);
            }
            Assert.True(he.Money is { Coins: >= 9000, Gems: >= 9000 }, $"{type.Name} took money.");
        }
    }

    /// <summary>
    /// The shop is still opening, the letter is still rising, or a message of thanks lies over the shop.
    /// </summary>
    [Theory]
    [InlineData(typeof(ScreenShop), 0.2, false)]
    [InlineData(typeof(ScreenLetter), 0.85, false)]
    [InlineData(typeof(ScreenClothesShop), 0.8, true)]
    public void One_tap_on_the_X_leaves_and_an_early_one_on_a_price_pays_nothing(Type type, double after, bool thanks)
    {
        using var he = new Customer(gems: 9000);
        var screen = Screens.Screen(type);
        Screens.ShowUpon(screen);
        if (thanks)
        {
            he.Wait(1);
            ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful");
        }
        he.Wait(after);
        foreach (
            var price in Buttons(screen.contentScreen).Where(button => button is { IsForGood: true, IsActive: true })
        )
            he.Touch(price, 0.01);
        he.Touch(Buttons(screen.contentScreen).First(button => button is SignButton { Tone: Tone.Berry }), 0.05);
        he.Wait(1.5);
        Assert.Equal((false, false, 9000), (screen.IsShown, ScreenPopup.Instance.IsShown, he.Save.Gems));
    }

    /// <summary>
    /// The first press moves the frame to the price, and the second one pays. Then the player goes on from where he
    /// was. One press too many meets a piece that he already owns.
    /// </summary>
    [Theory]
    [InlineData(typeof(ScreenClothesShop))]
    [InlineData(typeof(ScreenAccessoriesShop))]
    [InlineData(typeof(ScreenBuyAvatar))]
    [InlineData(typeof(ScreenBuyMount))]
    public void Nobody_pays_by_his_first_press_nor_for_anything_but_what_he_has_gone_to(Type type)
    {
        using var he = new Customer(coins: 9000, gems: 9000);
        he.Game.Outside.Screen.Resize(1280, 720);
        he.Press(Key.Down);
        var shop = Screens.Screen(type);
        Screens.ShowUpon(shop);
        he.Wait(2);
        he.Press(Key.Enter);
        Assert.Equal((9000, 9000), he.Money);
        he.Game.Canvas.Focus.Show(shop.FirstForKeys);
        he.Press(Key.Right);
        var ware = he.Game.Canvas.Focus.Current;
        he.Press(Key.Enter);
        he.Press(Key.Enter);
        Assert.Equal((9000, 9000), he.Money);
        he.Wait(0.5);
        he.Press(Key.Enter);
        if (shop is ScreenAccessoriesShop)
        {
            // These cost gems, and those are asked for.
            Assert.Equal((9000, 9000), he.Money);
            he.Wait(1);
            he.Press(Key.Enter);
        }
        var money = he.Money;
        Assert.NotEqual((9000, 9000), money);
        he.Wait(0.5);
        he.Press(Key.Enter);
        he.Wait(0.5);
        Assert.Equal(ware, he.Game.Canvas.Focus.Current);
        for (var press = 0; press < 4; press++)
        {
            he.Wait(1);
            he.Press(Key.Enter);
        }
        Assert.Equal(money, he.Money);
    }

    /// <summary>
    /// 300 of a player's 308 coins once went with one click: he had chosen another hero, and the key that said "Select"
    /// bought him. Coins that he has just got count, too, although they still fly to the counter.
    /// </summary>
    [Theory]
    [InlineData(308, 0)]
    [InlineData(8, 300)]
    public void A_hand_on_its_way_to_another_key_buys_nothing_and_most_of_his_money_is_asked_for(int coins, int flying)
    {
        using var he = new Customer(coins);
        he.Open<ScreenBuyAvatar>();
        he.Save.Wallet.Coins.Owe(flying);
        ScreenBuyAvatar.Instance.Carousel.GoToScreen(1);
        he.Game.WaitUntil(static () => Key().Name == "Buy");
        he.Touch(Key(), 0.1);
        Assert.False(ScreenPopup.Instance.IsShown);
        he.Wait(1);
        he.Touch(Key(), 0.1);
        he.Wait(1);
        Assert.Equal((true, 308), (ScreenPopup.Instance.IsShown, he.Save.Wallet.Coins.Total));

        static MainButton Key() =>
            ScreenBuyAvatar.Instance.contentScreen.FindAll<MainButton>().Single(static key => key.IsActive);
    }

    /// <summary>
    /// A newcomer had chosen his shoes. On the key that buys he pressed Right, and paid 200 of his 311 coins for
    /// others.
    /// </summary>
    [Theory]
    [InlineData(typeof(ScreenClothesShop), 200)]
    [InlineData(typeof(ScreenBuyAvatar), 500)]
    public void Keys_lead_from_the_price_back_to_the_ware_and_most_of_his_money_is_asked_for(Type type, int coins)
    {
        using var he = new Customer(coins);
        he.Game.Outside.Screen.Resize(1280, 720);
        he.Press(Key.Down);
        var shop = Screens.Screen(type);
        Screens.ShowUpon(shop);
        he.Wait(1);
        var focus = he.Game.Canvas.Focus;
        focus.Show(shop.FirstForKeys);
        he.Press(Key.Right);
        var ware = focus.Current;
        he.Press(Key.Enter);
        he.Wait(0.5);
        Assert.IsType<MainButton>(focus.Current);
        he.Press(type == typeof(ScreenClothesShop) ? Key.Right : Key.Up);
        Assert.Same(ware, focus.Current);

        foreach (var press in new[] { "on the ware", "on its price" })
        {
            Assert.False(ScreenPopup.Instance.IsShown, press);
            he.Press(Key.Enter);
            he.Wait(0.6);
        }
        Assert.Equal((true, coins), (ScreenPopup.Instance.IsShown, he.Save.Coins));
        he.Press(Key.Escape);
        he.Wait(1);
        Assert.Equal((shop, coins), (Screens.currentScreen, he.Save.Coins));
    }

    /// <summary>
    /// The preview shows each piece that the player passes, but he pays only for the piece at which he stops.
    /// </summary>
    [Fact]
    public void What_he_only_passed_in_one_tab_isn_t_in_the_next_ones_price()
    {
        using var he = new Customer(coins: 9000);
        he.Open<ScreenClothesShop>();
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.E, Key.Right])
            he.Press(key);
        var shoes = Assert.IsType<ButtonPlayerEquipmentShop>(he.Game.Canvas.Focus.Current).playerEquipment;
        Assert.Equal(shoes.Price, ScreenClothesShop.Instance.totalPriceCoins);
    }

    /// <summary>This must hold wherever the chosen tab stands, and whatever is nearer.</summary>
    [Fact]
    public void Up_leads_from_the_goods_to_the_chosen_tab_sideways_to_others_and_down_to_the_first_ware()
    {
        using var he = new Customer(coins: 9000);
        he.Game.Outside.Screen.Resize(1280, 720);
        he.Open<ScreenAccessoriesShop>();
        var (shop, focus) = (ScreenAccessoriesShop.Instance, he.Game.Canvas.Focus);
        var tabs = shop.tabsParent;
        tabs.Chosen = 3;
        focus.Show(First());
        foreach (var (way, tab) in new[] { (Key.Up, 3), (Key.Right, 3), (Key.Left, 2), (Key.Left, 1), (Key.Right, 2) })
        {
            he.Press(way);
            Assert.Equal((tab, tabs[tab]), (tabs.Chosen, focus.Current));
        }
        he.Press(Key.Down);
        Assert.Equal(First(), focus.Current);

        Card First() => shop.contentScreen.FindAll<Card>().First(static card => card.IsActive);
    }

    /// <summary>The player was still fighting when the offer appeared.</summary>
    [Fact]
    public void An_offer_that_comes_unasked_hears_no_key_at_first_and_never_a_steering_finger()
    {
        using var he = new Customer();
        Screens.ShowUpon(ScreenAccessoryOffer.Instance);
        he.Wait(1);
        var close = ScreenAccessoryOffer.Instance.contentScreen.Find<SignButton>("Close")!;
        he.Touch(close, 0.1, pull: new(10, 0));
        Assert.True(Screens.IsScreenOpen<ScreenAccessoryOffer>());
        he.Touch(close, 0.1);
        Assert.False(Screens.IsScreenOpen<ScreenAccessoryOffer>());
        he.Wait(0.5);

        he.Press(Key.Down);
        Screens.ShowUpon(ScreenAccessoryOffer.Instance);
        he.Wait(0.4);
        he.Press(Key.Enter);
        he.Wait(0.4);
        Assert.True(Screens.IsScreenOpen<ScreenAccessoryOffer>());
        he.Press(Key.Enter);
        Assert.False(Screens.IsScreenOpen<ScreenAccessoryOffer>());
    }

    /// <summary>
    /// The first Enter after opening a screen by keys neither closes it nor pays for a piece that the player hasn't
    /// chosen.
    /// </summary>
    [Theory]
    [InlineData(typeof(ScreenInventory))]
    [InlineData(typeof(ScreenClothesShop))]
    [InlineData(typeof(ScreenAccessoriesShop))]
    [InlineData(typeof(ScreenBuyAvatar))]
    public void Enter_chooses_and_Escape_closes(Type type)
    {
        using var he = new Customer(coins: 9000, gems: 9000, owns: "3,4|");
        var screen = Screens.Screen(type);
        he.Press(Key.Down);
        Screens.ShowUpon(screen);
        he.Wait(0.5);
        Assert.NotNull(he.Game.Canvas.Focus.Current);
        he.Press(Key.Enter);
        he.Wait(0.5);
        Assert.Equal((true, (9000, 9000)), (Screens.IsScreenOpen(screen), he.Money));
        for (var presses = 0; presses < 3 && Screens.currentScreen != ScreenIngame.Instance; presses++)
        {
            he.Press(Key.Escape);
            he.Wait(0.5);
        }
        Assert.False(screen.IsShown);
    }

    /// <summary>
    /// A player who dies again and again is offered help. Hard stages are meant to be hard, so they don't count.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Only_falls_in_usual_stages_bring_an_offer_nearer(bool isHard, int counted)
    {
        using var game = new TestCampaign();
        game.GoOnTo("Town");
        game.Places.SetOut(world: 0, stage: 0, isHard);
        game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
        game.GoOn();
        game.Places.RespawnOnCheckpoint();
        game.WaitUntil(() => game.Room is not null && !game.Places.IsOnTheWay);
        Assert.Equal(counted, game.Save.QtyDiesCurrentSequence);
    }

    [Fact]
    public void Free_gems_are_news_again_when_the_next_are_there()
    {
        using var he = new Customer();
        var offers = ShopOffersSystem.Instance;
        offers.alreadyDismissFreeGemNotification = true;
        offers.SetGetFreeGems();
        Assert.False(offers.HasNews);
        he.Clock.Now += TimeSpan.FromHours(ShopOffersSystem.hoursToFreeGem);
        Assert.True(offers.HasNews);
    }

    /// <summary>Prizes lie among the clothes for sale only if he has won them.</summary>
    [Fact]
    public void No_shelf_offers_what_can_only_be_won()
    {
        using var he = new Customer(owns: "0,41|");
        he.Open<ScreenClothesShop>();
        var shop = ScreenClothesShop.Instance;
        var unsold = new List<PlayerEquipment>();
        for (var tab = 0; tab < 3; tab++)
        {
            shop.tabsParent.Chosen = tab;
            unsold.AddRange(
                shop.contentScreen.FindAll<ButtonPlayerEquipmentShop>()
                    .Where(card => card is { IsActive: true, playerEquipment.cantBuy: true })
                    .Select(card => card.playerEquipment)
            );
        }
        Assert.Equal([he.Piece(Category.Shirt, 41)], unsold);
    }
}
