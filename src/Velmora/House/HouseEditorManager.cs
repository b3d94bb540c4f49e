using Velmora.Online;
using static Velmora.Journal.AnalyticsManager;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>
/// What there is for houses, and what the hero owns of it: stored as category, number and quantity, "5,1,1|". What was won
/// lately is stored as category, number and collection, so that its list can mark it as new.
/// </summary>
public sealed class HouseEditorManager : Manager<HouseEditorManager>, ILoadsSave
{
    static readonly ReadOnce<string, IReadOnlyList<DecorationItemList>> catalogue = new(DecorationCatalogue.Read);

    /// <summary>By category.</summary>
    public IReadOnlyList<DecorationItemList> itemLists = [];

    public readonly List<InventoryItemHouse> itemsInInventory = [];

    public readonly List<(Category Category, int Id, int Collection)> newDecorationIds = [];

    protected override void OnCreated() =>
        itemLists = catalogue.Get(Path.Combine(AppContext.BaseDirectory, "content"), Game.Outside.Log);

    public void LoadSave(SaveManager save)
    {
        LoadHouseInventory();
        newDecorationIds.Clear();
        foreach (var entry in SavedList.Entries(save.NewHouseDecorations, 3, Game.Outside.Log))
            newDecorationIds.Add(((Category)entry[0], entry[1], entry[2]));
    }

    public void LoadHouseInventory()
    {
        itemsInInventory.Clear();
        foreach (var entry in SavedList.Entries(SaveManager.Instance.HouseInventory, 3, Game.Outside.Log, '|'))
            itemsInInventory.Add(new((Category)entry[0], entry[1], entry[2]));
    }

    // ---- His house

    /// <summary>While he is at home.</summary>
    public PlayerHouse? currentHouse { get; private set; }

    double entered;

    /// <summary>Visitors should see it.</summary>
    public bool haveMadeChanges { get; private set; }

    /// <summary>He comes home: as he has left it, or for the first time. What a new door shuts out waits in the inventory.</summary>
    internal IEnumerator<Wait> LoadHouse()
    {
        var save = SaveManager.Instance;
        if (save.HousePlacedItems == "")
            MoveIn();
        var layout = HouseLayout.Read(save.HousePlacedItems);
        var house = LocationManager.Instance.Root.AddChild("House").Add(new PlayerHouse { Size = layout.Size });
        var left = new List<HousePiece>();
        yield return Wait.Until(house.Furnish(layout, left));

        if (currentHouse is not { Object.IsActiveItself: true })
        {
            // It may have waited for him since he went to others.
            currentHouse?.Object.Destroy();
            entered = Game.Time.Game.Now;
            LogEvent("player_house_enter");
        }
        currentHouse = house;
        foreach (var piece in left)
            AddDecorationToInventory(piece.category, piece.id);
        if (left.Count > 0)
            SaveEdit();
        else
            // Visitors are shown only what is written as today.
            save.HousePlacedItems = layout.ToString();
    }

    /// <summary>As its owner has left it. What this game doesn't know, or doesn't fit, nobody misses.</summary>
    public static PlayerHouse LoadFriendHouse(FriendHouseInfo owner, bool isOnTour = false) =>
        LocationManager
            .Instance.Root.AddChild("Friend House")
            .Add(
                new PlayerHouse
                {
                    Size = HouseLayout.Read(owner.stringHouse).Size,
                    Owner = owner,
                    IsOnTour = isOnTour,
                }
            );

    /// <summary>
    /// Floor and wall are there twice: in the room, and for a change. What he has won before was never seen here.
    /// </summary>
    void MoveIn()
    {
        foreach (var owned in itemsInInventory)
            if (GetItemById(owned.category, owned.id) is { } won)
                TryAddNewDecorationId(won);
        AddDecorationToInventory(Category.Floor, 1);
        AddDecorationToInventory(Category.Wall, 1);
        using var together = SaveManager.Instance.Together();
        SaveInventory();
        SaveManager.Instance.HousePlacedItems = HouseLayout.Default;
    }

    /// <summary>After each change, so that every piece is in a room or in the inventory, whatever happens.</summary>
    public void SaveEdit()
    {
        haveMadeChanges = true;
        var save = SaveManager.Instance;
        var (here, stored) = (currentHouse!.Layout, HouseLayout.Read(save.HousePlacedItems));
        // A room that he has just bought doesn't stand yet.
        var coming = stored.Rooms.Take(stored.Size + 1).Skip(here.Rooms.Count);
        using (save.Together())
        {
            save.HousePlacedItems = new HouseLayout(stored.Size, [.. here.Rooms, .. coming]).ToString();
            SaveInventory();
        }
        TellChanged();
    }

    /// <summary>Something has been placed, chosen, paid or taken away.</summary>
    public event Action? Changed;

    internal void TellChanged() => Changed?.Invoke();

    /// <summary>So many rooms have been added.</summary>
    public int currentHouseUpgraded => HouseLayout.Read(SaveManager.Instance.HousePlacedItems).Size;

    /// <summary>One room more, with a floor and a wall for a change. Money and house change together, once.</summary>
    /// <returns>False when he can't pay: he knows why. Nothing happens to a house that has them all.</returns>
    public bool TryUpgrade()
    {
        var save = SaveManager.Instance;
        var layout = HouseLayout.Read(save.HousePlacedItems);
        if (layout.Size == Prices.upgradeHousePrices.Count)
            return false;
        var (size, price) = (layout.Size, Prices.upgradeHousePrices[layout.Size]);
        using (save.Together())
        {
            if (!(size == 0 ? save.TrySpendCoins(price) : save.TrySpendGems(price)))
                return false;
            save.HousePlacedItems = new HouseLayout(size + 1, [.. layout.Rooms, RoomLayout.Empty]).ToString();
            AddDecorationToInventory(Category.Floor, RoomLayout.Empty.Floor);
            AddDecorationToInventory(Category.Wall, RoomLayout.Empty.Wall);
            SaveInventory();
        }
        haveMadeChanges = true;
        LogSpendVirtualCurrency(
            SpendCurrencyItemName.HouseUpgrade,
            size == 0 ? CurrencyName.Coins : CurrencyName.Gems,
            price
        );
        return true;
    }

    /// <summary>Visitors see it as it is now. Without a connection the next change tells them.</summary>
    internal void LeaveHouse(PlayerHouse house)
    {
        if (currentHouse == house)
        {
            currentHouse = null;
            LogEvent("player_house_leave", ("time_spent", (int)(Game.Time.Game.Now - entered)));
        }
        if (haveMadeChanges && AccountManager.Instance.AlreadySignup)
            StartRoutine(ShowVisitors());
        haveMadeChanges = false;
    }

    static IEnumerator<Wait> ShowVisitors()
    {
        // It names the save to which it belongs: what comes later than the next one shows nobody an older house.
        yield return Wait.Until(AccountManager.Instance.SaveOnServer());
        if (InternetChecker.Instance.Reachable)
            ServerManager.Instance.Send(
                new SaveHouse
                {
                    userId = AccountManager.Instance.UserId,
                    inventory = SaveManager.Instance.HouseInventory,
                    placed = SaveManager.Instance.HousePlacedItems,
                },
                state: SaveManager.Instance.StateOnServer
            );
    }

    // ---- What there is

    public DecorationItem? GetItemById(Category category, int itemId) =>
        itemLists.ElementAtOrDefault((int)category)?.itemList.FirstOrDefault(item => item.id == itemId);

    // ---- What he owns. SaveInventory keeps it.

    public InventoryItemHouse? GetInventoryItemById(Category category, int itemId) =>
        itemsInInventory.Find(item => (item.category, item.id) == (category, itemId));

    /// <param name="isLimitedToOne">Whoever has it gets no second one.</param>
    /// <param name="isUnlockedDecoration">He has won it: its list marks it as new.</param>
    public InventoryItemHouse AddDecorationToInventory(
        Category category,
        int id,
        bool isLimitedToOne = false,
        int qty = 1,
        bool isUnlockedDecoration = false
    )
    {
        if (isUnlockedDecoration && GetItemById(category, id) is { } decoration)
            TryAddNewDecorationId(decoration);
        if (GetInventoryItemById(category, id) is not { } owned)
            itemsInInventory.Add(owned = new(category, id, qty));
        else if (!isLimitedToOne)
            owned.qty += qty;
        return owned;
    }

    /// <summary>Those that wait for a room.</summary>
    public int CountOf(DecorationItem item) => GetInventoryItemById(item.category, item.id)?.qty ?? 0;

    /// <returns>Whether he had one left.</returns>
    public bool TryTake(DecorationItem item)
    {
        if (GetInventoryItemById(item.category, item.id) is not { qty: > 0 } owned)
            return false;
        if (--owned.qty == 0)
            itemsInInventory.Remove(owned);
        return true;
    }

    /// <summary>He has won it: stored at once.</summary>
    public void Give(Category category, int id, int qty = 1)
    {
        using var together = SaveManager.Instance.Together();
        AddDecorationToInventory(category, id, qty: qty, isUnlockedDecoration: true);
        SaveInventory();
    }

    /// <summary>The same, but of each there is only one.</summary>
    public void AddTrophy(int id)
    {
        if (!HasTrophy(id))
            Give(Category.Trophy, id);
    }

    /// <summary>Wherever it stands.</summary>
    public bool HasTrophy(int id) =>
        GetInventoryItemById(Category.Trophy, id) is not null
        || HouseLayout
            .Read(SaveManager.Instance.HousePlacedItems)
            .Rooms.Any(room => room.Pieces.Any(piece => (piece.category, piece.id) == (Category.Trophy, id)));

    public void SaveInventory() =>
        SaveManager.Instance.HouseInventory = string.Concat(
            itemsInInventory.Select(item => $"{(int)item.category},{item.id},{item.qty}|")
        );

    // ---- What is new

    public void TryAddNewDecorationId(DecorationItem decorationItem)
    {
        var mark = (decorationItem.category, decorationItem.id, decorationItem.collectionId);
        if (newDecorationIds.Contains(mark))
            return;
        newDecorationIds.Add(mark);
        SaveNewDecorationIds();
    }

    /// <summary>Whoever has seen one of a collection has seen them all.</summary>
    public void RemoveNewDecorationId(DecorationItem decorationItem)
    {
        newDecorationIds.RemoveAll(mark =>
            (mark.Category, mark.Collection) == (decorationItem.category, decorationItem.collectionId)
            && (decorationItem.isCollection || mark.Id == decorationItem.id)
        );
        SaveNewDecorationIds();
    }

    void SaveNewDecorationIds() =>
        SaveManager.Instance.NewHouseDecorations = string.Join(
            '/',
            newDecorationIds.Select(mark => $"{(int)mark.Category},{mark.Id},{mark.Collection}")
        );
}
