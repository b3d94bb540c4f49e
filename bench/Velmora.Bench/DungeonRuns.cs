using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Walks through the dungeon, run after run, and measures the longest step: changing rooms must not drop a frame.
/// </summary>
sealed class DungeonRuns : IMeasurement
{
    const int Changes = 100;

    static DungeonManager Dungeon => DungeonManager.Instance;
    static LocationManager Places => LocationManager.Instance;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = SavedGame.With(("VisitedTown", 1), ("CurrentWorld", 1));
        using var game = Entry.ByLoading(new Outside { Preferences = stored });
        // A player has always seen the entrance screen before entering.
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
                longest = Math.Max(longest, WorkTime.Of(game.Step));
            }
            // The first change runs code that hasn't run before, so it doesn't count.
            if (change == 0)
                longest = 0;
        }
        yield return new($"longest step in {Changes} changes of the dungeon's rooms", longest, "ms", Most: 8);
    }
}
