using Velmora.Menus;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>
/// Offers to revive the hero in the dungeon. A player who gives up ends the run, but keeps what it has brought.
/// </summary>
public sealed class ScreenReviveDungeon : ReviveOffer<ScreenReviveDungeon>
{
    /// <summary>The number of rooms from one chest to the next.</summary>
    const int Steps = Descent.RoomsToChest - 1;

    readonly StageWay way = new(Steps, width: 250);
    readonly Image chest = new();
    Label textStageReached = null!;
    Label textProgress = null!;

    static Descent Run => DungeonManager.Instance.Descent;

    protected override AdsManager.RewardedVideoReward Reward => AdsManager.RewardedVideoReward.ReviveDungeon;

    protected override Widget Build()
    {
        way.Add(chest);
        return Offer(
            new Row(gap: 3, across: Align.End, along: Align.Center)
            {
                new Label(style: Lettering.Bold.Large()).In(out textStageReached),
                new Label(style: Lettering.Bold) { Text = $"/{Descent.NumberOfStages}" },
            },
            new Column(gap: 4) { new Label(style: Lettering.Note).In(out textProgress), way },
            new Button("EndRun", ButtonSkip, Tone.Cream).In(out buttonSkip)
        );
    }

    public override void Show(float delay)
    {
        var done = Run.ProgressBetweenChestRooms;
        textStageReached.Number = Run.Room;
        if (Steps - done == 1)
            textProgress.Say("OneLevelToDungeonChest");
        else
            textProgress.Say("RemainingLevelsToDungeonChest", Steps - done);
        ContainerDungeonContent.ShowPicture(chest, DungeonContent.All[0]);
        way.Show(Steps, done, room => Run.Room - done + room, end: chest);
        LimitTime();
        base.Show(delay);
    }

    protected override void GiveUp() => EndOfRun.GiveUp();
}
