namespace Velmora.Hero;

/// <summary>
/// What doors do to a step. Doors to and from rooms lead on as soon as he steps into them, doors between stages when he
/// walks on through them.
/// </summary>
sealed class Doorways(Player hero)
{
    static LocationManager Places => LocationManager.Instance;

    static Door? At(Vector2Int cell) =>
        Places.Grid.GetFloorId(cell) == TileCodes.DOOR ? Places.Grid.GetFloorTransform(cell)?.Get<Door>() : null;

    public bool IsShut(Vector2Int cell) => At(cell) is { open: false };

    /// <summary>A new level is being celebrated: nobody leaves the place meanwhile.</summary>
    public bool MustWait(Vector2Int cell) =>
        (At(cell) ?? At(hero.currentPosIndex)) is not null
        && LevelingSystem.Instance is { levelingUp: true } or { IsCounting: true };

    /// <summary>Out of a room leads only who has energy left.</summary>
    public bool AsksForEnergy(Vector2Int cell) =>
        Places.currentLocation is Checkpoint && SaveManager.Instance.Energy < 1 && At(cell) is not null;

    /// <summary>He goes from his cell to the next; either may be a doorway.</summary>
    public void Pass(Vector2Int target, Direction towards)
    {
        if (At(target) is { } ahead)
            Enter(ahead);
        if (At(hero.currentPosIndex) is { } door)
            Leave(door, towards);
    }

    static void Enter(Door door)
    {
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
    }

    void Leave(Door door, Direction towards)
    {
        hero.playNextMoveSound = true;
        if (towards == door.direction.OpositeDirection())
            ShutBehindHim(door);
        else if (towards == door.direction && Places.currentStage is { } stage)
            Leave(stage, door);
    }

    static void ShutBehindHim(Door door)
    {
        if (Places.currentLocation is Stage stage ? !stage.completed : door.stageOrder == Door.StageOrder.Previous)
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
