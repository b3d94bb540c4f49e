using Velmora.Engine.Sprites;

namespace Velmora.Tests.World.Landscapes;

public class DepthTests
{
    /// <summary>The same room is built at each depth.</summary>
    [Theory]
    [InlineData("Dungeon", "")]
    [InlineData("Dungeon-1", "_1")]
    [InlineData("Dungeon-3", "_3")]
    public void A_dungeon_room_looks_like_its_depth(string world, string ending)
    {
        using var game = new TestGame(
            $"""
            place dungeon
            world {world}
            in    Left
            out   Up

            [plan]
            #####:##
            #####O##
            ##L...U#
            :I..^..#
            ########
            """
        );
        var shown = game
            .Stage.Object.FindAllBelow<Sprite>()
            .Where(sprite => sprite.Picture is not null)
            .Select(sprite => sprite.Picture!.Name.Split('/')[0])
            .ToHashSet();

        Assert.Superset(
            new HashSet<string>
            {
                $"dungeon_barrel{ending}",
                $"light_pole{ending}",
                $"dungeon_spike{ending}",
                $"cave_gate{ending}_up",
                $"cave_gate{ending}_side",
            },
            shown
        );
    }
}
