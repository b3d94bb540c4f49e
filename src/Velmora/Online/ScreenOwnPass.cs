using Velmora.UI;

namespace Velmora.Online;

/// <summary>Lets the player type a pass that he has, in small letters and with any gaps.</summary>
public sealed class ScreenOwnPass : Screen<ScreenOwnPass>
{
    /// <summary>The most characters that the player can type: a pass with a gap behind each letter.</summary>
    const int MostCharacters = 2 * Pass.Length;

    readonly TextEntry inputPass = new() { MaxCharacters = MostCharacters, Letters = Pass.Signs };
    Label count = null!;
    MainButton buttonDone = null!;

    public override Widget? FirstForKeys => inputPass;

    protected override bool CoversScreens => true;

    protected override Widget Build()
    {
        inputPass.Changed += _ => Check();
        inputPass.Submitted += ButtonDone;
        return new Panel("IHaveAPass", Tone.Violet, close: ButtonClose)
        {
            new Widget { new Image("pass/key").At(Anchor.Center) }.High(92),
            new Label("TypePass", Lettering.Text),
            inputPass,
            new Row(gap: 8)
            {
                new Label("GapsAreFine", Lettering.Note.FromStart()).Growing(),
                new Label(style: Lettering.Note).In(out count),
            }.Read(),
            new MainButton("Ready", ButtonDone).In(out buttonDone),
        };
    }

    public override void Show(float delay)
    {
        inputPass.Text = "";
        Check();
        base.Show(delay);
    }

    protected override void EndShow() => inputPass.Begin();

    void Check()
    {
        count.Text = $"{Pass.Read(inputPass.Text).Length}/{Pass.Length}";
        buttonDone.IsEnabled = Pass.Find(inputPass.Text) is not null;
    }

    void ButtonDone()
    {
        if (Pass.Find(inputPass.Text) is { } pass)
            ScreenGameServices.SignIn(pass);
        else
            inputPass.GoOn();
    }
}
