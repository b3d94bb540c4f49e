using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Hero;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Walks through the dungeon, run after run: no door may make the picture stumble.</summary>
sealed class DungeonRuns : IMeasurement
{
    const int Changes = 100;

    static DungeonManager Dungeon => DungeonManager.Instance;
    static LocationManager Places => LocationManager.Instance;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("VisitedTown", 1);
        stored.Set("CurrentWorld", 1);
        using var game = GameScene.Create(new Outside { Preferences = stored });
        // As the window does it.
        game.Pictures.LoadRest();
        game.Root.AddChild("Start").Add<LoadingManager>();
        while (Places.currentLocation is null || !InputManager.Instance.detectionEnabled)
            game.Step();
        // Whoever enters has seen the entrance.
        ScreenManager.Instance.Open<ScreenDungeon>();
        ScreenManager.Instance.Hide();
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();

        var longest = 0.0;
        for (var change = 0; change <= Changes; change++)
        {
            var last = Places.currentLocation;
            if (last is DungeonRoom room && !Dungeon.Descent.PlayingLastStage)
                Places.MoveToStage(room.GetExitDoor()!, delay: 0);
            else
                Dungeon.Begin();
            for (var step = 0; step < GameTime.StepsPerSecond || Places.IsOnTheWay; step++)
            {
                if (ScreenDungeonBoost.Instance is { IsShown: true } offer)
                    offer.ButtonSkipBoost();
                var begin = WorkTime.Milliseconds;
                game.Step();
                longest = Math.Max(longest, WorkTime.Milliseconds - begin);
            }
            // The first change runs code that no change has run before.
            if (change == 0)
                longest = 0;
        }
        yield return new($"longest step in {Changes} changes of the dungeon's rooms", longest, "ms", Most: 8);
    }
}
