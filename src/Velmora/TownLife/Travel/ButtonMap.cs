using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>The button of the map, which shows the way through a world.</summary>
public sealed class ButtonMap() : BarKey("icons/treasure_map", place: 31)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is ScreenIngame.BottomBarTypes.CompleteWithMap;

    public override Key? Shortcut => Key.PadLeftShoulder;
    public override Type Screen => typeof(ScreenMap);

    public override void Press() => Open<ScreenMap>();
}
