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

    /// <summary>The gift's box comes so long after its picture on the ring was ticked.</summary>
    const float GiftSeconds = 0.6f;

    /// <summary>Seconds until the gift's box is open. It fills the screen.</summary>
    const float GiftOpenSeconds = 2;

    readonly PrizeBurst burst = new();

    BoostRing ring = null!;
    Image imageRewardsIcon = null!;
    BoostOffer offer = null!;
    PrizeStage gift = null!;

    /// <summary>The last gift that a long boost has brought.</summary>
    Reward? won;

    /// <summary>How often another of the rarest prizes has been shown.</summary>
    int indexChangeReward;

    /// <summary>The time that the ring shows; null until the screen has been open.</summary>
    int? shownSeconds;

    public Button buttonVideo => offer.ForFilm;

    /// <summary>The portion that is a present. It is there only during the lesson.</summary>
    public Button buttonBoostFree => offer.ForFree;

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
        BoostPresents.families.SelectMany(family => family.OrderBy(reward => reward.probability).Take(3));

    protected override Widget Build()
    {
        offer = new(
            addForFilm: () => Ask(ButtonBoostWithVideo),
            addForGems: () => Ask(ButtonBoostWithGems),
            addForFree: ButtonBoostFree
        );
        return new Panel("Boost", Tone.Gold, close: ButtonClose, width: 296, widest: 430, gap: 8)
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
                offer.View,
            },
        };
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
        foreach (var step in Enum.GetValues<BoostPresents.Step>())
            ring.ShowPaid(step, BoostPresents.IsPaid(step));
        ring.SetBoostFill(Full);
        offer.Show();
        Boost.HasEnded = false;
        shownSeconds = null;
        ShowTime();
    }

    static float Full => (float)Boost.remainingSeconds / HealthBoostManager.MostSeconds;

    void ShowTime()
    {
        if (!IsShown && shownSeconds is not null || Boost.remainingSeconds == shownSeconds)
            return;
        var isOver = shownSeconds > 0 && !Boost.HaveBoost();
        WriteTime();
        ring.SetBoostFill(Full);
        if (isOver)
            Set();
    }

    void WriteTime()
    {
        shownSeconds = Boost.remainingSeconds;
        ring.textTimeRemaining.Text = Countdown.Minutes(Boost.remainingSeconds);
    }

    /// <summary>Shows the next of the rarest prizes on the button that leads to them all.</summary>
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
        offer.SetEnableFreeBoost(false);
        Add();
        Game.Canvas.Focus.Show(FirstForKeys!);
    }

    void Add()
    {
        var presents = Boost.AddBoost();
        offer.SaySpan();
        WriteTime();
        ring.AnimateUpdateBoost(Full);
        Game.Mixer.Play("ui_addXp");
        foreach (var (step, reward) in presents)
            GiveReward(step, reward);
    }

    void GiveReward(BoostPresents.Step step, Reward reward)
    {
        ring.Pay(step);
        Game.Mixer.Play("ui_dailyreward_get");
        if (step == BoostPresents.Step.Gift)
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
        if (!offer.IsFree)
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

    /// <summary>
    /// Opens the screen with the free portion, after the player has pressed the boost's button in the HUD.
    /// </summary>
    public void BoostTutorialSecondStep()
    {
        offer.SetEnableFreeBoost(true);
        Screens.ShowUpon(this);
    }
}
