using Velmora.UI;

namespace Velmora.Online;

/// <summary>At home the pass stays for the next time. On somebody else's computer it had better go.</summary>
public sealed class ScreenSignOut : Screen<ScreenSignOut>
{
    protected override Widget Build() =>
        new Panel("SignOut", Tone.Plum, close: ButtonClose)
        {
            new Label("AskSignOut", Lettering.Text),
            new MainButton("SignOut", () => SignOut(forgetsPass: false), Tone.Plum),
            new Label("ForgetPassMeaning", Lettering.Note),
            new Button("ForgetPass", () => SignOut(forgetsPass: true), Tone.Cream) { IsForGood = true },
        };

    void SignOut(bool forgetsPass)
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        SocialManager.Instance.DisconnectSocial(forgetsPass: forgetsPass);
    }
}
