using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Walks through the Forest, stage after stage, and measures the longest step: changing stages must not drop a frame.
/// </summary>
sealed class StageChanges : IMeasurement
{
    const int FirstStage = 3;

    /// <summary>
    /// Rounds before memory is measured. The first round only leads to the first stage; after the others, every pool
    /// and list has its final size.
    /// </summary>
    const int WarmUpRounds = 5;
    const int Rounds = 7;

    /// <summary>Seconds from the way out of one place until the next one has come to rest.</summary>
    const int ChangeSeconds = 3;

    /// <summary>Bytes that memory may grow per stage change: less than the smallest object.</summary>
    const int FewBytes = 20;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        var stored = SavedGame.With(("CurrentStage", FirstStage));
        using var game = Entry.ByLoading(new Outside { Preferences = stored });
        var places = LocationManager.Instance;
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();

        // The first change is reported on its own, because it runs code that hasn't run before.
        var first = 0.0;
        var longest = 0.0;
        var changes = 0;
        var memory = 0L;
        var changesBefore = 0;
        for (var round = 0; round < Rounds; round++)
        {
            // Each round ends where it has begun, so only forgotten objects can make a difference.
            if (round == WarmUpRounds)
            {
                memory = HeldMemory.Bytes;
                changesBefore = changes;
            }
            do
            {
                longest = Math.Max(longest, Change(game));
                if (changes++ == 0)
                {
                    first = longest;
                    longest = 0;
                }
            } while (places.currentStage is null || places.currentPlayingStageId != FirstStage);
        }
        // Memory is read before any figure is written, because writing needs memory, too.
        var grown = (double)(HeldMemory.Bytes - memory) / (changes - changesBefore);
        yield return new("longest step in the first stage change since the start", first, "ms", Most: 8);
        yield return new($"longest step in {changes - 1} more stage changes", longest, "ms", Most: 8);
        yield return new("memory grown by a stage change", grown, "bytes", Most: FewBytes);
    }

    /// <returns>Milliseconds of the longest step.</returns>
    static double Change(Game game)
    {
        var places = LocationManager.Instance;
        var last = places.currentLocation;
        var end = game.Time.Real.Now + ChangeSeconds;
        Leave(places);
        return game.LongestStepUntil(() => game.Time.Real.HasReached(end) && places.currentLocation != last);
    }

    static void Leave(LocationManager places)
    {
        if (places.currentLocation is Checkpoint room)
        {
            // Before the boss's door the walk starts again at the first stage, because the way ends behind that door.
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
