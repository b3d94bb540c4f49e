namespace Velmora.Tests.World;

public sealed class DoorTests
{
    [Fact]
    public void A_door_is_heard_once_however_often_it_is_told_to_open()
    {
        using var game = new TestCampaign();
        var door = game.Stage.GetExitDoor()!;
        foreach (var opens in (bool[])[false, true, true, false, false])
            if (opens)
                door.Open(speed: 4, playParticle: true);
            else
                door.Close();

        Assert.Equal(["misc_door_forest_open", "misc_door_forest_close"], game.Sounds);
    }

    [Fact]
    public void A_rooms_way_on_shines_while_it_is_open()
    {
        using var game = new TestCampaign();
        game.GoOnTo("Room 1");
        var door = game.Room!.WayOn;
        Assert.False(door.light.Object.IsActive);
        game.WaitUntil(() => door.open);
        game.Wait(0.7);
        Assert.Equal(door.originalLightRange, door.light.Range, 0.01f);

        door.Close();
        game.Wait(0.4);
        Assert.Equal(0, door.light.Range, 0.01f);
    }
}
