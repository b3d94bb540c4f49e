using Velmora.Props;

namespace Velmora.House;

/// <summary>A door between two rooms. Its cell belongs to both of them.</summary>
[OnGrid(TileCodes.HOUSE_ROOM_CHANGER, Layer.Floor)]
public sealed class HouseRoomChanger : GridThing
{
    public required HouseDoor Door { get; init; }

    internal override GridThing Host => this;

    /// <summary>The direction that leads out of the door's room.</summary>
    public Direction direction => Door.Side;

    public int targetRoomIndex => Door.Room;

    /// <summary>While the player tries out a room that isn't finished, he can't leave it.</summary>
    protected internal override bool Refuses(Direction towards, bool leaves)
    {
        if (leaves || !ScreenHouse.Instance.testingHouse)
            return false;
        ScreenHouse.Instance.Remind();
        return true;
    }

    protected internal override void Tread(Player hero) => LocationManager.Instance.ChangeHouseRoom(this);
}
