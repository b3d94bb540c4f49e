namespace Velmora.Data.Tests.Words;

public sealed class DecimalsTests
{
    [Theory]
    [InlineData("1.5", 1.5f)]
    [InlineData("-2", -2f)]
    [InlineData("1,5", null)]
    [InlineData("1,500", null)]
    [InlineData("NaN", null)]
    [InlineData("", null)]
    public void A_comma_is_never_taken_for_a_separator_of_thousands(string text, float? number) =>
        Assert.Equal(number, Velmora.Words.Decimals.Read<float>(text));
}
