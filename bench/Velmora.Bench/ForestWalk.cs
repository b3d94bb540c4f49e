using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Runs the real game without a window, while the hero wanders through the first stage.</summary>
sealed class ForestWalk : IDisposable
{
    const int StepsAWay = GameTime.StepsPerSecond / 2;

    static readonly Key[] Ways = [Key.Right, Key.Up, Key.Left, Key.Down, Key.Right, Key.Down, Key.Left, Key.Up];

    int steps;

    public ForestWalk(int width = 720, int height = 1280, Web? web = null)
    {
        Game = GameScene.Create(web is null ? new Outside() : new Outside { Web = web });
        Game.Outside.Screen.Resize(width, height);
        LocationManager.Instance.LoadCurrentStage();
        Walk(seconds: 1);
    }

    public Game Game { get; }

    public void Walk(double seconds)
    {
        for (var end = steps + (int)(seconds * GameTime.StepsPerSecond); steps < end; steps++)
        {
            if (steps % StepsAWay == 0)
            {
                var way = steps / StepsAWay;
                Game.Input.PostKey(Ways[(way + Ways.Length - 1) % Ways.Length], isDown: false);
                Game.Input.PostKey(Ways[way % Ways.Length], isDown: true);
            }
            Game.Step();
        }
    }

    public void Dispose() => Game.Dispose();
}
