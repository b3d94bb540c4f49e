using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>The button of the daily quests in the town, beside the gifts.</summary>
public sealed class ButtonDailyQuestFloating() : ColumnKey("icons/quest", place: 40)
{
    readonly ButtonDailyQuest same = new();

    public override bool IsWanted(Location here) => here is Town;

    public override bool HasNews => same.HasNews;

    public override void Press() => same.Press();
}
