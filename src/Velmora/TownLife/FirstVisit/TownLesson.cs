using Velmora.Bag;
using Velmora.Characters;
using Velmora.Props;
using Velmora.Shops;
using Velmora.UI;
using static Velmora.TownLife.TutorialManager;
using static Velmora.UI.ScreenDialogue;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.TownLife;

/// <summary>
/// The lesson of the first visit to the town. The sheep greets the hero and gives him trousers, he buys shoes, and the
/// magpie gives him a sword. An arrow or a hand always shows what comes next. Only the bag's button must be pressed; in
/// the bag and in the shop the player can do as he likes. If he has clothes already, he wears those.
/// </summary>
sealed class TownLesson(TutorialManager lessons)
{
    // The beginner's pieces, by their numbers in the catalogues.
    const int FirstPants = 2;

    /// <summary>The first and cheapest pair in the shop.</summary>
    const int FirstShoes = 27;
    const int FirstSword = 4;

    /// <summary>
    /// The beginner's outfit, by category and number in the catalogue. It is taken back when the lesson begins anew.
    /// </summary>
    static readonly (Category Category, int Id)[] outfit =
    [
        (Category.Pants, FirstPants),
        (Category.Shoes, FirstShoes),
        (Category.Pants, 5),
        (Category.Shoes, 6),
        (Category.Accessory, FirstSword),
    ];

    static readonly Vector2Int pantsCell = new(5, 6);
    static readonly Vector2Int swordCell = new(3, 6);

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;
    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;
    static SaveManager Save => SaveManager.Instance;
    static ScreenInventory Bag => ScreenInventory.Instance;
    static ScreenClothesShop Shop => ScreenClothesShop.Instance;
    static int PriceOfShoes => Wardrobe.GetEquipmentById(Category.Shoes, FirstShoes)!.Price;

    public IEnumerator<Wait> Run()
    {
        var town = (Town)Places.currentLocation!;
        lessons.StartTutorial(TutorialName.TownEntrance);
        TakeOutfitBack();
        yield return Wait.Until(Greet(town));

        lessons.StartTutorial(TutorialName.VisitClothesStore);
        yield return In(Store.StoreType.Clothes);
        yield return Wait.Until(Give("IT-TutorialPants", pantsCell, NpcName.Clothes, "DialogueClothes"));
        using (InputManager.Instance.StopPlayerMovement())
        {
            yield return Wait.Until(PutOnPants());
            yield return Wait.Until(BuyShoes());
            town.arrowClothesStore.Hide();
        }

        lessons.StartTutorial(TutorialName.VisitAccessories);
        // The player goes when he likes: he has just got to know the sheep, and her store is full of clothes.
        Hud.SetVisible(true);
        ((Store)Places.currentLocation!).tutorialArrowExit.Show();
        yield return Wait.Until(() => Places is { currentLocation: Town, IsOnTheWay: false });
        // Each season has a town of its own, and one may have ended meanwhile.
        town = (Town)Places.currentLocation!;
        yield return Wait.Until(FocusAccessoriesStore(town));
        yield return In(Store.StoreType.Accessories);
        yield return Wait.Until(Give("IT-TutorialAccessory", swordCell, NpcName.Accessories, "DialogueAccessories"));
        using (InputManager.Instance.StopPlayerMovement())
            yield return Wait.Until(PutOnSword());
        town.arrowAccessoriesStore.Hide();
        ((Store)Places.currentLocation!).tutorialArrowExit.Show();
        lessons.End();
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.CompleteWithoutSocial);
    }

    // ---- In the town

    /// <summary>
    /// Takes back what the lesson gives, because a player who left in the middle begins anew. Shoes that he had to buy
    /// are paid back.
    /// </summary>
    static void TakeOutfitBack()
    {
        using var together = Save.Together();
        foreach (var category in (Category[])[Category.Shirt, Category.Pants, Category.Shoes])
            Wardrobe.DesequipEquipment(category);
        foreach (var (category, id) in outfit)
            if (Wardrobe.TakeAway(category, id) && (category, id) == (Category.Shoes, FirstShoes))
                Save.Coins += PriceOfShoes;
        Wardrobe.SaveEquipments();
    }

    static IEnumerator<Wait> Greet(Town town)
    {
        var sheep = town.clothesStoreNpc;
        var place = sheep.LocalPosition;
        sheep.IsActiveItself = true;
        GameManager.Instance.player.FaceDirectionNow(Direction.Left);
        using (var scene = new Sightseeing())
        {
            yield return scene.Go(place, 1.4f);
            ScreenDialogue.Instance.dontChangePlayerlistVolume = true;
            yield return Talk(NpcName.Clothes, "DialogueTownEntrance");
            town.arrowClothesStore.Show();
            Places.Music.GoHome(fromStore: false);
            GoIn();
            yield return scene.Stay(0.5f);
        }
        Hud.SetVisible(true);

        // The sheep goes into the store first.
        void GoIn()
        {
            sheep.Game.Mixer.Play("misc_door_building_open", at: place);
            sheep
                .MoveLocalTo(place + Vector2.UnitY, 0.4f)
                .OnDone(() =>
                {
                    sheep.LocalPosition = place;
                    sheep.IsActiveItself = false;
                });
        }
    }

    static IEnumerator<Wait> FocusAccessoriesStore(Town town)
    {
        GameManager.Instance.player.FaceDirectionNow(Direction.Right);
        Hud.SetVisible(true);
        return Sightseeing.Show(
            town[BuildingEntrance.Type.Accessories].Middle,
            town.arrowAccessoriesStore.Show,
            there: 1.5f,
            stay: 0.8f
        );
    }

    // ---- In the stores

    static Wait In(Store.StoreType type) =>
        Wait.Until(() => Places is { currentLocation: Store store, IsOnTheWay: false } && store.storeType == type);

    /// <summary>Drops a gift on the floor, and waits until the hero has taken it.</summary>
    static IEnumerator<Wait> Give(
        [ContentName(ContentKind.Template)] string gift,
        Vector2Int cell,
        NpcName keeper,
        string words
    )
    {
        yield return Talk(keeper, words);
        Hud.SetVisible(true);
        var drop = ItemManager.Instance.DropItem(gift, cell.Centre, cell.Centre, cell);
        var arrow = GuideArrow.Over(Places.currentLocation!, cell.Centre + new Vector2(0, 1.3f));
        arrow.Show();
        yield return Wait.Until(() => drop.collected);
        arrow.Object.Destroy();
        yield return Wait.Until(() => !Screens.IsScreenOpen<ScreenItemEarned>());
    }

    IEnumerator<Wait> PutOnPants()
    {
        lessons.StartTutorial(TutorialName.BagPantsStep1);
        Hud.SetBottomBar(ScreenIngame.BottomBarTypes.OptionsShopAndBag);
        yield return Wait.Until(OnlyButton.Press(() => BagButton, () => OpenBag(Category.Pants), () => Bag.IsShown));
        lessons.StartTutorial(TutorialName.BagPantsStep2);
        yield return Wait.Until(LookIntoBag(Category.Pants, FirstPants, () => Wardrobe.equipedPants is not null));
    }

    /// <summary>Leads the player to his first shoes. If he has some already, he needn't buy any.</summary>
    IEnumerator<Wait> BuyShoes()
    {
        lessons.StartTutorial(TutorialName.BuyShoesStep1);
        lessons.StartRoutine(Furniture.TurnAround());
        object[] price = [PriceOfShoes];
        if (Owned(Category.Shoes) is { } own)
        {
            if (Wardrobe.equipedShoes is null)
                Wardrobe.EquipEquipment(own);
            if (Wardrobe.equipedPants is not null)
                yield return Talk(NpcName.Clothes, "DialogueOwnShoes");
        }
        else
        {
            var hasBoots = Wardrobe.inventoryPlayerEquipments.Exists(static piece => piece.IsBoots);
            yield return Talk(
                NpcName.Clothes,
                hasBoots ? "DialogueOwnBoots" : "DialogueAfterEquipPants",
                [price, price]
            );
            Screens.Open<ScreenClothesShop>();
            Shop.tabsParent.Chosen = (int)Category.Shoes;
            lessons.StartTutorial(TutorialName.BuyShoesStep2);
            yield return Wait.Until(GuidingHand.Lead(Shop, NextInShop));
        }
        yield return Talk(NpcName.Clothes, "DialogueAfterBuyShoes");
    }

    /// <summary>
    /// Returns the button for the next step: a pair of shoes, then its price, then the close button. The player may
    /// also choose another pair, or leave without buying.
    /// </summary>
    Pressable NextInShop()
    {
        if (Wardrobe.equipedShoes is not null)
            return CloseKey(Shop);
        // A player who can't pay is led to the close button.
        if (Save.Wallet.SpendableCoins < PriceOfShoes)
            return CloseKey(Shop);
        // The player may have bought something else first. The hand doesn't point at that, but leads back to the shoes.
        if (!Shop.Sells(Category.Shoes))
            return Shop.tabsParent.Chosen == (int)Category.Shoes
                ? Shop.FirstItem!
                : Shop.tabsParent[(int)Category.Shoes];
        if (lessons.activeTutorial == TutorialName.BuyShoesStep2)
            lessons.StartTutorial(TutorialName.BuyShoesStep3);
        return Shop.buttonBuy;
    }

    IEnumerator<Wait> PutOnSword()
    {
        OpenBag(Category.Accessory);
        lessons.StartTutorial(TutorialName.BagAccessoryStep2);
        yield return Wait.Until(LookIntoBag(Category.Accessory, FirstSword, () => Bag.FreeSlot is null || IsArmed));
        lessons.StartTutorial(TutorialName.EndAccessories);
        lessons.StartRoutine(Furniture.TurnAround());
        yield return Talk(NpcName.Accessories, IsArmed ? "DialogueAfterGetSword" : "DialogueSwordInBag");
        Hud.SetVisible(true);
    }

    static bool IsArmed => Array.Exists(Wardrobe.equippedAccessories, static worn => worn is { id: FirstSword });

    static PlayerEquipment? Owned(Category category) =>
        Wardrobe.inventoryPlayerEquipments.Find(piece => piece.category == category);

    // ---- The bag

    static void OpenBag(Category tab)
    {
        Bag.FirstTab = tab;
        Screens.Open<ScreenInventory>();
    }

    /// <summary>
    /// Leads the player to the new piece in his bag, and then out of it. He may also leave without wearing the piece.
    /// </summary>
    static IEnumerator<Wait> LookIntoBag(Category category, int id, Func<bool> isDone)
    {
        yield return Wait.Until(
            GuidingHand.Lead(
                Bag,
                () => isDone() ? CloseKey(Bag) : Bag.SlotOf(category, id) ?? Bag.tabsParent[(int)category]
            )
        );
        Wardrobe.SaveEquipments();
    }

    /// <summary>The button that opens the bag. In a wide window it may be on the virtual gamepad.</summary>
    static Widget BagButton =>
        InputManager.Instance.landscapeMode
            ? VirtualGamepadEnabler.Instance.panelLandscape.Hud.Of<ButtonInventory>()
            : Hud.Bottom.Of<ButtonInventory>();

    static Button CloseKey(ScreenBaseModel screen) => screen.contentScreen.Find<Button>("Close")!;

    /// <param name="values">For each line the values that its text contains, or null.</param>
    static Wait Talk(NpcName speaker, string words, IReadOnlyList<object[]?>? values = null)
    {
        ScreenDialogue.Instance.StartDialogue(
            speaker,
            words,
            keepScreenIngameHiddenAfterComplete: true,
            customDialogueParameters: values
        );
        return Wait.Until(static () => !Screens.IsScreenOpen<ScreenDialogue>());
    }
}
