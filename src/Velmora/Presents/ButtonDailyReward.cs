using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>The button of the daily gift.</summary>
public sealed class ButtonDailyReward() : ColumnKey("calendar/icon", place: 10)
{
    public override bool IsWanted(Location here) => here is Town;

    public override bool HasNews => IsReady;
    public override bool IsReady => DailyRewardManager.Instance.CanGetReward();

    public override void Press() => Open<ScreenDailyReward>();
}
