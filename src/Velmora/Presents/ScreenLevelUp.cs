using Velmora.Bag;
using Velmora.Energy;
using Velmora.Engine.Text;
using Velmora.Prizes;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>A new level, and what it gives. There is one way out: to take it.</summary>
public sealed class ScreenLevelUp : Screen<ScreenLevelUp>
{
    const float HeroSeconds = 0.45f;
    const float HeroDelay = 0.12f;
    const float PieceSeconds = 0.06f;
    const float MedalY = -22;

    LevelReward reward = null!;
    bool claimed;
    Widget medal = null!;
    Row contentReward = null!;
    Button take = null!;

    /// <summary>Who has never fallen has never needed any.</summary>
    Label energyMeaning = null!;

    public Label textCurrentLevel = null!;
    public readonly ContainerAttributeInfo containerAttributeInfo = new();

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;
    protected override bool HearsHaste => true;
    protected override Button WayOut => take;

    protected override Widget Build() =>
        new Column(gap: 14, across: Align.Center)
        {
            new Widget
            {
                new Rays().At(Anchor.Center, 0, MedalY),
                new Ribbon("LevelUp", Tone.Violet) { Widest = 290 }.At(Anchor.Top),
                new Widget
                {
                    new AvatarIcon(isLarge: true),
                    new Image("panels/button-berry")
                    {
                        new Label(style: Lettering.On(Tone.Berry).Large())
                            .Fill(new Insets(0, 0, 0, 4))
                            .In(out textCurrentLevel),
                    }
                        .Sized(46, 34)
                        .At(Anchor.Bottom, 0, -14),
                }
                    .Sized(100, 100)
                    .At(Anchor.Center, 0, MedalY)
                    .In(out medal),
            }.Sized(290, 181),
            new Panel(width: 308)
            {
                new Label("YourReward", Lettering.Heading with { Align = TextAlign.Middle }),
                new Row(gap: 8, along: Align.Center).In(out contentReward),
                new Label("EnergyMeaning", Lettering.Note with { Align = TextAlign.Middle }).In(out energyMeaning),
            },
            new MainButton("TakeIt", ButtonClaim).Wide(180).In(out take),
        };

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(containerAttributeInfo);
    }

    /// <summary>The reward of the level that he has reached; it is his already.</summary>
    public void Set(int currentLevel)
    {
        reward = LevelingSystem.Instance.rewards[Math.Max(0, currentLevel - 2)];
        textCurrentLevel.Number = currentLevel;
        contentReward.DestroyChildren();
        foreach (var prize in reward.Prizes)
            AddReward(prize);
        energyMeaning.IsActiveItself = reward.Prizes.Any(static prize => prize is EnergyPrize);
    }

    void AddReward(Prize prize)
    {
        var image = new Image();
        image.Show(prize);
        contentReward.Add(
            new Image("panels/slot")
            {
                new Column(gap: 4, padding: (2, 8), along: Align.Center)
                {
                    new Widget { image }.High(24),
                    new Label(style: Lettering.Bold) { Text = prize.Amount },
                    new Label(style: Lettering.Note) { Text = prize.Name, MaxLines = 1 },
                }.Fill(),
                prize is SkillPrize skill
                    ? new ButtonAttribute(skill.Kind, containerAttributeInfo) { ClosesOnRelease = true }.Fill()
                    : null,
            }.Sized(62, 78)
        );
    }

    public override void Show(float delay)
    {
        claimed = false;
        base.Show(delay);
    }

    public override void Confirm() => ButtonClaim();

    /// <summary>Once, however often it is pressed.</summary>
    public void ButtonClaim()
    {
        if (claimed || Screens.Animating)
            return;
        claimed = true;
        Screens.Hide(this);
        reward.Celebrate(delay: 1);
    }

    public override void Hide()
    {
        containerAttributeInfo.Hide();
        base.Hide();
    }

    /// <summary>The reward comes with its panel, piece after piece: nobody looks at an empty one.</summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        Game.Mixer.Play("ui_screenLevelUp");
        medal.LocalScale = Vector2.Zero;
        medal.ScaleTo(1, HeroSeconds).Ease(Ease.OutBack).Delay(HeroDelay).InRealTime();
        var delay = 0f;
        foreach (var piece in contentReward.Children)
        {
            piece.LocalScale = Vector2.Zero;
            piece.ScaleTo(1, HeroSeconds / 2).Ease(Ease.OutBack).Delay(delay += PieceSeconds).InRealTime();
        }
        return base.AnimateOpen();
    }
}
