using System.Diagnostics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.UI;

namespace Velmora.Bench;

/// <summary>
/// Opens every screen that there is: it is built, arranged and written in the frame in which the player asks for it.
/// </summary>
sealed class Screens : IMeasurement
{
    const int StepsAFrame = 2;
    const int FramesToOpen = 30;

    public IEnumerable<Figure> Measure()
    {
        var (_, first) = Slowest();
        var (name, later) = Slowest();
        yield return new("slowest frame while a screen opens for the first time since the start", first, "ms");
        yield return new($"slowest frame while a screen opens ({name})", later, "ms", Most: 16);
    }

    static (string Name, double Milliseconds) Slowest()
    {
        using var game = GameScene.Create(new Outside());
        var frame = new Frame();
        DrawFrame(game, frame);
        return typeof(ScreenBaseModel)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ScreenBaseModel)) && !type.IsAbstract)
            .Select(type => (type.Name, Open(game, frame, type)))
            .MaxBy(opened => opened.Item2);
    }

    static double Open(Game game, Frame frame, Type type)
    {
        var slowest = TimeSpan.Zero;
        for (var i = 0; i < FramesToOpen; i++)
        {
            var watch = Stopwatch.StartNew();
            if (i == 0)
                ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(type));
            DrawFrame(game, frame);
            slowest = watch.Elapsed > slowest ? watch.Elapsed : slowest;
        }
        ScreenManager.Instance.Hide();
        return slowest.TotalMilliseconds;
    }

    static void DrawFrame(Game game, Frame frame)
    {
        for (var i = 0; i < StepsAFrame; i++)
            game.Step();
        frame.Begin(new(720, 1280));
        game.Draw(frame);
    }
}
