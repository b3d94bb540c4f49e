using Velmora.World.Moves;

namespace Velmora.House;

/// <summary>
/// Leads the hero from one room of a house into the next: he walks on, and the camera glides after him. The door's cell
/// belongs to both rooms.
/// </summary>
sealed class HouseRoomMove(HouseRoomChanger door) : Way
{
    protected internal override IEnumerator<Wait> Go()
    {
        using var journey = new Journey();
        yield return Wait.Until(static () => !Hero.isMoving);

        var house = ((PlayerHouseRoom)door.Place).House;
        // The host stays in the first room, and stands still while nobody is there.
        house.playerFriend?.StopRandomMove();
        var moved = house.SetCurrentRoom(door.targetRoomIndex);
        var room = Places.Enter(house.CurrentRoom);
        var cell = room.FindTargetHouseRoomChanger(door).currentPosIndex;
        var way = door.direction;
        GameManager.Instance.MovePlayerTo(cell + way, way);
        Hero.Object.LocalPosition = cell.Centre;
        CameraController.Instance.cameraTransform.LocalPosition += moved;
        Places.ShowToCamera(room, glides: true);
        Hero.MoveOneTileToDirection(way);
        yield return Wait.Seconds(Hero.currentMoveTime);
        if (house.currentRoomIndex == 0)
            house.playerFriend?.BeginRandomMove();
    }
}
