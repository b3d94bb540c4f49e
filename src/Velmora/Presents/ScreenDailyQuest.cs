using Velmora.UI;

namespace Velmora.Presents;

/// <summary>The three daily quests with their rewards, and the reward for all three.</summary>
public sealed class ScreenDailyQuest : Screen<ScreenDailyQuest>
{
    const float RewardDelay = 1;

    readonly List<ContainerDailyQuest> containersDailyQuest = [];
    Button buttonGetReward = null!;
    Widget contentQuestsCompleted = null!;
    Widget prizeAhead = null!;
    Label allDone = null!;
    Bar sliderProgress = null!;
    Label textProgress = null!;
    Widget timeToNext = null!;
    Label textTimeToNextQuest = null!;
    Burst particleGems = null!;

    /// <summary>The seconds that the countdown shows; null if it must be written anew.</summary>
    int? shownSeconds;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    /// <summary>Keys begin on a reward that can be fetched, otherwise on the close button.</summary>
    public override Widget? FirstForKeys =>
        containersDailyQuest.Find(card => card.buttonClaim is { IsActive: true, IsEnabled: true })?.buttonClaim
        ?? (buttonGetReward.IsEnabled ? buttonGetReward : contentScreen.Find<Button>("Close"));

    static DailyQuestManager Quests => DailyQuestManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    protected override Widget Build()
    {
        var panel = new Panel("Quests", Tone.Meadow, close: ButtonClose, width: 304, widest: 430, gap: 8);
        var cards = new Halves(gap: 6, gapBetween: 8, count: QuestPool.Sizes);
        for (var i = 0; i < QuestPool.Sizes; i++)
        {
            containersDailyQuest.Add(new ContainerDailyQuest(Claim));
            cards.Add(containersDailyQuest[i]);
        }
        panel.Add(cards);
        panel.Add(
            new Well(gap: 10, padding: (10, 8))
            {
                new Column(gap: 5, along: Align.Center)
                {
                    new Label(style: Lettering.Heading).In(out allDone),
                    new Row(gap: 8, along: Align.Center)
                    {
                        new Bar(Tone.Gold) { IsOnPaper = true }
                            .Growing()
                            .In(out sliderProgress),
                        new Label(style: Lettering.Bold).In(out textProgress),
                    },
                }.Growing(),
                new Widget
                {
                    new Button(null, ButtonGetReward, Tone.Gold, "icons/gem")
                    {
                        new KeyWords() { Number = DailyQuestManager.gemReward },
                    }
                        .Fill()
                        .Named("AllThree")
                        .In(out buttonGetReward),
                    PrizeAhead().Fill().In(out prizeAhead),
                    new Image("calendar/tick").At(Anchor.Center).In(out contentQuestsCompleted),
                    new Burst("gifts/Gems").At(Anchor.Center).In(out particleGems),
                }.Sized(84, 44),
            }.Read()
        );
        panel.Add(
            new Row(gap: 6, along: Align.Center)
            {
                new Label("NewQuestsIn", Lettering.Note),
                new Label(style: Lettering.Bold).In(out textTimeToNextQuest),
            }.In(out timeToNext)
        );
        return panel;
    }

    /// <summary>
    /// Shows the best prize until the player has earned it. A dark button would make it look worthless.
    /// </summary>
    static Widget PrizeAhead() =>
        new()
        {
            new Image("panels/slot-chosen").Fill(),
            new Row(gap: 6, along: Align.Center)
            {
                new Widget { new Image("icons/gem") { LocalScale = new Vector2(2) }.At(Anchor.Center) }.Sized(28, 28),
                new Label(style: Lettering.Bold) { Number = DailyQuestManager.gemReward },
            }.Fill(),
        };

    protected override void OnCreated()
    {
        base.OnCreated();
        Quests.Changed += () =>
        {
            if (IsShown)
                Set();
        };
        CallEvery(realSeconds: 1, ShowTime);
    }

    public override void Show(float delay)
    {
        ScreenNotifications.Instance.HideQuestNotification();
        Quests.LoadFirstQuests();
        Quests.CheckIfQuestTimeEnded();
        Set();
        shownSeconds = null;
        base.Show(delay);
        ShowTime();
    }

    void Set()
    {
        var quests = Quests.currentQuests;
        foreach (var (card, quest) in containersDailyQuest.Zip(quests))
            card.Set(quest);
        var done = quests.Count(quest => quest.completed);
        var isTaken = Save.FinishedAllDailyQuestsAndGotReward;
        buttonGetReward.IsEnabled = Quests.currentQuestsCompleted;
        allDone.Say(Quests.currentQuestsCompleted ? "AllQuestsDone" : "ForAllThree");
        buttonGetReward.IsActiveItself = !isTaken && Quests.currentQuestsCompleted;
        prizeAhead.IsActiveItself = !isTaken && !Quests.currentQuestsCompleted;
        contentQuestsCompleted.IsActiveItself = isTaken;
        textProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{done}/{quests.Count}");
        sliderProgress.Share = (float)done / Math.Max(1, quests.Count);
    }

    void ShowTime()
    {
        if (!IsShown)
            return;
        var seconds = Quests.remainingSecondsToNextQuest;
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        timeToNext.IsActiveItself = seconds > 0;
        textTimeToNextQuest.Text = Countdown.Hours(seconds);
    }

    void Claim(DailyQuest quest)
    {
        Quests.Claim(quest, RewardDelay);
        Game.Mixer.Play("ui_levelUp");
        Game.Canvas.Focus.Show(FirstForKeys!);
    }

    public void ButtonGetReward()
    {
        Quests.EndQuests(RewardDelay);
        particleGems.Play();
        Game.Mixer.Play("ui_levelUp");
        Game.Canvas.Focus.Show(FirstForKeys!);
    }
}
