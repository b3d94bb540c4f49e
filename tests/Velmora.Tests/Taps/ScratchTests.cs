using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Tests.World;
using Velmora.World.Landscapes;
namespace Velmora.Tests.Taps;
public sealed class ScratchTests : Velmora.Tests.TownLife.InTown
{
    static void Trace(TestGame game, double seconds, string name)
    {
        var line = "";
        for (var steps = 0; steps < seconds * 120; steps++)
        {
            game.Step();
            if (steps % 12 == 0) line += $" {game.Hero.currentPosIndex.x},{game.Hero.currentPosIndex.y}{(game.Hero.isMoving ? "m" : "")}{(InputManager.Instance.detectionEnabled ? "" : "!")}{game.Hero.HP}";
        }
        Console.WriteLine($"{name}:{line}");
    }
    [Fact]
    public void Niche()
    {
            using var game = new TestGame("[legend]\n>  T-TrapArrowShooter face=Right every=2.5\ns  E-BlueSlime\n[plan]\n##################\n#s#.####.####.##@#\n#>...............#\n##################");
            game.Wake();
            for (var taps = 0; taps < 5; taps++)
            {
                game.Tap(new(3, 1));
                Trace(game, 3, $"tap {taps}");
            }
    }
    [Fact]
    public void Stop()
    {
            using var game = new TestGame("[legend]\nT  B-StrawTarget\na  FT-FloorSpike\nb  FT-FloorSpike delay=0.3\n[plan]\n####\n#TT#\n#..#\n#aa#\n#bb#\n#@.#\n####");
            game.Stage.WakeEnemies();
            game.Wait(1 + 3.0);
            game.Point(new(1, 2), TouchPhase.Began);
            Trace(game, 1.3, "held");
            game.Point(new(1, 2), TouchPhase.Ended);
            Trace(game, 4, "after");
    }
}
