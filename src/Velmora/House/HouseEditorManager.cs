using Velmora.Online;
using static Velmora.Journal.AnalyticsManager;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>
/// The catalogue of furniture, and what the player owns of it. His pieces are stored as category, number and quantity:
/// "5,1,1|". Pieces that he has won lately are stored as category, number and collection, so that their list can mark
/// them as new.
/// </summary>
public sealed class HouseEditorManager : Manager<HouseEditorManager>, ILoadsSave
{
    static readonly ReadOnce<string, IReadOnlyList<DecorationItemList>> catalogue = new(DecorationCatalogue.Read);

    /// <summary>The catalogue's lists, by category.</summary>
    public IReadOnlyList<DecorationItemList> itemLists = [];

    public readonly List<InventoryItemHouse> itemsInInventory = [];

    public readonly List<(Category Category, int Id, int Collection)> newDecorationIds = [];

    double enteredAt;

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

    // ---- The player's house

    /// <summary>The player's own house while he is at home, otherwise null.</summary>
    public PlayerHouse? currentHouse { get; private set; }

    /// <summary>Whether the house has changed since the player came home, so that visitors must see it anew.</summary>
    public bool haveMadeChanges { get; internal set; }

    /// <summary>How many rooms have been added to the house.</summary>
    public int currentHouseUpgraded => HouseLayout.Read(SaveManager.Instance.HousePlacedItems).Size;

    /// <summary>
    /// Loads the player's house as he has left it, or as it is the first time. Pieces that a new door leaves no room
    /// for go into the inventory.
    /// </summary>
    internal IEnumerator<Wait> LoadHouse()
    {
        var save = SaveManager.Instance;
        if (save.HousePlacedItems == "")
            MoveIn();
        var layout = HouseLayout.Read(save.HousePlacedItems);
        var house = LocationManager.Instance.Root.AddChild("House").Add(new PlayerHouse { Size = layout.Size });
        var withoutPlace = new List<HousePiece>();
        yield return Wait.Until(house.Furnish(layout, withoutPlace));

        if (currentHouse is not { Object.IsActiveItself: true })
        {
            // The old house may have waited for the player since he went to visit others.
            currentHouse?.Object.Destroy();
            enteredAt = Game.Time.Game.Now;
            LogEvent("player_house_enter");
        }
        currentHouse = house;
        foreach (var piece in withoutPlace)
            AddDecorationToInventory(piece.category, piece.id);
        if (withoutPlace.Count > 0)
            SaveEdit();
        else
            // The server shows visitors only houses that are stored in the present format.
            save.HousePlacedItems = layout.ToString();
    }

    /// <summary>
    /// Loads another player's house as he has left it. Pieces that this game doesn't know, or that don't fit, are left
    /// out.
    /// </summary>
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
    /// Prepares the house for the first visit. The player gets floor and wall twice: in the room, and to change them.
    /// Pieces that he has won before are marked as new, because he has never seen them here.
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

    /// <summary>
    /// Saves after each change, so that every piece is either in a room or in the inventory, whatever happens.
    /// </summary>
    public void SaveEdit()
    {
        haveMadeChanges = true;
        var save = SaveManager.Instance;
        var here = currentHouse!.Layout;
        var stored = HouseLayout.Read(save.HousePlacedItems);
        // A room that the player has just bought isn't built yet, so its stored layout is kept.
        var coming = stored.Rooms.Take(stored.Size + 1).Skip(here.Rooms.Count);
        using (save.Together())
        {
            save.HousePlacedItems = new HouseLayout(stored.Size, [.. here.Rooms, .. coming]).ToString();
            SaveInventory();
        }
        TellChanged();
    }

    /// <summary>Raised when something has been placed, chosen, paid for or taken away.</summary>
    public event Action? Changed;

    internal void TellChanged() => Changed?.Invoke();

    /// <summary>
    /// Called when the player leaves a house. Sends his own house to the server if it has changed, so that visitors see
    /// it as it is now. Without a connection, that happens after the next change.
    /// </summary>
    internal void LeaveHouse(PlayerHouse house)
    {
        if (currentHouse == house)
        {
            currentHouse = null;
            LogEvent("player_house_leave", ("time_spent", (int)(Game.Time.Game.Now - enteredAt)));
        }
        if (haveMadeChanges && AccountManager.Instance.AlreadySignup)
            StartRoutine(ShowVisitors());
        haveMadeChanges = false;
    }

    static IEnumerator<Wait> ShowVisitors()
    {
        // The message names the saved game to which the house belongs, so that a late message can't show visitors an
        // older house.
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

    // ---- The catalogue

    public DecorationItem? GetItemById(Category category, int itemId) =>
        itemLists.ElementAtOrDefault((int)category)?.itemList.FirstOrDefault(item => item.id == itemId);

    // ---- What the player owns, stored by SaveInventory

    public InventoryItemHouse? GetInventoryItemById(Category category, int itemId) =>
        itemsInInventory.Find(item => (item.category, item.id) == (category, itemId));

    /// <param name="isLimitedToOne">Whether the player gets no second one if he has it already.</param>
    /// <param name="isUnlockedDecoration">
    /// Whether the player has won the piece, so that its list marks it as new.
    /// </param>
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

    /// <summary>Returns how many of these pieces wait in the inventory.</summary>
    public int CountOf(DecorationItem item) => GetInventoryItemById(item.category, item.id)?.qty ?? 0;

    /// <returns>Whether the player had such a piece left.</returns>
    public bool TryTake(DecorationItem item)
    {
        if (GetInventoryItemById(item.category, item.id) is not { qty: > 0 } owned)
            return false;
        if (--owned.qty == 0)
            itemsInInventory.Remove(owned);
        return true;
    }

    /// <summary>Gives the player a piece that he has won, and saves at once.</summary>
    public void Give(Category category, int id, int qty = 1)
    {
        using var together = SaveManager.Instance.Together();
        AddDecorationToInventory(category, id, qty: qty, isUnlockedDecoration: true);
        SaveInventory();
    }

    /// <summary>Gives the player a trophy, unless he has it already.</summary>
    public void AddTrophy(int id)
    {
        if (!HasTrophy(id))
            Give(Category.Trophy, id);
    }

    /// <summary>Whether the player has a trophy, in a room or in the inventory.</summary>
    public bool HasTrophy(int id) =>
        GetInventoryItemById(Category.Trophy, id) is not null
        || HouseLayout
            .Read(SaveManager.Instance.HousePlacedItems)
            .Rooms.Any(room => room.Pieces.Any(piece => (piece.category, piece.id) == (Category.Trophy, id)));

    public void SaveInventory() =>
        SaveManager.Instance.HouseInventory = string.Concat(
            itemsInInventory.Select(item => $"{(int)item.category},{item.id},{item.qty}|")
        );

    // ---- Marks for new pieces

    public void TryAddNewDecorationId(DecorationItem decorationItem)
    {
        var mark = (decorationItem.category, decorationItem.id, decorationItem.collectionId);
        if (newDecorationIds.Contains(mark))
            return;
        newDecorationIds.Add(mark);
        SaveNewDecorationIds();
    }

    /// <summary>
    /// Removes the mark of a piece. A collection loses the marks of all its pieces at once, because the player has seen
    /// them together.
    /// </summary>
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
