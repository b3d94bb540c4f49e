using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.World.Moves;

/// <summary>
/// The way through a door into the stage behind it. From stage to stage the picture glides along while time stands
/// still; out of a room the window closes around the hero.
/// </summary>
sealed class StageMove(Door door, StageTemplate next, float delay) : Way
{
    const float SlideSeconds = 1;

    /// <summary>Cells between the visible parts of both stages, so that no treetop there reaches into either.</summary>
    const float Between = 4;

    /// <summary>
    /// How far the woods of both stages reach into each other, in cells, so that no glade shows between them. From half
    /// a cell on, the last cell of one stage would show bare ground on the other's way.
    /// </summary>
    const float Overlap = 0.49f;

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
                yield return Wait.Until(Slide(stage));
            Places.TellEntered();
            yield return Wait.Seconds(0.1f);
        }

        if (ComesFromRoom)
            ScreenFade.Instance.FadeOutScreen(0.2f);
        GameManager.Instance.MovePlayerToStageDoor(way, isDusty: !ComesFromRoom);
        Places.ShowToCamera(stage);
        (Left as Stage)?.Object.Destroy();
        foreach (var map in stage.Object.FindAllBelow<TileMap>())
            map.Border = null;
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

    /// <summary>
    /// Lets the picture glide to the new stage. The new stage lies at its final place, the old one so far from it that
    /// neither is seen from the other. The old stage, the hero and the camera first jump as one, which nobody sees;
    /// then the camera and the hero glide over.
    /// </summary>
    IEnumerator<Wait> Slide(Stage stage)
    {
        using var still = Places.Game.Time.Pauses.Take();
        Hero.StopStep();
        GameManager.Instance.playerTargetPos.Hide();
        var ahead = way.ToVector2();
        var arrival = stage.GetDoorToSpawn(way)!.Object.LocalPosition;
        var exit = door.Object.LocalPosition;
        var start = Hero.Object.LocalPosition;
        var view = camera.Object.LocalPosition;
        // How much the window shows beyond each door decides how far apart the stages lie.
        var edge = Math.Abs(Vector2.Dot(camera.ViewSize, ahead)) / 2;
        var behindExit = Math.Max(0, edge - Vector2.Dot(exit - view, ahead));
        Hero.Object.LocalPosition = arrival;
        camera.SetCameraLimits(
            stage.minCameraPosition,
            stage.maxCameraPosition,
            stage.fixCameraOnTop,
            dontUpdatePosition: true
        );
        var behindArrival = Math.Max(0, edge - Vector2.Dot(camera.CurrentTargetPosition - arrival, ahead));

        var distance = MathF.Ceiling(behindExit + Between + behindArrival);
        var shift = arrival - exit - distance * ahead;
        Left!.Object.LocalPosition += shift;
        DrawBorder(stage.Object, arrival - (distance - behindExit + behindArrival) / 2 * ahead, shift);
        CloudOffset.Instance.Follow(shift);
        SeasonsAir.Instance.Follow(shift);
        Hero.Object.LocalPosition = start + shift;
        Hero.UpdatePlayerSortingLayer(DrawingOrder.HeroBetweenStages);
        Hero.Object.MoveLocalTo(arrival, SlideSeconds).Ease(Ease.Linear).InRealTime();
        // The camera's goal is asked for anew in each step, because the window may change meanwhile.
        Places.Game.Tweens.Value(camera.Object, 0, 1, SlideSeconds, MoveCamera).Ease(Ease.Linear).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);

        void MoveCamera(float share) =>
            camera.Object.LocalPosition = Vector2.Lerp(view + shift, camera.CurrentTargetPosition, share);
    }

    /// <summary>
    /// Lets each stage show only its own side of the way, and sorts the rows of both as those of one place.
    /// </summary>
    void DrawBorder(SceneObject stage, Vector2 middle, Vector2 shift)
    {
        var ahead = way.ToVector2();
        middle = new Vector2(MathF.Round(middle.X), MathF.Round(middle.Y));
        foreach (var map in Left!.Object.FindAllBelow<TileMap>())
            map.Border = (middle + Overlap * ahead - shift, ahead, Between / 2 + Overlap);
        foreach (var map in stage.FindAllBelow<TileMap>())
            map.Border = (middle - Overlap * ahead, -ahead, Between / 2 + Overlap);
        stage.FindBelow<Landscape>()!.Continue(Left!.Object.FindBelow<Landscape>()!);

        var rows = (int)MathF.Round(-shift.Y);
        foreach (var drawable in Left!.Object.FindAllBelow<Drawable>())
            drawable.Order += rows * Extensions.layersDistance;
    }
}
