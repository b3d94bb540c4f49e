using Velmora.Characters;
using Velmora.Journal;
using Velmora.Online;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>The first screen of a new game. The player chooses where to keep the game, and then his hero.</summary>
public sealed class ScreenCharacterSelect : Screen<ScreenCharacterSelect>
{
    const float FadeSeconds = 0.3f;
    const float CloseSeconds = 1.1f;
    const float ShortCloseSeconds = 0.6f;
    const float QuietVolume = 0.3f;

    /// <summary>The heroes to choose from. They are the first ones in the catalogue of all heroes.</summary>
    static readonly string[] names = ["Dog", "Cat"];

    readonly List<HeroCard> cards = [];
    int? indexSelectedCharacter;
    bool hasConfirmed;

    Glade? glade;

    /// <summary>Covers the game, because nobody steers the hero yet.</summary>
    Widget cover = null!;
    Widget canvasButtons = null!;
    Button buttonGoOn = null!;
    Button buttonGuest = null!;
    Label passUse = null!;

    /// <summary>The pass that is still stored on this device, although the save is lost.</summary>
    Pass? known;
    Widget animatorContent = null!;
    Label chooseYourCharacter = null!;
    Button buttonConfirm = null!;

    static PlayerAvatarManager Avatars => PlayerAvatarManager.Instance;

    /// <summary>Returns the number of a hero in the catalogue.</summary>
    static int IdOf(int index) => index + 1;

    public override Widget FirstForKeys => animatorContent.IsActiveItself ? cards[0] : canvasButtons;

    protected override Widget Build()
    {
        var choice = new Row(gap: 14, along: Align.Center);
        foreach (var index in Enumerable.Range(0, names.Length))
        {
            cards.Add(
                new HeroCard(Avatars.GetAvatarById(IdOf(index)), () => SelectCharacter(index)).Named(names[index])
            );
            choice.Add(cards[index]);
        }
        // The question and the heroes share one place, and so do the title and the button below them.
        return new Widget("Start")
        {
            new Backdrop().Fill().Faded(0.6f),
            new Widget("Woods") { new Grove().Fill(), new Backdrop().Fill().Faded(0.45f) }
                .Fill()
                .Faded(0)
                .In(out cover),
            new Column(gap: 14, across: Align.Center, along: Align.Center)
            {
                new Image("logo"),
                new Widget
                {
                    new Panel(width: 250)
                    {
                        new Label("AskSignIn", Lettering.Bold),
                        new Button("GoOnAs", ButtonGoOn).In(out buttonGoOn),
                        new Button("PlayAsGuest", ButtonGuest).In(out buttonGuest),
                        new Button("PassTitle", ButtonSocialConnect, Tone.Plum, "icons/card"),
                        new Button(
                            "FriendsNetwork",
                            () => FacebookManager.Instance.Login(),
                            Tone.Sky,
                            "icons/people"
                        ).Hidden(!FacebookManager.Instance.IsOffered),
                        new Label("PassUse", Lettering.Note).In(out passUse),
                    }
                        .At(Anchor.Center)
                        .In(out canvasButtons),
                    choice.Fill().Hidden().In(out animatorContent),
                }.Sized(310, 226),
                new Widget
                {
                    new Label("ChooseHero", Lettering.Plate.Large()).Faded(0).In(out chooseYourCharacter),
                    new MainButton("Play", ButtonConfirm).Sized(180, 52).In(out buttonConfirm),
                }.Sized(310, 56),
            }.Fill(),
        }
            .Fill()
            .Clipping();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        AccountSync.Instance.SignedIn += () =>
        {
            if (Screens.IsScreenOpen(this))
                OnCompleteLogin();
        };
    }

    /// <summary>Left and right change the hero, also while the frame is on the button that confirms.</summary>
    public override Pressable? PressedBy(InputState input) =>
        Game.Canvas.Focus.Current != buttonConfirm ? null
        : input.WasStruck(Direction.Left) ? cards[0]
        : input.WasStruck(Direction.Right) ? cards[^1]
        : null;

    protected override IEnumerable<Holds> Stops =>
        [ScreenIngame.Instance.HiddenHolds, VirtualGamepadEnabler.Instance.AsideHolds];

    public override void Show(float delay)
    {
        Game.Mixer.Music.Volume.FadeTo(QuietVolume, 0.1f);
        LocationManager.Instance.Music.BeginWithTheme();
        glade ??= Glade.Open();
        known = PassFile.Read(Game.Outside, out _);
        // The button that leads on at once is the bright one.
        buttonGoOn.IsActiveItself = known is not null;
        passUse.IsActiveItself = known is null;
        buttonGoOn.Label!.Say("GoOnAs", known?.Beginning);
        buttonGuest.Tone = known is null ? Tone.Meadow : Tone.Cream;
        buttonConfirm.Alpha = 0;
        buttonConfirm.IsEnabled = false;
        base.Show(delay);
    }

    /// <summary>The screen opens without fading in, because it must cover everything from the first moment.</summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        imageBlackMask.IsActiveItself = false;
        canvasButtons.LocalScale = Vector2.Zero;
        canvasButtons.ScaleTo(1, 0.35f).Ease(Ease.OutBack).InRealTime();
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }

    // ---- Where to keep the game

    /// <summary>
    /// Continues with the pass that is still on this device: everything comes back from the server.
    /// </summary>
    void ButtonGoOn() => SocialManager.Instance.ConnectSocial(known!);

    public void ButtonSocialConnect() => Screens.Open<ScreenGameServices>();

    /// <summary>Keeps the game on this device only.</summary>
    public void ButtonGuest()
    {
        SocialManager.Instance.SetLastLoginMethod(SocialManager.LoginMethod.Guest);
        OnCompleteLogin();
    }

    /// <summary>Continues the game of a player who has chosen a hero before. Others choose one now.</summary>
    public void OnCompleteLogin()
    {
        canvasButtons.LetsTouchesPass = true;
        // The frame mustn't return to a button that is fading out.
        KeysWereAt = null;
        Game.Canvas.Focus.Hide();
        canvasButtons.FadeTo(0, FadeSeconds).InRealTime().OnDone(() => canvasButtons.IsActiveItself = false);
        if (Avatars.inventoryPlayerAvatar.Count == 0)
            ShowHeroes();
        else
            ScreenFade.Instance.Close(
                LocationManager.Instance.Run.NeedsHero ? CloseSeconds : ShortCloseSeconds,
                0,
                LoadFirstLevel
            );
    }

    void ShowHeroes()
    {
        animatorContent.IsActiveItself = true;
        cover.FadeTo(1, FadeSeconds).InRealTime();
        chooseYourCharacter.FadeTo(1, FadeSeconds).Delay(FadeSeconds).InRealTime();
        foreach (var (place, card) in cards.Index())
        {
            card.LocalScale = Vector2.Zero;
            var arrival = card.ScaleTo(1, 0.4f).Ease(Ease.OutBack).Delay(FadeSeconds + 0.15f * place).InRealTime();
            if (card == cards[^1])
                arrival.OnDone(LeadKeys);
        }

        void LeadKeys()
        {
            if (Game.Input.IsByKeys && indexSelectedCharacter is null)
                Game.Canvas.Focus.Show(cards[0]);
        }
    }

    // ---- Choosing a hero

    public void SelectCharacter(int index)
    {
        if (hasConfirmed)
            return;
        if (indexSelectedCharacter is null)
        {
            buttonConfirm.IsEnabled = true;
            // A quick player chooses while the words still fade in.
            chooseYourCharacter.KillTweens();
            chooseYourCharacter.FadeTo(0, 0.15f).InRealTime();
        }
        buttonConfirm.KillTweens();
        buttonConfirm.Alpha = 1;
        buttonConfirm.LocalScale = Vector2.One;
        buttonConfirm.ScaleTo(1.18f, 0.15f).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo, 2).InRealTime();

        indexSelectedCharacter = index;
        for (var i = 0; i < cards.Count; i++)
            cards[i].Show(i == index);
        Avatars.SetAvatar(Avatars.GetAvatarById(IdOf(index)));
        // For a player with keys, the frame moves on to the button that confirms.
        if (Game.Canvas.Focus.Current is not null)
            Game.Canvas.Focus.Show(buttonConfirm);
    }

    public void ButtonConfirm()
    {
        if (hasConfirmed || indexSelectedCharacter is not { } index)
            return;
        hasConfirmed = true;
        Avatars.AddAvatar(IdOf(index));
        Avatars.SaveAvatars();
        AnalyticsManager.SetUserProperty("dog_or_cat_person", names[index]);
        ScreenFade.Instance.Close(CloseSeconds, 0, LoadFirstLevel);
    }

    void LoadFirstLevel()
    {
        Game.Mixer.Music.Volume.FadeTo(1, 1.2f);
        glade?.Object.Destroy();
        Screens.Hide(this);
        LocationManager.Instance.LoadCurrentStage();
    }
}
