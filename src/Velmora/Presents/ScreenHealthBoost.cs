using Velmora.Prizes;
using Velmora.Services;
using Velmora.Shops;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Presents;

/// <summary>
/// Offers one more heart and double experience for some minutes: for gems, for a film, and once for free.
/// </summary>
public sealed class ScreenHealthBoost : Screen<ScreenHealthBoost>
{
    const float PreviewSeconds = 2.5f;
    const float GiftSeconds = 0.6f;

    /// <summary>The height of a button. The smallest window has no room for more.</summary>
    const float PortionHeight = 40;

    /// <summary>Seconds until the last present's box is open, which fills the screen.</summary>
    const float GiftOpenSeconds = 2;

    readonly PrizeBurst burst = new();

    BoostRing ring = null!;
    Image imageRewardsIcon = null!;
    Label span = null!;
    Widget fullHeart = null!;
    Widget emptyHeart = null!;
    Widget buttonsBoost = null!;
    PrizeStage gift = null!;
    Reward? won;
    int indexChangeReward;
    int shownSeconds = -1;

    public Button buttonVideo = null!;
    public Button buttonBoostFree = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    public override Widget? FirstForKeys =>
        gift.IsActiveItself ? gift
        : buttonBoostFree.IsActiveItself ? buttonBoostFree
        : base.FirstForKeys;

    public override Widget KeysReach => gift.IsActiveItself ? gift : base.KeysReach;

    static HealthBoostManager Boost => HealthBoostManager.Instance;

    /// <summary>The rarest clothes that the gift may hold, three of each family.</summary>
    static IEnumerable<Reward> Rarest =>
        HealthBoostManager.families.SelectMany(family => family.OrderBy(reward => reward.probability).Take(3));

    protected override Widget Build() =>
        new Panel("Boost", Tone.Gold, close: ButtonClose, width: 296, widest: 430, gap: 8)
        {
            new Halves
            {
                new Column(gap: 6, across: Align.Center)
                {
                    new BoostRing().In(out ring),
                    new Row(gap: 8)
                    {
                        new Button(null, ButtonExclusiveRewards, Tone.Plum)
                        {
                            new Widget { new Image().In(out imageRewardsIcon) }.Sized(26, 30),
                            new KeyWords("Prizes").Growing(),
                        }
                            .Growing()
                            .Named("Prizes"),
                        new Button("Accessories", ButtonAccessoriesStore, Tone.Plum).Growing(),
                    },
                },
                new Column(gap: 8, along: Align.Center)
                {
                    new Column(gap: 6)
                    {
                        new Label(style: Lettering.Note.FromStart()).In(out span),
                        About("icons/heart_gold", "BoostHeart").In(out fullHeart),
                        About("icons/heart_gold_empty", "BoostHeartEmpty").In(out emptyHeart),
                        About("icons/star", "BoostExperience"),
                        About("icons/gift", "BoostRewards"),
                    },
                    new Column(gap: 8)
                    {
                        Portion(Tone.Sky, () => Ask(ButtonBoostWithVideo), "icons/tv", new KeyWords("WatchVideo"))
                            .ForGood()
                            .In(out buttonVideo),
                        Portion(
                                Tone.Gold,
                                () => Ask(ButtonBoostWithGems),
                                "icons/gem",
                                new KeyWords(style: Lettering.Key.Large())
                                {
                                    Number = HealthBoostManager.priceGemsToAdd,
                                }
                            )
                            .ForGood(),
                    }.In(out buttonsBoost),
                    // The free portion is as high as both buttons that it replaces, so that the close button stays in
                    // place.
                    Portion(Tone.Meadow, ButtonBoostFree, "icons/gift", new KeyWords("Free"))
                        .High(2 * PortionHeight + 8)
                        .Hidden()
                        .In(out buttonBoostFree),
                },
            },
        };

    static Row About([ContentName(ContentKind.Picture)] string icon, [ContentName(ContentKind.Text)] string words) =>
        new Row(gap: 8, along: Align.Center)
        {
            new Widget { new Image(icon) }.Sized(22, 18),
            new Label(words, Lettering.Text.FromStart()).Growing(),
        }.Read();

    /// <summary>Makes a button with the added minutes and their price.</summary>
    static Button Portion(Tone tone, Action click, [ContentName(ContentKind.Picture)] string icon, Label price)
    {
        var minutes = new KeyWords(style: Lettering.Key.FromStart());
        minutes.Say("MinutesToAdd", HealthBoostManager.minutesToAdd);
        return new Button(null, click, tone)
        {
            new Row(gap: 6, along: Align.Center) { minutes.Growing(), new Image(icon), price }
                .Growing()
                .Read(),
        }.High(PortionHeight);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ring.Add(burst.At(Anchor.Center));
        ((Widget)Object).Add(
            gift = new PrizeStage(this)
            {
                Subject = "boost_gift",
                PrizeAt = GiftOpenSeconds,
                Sound = "ui_boost_gift_open",
                Opened = () => won!,
                PutBack = EndGift,
            }
        );
        CallEvery(realSeconds: 1, ShowTime);
        CallEvery(PreviewSeconds, AnimateChangeReward);
    }

    public override void Show(float delay)
    {
        Set();
        AnimateChangeReward();
        AdsManager.Instance.RequestRewardedVideo();
        base.Show(delay);
    }

    void Set()
    {
        foreach (var step in Enum.GetValues<HealthBoostManager.Step>())
            ring.ShowPaid(step, Boost.IsPaid(step));
        ring.SetBoostFill(Full);
        fullHeart.IsActiveItself = Boost.FillsHeart;
        emptyHeart.IsActiveItself = !Boost.FillsHeart;
        SaySpan();
        Boost.HasEnded = false;
        shownSeconds = -1;
        ShowTime();
    }

    void SaySpan() => span.Say(Boost.HasEnded ? "BoostOver" : "BoostSpan", HealthBoostManager.minutesToAdd);

    static float Full => (float)Boost.remainingSeconds / HealthBoostManager.MostSeconds;

    void ShowTime()
    {
        if (!IsShown && shownSeconds >= 0 || Boost.remainingSeconds == shownSeconds)
            return;
        var isOver = shownSeconds > 0 && !Boost.HaveBoost();
        shownSeconds = Boost.remainingSeconds;
        ring.textTimeRemaining.Text = Countdown.Minutes(shownSeconds);
        ring.SetBoostFill(Full);
        if (isOver)
            Set();
    }

    void AnimateChangeReward()
    {
        if (!Object.IsActiveItself && indexChangeReward > 0)
            return;
        var all = Rarest.ToList();
        imageRewardsIcon.Show(all[indexChangeReward++ % all.Count].Prizes[0]);
        imageRewardsIcon.Alpha = 0;
        imageRewardsIcon.FadeTo(1, 0.2f).InRealTime();
    }

    // ---- Adding time

    /// <summary>Asks before the player pays for a heart that would come empty.</summary>
    static void Ask(Action add)
    {
        if (Boost.FillsHeart || Boost.HaveBoost())
            add();
        else if (!Screens.Animating)
            ScreenPopup.Instance.ShowPopupYesNo("Boost", "BoostComesEmpty", add);
    }

    public void ButtonBoostWithGems()
    {
        using var together = SaveManager.Instance.Together();
        if (Screens.Animating || !SaveManager.Instance.TrySpendGems(HealthBoostManager.priceGemsToAdd))
            return;
        Add();
        LogSpendVirtualCurrency(
            SpendCurrencyItemName.HealthBoost,
            CurrencyName.Gems,
            HealthBoostManager.priceGemsToAdd
        );
    }

    public void ButtonBoostWithVideo()
    {
        if (!Screens.Animating)
            AdsManager.Instance.TryShowRewardedVideo(AdsManager.RewardedVideoReward.HealthBoost, Add);
    }

    void ButtonBoostFree()
    {
        if (Screens.Animating)
            return;
        SetEnableFreeBoost(false);
        Add();
        Game.Canvas.Focus.Show(FirstForKeys!);
    }

    void Add()
    {
        var presents = Boost.AddBoost();
        SaySpan();
        shownSeconds = Boost.remainingSeconds;
        ring.textTimeRemaining.Text = Countdown.Minutes(shownSeconds);
        ring.AnimateUpdateBoost(Full);
        Game.Mixer.Play("ui_addXp");
        foreach (var (step, reward) in presents)
            GiveReward(step, reward);
    }

    void GiveReward(HealthBoostManager.Step step, Reward reward)
    {
        ring.Pay(step);
        Game.Mixer.Play("ui_dailyreward_get");
        if (step == HealthBoostManager.Step.Gift)
        {
            LogEvent("boost_gift");
            won = reward;
            StartRoutine(ShowGift());
            return;
        }
        burst.Play(reward);
        reward.CountIn(0.5f);
    }

    IEnumerator<Wait> ShowGift()
    {
        using var moving = Screens.Animations.Take();
        yield return Wait.RealSeconds(GiftSeconds);
        gift.Bring();
        Game.Canvas.Focus.Show(gift);
    }

    void EndGift()
    {
        Game.Canvas.Focus.Show(FirstForKeys!);
        won?.ShowEarned();
    }

    // ---- Ways from here

    /// <summary>Closes the screen, unless a gift is open or the lesson still points at the free portion.</summary>
    public override void Back()
    {
        if (gift.IsActiveItself)
            gift.Press();
        else
            ButtonClose();
    }

    public override void ButtonClose()
    {
        if (!buttonBoostFree.IsActiveItself)
            base.ButtonClose();
    }

    void ButtonExclusiveRewards()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenBoostPrizes>();
    }

    void ButtonAccessoriesStore()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenAccessoriesShop>();
    }

    // ---- The lesson: one portion is a present

    void SetEnableFreeBoost(bool enabled)
    {
        buttonBoostFree.IsActiveItself = enabled;
        buttonsBoost.IsActiveItself = !enabled;
    }

    /// <summary>
    /// Opens the screen with the free portion, after the player has pressed the boost's button in the HUD.
    /// </summary>
    public void BoostTutorialSecondStep()
    {
        SetEnableFreeBoost(true);
        Screens.ShowUpon(this);
    }
}
