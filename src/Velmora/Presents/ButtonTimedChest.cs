using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>The button of the chest that can be opened every three hours.</summary>
public sealed class ButtonTimedChest() : ColumnKey("gift_chest_plain/icon", place: 20)
{
    static TimedChestManager Chests => TimedChestManager.Instance;

    public override string Face => $"gift_chest_{TimedChestManager.Season.ToLowerInvariant()}/icon";

    public override bool IsWanted(Location here) => here is Town;

    public override bool HasNews => IsReady;
    public override bool Hops => IsReady;
    public override bool IsReady => Chests.CanGetReward();
    public override string Clock => IsReady ? "" : Countdown.Hours(Chests.remainingSecondsToNextReward);

    public override void Press()
    {
        if (IsReady)
            Open<ScreenTimedChest>();
    }
}
