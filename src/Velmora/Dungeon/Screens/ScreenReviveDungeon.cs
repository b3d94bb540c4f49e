using Velmora.Menus;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Dungeon;

/// <summary>He has fallen in the dungeon. Who gives up ends his run; what it has brought stays his.</summary>
public sealed class ScreenReviveDungeon : ReviveOffer<ScreenReviveDungeon>
{
    const int Steps = Descent.RoomsToChest - 1;
    const float ProgressWidth = 250;

    readonly StageMark[] marks = [.. Enumerable.Range(0, Steps).Select(_ => new StageMark())];
    readonly Image chest = new();
    readonly AvatarIcon hero = new();

    Label textStageReached = null!;
    Label textProgress = null!;
    Bar sliderProgress = null!;

    static Descent Run => DungeonManager.Instance.Descent;

    protected override AdsManager.RewardedVideoReward Reward => AdsManager.RewardedVideoReward.ReviveDungeon;

    protected override Widget Build()
    {
        var way = new Widget
        {
            new Bar { IsWay = true }
                .Sized(ProgressWidth, 11)
                .At(Anchor.Bottom, 0, 7)
                .In(out sliderProgress),
        }.High(56);
        foreach (var mark in marks)
            way.Add(mark);
        way.Add(chest);
        way.Add(hero);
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
        for (var i = 0; i < Steps; i++)
        {
            marks[i].Show(Run.Room - done + i, i.CompareTo(done));
            marks[i].At(Anchor.Bottom, PlaceOf(i), 0);
        }
        ContainerDungeonContent.ShowPicture(chest, DungeonContent.All[0]);
        chest.At(Anchor.Bottom, PlaceOf(Steps), 0);
        hero.At(Anchor.Bottom, PlaceOf(done), 24);
        sliderProgress.Share = (2 * done + 1) / (2f * (Steps + 1));
        Press();
        base.Show(delay);

        static float PlaceOf(int step) => ProgressWidth * ((2 * step + 1) / (2f * (Steps + 1)) - 0.5f);
    }

    protected override void GiveUp() => EndOfRun.GiveUp();
}
