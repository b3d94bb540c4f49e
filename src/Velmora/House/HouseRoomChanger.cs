using Velmora.Props;

namespace Velmora.House;

/// <summary>A door between two rooms. It is a cell of both.</summary>
[OnGrid(TileCodes.HOUSE_ROOM_CHANGER, Layer.Floor)]
public sealed class HouseRoomChanger : GridThing
{
    public required HouseDoor Door { get; init; }

    internal override GridThing Host => this;

    /// <summary>The way out of its room.</summary>
    public Direction direction => Door.Side;

    public int targetRoomIndex => Door.Room;

    /// <summary>One room after the other.</summary>
    protected internal override bool Refuses(Direction towards, bool leaves) =>
        !leaves && ScreenHouse.Instance.testingHouse && ScreenHouse.Instance.Remind();

    protected internal override void Tread(Player hero) => LocationManager.Instance.ChangeHouseRoom(this);
}
