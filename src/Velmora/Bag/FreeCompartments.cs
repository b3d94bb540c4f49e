using Velmora.Characters;
using Velmora.Shops;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// The free compartments of the bag. Each shows palely something that a store has, so that a bag with little in it
/// looks roomy rather than bare. They lie behind the owned pieces, in a grid of the same kind.
/// </summary>
/// <param name="list">The owned pieces.</param>
sealed class FreeCompartments(LongList list) : Widget
{
    const int Most = 40;
    const float Pale = 0.3f;

    readonly List<Compartment> slots = [];
    readonly Grid grid = OwnedPieces.NewGrid();

    /// <summary>The number of compartments at the beginning that owned pieces cover.</summary>
    int taken;

    /// <summary>The number of compartments that hold anything, owned or in a store.</summary>
    int filled;

    /// <summary>Shows the compartments behind the owned pieces.</summary>
    /// <param name="taken">The number of owned pieces.</param>
    /// <param name="above">The height that something else needs above them.</param>
    public void Show(PlayerEquipment.Category category, int taken, float above)
    {
        this.taken = taken;
        grid.FillTop(new Insets(0, above, 0, 0));
        var wares = ShopOrder
            .Of(PlayerEquipmentManager.Instance.equipmentLists[(int)category])
            .Except(PlayerEquipmentManager.Instance.inventoryPlayerEquipments)
            .Take(Most)
            .ToList();
        filled = taken + wares.Count;
        if (slots.Count == 0)
            Furnish();
        for (var i = 0; i < Most; i++)
            slots[i].Show(i >= taken && i - taken < wares.Count ? wares[i - taken] : null);
    }

    void Furnish()
    {
        for (var i = 0; i < Most; i++)
        {
            slots.Add(new Compartment());
            grid.Add(slots[i]);
        }
        Add(grid);
    }

    /// <summary>
    /// Hides empty compartments, what would be cut off below, and everything once the owned pieces fill the list.
    /// </summary>
    protected override void Draw(Brush brush)
    {
        for (var i = 0; i < slots.Count; i++)
            slots[i].Alpha =
                i >= taken && i < filled && list.Scroll.LargestOffset <= 0 && LowerEdge(slots[i]) >= LowerEdge(this)
                    ? Pale
                    : 0;
    }

    static float LowerEdge(Widget widget) => widget.ToScene(widget.Corner).Y;

    /// <summary>A slot that can't be pressed.</summary>
    sealed class Compartment : Widget
    {
        readonly Image ware = new();

        public Compartment()
        {
            Add(new Image("panels/slot").Fill());
            Add(ware);
        }

        public void Show(PlayerEquipment? piece)
        {
            ware.Picture = piece is null ? null : Game.Pictures[piece.iconSprite];
            ColorSwapTool.Instance.ChangeToTargetColors(ware, piece?.listColorSwap ?? []);
        }
    }
}
