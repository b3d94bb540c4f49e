using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>The button that opens the hero's bag.</summary>
public sealed class ButtonInventory() : BarKey("icons/bag", place: 20)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar <= ScreenIngame.BottomBarTypes.Compact;

    public override bool IsAtRight => true;
    public override Key? Shortcut => Key.PadNorth;
    public override Type Screen => typeof(ScreenInventory);

    /// <summary>Whether there is something that the player has neither looked at nor put on.</summary>
    public override bool HasNews => PlayerEquipmentManager.Instance.HasAnyNews;

    public override void Press() => Open<ScreenInventory>();
}
