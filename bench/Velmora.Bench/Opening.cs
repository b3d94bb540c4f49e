using Microsoft.Xna.Framework.Graphics;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Lessons;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Measures the villain's opening scenes, up to the moment when the list of tasks is in place.</summary>
sealed class Opening : IMeasurement
{
    const int WarmUpFrames = 60;

    public IEnumerable<Figure> Measure()
    {
        var stored = SavedGame.With(("CurrentStage", 3));
        using var game = LoadingManager.Begin(new Outside { Preferences = stored });
        var places = LocationManager.Instance;
        game.LongestStepUntil(() => places.currentLocation is not null);
        places.LoadSpecificLevel(1);
        game.Input.PostKey(Key.Right, isDown: true);

        var viewer = new Viewer(game);
        var target = Offscreen.Run(renderer => new RenderTarget2D(renderer.Device, 720, 1280));
        var tasks = ScreenSecondTutorial.Instance.tutorialSecondLevel;
        // Players come from an earlier stage, so the program has warmed up by then.
        for (var frame = 0; frame < WarmUpFrames; frame++)
            Show();
        var longest = Waiting.LongestUntil(() => tasks.startTimeTutorial != 0, Show, "the list of tasks");
        // Only the drawing thread may dispose of what it has created; any other thread would wait for ever.
        Offscreen.Run(_ =>
        {
            target.Dispose();
            return true;
        });
        yield return new("longest frame during the intro", longest, "ms", Most: 16);

        double Show() =>
            WorkTime.Of(viewer.Show)
            + Offscreen.Run(renderer => WorkTime.Of(() => renderer.Draw(viewer.Frame, target)));
    }
}
