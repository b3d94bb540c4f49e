using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>Knows everything that can be worn, what of it the player owns, and what the hero has on.</summary>
public sealed class PlayerEquipmentManager : Manager<PlayerEquipmentManager>, ILoadsSave
{
    const int MostExtraHearts = 3;

    static readonly int categories = Enum.GetValues<Category>().Length;

    bool isLoaded;

    /// <summary>By category. Accessories and mounts are numbered from 1.</summary>
    public readonly List<PlayerEquipment>[] equipmentLists =
    [
        .. Enumerable.Range(0, categories).Select(_ => new List<PlayerEquipment>()),
    ];

    /// <summary>In the order in which he got them; one piece may be there twice.</summary>
    public readonly List<PlayerEquipment> inventoryPlayerEquipments = [];

    public PlayerEquipment? equipedShirt;
    public PlayerEquipment? equipedPants;
    public PlayerEquipment? equipedShoes;

    /// <summary>Three slots.</summary>
    public readonly PlayerEquipment?[] equippedAccessories = new PlayerEquipment?[3];
    public PlayerEquipment? equipedMount;

    static Player Hero => GameManager.Instance.player;

    // ---- What there is, and what he owns

    public PlayerEquipment? GetEquipmentById(Category category, int itemId) =>
        (int)category >= 0 && (int)category < categories
            ? equipmentLists[(int)category].Find(piece => piece.id == itemId)
            : null;

    /// <summary><see cref="SaveEquipments"/> keeps it.</summary>
    public void AddEquipmentToInventory(PlayerEquipment equipment) => inventoryPlayerEquipments.Add(equipment);

    public bool IsEquipmentOwned(PlayerEquipment equipment) => inventoryPlayerEquipments.Contains(equipment);

    public bool IsEquipmentOwned(Category category, int itemId) =>
        GetEquipmentById(category, itemId) is { } piece && IsEquipmentOwned(piece);

    public int GetQtyEquipmentOwned(PlayerEquipment playerEquipment) =>
        inventoryPlayerEquipments.Count(piece =>
            piece.category == playerEquipment.category && piece.id == playerEquipment.id
        );

    // ---- What he wears

    /// <summary>The slot of an accessory must be empty.</summary>
    public void EquipEquipment(PlayerEquipment equipment, int accessorySlot = 0)
    {
        switch (equipment.category)
        {
            case Category.Shirt:
                Hero.SetShirt(equipedShirt = equipment);
                break;
            case Category.Pants:
                Hero.SetPants(equipedPants = equipment);
                break;
            case Category.Shoes:
                Hero.SetShoes(equipedShoes = equipment);
                break;
            case Category.Accessory:
                equippedAccessories[accessorySlot] = equipment;
                Hero.EquipAccessory(equipment);
                break;
            case Category.Mount:
                Hero.EnterMount(equipedMount = equipment);
                break;
        }
    }

    public void DesequipEquipment(Category category, int slotIndex = 0)
    {
        switch (category)
        {
            case Category.Shirt:
                equipedShirt = null;
                Hero.RemoveShirt();
                break;
            case Category.Pants:
                equipedPants = null;
                Hero.RemovePants();
                break;
            case Category.Shoes:
                equipedShoes = null;
                Hero.RemoveShoes();
                break;
            case Category.Accessory when equippedAccessories[slotIndex] is { } accessory:
                equippedAccessories[slotIndex] = null;
                Hero.RemoveAccessory(accessory);
                break;
            case Category.Mount:
                equipedMount = null;
                Hero.LeaveMount();
                break;
        }
    }

    public bool HaveMagnetEquipped() =>
        Array.Exists(
            equippedAccessories,
            static accessory => accessory is { accessoryType: PlayerEquipment.AccessoryType.Magnet }
        );

    /// <summary>Hearts that his shields give him.</summary>
    public int GetTotalAccessoriesHP() =>
        Math.Min(
            equippedAccessories
                .OfType<PlayerEquipment>()
                .Where(accessory => accessory.accessoryType == PlayerEquipment.AccessoryType.Health)
                .Sum(accessory => accessory.health),
            MostExtraHearts
        );

    // ---- Saving. Worn: "3|0||2|7||4"; owned: "0,3|3,7|".

    /// <summary>Accessories close up. Before the save has been read there is nothing to keep.</summary>
    public void SaveEquipments()
    {
        if (!isLoaded)
            return;
        var accessories = equippedAccessories.OfType<PlayerEquipment>().ToList();
        for (var slot = 0; slot < equippedAccessories.Length; slot++)
            equippedAccessories[slot] = accessories.ElementAtOrDefault(slot);

        var save = SaveManager.Instance;
        using var together = save.Together();
        save.EquipmentsEquipped = string.Join(
            '|',
            (
                (PlayerEquipment?[])[equipedShirt, equipedPants, equipedShoes, .. equippedAccessories, equipedMount]
            ).Select(static piece => piece?.id.ToString(CultureInfo.InvariantCulture))
        );
        save.EquipmentInventory = string.Concat(
            inventoryPlayerEquipments.Select(piece => $"{(int)piece.category},{piece.id}|")
        );
    }

    /// <summary>What nobody knows any more is left out; the rest stays.</summary>
    public void LoadEquipments()
    {
        foreach (var category in (Category[])[Category.Shirt, Category.Pants, Category.Shoes, Category.Mount])
            DesequipEquipment(category);
        Array.Clear(equippedAccessories);

        var save = SaveManager.Instance;
        var worn = save.EquipmentsEquipped.Split('|');
        Wear(Category.Shirt, field: 0);
        Wear(Category.Pants, field: 1);
        Wear(Category.Shoes, field: 2);
        for (var slot = 0; slot < equippedAccessories.Length; slot++)
            Wear(Category.Accessory, field: 3 + slot, slot);
        Wear(Category.Mount, field: 6);
        Hero.SetEnableAttributes(true);

        inventoryPlayerEquipments.Clear();
        foreach (var entry in SavedList.Entries(save.EquipmentInventory, parts: 2, Game.Outside.Log, separator: '|'))
            if (GetEquipmentById((Category)entry[0], entry[1]) is { } piece)
                AddEquipmentToInventory(piece);
        Hero.ResetAnimators();
        isLoaded = true;

        void Wear(Category category, int field, int slot = 0)
        {
            if (
                SavedList.Number(worn.ElementAtOrDefault(field)) is { } id
                && GetEquipmentById(category, id) is { } piece
            )
                EquipEquipment(piece, slot);
        }
    }

    public void LoadSave(SaveManager save) => LoadEquipments();
}
