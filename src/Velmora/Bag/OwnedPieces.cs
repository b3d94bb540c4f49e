using Velmora.Characters;
using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Bag;

/// <summary>
/// The list on a tab of the bag: the pieces of one category that the player owns, and behind them free compartments. In
/// an empty list stands a shopkeeper who sells such things.
/// </summary>
sealed class OwnedPieces
{
    const float KeeperHeight = 124;

    /// <summary>
    /// The free compartments of an empty list begin here, a little closer to the keeper's words: their last row touched
    /// the panel's edge.
    /// </summary>
    const float BelowKeeper = KeeperHeight - 6;

    readonly ContainerEquipmentInfo info;
    readonly Action<EquipmentSlot> choose;

    /// <summary>The slots of the list. More are created when the player owns more.</summary>
    readonly List<EquipmentSlot> items = [];
    readonly Grid grid = NewGrid();
    readonly LongList list;
    readonly FreeCompartments free;
    readonly EmptyList keeper = new EmptyList().Sized(190, KeeperHeight).At(Anchor.Top);

    /// <param name="info">The bubble that tells about a piece.</param>
    /// <param name="choose">Called with the slot that the player has pressed.</param>
    public OwnedPieces(ContainerEquipmentInfo info, Action<EquipmentSlot> choose)
    {
        this.info = info;
        this.choose = choose;
        list = new LongList(grid, hasSheet: false);
        free = new FreeCompartments(list);
        View = new Widget { new Image("panels/sheet").Fill(), free.Fill(1), list.Fill(1), keeper };
    }

    public Widget View { get; }

    /// <summary>The slot of the first piece that the hero doesn't wear; null if he wears them all.</summary>
    public EquipmentSlot? FirstNotWorn => items.Find(static item => item is { IsActive: true, IsChosen: false });

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    /// <summary>Makes the grid in which owned pieces and free compartments lie alike.</summary>
    public static Grid NewGrid() => new(42, 42, gap: 8, padding: (6, 10));

    /// <summary>Returns the slot of a piece; null if the list doesn't show it.</summary>
    public EquipmentSlot? SlotOf(Category category, int id) =>
        items.Find(item =>
            item is { IsActiveItself: true, playerEquipment: { } piece } && (piece.category, piece.id) == (category, id)
        );

    /// <summary>Shows what the player owns of a category, from its beginning.</summary>
    public void Show(Category category)
    {
        var count = 0;
        foreach (var piece in Wardrobe.inventoryPlayerEquipments)
            if (piece.category == category)
            {
                if (count == items.Count)
                    AddItem();
                items[count].Set(piece);
                items[count].IsActiveItself = true;
                count++;
            }
        for (var i = count; i < items.Count; i++)
            items[i].IsActiveItself = false;
        free.Show(category, count, above: count == 0 ? BelowKeeper : 0);
        keeper.IsActiveItself = count == 0;
        if (count == 0)
            ShowKeeper(category);
        list.Scroll.NormalizedPosition = 1;
    }

    void AddItem()
    {
        EquipmentSlot item = null!;
        item = new EquipmentSlot(info, () => choose(item)) { IsTicked = true };
        items.Add(item);
        grid.Add(item);
    }

    void ShowKeeper(Category category)
    {
        if (category == Category.Accessory)
            keeper.Say("magpie_portrait", "EmptyAccessories");
        else if (category == Category.Mount)
            keeper.Say("hedgehog_portrait", "EmptyRides");
        else
            keeper.Say("sheep_portrait", "EmptyClothes");
    }

    /// <summary>Marks what the hero wears. If the player owns two equal pieces, only the first is marked.</summary>
    public void MarkWorn()
    {
        var unclaimed = Wardrobe.WornPieces.ToList();
        foreach (var item in items)
            item.IsChosen = item is { IsActiveItself: true, playerEquipment: { } piece } && unclaimed.Remove(piece);
    }
}
