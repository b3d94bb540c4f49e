using Velmora.Characters;
using Velmora.Engine.Text;
using AccessoryType = Velmora.Characters.PlayerEquipment.AccessoryType;

namespace Velmora.Progression;

/// <summary>A new level, and what it gives. There is one way out: to take it.</summary>
public sealed class ScreenLevelUp : Screen<ScreenLevelUp>
{
    const float HeroSeconds = 0.45f;
    const float PieceSeconds = 0.12f;
    const float MedalY = -22;

    static readonly (string Icon, string Name, AccessoryType Type)[] attributes =
    [
        ("icons/luck", "LuckAttributeTitle", AccessoryType.Luck),
        ("icons/critical", "CriticalAttributeTitle", AccessoryType.Critical),
        ("icons/evasion", "EvasionAttributeTitle", AccessoryType.Evasion),
    ];

    LevelingSystem.LevelReward reward;
    bool claimed;
    Widget medal = null!;
    Row contentReward = null!;

    public Label textCurrentLevel = null!;
    public readonly ContainerAttributeInfo containerAttributeInfo = new();

    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;
    protected override bool HearsHaste => true;

    protected override Widget Build() =>
        new Column(gap: 14, across: Align.Center)
        {
            new Widget
            {
                new Rays().At(Anchor.Center, 0, MedalY),
                new Ribbon("LevelUp", Tone.Violet).Sized(290, 31).At(Anchor.Top),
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
            },
            new MainButton("TakeIt", ButtonClaim).Wide(180),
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
        if (reward.qtyCoins > 0)
            AddReward("icons/coin", "Coins", reward.qtyCoins.ToString(CultureInfo.InvariantCulture));
        if (reward.qtyGems > 0)
            AddReward("icons/gem", "Gems", reward.qtyGems.ToString(CultureInfo.InvariantCulture));
        if (reward.haveAttribute)
        {
            var (icon, name, type) = attributes[(int)reward.attribute];
            AddReward(icon, name, string.Create(CultureInfo.InvariantCulture, $"+{reward.qtyAttribute}%"));
            ((Widget)contentReward.Children[^1]).Add(
                new ButtonAttribute(type, containerAttributeInfo) { ClosesOnRelease = true }.Fill()
            );
        }
        if (reward.energy)
            AddReward("icons/energy", "Energy", "+1");
    }

    void AddReward(
        [ContentName(ContentKind.Picture)] string icon,
        [ContentName(ContentKind.Text)] string name,
        string quantity
    ) =>
        contentReward.Add(
            new Image("panels/slot")
            {
                new Column(gap: 4, padding: (2, 8), along: Align.Center)
                {
                    new Widget { new Image(icon) }.High(24),
                    new Label(style: Lettering.Bold) { Text = quantity },
                    new Label(name, Lettering.Note) { MaxLines = 1 },
                }.Fill(),
            }.Sized(62, 78)
        );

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
        ScreenInfoAboveUI.Instance.CountInCoins(reward.qtyCoins, delay: 1);
        ScreenInfoAboveUI.Instance.CountInGems(reward.qtyGems, delay: 1);
    }

    public override void Hide()
    {
        containerAttributeInfo.Hide();
        base.Hide();
    }

    /// <summary>The hero first, then the reward, piece after piece.</summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        Game.Mixer.Play("ui_screenLevelUp");
        medal.LocalScale = Vector2.Zero;
        medal.ScaleTo(1, HeroSeconds).Ease(Ease.OutBack).Delay(PieceSeconds).InRealTime();
        var delay = HeroSeconds;
        foreach (var piece in contentReward.Children)
        {
            piece.LocalScale = Vector2.Zero;
            piece.ScaleTo(1, HeroSeconds / 2).Ease(Ease.OutBack).Delay(delay += PieceSeconds).InRealTime();
        }
        return base.AnimateOpen();
    }
}
