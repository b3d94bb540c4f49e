using Velmora.Engine.Sprites;

namespace Velmora.Tests.House;

public sealed class RoomComfortsTests
{
    /// <summary>Whatever the player chooses takes the place of what came with the room, and of nothing else.</summary>
    [Theory]
    [InlineData("0-0|1;1;&", "lamp rug window window")]
    [InlineData("0-0|2;1;&", "lamp window window")]
    [InlineData("0-0|1;10;&", "rug")]
    [InlineData("0-0|1;1;2,1,4,6,3/&", "lamp window window")]
    [InlineData("0-0|1;1;4,4,2,0,3/4,4,5,1,3/&", "rug window")]
    [InlineData("0-0|1;1;0,1,5,6,3/&", "lamp rug window window")]
    public void What_the_player_chooses_takes_the_place_of_what_came_with_the_room(string house, string seen)
    {
        using var home = new Household(house);
        Assert.Equal(seen, Seen(home));
    }

    [Fact]
    public void The_rug_comes_back_when_the_carpet_on_it_moves_away()
    {
        using var home = new Household("0-0|1;1;2,10,5,6,3/&");
        home.Click("Decorate");
        Assert.DoesNotContain("rug", Seen(home));
        home.Move(5, 6, 2, 3);
        Assert.Contains("rug", Seen(home));
    }

    static string Seen(Household home) =>
        string.Join(
            ' ',
            home.House.CurrentRoom.Object.FindAllBelow<Sprite>()
                .Where(sprite => sprite.Object.IsActive)
                .Select(sprite => sprite.Picture?.Name ?? "")
                .Where(name => name is "room_comforts/lamp" or "room_comforts/rug" or "room_comforts/window")
                .Select(name => name.Split('/')[1])
                .Order()
        );
}
