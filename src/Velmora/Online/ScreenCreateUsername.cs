using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Online;

/// <summary>Asks for the player's name, which stands on cards, in rankings and beside his stages.</summary>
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

    /// <param name="then">What the player needs a name for. It is called at once if he keeps his old one.</param>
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
        // The hint is faded but keeps its room, so that nothing jumps while the player types.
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
        // If an account was already being made, it has got another name.
        yield return Wait.Until(AccountName.Change(name));
        if (Save.Username != name)
            yield break;
        var next = then;
        CreateUsernameComplete();
        ScreenPopup.Instance.ShowPopupDone("UsernameCreated", next);
    }

    /// <summary>Notes that the player has chosen his name, and closes the screen.</summary>
    void CreateUsernameComplete()
    {
        Save.UsernameAlreadySet = true;
        Screens.Hide(this);
    }
}
