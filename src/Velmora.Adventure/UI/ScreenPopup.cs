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

    readonly WaitingMessages behindQuestion = new();
    PopupPanel panel = null!;
    AroundMessage around = null!;

    /// <summary>What the dialog shows, or has shown last.</summary>
    PopupMessage shown = new(PopupKind.News, "", "");

    /// <summary>The message that <see cref="ShowPreparedPopupOk"/> shows.</summary>
    PopupMessage? prepared;

    /// <summary>Whether the dialog is open and waits for an answer or for the game.</summary>
    public bool isOpen { get; private set; }

    /// <summary>Whether the dialog is open or opens in a moment.</summary>
    public bool IsNeeded => isOpen || behindQuestion.Any;

    /// <summary>The screen over which the dialog has opened.</summary>
    internal ScreenBaseModel? Below =>
        Screens.OpenScreens.OfType<ScreenBaseModel>().LastOrDefault(open => open != this);

    /// <summary>Whether a key answers the message: the dialog stands still, and waits for the player.</summary>
    bool HearsKey => !Screens.Animating && !shown.IsLoading;

    protected override bool ComesUnasked => shown.IsWarning;

    internal override bool IsQuestion => shown.Kind is PopupKind.Question;

    public override Widget? FirstForKeys =>
        shown.Kind switch
        {
            PopupKind.Loading => null,
            PopupKind.News => panel.buttonOk,
            _ => shown.IsWarning ? panel.buttonNo : panel.buttonYes,
        };

    public void ShowPopupOk(string titleKey, string messageKey, Action? ok = null, params object?[] values) =>
        Show(PopupMessage.News(titleKey, messageKey, ok, values));

    /// <summary>
    /// Tells the player that what he wanted has been done. He needn't answer, because the message closes by itself.
    /// </summary>
    public void ShowPopupDone(
        [ContentName(ContentKind.Text)] string messageKey,
        Action? ok = null,
        params object?[] values
    ) => Show(PopupMessage.News("Message", messageKey, ok, values) with { ClosesItself = true });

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
    ) => Show(PopupMessage.Question(titleKey, messageKey, yes, no, values));

    /// <summary>
    /// Shows the price when the player has pressed a button that buys something. The next press pays.
    /// </summary>
    public void ShowPopupPrice(
        [ContentName(ContentKind.Text)] string messageKey,
        Action pay,
        (int Coins, int Gems) price
    ) =>
        Show(
            PopupMessage.Question("Message", messageKey, pay, no: null) with
            {
                Price = (price.Coins, price.Gems, Energy: 0),
            }
        );

    /// <summary>Asks a question to which "yes" costs energy, or nothing.</summary>
    public void ShowPopupEnergy(
        [ContentName(ContentKind.Text)] string messageKey,
        Action yes,
        int price,
        params object?[] values
    ) =>
        Show(
            PopupMessage.Question("Message", messageKey, yes, no: null, values) with
            {
                Price = (Coins: 0, Gems: 0, price),
            }
        );

    /// <summary>Asks before something is lost for good. A hasty key can't answer "yes".</summary>
    public void ShowPopupWarning(string titleKey, string messageKey, Action yes, Action? no = null) =>
        Show(PopupMessage.Question(titleKey, messageKey, yes, no) with { IsWarning = true });

    /// <summary>
    /// Shows that the game is waiting. The dialog has no buttons: the caller closes it with <see cref="HideLoading"/>,
    /// or shows another message.
    /// </summary>
    public void ShowPopupLoading(string titleKey, string messageKey) =>
        Show(new PopupMessage(PopupKind.Loading, titleKey, messageKey));

    /// <summary>
    /// Closes the dialog that shows the game waiting. A question that has come up meanwhile stays open.
    /// </summary>
    public void HideLoading()
    {
        behindQuestion.ForgetLoading();
        if (isOpen && shown.IsLoading)
            Hide();
    }

    /// <summary>
    /// Shows that the game is waiting, and stores the message that <see cref="ShowPreparedPopupOk"/> shows afterwards.
    /// </summary>
    public void PreparePopupOk(string titleKey, string messageKey, params object?[] values)
    {
        prepared = PopupMessage.News(titleKey, messageKey, ok: null, values);
        ShowPopupLoading("Wait", "Processing");
    }

    public void ShowPreparedPopupOk()
    {
        if (prepared is not { } message)
            return;
        prepared = null;
        // The dialog that shows the game waiting needn't open once more.
        if (isOpen && shown.IsLoading)
            Fill(message);
        else
            Show(message);
    }

    public void ButtonOk() => Answer(shown.Yes);

    public void ButtonYes() => Answer(shown.Yes);

    public void ButtonNo() => Answer(shown.No);

    public override void Confirm()
    {
        if (shown.IsWarning)
            base.Confirm();
        else if (HearsKey)
            ButtonYes();
    }

    public override void Back()
    {
        if (HearsKey)
            ButtonNo();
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
        if (behindQuestion.Any)
            CallInRealTime(ShowNext, seconds: 0);
    }

    protected override Widget Build()
    {
        panel = new PopupPanel(Guide, ButtonOk, ButtonYes, ButtonNo);
        return panel.View;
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

    /// <summary>Shows a message at once, or once the player has answered the open question.</summary>
    void Show(PopupMessage message)
    {
        behindQuestion.ForgetLoading();
        if (isOpen && IsQuestion)
            behindQuestion.Add(message);
        else
            Open(message);
    }

    void ShowNext()
    {
        if (!isOpen && behindQuestion.Any)
            Open(behindQuestion.TakeNext());
    }

    void Open(PopupMessage message)
    {
        Fill(message);
        Screens.ShowUpon(this, logScreen: false);
    }

    void Fill(PopupMessage message)
    {
        shown = message;
        panel.Show(message, speaker: Below?.Host ?? Guide);
        ((Widget)Object).HearsHaste = message.ClosesItself;
        around.IsActiveItself = false;
        CancelCall(ButtonOk);
        if (message.ClosesItself)
        {
            around.Open();
            CallInRealTime(ButtonOk, DoneSeconds);
        }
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
