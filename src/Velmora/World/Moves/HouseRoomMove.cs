using Velmora.House;

namespace Velmora.World.Moves;

/// <summary>
/// From one room of a house into the next: he walks on, and the camera glides after him. The door is a cell of both rooms.
/// </summary>
sealed class HouseRoomMove(LocationManager places, HouseRoomChanger door)
{
    readonly Player hero = GameManager.Instance.player;

    public IEnumerator<Wait> Run()
    {
        using var journey = new Journey();
        yield return Wait.Until(() => !hero.isMoving);

        var house = ((PlayerHouseRoom)door.Place).House;
        // His host stays in the first room, and rests as long as nobody is there.
        house.playerFriend?.StopRandomMove();
        var moved = house.SetCurrentRoom(door.targetRoomIndex);
        var room = places.Enter(house.CurrentRoom);
        var (cell, way) = (room.FindTargetHouseRoomChanger(door).currentPosIndex, door.direction);
        GameManager.Instance.MovePlayerTo(cell + way, way);
        hero.Object.LocalPosition = cell.Centre;
        CameraController.Instance.cameraTransform.LocalPosition += moved;
        places.ShowToCamera(room, glides: true);
        hero.MoveOneTileToDirection(way);
        yield return Wait.Seconds(hero.currentMoveTime);
        if (house.currentRoomIndex == 0)
            house.playerFriend?.BeginRandomMove();
    }
}
