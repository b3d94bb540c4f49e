using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>All languages, each as its speakers write it.</summary>
public sealed class ScreenLanguage : Screen<ScreenLanguage>
{
    public readonly Dictionary<Language, Button> buttonsLanguage = [];

    protected override Widget Build()
    {
        // Two columns, filled downwards; the last button stands alone.
        var grid = new Grid(columns: 2, gap: 6, padding: 0);
        foreach (var language in Language.All)
        {
            var button = new Button(null, () => ButtonSetLanguage(language), Tone.Cream)
            {
                // Names keep their small letters.
                new KeyWords(style: Lettering.Bold) { Text = language.OwnName, MaxLines = 1 },
            }.High(40);
            buttonsLanguage.Add(language, button);
            grid.Add(button);
        }
        return new Panel("Language", Tone.Sky, close: ButtonClose, width: ScreenOptions.PanelWidth) { grid };
    }

    public override void Show(float delay)
    {
        // The first text in a large foreign font would take a moment.
        StartRoutine(Game.Texts.PrepareFonts());
        MarkCurrent();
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
