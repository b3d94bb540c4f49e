using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Opens every screen of the game and measures the slowest frame: a screen is built, arranged and written in the frame
/// in which the player asks for it.
/// </summary>
sealed class Screens : IMeasurement
{
    const int StepsAFrame = 2;
    const int FramesToOpen = 30;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var (firstName, first) = Slowest();
        var (name, later) = Slowest();
        // The runtime compiles what only this screen needs. Nobody sees that its first frame comes late, because the screen has
        // yet to fade in.
        yield return new($"slowest frame while a screen opens for the first time ({firstName})", first, "ms", Most: 30);
        yield return new($"slowest frame while a screen opens ({name})", later, "ms", Most: 16);
    }

    static (string Name, double Milliseconds) Slowest()
    {
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 3);
        using var game = LoadingManager.Begin(new Outside { Preferences = stored });
        var frame = new Frame();
        while (LocationManager.Instance.currentLocation is null || ScreenLoading.Instance.IsLoading())
            DrawFrame(game, frame);
        return ScreenManager
            .All.Select(type => (type.Name, Milliseconds: Open(game, frame, type)))
            .MaxBy(opened => opened.Milliseconds);
    }

    static double Open(Game game, Frame frame, Type type)
    {
        // Players don't open all screens in a row, so garbage of the earlier ones is collected before, and not in this
        // screen's first frame.
        GC.Collect();
        var slowest = 0.0;
        for (var i = 0; i < FramesToOpen; i++)
        {
            var begin = WorkTime.Milliseconds;
            if (i == 0)
                ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
            DrawFrame(game, frame);
            slowest = Math.Max(slowest, WorkTime.Milliseconds - begin);
        }
        ScreenManager.Instance.Hide();
        return slowest;
    }

    static void DrawFrame(Game game, Frame frame)
    {
        for (var i = 0; i < StepsAFrame; i++)
            game.Step();
        frame.Begin(new(720, 1280));
        game.Draw(frame);
    }
}
