using Velmora.Core;
using Velmora.World.Maps;

namespace Velmora.Data.Tests.World;

public sealed class AnyThreadTests
{
    /// <summary>
    /// What a server does all day, without a game: read and write maps and records, for many at once.
    /// </summary>
    [Fact]
    public void Maps_and_records_survive_a_round_trip_on_any_thread()
    {
        var maps = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "maps"));
        Assert.NotEmpty(maps);

        Parallel.ForEach(
            Enumerable.Repeat(maps, 8).SelectMany(all => all),
            path =>
            {
                var map = MapFile.Load(path);
                Assert.Equal(File.ReadAllText(path), map.ToString());
                var larger = map.Resize(map.Width + 2, map.Height + 1);
                Assert.Equal(larger.ToString(), MapFile.Parse(map.Name, larger.ToString()).ToString());
                Assert.Equal(File.ReadAllText(path), larger.Resize(map.Width, map.Height).ToString());

                var number = path.Length * 7919;
                Assert.Equal(number, Base36.Decode(Base36.EncodeForDisplay(number)));
                Assert.Equal(
                    [3, number],
                    Assert.Single(SavedList.Entries($"3,{number}/x,1", parts: 2, left => Assert.Contains("x,1", left)))
                );
                Assert.Equal(number, Assert.Single(UserInfo.ParseUsersInfo($"{number}$$$$A$0$0$$$1$$$1")).playerId);
            }
        );
    }
}
