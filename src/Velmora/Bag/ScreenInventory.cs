using Velmora.Characters;
using Velmora.Online;
using Velmora.Services;
using Velmora.Shops;
using Velmora.TownLife;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Bag;

/// <summary>
/// The bag shows what the player owns, what of it the hero wears, and how strong that makes him. Game time is stopped
/// meanwhile.
/// </summary>
public sealed class ScreenInventory : Screen<ScreenInventory>, IUpdated
{
    /// <summary>Marks the tabs that contain something new.</summary>
    readonly List<WaitingMark> marksOfTabs = [];

    /// <summary>Whether the player owns more than the open tab shows.</summary>
    bool hasGained;

    /// <summary>Whether the hero wears something else than the slots show.</summary>
    bool hasChangedClothes;
    WornGear worn = null!;
    StrengthPanel strength = null!;
    OwnedPieces pieces = null!;
    WaysToStores stores = null!;

    public ContainerEquipmentInfo containerEquipmentInfo = null!;
    public ContainerAttributeInfo containerAttributeInfo = null!;

    /// <summary>The tabs, in the order of the categories.</summary>
    public Tabs tabsParent = null!;

    /// <summary>Marks the button behind which new heroes wait.</summary>
    public WaitingMark notificationCharacters = null!;

    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    /// <summary>
    /// The frame begins on something that the hero doesn't wear, so that a hasty key takes nothing off.
    /// </summary>
    public override Widget FirstForKeys => pieces.FirstNotWorn ?? (Widget)tabsParent[CurrentTab];

    /// <summary>Returns the slot of a piece in the open tab, for lessons that point at it.</summary>
    internal EquipmentSlot? SlotOf(Category category, int id) => pieces.SlotOf(category, id);

    /// <summary>
    /// The tab with which the bag opens during a lesson. Otherwise it opens with something new, or at least something.
    /// </summary>
    internal Category? FirstTab { private get; set; }

    /// <summary>The first free slot for an accessory; null if all of the player's slots are in use.</summary>
    internal int? FreeSlot => Wardrobe.FreeAccessorySlot(WornGear.UnlockedSlots);

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    int CurrentTab => tabsParent.Chosen;

    protected override Widget Build()
    {
        containerEquipmentInfo = new ContainerEquipmentInfo();
        pieces = new OwnedPieces(containerEquipmentInfo, TrySelectEquipment);
        containerAttributeInfo = new ContainerAttributeInfo();
        var buttonAvatar = new Button(null, ButtonAvatar, Tone.Plum)
        {
            new AvatarIcon(),
            new WaitingMark().In(out notificationCharacters),
        }.Sized(42, 42);
        worn = new(
            containerEquipmentInfo,
            buttonAvatar,
            openTab: category => tabsParent.Chosen = (int)category,
            ButtonBuySlot
        );
        stores = new(ButtonAccessoriesStore, ButtonClothesStore, ButtonMountsStore);
        return new Panel(
            "Bag",
            Tone.Ember,
            close: ButtonClose,
            width: Showcase.PanelWidth,
            widest: Showcase.WidestPanel
        )
        {
            new SignButton("share", ButtonShare, Tone.Sky).At(Anchor.TopLeft, 0, -3).Floating(),
            new Showcase(
                worn.View,
                strength = new StrengthPanel(containerAttributeInfo),
                new Column
                {
                    new Tabs(null, EquipmentIcons.TabsUntil(Category.Mount)).In(out tabsParent),
                    pieces.View.Growing(),
                }.Growing(),
                stores.View,
                leastPictureWidth: 176
            )
            {
                Reach = 0,
            },
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(containerEquipmentInfo);
        ((Widget)Object).Add(containerAttributeInfo);
        for (var i = 0; i < tabsParent.Count; i++)
        {
            marksOfTabs.Add(new WaitingMark());
            tabsParent[i].Add(marksOfTabs[i]);
        }
        PlayerAvatarManager.Instance.Changed += UpdateAvatarAnimator;
        GameManager.Instance.player.StrengthChanged += ShowStrength;
        Wardrobe.Gained += _ => hasGained = true;
        Wardrobe.Dressed += () => hasChangedClothes = true;
        tabsParent.Changed += ShowTab;
    }

    /// <summary>The bag is updated once in a step, however much was bought and put on in it.</summary>
    public void Update()
    {
        if (hasGained)
            ShowTab(CurrentTab);
        if (hasGained || hasChangedClothes)
            ShowWorn();
        hasGained = false;
        hasChangedClothes = false;
    }

    // ---- Opening and closing

    public override void Show(float delay)
    {
        notificationCharacters.IsActiveItself = !Save.AlreadyOpenCharacterScreen;
        UpdateAvatarAnimator();
        strength.Renew();
        tabsParent.Chosen = (int)(FirstTab ?? TabWorthOpening);
        FirstTab = null;
        hasGained = true;
        hasChangedClothes = true;
        Update();
        Game.Mixer.Play("ui_window_open_scale");
        base.Show(delay);
    }

    public override void Hide()
    {
        containerAttributeInfo.Hide();
        containerEquipmentInfo.Hide();
        Game.Mixer.Play("ui_window_close_scale");
        Wardrobe.SaveEquipments();
        AccountManager.Instance.TrySaveGameOnServer();
        base.Hide();
    }

    protected override void EndHide() => GameManager.Instance.player.ResetAnimators();

    /// <summary>
    /// The first tab with something new, else the first one that holds anything. Accessories come first.
    /// </summary>
    static Category TabWorthOpening
    {
        get
        {
            var tabs = Enum.GetValues<Category>().OrderByDescending(static tab => tab == Category.Accessory).ToList();
            var full = tabs.Where(static tab => Wardrobe.inventoryPlayerEquipments.Any(piece => piece.category == tab));
            return tabs.Where(Wardrobe.HasNews).Concat(full).FirstOrDefault(Category.Accessory);
        }
    }

    // ---- Contents

    void ShowTab(int tab)
    {
        // The explained piece lies on another tab.
        containerEquipmentInfo.Hide();
        var category = (Category)tab;
        pieces.Show(category);
        Wardrobe.SetNews(category, isNew: false);
        for (var i = 0; i < marksOfTabs.Count; i++)
            marksOfTabs[i].IsActiveItself = Wardrobe.HasNews((Category)i);
        // During the introduction the stores aren't offered here, because the lesson leads the player there.
        var isFree = TutorialManager.Instance.activeTutorial == TutorialManager.TutorialName.None;
        stores.Show(isFree ? category : null);
        pieces.MarkWorn();
    }

    void ShowWorn()
    {
        worn.Show();
        pieces.MarkWorn();
    }

    void ShowStrength()
    {
        if (IsShown)
            strength.ShowChanges();
    }

    public void ButtonShare() => Sharer.Instance.ShareAvatar();

    public void UpdateAvatarAnimator() => worn.UpdateAvatarAnimator();

    /// <summary>Called when the player has bought the third slot.</summary>
    public void UnlockSlots() => hasChangedClothes = true;

    // ---- Putting on and taking off

    public void TrySelectEquipment(EquipmentSlot item)
    {
        var piece = item.playerEquipment!;
        var isWorn = item.IsChosen;
        if (piece.category == Category.Accessory && !isWorn)
        {
            if (FreeSlot is not { } free)
            {
                if (Save.AccessorySlots == 0)
                    ButtonBuySlot();
                else
                    ScreenNotifications.Instance.ShowBalloonNotification("AllSlotsInUse", item);
                return;
            }
            Wardrobe.EquipEquipment(piece, free);
            containerEquipmentInfo.Tell(piece, item);
        }
        else if (isWorn)
            Wardrobe.TakeOff(piece);
        else
            Wardrobe.EquipEquipment(piece);
        Game.Mixer.Play(isWorn ? "ui_button_clothes_remove" : "ui_button_clothes");
        Wardrobe.SaveEquipments(closesUp: false);
    }

    // ---- Buttons to other screens

    public void ButtonBuySlot() => Open<ScreenBuyAccessorySlot>();

    public void ButtonAvatar()
    {
        if (Screens.Animating)
            return;
        Open<ScreenBuyAvatar>();
        Save.AlreadyOpenCharacterScreen = true;
        notificationCharacters.IsActiveItself = false;
    }

    public void ButtonClothesStore() => Open<ScreenClothesShop>();

    public void ButtonAccessoriesStore() => Open<ScreenAccessoriesShop>();

    public void ButtonMountsStore() => Open<ScreenBuyMount>();

    static void Open<T>()
        where T : ScreenBaseModel, new()
    {
        if (!Screens.Animating)
            Screens.Open<T>();
    }
}
