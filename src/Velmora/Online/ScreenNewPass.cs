using Velmora.UI;

namespace Velmora.Online;

/// <summary>Shows a new pass, to be copied or written down; or again the one that the player has.</summary>
public sealed class ScreenNewPass : Screen<ScreenNewPass>
{
    readonly List<Label> groups = [];
    Label where = null!;
    Button buttonCopy = null!;
    Pass pass = null!;
    Pass? known;

    protected override bool CoversScreens => true;

    protected override Widget Build()
    {
        var signs = new Grid(columns: 2, gap: 5);
        for (var i = 0; i < Pass.Length / Pass.Group; i++)
        {
            groups.Add(new Label(style: Lettering.Bold.Large()));
            signs.Add(new Well { groups[i].Growing() }.High(34));
        }
        return new Panel("YourPass", Tone.Violet, close: ButtonClose)
        {
            new Widget("Ticket")
            {
                new Image("pass/ticket").Fill(),
                new Label("PassTitle", Lettering.On(Tone.Violet)).FillTop(new Insets(12, 6, 12, 0)).High(20),
                new Image("pass/key").At(Anchor.BottomLeft, 12, 10),
                signs.Fill(new Insets(66, 40, 12, 18)),
            }.High(134),
            new Label("KeepItLikeAKey", Lettering.Bold),
            new Label(style: Lettering.Note).In(out where),
            new Row(gap: 8)
            {
                new Button("Copy", ButtonCopy, Tone.Sky, "friends/copy").High(52).In(out buttonCopy),
                new MainButton("Ready", ButtonDone).Growing(),
            },
        };
    }

    /// <summary>Shows the player's pass again, for his other computer.</summary>
    public void ShowAgain(Pass pass)
    {
        known = pass;
        Screens.ShowUpon(this);
    }

    public override void Show(float delay)
    {
        pass = known ?? Pass.New();
        foreach (var (place, signs) in pass.Groups.Index())
            groups[place].Text = signs;
        ScreenGameServices.SayWhere(where);
        buttonCopy.Label!.Say("Copy");
        base.Show(delay);
    }

    protected override void EndHide() => known = null;

    void ButtonCopy()
    {
        Game.Input.Clipboard.Text = $"{pass}";
        buttonCopy.Label!.Say("Copied");
    }

    void ButtonDone()
    {
        if (known is null)
            ScreenGameServices.SignIn(pass);
        else
            ButtonClose();
    }
}
