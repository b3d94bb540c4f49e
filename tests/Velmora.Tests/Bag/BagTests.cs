using Velmora.Bag;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Presents;
using Velmora.Shops;
using Velmora.Tests.Shops;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;
using Player = Velmora.Hero.Player;

namespace Velmora.Tests.Bag;

public sealed class BagTests
{
    const int Sword = 4;
    const int Clover = 12;

    static ScreenInventory Bag => ScreenInventory.Instance;
    static ScreenManager Screens => ScreenManager.Instance;

    [Fact]
    public void What_he_puts_on_is_his_strength_at_once_and_stays_on_when_the_game_is_killed()
    {
        using var he = new Customer(owns: "0,3|0,19|3,4|3,12|", wears: "3||||||");
        he.Open<ScreenInventory>();
        Assert.True(he.Game.Time.IsPaused);
        Customer.Item(Sword).Click();
        Assert.Equal(5, GameManager.Instance.player.ChanceOf(Player.Attribute.Critical));

        Bag.tabsParent.Chosen = 0;
        Customer.Item(19).Click();
        Assert.Equal("19|||4|||", he.Worn);
        he.Wait(0.1);
        Customer.Item(19).Click();
        he.Restart();
        Assert.Equal("|||4|||", he.Worn);
        Assert.Equal(Sword, he.Wardrobe.equippedAccessories[0]?.id);
    }

    /// <summary>
    /// The finger (or the mouse), how long it presses, and whether that shows the accessory's text instead of choosing
    /// it.
    /// </summary>
    [Theory]
    [InlineData(0, 0.08, false)]
    [InlineData(0, 0.15, true)]
    [InlineData(InputState.MouseFinger, 0.25, false)]
    [InlineData(InputState.MouseFinger, 0.35, true)]
    public void An_accessory_that_is_held_is_read_and_changes_nothing(int finger, double seconds, bool isRead)
    {
        using var he = new Customer(owns: "3,4|3,12|");
        he.Open<ScreenInventory>();
        he.Touch(Customer.Item(Clover), seconds, finger);
        Assert.Equal(isRead, Bag.containerEquipmentInfo.WasRead);
        Assert.Equal(isRead ? "" : "12", he.Worn.Trim('|'));

        // Each press is timed on its own: two quick presses don't add up to a long one.
        he.Touch(Customer.Item(Sword), 0.06, finger);
        he.Touch(Customer.Item(Sword), 0.06, finger);
        Assert.False(Bag.containerEquipmentInfo.showing);
        Assert.DoesNotContain("4", he.Worn);
    }

    /// <summary>
    /// The mark stays until the player has looked at the tab or put the piece on. The bag opens at such a tab.
    /// </summary>
    [Theory]
    [InlineData("", Category.Accessory)]
    [InlineData("4,0|1,3|", Category.Pants)]
    [InlineData("0,3|3,4|", Category.Accessory)]
    public void The_bag_opens_where_it_holds_something(string owned, Category tab)
    {
        using var he = new Customer(owns: owned);
        he.Open<ScreenInventory>();
        Assert.Equal(tab, (Category)Bag.tabsParent.Chosen);
    }

    [Fact]
    public void A_tab_tells_of_something_new()
    {
        using var he = new Customer(owns: "3,4|");
        foreach (var category in (Category[])[Category.Shirt, Category.Pants, Category.Shoes])
            he.Wardrobe.AddEquipmentToInventory(he.Wardrobe.equipmentLists[(int)category][0]);
        he.Wardrobe.EquipEquipment(he.Wardrobe.equipmentLists[(int)Category.Shoes][0]);
        Assert.Equal("Shirt Pants", News());
        he.Restart();
        he.Open<ScreenInventory>();
        Assert.Equal(((int)Category.Shirt, "Pants"), (Bag.tabsParent.Chosen, News()));
        Bag.tabsParent.Chosen = (int)Category.Pants;
        Assert.Equal("", News());

        string News() => string.Join(' ', Enum.GetValues<Category>().Where(he.Wardrobe.HasNews));
    }

    /// <summary>Number 99 comes from a newer version of the game, which the player may start again.</summary>
    [Fact]
    public void What_nobody_knows_keeps_its_place_while_another_is_free()
    {
        using var he = new Customer(owns: "3,4|3,99|", wears: "|||99|||");
        he.Open<ScreenInventory>();
        Customer.Item(Sword).Click();
        Assert.Contains("99", he.Worn.Split('|'));
        Assert.Contains("4", he.Worn.Split('|'));
    }

    [Fact]
    public void Keys_alone_choose_read_and_close()
    {
        using var he = new Customer(owns: "3,4|3,12|");
        he.Press(Key.Tab);
        he.Press(Key.Tab);
        he.Open<ScreenInventory>();
        he.Press(Key.Enter);
        Assert.Equal("4", he.Worn.Trim('|'));

        he.Press(Key.Right);
        he.Press(Key.Enter, seconds: 0.5);
        Assert.True(Bag.containerEquipmentInfo.WasRead);
        Assert.Equal("4", he.Worn.Trim('|'));
        he.Wait(0.3);
        he.Press(Key.Escape);
        Assert.False(Screens.IsScreenOpen<ScreenInventory>());
    }

    /// <summary>The key was still down when the bag closed, and the piece was put on when it opened again.</summary>
    [Fact]
    public void A_press_ends_with_the_bag()
    {
        using var he = new Customer(owns: "3,4|3,12|");
        he.Press(Key.Tab);
        he.Press(Key.Tab);
        he.Open<ScreenInventory>();
        he.Game.Input.PostKey(Key.Enter, isDown: true);
        he.Wait(0.02);
        ScreenManager.Instance.Hide(Bag);
        he.Wait(0.5);
        he.Game.Input.PostKey(Key.Enter, isDown: false);
        he.Wait(0.1);
        he.Open<ScreenInventory>();
        Assert.Equal("", he.Worn.Trim('|'));
    }

    /// <summary>The key once led to the ride beside the list, and Enter then opened another tab.</summary>
    [Theory]
    [InlineData(1280, 720, null)]
    [InlineData(432, 900, "ClothesStore")]
    public void Down_leads_out_of_the_list_only_to_what_lies_below_it(int width, int height, string? below)
    {
        using var he = new Customer(owns: "0,19|0,20|");
        he.Game.Outside.Screen.Resize(width, height);
        he.Open<ScreenInventory>();
        for (var i = 0; i < 3; i++)
            he.Press(Key.PadLeftShoulder);
        var focus = he.Game.Canvas.Focus;
        Assert.Same(Customer.Item(19), focus.Current);
        he.Press(Key.PadDown);
        Assert.Equal(below ?? Customer.Item(19).Name, focus.Current?.Name);
    }

    [Fact]
    public void A_third_accessory_needs_a_slot_that_is_paid_for_once()
    {
        using var he = new Customer(gems: 230, owns: "3,4|3,5|3,12|3,14|", wears: "|||4|5||");
        he.Open<ScreenInventory>();
        Customer.Item(Clover).Click();
        he.Wait(0.5);
        Assert.Same(ScreenBuyAccessorySlot.Instance, Screens.currentScreen);

        ScreenBuyAccessorySlot.Instance.ButtonBuy1Slot();
        ScreenBuyAccessorySlot.Instance.ButtonBuy1Slot();
        Assert.Equal((1, 130), (he.Save.AccessorySlots, he.Save.Gems));
        ScreenPopup.Instance.ButtonOk();
        he.Wait(0.5);
        Assert.Same(Bag, Screens.currentScreen);

        Customer.Item(Clover).Click();
        Assert.Equal("|||4|5|12|", he.Worn);
        Customer.Item(14).Click();
        he.Wait(0.3);
        Assert.Equal(
            (true, "All slots are in use", "|||4|5|12|"),
            (
                ScreenNotifications.Instance.transformNotificationBalloon.IsActive,
                ScreenNotifications.Instance.transformNotificationBalloon.Text.Text,
                he.Worn
            )
        );
    }

    /// <summary>Only a save that is already so has an accessory there. Its slot once opened the shop.</summary>
    [Fact]
    public void An_accessory_in_a_slot_that_was_never_bought_can_be_taken_off()
    {
        using var he = new Customer(owns: "3,4|3,5|3,12|", wears: "|||4|5|12|");
        he.Open<ScreenInventory>();
        var slot = Bag.contentScreen.FindAll<EquipmentSlot>().First(slot => slot.playerEquipment?.id == Clover);
        slot.Click();
        Assert.Equal("|||4|5||", he.Worn);
        slot.Click();
        he.Wait(0.5);
        Assert.Same(ScreenBuyAccessorySlot.Instance, Screens.currentScreen);
    }

    [Fact]
    public void After_a_look_into_a_store_the_bag_opens_as_ever()
    {
        using var he = new Customer(owns: "0,3|3,4|");
        he.Open<ScreenInventory>();
        Bag.tabsParent.Chosen = 0;
        Bag.ButtonClothesStore();
        he.Wait(0.5);
        he.Close();
        Assert.Equal((0, 1), (Bag.tabsParent.Chosen, Bag.contentScreen.Alpha));
        he.Close();

        Screens.Open<ScreenInventory>();
        Assert.Equal(0, Bag.contentScreen.LocalScale.X);
        he.Wait(0.5);
        Assert.Equal((3, 1), (Bag.tabsParent.Chosen, Bag.contentScreen.LocalScale.X));
    }

    /// <summary>The boost only lends the heart, and the bag shows what the hero keeps.</summary>
    [Fact]
    public void The_boosts_heart_is_not_counted_in_the_bag()
    {
        using var he = new Customer();
        Assert.Equal(Hearts(), Hearts(boosts: 1));

        int Hearts(int boosts = 0)
        {
            for (; boosts > 0; boosts--)
                HealthBoostManager.Instance.AddBoost();
            he.Open<ScreenInventory>();
            var heart = he.Game.Pictures["icons/heart"];
            var panel = ScreenInventory.Instance.contentScreen.Find<StrengthPanel>()!;
            var hearts = panel.FindAll<Image>().Count(image => image.IsActive && image.Picture == heart);
            he.Close();
            return hearts;
        }
    }
}
