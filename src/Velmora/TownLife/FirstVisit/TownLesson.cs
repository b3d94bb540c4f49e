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
/// The first visit to the town, from beginning to end: the sheep greets him and gives him trousers, he chooses shoes, the
/// magpie gives him a sword. An arrow or a hand always shows what comes next, and nothing else can be pressed meanwhile.
/// Only between the shelves he does as he likes.
/// </summary>
sealed class TownLesson(TutorialManager lessons)
{
    const int Refund = 100;

    /// <summary>The first and cheapest pair on the shelf.</summary>
    const int FirstShoes = 27;

    /// <summary>After a press that did nothing, the hand points once more.</summary>
    const float PatienceSeconds = 2;

    static readonly Vector2Int pantsCell = new(5, 6);
    static readonly Vector2Int swordCell = new(3, 6);

    static LocationManager Places => LocationManager.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static ScreenIngame Hud => ScreenIngame.Instance;
    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;
    static SaveManager Save => SaveManager.Instance;
    static ScreenInventory Bag => ScreenInventory.Instance;
    static ScreenClothesShop Shop => ScreenClothesShop.Instance;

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
        Places.ExitBuilding();
        yield return Wait.Until(() => Places is { currentLocation: Town, IsOnTheWay: false });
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
    /// Whoever left in the middle begins anew, without what the lesson gives him. The shoes that he bought are paid back.
    /// </summary>
    static void TakeOutfitBack()
    {
        using var together = Save.Together();
        foreach (var category in (Category[])[Category.Shirt, Category.Pants, Category.Shoes])
            Wardrobe.DesequipEquipment(category);
        foreach (
            var (category, id) in ((Category, int)[])
                [
                    (Category.Pants, 2),
                    (Category.Shoes, FirstShoes),
                    (Category.Pants, 5),
                    (Category.Shoes, 6),
                    (Category.Accessory, 4),
                ]
        )
            if (Wardrobe.TakeAway(category, id) && (category, id) == (Category.Shoes, FirstShoes))
                Save.Coins += Refund;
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
            yield return scene.Go(place, 2);
            ScreenDialogue.Instance.dontChangePlayerlistVolume = true;
            yield return Talk(NpcName.Clothes, "DialogueTownEntrance");
            town.arrowClothesStore.Show();
            Places.Music.GoHome(fromStore: false);
            GoIn();
            yield return scene.Return(1);
        }
        Hud.SetVisible(true);

        // She goes ahead.
        void GoIn()
        {
            sheep.Game.Mixer.Play("misc_door_building_open", at: place);
            sheep
                .MoveLocalTo(place + Vector2.UnitY, 0.4f)
                .OnDone(() => (sheep.LocalPosition, sheep.IsActiveItself) = (place, false));
        }
    }

    static IEnumerator<Wait> FocusAccessoriesStore(Town town)
    {
        GameManager.Instance.player.FaceDirectionNow(Direction.Right);
        Hud.SetVisible(true);
        return Sightseeing.Show(
            town[BuildingEntrance.Type.Accessories].Middle,
            town.arrowAccessoriesStore.Show,
            there: 2,
            stay: 1,
            back: 1
        );
    }

    // ---- In the stores

    static Wait In(Store.StoreType type) =>
        Wait.Until(() => Places is { currentLocation: Store store, IsOnTheWay: false } && store.storeType == type);

    /// <summary>A gift lands on the floor, and he takes it.</summary>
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
        yield return Press(() => BagButton, Screens.Open<ScreenInventory>, () => Bag.IsShown);
        yield return Press(
            () => Bag.tabsParent[(int)Category.Pants],
            () => Bag.tabsParent.Chosen == (int)Category.Pants
        );
        lessons.StartTutorial(TutorialName.BagPantsStep2);
        yield return Press(() => Bag.SlotOf(Category.Pants, 2), () => Wardrobe.equipedPants is not null);
        yield return Close(Bag);
    }

    IEnumerator<Wait> BuyShoes()
    {
        lessons.StartTutorial(TutorialName.BuyShoesStep1);
        var price = Wardrobe.GetEquipmentById(Category.Shoes, FirstShoes)!.Price;
        yield return Talk(NpcName.Clothes, "DialogueAfterEquipPants", [null, [price]]);
        Screens.Open<ScreenClothesShop>();
        var shoes = (int)Category.Shoes;
        yield return Press(() => Shop.tabsParent[shoes], () => Shop.tabsParent.Chosen == shoes);
        yield return Wait.Until(Choose());
        if (Wardrobe.equipedShoes is not null)
        {
            // First he hears that they are his.
            yield return Wait.Until(() => ScreenPopup.Instance.isOpen);
            yield return Wait.Until(() => Screens.currentScreen == Shop);
            yield return Wait.Until(LookAround());
        }
        yield return Wait.Until(() => Screens.currentScreen == Hud);
        yield return Talk(NpcName.Clothes, "DialogueAfterBuyShoes");
    }

    /// <summary>
    /// The first pair, or another that he likes better, and then its price: a hand shows them, but it is his money. Whoever
    /// rather goes keeps it.
    /// </summary>
    IEnumerator<Wait> Choose()
    {
        lessons.StartTutorial(TutorialName.BuyShoesStep2);
        var (input, focus) = (Game.Current.Input, Game.Current.Canvas.Focus);
        var pointer = new Highlight(Color.Black.WithAlpha(0)) { IsSolid = false, LetsTouchesPass = true }
            .Fill()
            .Floating();
        pointer.Light.Add(ScreenTutorialHighlight.Hand(Anchor.Bottom));
        Shop.contentScreen.Add(pointer);
        while (Screens.IsScreenOpen(Shop) && Wardrobe.equipedShoes is null)
        {
            Pressable next = Shop.buttonBuy.IsEnabled ? Shop.buttonBuy : Shop.FirstItem!;
            if (next != pointer.Target)
            {
                // Whoever goes elsewhere by keys isn't called back.
                if (input.IsByKeys && (pointer.Target is null || focus.Current == pointer.Target))
                    focus.Show(next);
                pointer.PointAt(next, next.Size);
                if (next == Shop.buttonBuy && lessons.activeTutorial == TutorialName.BuyShoesStep2)
                    lessons.StartTutorial(TutorialName.BuyShoesStep3);
            }
            yield return Wait.NextStep;
        }
        pointer.Destroy();
    }

    /// <summary>He has money left, and a shop before him. Until he presses something, a hand shows the way out.</summary>
    static IEnumerator<Wait> LookAround()
    {
        var input = Game.Current.Input;
        var hand = ScreenTutorialHighlight.Hand(Anchor.TopRight).At(Anchor.TopRight, -19, -36).Floating();
        Shop.contentScreen.Add(hand);
        yield return Wait.Until(() => !Screens.Animating);
        if (input.IsByKeys)
            Game.Current.Canvas.Focus.Show(CloseKey(Shop));
        yield return Wait.Until(() => input.SomethingWasPressed || Screens.currentScreen != Shop);
        hand.Destroy();
    }

    IEnumerator<Wait> PutOnSword()
    {
        Screens.Open<ScreenInventory>();
        lessons.StartTutorial(TutorialName.BagAccessoryStep2);
        yield return Press(
            () => Bag.SlotOf(Category.Accessory, 4),
            () => Array.Exists(Wardrobe.equippedAccessories, static worn => worn is { id: 4 })
        );
        lessons.StartTutorial(TutorialName.EndAccessories);
        yield return Close(Bag);
        yield return Talk(NpcName.Accessories, "DialogueAfterGetSword");
        Hud.SetVisible(true);
    }

    // ---- Hands

    /// <summary>Beside a wide window the gamepad has the bag.</summary>
    static Widget BagButton =>
        InputManager.Instance.landscapeMode
            ? VirtualGamepadEnabler.Instance.panelLandscape.Of<ButtonInventory>()
            : Hud.Bottom.Of<ButtonInventory>();

    static Button CloseKey(ScreenBaseModel screen) => screen.contentScreen.Find<Button>("Close")!;

    static Wait Close(ScreenBaseModel screen) => Press(() => CloseKey(screen), () => !Screens.IsScreenOpen(screen));

    static Wait Press(Func<Pressable> button, Func<bool> isDone) => Press(button, () => button().Click(), isDone);

    /// <summary>
    /// A hand points there until it has been done. Nobody can press anything else, also while a press takes its time.
    /// </summary>
    static Wait Press(Func<Widget> button, Action press, Func<bool> isDone)
    {
        return Wait.Until(Point());

        IEnumerator<Wait> Point()
        {
            while (!isDone())
            {
                double? pressed = null;
                Show(() =>
                {
                    pressed = Game.Current.Time.Real.Now;
                    press();
                    if (!isDone())
                        Show(null);
                });
                // Another window may have the key elsewhere.
                var shown = button();
                yield return Wait.Until(() =>
                    pressed is { } moment ? isDone() || HasPassed(moment) : button() != shown
                );
            }
            ScreenTutorialHighlight.Instance.Disable();
        }

        void Show(Action? click)
        {
            var target = button();
            Game.Current.Canvas.ArrangeNow();
            ScreenTutorialHighlight.Instance.Set(target, click, target.Size, handOnTop: false);
        }

        static bool HasPassed(double moment) => Game.Current.Time.Real.Now > moment + PatienceSeconds;
    }

    /// <param name="values">For each line what its text asks for, or nothing.</param>
    static Wait Talk(NpcName speaker, string words, IReadOnlyList<object[]?>? values = null)
    {
        var isOver = false;
        ScreenDialogue.Instance.StartDialogue(
            speaker,
            words,
            () => isOver = true,
            keepScreenIngameHiddenAfterComplete: true,
            customDialogueParameters: values
        );
        return Wait.Until(() => isOver);
    }
}
