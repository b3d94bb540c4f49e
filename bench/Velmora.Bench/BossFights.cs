using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures each boss fight: how smoothly the first meeting runs, and what a frame costs on the boss's last health.
/// </summary>
sealed class BossFights : IMeasurement
{
    static readonly string[] arenas =
    [
        "forest-17",
        "toy-13",
        "music-13",
        "forest-hard-07",
        "toy-hard-07",
        "music-hard-07",
    ];

    const int WarmUpSeconds = 120;
    const int Seconds = 60;

    /// <summary>Seconds that the enemies called by a boss live before the measurement removes them.</summary>
    const int GuestSeconds = 12;

    /// <summary>Seconds from the doorway to the boss's first attack.</summary>
    const int MeetingSeconds = 9;

    public IEnumerable<Figure> Measure()
    {
        Rehearsal.Begin().Join();
        return arenas.SelectMany(Measure);
    }

    static IEnumerable<Figure> Measure(string arena)
    {
        using var game = GameScene.Create(new Outside());
        var viewer = new Viewer(game);
        Entry.ToStage(arena);
        var meeting = viewer.Slowest(MeetingSeconds * Viewer.FramesPerSecond);
        yield return new($"slowest frame of meeting {arena}", meeting, "ms", Most: 8);

        LocationManager.Instance.currentStage!.GetBoss()!.hp = 1;
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        viewer.Watch(WarmUpSeconds, BeatGuests);
        var garbage = viewer.TypicalGarbage(Seconds, BeatGuests);
        yield return new($"garbage in {arena}", garbage, "bytes a frame", Most: 0);

        foreach (var figure in new FrameCost(game).Measure(arena))
            yield return figure;
    }

    /// <summary>Removes the enemies that the boss has called now and then, as if the hero had beaten them.</summary>
    static void BeatGuests(int frame)
    {
        if (frame % (GuestSeconds * Viewer.FramesPerSecond) != 0)
            return;
        foreach (var enemy in LocationManager.Instance.currentStage!.enemies)
            if (!enemy.isBoss)
            {
                enemy.dontDropCoins = true;
                enemy.Die();
            }
    }
}
