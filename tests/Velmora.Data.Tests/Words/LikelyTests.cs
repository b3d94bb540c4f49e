namespace Velmora.Data.Tests.Words;

public sealed class LikelyTests
{
    [Theory]
    [InlineData("Elft", "Left")]
    [InlineData("edti", "Edit")]
    [InlineData("LEFT", "Left")]
    [InlineData("Portal", null)]
    public void The_name_that_somebody_meant_is_found_whatever_its_capitals(string written, string? meant) =>
        Assert.Equal(
            meant is null ? "" : $" Did you mean \"{meant}\"?",
            Velmora.Words.Likely.Name(written, ["Edit", "Left"])
        );
}
