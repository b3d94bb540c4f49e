using Velmora.Start;

namespace Velmora.Tests.Start;

public class RehearsalTests
{
    [Fact]
    public void It_gets_through_screens_and_doors_to_the_first_king() =>
        Assert.Equal("forest-17", new Rehearsal().Play());
}
