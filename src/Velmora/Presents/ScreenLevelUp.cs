using Velmora.Bag;
using Velmora.Energy;
using Velmora.Engine.Text;
using Velmora.Prizes;
using Velmora.Progression;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Shows a new level and its reward. The only way out is to take it.</summary>
public sealed class ScreenLevelUp : Screen<ScreenLevelUp>
{
    const float MedalSeconds = 0.45f;
    const float MedalDelay = 0.12f;

    /// <summary>Seconds from one piece of the reward to the next.</summary>
    const float PieceSeconds = 0.06f;

    /// <summary>How far the medal stands above the middle of its field.</summary>
    const float MedalY = -22;

    LevelReward reward = null!;
    bool claimed;
    Widget medal = null!;
    Row contentReward = null!;
    Button take = null!;

    /// <summary>
    /// What the hero does better now, because a percentage alone tells the player little. Other levels explain energy,
    /// which a player who has never been beaten doesn't know yet.
    /// </summary>
    Label meaning = null!;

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
                new Label(style: Lettering.Text with { Align = TextAlign.Middle }).In(out meaning),
            },
            new MainButton("TakeIt", ButtonClaim).Wide(180).In(out take),
        };

    protected override void OnCreated()
    {
        base.OnCreated();
        ((Widget)Object).Add(containerAttributeInfo);
    }

    /// <summary>Shows the reward of the level that the hero has reached. It belongs to the player already.</summary>
    public void Set(int currentLevel)
    {
        // The first reward belongs to the second level.
        reward = LevelingSystem.Instance.rewards[Math.Max(0, currentLevel - 2)];
        textCurrentLevel.Number = currentLevel;
        contentReward.DestroyChildren();
        foreach (var prize in reward.Prizes)
            AddReward(prize);
        var explainsEnergy = !reward.haveAttribute && reward.Prizes.Any(static prize => prize is EnergyPrize);
        meaning.IsActiveItself = reward.haveAttribute || explainsEnergy;
        meaning.Say(reward.haveAttribute ? $"{reward.attribute}Gain" : "EnergyMeaning");
        SaveManager.Instance.KnowsEnergy |= explainsEnergy;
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

    /// <summary>Takes the reward, once.</summary>
    public void ButtonClaim()
    {
        if (claimed || TryPutOff(ButtonClaim))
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

    protected override void EndHide() => GameManager.Instance.player.Fight.Weapon.ShowGrowth();

    /// <summary>
    /// The reward's pieces appear one after the other together with their panel, so that it is never seen empty.
    /// </summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        Game.Mixer.Play("ui_screenLevelUp");
        medal.LocalScale = Vector2.Zero;
        medal.ScaleTo(1, MedalSeconds).Ease(Ease.OutBack).Delay(MedalDelay).InRealTime();
        var delay = 0f;
        foreach (var piece in contentReward.Children)
        {
            delay += PieceSeconds;
            piece.LocalScale = Vector2.Zero;
            piece.ScaleTo(1, MedalSeconds / 2).Ease(Ease.OutBack).Delay(delay).InRealTime();
        }
        return base.AnimateOpen();
    }
}
