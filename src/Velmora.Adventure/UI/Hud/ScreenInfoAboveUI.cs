namespace Velmora.UI;

/// <summary>
/// Counters above all screens: what he owns while he may spend it, and how rewards count in. They slide down from the upper
/// edge.
/// </summary>
public sealed class ScreenInfoAboveUI : Manager<ScreenInfoAboveUI>
{
    const float ShownY = -16;
    const float HiddenY = 40;
    const float ShowSeconds = 0.3f;

    /// <summary>From the left edge to the tickets' middle: beside the money.</summary>
    const float TicketsX = 41;

    /// <summary>In a tall window money takes the place that it has in the HUD: hearts and tickets are at the left.</summary>
    const float TallX = -6;

    EarnCount coins = null!;
    EarnCount gems = null!;

    readonly Widget panels = new Widget("Counters").Fill();

    public Widget transformMoney = null!;
    public TicketPanel workshopTickets = null!;
    public TicketPanel minigameTickets = null!;

    static Wallet Wallet => SaveManager.Instance.Wallet;
    static ScreenIngame Hud => ScreenIngame.Instance;
    static bool IsUsed => ScreenManager.Instance.IsOnScreenUsingAboveUIMoney();

    protected override void OnCreated()
    {
        var counters = SharedCounters.Instance;
        var (coinCounter, gemCounter) = (
            new Counter("icons/coin", Behind(PartKey.Part.Coins)),
            new Counter("icons/gem", Behind(PartKey.Part.Gems))
        );
        coinCounter.Label.Follow(counters.Coins);
        gemCounter.Label.Follow(counters.Gems);
        transformMoney = new Row(gap: 5) { coinCounter, gemCounter }
            .At(Anchor.Top, 0, HiddenY)
            .Hidden();
        workshopTickets = new TicketPanel(counters.WorkshopTickets, Behind(PartKey.Part.WorkshopTickets), width: 74);
        minigameTickets = new TicketPanel(counters.MinigameTickets, Behind(PartKey.Part.MinigameTickets));
        foreach (var panel in (Widget[])[transformMoney, workshopTickets, minigameTickets])
            panels.Add(panel);
        ScreenManager.Instance.Above.Add(panels);

        coins = Count(Wallet.Coins, coinCounter, "ui_coin_increment");
        gems = Count(Wallet.Gems, gemCounter, "ui_gem_increment");
    }

    EarnCount Count(Purse purse, Counter counter, [ContentName(ContentKind.Sound)] string sound)
    {
        var added = new Label(style: Lettering.On(Tone.Gold)).At(Anchor.Bottom, 8, -15).Floating().Faded(0);
        counter.Add(added);
        var count = new EarnCount(purse, counter.Label, added, sound)
        {
            IsInRealTime = true,
            RestSeconds = 0.5f,
            Opening = Open,
        };
        count.Ended += HideMoneyUnlessUsed;
        return count;
    }

    IEnumerator<Wait> Open()
    {
        ShowMoney();
        yield return Wait.RealSeconds(ShowSeconds);
    }

    /// <summary>Whoever needs the whole window hides them all for a while.</summary>
    public void SetVisible(bool isVisible)
    {
        panels.LetsTouchesPass = !isVisible;
        panels.FadeTo(isVisible ? 1 : 0, 0.1f).InRealTime();
    }

    // ---- Tickets

    public void ShowMinigameTickets() => minigameTickets.Show(Anchor.TopLeft, TicketsX, delay: 0);

    /// <param name="isPlaying">Beside the HUD; else above the screens.</param>
    public void ShowWorkshopTickets(bool isPlaying = false) =>
        workshopTickets.Show(isPlaying ? Anchor.TopRight : Anchor.TopLeft, isPlaying ? -TicketsX : TicketsX, delay: 0);

    /// <summary>These lie above the screens, so they answer there, too.</summary>
    static Action Behind(PartKey.Part part) =>
        () =>
        {
            if (!ScreenManager.Instance.Animating && !LocationManager.Instance.IsOnTheWay)
                PartKey.Of(part).Press();
        };

    // ---- Money

    public void ShowMoney()
    {
        var (side, x) = Game.Outside.Screen.IsLandscape ? (0.5f, 0f) : (1f, TallX);
        transformMoney.AnchorMin = transformMoney.AnchorMax = new Vector2(side, 1);
        transformMoney.Pivot = new Vector2(side, 0.5f);
        transformMoney.KillTweens();
        Hud.Top.ShowMoney(false);
        if (!transformMoney.IsActiveItself)
            transformMoney.AnchoredPosition = new Vector2(x, HiddenY);
        transformMoney.IsActiveItself = true;
        transformMoney.LetsTouchesPass = !IsUsed;
        transformMoney.MoveAnchoredTo(new Vector2(x, ShownY), ShowSeconds).Ease(Ease.OutQuad).InRealTime();
    }

    /// <summary>Not while something still counts in.</summary>
    public void HideMoney()
    {
        if (coins.IsRunning || gems.IsRunning)
            return;
        transformMoney.KillTweens();
        transformMoney
            .MoveAnchoredTo(transformMoney.AnchoredPosition with { Y = HiddenY }, 0.2f)
            .Ease(Ease.InQuad)
            .InRealTime()
            .OnDone(() =>
            {
                transformMoney.IsActiveItself = false;
                Hud.Top.ShowMoney(true);
            });
    }

    /// <summary>A screen has closed; one below it may need it still. What only counts in is no key over the game.</summary>
    public void HideMoneyUnlessUsed()
    {
        if (IsUsed)
            return;
        transformMoney.LetsTouchesPass = true;
        HideMoney();
    }

    /// <summary>A reward. Where there is none, nothing is seen.</summary>
    public void AnimateEarnCoins(int qtyEarned, float delay)
    {
        Wallet.Coins.Owe(qtyEarned);
        CountInCoins(qtyEarned, delay);
    }

    /// <inheritdoc cref="AnimateEarnCoins"/>
    public void AnimateEarnGems(int qtyEarned, float delay)
    {
        Wallet.Gems.Owe(qtyEarned);
        CountInGems(qtyEarned, delay);
    }

    /// <summary>A reward that the purse owes him already.</summary>
    public void CountInCoins(int owed, float delay) => StartRoutine(CountIn(owed, delay, coins, Hud.Top.CountInCoins));

    /// <inheritdoc cref="CountInCoins"/>
    public void CountInGems(int owed, float delay) => StartRoutine(CountIn(owed, delay, gems, Hud.Top.CountInGems));

    /// <summary>Where the HUD shows his money, a second counter would only confuse him.</summary>
    IEnumerator<Wait> CountIn(int owed, float delay, EarnCount above, Action<int> below)
    {
        yield return Wait.RealSeconds(delay);
        if (Hud.ShowsMoneyNow && !transformMoney.IsActiveItself)
            below(owed);
        else
            above.Add(owed);
    }
}
