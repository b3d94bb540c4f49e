namespace Velmora.Hero;

/// <summary>
/// What doors do to a step. Doors to and from rooms lead on as soon as he steps into them, doors between stages when he
/// walks on through them.
/// </summary>
sealed class Doorways(Player hero)
{
    static LocationManager Places => LocationManager.Instance;

    static Door? At(Vector2Int cell) =>
        Places.GetFloorId(cell) == LocationManager.DOOR ? Places.GetFloorTransform(cell)?.Get<Door>() : null;

    /// <returns>Whether he can go on: there is no door, or it stands open.</returns>
    public bool Enter(Vector2Int cell, Action bump)
    {
        if (At(cell) is not { } door)
            return true;
        if (hero.isMoving && !hero.directionChanged)
            return false;
        if (!door.open)
        {
            bump();
            return false;
        }

        if (Places.currentLocation is Checkpoint)
            Places.MoveToStage(door, 0);
        else if (door.stageOrder == Door.StageOrder.Next)
            switch (Places.currentStage?.stageTransition)
            {
                case Stage.StageTransitionInfo.NextLocationIsCheckpoint:
                    Game.Current.Mixer.Stop("misc_door_checkpoint_entrance_particle_loop");
                    Places.MoveToCheckpoint(fromTown: false, door);
                    break;
                case Stage.StageTransitionInfo.NextLocationIsTreasureRoom:
                    Game.Current.Mixer.Stop("misc_door_checkpoint_entrance_particle_loop");
                    Places.MoveToTreasureRoom();
                    break;
            }
        return true;
    }

    /// <summary>He stands in a doorway and steps out of it, to either side.</summary>
    public void Leave(Direction towards)
    {
        if (At(hero.currentPosIndex) is not { } door)
            return;
        hero.playNextMoveSound = true;
        if (towards == door.direction.OpositeDirection())
            ShutBehindHim(door);
        else if (towards == door.direction && Places.currentStage is { } stage)
            Leave(stage, door);
    }

    static void ShutBehindHim(Door door)
    {
        if (
            Places.isOnCheckpoint
                ? door.stageOrder == Door.StageOrder.Previous
                : Places.currentStage is { completed: false }
        )
            door.Close();
    }

    void Leave(Stage stage, Door door)
    {
        switch (door.stageOrder, stage.stageTransition)
        {
            case (Door.StageOrder.Previous, Stage.StageTransitionInfo.PreviousLocationIsCheckpoint):
                Places.MoveToCheckpoint(fromTown: false, door);
                break;
            case (Door.StageOrder.Next, Stage.StageTransitionInfo.NextLocationIsTown):
                Places.MoveToTown(toPortal: false, arriveOnEntrance: true, delayFade: 0.25f, dontFadeIn: false);
                break;
            default:
                if (stage.qtyPuzzleFloors > 0 && stage.qtyPuzzleFloorsEnabled == stage.qtyPuzzleFloors)
                    stage.completed = true;
                hero.playNextMoveSound = false;
                Places.MoveToStage(door, 0);
                break;
        }
    }
}
