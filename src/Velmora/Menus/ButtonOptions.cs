using Velmora.UI;

namespace Velmora.Menus;

/// <summary>The button of the options. It is in each layout, always in the same corner.</summary>
public sealed class ButtonOptions() : BarKey("icons/gear", place: 15)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => true;

    public override bool IsInCorner => true;
    public override bool IsAtRight => true;
    public override Key? Shortcut => Key.PadStart;
    public override Type Screen => typeof(ScreenOptions);

    public override void Press() => Open<ScreenOptions>();
}
