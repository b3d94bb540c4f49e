using System.Numerics;
using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Presents;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures the garbage of the HUD while its timers run and the hero stands still. Timers need new text each second.
/// </summary>
sealed class Counters : IMeasurement
{
    const int WarmUpSeconds = 60;
    const int Seconds = 60;

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        yield return new("garbage with HUD and timers", Garbage(world: 0, () => { }), "bytes a frame", Most: 1);
        yield return new(
            "garbage in the town with all countdowns",
            Garbage(
                world: 1,
                () =>
                {
                    TimedChestManager.Instance.SetGetReward();
                    DailyRewardManager.Instance.Take(doubleReward: false);
                    for (var portion = 0; portion < 5; portion++)
                        HealthBoostManager.Instance.AddBoost();
                    while (ScreenManager.Instance.currentScreen != ScreenIngame.Instance)
                        ScreenManager.Instance.Hide();
                    ScreenIngame.Instance.Floating.Look();
                }
            ),
            "bytes a frame",
            Most: 2
        );
    }

    static double Garbage(int world, Action start)
    {
        var clock = new SetClock();
        var stored = new Preferences();
        foreach (var (key, value) in new[] { ("CurrentWorld", world), ("VisitedTown", world), ("AlreadyRateGame", 1) })
            stored.Set(key, value);
        using var game = GameScene.Create(new Outside { Clock = clock, Preferences = stored });
        SaveManager.Instance.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        LocationManager.Instance.LoadCurrentStage();
        ScreenIngame.Instance.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        EnergySystem.Instance.SpendEnergy();
        var frame = new Frame();
        Play(5);
        start();
        Practice.Repeat(() => Play(WarmUpSeconds));

        var time = EnergySystem.Instance.remainingSecondsToNextRefill;
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(Seconds);
        var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        if (time - EnergySystem.Instance.remainingSecondsToNextRefill is < Seconds - 1 or > Seconds + 1)
            throw new InvalidOperationException("The countdown doesn't run.");
        return (double)garbage / Seconds / 60;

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
