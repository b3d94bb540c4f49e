using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Friends;

/// <summary>
/// Opens the player's friends and others. The hero's place in the town is stored, so that he comes back to it from any
/// visit.
/// </summary>
public sealed class ButtonSocial() : BarKey("icons/friends", place: 50)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is ScreenIngame.BottomBarTypes.CompleteWithTown;

    public override Type Screen => typeof(ScreenSocial);

    public override void Press()
    {
        Places.SetPlayerLastPositionInTown();
        Open<ScreenSocial>();
    }
}
