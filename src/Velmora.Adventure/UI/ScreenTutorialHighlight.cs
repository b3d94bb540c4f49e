namespace Velmora.UI;

/// <summary>
/// Darkens everything but one thing, at which a hand points. A press on that thing, or Enter, does what the thing was
/// shown for. No other button works meanwhile.
/// </summary>
public sealed class ScreenTutorialHighlight : Screen<ScreenTutorialHighlight>, IUpdated
{
    const float FadeSeconds = 0.3f;
    const float CloseSeconds = 0.2f;

    /// <summary>How dark everything else gets. It must stay visible.</summary>
    const float ShadeAlpha = 0.5f;

    /// <summary>Height of the hand, including its tapping movement.</summary>
    public const float HandHeight = 36;

    /// <summary>Offset from an object's place in the world, where its feet are, to its middle.</summary>
    static readonly Vector2 feetToMiddle = new(0, 0.4f);

    /// <summary>Size of the lit area if the caller gives none.</summary>
    static readonly Vector2 usualSize = new(64);

    Highlight highlight = null!;
    Action? methodToCallOnClickHighlight;
    bool letsPlayerWalk;
    bool wantsHandOnTop;
    float coveredWidth;

    /// <summary>Whether a press on the lit area counts.</summary>
    public bool canClick { get; private set; }

    /// <summary>The lit area.</summary>
    public Widget rectHighlightArea => highlight.Light;
    public Pressable buttonHighlightArea = null!;
    public Widget handsParent = null!;
    public Widget handTop = null!;
    public Widget handBottom = null!;

    /// <summary>
    /// Whether the hero can walk, which depends on the screen below: over the game he may walk away from the hint, over
    /// a panel he stays.
    /// </summary>
    public override bool LetsPlayerWalk => letsPlayerWalk;

    protected override IEnumerable<Holds> Stops => [ScreenIngame.Instance.DeafHolds];

    /// <summary>No golden frame appears, because the hand points already.</summary>
    public override Widget? FirstForKeys => null;

    protected override Widget Build()
    {
        highlight = new Highlight(Tone.Ink.Line().WithAlpha(ShadeAlpha)).Fill();
        highlight.Pressed += _ => Remind();
        highlight.Light.Add(new Image("lesson/corners").Fill(-4));
        highlight.Light.Add(buttonHighlightArea = new Pressable(ButtonHighlightArea).Fill());
        highlight.Light.Add(
            handsParent = new Widget("Hands")
            {
                Hand(Anchor.Top, turn: 180).In(out handTop),
                Hand(Anchor.Bottom, turn: 0).In(out handBottom),
            }.Fill()
        );
        handsParent.LetsTouchesPass = true;
        return highlight;
    }

    /// <summary>
    /// Creates a tapping hand, whose fingertip touches the given place. It reaches up from below unless it is turned.
    /// </summary>
    public static Widget Hand(Vector2 side, float turn = 0)
    {
        var hand = new Image { Ground = Anchor.Center, LocalRotation = turn };
        hand.Add(new Animator("hand") { IsInRealTime = true }).Play("Tap");
        return hand.At(side).Sized(0, 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.IsActiveItself = false;
    }

    /// <summary>Points at a part of the interface.</summary>
    public void Set(
        Widget element,
        Action? methodToInvokeWhenClick,
        Vector2 customSize,
        bool handOnTop,
        bool flipHand = false
    ) => PointAt(element, methodToInvokeWhenClick, customSize, handOnTop, flipHand);

    /// <summary>Points at something in the world.</summary>
    public void Set(
        SceneObject worldObjectToHighlight,
        Action? methodToInvokeWhenClick,
        Vector2 customSize,
        bool handOnTop
    ) => PointAt(worldObjectToHighlight, methodToInvokeWhenClick, customSize, handOnTop, flipHand: false);

    public bool PointsAt(Widget element) => Target == element;

    public SceneObject? Target => highlight.Target;

    /// <summary>Follows the highlighted thing when it has moved or has been created anew.</summary>
    public void MoveTo(Widget element, Vector2 size) => highlight.PointAt(element, size);

    /// <summary>Closes the highlight if it is open.</summary>
    public void Disable()
    {
        if (Screens.IsScreenOpen(this))
            Screens.Hide(this);
    }

    void PointAt(SceneObject target, Action? click, Vector2 size, bool handOnTop, bool flipHand)
    {
        if (!Screens.IsScreenOpen(this))
            letsPlayerWalk = Screens.currentScreen is not ScreenBaseModel { LetsPlayerWalk: false };
        highlight.IsSolid = !letsPlayerWalk;
        CoverSides();
        methodToCallOnClickHighlight = click;
        highlight.PointAt(target, size == Vector2.Zero ? usualSize : size, feetToMiddle);
        highlight.Alpha = 0;
        wantsHandOnTop = handOnTop;
        TurnHand();
        handsParent.LocalScale = new Vector2(flipHand ? -1 : 1, 1);
        handsParent.IsActiveItself = click is not null;
        buttonHighlightArea.IsActiveItself = click is not null;
        Screens.Above.LetsTouchesPass = true;
        Screens.ShowUpon(this, logScreen: false);
    }

    public override void Hide()
    {
        Screens.Above.LetsTouchesPass = false;
        base.Hide();
    }

    public override void Confirm() => ButtonHighlightArea();

    /// <summary>
    /// Tells a player who presses in the dark what is awaited, or he would think that nothing works any more.
    /// </summary>
    public void Remind()
    {
        if (canClick && methodToCallOnClickHighlight is not null)
            ScreenNotifications.Instance.ShowBalloonNotification("BrightFirst", highlight.Light);
    }

    void ButtonHighlightArea()
    {
        if (!canClick || methodToCallOnClickHighlight is not { } method)
            return;
        canClick = false;
        method();
        // The action may already have pointed the highlight at the next thing.
        if (!canClick && methodToCallOnClickHighlight == method)
            Disable();
    }

    public void Update()
    {
        CoverSides();
        TurnHand();
    }

    /// <summary>Chooses the hand's side. At the window's edge the hand points from the opposite side.</summary>
    void TurnHand()
    {
        var light = highlight.Light;
        var below = light.LocalPosition.Y + light.Corner.Y - highlight.Corner.Y;
        var above = highlight.Size.Y - below - light.Size.Y;
        var isOnTop = wantsHandOnTop ? above >= HandHeight : below < HandHeight;
        handTop.IsActiveItself = isOnTop;
        handBottom.IsActiveItself = !isOnTop;
    }

    /// <summary>
    /// Extends the dark area over the gamepad beside a wide window, which may also contain the highlighted thing.
    /// </summary>
    void CoverSides()
    {
        var beside = (Game.Canvas.Size.X - Screens.Place.Size.X) / 2;
        if (coveredWidth == beside)
            return;
        coveredWidth = beside;
        highlight.Fill((-beside, 0));
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        canClick = false;
        highlight.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(FadeSeconds);
    }

    protected override void EndShow() => canClick = true;

    protected override IEnumerator<Wait> AnimateHide()
    {
        canClick = false;
        highlight.FadeTo(0, CloseSeconds).InRealTime();
        yield return Wait.RealSeconds(CloseSeconds);
    }
}
