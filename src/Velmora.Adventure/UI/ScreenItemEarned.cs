using Velmora.Prizes;

namespace Velmora.UI;

/// <summary>Shows something new that the player has got, large and until he has looked at it.</summary>
public sealed class ScreenItemEarned : Screen<ScreenItemEarned>
{
    /// <summary>The player looks at the gift for this long before any button works.</summary>
    const float LookSeconds = 1;
    const float PopSeconds = 0.45f;

    /// <summary>The least distance from the title's ribbon to the window's sides.</summary>
    const float TitleRim = 8;
    const float KeysSeconds = 0.2f;
    const float FadeSeconds = 0.2f;
    const float DimSeconds = 0.3f;

    /// <summary>The game behind stays dark for this moment while the gift already disappears.</summary>
    const float BrightenAfterSeconds = 0.1f;

    /// <summary>
    /// Delay before the button to the town works. A player who only clicks the message away has done so by then.
    /// </summary>
    const float TownSeconds = 2;

    Ribbon ribbon = null!;
    Widget gift = null!;
    Widget keys = null!;
    Action? methodAfterSkip;

    /// <summary>Leads to the town, where the beaver waits for a world's badge.</summary>
    Button toTown = null!;

    public Image imageIcon = null!;
    public Label textTitle = null!;
    public Label textSubtitle = null!;

    protected override bool CoversScreens => true;
    protected override bool ComesUnasked => true;
    protected override bool HearsHaste => true;

    protected override Widget Build()
    {
        var content = new Column(gap: 10, across: Align.Center, along: Align.Center)
        {
            new Ribbon("GotNewBadge", Tone.Gold).In(out ribbon),
            new Widget
            {
                new Rays(),
                new Image("hud/glow"),
                new Image { LocalScale = new Vector2(2) }.In(out imageIcon),
            }
                .Sized(200, 200)
                .In(out gift),
            new Label(style: Lettering.Plate).Wide(270).In(out textSubtitle),
            new Column(gap: 8)
            {
                new MainButton("GoOn", ButtonSkip),
                new TownButton(ButtonBackToTown).ForGood().In(out toTown),
            }
                .Wide(170)
                .In(out keys),
        }.Fill();
        textTitle = ribbon.Label;
        content.Clicked += ButtonSkip;
        return content;
    }

    public void Set(Prize prize, Action? methodAfterSkip)
    {
        this.methodAfterSkip = methodAfterSkip;
        Set(() => prize.News!.Value.Title, () => prize.News!.Value.Place, prize.Picture);
        imageIcon.Show(prize);
    }

    /// <summary>Shows the badge of a world, whose pieces the player can now build with.</summary>
    public void Set(LocationManager.World badgeWorld)
    {
        var texts = Game.Texts;
        Set(
            () => texts.Format("GotNewBadge", texts.Format("BadgeName", texts[$"WorldName{badgeWorld.Index}"])),
            () => texts[$"ContentUnlocked{badgeWorld}Badge"],
            Game.Pictures[$"badges/{badgeWorld.ToString().ToLowerInvariant()}"]
        );
        toTown.IsActiveItself = LocationManager.Instance.currentLocation is not { IsHome: true };
    }

    void Set(Func<string> title, Func<string> subtitle, Picture icon)
    {
        ribbon.Widest = Game.Canvas.Size.X - 2 * TitleRim;
        textTitle.Follow(new SharedText(title));
        textSubtitle.Follow(new SharedText(subtitle));
        imageIcon.Picture = icon;
        imageIcon.Palette = 0;
        toTown.IsActiveItself = false;
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.Alpha = 0;
        contentScreen.Alpha = 0;
        Game.Mixer.Play("ui_earnItem");
        imageBlackMask.FadeTo(1, DimSeconds).InRealTime();
        contentScreen.FadeTo(1, FadeSeconds).InRealTime();
        gift.LocalScale = Vector2.Zero;
        gift.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).InRealTime();
        // The buttons appear only when they begin to work.
        keys.Alpha = 0;
        keys.FadeTo(1, KeysSeconds).Delay(LookSeconds - KeysSeconds).InRealTime();
        OfferTown();
        yield return Wait.RealSeconds(LookSeconds);
    }

    /// <summary>
    /// Shows the button to the town later than the others. Until then a click in its place only goes on, as it does
    /// everywhere.
    /// </summary>
    void OfferTown()
    {
        // The last gift may have been here a moment ago, so that its button is still coming.
        toTown.KillTweens();
        toTown.Alpha = 0;
        toTown.LetsTouchesPass = true;
        toTown
            .FadeTo(1, KeysSeconds)
            .Delay(TownSeconds - KeysSeconds)
            .InRealTime()
            .OnDone(() => toTown.LetsTouchesPass = false);
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        using var moving = Screens.Animations.Take();
        contentScreen.FadeTo(0, FadeSeconds).InRealTime();
        gift.ScaleTo(0, FadeSeconds).Ease(Ease.InBack).InRealTime();
        imageBlackMask.FadeTo(0, FadeSeconds).Delay(BrightenAfterSeconds).InRealTime();
        yield return Wait.RealSeconds(FadeSeconds + BrightenAfterSeconds);
    }

    public override void Back() => ButtonSkip();

    public override void Confirm() => ButtonSkip();

    public void ButtonSkip()
    {
        if (Screens.Animating)
            return;
        Screens.Hide(this);
        var method = methodAfterSkip;
        methodAfterSkip = null;
        method?.Invoke();
    }

    // ---- Back to the town

    public void ButtonBackToTown()
    {
        if (!Screens.Animating)
            Farewell.Ask(ConfirmBackToTown);
    }

    /// <summary>The action that was to follow belongs to the place that the hero leaves.</summary>
    void ConfirmBackToTown()
    {
        methodAfterSkip = null;
        Screens.Hide(this);
        LocationManager.Instance.MoveToTown(toPortal: true);
    }
}
