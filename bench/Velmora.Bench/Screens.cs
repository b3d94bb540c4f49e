using Velmora.Engine;
using Velmora.Start;
using Velmora.UI;

namespace Velmora.Bench;

/// <summary>
/// Opens every screen of the game and measures the slowest frame: a screen is built, arranged and written in the frame
/// in which the player asks for it.
/// </summary>
sealed class Screens : IMeasurement
{
    const int FramesToOpen = 30;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var (firstName, first) = Slowest();
        var (name, later) = Slowest();
        // The runtime compiles what only this screen needs. Nobody sees that its first frame comes late, because the
        // screen has yet to fade in.
        yield return new($"slowest frame while a screen opens for the first time ({firstName})", first, "ms", Most: 30);
        yield return new($"slowest frame while a screen opens ({name})", later, "ms", Most: 16);
    }

    static (string Name, double Milliseconds) Slowest()
    {
        var stored = SavedGame.With(("CurrentStage", 3));
        using var game = LoadingManager.Begin(new Outside { Preferences = stored });
        var viewer = new Viewer(game);
        viewer.UntilLoaded();
        return ScreenManager
            .All.Select(type => (type.Name, Milliseconds: Open(viewer, type)))
            .MaxBy(opened => opened.Milliseconds);
    }

    static double Open(Viewer viewer, Type type)
    {
        // Players don't open all screens in a row, so garbage of the earlier ones is collected before, and not in this
        // screen's first frame.
        GC.Collect();
        var screens = ScreenManager.Instance;
        var slowest = viewer.Slowest(FramesToOpen, () => screens.ShowUpon(screens.Screen(type)));
        screens.Hide();
        return slowest;
    }
}
