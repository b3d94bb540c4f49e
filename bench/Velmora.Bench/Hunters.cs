using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Bench;

/// <summary>Measures all five enemies of the dungeon while they hunt an invulnerable hero.</summary>
sealed class Hunters : IMeasurement
{
    const int WarmUpSeconds = 60;
    const int Seconds = 60;

    const string Room = """
        place  dungeon

        [legend]
        s  E-SkeletonHead path=R2
        b  E-Bat path=R2
        h  E-Ghost path=R2
        a  E-SkeletonShooter path=R2
        m  E-Moth path=R2

        [plan]
        #########
        #L.....L#
        #..s....#
        #..b....#
        #.......#
        #a..@h..#
        #.......#
        #...m...#
        #L.....L#
        #########
        """;

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        using var game = GameScene.Create(new Outside());
        var room = new DungeonRoom(depth: 3);
        Entry.To(room, Room);
        using var safe = GameManager.Instance.player.InvulnerableHolds.Take();
        room.SpawnEnemies();

        var viewer = new Viewer(game);
        viewer.Watch(WarmUpSeconds);
        yield return new("garbage while five hunt", viewer.Garbage(Seconds), "bytes a frame", Most: 0);
    }
}
