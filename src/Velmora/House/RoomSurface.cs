using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>A room's floor, or its wall. Another one may be shown on trial.</summary>
public sealed class RoomSurface(Category category, Action<DecorationItem> show)
{
    int id;

    /// <summary>It belongs to the room.</summary>
    public DecorationItem Own { get; private set; } = null!;

    public DecorationItem Shown { get; private set; } = null!;

    /// <summary>What is on trial.</summary>
    public DecorationItem? Unpaid => Shown == Own ? null : Shown;

    /// <summary>As houses store it: only a newer game may know it.</summary>
    public int Id => id;

    public void Load(int number)
    {
        var editor = HouseEditorManager.Instance;
        Keep(editor.GetItemById(category, number) ?? editor.GetItemById(category, 1)!);
        id = number;
    }

    public void Keep(DecorationItem item)
    {
        (Own, id) = (item, item.id);
        Show(item);
    }

    public void Show(DecorationItem item)
    {
        Shown = item;
        show(item);
    }
}
