using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>The floor or the wall of a room. The player may try out another one before he pays for it.</summary>
public sealed class RoomSurface(Category category, Action<DecorationItem> show)
{
    int id;

    /// <summary>The floor or wall that belongs to the room.</summary>
    public DecorationItem Own { get; private set; } = null!;

    public DecorationItem Shown { get; private set; } = null!;

    /// <summary>The floor or wall that the player tries out, or null.</summary>
    public DecorationItem? Unpaid => Shown == Own ? null : Shown;

    /// <summary>The stored number, which only a newer version of the game may know.</summary>
    public int Id => id;

    public void Load(int number)
    {
        var editor = HouseEditorManager.Instance;
        Keep(editor.GetItemById(category, number) ?? editor.GetItemById(category, 1)!);
        id = number;
    }

    public void Keep(DecorationItem item)
    {
        Own = item;
        id = item.id;
        Show(item);
    }

    public void Show(DecorationItem item)
    {
        Shown = item;
        show(item);
    }
}
