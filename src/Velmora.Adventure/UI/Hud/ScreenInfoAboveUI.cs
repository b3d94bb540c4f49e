namespace Velmora.UI;

/// <summary>
/// Counters above all screens. They show the player's money and tickets while he may spend them, and count in rewards.
/// They slide down from the upper edge.
/// </summary>
public sealed class ScreenInfoAboveUI : Manager<ScreenInfoAboveUI>
{
    const float ShownY = -16;
    const float HiddenY = 40;
    const float ShowSeconds = 0.3f;
    const float HideSeconds = 0.2f;
    const float FadeSeconds = 0.1f;

    /// <summary>Distance from the left edge to the middle of the tickets, which lie beside the money.</summary>
    const float TicketsX = 41;

    /// <summary>
    /// In a tall window the money takes the same place as in the HUD, because hearts and tickets are at the left.
    /// </summary>
    const float TallX = -6;

    readonly Widget panels = new Widget("Counters").Fill();
    EarnCount coins = null!;
    EarnCount gems = null!;

    public Widget transformMoney = null!;
    public TicketPanel workshopTickets = null!;
    public TicketPanel minigameTickets = null!;

    static Wallet Wallet => SaveManager.Instance.Wallet;
    static ScreenIngame Hud => ScreenIngame.Instance;

    /// <summary>Whether a screen is open on which the player may spend his money.</summary>
    static bool IsUsed => ScreenManager.Instance.IsOnScreenUsingAboveUIMoney();

    protected override void OnCreated()
    {
        var counters = SharedCounters.Instance;
        var coinCounter = new Counter("icons/coin", Behind(PartKey.Part.Coins));
        var gemCounter = new Counter("icons/gem", Behind(PartKey.Part.Gems));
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

    /// <summary>Hides all counters while something needs the whole window, or shows them again.</summary>
    public void SetVisible(bool isVisible)
    {
        panels.LetsTouchesPass = !isVisible;
        panels.KillTweens();
        panels.FadeTo(isVisible ? 1 : 0, FadeSeconds).InRealTime();
    }

    // ---- Tickets

    public void ShowMinigameTickets() => minigameTickets.Show(Anchor.TopLeft, TicketsX);

    /// <param name="isPlaying">Whether the tickets lie beside the HUD instead of above a screen.</param>
    public void ShowWorkshopTickets(bool isPlaying = false) =>
        workshopTickets.Show(isPlaying ? Anchor.TopRight : Anchor.TopLeft, isPlaying ? -TicketsX : TicketsX);

    /// <summary>What a press on a counter does. The counters lie above the screens, so they work there, too.</summary>
    static Action Behind(PartKey.Part part) =>
        () =>
        {
            if (!ScreenManager.Instance.Animating && !LocationManager.Instance.IsOnTheWay)
                PartKey.Of(part).Press();
        };

    // ---- Money

    public void ShowMoney()
    {
        var isWide = Game.Outside.Screen.IsLandscape;
        var edge = isWide ? Anchor.Top : Anchor.TopRight;
        var x = isWide ? 0 : TallX;
        transformMoney.AnchorMin = edge;
        transformMoney.AnchorMax = edge;
        transformMoney.Pivot = isWide ? Anchor.Center : Anchor.Right;
        transformMoney.KillTweens();
        Hud.Top.ShowMoney(false);
        if (!transformMoney.IsActiveItself)
            transformMoney.AnchoredPosition = new Vector2(x, HiddenY);
        transformMoney.IsActiveItself = true;
        transformMoney.LetsTouchesPass = !IsUsed;
        transformMoney.MoveAnchoredTo(new Vector2(x, ShownY), ShowSeconds).Ease(Ease.OutQuad).InRealTime();
    }

    /// <summary>Hides the money, unless some of it still counts in.</summary>
    public void HideMoney()
    {
        if (coins.IsRunning || gems.IsRunning)
            return;
        transformMoney.KillTweens();
        transformMoney
            .MoveAnchoredTo(transformMoney.AnchoredPosition with { Y = HiddenY }, HideSeconds)
            .Ease(Ease.InQuad)
            .InRealTime()
            .OnDone(() =>
            {
                transformMoney.IsActiveItself = false;
                Hud.Top.ShowMoney(true);
            });
    }

    /// <summary>
    /// Hides the money after a screen has closed, unless the screen below still needs it. While money only counts in,
    /// the counter can't be pressed.
    /// </summary>
    public void HideMoneyUnlessUsed()
    {
        if (IsUsed)
            return;
        transformMoney.LetsTouchesPass = true;
        HideMoney();
    }

    /// <summary>Gives the player a reward and counts it in. Nothing is shown for a reward of 0.</summary>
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

    /// <summary>Counts in a reward that the purse already owes the player.</summary>
    public void CountInCoins(int owed, float delay) => StartRoutine(CountIn(owed, delay, coins, Hud.Top.CountInCoins));

    /// <inheritdoc cref="CountInCoins"/>
    public void CountInGems(int owed, float delay) => StartRoutine(CountIn(owed, delay, gems, Hud.Top.CountInGems));

    /// <summary>Where the HUD shows the player's money, a second counter would only confuse him.</summary>
    IEnumerator<Wait> CountIn(int owed, float delay, EarnCount above, Action<int> below)
    {
        yield return Wait.RealSeconds(delay);
        if (Hud.ShowsMoneyNow && !transformMoney.IsActiveItself)
            below(owed);
        else
            above.Add(owed);
    }
}
