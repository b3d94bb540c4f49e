namespace Velmora.UI;

/// <summary>Shows the chosen one of several options; a press lists all of them over the screen.</summary>
public sealed class Dropdown : Button
{
    readonly string[] options;
    readonly Label shown;
    int chosen;

    /// <param name="options">Keys of the options' texts.</param>
    public Dropdown(Action<int>? changed, params string[] options)
        : base(null, null, Tone.Cream)
    {
        this.options = options;
        Add((shown = new KeyWords(options[0], Lettering.Bold.FromStart())).Growing());
        Add(new Image("panels/goes_on") { LocalRotation = -90 });
        Clicked += Open;
        if (changed is not null)
            Changed += changed;
    }

    public event Action<int>? Changed;

    public int Chosen
    {
        get => chosen;
        set
        {
            if (chosen == value)
                return;
            chosen = value;
            shown.Say(options[value]);
            Changed?.Invoke(value);
        }
    }

    void Open() => ScreenChoice.Instance.Ask(options, chosen, choice => Chosen = choice);
}

/// <summary>A list over the screen, from which the player takes one option.</summary>
public sealed class ScreenChoice : Screen<ScreenChoice>
{
    LongList rows = null!;

    public void Ask(IReadOnlyList<string> options, int chosen, Action<int> choose)
    {
        rows.Clear();
        foreach (var choice in Enumerable.Range(0, options.Count))
            rows.Add(new Button(options[choice], () => Choose(choice)) { IsChosen = choice == chosen });
        Screens.ShowUpon(this, logScreen: false);

        void Choose(int choice)
        {
            if (!Screens.IsScreenOpen(this))
                return;
            Screens.Hide(this);
            choose(choice);
        }
    }

    public override void Back() => ButtonClose();

    protected override Widget Build()
    {
        imageBlackMask.Clicked += ButtonClose;
        return new Panel(width: 240) { new LongList(new Column(gap: 4), hasSheet: false).In(out rows) };
    }
}
