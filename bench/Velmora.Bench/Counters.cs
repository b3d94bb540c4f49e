using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;
using Velmora.Progression;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>What the HUD leaves behind while energy comes back and he only stands there.</summary>
sealed class Counters : IMeasurement
{
    const int WarmUps = 3;
    const int WarmUpSeconds = 60;
    const int Seconds = 60;

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        var clock = new SetClock();
        using var game = GameScene.Create(new Outside { Clock = clock });
        LocationManager.Instance.LoadCurrentStage();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        ScreenIngame.Instance.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        EnergySystem.Instance.SpendEnergy();
        var frame = new Frame();
        // What runs once a second is compiled for good only after many calls, and in real time.
        for (var i = 0; i < WarmUps; i++)
        {
            Play(WarmUpSeconds);
            Thread.Sleep(300);
        }

        var time = EnergySystem.Instance.remainingSecondsToNextRefill;
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(Seconds);
        var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        if (time - EnergySystem.Instance.remainingSecondsToNextRefill is < Seconds - 1 or > Seconds + 1)
            throw new InvalidOperationException("The countdown doesn't run.");
        // A clock needs new words each second.
        yield return new("garbage with HUD and timers", (double)garbage / Seconds / 60, "bytes a frame", Most: 1);

        void Play(int seconds)
        {
            for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
            {
                clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
                game.Step();
                if (step % 2 == 0)
                    continue;
                frame.Begin(new Vector2(720, 1280));
                game.Draw(frame);
            }
        }
    }
}
