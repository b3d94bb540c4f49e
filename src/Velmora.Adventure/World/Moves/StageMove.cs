using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// The way through a door into the stage behind it. From stage to stage the picture glides along while time stands
/// still; out of a room the window closes around the hero.
/// </summary>
sealed class StageMove(Door door, StageTemplate next, float delay) : Way
{
    /// <summary>The hero is still seen in the old doorway for so long.</summary>
    const float DoorwaySeconds = 0.08f;

    /// <summary>Everything in the new stage has so long to find its place before the hero is put there.</summary>
    const float SettleSeconds = 0.1f;

    /// <summary>Time from the moment when the enemies appear until the hero steps out of the doorway.</summary>
    const float StepInSeconds = 0.2f;

    // The window closes around a hero who leaves a room, and opens around him in the stage behind it.
    const float CloseDelay = 0.25f;
    const float CloseSeconds = 0.5f;
    const float ClosedAfterSeconds = 1;
    const float OpenSeconds = 0.2f;

    readonly Direction way = door.direction;
    readonly CameraController camera = CameraController.Instance;

    bool ComesFromRoom => Left is Checkpoint;

    protected internal override IEnumerator<Wait> Go()
    {
        using var journey = new Journey();
        if (ComesFromRoom)
            yield return Wait.Until(LeaveRoom());
        yield return Wait.Seconds(DoorwaySeconds);
        // The hero's light goes with him only from room to room of the dungeon.
        Hero.pointLight.Object.IsActiveItself &= next.Map.IsDungeon;

        if (Places.Run == Places.Route)
            Places.currentPlayingStageId = next.id;
        camera.CameraBackgroundColor = Worlds.Of(next.Map).Background;
        if (delay > 0)
            yield return Wait.Seconds(delay);

        var stage = Places.Enter(next, ignoreStart: true);
        Places.directionFacingLastLoadedStage = way;
        Places.Music.Follow(Worlds.Of(stage.map));
        using (camera.FollowHolds.Take())
        {
            if (ComesFromRoom)
            {
                Places.stageIdAfterCheckpoint = Places.currentPlayingStageId;
                Left!.Object.IsActiveItself = false;
                stage.ShowLight();
            }
            else
                yield return Wait.Until(new StageSlide(door, Left!, stage).Run());
            Places.TellEntered();
            yield return Wait.Seconds(SettleSeconds);
        }

        if (ComesFromRoom)
            ScreenFade.Instance.FadeOutScreen(OpenSeconds);
        StepIn(stage);
        journey.Arrive();

        if (stage.bossStage)
            yield return Wait.Until(new BossEntrance(stage).Appear());
        else
        {
            stage.SpawnEnemies();
            yield return Wait.Seconds(StepInSeconds);
            Hero.TryMove(way);
            if (ComesFromRoom)
                Places.Music.BeginRun();
            Places.TellArrived();
        }
        stage.Begin();
    }

    /// <summary>Lets the hero walk out through the door while the window closes around him.</summary>
    IEnumerator<Wait> LeaveRoom()
    {
        Places.Game.Mixer.Stop("misc_torchCheckpoint_loop");
        ScreenFade.Instance.Close(CloseSeconds, CloseDelay);
        if (way == Direction.Up)
            Hero.AnimationMoveToDirection(way);
        yield return Wait.Seconds(ClosedAfterSeconds);
    }

    /// <summary>
    /// Puts the hero into the new stage's doorway. The old stage ends, and nothing of it is seen any more.
    /// </summary>
    void StepIn(Stage stage)
    {
        GameManager.Instance.MovePlayerToStageDoor(way, isDusty: Left is CampaignStage);
        Places.ShowToCamera(stage);
        (Left as Stage)?.Object.Destroy();
        foreach (var map in stage.Object.FindAllBelow<TileMap>())
            map.Border = null;
    }
}
