using Velmora.Core;

namespace Velmora.Data.Tests.Core;

public sealed class ReadOnceTests
{
    [Fact]
    public void Files_are_read_once_and_every_game_hears_of_their_mistakes()
    {
        var (reads, heard) = (0, new List<string>());
        var files = new ReadOnce<string, int>(
            (folder, tell) =>
            {
                tell($"{folder} lacks a comma.");
                return ++reads;
            }
        );
        Assert.Equal((1, 1), (files.Get("maps", heard.Add), files.Get("maps", heard.Add)));
        Assert.Equal(["maps lacks a comma.", "maps lacks a comma."], heard);
    }
}
