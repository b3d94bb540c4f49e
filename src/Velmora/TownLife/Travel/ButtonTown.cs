using Velmora.UI;
using static Velmora.UI.ScreenIngame.BottomBarTypes;

namespace Velmora.TownLife;

/// <summary>The button of the short cuts through the town.</summary>
public sealed class ButtonTown() : BarKey("icons/town", place: 30)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is CompleteWithTown or CompleteWithoutSocial;

    public override Key? Shortcut => Key.PadLeftShoulder;
    public override Type Screen => typeof(ScreenWarp);

    public override void Press() => Open<ScreenWarp>();
}
