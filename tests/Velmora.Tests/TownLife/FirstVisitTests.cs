using Velmora.Bag;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Services;
using Velmora.Shops;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;
using Velmora.World;
using static Velmora.TownLife.TutorialManager;

namespace Velmora.Tests.TownLife;

/// <summary>
/// Tests special cases of the first visit to the town. The newcomer of <see cref="FirstHourTests"/> plays the whole
/// lesson.
/// </summary>
public sealed class FirstVisitTests
{
    /// <summary>What the hero may find in the town's bushes between the two stores.</summary>
    const int CoinsInBushes = 2;

    readonly Preferences stored = new();

    /// <summary>However far the player had got, he is greeted again, wears nothing, and has all his money.</summary>
    [Theory]
    [InlineData(TutorialName.TownEntrance)]
    [InlineData(TutorialName.BagPantsStep2)]
    [InlineData(TutorialName.BuyShoesStep3)]
    [InlineData(TutorialName.VisitAccessories)]
    [InlineData(TutorialName.EndAccessories)]
    public void Whoever_leaves_in_the_middle_begins_anew_and_loses_nothing(TutorialName step)
    {
        using (PlayUntil(() => TutorialManager.Instance.activeTutorial == step, coins: 130))
            Assert.False(AdsManager.Instance.InterstitialHolds.AreFree, "A film could interrupt the lesson.");

        using var next = new TestCampaign(stored);
        next.WaitUntil(() => TutorialManager.Instance.activeTutorial == TutorialName.TownEntrance);
        var wardrobe = PlayerEquipmentManager.Instance;
        Assert.InRange(next.Save.Coins, 130, 130 + CoinsInBushes);
        Assert.Empty(wardrobe.inventoryPlayerEquipments);
        Assert.Empty(wardrobe.WornPieces);
    }

    /// <summary>Nothing is left to him, but the hand still leads him to the price.</summary>
    [Fact]
    public void Just_enough_coins_are_enough_for_the_first_shoes()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.activeTutorial == TutorialName.VisitAccessories, 100);
        Assert.Equal((0, 27), (SaveManager.Instance.Coins, PlayerEquipmentManager.Instance.equipedShoes?.id));
    }

    /// <summary>The player wants to run about in the town.</summary>
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1280, 720)]
    public void Whoever_knows_what_to_do_has_the_town_to_himself_within_45_seconds(int width, int height)
    {
        using var game = PlayUntil(() => LocationManager.Instance.currentLocation is Town, coins: 130);
        game.Outside.Screen.Resize(width, height);
        var began = game.Time.Real.Now;
        new Newcomer(game).PlayUntil(
            () =>
                SaveManager.Instance is { VisitedTown: true, StartedTownTutorialAndHaventCompleted: false }
                && LocationManager.Instance is { currentLocation: Town, IsOnTheWay: false }
                && InputManager.Instance.detectionEnabled,
            atMostSeconds: 90
        );
        Assert.InRange(game.Time.Real.Now - began, 0, 45);
    }

    /// <summary>Four round buttons at once, three of them with red marks, were too much for new players.</summary>
    [Fact]
    public void Round_keys_come_when_the_lesson_is_over_and_one_by_one()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.focusOnTownPortal, coins: 130);
        var keys = ScreenIngame.Instance.Floating.Children.OfType<FloatingButton>().ToList();
        game.Wait(2);
        Assert.DoesNotContain(keys, key => key.IsActive);

        LocationManager.Instance.ExitBuilding();
        var red = game.Pictures["panels/waiting_mark"];
        var seen = 0;
        for (var second = 0; second < 320; second++)
        {
            game.Wait(1);
            var now = keys.Count(key => key.IsActive);
            Assert.InRange(now, seen, seen + 1);
            Assert.InRange(keys.Count(key => key.notification.IsActive && key.notification.Picture == red), 0, 1);
            seen = now;
        }
        Assert.Equal(4, seen);
    }

    /// <summary>The Forest shows no round buttons, but they once counted there as if they had all appeared.</summary>
    [Fact]
    public void Round_keys_that_are_not_seen_use_up_no_turn()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.focusOnTownPortal, coins: 130);
        LocationManager.Instance.ExitBuilding();
        game.Wait(14);
        LocationManager.Instance.SetOut(0, 7, hard: false);
        game.Wait(205);
        LocationManager.Instance.MoveToTown(toPortal: true);
        game.Wait(4);
        Assert.InRange(
            ScreenIngame.Instance.Floating.Children.OfType<FloatingButton>().Count(key => key.IsActiveItself),
            1,
            2
        );
    }

    /// <summary>When the player came back from the paddock, the hero couldn't take a step.</summary>
    [Fact]
    public void In_the_lesson_the_bag_leads_into_no_store()
    {
        using var game = PlayUntil(
            () => TutorialManager.Instance.activeTutorial == TutorialName.BagPantsStep2,
            coins: 130
        );
        game.Wait(2);
        ScreenInventory.Instance.tabsParent.Chosen = 4;
        game.Wait(0.2);
        Assert.False(ScreenInventory.Instance.contentScreen.Find<Button>("RidesStore") is { IsActive: true });
    }

    /// <summary>
    /// The sheep doesn't sell the player a second pair of shoes. The bag is there from the beginning, because boots are
    /// waiting in it.
    /// </summary>
    [Fact]
    public void Whoever_brings_shoes_keeps_them_on_and_has_his_bag()
    {
        stored.Set("EquipmentInventory", "2,21|3,8|");
        stored.Set("EquipmentsEquipped", "||21||||");
        using var game = PlayUntil(
            () => TutorialManager.Instance.activeTutorial == TutorialName.VisitClothesStore,
            130
        );
        Assert.True(ScreenIngame.Instance.Bottom.Of<ButtonInventory>().IsActive);
        new Newcomer(game).PlayUntil(() => TutorialManager.Instance.focusOnTownPortal, atMostSeconds: 60);
        var wardrobe = PlayerEquipmentManager.Instance;
        Assert.InRange(SaveManager.Instance.Coins, 130, 130 + CoinsInBushes);
        Assert.Equal((2, 21), (wardrobe.equipedPants?.id, wardrobe.equipedShoes?.id));
        Assert.Equal(4, Assert.Single(wardrobe.equippedAccessories.OfType<PlayerEquipment>()).id);
    }

    /// <summary>
    /// The player closes the bag without putting on the gifts. The sheep goes on with the lesson all the same.
    /// </summary>
    [Fact]
    public void Whoever_leaves_the_gifts_in_his_bag_does_not_wear_them()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.activeTutorial == TutorialName.BagPantsStep2, 130);
        game.Wait(1);
        ScreenInventory.Instance.ButtonClose();
        game.Wait(1);
        Assert.Null(PlayerEquipmentManager.Instance.equipedPants);
        Assert.IsType<ScreenDialogue>(ScreenManager.Instance.currentScreen);
    }

    /// <summary>
    /// The key that opens the bag closes it, too. The magpie once praised him for a sword in his bag.
    /// </summary>
    [Theory]
    [InlineData(false, "DialogueSwordInBag0")]
    [InlineData(true, "DialogueAfterGetSword0")]
    public void The_magpie_praises_only_who_wears_his_sword(bool wearsIt, string words)
    {
        using var game = PlayUntil(
            () => TutorialManager.Instance.activeTutorial == TutorialName.BagAccessoryStep2,
            130
        );
        game.Wait(1);
        if (wearsIt)
            Shops.Customer.Item(4).Click();
        game.Wait(1);
        game.Input.PostKey(Key.D2, isDown: true);
        game.Input.PostKey(Key.D2, isDown: false);
        game.Wait(1);
        Assert.Contains(ScreenDialogue.Instance.contentScreen.FindAll<Label>(), said => said.Text == game.Texts[words]);
    }

    /// <summary>
    /// The player may also use keys. The hand then points to the first pair of shoes, and afterwards to the way out.
    /// </summary>
    [Fact]
    public void Whoever_buys_another_pair_is_led_out_all_the_same()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.activeTutorial == TutorialName.BuyShoesStep2, 200);
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Enter, Key.Enter, Key.Enter, Key.Enter])
        {
            game.Wait(1);
            game.Input.PostKey(key, isDown: true);
            game.Wait(0.1);
            game.Input.PostKey(key, isDown: false);
        }
        game.Wait(1);
        Assert.Equal(50, SaveManager.Instance.Coins);
        Assert.IsType<ScreenDialogue>(ScreenManager.Instance.currentScreen);
    }

    /// <summary>The hand once pointed at the very shirt that the player had just bought.</summary>
    [Fact]
    public void Whoever_buys_a_shirt_first_is_led_back_to_the_shoes()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.activeTutorial == TutorialName.BuyShoesStep2, 2000);
        var shop = ScreenClothesShop.Instance;
        game.Wait(1);
        shop.tabsParent.Chosen = 0;
        shop.FirstItem!.Click();
        game.Wait(1);
        Assert.NotEqual(shop.buttonBuy, Pointed());
        shop.ButtonBuy();
        game.Wait(1);
        Assert.NotEmpty(PlayerEquipmentManager.Instance.inventoryPlayerEquipments);
        Assert.Equal(shop.tabsParent[2], Pointed());
        shop.tabsParent.Chosen = 2;
        game.Wait(0.1);
        Assert.Equal(shop.FirstItem, Pointed());

        SceneObject? Pointed() => shop.contentScreen.Find<Highlight>()!.Target;
    }

    /// <summary>A touch in a wide window shows the gamepad, and the bag's button moves there.</summary>
    [Fact]
    public void The_hand_follows_the_bag_into_another_window()
    {
        using var game = PlayUntil(() => TutorialManager.Instance.activeTutorial == TutorialName.BagPantsStep1, 130);
        game.Advance(Game.MaxCatchUpSeconds);
        game.Outside.Screen.Resize(1280, 720);
        game.Input.PostTouch(0, new(640, 100), TouchPhase.Began);
        game.Input.PostTouch(0, new(640, 100), TouchPhase.Ended);
        for (var steps = 0; steps < 120; steps++)
            game.Step();
        var bag = VirtualGamepadEnabler.Instance.panelLandscape.Hud.Of<ButtonInventory>();
        var light = ScreenTutorialHighlight.Instance.rectHighlightArea;
        Assert.True(InputManager.Instance.landscapeMode);
        Assert.True(light.Contains(light.ToLocal(bag.ToScene(bag.Corner + bag.Size / 2))));
    }

    [Fact]
    public void Whoever_taps_the_arrow_at_the_rim_is_led_where_it_points()
    {
        using var game = Greeted();
        game.Wait(1);
        var arrow = ScreenIngame
            .Instance.contentGroup.Children.OfType<Image>()
            .Single(image => Enumerable.Range(0, 8).Any(way => image.Picture == game.Game.Pictures[$"pointer/{way}"]));
        var place = game.Game.Canvas.ToPixels(arrow.AnchoredPosition);
        game.Game.Input.PostTouch(1, place, TouchPhase.Began);
        game.Wait(0.05);
        game.Game.Input.PostTouch(1, place, TouchPhase.Ended);
        game.WaitUntil(() => game.Place == "Clothes Store");
    }

    [Fact]
    public void Until_he_is_dressed_other_doors_only_remind_him()
    {
        using var game = Greeted();
        var town = game.Places.town;
        Assert.Equal(
            (true, false),
            (IsLocked(BuildingEntrance.Type.Accessories), IsLocked(BuildingEntrance.Type.Clothes))
        );
        Assert.Equal((true, false), (town.townPortal!.isDisabled, town.townPortal.currentState));
        Remind(town.townPortal!.currentPosIndex, "Town");
        Remind(town[BuildingEntrance.Type.Accessories].currentPosIndex, "Town");

        game.Places.MoveToBuilding(town[BuildingEntrance.Type.Clothes]);
        game.WaitUntil(() => !game.Places.IsOnTheWay && ScreenManager.Instance.currentScreen is ScreenDialogue);
        game.EndTalk();
        // The hero is given something first. Neither the shopkeeper nor her desk opens the shop before.
        var store = (Store)game.Places.currentLocation!;
        store.npc!.Interact();
        store.Object.FindBelow<StoreDesk>()!.Hit();
        game.Wait(1);
        Assert.IsType<ScreenIngame>(ScreenManager.Instance.currentScreen);
        Assert.True(ScreenIngame.Instance.HiddenHolds.AreFree);

        var exit = store.buildingExit;
        game.StandOn(exit.Inside);
        game.Press(Direction.Down);
        game.WaitUntil(() => ScreenManager.Instance.currentScreen is ScreenDialogue);
        game.Release(Direction.Down);
        Assert.Equal("Clothes Store", game.Place);

        bool IsLocked(BuildingEntrance.Type house) => town[house].Object.FindBelow<Closure>()!.IsClosed;

        void Remind(Extensions.Vector2Int door, string place)
        {
            game.StandOn(door + Direction.Down);
            game.Press(Direction.Up);
            game.WaitUntil(() => ScreenManager.Instance.currentScreen is ScreenDialogue);
            game.EndTalk();
            game.Wait(2);
            Assert.IsType<ScreenIngame>(ScreenManager.Instance.currentScreen);
            game.Release(Direction.Up);
            Assert.Equal(place, game.Place);
            Assert.Equal(door + Direction.Down, game.Hero.currentPosIndex);
        }
    }

    /// <summary>
    /// Without the HUD the player couldn't even pause. The gamepad beside a wide window must come back as well, however
    /// briefly the town was shown.
    /// </summary>
    [Fact]
    public void On_his_way_to_the_second_store_he_has_his_hud_again()
    {
        using var game = PlayUntil(
            () =>
                InputManager.Instance.detectionEnabled
                && LocationManager.Instance.currentLocation is Town { arrowAccessoriesStore.Object.IsActive: true },
            coins: 130
        );
        Assert.True(ScreenIngame.Instance.HiddenHolds.AreFree);
        for (var steps = 0; steps < 120; steps++)
            game.Step();
        Assert.Equal(1, VirtualGamepadEnabler.Instance.panelLandscape.Sides.Alpha);
    }

    TestCampaign Greeted()
    {
        stored.Set("CurrentStage", 7);
        var game = new TestCampaign(stored);
        game.WaitUntil(
            () =>
            {
                if (ScreenManager.Instance.currentScreen is ScreenDialogue talk)
                    talk.ButtonDialogueBox();
                return TutorialManager.Instance.activeTutorial == TutorialName.VisitClothesStore;
            },
            atMost: 20
        );
        game.Wait(0.5);
        return game;
    }

    Game PlayUntil(Func<bool> isEnough, int coins)
    {
        stored.Set("CurrentStage", 7);
        stored.Set("AcceptedPrivacyPolicy", 1);
        var game = LoadingManager.Begin(new Outside { Preferences = stored });
        SaveManager.Instance.Coins = coins;
        new Newcomer(game).PlayUntil(isEnough, atMostSeconds: 90);
        return game;
    }
}
