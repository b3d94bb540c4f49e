using System.Diagnostics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Bench;

/// <summary>From the program's start to the first picture in which the hero can walk.</summary>
sealed class FirstFrame : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        var milliseconds = 0.0;

        using var game = GameScene.Create(new Outside());
        game.Root.AddChild("Start").Add<GameStart>();
        GameWindow.Run(
            game,
            "First frame",
            frame =>
            {
                game.Draw(frame);
                if (frame.World.Count == 0 || milliseconds > 0)
                    return;
                using var process = Process.GetCurrentProcess();
                milliseconds = (DateTime.Now - process.StartTime).TotalMilliseconds;
                game.Outside.Screen.Close();
            }
        );
        yield return new("start to first playable frame", milliseconds, "ms");
    }
}
