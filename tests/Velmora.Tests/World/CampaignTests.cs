using Velmora.Engine.Storage;
using Velmora.World;

namespace Velmora.Tests.World;

public sealed class CampaignTests
{
    readonly Preferences stored = new();

    [Fact]
    public void The_whole_Forest_can_be_walked_from_door_to_door()
    {
        using var game = new TestCampaign(stored);
        var way = "";
        for (var places = 0; places < 14; places++)
        {
            way += game.Places.currentLocation!.Object.Name + " ";
            if (game.Places.currentLocation is Checkpoint room)
            {
                game.WaitUntil(() => room.WayOn.open);
                game.WalkThrough(room.WayOn);
            }
            else
                game.Win();
        }
        Assert.Equal(
            "forest-00 forest-01 forest-02 Room 1 forest-03 forest-04 Room 4 forest-05 forest-06 Room 1 forest-07 "
                + "forest-08 Room 1 forest-07 ",
            way
        );
    }
}
