namespace Velmora.UI;

/// <summary>
/// The one dialog: it tells something, asks yes or no, or shows that the game waits. A second one takes the place of the
/// first, but an open question stays until it is answered: whatever comes meanwhile waits behind it.
/// </summary>
public sealed class ScreenPopup : Screen<ScreenPopup>
{
    const float OpenSeconds = 0.38f;
    const float CloseSeconds = 0.25f;
    const float DimSeconds = 0.2f;
    const float DoneSeconds = 2.2f;
    const float BrightenSeconds = 0.18f;

    /// <summary>So long a tap beside it is the second one of a double click.</summary>
    const float DoubleClickSeconds = 0.5f;

    Label title = null!;
    Label message = null!;
    Widget buttons = null!;
    Widget buttonOk = null!;
    Widget buttonsYesNo = null!;
    Widget buttonYes = null!;
    Widget buttonNo = null!;
    Widget spinner = null!;
    Widget prices = null!;
    Widget beside = null!;
    Vector2 besideAt;
    double toldAt;
    PriceTag coins = null!;
    PriceTag gems = null!;
    Action? methodOk;
    Action? methodYes;
    Action? methodNo;
    (string Title, string Message, object?[] Values) prepared = ("", "", []);

    /// <summary>What comes after the open question, in its order.</summary>
    readonly List<(bool IsWaiting, Action Show)> next = [];

    /// <summary>It waits for an answer, or for the game.</summary>
    public bool isOpen { get; private set; }

    /// <summary>It is open, or opens in a moment.</summary>
    public bool IsNeeded => isOpen || next.Count > 0;

    /// <summary>Yes destroys something.</summary>
    bool isWarning;

    protected override bool ComesUnasked => isWarning;

    internal override bool IsQuestion => buttons.IsActiveItself && buttonsYesNo.IsActiveItself;

    public override Widget? FirstForKeys =>
        !buttons.IsActiveItself ? null
        : buttonOk.IsActiveItself ? buttonOk
        : isWarning ? buttonNo
        : buttonYes;

    public void ShowPopupOk(string titleKey, string messageKey, Action? ok = null, params object?[] values)
    {
        if (Waits(() => ShowPopupOk(titleKey, messageKey, ok, values)))
            return;
        Ask(yesNo: false);
        methodOk = ok;
        Say(titleKey, messageKey, values);
        Open();
    }

    /// <summary>His wish has come true. He may read it, but needn't answer: it goes by itself.</summary>
    public void ShowPopupDone(
        [ContentName(ContentKind.Text)] string messageKey,
        Action? ok = null,
        params object?[] values
    )
    {
        if (Waits(() => ShowPopupDone(messageKey, ok, values)))
            return;
        ShowPopupOk("Message", messageKey, ok, values);
        ((Widget)Object).HearsHaste = beside.IsActiveItself = true;
        toldAt = Game.Time.Real.Now;
        CallInRealTime(ButtonOk, DoneSeconds);
    }

    /// <summary>Nobody has to answer it first: he goes on, and leaves if that is what he has pressed.</summary>
    void TapBeside()
    {
        if (Game.Time.Real.Now < toldAt + DoubleClickSeconds)
            return;
        var below = Screens.OpenScreens.OfType<ScreenBaseModel>().LastOrDefault(screen => screen != this);
        ButtonOk();
        if (below?.contentScreen.Find<Button>("Close") is { } close && close.Contains(close.ToLocal(besideAt)))
            CallInRealTime(close.Click, seconds: 0);
    }

    /// <summary>He has got coins, gems, or both.</summary>
    public void ShowPopupMoney(string titleKey, int coins, int gems, Action? ok = null)
    {
        if (coins > 0 && gems > 0)
            ShowPopupOk(titleKey, "CoinsAndGemsAdded", ok, coins, gems);
        else if (coins > 0)
            ShowPopupOk(titleKey, "CoinsAdded", ok, coins);
        else
            ShowPopupOk(titleKey, "GemsAdded", ok, gems);
    }

    public void ShowPopupYesNo(
        string titleKey,
        string messageKey,
        Action yes,
        Action? no = null,
        params object?[] values
    )
    {
        if (Waits(() => ShowPopupYesNo(titleKey, messageKey, yes, no, values)))
            return;
        Ask(yesNo: true);
        (methodYes, methodNo) = (yes, no);
        Say(titleKey, messageKey, values);
        Open();
    }

    /// <summary>He has pressed what buys, and sees what it costs: the next press pays.</summary>
    public void ShowPopupPrice(
        [ContentName(ContentKind.Text)] string messageKey,
        Action pay,
        (int Coins, int Gems) price
    )
    {
        if (Waits(() => ShowPopupPrice(messageKey, pay, price)))
            return;
        ShowPopupYesNo("Message", messageKey, pay);
        ShowPrice(price);
    }

    /// <summary>Asks before something is lost for good: no hasty key says yes.</summary>
    public void ShowPopupWarning(string titleKey, string messageKey, Action yes, Action? no = null)
    {
        if (Waits(() => ShowPopupWarning(titleKey, messageKey, yes, no)))
            return;
        Ask(yesNo: true, isWarning: true);
        (methodYes, methodNo) = (yes, no);
        Say(titleKey, messageKey);
        Open();
    }

    /// <summary>Has no buttons: whoever opened it closes it with <see cref="HideLoading"/>.</summary>
    public void ShowPopupLoading(string titleKey, string messageKey)
    {
        if (Waits(() => ShowPopupLoading(titleKey, messageKey), isWaiting: true))
            return;
        ShowWaiting(true);
        Say(titleKey, messageKey);
        Open();
    }

    /// <summary>Nobody waits any more. A question that has come meanwhile stays.</summary>
    public void HideLoading()
    {
        next.RemoveAll(static message => message.IsWaiting);
        if (isOpen && !buttons.IsActiveItself)
            Hide();
    }

    /// <summary>Waits, and keeps what <see cref="ShowPreparedPopupOk"/> will tell.</summary>
    public void PreparePopupOk(string titleKey, string messageKey, params object?[] values)
    {
        prepared = (titleKey, messageKey, values);
        methodOk = null;
        ShowPopupLoading("Wait", "Processing");
    }

    public void ShowPreparedPopupOk()
    {
        Ask(yesNo: false);
        Say(prepared.Title, prepared.Message, prepared.Values);
    }

    public void ButtonOk() => Answer(methodOk);

    public void ButtonYes() => Answer(methodYes);

    public void ButtonNo() => Answer(methodNo);

    public override void Confirm()
    {
        if (isWarning)
            base.Confirm();
        else if (!Screens.Animating && buttons.IsActiveItself)
            Answer(buttonOk.IsActiveItself ? methodOk : methodYes);
    }

    public override void Back()
    {
        if (!Screens.Animating && buttons.IsActiveItself)
            Answer(buttonOk.IsActiveItself ? methodOk : methodNo);
    }

    public override void Show(float delay)
    {
        isOpen = true;
        base.Show(delay);
        // One question may follow another: the frame must not stay where the last one's answer was.
        var focus = Game.Canvas.Focus;
        if (focus.Current is not null && focus.Scope == KeysReach && FirstForKeys is { } first)
            focus.Show(first);
    }

    /// <summary>Also takes it off the stack, for those who close a waiting dialog.</summary>
    public override void Hide()
    {
        isOpen = false;
        Screens.Forget(this);
        base.Hide();
        // The answer may open another one first.
        if (next.Count > 0)
            CallInRealTime(ShowNext, seconds: 0);
    }

    protected override Widget Build()
    {
        var panel = new Panel("Message", Tone.Violet, gap: 14)
        {
            new Label(style: Lettering.Bold).Named("Message").In(out message),
            new Row(gap: 6, along: Align.Center)
            {
                new PriceTag("icons/coin").In(out coins),
                new PriceTag("icons/gem").In(out gems),
            }.In(out prices),
            new Spinner().Hidden().In(out spinner),
            new Column
            {
                new Button("Ok", ButtonOk).In(out buttonOk),
                new Row(gap: 8)
                {
                    new Button("No", ButtonNo, Tone.Cream).Growing().In(out buttonNo),
                    new Button("Yes", ButtonYes).ForGood().Growing().In(out buttonYes),
                }
                    .Hidden()
                    .In(out buttonsYesNo),
            }.In(out buttons),
        };
        title = panel.Ribbon!.Label;
        return panel;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.Add(new Widget().Fill().Hidden().In(out beside));
        beside.Released += finger => besideAt = finger.Position;
        beside.Clicked += TapBeside;
    }

    // Its movements don't keep other screens waiting.

    protected override IEnumerator<Wait> AnimateOpen()
    {
        contentScreen.LocalScale = Vector2.Zero;
        imageBlackMask.FadeTo(1, DimSeconds).InRealTime();
        contentScreen.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        imageBlackMask.FadeTo(0, BrightenSeconds).InRealTime();
        contentScreen.ScaleTo(0, CloseSeconds).Ease(Ease.InBack).InRealTime();
        yield return Wait.RealSeconds(CloseSeconds);
    }

    void Open() => Screens.ShowUpon(this, logScreen: false);

    bool Waits(Action show, bool isWaiting = false)
    {
        var isAsking = isOpen && buttons.IsActiveItself && buttonsYesNo.IsActiveItself;
        if (isAsking)
            next.Add((isWaiting, show));
        return isAsking;
    }

    void ShowNext()
    {
        if (isOpen || next.Count == 0)
            return;
        var (_, show) = next[0];
        next.RemoveAt(0);
        show();
    }

    void Say(string titleKey, string messageKey, params object?[] values)
    {
        title.Say(titleKey);
        message.Say(messageKey, values);
    }

    void Ask(bool yesNo, bool isWarning = false)
    {
        ShowWaiting(false);
        ((Widget)Object).HearsHaste = beside.IsActiveItself = false;
        this.isWarning = isWarning;
        buttonOk.IsActiveItself = !yesNo;
        buttonsYesNo.IsActiveItself = yesNo;
    }

    void ShowPrice((int Coins, int Gems) price)
    {
        (coins.Label.Number, gems.Label.Number) = price;
        (coins.IsActiveItself, gems.IsActiveItself) = (price.Coins > 0, price.Gems > 0);
        prices.IsActiveItself = price != default;
    }

    void ShowWaiting(bool waits)
    {
        CancelCall(ButtonOk);
        isWarning = false;
        ShowPrice(default);
        spinner.IsActiveItself = waits;
        buttons.IsActiveItself = !waits;
    }

    /// <summary>The first answer counts. It may open another dialog, so this one is gone before.</summary>
    void Answer(Action? method)
    {
        if (!isOpen)
            return;
        Screens.Hide(this);
        if (method is { Target: not Component { IsDestroyed: true } })
            method();
    }
}
