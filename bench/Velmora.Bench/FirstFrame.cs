using System.Diagnostics;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Start;

namespace Velmora.Bench;

/// <summary>
/// Measures the time from the program's start to the first picture, and to the moment when the player can move the
/// hero.
/// </summary>
sealed class FirstFrame : IMeasurement
{
    public IEnumerable<Figure> Measure() => Measure(new Outside().Web);

    internal static IEnumerable<Figure> Measure(Web web)
    {
        var picture = 0.0;
        var play = 0.0;

        var outside = new Outside { Preferences = SavedGame.With(("CurrentStage", 3)), Web = web };
        using var game = LoadingManager.Begin(outside);
        HiddenWindow.Run(
            game,
            "First frame",
            frame =>
            {
                game.Draw(frame);
                if (picture == 0)
                    picture = SecondsSinceStart();
                if (!Entry.IsOver)
                    return;
                play = SecondsSinceStart();
                game.Outside.Screen.Close();
            }
        );
        yield return new("start to first picture", picture * 1000, "ms");
        yield return new("start to steerable hero", play, "s", Most: 3.8);
    }

    internal static double SecondsSinceStart()
    {
        using var process = Process.GetCurrentProcess();
        return (DateTime.Now - process.StartTime).TotalSeconds;
    }
}
