namespace Velmora.Presents;

/// <summary>One quest: whom it is about, how far he has come, and the key that pays him.</summary>
sealed class ContainerDailyQuest : Well
{
    readonly Label textQuestDescription;
    readonly Image imageQuest;
    readonly Label textProgress;
    readonly Bar sliderProgress;
    readonly Widget contentCompleted;
    readonly Image reward;
    readonly Label quantity;
    readonly Burst particleCoins;
    readonly Burst particleGems;

    public readonly Button buttonClaim;

    public DailyQuest? quest { get; private set; }

    public ContainerDailyQuest(Action<DailyQuest> claim)
        : base(gap: 8, padding: (8, 8))
    {
        Add(new Widget { new Image().In(out imageQuest) }.Sized(46, 48));
        Add(
            new Column(gap: 5, along: Align.Center)
            {
                new Label(style: Lettering.Text.FromStart()).In(out textQuestDescription),
                new Row(gap: 6, along: Align.Center)
                {
                    new Bar().Growing().In(out sliderProgress),
                    new Label(style: Lettering.Bold).In(out textProgress),
                },
            }.Growing()
        );
        Add(
            new Widget
            {
                new Button(null, () => Claim(claim))
                {
                    new Image().In(out reward),
                    new Label(style: Lettering.On(Tone.Meadow)).In(out quantity),
                }
                    .Fill()
                    .Named("Claim")
                    .In(out buttonClaim),
                new Image("calendar/tick").At(Anchor.Center).In(out var tick),
                new Burst("gifts/Coins").At(Anchor.Center).In(out particleCoins),
                new Burst("gifts/Gems").At(Anchor.Center).In(out particleGems),
            }.Sized(70, 44)
        );
        contentCompleted = tick;
        this.Read();
    }

    public void Set(DailyQuest quest)
    {
        this.quest = quest;
        imageQuest.Picture = quest.SpriteIcon;
        textQuestDescription.Text = quest.Description;
        textProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{quest.progress}/{quest.qtyEnemiesOrStages}");
        sliderProgress.Share = (float)quest.progress / quest.qtyEnemiesOrStages;
        reward.Picture = Game.Pictures[quest.rewardCoins > 0 ? "icons/coin" : "icons/gem"];
        quantity.Number = Math.Max(quest.rewardCoins, quest.rewardGems);
        contentCompleted.IsActiveItself = quest.claimedReward;
        buttonClaim.IsActiveItself = !quest.claimedReward;
        buttonClaim.IsEnabled = quest.completed;
        Alpha = quest.claimedReward ? 0.6f : 1;
    }

    void Claim(Action<DailyQuest> claim)
    {
        (quest!.rewardCoins > 0 ? particleCoins : particleGems).Play();
        claim(quest);
    }
}
