namespace Velmora.House;

/// <summary>What the hero owns for his house. It is stored as category, number and quantity: "5,1,1|".</summary>
public sealed class HouseEditorManager : Manager<HouseEditorManager>, ILoadsSave
{
    public enum Category
    {
        Seat,
        Table,
        Carpet,
        Decorative,
        DecorativeWall,
        Trophy,
        Floor,
        Wall,
    }

    public readonly record struct InventoryItem(Category Category, int Id, int Qty);

    public readonly List<InventoryItem> itemsInInventory = [];

    public void LoadSave(SaveManager save) => LoadHouseInventory();

    public void LoadHouseInventory()
    {
        itemsInInventory.Clear();
        foreach (var entry in SavedList.Entries(SaveManager.Instance.HouseInventory, 3, Game.Outside.Log, '|'))
            itemsInInventory.Add(new((Category)entry[0], entry[1], entry[2]));
    }

    /// <summary>Stored at once. Of each there is only one.</summary>
    public void AddTrophy(int id)
    {
        if (itemsInInventory.Exists(item => (item.Category, item.Id) == (Category.Trophy, id)))
            return;
        itemsInInventory.Add(new(Category.Trophy, id, Qty: 1));
        SaveInventory();
    }

    public void SaveInventory() =>
        SaveManager.Instance.HouseInventory = string.Concat(
            itemsInInventory.Select(item => $"{(int)item.Category},{item.Id},{item.Qty}|")
        );
}
