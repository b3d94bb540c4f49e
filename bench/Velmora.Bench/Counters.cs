using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine;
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
        var stored = SavedGame.With(("CurrentWorld", world), ("VisitedTown", world), ("AlreadyRateGame", 1));
        using var game = GameScene.Create(new Outside { Clock = clock, Preferences = stored });
        SaveManager.Instance.LoadGame();
        ScreenManager.Instance.Show(ScreenIngame.Instance);
        LocationManager.Instance.LoadCurrentStage();
        ScreenIngame.Instance.SetTopBar(ScreenIngame.TopBarTypes.Complete);
        EnergySystem.Instance.SpendEnergy();
        var viewer = new Viewer(game);
        Action<int> goOn = _ => clock.Now += TimeSpan.FromSeconds(1.0 / Viewer.FramesPerSecond);
        viewer.Watch(5, goOn);
        start();
        Practice.Repeat(() => viewer.Watch(WarmUpSeconds, goOn));

        var time = EnergySystem.Instance.remainingSecondsToNextRefill;
        var garbage = viewer.Garbage(Seconds, goOn);
        if (time - EnergySystem.Instance.remainingSecondsToNextRefill is < Seconds - 1 or > Seconds + 1)
            throw new InvalidOperationException("The countdown doesn't run.");
        return garbage;
    }
}
