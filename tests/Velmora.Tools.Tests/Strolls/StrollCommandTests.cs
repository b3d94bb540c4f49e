using Velmora.Tools.Strolls;

namespace Velmora.Tools.Tests.Strolls;

public sealed class StrollCommandTests
{
    /// <summary>
    /// A fault ends the game, and the next one once began with "c", which was never played after "a".
    /// </summary>
    [Fact]
    public void After_a_fault_no_pair_is_left_out()
    {
        var left = new Queue<string>(["b", "c"]);
        Assert.Equal(["a", "b", "a"], StrollCommand.Order("a", left).Take(3));
        Assert.Equal(["a", "c", "a"], StrollCommand.Order("a", left));
    }
}
