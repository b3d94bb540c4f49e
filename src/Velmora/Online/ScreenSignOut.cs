using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Signs the player out, with or without his pass. At home the pass stays for the next time; on somebody else's
/// computer it had better go.
/// </summary>
public sealed class ScreenSignOut : Screen<ScreenSignOut>
{
    protected override Widget Build() =>
        new Panel("SignOut", Tone.Plum, close: ButtonClose)
        {
            new Speech(Host, new Label("AskSignOut", Lettering.Text)),
            new MainButton("SignOut", () => Leave(static () => SocialManager.Instance.DisconnectSocial()), Tone.Plum),
            new Button("ForgetPass", () => Leave(AskFarewell), Tone.Cream),
        };

    /// <summary>Warns first, because a player who doesn't know his pass would lose his game.</summary>
    static void AskFarewell() =>
        ScreenPopup.Instance.ShowPopupWarning("SignOut", "ForgetPassMeaning", Farewell.Instance.Begin);

    void Leave(Action way)
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        way();
    }
}
