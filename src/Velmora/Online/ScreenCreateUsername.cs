using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>Asks how the player wants to be called: on cards, in rankings, beside his stages.</summary>
public sealed class ScreenCreateUsername : Screen<ScreenCreateUsername>
{
    readonly TextEntry inputUsername = new() { MaxCharacters = PlayerName.Longest + 1 };
    readonly HeroPreview hero = new() { LetsTouchesPass = true };
    Label textUsernameLimit = null!;
    MainButton buttonConfirm = null!;
    Action? then;

    public override Widget? FirstForKeys => inputUsername;

    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static SaveManager Save => SaveManager.Instance;
    static AccountManager Account => AccountManager.Instance;

    string Wish => inputUsername.Text.Trim();

    protected override Widget Build()
    {
        inputUsername.Changed += _ => CheckInputUsername();
        inputUsername.Submitted += () =>
        {
            if (buttonConfirm.IsEnabled)
                ButtonConfirm();
            else
                inputUsername.GoOn();
        };
        return new Panel("YourName", Tone.Sky, close: ButtonClose)
        {
            new Widget("Scene")
            {
                new Image("panels/slot").Fill(),
                new Widget { new Image("profile/meadow-wide").At(Anchor.Center), hero.At(Anchor.Bottom, 0, 12) }
                    .Fill(3)
                    .Clipping(),
            }.High(140),
            new Label("AskName", Lettering.Text),
            inputUsername,
            new Label("NameRule", Lettering.Note).In(out textUsernameLimit),
            new MainButton("Ready", ButtonConfirm).In(out buttonConfirm),
        };
    }

    /// <param name="then">Why he needs a name. Whoever keeps his old one comes there at once.</param>
    public void Ask(Action then)
    {
        this.then = then;
        Screens.ShowUpon(this);
    }

    public override void Show(float delay)
    {
        inputUsername.Text = Save.Username;
        hero.Show(Save.CurrentAvatar, Save.EquipmentsEquipped);
        CheckInputUsername();
        base.Show(delay);
    }

    protected override void EndShow() => inputUsername.Begin();

    protected override void EndHide() => then = null;

    void CheckInputUsername()
    {
        buttonConfirm.IsEnabled = PlayerName.IsValid(Wish);
        // It keeps its room, so that nothing jumps while he types.
        textUsernameLimit.Alpha = buttonConfirm.IsEnabled ? 0 : 1;
    }

    void ButtonConfirm()
    {
        if (!buttonConfirm.IsEnabled || Screens.Animating)
            return;
        if (then is not { } next || !Account.AlreadySignup || Wish != Save.Username)
            StartRoutine(Create(Wish));
        else
        {
            CreateUsernameComplete();
            next();
        }
    }

    IEnumerator<Wait> Create(string name)
    {
        yield return Wait.Until(Account.TrySignupUser(name, showPopup: true));
        if (!Account.AlreadySignup)
            yield break;
        // An account that was on its way already has got another one.
        yield return Wait.Until(Account.Rename(name));
        if (Save.Username != name)
            yield break;
        var next = then;
        CreateUsernameComplete();
        ScreenPopup.Instance.ShowPopupDone("UsernameCreated", next);
    }

    /// <summary>He is called so from now on.</summary>
    void CreateUsernameComplete()
    {
        Save.UsernameAlreadySet = true;
        if (Screens.IsScreenOpen<ScreenUserProfile>())
            ScreenUserProfile.Instance.ShowName(Save.Username);
        Screens.Hide(this);
    }
}
