using Velmora.Characters;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Bag;

/// <summary>The hero in the bag, between the slots of the pieces that he wears. A press takes a piece off.</summary>
sealed class WornGear
{
    /// <summary>The number of accessory slots that every player has. A third one can be bought.</summary>
    const int SlotsForAll = 2;

    readonly Dictionary<Category, EquipmentSlot> slots = [];
    readonly EquipmentSlot[] slotsAccessories = new EquipmentSlot[WornPlace.AccessorySlots];
    readonly HeroOnMeadow picture = new();
    readonly Action<Category> openTab;
    readonly Action buySlot;

    /// <param name="info">The bubble that tells about a piece.</param>
    /// <param name="buttonAvatar">The button below the clothes.</param>
    /// <param name="openTab">Called with the category of a slot that was pressed.</param>
    /// <param name="buySlot">Called when the player presses a locked slot.</param>
    public WornGear(ContainerEquipmentInfo info, Button buttonAvatar, Action<Category> openTab, Action buySlot)
    {
        this.openTab = openTab;
        this.buySlot = buySlot;
        foreach (var category in Enum.GetValues<Category>())
            if (category != Category.Accessory)
                slots[category] = new EquipmentSlot(info, () => ButtonRemove(category));
        foreach (var slot in Enumerable.Range(0, slotsAccessories.Length))
            slotsAccessories[slot] = new EquipmentSlot(info, () => ButtonRemoveAccessory(slot));
        View = new Row(gap: 6)
        {
            new Column(gap: 6) { slots[Category.Shirt], slots[Category.Pants], slots[Category.Shoes], buttonAvatar },
            new Widget("Meadow") { new Image("panels/tray").Fill(), picture.Fill(4) }
                .Sized(100, 186)
                .Growing(),
            new Column(gap: 6) { slotsAccessories[0], slotsAccessories[1], slotsAccessories[2], slots[Category.Mount] },
        };
    }

    public Row View { get; }

    /// <summary>The number of accessory slots that the player has.</summary>
    public static int UnlockedSlots => SlotsForAll + SaveManager.Instance.AccessorySlots;

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    public void UpdateAvatarAnimator() => picture.Hero.SetAvatar(PlayerAvatarManager.Instance.currentAvatar);

    /// <summary>Shows the worn pieces in their slots and on the hero.</summary>
    public void Show()
    {
        foreach (var (category, slot) in slots)
        {
            var piece = Wardrobe.Worn(category);
            slot.Set(piece, EquipmentIcons.EmptySlot(category));
            slot.IsChosen = piece is not null;
            if (category == Category.Mount)
                picture.Ride(piece);
            else
                picture.Hero.Wear(category, piece);
        }
        picture.Hero.Hold(PlayerEquipment.Sword(Wardrobe.equippedAccessories));
        for (var i = 0; i < slotsAccessories.Length; i++)
        {
            var piece = Wardrobe.equippedAccessories[i];
            slotsAccessories[i].Set(piece, IsLocked(i) ? "icons/lock" : EquipmentIcons.EmptySlot(Category.Accessory));
            slotsAccessories[i].IsChosen = piece is not null;
        }
    }

    /// <summary>
    /// Whether the player hasn't bought an accessory slot yet. What he wears there all the same can be taken off.
    /// </summary>
    static bool IsLocked(int slot) => slot >= UnlockedSlots && Wardrobe.equippedAccessories[slot] is null;

    void ButtonRemove(Category category)
    {
        TakeOff(Wardrobe.Worn(category));
        openTab(category);
    }

    void ButtonRemoveAccessory(int slot)
    {
        if (IsLocked(slot))
        {
            buySlot();
            return;
        }
        TakeOff(Wardrobe.equippedAccessories[slot]);
        openTab(Category.Accessory);
    }

    static void TakeOff(PlayerEquipment? piece)
    {
        if (piece is null)
            return;
        Game.Current.Mixer.Play("ui_button_clothes_remove");
        Wardrobe.TakeOff(piece);
        Wardrobe.SaveEquipments(closesUp: false);
    }
}
