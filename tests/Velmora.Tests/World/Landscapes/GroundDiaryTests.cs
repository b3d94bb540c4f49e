using Velmora.Engine;
using Velmora.World.Landscapes;
using Velmora.World.Maps;

namespace Velmora.Tests.World.Landscapes;

/// <summary>
/// Lays out the landscape of each map. Each layer must show the same pictures at the same places as it is stored in the
/// folder Diaries.
/// </summary>
public sealed class GroundDiaryTests
{
    [Fact]
    public void Every_landscape_looks_as_ever()
    {
        var maps = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "maps"), "*-*.txt");
        var lines = new string[maps.Length];
        Array.Sort(maps, StringComparer.Ordinal);
        Parallel.For(0, maps.Length, i => lines[i] = Tell(MapFile.Load(maps[i])));
        StoredDiary.ShouldBe("landscapes", string.Concat(lines));
    }

    static string Tell(MapFile map)
    {
        using var game = new Game(new Outside { Seed = 1 });
        Landscape.Lay(game.Root, map);
        var looks = new Looks();
        looks.LookAtGround(game);
        return $"{map.Name}: {string.Join(", ", looks.Told)}\n";
    }
}
