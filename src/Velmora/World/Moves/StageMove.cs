namespace Velmora.World.Moves;

/// <summary>
/// Through a door into the stage behind it. From stage to stage the picture glides along while time stands still; out of
/// a room the screen turns white.
/// </summary>
sealed class StageMove(LocationManager places, Door door, StageTemplate next, float delay)
{
    const float SlideSeconds = 1;

    /// <summary>A hero between two places is drawn above both.</summary>
    const int AboveEverything = 3002;

    readonly Direction way = door.direction;
    readonly Location left = places.currentLocation!;
    readonly Stage? leftStage = places.currentStage;
    readonly Player hero = GameManager.Instance.player;
    readonly CameraController camera = CameraController.Instance;

    bool ComesFromRoom => left is Checkpoint;

    public IEnumerator<Wait> Run()
    {
        using var journey = new Journey();
        places.lastLocationType = left.type;
        if (ComesFromRoom)
            yield return Wait.Until(LeaveRoom());
        yield return Wait.Seconds(0.08f);
        hero.pointLight.Object.IsActiveItself = false;

        places.currentPlayingStageId = next.id;
        camera.CameraBackgroundColor = places.PlayedWorld.Background;
        if (delay > 0)
            yield return Wait.Seconds(delay);

        leftStage?.Rest();
        var stage = places.Enter(next, ignoreStart: true);
        places.directionFacingLastLoadedStage = way;
        places.Music.Follow(Worlds.Of(stage.map));
        using (camera.FollowHolds.Take())
        {
            if (ComesFromRoom)
            {
                places.stageIdAfterCheckpoint = places.currentPlayingStageId;
                left.Object.IsActiveItself = false;
                camera._camera.Ambient = Color.White;
            }
            else
                yield return Wait.Until(Slide(stage));
            places.TellEntered();
            yield return Wait.Seconds(0.1f);
        }

        if (ComesFromRoom)
            ScreenFade.Instance.FadeOutScreen(0.2f);
        GameManager.Instance.MovePlayerToStageDoor(way);
        places.ShowToCamera(stage);
        leftStage?.Object.Destroy();
        foreach (var map in stage.Object.FindAllBelow<TileMap>())
            map.Border = null;
        journey.Arrive();

        if (stage.bossStage)
            yield return Wait.Until(new BossEntrance(places, stage).Run());
        else
        {
            stage.SpawnEnemies();
            yield return Wait.Seconds(0.2f);
            hero.TryMove(way);
            if (ComesFromRoom)
                places.Music.BeginRun();
            places.TellArrived();
        }
        places.BeginStage();
    }

    /// <summary>He walks out through the door while everything turns white.</summary>
    IEnumerator<Wait> LeaveRoom()
    {
        places.Game.Mixer.Stop("misc_torchCheckpoint_loop");
        ScreenFade.Instance.FadeInScreenToWhite(0.5f, 0.25f);
        if (way == Direction.Up)
            hero.AnimationMoveToDirection(way);
        yield return Wait.Seconds(1);
    }

    /// <summary>
    /// Both stages lie side by side, the new one at its final place. The old one, the hero and the camera jump as one, so
    /// nothing is seen of it; then the camera and the hero glide over.
    /// </summary>
    IEnumerator<Wait> Slide(Stage stage)
    {
        using var still = places.Game.Time.Pauses.Take();
        var arrival = stage.GetDoorToSpawn(way)!.Object.LocalPosition;
        var gap = way.IsVertical() ? 5 : 4;
        var shift = arrival - door.Object.LocalPosition - gap * way.ToVector2();
        left.Object.LocalPosition += shift;
        DrawBorder(stage.Object, arrival, gap, shift);
        camera.Object.LocalPosition += shift;
        CloudOffset.Instance.Follow(shift);
        hero.StopStep();
        hero.Object.LocalPosition += shift;
        hero.UpdatePlayerSortingLayer(AboveEverything);
        hero.Object.MoveLocalTo(arrival, SlideSeconds).Ease(Ease.Linear).InRealTime();

        var start = camera.GetCameraStartPosition(
            stage.minCameraPosition,
            stage.maxCameraPosition,
            stage.fixCameraOnTop
        );
        camera.Object.MoveLocalTo(start, SlideSeconds).Ease(Ease.Linear).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);
    }

    /// <summary>Each shows its own side of the way, and the rows of both count as those of one place.</summary>
    void DrawBorder(SceneObject stage, Vector2 arrival, int gap, Vector2 shift)
    {
        var ahead = way.ToVector2();
        // Both woods overlap a little, or there would be a glade between them.
        var (oldEnd, newBegin) = (gap / 2f + 0.6f, gap / 2f - 0.6f);
        // Cliffs raise the upper end of a stage: it reaches over the lower end of the next.
        if (way == Direction.Up)
            (oldEnd, newBegin) = (2.3f, 1.9f);
        else if (way == Direction.Down)
            (oldEnd, newBegin) = (gap - 1.9f, gap - 2.3f);

        var exit = arrival - gap * ahead;
        foreach (var map in left.Object.FindAllBelow<TileMap>())
            map.Border = (exit + oldEnd * ahead - shift, ahead);
        foreach (var map in stage.FindAllBelow<TileMap>())
            map.Border = (exit + newBegin * ahead, -ahead);

        var rows = (int)MathF.Round(-shift.Y);
        foreach (var drawable in left.Object.FindAllBelow<Drawable>())
            drawable.Order += rows * Extensions.layersDistance;
    }
}
