using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Runs the real game without a window, while the hero wanders through the first stage.</summary>
sealed class ForestWalk : IDisposable
{
    const int StepsAKey = GameTime.StepsPerSecond / 2;

    readonly WalkingKeys keys;
    int steps;

    public ForestWalk(int width = 720, int height = 1280, Web? web = null)
    {
        Game = GameScene.Create(web is null ? new Outside() : new Outside { Web = web });
        Game.Outside.Screen.Resize(width, height);
        LocationManager.Instance.LoadCurrentStage();
        keys = new(Game, StepsAKey, Key.Right, Key.Up, Key.Left, Key.Down, Key.Right, Key.Down, Key.Left, Key.Up);
        Walk(seconds: 1);
    }

    public Game Game { get; }

    public void Walk(int seconds)
    {
        for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
            Step();
    }

    public void Step()
    {
        keys.Press(steps++);
        Game.Step();
    }

    /// <summary>Presses the keys of the next frame, which a <see cref="Viewer"/> then shows.</summary>
    public void Steer(int frame)
    {
        keys.Press(steps);
        steps += Viewer.StepsAFrame;
    }

    /// <summary>
    /// Walks at the pace of real play, so that whatever runs beside the game gets its time, and measures the slowest
    /// step.
    /// </summary>
    /// <param name="first">What happens in the first step.</param>
    /// <returns>Milliseconds.</returns>
    public double SlowestStep(int seconds, Action? first = null)
    {
        var slowest = 0.0;
        for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
        {
            var begin = WorkTime.Milliseconds;
            if (step == 0)
                first?.Invoke();
            Step();
            slowest = Math.Max(slowest, WorkTime.Milliseconds - begin);
            Thread.Sleep(TimeSpan.FromSeconds(GameTime.StepSeconds));
        }
        return slowest;
    }

    public void Dispose() => Game.Dispose();
}
