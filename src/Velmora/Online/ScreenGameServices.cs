using Velmora.UI;

namespace Velmora.Online;

/// <summary>
/// Lets the player choose the pass that keeps his game: a new one, one that he has, or the one stored on this computer.
/// </summary>
public sealed class ScreenGameServices : Screen<ScreenGameServices>
{
    Label where = null!;
    Button buttonGoOn = null!;
    Pass? known;

    /// <summary>A player with a pass on this computer probably wants to go on with it.</summary>
    public override Widget? FirstForKeys => known is null ? base.FirstForKeys : buttonGoOn;

    protected override Widget Build() =>
        new Panel("PassTitle", Tone.Meadow, close: ButtonClose)
        {
            new Widget { new Image("pass/key").At(Anchor.Center) }.High(92),
            new Label("PassMeaning", Lettering.Text),
            new Label(style: Lettering.Note).In(out where),
            new Button("IHaveAPass", Screens.Open<ScreenOwnPass>, Tone.Cream),
            new Button("GoOnAs", ButtonGoOn, Tone.Sky).In(out buttonGoOn),
            new MainButton("ImNewHere", Screens.Open<ScreenNewPass>),
        };

    /// <summary>Says on which server the game is kept, because a pass finds it only there.</summary>
    internal static void SayWhere(Label label)
    {
        if (ServerManager.Instance.IsWithin)
            label.Say("KeptHere");
        else
            label.Say("KeptOnServer", new Uri(ServerManager.Instance.Address).Host);
    }

    public override void Show(float delay)
    {
        known = PassFile.Read(Game.Outside, out _);
        buttonGoOn.IsActiveItself = known is not null;
        buttonGoOn.Label!.Say("GoOnAs", known?.Beginning);
        SayWhere(where);
        base.Show(delay);
    }

    void ButtonGoOn() => SignIn(known!);

    /// <summary>Signs in with a pass, and closes all screens that have asked for one.</summary>
    internal static void SignIn(Pass pass)
    {
        if (Screens.Animating || !SocialManager.Instance.ConnectSocial(pass))
            return;
        foreach (var screen in (IScreen[])[ScreenNewPass.Instance, ScreenOwnPass.Instance, Instance])
            if (Screens.IsScreenOpen(screen))
                Screens.Hide(screen);
    }
}
