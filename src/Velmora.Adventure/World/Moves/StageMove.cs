using Velmora.UI;

namespace Velmora.World.Moves;

/// <summary>
/// The way through a door into the stage behind it. From stage to stage the picture glides along while time stands
/// still; out of a room the window closes around the hero.
/// </summary>
sealed class StageMove(Door door, StageTemplate next, float delay) : Way
{
    readonly Direction way = door.direction;
    readonly CameraController camera = CameraController.Instance;

    bool ComesFromRoom => Left is Checkpoint;

    protected internal override IEnumerator<Wait> Go()
    {
        using var journey = new Journey();
        if (ComesFromRoom)
            yield return Wait.Until(LeaveRoom());
        yield return Wait.Seconds(0.08f);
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
            yield return Wait.Seconds(0.1f);
        }

        if (ComesFromRoom)
            ScreenFade.Instance.FadeOutScreen(0.2f);
        StepIn(stage);
        journey.Arrive();

        if (stage.bossStage)
            yield return Wait.Until(new BossEntrance(stage).Appear());
        else
        {
            stage.SpawnEnemies();
            yield return Wait.Seconds(0.2f);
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
        ScreenFade.Instance.Close(0.5f, 0.25f);
        if (way == Direction.Up)
            Hero.AnimationMoveToDirection(way);
        yield return Wait.Seconds(1);
    }

    /// <summary>Puts the hero into the new stage's doorway. The old stage ends, and nothing of it is seen any more.</summary>
    void StepIn(Stage stage)
    {
        GameManager.Instance.MovePlayerToStageDoor(way, isDusty: !ComesFromRoom);
        Places.ShowToCamera(stage);
        (Left as Stage)?.Object.Destroy();
        foreach (var map in stage.Object.FindAllBelow<TileMap>())
            map.Border = null;
    }
}
