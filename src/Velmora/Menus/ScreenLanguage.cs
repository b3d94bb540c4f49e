using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>All languages, each with its own name and a greeting.</summary>
public sealed class ScreenLanguage : Screen<ScreenLanguage>
{
    public readonly Dictionary<Language, Button> buttonsLanguage = [];
    readonly Greeters greeters = new();

    protected override Widget Build()
    {
        var grid = new Grid(columns: 3, gap: 6);
        foreach (var language in Language.All)
        {
            var button = new Button(null, () => ButtonSetLanguage(language), Tone.Cream)
            {
                new Column(gap: 2)
                {
                    // Usual buttons have capitals only, but names keep their small letters.
                    new KeyWords(style: Lettering.Bold) { Text = language.OwnName, MaxLines = 1 },
                    new KeyWords(style: Lettering.Text) { Text = GreetingIn(language), MaxLines = 1 },
                },
            }.High(52);
            buttonsLanguage.Add(language, button);
            grid.Add(button);
        }
        return new Panel("Language", Tone.Sky, close: ButtonClose, width: ScreenOptions.PanelWidth)
        {
            greeters.Growing(),
            grid,
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Game.Canvas.Focus.Moved += Greet;
    }

    /// <summary>Greets in the language whose button the player looks at.</summary>
    void Greet(Widget? button)
    {
        foreach (var (language, its) in buttonsLanguage)
            if (its == button)
                greeters.Say(GreetingIn(language));
    }

    static string GreetingIn(Language language)
    {
        const string rightToLeftMark = "\u200f";
        var greeting = Game.Current.Texts.In(language, "SaysHello");
        return language.IsRightToLeft ? greeting + rightToLeftMark : greeting;
    }

    public override void Show(float delay)
    {
        // Fonts are prepared now, because the first text in a large foreign font takes a moment.
        StartRoutine(Game.Texts.PrepareFonts());
        MarkCurrent();
        greeters.ShowHero();
        greeters.Say(GreetingIn(Game.Texts.Language));
        base.Show(delay);
    }

    public void ButtonSetLanguage(Language language)
    {
        if (language != Game.Texts.Language)
            SaveManager.Instance.ChangeLanguage(language.Name);
        MarkCurrent();
        ButtonClose();
    }

    void MarkCurrent()
    {
        foreach (var (language, button) in buttonsLanguage)
            button.IsChosen = language == Game.Texts.Language;
    }
}
