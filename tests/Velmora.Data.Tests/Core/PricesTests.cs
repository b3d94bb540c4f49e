using Velmora.Core;

namespace Velmora.Data.Tests.Core;

public sealed class PricesTests
{
    [Fact]
    public void Each_revival_in_a_row_is_dearer_until_the_dearest() =>
        Assert.Equal(
            [3, 15, 40, 80, 160, 160, 160],
            Enumerable.Range(0, 7).Select(Prices.reviveWithDiamondDefault.After)
        );
}
