using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.Menus;

/// <summary>All languages, each with its own name.</summary>
public sealed class ScreenLanguage : Screen<ScreenLanguage>
{
    public readonly Dictionary<Language, Button> buttonsLanguage = [];

    protected override Widget Build()
    {
        // Two columns, filled from top to bottom. The last button may stand alone.
        var grid = new Grid(columns: 2, gap: 6, padding: 0);
        foreach (var language in Language.All)
        {
            var button = new Button(null, () => ButtonSetLanguage(language), Tone.Cream)
            {
                // Usual buttons have capitals only, but names keep their small letters.
                new KeyWords(style: Lettering.Bold) { Text = language.OwnName, MaxLines = 1 },
            }.High(40);
            buttonsLanguage.Add(language, button);
            grid.Add(button);
        }
        return new Panel("Language", Tone.Sky, close: ButtonClose, width: ScreenOptions.PanelWidth) { grid };
    }

    public override void Show(float delay)
    {
        // Fonts are prepared now, because the first text in a large foreign font takes a moment.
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
