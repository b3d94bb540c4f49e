using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Hero;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures the mine in a wide window, by cart and on the fastest mount: no frame may be slow at high speed.
/// </summary>
sealed class FastRides : IMeasurement
{
    const int WarmUpSeconds = 40;
    const int Frames = 20 * Viewer.FramesPerSecond;
    const int Dragonfly = 20;

    public bool IsQuick => true;

    static Player Hero => GameManager.Instance.player;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize(1920, 1080);
        Entry.ToStage("forest-12");
        var viewer = new Viewer(game);

        foreach (var figure in Measure(viewer, "a cart ride", () => Hero.isInsideMinecart, Board))
            yield return figure;

        game.Input.PostKey(Key.Up, isDown: false);
        viewer.Watch(8);
        Hero.EnterMount(PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Mount, Dragonfly)!);
        GameManager.Instance.MovePlayerTo(new(8, 7), Direction.Right);
        var keys = new WalkingKeys(game, duration: 24, Key.Right, Key.Up, Key.Left, Key.Down);
        foreach (var figure in Measure(viewer, "a mounted run", () => Hero.mountEnabled, keys.Press))
            yield return figure;

        // Presses up again and again: the cart stands above the hero at both ends of its rails, and takes him back.
        void Board(int frame) => game.Input.PostKey(Key.Up, isDown: frame % 30 != 0);
    }

    /// <param name="counts">Whether the hero rides at this moment. Other frames aren't measured.</param>
    static IEnumerable<Figure> Measure(Viewer viewer, string what, Func<bool> counts, Action<int> steer)
    {
        viewer.Watch(WarmUpSeconds, steer);
        var longest = 0.0;
        var garbage = 0L;
        var frames = 0;
        for (var frame = 0; frame < Frames; frame++)
        {
            steer(frame);
            var begin = WorkTime.Milliseconds;
            var before = GC.GetAllocatedBytesForCurrentThread();
            var wasCounted = counts();
            viewer.Show();
            if (!wasCounted || !counts())
                continue;
            longest = Math.Max(longest, WorkTime.Milliseconds - begin);
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            frames++;
        }
        if (frames < Frames / 2)
            throw new InvalidOperationException($"Most of the time nobody sees {what}.");
        yield return new($"longest frame of {what}", longest, "ms", Most: 8);
        yield return new($"garbage of {what}", (double)garbage / frames, "bytes a frame", Most: 0);
    }
}
