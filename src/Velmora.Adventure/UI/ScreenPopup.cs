namespace Velmora.UI;

/// <summary>
/// The game's only dialog. It tells something, asks yes or no, or shows that the game is waiting. A new message
/// replaces the last one, but an open question stays until the player has answered, and all messages wait behind it.
/// </summary>
public sealed class ScreenPopup : Screen<ScreenPopup>
{
    const float OpenSeconds = 0.38f;
    const float CloseSeconds = 0.25f;
    const float DimSeconds = 0.2f;

    /// <summary>A message that needs no answer closes after this time.</summary>
    const float DoneSeconds = 2.2f;
    const float BrightenSeconds = 0.18f;

    Speech speech = null!;
    Label title = null!;
    Label message = null!;
    Widget buttons = null!;
    Widget buttonOk = null!;
    Widget buttonsYesNo = null!;
    Widget buttonYes = null!;
    Widget buttonNo = null!;
    Widget spinner = null!;
    Widget prices = null!;
    AroundMessage around = null!;
    PriceTag coins = null!;
    PriceTag gems = null!;
    PriceTag energy = null!;
    Action? methodOk;
    Action? methodYes;
    Action? methodNo;
    (string Title, string Message, object?[] Values) prepared = ("", "", []);

    /// <summary>The messages that wait behind the open question, in their order.</summary>
    readonly List<(bool IsWaiting, Action Show)> waitingMessages = [];

    /// <summary>Whether the dialog is open and waits for an answer or for the game.</summary>
    public bool isOpen { get; private set; }

    /// <summary>Whether the dialog is open or opens in a moment.</summary>
    public bool IsNeeded => isOpen || waitingMessages.Count > 0;

    /// <summary>Whether the answer "yes" destroys something.</summary>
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
        if (TryPostpone(() => ShowPopupOk(titleKey, messageKey, ok, values)))
            return;
        Ask(yesNo: false);
        methodOk = ok;
        Say(titleKey, messageKey, values);
        Open();
    }

    /// <summary>
    /// Tells the player that what he wanted has been done. He needn't answer, because the message closes by itself.
    /// </summary>
    public void ShowPopupDone(
        [ContentName(ContentKind.Text)] string messageKey,
        Action? ok = null,
        params object?[] values
    )
    {
        if (TryPostpone(() => ShowPopupDone(messageKey, ok, values)))
            return;
        ShowPopupOk("Message", messageKey, ok, values);
        around.Open();
        ((Widget)Object).HearsHaste = true;
        CallInRealTime(ButtonOk, DoneSeconds);
    }

    /// <summary>Tells the player that he has got coins, gems, or both.</summary>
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
        if (TryPostpone(() => ShowPopupYesNo(titleKey, messageKey, yes, no, values)))
            return;
        Ask(yesNo: true);
        methodYes = yes;
        methodNo = no;
        Say(titleKey, messageKey, values);
        Open();
    }

    /// <summary>Shows the price when the player has pressed a button that buys something. The next press pays.</summary>
    public void ShowPopupPrice(
        [ContentName(ContentKind.Text)] string messageKey,
        Action pay,
        (int Coins, int Gems) price
    )
    {
        if (TryPostpone(() => ShowPopupPrice(messageKey, pay, price)))
            return;
        ShowPopupYesNo("Message", messageKey, pay);
        ShowPrice(price.Coins, price.Gems);
    }

    /// <summary>Asks a question to which "yes" costs energy, or nothing.</summary>
    public void ShowPopupEnergy(
        [ContentName(ContentKind.Text)] string messageKey,
        Action yes,
        int price,
        params object?[] values
    )
    {
        if (TryPostpone(() => ShowPopupEnergy(messageKey, yes, price, values)))
            return;
        ShowPopupYesNo("Message", messageKey, yes, null, values);
        ShowPrice(energyPrice: price);
    }

    /// <summary>Asks before something is lost for good. A hasty key can't answer "yes".</summary>
    public void ShowPopupWarning(string titleKey, string messageKey, Action yes, Action? no = null)
    {
        if (TryPostpone(() => ShowPopupWarning(titleKey, messageKey, yes, no)))
            return;
        Ask(yesNo: true, isWarning: true);
        methodYes = yes;
        methodNo = no;
        Say(titleKey, messageKey);
        Open();
    }

    /// <summary>
    /// Shows that the game is waiting. The dialog has no buttons: the caller closes it with <see cref="HideLoading"/>.
    /// </summary>
    public void ShowPopupLoading(string titleKey, string messageKey)
    {
        if (TryPostpone(() => ShowPopupLoading(titleKey, messageKey), isWaiting: true))
            return;
        ShowWaiting(true);
        Say(titleKey, messageKey);
        Open();
    }

    /// <summary>
    /// Closes the dialog that shows the game waiting. A question that has come up meanwhile stays open.
    /// </summary>
    public void HideLoading()
    {
        waitingMessages.RemoveAll(static message => message.IsWaiting);
        if (isOpen && !buttons.IsActiveItself)
            Hide();
    }

    /// <summary>
    /// Shows that the game is waiting, and stores the message that <see cref="ShowPreparedPopupOk"/> shows afterwards.
    /// </summary>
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
        // One question may follow another: the frame must not stay on the button that has answered the last one.
        var focus = Game.Canvas.Focus;
        if (focus.Current is not null && focus.Scope == KeysReach && FirstForKeys is { } first)
            focus.Show(first);
    }

    /// <summary>Closes the dialog, and takes it off the stack for callers that haven't done so.</summary>
    public override void Hide()
    {
        isOpen = false;
        Screens.Forget(this);
        base.Hide();
        // The answer may open another dialog first, so the next message waits until the following step.
        if (waitingMessages.Count > 0)
            CallInRealTime(ShowNext, seconds: 0);
    }

    protected override Widget Build()
    {
        var panel = new Panel("Message", Tone.Violet, gap: 14)
        {
            new Speech(Guide, new Label(style: Lettering.Bold).Named("Message").In(out message)).In(out speech),
            new Row(gap: 6, along: Align.Center)
            {
                new PriceTag("icons/coin").In(out coins),
                new PriceTag("icons/gem").In(out gems),
                new PriceTag("icons/energy").In(out energy),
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
        imageBlackMask.Add(new AroundMessage(this).Fill().In(out around));
    }

    // Other screens don't wait for the dialog's animations.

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

    /// <summary>Lets a message wait if the player has to answer a question first.</summary>
    bool TryPostpone(Action show, bool isWaiting = false)
    {
        if (!isOpen || !IsQuestion)
            return false;
        waitingMessages.Add((isWaiting, show));
        return true;
    }

    void ShowNext()
    {
        if (isOpen || waitingMessages.Count == 0)
            return;
        var (_, show) = waitingMessages[0];
        waitingMessages.RemoveAt(0);
        show();
    }

    /// <summary>The screen over which the dialog has opened.</summary>
    internal ScreenBaseModel? Below =>
        Screens.OpenScreens.OfType<ScreenBaseModel>().LastOrDefault(open => open != this);

    void Say(string titleKey, string messageKey, params object?[] values)
    {
        speech.By(Below?.Host ?? Guide);
        title.Say(titleKey);
        message.Say(messageKey, values);
    }

    void Ask(bool yesNo, bool isWarning = false)
    {
        ShowWaiting(false);
        around.IsActiveItself = false;
        ((Widget)Object).HearsHaste = false;
        this.isWarning = isWarning;
        buttonOk.IsActiveItself = !yesNo;
        buttonsYesNo.IsActiveItself = yesNo;
    }

    void ShowPrice(int coinPrice = 0, int gemPrice = 0, int energyPrice = 0)
    {
        prices.IsActiveItself = false;
        foreach (var (tag, price) in ((PriceTag, int)[])[(coins, coinPrice), (gems, gemPrice), (energy, energyPrice)])
        {
            tag.Label.Number = price;
            tag.IsActiveItself = price > 0;
            prices.IsActiveItself |= price > 0;
        }
    }

    void ShowWaiting(bool waits)
    {
        CancelCall(ButtonOk);
        isWarning = false;
        ShowPrice();
        spinner.IsActiveItself = waits;
        buttons.IsActiveItself = !waits;
    }

    /// <summary>
    /// Accepts only the first answer. The dialog closes before the action runs, because that may open another dialog.
    /// </summary>
    void Answer(Action? method)
    {
        if (!isOpen)
            return;
        Screens.Hide(this);
        if (method is { Target: not Component { IsDestroyed: true } })
            method();
    }
}
