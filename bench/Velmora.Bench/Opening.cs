using System.Numerics;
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
    const int MostSeconds = 60;
    const int WarmUpFrames = 60;

    public IEnumerable<Figure> Measure()
    {
        var stored = SavedGame.With(("CurrentStage", 3));
        using var game = LoadingManager.Begin(new Outside { Preferences = stored });
        var places = LocationManager.Instance;
        while (places.currentLocation is null)
            game.Step();
        places.LoadSpecificLevel(1);
        game.Input.PostKey(Key.Right, isDown: true);

        var longest = 0.0;
        var frame = new Frame();
        var target = Offscreen.Run(renderer => new RenderTarget2D(renderer.Device, 720, 1280));
        var tasks = ScreenSecondTutorial.Instance.tutorialSecondLevel;
        for (var frames = 0; frames < MostSeconds * 60 && tasks.startTimeTutorial == 0; frames++)
        {
            var begin = WorkTime.Milliseconds;
            game.Step();
            game.Step();
            frame.Begin(new Vector2(target.Width, target.Height));
            game.Draw(frame);
            var work = WorkTime.Milliseconds - begin;
            work += Offscreen.Run(renderer =>
            {
                var before = WorkTime.Milliseconds;
                renderer.Draw(frame, target);
                return WorkTime.Milliseconds - before;
            });
            // Players come from an earlier stage, so the program has warmed up by then.
            if (frames >= WarmUpFrames)
                longest = Math.Max(longest, work);
        }
        // Only the drawing thread may dispose of what it has created; any other thread would wait for ever.
        Offscreen.Run(_ =>
        {
            target.Dispose();
            return true;
        });
        yield return new("longest frame during the intro", longest, "ms", Most: 16);
    }
}
