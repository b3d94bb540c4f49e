using System.Diagnostics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;
using Velmora.Engine.Storage;
using Velmora.Hero;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>From the program's start to the first picture, and to the hero who can be steered in his room.</summary>
sealed class FirstFrame : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        var (picture, play) = (0.0, 0.0);

        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 3);
        using var game = GameScene.Create(new Outside { Preferences = stored });
        game.Root.AddChild("Start").Add<LoadingManager>();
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
