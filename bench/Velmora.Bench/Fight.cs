using System.Diagnostics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures a fight with 40 walking enemies, a falling tower, 12 firing turrets and 60 props around an invulnerable
/// hero.
/// </summary>
sealed class Fight : IMeasurement
{
    const int WarmUpSeconds = 60;
    const int Seconds = 60;
    const int LongSeconds = 600;

    const string Arena = """
        place  stage
        world  Forest

        [legend]
        b  E-BlueSlime path=R2
        r  E-RedSlime path=R2
        w  E-WigSlime path=R2
        s  E-SeedShooter face=Right
        l  E-SeedShooter face=Left delay=2
        ^  FT-FloorSpike
        >  T-TrapArrowShooter face=Left every=1
        o  E-SlimeTower

        [plan]
        ####################
        #b..r..T"RT"R..b..r#
        #s.................#
        #.................l#
        #b..r..T"RT"R..b..r#
        #s.................#
        #..b..r..b..r..b..r#
        #.................l#
        #r..b..T"RT"R..r..b#
        #s.................#
        #..w..r.o@..b..w...#
        #.................l#
        #b..r..T"RT"R..b..r#
        #s.................#
        #..b..r..b..r..b..r#
        #.................l#
        #r..b..T"RT"R..r..b#
        #s.................#
        #.................l#
        #b..r..T"RT"R..b..r#
        #s.................#
        #T"RT"RT"RT"RT"RT"R#
        #.................l#
        #T"RT"R*.*..^^^.!.>#
        ####################
        """;

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        var stage = new Stage();
        Entry.To(stage, Arena);
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        stage.SpawnEnemies();

        var viewer = new Viewer(game);
        viewer.Watch(WarmUpSeconds);
        yield return new("garbage in a fight", viewer.Garbage(Seconds), "bytes a frame", Most: 0);

        var watch = Stopwatch.StartNew();
        for (var step = 0; step < LongSeconds * GameTime.StepsPerSecond; step++)
            game.Step();
        yield return new("simulated fight", LongSeconds / watch.Elapsed.TotalSeconds, "seconds a second");

        foreach (var figure in new FrameCost(game).Measure("a fight"))
            yield return figure;
    }
}
