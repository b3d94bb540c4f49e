using System.Diagnostics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Drawing.Card;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Hero;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures the start of the game while its built-in server starts, too: the player must not wait for the server.
/// </summary>
sealed class FirstFrameBesideServer : FirstFrame
{
    public override IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        using (server = new ServerWithin(Path.Combine(folder, "server.db"), new DeviceClock(), "", static _ => { }))
            foreach (var figure in base.Measure())
                yield return figure with
                {
                    Name = $"{figure.Name}, beside its server",
                };
        Directory.Delete(folder, recursive: true);
    }
}

/// <summary>
/// Measures the time from the program's start to the first picture, and to the moment when the player can move the
/// hero.
/// </summary>
class FirstFrame : IMeasurement
{
    protected ServerWithin? server;

    public virtual IEnumerable<Figure> Measure()
    {
        Environment.SetEnvironmentVariable("SDL_VIDEODRIVER", "offscreen");
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        var picture = 0.0;
        var play = 0.0;

        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", 3);
        var web = server is null ? new Outside().Web : Web.Online(() => server);
        using var game = LoadingManager.Begin(new Outside { Preferences = stored, Web = web });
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
