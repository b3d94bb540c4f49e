using System.Numerics;
using Velmora.Characters;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;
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
    const int Seconds = 20;
    const int Dragonfly = 20;

    static readonly Vector2 window = new(1920, 1080);
    static readonly Key[] ways = [Key.Right, Key.Up, Key.Left, Key.Down];

    readonly Frame picture = new();

    public bool IsQuick => true;

    static Player Hero => GameManager.Instance.player;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        game.Outside.Screen.Resize((int)window.X, (int)window.Y);
        var places = LocationManager.Instance;
        places.Run = new SingleStage(places.Campaign.FindStage("forest-12"));
        places.LoadCurrentStage();

        foreach (var figure in Measure(game, "a cart ride", () => Hero.isInsideMinecart, frame => Board(game, frame)))
            yield return figure;

        game.Input.PostKey(Key.Up, isDown: false);
        Run(game, 8, _ => { });
        Hero.EnterMount(PlayerEquipmentManager.Instance.GetEquipmentById(PlayerEquipment.Category.Mount, Dragonfly)!);
        GameManager.Instance.MovePlayerTo(new(8, 7), Extensions.Direction.Right);
        foreach (var figure in Measure(game, "a mounted run", () => Hero.mountEnabled, frame => Turn(game, frame)))
            yield return figure;
    }

    IEnumerable<Figure> Measure(Game game, string what, Func<bool> counts, Action<int> steer)
    {
        Run(game, WarmUpSeconds, steer);
        var longest = 0.0;
        var garbage = 0L;
        var frames = 0;
        for (var frame = 0; frame < Seconds * 60; frame++)
        {
            steer(frame);
            var begin = WorkTime.Milliseconds;
            var before = GC.GetAllocatedBytesForCurrentThread();
            var wasCounted = counts();
            Show(game);
            if (!wasCounted || !counts())
                continue;
            longest = Math.Max(longest, WorkTime.Milliseconds - begin);
            garbage += GC.GetAllocatedBytesForCurrentThread() - before;
            frames++;
        }
        if (frames < Seconds * 60 / 2)
            throw new InvalidOperationException($"Most of the time nobody sees {what}.");
        yield return new($"longest frame of {what}", longest, "ms", Most: 8);
        yield return new($"garbage of {what}", (double)garbage / frames, "bytes a frame", Most: 0);
    }

    void Run(Game game, int seconds, Action<int> steer)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            steer(frame);
            Show(game);
        }
    }

    void Show(Game game)
    {
        for (var step = 0; step < GameTime.StepsPerSecond / 60; step++)
            game.Step();
        picture.Begin(window);
        game.Draw(picture);
    }

    /// <summary>
    /// Presses up again and again: the cart stands above the hero at both ends of its rails, and takes him back.
    /// </summary>
    static void Board(Game game, int frame) => game.Input.PostKey(Key.Up, isDown: frame % 30 != 0);

    static void Turn(Game game, int frame)
    {
        if (frame % 24 != 0)
            return;
        var way = frame / 24;
        game.Input.PostKey(ways[(way + ways.Length - 1) % ways.Length], isDown: false);
        game.Input.PostKey(ways[way % ways.Length], isDown: true);
    }
}
