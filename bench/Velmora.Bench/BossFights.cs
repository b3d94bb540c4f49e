using System.Numerics;
using Velmora.Core;
using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Drawing;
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
        using var fight = Meet(arena);
        yield return new($"slowest frame of meeting {arena}", fight.SlowestFrame, "ms", Most: 8);

        fight.Boss.hp = 1;
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        fight.Play(WarmUpSeconds);
        fight.Garbage.Clear();
        fight.Play(Seconds);
        // The frame in which a new enemy appears costs a few hundred bytes. All other frames cost none.
        fight.Garbage.Sort();
        yield return new(
            $"garbage in {arena}",
            fight.Garbage[fight.Garbage.Count * 98 / 100],
            "bytes a frame",
            Most: 0
        );

        // The bare loop can't draw dusk, so both draw by day.
        CameraController.Instance._camera.Ambient = Color.White;
        foreach (var figure in new FrameCost(fight.Game).Measure(arena))
            yield return figure;
    }

    static Fight Meet(string arena)
    {
        var fight = new Fight(arena);
        fight.Play(MeetingSeconds);
        return fight;
    }

    sealed class Fight : IDisposable
    {
        readonly Frame frame = new();

        public Fight(string arena)
        {
            // The game's window loads the remaining pictures in the same way.
            Game.Pictures.LoadRest();
            var places = LocationManager.Instance;
            places.Run = new SingleStage(places.Campaign.FindStage(arena));
            places.LoadCurrentStage();
            Boss = places.currentStage!.GetBoss()!;
        }

        public Game Game { get; } = GameScene.Create(new Outside());
        public Enemy Boss { get; }
        public double SlowestFrame { get; private set; }

        /// <summary>Bytes that each frame has allocated.</summary>
        public List<long> Garbage { get; } = new(60 * WarmUpSeconds);

        public void Play(int seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                // Removes the called enemies, as if the hero had beaten them.
                if (i % (60 * GuestSeconds) == 0)
                    BeatGuests();
                var begin = WorkTime.Milliseconds;
                var before = GC.GetAllocatedBytesForCurrentThread();
                Game.Step();
                Game.Step();
                frame.Begin(new Vector2(720, 1280));
                Game.Draw(frame);
                Garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
                SlowestFrame = Math.Max(SlowestFrame, WorkTime.Milliseconds - begin);
            }
        }

        static void BeatGuests()
        {
            foreach (var enemy in LocationManager.Instance.currentStage!.enemies)
                if (!enemy.isBoss)
                {
                    enemy.dontDropCoins = true;
                    enemy.Die();
                }
        }

        public void Dispose() => Game.Dispose();
    }
}
