using Velmora.Bosses;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>Offers to revive the hero in a stage. A player who gives up returns to the last room.</summary>
public sealed class ScreenRevive : ReviveOffer<ScreenRevive>
{
    /// <summary>The greatest number of stages between two rooms, which the way shows side by side.</summary>
    const int MostStages = 3;

    /// <summary>
    /// The height of the part that shows the way or the fight. It is the same for both, so that the buttons below stay
    /// in place.
    /// </summary>
    const float WayHeight = 74;

    readonly StageWay way = new(MostStages, width: 222);
    readonly BossPlate boss = new();
    Label bossName = null!;
    Widget wayToRoom = null!;
    Widget fight = null!;

    public Bar sliderProgress => way.Bar;
    public Widget contentEnergy = null!;
    Label costOfWayBack = null!;

    static LocationManager Places => LocationManager.Instance;

    protected override AdsManager.RewardedVideoReward Reward => AdsManager.RewardedVideoReward.ReviveCampaign;

    protected override Widget Build()
    {
        way.Add(new Image("icons/flag").At(Anchor.BottomLeft));
        way.Add(new Image("icons/town_door").At(Anchor.BottomRight));
        return Offer(
            new Label("OutOfHearts", Lettering.Bold),
            new Column
            {
                new Column(gap: 4) { new Label("ReviveWay", Lettering.Note), way }
                    .High(WayHeight)
                    .In(out wayToRoom),
                new Column(gap: 5, across: Align.Center, along: Align.Center)
                {
                    new Label(style: Lettering.Bold).In(out bossName),
                    boss,
                    new Label("BossRecovers", Lettering.Note),
                }
                    .High(WayHeight)
                    .In(out fight),
            },
            new Label("BackCosts", Lettering.Note).In(out costOfWayBack),
            new Button("BackToLastRoom", ButtonSkip, Tone.Cream)
            {
                new Row(gap: 4, padding: (8, 0), along: Align.Center)
                {
                    new Label(style: Lettering.Bold with { Color = Tone.Berry.Line() }) { Text = "-1" },
                    new Image("icons/energy"),
                }.In(out contentEnergy),
            }.In(out buttonSkip)
        );
    }

    /// <summary>Shows how far the hero has come, and lets the time to choose run.</summary>
    public void Set()
    {
        var enemy = Places.currentStage?.GetBoss() as Boss;
        wayToRoom.IsActiveItself = enemy is null;
        fight.IsActiveItself = enemy is not null;
        if (enemy is null)
            ShowWay();
        else
            ShowFight(enemy);
        LimitTime();
    }

    void ShowFight(Boss enemy)
    {
        bossName.Say(enemy.Called);
        boss.Set(enemy.maxHp);
        boss.Fill((float)enemy.hp / enemy.maxHp);
    }

    void ShowWay()
    {
        var (stages, behind) = Places.GetQtyStagesBetweenCheckpoints();
        var first = Places.currentPlayingStageId - behind;
        way.Show(Math.Min(stages, MostStages), behind, stage => Places.Route.NumberOf(first + stage));
    }

    public override void Show(float delay)
    {
        contentEnergy.IsActiveItself = Manager.HasRoomToWakeIn;
        costOfWayBack.IsActiveItself = Manager.HasRoomToWakeIn;
        buttonSkip.Label!.Say(Manager.HasRoomToWakeIn ? "BackToLastRoom" : "RestartHint");
        base.Show(delay);
    }

    protected override void GiveUp() => Manager.CancelRevive();
}
