using Velmora.Start;

namespace Velmora.Tests.Start;

public class RehearsalTests
{
    [Fact]
    public void It_gets_through_screens_and_doors_to_the_next_room() =>
        Assert.StartsWith("Room", new Rehearsal().Play());
}
