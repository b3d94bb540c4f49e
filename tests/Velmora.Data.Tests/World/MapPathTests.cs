using Velmora.World.Maps;

namespace Velmora.Data.Tests.World;

public sealed class MapPathTests
{
    /// <summary>A direction in a path has a count of at most two digits, so longer ways repeat the direction.</summary>
    [Theory]
    [InlineData(1, "R")]
    [InlineData(99, "R99")]
    [InlineData(100, "R99R")]
    [InlineData(250, "R99R99R52")]
    public void Long_ways_are_written_so_that_they_can_be_read_again(int steps, string written)
    {
        var path = Enumerable.Repeat(Direction.Right, steps).ToArray();
        Assert.Equal(written, MapPath.Write(path));
        Assert.Equal(path, MapPath.Read(written));
        Assert.Equal(steps, MapPath.Length(written));
    }
}
