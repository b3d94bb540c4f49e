using Velmora.UI;
using static Velmora.UI.ScreenIngame.BottomBarTypes;

namespace Velmora.Presents;

/// <summary>The button of the daily quests in the bar, for heroes on their way.</summary>
public sealed class ButtonDailyQuest() : BarKey("icons/quest", place: 40)
{
    public override bool IsIn(ScreenIngame.BottomBarTypes bar) => bar is CompleteWithMap or OptionsShopBagAndQuest;

    public override bool IsAtRight => true;
    public override Key? Shortcut => Key.PadRightShoulder;
    public override Type Screen => typeof(ScreenDailyQuest);

    /// <summary>Whether there are new quests, or rewards to fetch.</summary>
    public override bool HasNews => DailyQuestManager.Instance.HasNews;

    public override void Press()
    {
        Open<ScreenDailyQuest>();
        DailyQuestManager.Instance.HasNews = false;
    }
}
