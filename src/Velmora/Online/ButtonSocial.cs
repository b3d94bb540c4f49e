using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>Friends, and others. Afterwards he is where he was, whatever he visits from there.</summary>
public sealed class ButtonSocial() : BarKey("icons/friends", 50)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is ScreenIngame.BottomBarTypes.CompleteWithTown;

    public override Type Screen => typeof(ScreenSocial);

    public override void Press()
    {
        Places.SetPlayerLastPositionInTown();
        Open<ScreenSocial>();
    }
}
