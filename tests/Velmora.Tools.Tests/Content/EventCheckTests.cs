/*
 * Each case hands EventCheck.Mistakes an event's name and the values sent with it, and expects its
 * complaints as one text, empty when events.txt agrees.
 */
using Velmora.Tools.Content;

namespace Velmora.Tools.Tests.Content;

public class EventCheckTests
{
    [Theory]
    [InlineData("share_content", "type", "")]
    [InlineData("game_over_dungeon_{depth}", "level_reached", "")]
    [InlineData("player_level", "", "")]
    [InlineData("share_contnet", "type", """events.txt has no "share_contnet". Did you mean "share_content"?""")]
    [InlineData("dungeon_boost", "type", """dungeon_boost lacks "location", which events.txt promises.""")]
    [InlineData("boost_gift", "size", """in events.txt nobody hears of boost_gift's "size".""")]
    public void An_event_is_told_as_it_was_announced(string name, string values, string mistake)
    {
        // Dropping empty entries turns "" into no values at all; a plain split would give one
        // value without a name.
        var told = values.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(mistake, string.Join('\n', EventCheck.Mistakes(name, told)));
    }
}
