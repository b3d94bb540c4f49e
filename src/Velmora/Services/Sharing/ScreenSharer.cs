using Velmora.Journal;
using Velmora.UI;
using static Velmora.Services.Sharer;

namespace Velmora.Services;

/// <summary>
/// Drops a postcard onto the screen, after a flash. "Share" copies it with its text, to be pasted anywhere, and stores
/// it among the player's pictures. Keys belong to this screen from the first moment.
/// </summary>
public sealed class ScreenSharer : Screen<ScreenSharer>
{
    const float PanelWidth = 208;
    const float FlashSeconds = 0.17f;
    const float FlashEndSeconds = 0.15f;
    const float FallSeconds = 0.35f;
    const float FirstScale = 2;
    const float RewardSeconds = 1;
    const float SwayDegrees = 1;
    const float SwaySeconds = 1;
    const float HideSeconds = 0.2f;
    const float HidePanelSeconds = 0.1f;

    readonly Image imageShare = new();
    readonly Widget postcard = new("Postcard");
    readonly Label note = new(style: Lettering.Text);
    readonly Label file = new(style: Lettering.Text.FromStart());
    Widget panel = null!;
    Widget saved = null!;
    PriceTag textReward = null!;

    ShareType type;
    string text = "";
    Snapshot? photo;
    string? savedAs;
    int rewardShare;

    /// <summary>
    /// Makes the picture. Tools that open every screen without <see cref="Open"/> see the player's hero.
    /// </summary>
    Func<Action<Snapshot>, IEnumerator<Wait>> take = static taken =>
        Sharer.Instance.Take(static () => Postcard.OfHero(""), taken);

    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;

    /// <summary>
    /// The screen ignores the first keys, because a second press of "share" would close it.
    /// </summary>
    protected override bool ComesUnasked => true;

    public override Widget? FirstForKeys => photo is null ? null : base.FirstForKeys;

    protected override Widget Build()
    {
        postcard.Add(imageShare.At(Anchor.Center));
        panel = new Panel("Share", Tone.Sky, close: ButtonClose, width: PanelWidth)
        {
            note,
            new Well(padding: (10, 6))
            {
                new Column(gap: 3) { new Label("SavedAs", Lettering.Heading.FromStart()), file }.Growing(),
            }.In(out saved),
            new MainButton("Share", ButtonShare) { new PriceTag("icons/coin").In(out textReward) },
        };
        return new Widget { postcard, panel }.Fill();
    }

    /// <param name="words">The text that is copied with the card.</param>
    /// <param name="reward">Coins for sharing it; 0 for none.</param>
    /// <param name="take">Makes the picture.</param>
    public void Open(ShareType type, string words, int reward, Func<Action<Snapshot>, IEnumerator<Wait>> take)
    {
        this.type = type;
        text = words;
        rewardShare = reward;
        this.take = take;
        photo = null;
        savedAs = null;
        saved.IsActiveItself = false;
        note.Say("ShareNote");
        textReward.IsActiveItself = reward > 0;
        textReward.Label.Text = $"+{reward}";
        Screens.ShowUpon(this);
    }

    // ---- The card falls onto the screen

    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        imageBlackMask.Alpha = 0;
        postcard.Alpha = 0;
        panel.Alpha = 0;
        StartRoutine(take(taken => photo = taken));
        // The flash mustn't catch touches: under a cover that does, the game would go on, and an enemy might strike the
        // hero.
        ScreenFade.Instance.FadeInScreenToWhite(FlashSeconds, disableRaycastTarget: true);
        yield return Wait.RealSeconds(FlashSeconds);
        yield return Wait.Until(() => photo is not null);

        Fit();
        // The money counters would lie on the postcard.
        ScreenInfoAboveUI.Instance.SetVisible(false);
        postcard.Alpha = 1;
        imageBlackMask.Alpha = 1;
        postcard.LocalScale = new(FirstScale);
        postcard.LocalRotation = 0;
        ScreenFade.Instance.FadeOutScreen(FlashEndSeconds);
        postcard.ScaleTo(1, FallSeconds).Ease(Ease.InQuad).InRealTime();
        postcard.TurnTo(-3 * SwayDegrees, FallSeconds).Ease(Ease.InQuad).InRealTime();
        yield return Wait.RealSeconds(FallSeconds);
        panel.FadeTo(1, FlashEndSeconds).InRealTime();
        yield return Wait.RealSeconds(FlashEndSeconds);
    }

    protected override void EndShow() => StartRoutine(SwayGently());

    IEnumerator<Wait> SwayGently()
    {
        postcard.TurnTo(SwayDegrees, SwaySeconds).Ease(Ease.InOutSine).InRealTime();
        yield return Wait.RealSeconds(SwaySeconds);
        postcard.TurnTo(-SwayDegrees, SwaySeconds).Ease(Ease.InOutSine).Repeat(Loop.Yoyo).InRealTime();
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        using var moving = Screens.Animations.Take();
        ScreenInfoAboveUI.Instance.SetVisible(true);
        imageBlackMask.FadeTo(0, HideSeconds).InRealTime();
        panel.FadeTo(0, HidePanelSeconds).InRealTime();
        postcard.ScaleTo(0, HideSeconds).Ease(Ease.InOutQuad).InRealTime();
        yield return Wait.RealSeconds(HideSeconds);
    }

    protected override void EndHide()
    {
        postcard.KillTweens();
        imageShare.Picture = null;
        photo = null;
    }

    // ---- Layout

    protected override void OnEnabled() => Game.Outside.Screen.Resized += Fit;

    protected override void OnDisabled() => Game.Outside.Screen.Resized -= Fit;

    void Fit()
    {
        if (photo is not { Picture: var shot })
            return;
        Game.Canvas.ArrangeNow();
        var window = Screens.Place.Size;
        var factor = Game.Canvas.Factor;
        var (width, height, cardAt, panelAt) = PostcardLayout.Of(window, panel.Ask(window.X), shot, factor);
        imageShare.Picture = (width < shot.Width ? shot.Resized(width, height) : shot).ToPicture("postcard");
        // One pixel of the card is one pixel of the window.
        imageShare.LocalScale = new(1 / factor);
        postcard.Sized(width / factor, height / factor).At(Anchor.Center, cardAt.X, cardAt.Y);
        panel.At(Anchor.Center, panelAt.X, panelAt.Y);
    }

    // ---- Sharing

    public void ButtonShare()
    {
        if (photo is null || Screens.Animating)
            return;
        var isCopied = photo.TryCopy(Game.Input.Clipboard, text);
        savedAs ??= photo.Save(Game.Outside);
        note.Say(isCopied ? "CardCopied" : "CardNotCopied");
        file.Text = savedAs is null ? Game.Texts["CardNotSaved"] : ShortPath(savedAs);
        saved.IsActiveItself = true;
        Fit();
        AnalyticsManager.LogEvent("share_content", ("type", type));
        PayReward();
    }

    /// <summary>Returns the whole path, with ~ for the home folder. The file isn't always among the pictures.</summary>
    static string ShortPath(string file)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return home != "" && file.StartsWith(home + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? $"~{file[home.Length..]}"
            : file;
    }

    /// <summary>Pays for sharing. The coins belong to the player at once, whatever he does next.</summary>
    void PayReward()
    {
        if (rewardShare == 0)
            return;
        var coins = rewardShare;
        rewardShare = 0;
        textReward.IsActiveItself = false;
        SaveManager.Instance.Wallet.Coins.Owe(coins);
        ScreenPopup.Instance.CallInRealTime(() => TellReward(coins), RewardSeconds);
    }

    static void TellReward(int coins)
    {
        ScreenPopup.Instance.ShowPopupOk("Message", "CoinsAdded", CountIn, coins);

        void CountIn()
        {
            ScreenInfoAboveUI.Instance.SetVisible(true);
            ScreenInfoAboveUI.Instance.CountInCoins(coins, delay: 0);
        }
    }
}
