using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Hero;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Walks on and on through the Forest: no door may make the picture stumble.</summary>
sealed class StageChanges : IMeasurement
{
    const int Changes = 100;
    const int FirstStage = 3;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = new Preferences();
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentStage", FirstStage);
        using var game = GameScene.Create(new Outside { Preferences = stored });
        game.Root.AddChild("Start").Add<LoadingManager>();
        var places = LocationManager.Instance;
        while (places.currentLocation is null || !InputManager.Instance.detectionEnabled)
            game.Step();
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();

        // The first change runs code that no change has run before.
        var (first, longest, memory) = (0.0, 0.0, 0L);
        for (var change = 0; change < Changes; change++)
        {
            // By then every place has been seen.
            if (change == Changes / 2)
                memory = GC.GetTotalMemory(forceFullCollection: true);
            var last = places.currentLocation;
            Leave(places);
            for (var step = 0; step < 3 * GameTime.StepsPerSecond || places.currentLocation == last; step++)
            {
                var begin = WorkTime.Milliseconds;
                game.Step();
                longest = Math.Max(longest, WorkTime.Milliseconds - begin);
            }
            if (change == 0)
                (first, longest) = (longest, 0);
        }
        yield return new("longest step in the first stage change since the start", first, "ms", Most: 8);
        yield return new($"longest step in {Changes - 1} more stage changes", longest, "ms", Most: 8);
        var grown = GC.GetTotalMemory(forceFullCollection: true) - memory;
        yield return new("memory grown by a stage change", grown / 1024.0 / (Changes / 2), "KB", Most: 0);
    }

    static void Leave(LocationManager places)
    {
        if (places.currentLocation is Checkpoint room)
        {
            // Before the boss's door he begins anew: behind it the way ends.
            if (places.PlayedStages[places.currentPlayingStageId].Map.IsArena)
                places.currentPlayingStageId = FirstStage;
            places.MoveToStage(room.WayOn, delay: 0);
        }
        else if (places.currentStage is { stageTransition: Stage.StageTransitionInfo.NextLocationIsCheckpoint } stage)
            places.MoveToCheckpoint(fromTown: false, stage.GetExitDoor());
        else
            places.MoveToStage(places.currentStage!.GetExitDoor()!, delay: 0);
    }
}
