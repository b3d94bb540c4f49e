namespace Velmora.World;

/// <summary>Puts the hero where he arrives in a place: into a doorway, onto a portal, or on any cell.</summary>
public static class Arrivals
{
    /// <summary>The speed of a door that opens around a hero in the doorway: the player must see it fly open.</summary>
    const float HurriedDoor = 4;

    extension(GameManager manager)
    {
        /// <summary>Puts the hero into the doorway through which he enters the stage in this direction.</summary>
        /// <param name="isDusty">
        /// Whether the door flies open in a cloud of dust, as it does for a hero who comes from a stage of the
        /// campaign.
        /// </param>
        public void MovePlayerToStageDoor(Direction direction, bool isDusty = false)
        {
            var stage = LocationManager.Instance.currentStage!;
            if ((stage.GetDoorToSpawn(direction) ?? stage.GetEntranceDoor()) is not { } door)
                return;
            manager.Place(door.currentPosIndex);
            door.Open(HurriedDoor, playParticle: isDusty);
        }

        /// <summary>
        /// Puts the hero one step inside the stage's entrance. The very first stage has no entrance: there he stays
        /// where he began.
        /// </summary>
        public void MovePlayerToStageEntranceDoor()
        {
            if (LocationManager.Instance.currentStage!.GetEntranceDoor() is not { } door)
                return;
            manager.Place(door.currentPosIndex - door.direction);
            manager.player.FaceDirectionNow(door.direction.OpositeDirection());
        }

        public void MovePlayerToCheckpointDoor(Direction direction)
        {
            var room = (Checkpoint)LocationManager.Instance.currentLocation!;
            if (room.GetDoorToSpawn(direction) is not { } door)
                return;
            manager.Place(door.currentPosIndex);
            door.SetOpenInstant();
        }

        public void MovePlayerToTreasureRoomDoor()
        {
            var door = ((TreasureRoom)LocationManager.Instance.currentLocation!).door;
            manager.Place(door.currentPosIndex);
            door.SetOpenInstant();
        }

        /// <summary>Puts the hero on the portal to the town, which knows at once that he is there.</summary>
        public void MovePlayerToPortal()
        {
            if (LocationManager.Instance.currentLocation!.townPortal is not { } portal)
                return;
            manager.Place(portal.currentPosIndex);
            portal.playerIsNext = true;
        }

        /// <summary>Puts the hero, as good as new, before the exit and turns him towards it.</summary>
        public void MovePlayerToRespawnPoint()
        {
            var door = LocationManager.Instance.currentLocation!.lastDoor!;
            manager.player.Reset();
            manager.Place(door.currentPosIndex - door.direction);
            manager.player.FaceDirectionNow(door.direction);
        }

        /// <summary>Puts the hero where a scene wants him, or where he was before the scene.</summary>
        public void MovePlayerTo(Vector2Int cell, Direction facing)
        {
            manager.Place(cell);
            manager.player.FaceDirectionNow(facing);
        }

        void Place(Vector2Int cell)
        {
            var locations = LocationManager.Instance;
            locations.Grid.Forget(manager.player);
            manager.player.body.LocalScale = Vector2.One;
            manager.player.SetPosition(cell.Centre, cell);
            locations.Grid.PutObjectOnPosition(cell, TileCodes.PLAYER, manager.player.Object);
            manager.player.Steps.Settle();
        }
    }
}
