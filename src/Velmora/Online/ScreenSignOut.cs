using Velmora.UI;

namespace Velmora.Online;

/// <summary>At home the pass stays for the next time. On somebody else's computer it had better go.</summary>
public sealed class ScreenSignOut : Screen<ScreenSignOut>
{
    protected override Widget Build() =>
        new Panel("SignOut", Tone.Plum, close: ButtonClose)
        {
            new Label("AskSignOut", Lettering.Text),
            new MainButton("SignOut", () => Leave(static () => SocialManager.Instance.DisconnectSocial()), Tone.Plum),
            new Label("ForgetPassMeaning", Lettering.Note),
            new Button("ForgetPass", () => Leave(Farewell.Instance.Begin), Tone.Cream) { IsForGood = true },
        };

    void Leave(Action way)
    {
        if (Screens.Animating)
            return;
        ButtonClose();
        way();
    }
}
