using Velmora.Bosses;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>He has fallen in a stage. Who gives up goes back to the last room.</summary>
public sealed class ScreenRevive : ReviveOffer<ScreenRevive>
{
    const int MostStages = 3;
    const float ProgressWidth = 222;

    readonly StageMark[] marks = [.. Enumerable.Range(0, MostStages).Select(_ => new StageMark())];
    readonly AvatarIcon hero = new();
    readonly BossPlate boss = new();
    Label bossName = null!;
    Widget wayToRoom = null!;
    Widget fight = null!;

    public Bar sliderProgress = null!;
    public Widget contentEnergy = null!;
    Label costOfWayBack = null!;

    static LocationManager Places => LocationManager.Instance;

    protected override AdsManager.RewardedVideoReward Reward => AdsManager.RewardedVideoReward.ReviveCampaign;

    protected override Widget Build()
    {
        var way = new Widget
        {
            new Image("icons/flag").At(Anchor.BottomLeft),
            new Image("icons/town_door").At(Anchor.BottomRight),
            new Bar { IsWay = true }
                .Sized(ProgressWidth, 11)
                .At(Anchor.Bottom, 0, 7)
                .In(out sliderProgress),
        }.High(56);
        foreach (var mark in marks)
            way.Add(mark);
        way.Add(hero);

        return Offer(
            new Label("OutOfHearts", Lettering.Bold),
            new Column
            {
                new Column(gap: 4) { new Label("ReviveWay", Lettering.Note), way }.In(out wayToRoom),
                new Column(gap: 4, across: Align.Center) { new Label(style: Lettering.Bold).In(out bossName), boss }.In(
                    out fight
                ),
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

    /// <summary>How far he has come, and from now on the time runs.</summary>
    public void Set()
    {
        var enemy = Places.currentStage?.GetBoss() as Boss;
        (wayToRoom.IsActiveItself, fight.IsActiveItself) = (enemy is null, enemy is not null);
        if (enemy is null)
            ShowWay();
        else
            ShowFight(enemy);
        Press();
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
        stages = Math.Min(stages, MostStages);
        var first = Places.currentPlayingStageId - behind;
        for (var i = 0; i < MostStages; i++)
        {
            marks[i].IsActiveItself = i < stages;
            marks[i].Show(Places.Route.NumberOf(first + i), i.CompareTo(behind));
            marks[i].At(Anchor.Bottom, PlaceOf(i), 0);
        }
        hero.At(Anchor.Bottom, PlaceOf(behind), 24);
        sliderProgress.Share = (2 * behind + 1) / (2f * stages);

        float PlaceOf(int stage) => ProgressWidth * ((2 * stage + 1) / (2f * stages) - 0.5f);
    }

    public override void Show(float delay)
    {
        contentEnergy.IsActiveItself = costOfWayBack.IsActiveItself = Manager.HasRoomToWakeIn;
        buttonSkip.Label!.Say(Manager.HasRoomToWakeIn ? "BackToLastRoom" : "RestartHint");
        base.Show(delay);
    }

    protected override void GiveUp() => Manager.CancelRevive();
}

/// <summary>A stage or room of his way: behind him, where he fell, or still ahead.</summary>
sealed class StageMark : Image
{
    readonly Label number = new Label(style: Lettering.Plate).Fill(new Insets(0, 0, 0, 2));

    public StageMark() => Add(number);

    public void Show(int value, int ahead)
    {
        Picture = Game.Pictures[
            ahead < 0 ? "hud/stage"
            : ahead == 0 ? "hud/stage-here"
            : "hud/stage-ahead"
        ];
        number.Text = value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "";
    }
}
