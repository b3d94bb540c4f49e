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
