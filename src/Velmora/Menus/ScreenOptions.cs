using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>
/// The options for sound, language, controls and window, and the way to the support. The game is paused meanwhile.
/// </summary>
public sealed class ScreenOptions : Screen<ScreenOptions>
{
    const string LandscapeKey = "Landscape";

    /// <summary>
    /// The width of this panel and of those that open over it, so that no edge of it is seen behind them.
    /// </summary>
    public const float PanelWidth = 312;

    Routine? opening;

    SignIns signIns = null!;
    public KnobSlider sliderSound = null!;
    public KnobSlider sliderMusic = null!;

    ListRow buttonCredits = null!;
    ListRow buttonGiveUp = null!;

    /// <summary>
    /// Keys begin where they do no harm. On the first slider a walking key that came too late would change the sound.
    /// </summary>
    public override Widget? FirstForKeys => contentScreen.Find<Button>("Close");

    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static SaveManager Save => SaveManager.Instance;
    static Location? Place => LocationManager.Instance.currentLocation;

    /// <summary>Opens the window upright or wide, as it was when the player last closed the game.</summary>
    public static void RestoreOrientation(Game game)
    {
        var screen = game.Outside.Screen;
        var preferences = game.Outside.Preferences;
        screen.OpensLikeDesktop = !preferences.Has(LandscapeKey);
        if (preferences.Flag(LandscapeKey) != screen.IsLandscape)
            screen.Turn();
    }

    protected override Widget Build() =>
        new Panel("Options", close: ButtonClose, width: PanelWidth, widest: 600)
        {
            // In the smallest window the options don't fit, so they scroll.
            new LongList(
                new Column(gap: 8)
                {
                    new Halves
                    {
                        Volume("icons/sound", OnSliderSoundChange, out sliderSound),
                        Volume("icons/music", volume => Save.MusicVolume = volume, out sliderMusic),
                    },
                    new Halves
                    {
                        Rows(
                            new ListRow("icons/language", "Language", Open<ScreenLanguage>),
                            new ListRow("icons/pad", "Controls", Open<ScreenControls>),
                            new ListRow("icons/bell", "Notifications", Open<ScreenNotificationSwitches>),
                            new ListRow("icons/drawers", "GameData", Open<ScreenGameData>)
                        ),
                        Rows(
                            new ListRow("icons/mail", "Support", ButtonSupport).Hidden(
                                Addresses.Instance.Support == ""
                            ),
                            new ListRow("icons/info", "Credits", Open<ScreenCredits>).In(out buttonCredits),
                            new ListRow("icons/flag", "EndRun", ButtonGiveUp).Named("GiveUp").In(out buttonGiveUp),
                            new ListRow("icons/turn_phone", "TurnScreen", ButtonInvertOrientation),
                            new ListRow("icons/way_out", "QuitGame", ButtonExitGame)
                        ),
                    },
                    new SignIns().In(out signIns),
                    new Row(gap: 8)
                    {
                        Page("icons/people", Addresses.Instance.FriendsNetwork),
                        Page("icons/chat", Addresses.Instance.ShortMessages),
                    }.Hidden(Addresses.Instance is { FriendsNetwork: "", ShortMessages: "" }),
                },
                hasSheet: false
            ),
        };

    static Grid Rows(params ReadOnlySpan<Button> rows)
    {
        var grid = new Grid(columns: 2, gap: 8, leastWidth: 120, fillsLastRow: true);
        foreach (var row in rows)
            grid.Add(row);
        return grid;
    }

    /// <summary>Makes a button to one of the studio's own pages.</summary>
    static Button Page([ContentName(ContentKind.Picture)] string icon, string address) =>
        new Button(null, () => Links.Instance.Open(address), Tone.Cream, icon).Growing().Hidden(address == "");

    static Row Volume([ContentName(ContentKind.Picture)] string icon, Action<float> changed, out KnobSlider slider)
    {
        slider = new KnobSlider(changed: changed).Growing();
        return new Row(gap: 10, padding: (4, 2)) { new Widget { new Image(icon) }.Sized(26, 24), slider };
    }

    public override void Show(float delay)
    {
        sliderSound.Value = Save.SoundVolume;
        sliderMusic.Value = Save.MusicVolume;
        signIns.Show();
        // The two buttons share one place, so that all others stay where the player knows them.
        buttonGiveUp.IsActiveItself = Place?.GiveUp is not null;
        buttonCredits.IsActiveItself = !buttonGiveUp.IsActiveItself;
        base.Show(0);
    }

    /// <summary>Opens another screen. If a panel is still closing, this waits until it is closed.</summary>
    void Open<T>()
        where T : ScreenBaseModel, new()
    {
        opening?.Stop();
        opening = StartRoutine(OpenWhenStill<T>());
    }

    IEnumerator<Wait> OpenWhenStill<T>()
        where T : ScreenBaseModel, new()
    {
        yield return Wait.Until(() => !Screens.Animating);
        if (Screens.currentScreen == this)
            Screens.Open<T>();
    }

    /// <summary>
    /// Changes the volume and plays a click, because the paused game has no sounds by which the player could judge it.
    /// </summary>
    void OnSliderSoundChange(float volume)
    {
        Save.SoundVolume = volume;
        if (IsShown)
            AudioManager.Instance.PlayClick();
    }

    void ButtonSupport() => Links.Instance.Open(SupportMail.Link(SupportMail.MailType.Support));

    public void ButtonInvertOrientation()
    {
        var screen = Game.Outside.Screen;
        Game.Outside.Preferences.Set(LandscapeKey, !screen.IsLandscape);
        screen.Turn();
    }

    void ButtonGiveUp() => ScreenPopup.Instance.ShowPopupWarning("Message", "AskEndRun", ConfirmGiveUp);

    void ConfirmGiveUp()
    {
        Screens.Hide(this);
        Place?.GiveUp?.Invoke();
    }

    /// <summary>
    /// Asks before closing the game. In a stage the question warns that its progress isn't saved yet.
    /// </summary>
    void ButtonExitGame() =>
        ScreenPopup.Instance.ShowPopupYesNo(
            "Message",
            Place is { LosesByLeaving: true } ? "AskQuitStage" : "AskQuitGame",
            ConfirmQuit,
            null
        );

    void ConfirmQuit() => Game.Outside.Screen.Close();
}
