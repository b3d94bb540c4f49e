using Velmora.Online;

namespace Velmora.Data.Tests.Online;

public class NetworkQueriesTests
{
    /// <summary>A friends network may cut a long name in the middle of a character, which no text can hold.</summary>
    [Theory]
    [InlineData("""{ "name": "Ann" }""", "Ann")]
    [InlineData("""{ "name": "Ann\ud83d" }""", "")]
    [InlineData("""{ "name": 5 }""", "")]
    [InlineData("[]", "")]
    public void Whatever_a_network_answers_is_read(string answer, string name)
    {
        using var reply = NetworkQueries.Parse(answer)!;
        Assert.Equal(name, NetworkQueries.Text(reply.RootElement, "name"));
    }
}
