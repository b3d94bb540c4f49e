using System.Diagnostics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;
using Velmora.Engine.Storage;
using Velmora.Hero;
using Velmora.Start;
using Velmora.World;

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
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        var picture = 0.0;
        var play = 0.0;

        var outside = new Outside { Preferences = SavedGame.With(("CurrentStage", 3)), Web = web };
        using var game = LoadingManager.Begin(outside);
        GameWindow.Run(
            game,
            "First frame",
            frame =>
            {
                game.Draw(frame);
                if (picture == 0)
                    picture = SecondsSinceStart();
                if (LocationManager.Instance.currentLocation is null || !InputManager.Instance.detectionEnabled)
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
