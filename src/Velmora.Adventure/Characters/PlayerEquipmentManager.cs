using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>Knows everything that can be worn, what of it the player owns, and what the hero wears.</summary>
public sealed class PlayerEquipmentManager : Manager<PlayerEquipmentManager>, ILoadsSave
{
    static readonly ReadOnce<PictureBook, List<PlayerEquipment>[]> catalogue = new(
        static (pictures, tell) => [.. Enum.GetValues<Category>().Select(new Catalogue(pictures, tell).Equipment)]
    );

    readonly Outfit outfit = new();
    readonly UnknownPieces unknown = new();
    bool isLoaded;

    /// <summary>All pieces, by category. Accessories and mounts are numbered from 1.</summary>
    public readonly List<List<PlayerEquipment>> equipmentLists = [];

    /// <summary>
    /// The pieces that the player owns, in the order in which he got them. Clothes may be there twice, accessories only
    /// in old saves: see <see cref="AccessoryRepair"/>.
    /// </summary>
    public readonly List<PlayerEquipment> inventoryPlayerEquipments = [];

    public PlayerEquipment? equipedShirt => outfit.Shirt;
    public PlayerEquipment? equipedPants => outfit.Pants;
    public PlayerEquipment? equipedShoes => outfit.Shoes;

    /// <summary>The accessories that the hero wears in his three slots.</summary>
    public PlayerEquipment?[] equippedAccessories => outfit.Accessories;
    public PlayerEquipment? equipedMount => outfit.Mount;

    /// <summary>Raised when everything that the player wears and owns has been read from the save.</summary>
    public event Action? Loaded;

    /// <summary>Raised when the player has got a piece.</summary>
    public event Action<PlayerEquipment>? Gained;

    /// <summary>Raised when the hero has put something on, or taken it off.</summary>
    public event Action? Dressed;

    static Player Hero => GameManager.Instance.player;

    protected override void OnCreated()
    {
        foreach (var pieces in catalogue.Get(Game.Pictures, Game.Outside.Log))
            // Each game has copies of its own, because servers may change what a shield does.
            equipmentLists.Add([.. pieces.Select(static piece => piece with { })]);
    }

    // ---- What there is, and what the player owns

    public PlayerEquipment? GetEquipmentById(Category category, int itemId) =>
        equipmentLists.ElementAtOrDefault((int)category)?.Find(piece => piece.id == itemId);

    /// <summary>Gives the player a piece. <see cref="SaveEquipments"/> saves it.</summary>
    public void AddEquipmentToInventory(PlayerEquipment equipment)
    {
        inventoryPlayerEquipments.Add(equipment);
        SetNews(equipment.category, isNew: true);
        Gained?.Invoke(equipment);
    }

    /// <summary>Gives the player a piece and saves it, so that it stays his whatever happens to the game.</summary>
    public void Give(PlayerEquipment piece)
    {
        using var together = SaveManager.Instance.Together();
        AddEquipmentToInventory(piece);
        SaveEquipments(closesUp: false);
    }

    /// <summary>Whether the player has got a piece of this category that he has neither looked at nor put on.</summary>
    public bool HasNews(Category category) => (SaveManager.Instance.NewInBag & 1 << (int)category) != 0;

    public bool HasAnyNews => SaveManager.Instance.NewInBag != 0;

    public void SetNews(Category category, bool isNew)
    {
        if (HasNews(category) == isNew)
            return;
        SaveManager.Instance.NewInBag ^= 1 << (int)category;
    }

    /// <summary>Takes away all copies of a piece that the player has, also those that the hero wears.</summary>
    /// <returns>Whether the player had any.</returns>
    public bool TakeAway(Category category, int itemId)
    {
        foreach (var worn in WornPieces.Where(piece => (piece.category, piece.id) == (category, itemId)).ToList())
            TakeOff(worn);
        return inventoryPlayerEquipments.RemoveAll(piece => (piece.category, piece.id) == (category, itemId)) > 0;
    }

    public bool IsEquipmentOwned(PlayerEquipment equipment) => inventoryPlayerEquipments.Contains(equipment);

    public bool IsEquipmentOwned(Category category, int itemId) =>
        GetEquipmentById(category, itemId) is { } piece && IsEquipmentOwned(piece);

    public int GetQtyEquipmentOwned(PlayerEquipment playerEquipment) =>
        inventoryPlayerEquipments.Count(piece =>
            piece.category == playerEquipment.category && piece.id == playerEquipment.id
        );

    // ---- What the hero wears

    /// <summary>The piece of a category that the hero wears. Of clothes and mounts there is one each.</summary>
    public PlayerEquipment? Worn(Category category) =>
        category != Category.Accessory
            ? outfit[new(category)]
            : throw new ArgumentException("Accessories have slots.", nameof(category));

    public IEnumerable<PlayerEquipment> WornPieces => outfit.Pieces;

    /// <summary>Takes a piece off, if the hero wears it.</summary>
    public void TakeOff(PlayerEquipment piece)
    {
        foreach (var place in WornPlace.All)
            if (outfit[place] == piece)
            {
                DesequipEquipment(place.Category, place.Slot);
                return;
            }
    }

    /// <summary>
    /// Finds an empty slot for an accessory. Slots that hold something only a newer version knows are taken last.
    /// </summary>
    /// <param name="slots">How many slots the player has.</param>
    /// <returns>Null when all slots are in use.</returns>
    public int? FreeAccessorySlot(int slots)
    {
        var free = Enumerable.Range(0, slots).Where(slot => equippedAccessories[slot] is null).ToList();
        return free.Count == 0 ? null : free.MinBy(slot => unknown.WornAt(new(Category.Accessory, slot)) is not null);
    }

    /// <summary>Puts a piece on. The slot of an accessory must be empty.</summary>
    public void EquipEquipment(PlayerEquipment equipment, int accessorySlot = 0)
    {
        unknown.TakeOff(new(equipment.category, accessorySlot));
        if (isLoaded)
            SetNews(equipment.category, isNew: false);
        outfit.PutOn(equipment, accessorySlot);
        Dressed?.Invoke();
    }

    public void DesequipEquipment(Category category, int slotIndex = 0)
    {
        outfit.TakeOff(new(category, slotIndex));
        Dressed?.Invoke();
    }

    public bool HaveMagnetEquipped() => outfit.HasMagnet;

    /// <inheritdoc cref="Outfit.ExtraHearts"/>
    public int GetTotalAccessoriesHP() => outfit.ExtraHearts;

    // ---- Saving. Worn: "3|0||2|7||4", see WornPlace; owned: "0,3|3,7|", each with its category and number.

    /// <summary>Reads what somebody wears from a save or a server's answer. Unknown pieces are left out.</summary>
    public IReadOnlyDictionary<WornPlace, PlayerEquipment> Read(string worn)
    {
        var pieces = new Dictionary<WornPlace, PlayerEquipment>();
        foreach (var (place, text) in WornPlace.All.Zip(worn.Split('|')))
            if (SavedList.Number(text) is { } id && GetEquipmentById(place.Category, id) is { } piece)
                pieces[place] = piece;
        return pieces;
    }

    /// <summary>Saves what the player wears and owns. Before the save has been read there is nothing to keep.</summary>
    /// <param name="closesUp">
    /// Accessories move together to the first slots. They don't while the player looks at his slots.
    /// </param>
    public void SaveEquipments(bool closesUp = true)
    {
        if (!isLoaded)
            return;
        if (closesUp)
            CloseUpAccessories();

        var save = SaveManager.Instance;
        using var together = save.Together();
        save.EquipmentsEquipped = string.Join('|', WornPlace.All.Select(NumberAt));
        save.EquipmentInventory = string.Concat(
            inventoryPlayerEquipments
                .Select(piece => (Category: (int)piece.category, Id: piece.id))
                .Concat(unknown.Owned)
                .Select(piece => $"{piece.Category},{piece.Id}|")
        );

        int? NumberAt(WornPlace place) => outfit[place]?.id ?? unknown.WornAt(place);
    }

    /// <summary>
    /// Moves the accessories to the first slots. Unknown ones follow after those that this version knows.
    /// </summary>
    void CloseUpAccessories()
    {
        var known = equippedAccessories.OfType<PlayerEquipment>().ToList();
        for (var slot = 0; slot < equippedAccessories.Length; slot++)
            equippedAccessories[slot] = known.ElementAtOrDefault(slot);
        unknown.CloseUp(firstSlot: known.Count);
    }

    /// <summary>
    /// Reads what the player wears and owns from the save. Entries that can't be read are left out; the rest stays.
    /// </summary>
    public void LoadEquipments()
    {
        isLoaded = false;
        foreach (var category in (Category[])[Category.Shirt, Category.Pants, Category.Shoes, Category.Mount])
            DesequipEquipment(category);
        Array.Clear(equippedAccessories);
        Hero.SetSword(null);
        unknown.Clear();

        var save = SaveManager.Instance;
        foreach (var (place, text) in WornPlace.All.Zip(save.EquipmentsEquipped.Split('|')))
            Wear(place, text);
        Hero.SetEnableAttributes(true);

        inventoryPlayerEquipments.Clear();
        foreach (var entry in SavedList.Entries(save.EquipmentInventory, parts: 2, Game.Outside.Log, separator: '|'))
            if (GetEquipmentById((Category)entry[0], entry[1]) is { } piece)
                inventoryPlayerEquipments.Add(piece);
            else
                unknown.Own(entry[0], entry[1]);
        Hero.ResetAnimators();
        isLoaded = true;
        Loaded?.Invoke();

        void Wear(WornPlace place, string text)
        {
            if (text == "")
                return;
            if (SavedList.Number(text) is not { } id)
                Game.Outside.Log($"\"{text}\" is nothing to wear and is left out.");
            else if (GetEquipmentById(place.Category, id) is { } piece)
                EquipEquipment(piece, place.Slot);
            else
                unknown.PutOn(place, id);
        }
    }

    public void LoadSave(SaveManager save) => LoadEquipments();
}
