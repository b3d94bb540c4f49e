using Velmora.Engine;
using Velmora.Engine.Text;
using Velmora.Menus;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Bench;

/// <summary>Measures choosing each language on the language screen, which rewrites all visible texts at once.</summary>
sealed class Languages : IMeasurement
{
    /// <summary>Frames that a player looks at the list of languages; meanwhile the game opens most fonts.</summary>
    const int FramesToLook = 120;
    const int FramesToChange = 30;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        var viewer = new Viewer(game);
        var screens = ScreenManager.Instance;
        screens.Show(ScreenIngame.Instance);
        screens.Open<ScreenOptions>();
        var (name, slowest) = Language
            .All.Skip(1)
            .Append(Language.Default)
            .Select(language => (language.Name, Milliseconds: Choose(viewer, language)))
            .MaxBy(static choice => choice.Milliseconds);
        // The first text in Chinese, Japanese or Korean reads the system's fonts for it, 20 MB a weight. If they were
        // all read ahead, the game would hold them forever. Players choose a language once, and expect it to take a
        // moment.
        yield return new($"slowest frame while a language is chosen ({name})", slowest, "ms", Most: 75);
    }

    /// <returns>Milliseconds of the slowest frame.</returns>
    static double Choose(Viewer viewer, Language language)
    {
        ScreenManager.Instance.Open<ScreenLanguage>();
        viewer.Slowest(FramesToLook);
        return viewer.Slowest(FramesToChange, ScreenLanguage.Instance.buttonsLanguage[language].Click);
    }
}
